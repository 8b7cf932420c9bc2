namespace Brio.Tavik.Tools;

/// <summary>Holds back players who keep ads away. While there are no ads, nobody does.</summary>
public static class PenaltyManager
{
    public static Penalty Status => Penalty.None;

    public static void RegisterInAppPurchase() { }
}

using Brio.Tavik.Tools;

/// <summary>Remote values of the oysters.</summary>
[JsonSerializable]
public sealed class OysterParameters
{
    public int sync = 1;
    public string oysterCountString = "1,2|100,4";

    /// <summary>Coins in one.</summary>
    public int gemAmount = 2;
    public float wordMultiplier = 0.3f;
}

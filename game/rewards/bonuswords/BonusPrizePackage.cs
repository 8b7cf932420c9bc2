using Brio.Tavik.Tools;

/// <summary>A prize for stars of bonus words.</summary>
[JsonSerializable]
public sealed class BonusPrizePackage
{
    public int id;
    public int starCount;

    /// <summary>Coins.</summary>
    public int g;

    /// <summary>Hints.</summary>
    public int h;

    /// <summary>Rockets.</summary>
    public int r;
}

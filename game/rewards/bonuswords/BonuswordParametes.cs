using Brio.Tavik.Tools;

/// <summary>Remote values of the bonus words.</summary>
[JsonSerializable]
public sealed class BonuswordParametes
{
    public int enabled;
    public List<BonusPrizePackage> packages = [];
}

/// <summary>What the content server has.</summary>
public enum AssetBundleType
{
    SPGAMEDATA,
    BACKGROUND,
}

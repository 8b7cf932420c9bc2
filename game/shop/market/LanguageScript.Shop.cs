public static partial class LanguageScript
{
    /// <summary>After the number of a pack's coins that are a bonus.</summary>
    public static string BonusIncludedText = "";

    public static string RocketsOwnedText = "";

    /// <summary>What the store's sheet calls its goods.</summary>
    public static string StoreCoinsText = "", StoreRocketsText = "", StoreNoAdsWithCoinsText = "", StoreClubText = "", StoreGoldenSpinText = "";
}

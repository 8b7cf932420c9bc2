/// <summary>What the player gets for a product, in a few words. One without a name here is sold by its id.</summary>
public static class ProductNames
{
    public static string Of(string id)
    {
        // Without a match Find yields the type's default, which the pattern on Amount rejects, so
        // the search moves on to the next list.
        if (Array.Find(Products.CoinPacks, pack => pack.Id == id) is { Amount: > 0 } coins) return Counted(LanguageScript.StoreCoinsText, coins.Amount);
        if (Array.Find(Products.RocketPacks, pack => pack.Id == id) is { Amount: > 0 } rockets) return Counted(LanguageScript.StoreRocketsText, rockets.Amount);
        // The position in Bundles, not the id, picks the title; FindIndex gives -1 for no match,
        // which the range rejects.
        if (Array.FindIndex(Products.Bundles, pack => pack.Id == id) is >= 0 and var bundle) return ShopHelper.BundleTitle(bundle);
        // Reached only by ids that no list above has named. If the coins that come with ad removal
        // are unknown, the plain name without a number stands in.
        return id switch
        {
            Products.RemoveAds or Products.RemoveAdsDiscounted => LanguageScript.RemoveAdsText,
            Products.RemoveAdsWithCoins or Products.RemoveAdsWithCoinsCheaper =>
                ShopHelper.instance.NoAdsCoins is { } coinsToo ? Counted(LanguageScript.StoreNoAdsWithCoinsText, coinsToo) : LanguageScript.RemoveAdsText,
            Products.Club or Products.ClubTrial => LanguageScript.StoreClubText,
            Products.GoldenSpin => LanguageScript.StoreGoldenSpinText,
            Products.StarterPack => LanguageScript.StarterPackText,
            _ => id,
        };
    }

    private static string Counted(string text, int amount) => text.Replace("%@", BrioUtils.SeperateThausand(amount));
}

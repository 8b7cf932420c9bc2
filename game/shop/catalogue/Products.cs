/// <summary>The ids of what is sold, and the packs whose goods and dollar prices are fixed.</summary>
public static class Products
{
    public const string RemoveAds = "lzremoveads";
    public const string Club = "lzpro";
    public const string ClubTrial = "lzprotrial2";
    public const string GoldenSpin = "lzgoldenwheel";
    public const string StarterPack = "lumostarterpackage";

    /// <summary>The one-time offers of no ads with coins.</summary>
    public const string RemoveAdsWithCoins = "lumoremoveads", RemoveAdsWithCoinsCheaper = "lumoremoveads4";

    public const string RemoveAdsDiscounted = "lumoremoveads2";

    public const float RemoveAdsPrice = 6, ClubPrice = 6, GoldenSpinPrice = 2.99f, StarterPackPrice = 1.99f;

    public static readonly (string Id, float Price, int Amount)[] CoinPacks =
    [
        ("lzcoinpack1", 1, 240), ("lzcoinpack2", 3, 720), ("lzcoinpack3", 5, 1340),
        ("lzcoinpack4", 10, 2940), ("lzcoinpack5", 20, 6240), ("lzcoinpack6", 40, 13440),
    ];

    public static readonly (string Id, float Price, int Amount)[] RocketPacks =
        [("lzfirework1", 1.99f, 40), ("lzfirework2", 9.99f, 260), ("lzfirework3", 39.99f, 1200)];

    /// <summary>Their goods are remote values.</summary>
    public static readonly (string Id, float Price)[] Bundles =
        [("lumobundle1", 3.99f), ("lumobundle2", 8.99f), ("lumobundle3", 17.99f), ("lumobundle4", 37.99f)];
}

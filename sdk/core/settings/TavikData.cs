using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools;

namespace Brio.Tavik.Core;

/// <summary>Keys and addresses of the outside services, and the milestones that are reported to them.</summary>
[JsonSerializable]
public sealed class TavikData
{
    public string PublisherName = "";

    /// <summary>The address that the consent popup's privacy button opens.</summary>
    public string PrivacyPolicy = "";

    /// <summary>Where players can write to; without it, nothing offers it.</summary>
    public string SupportMail = "";

    /// <summary>The game's page for ratings and updates; without it, nothing offers it.</summary>
    public string StorePage = "";

    /// <summary>The link that players send to friends, without its label.</summary>
    public string InviteLink = "";

    /// <summary>The stored "hiddenmenu" that opens the makers' tools; 0 opens nothing.</summary>
    public int HiddenMenuCode;

    public string AppleAppId = "";
    public string AttributorDevKey = "";

    // How many ads seen or which levels reached are reported to which service.
    public int[] BackendInterstitialEventLevels = [];
    public int[] BackendRewardedEventLevels = [];
    public int[] BackendProgressEventLevels = [];
    public int[] BackendRecurringProgressEventLevels = [];
    public int[] SocialInterstitialEventLevels = [];
    public int[] SocialRewardedEventLevels = [];
    public int[] SocialProgressEventLevels = [];
    public int[] AttributorRewardedEventLevels = [];
    public int[] AttributorProgressEventLevels = [];

    // The same for money earned, in US dollars.
    public float[] BackendRevenueEventLevels = [];
    public float[] BackendRecurringRevenueEventLevels = [];
    public float[] SocialRevenueEventLevels = [];
    public float[] AttributorRevenueEventLevels = [];

    /// <summary>The install's conversion value is reported.</summary>
    public bool IsSKANActive;

    /// <summary>The level that adds 1 to it.</summary>
    public int SKAdNetworkProgressThreshold;

    /// <summary>Each of these total revenues adds 4.</summary>
    public float[] SKAdNetworkRevenueLevels = [];

    /// <summary>The purchase total at which "first_iap_completed" is reported.</summary>
    public float SKAdNetworkIAPRevenueThreshold;

    // Factor and exponent of the ad revenue per day that makes a player's value class.
    public float[] VipUserCoefficients = [];
    public float[] PowerUserCoefficients = [];
    public float[] MiddleUserCoefficients = [];
    public float[] LowUserCoefficients = [];

    // What the ad services know the game by, on each platform. "Galaxy" is Android with Samsung's store.
    public string ApplovinSDKKey = "";
    public string ApplovinAndroidBannerAdUnitId = "";
    public string ApplovinGalaxyBannerAdUnitId = "";
    public string ApplovinIOSBannerAdUnitId = "";
    public string ApplovinAndroidInterstitialAdUnitId = "";
    public string ApplovinGalaxyInterstitialAdUnitId = "";
    public string ApplovinIOSInterstitialAdUnitId = "";
    public string ApplovinAndroidRewardedAdUnitId = "";
    public string ApplovinGalaxyRewardedAdUnitId = "";
    public string ApplovinIOSRewardedAdUnitId = "";
    public string AmazonAndroidAppId = "";
    public string AmazonIOSAppId = "";
    public string AmazonAndroidBannerSlotUUID = "";
    public string AmazonIOSBannerSlotUUID = "";
    public string AmazonAndroidVideoInterstitialSlotUUID = "";
    public string AmazonIOSVideoInterstitialSlotUUID = "";
    public string AmazonAndroidRewardedSlotUUID = "";
    public string AmazonIOSRewardedSlotUUID = "";

    public static TavikData Instance => SettingsAsset<TavikData>.Instance;

    /// <summary>Whether interstitials are left out of the very first session.</summary>
    public static bool GetFirstSessionSkip() =>
        RC.QEL_interstitial_interval.GetJsonDictionary() is { } interval && interval.GetValueOrDefault("first_session_skip").BoolValue;

    public static string GetApplovinBannerAdUnit() =>
        AdUnit(Instance.ApplovinAndroidBannerAdUnitId, Instance.ApplovinGalaxyBannerAdUnitId, Instance.ApplovinIOSBannerAdUnitId);

    public static string GetApplovinInterstitialAdUnit() =>
        AdUnit(Instance.ApplovinAndroidInterstitialAdUnitId, Instance.ApplovinGalaxyInterstitialAdUnitId, Instance.ApplovinIOSInterstitialAdUnitId);

    public static string GetApplovinRewardedAdUnit() =>
        AdUnit(Instance.ApplovinAndroidRewardedAdUnitId, Instance.ApplovinGalaxyRewardedAdUnitId, Instance.ApplovinIOSRewardedAdUnitId);

    public static string GetAmazonAppId() => OnPlatform(Instance.AmazonAndroidAppId, Instance.AmazonIOSAppId);

    public static string GetAmazonBannerSlotUUID() => OnPlatform(Instance.AmazonAndroidBannerSlotUUID, Instance.AmazonIOSBannerSlotUUID);

    public static string GetAmazonVideoInterstitialSlotUUID() =>
        OnPlatform(Instance.AmazonAndroidVideoInterstitialSlotUUID, Instance.AmazonIOSVideoInterstitialSlotUUID);

    public static string GetAmazonRewardedSlotUUID() => OnPlatform(Instance.AmazonAndroidRewardedSlotUUID, Instance.AmazonIOSRewardedSlotUUID);

    private static string AdUnit(string android, string galaxy, string other) =>
        OnPlatform(ResourceData.GetStore() == Store.Samsung ? galaxy : android, other);

    private static string OnPlatform(string android, string other) => OperatingSystem.IsAndroid() ? android : other;
}

/*
 * Lists the names of the preferences that outlive a reset, as one flat sequence. Fixed names are
 * written out, while names that vary by ad format or weekday are put together by a helper. Some
 * repeat private constants of other classes, such as the admin keys in SuperUser, so a key renamed
 * there must be renamed here too, or its value is no longer covered.
 */
namespace Brio.Tavik.Admin;

/// <summary>The stored values that stay when a tester begins anew: who this install is, what it has bought for good, and its admin mode.</summary>
internal static class SdkPreferences
{
    /// <summary>
    /// Builds the whole list anew at each read, so keep the result when testing many keys.
    /// </summary>
    public static IEnumerable<string> Keys =>
    [
        "GameVersion", "install_id", "QEL.UserId", "QEL.FBID", "QEL.Group", "QEL.Progress", "QEL.FirstOpen", "QEL.ScreenResolution",
        "QEL.Version.First", "QEL.Version.Last", "QEL.NoAds", "QEL.TempNoAds", "QEL.Pro", "QEL.TmpPro", "QEL.IAP.Subscription",
        "QEL.Admin", "QEL.FullyErasedAdmin", "Tavik.Admin.RemoteConfig", "Tavik.Admin.ForceMediation", "Tavik.Admin.ForcedAds",
        "QEL.RemoteConfig.LastFetched", "QEL.LastSuccessfulFetchVersion", "QEL.UserProperties", "QEL.ExtraProperties",
        "QEL.AssetBundle.Hashtable", "QEL.AssetBundle.Uncleared", "QEL.AssetBundle.InvalidateHash", "QEL.AssetBundle.RefreshHash",
        "QEL.LatestConfidentGeoLocation", "QEL.LatestConfidentGeoLocationRegion", "QEL.GeoLocationRefresh",
        "QEP.GDPRStatus", "IABConsent_SubjectToGDPR", "IABConsent_ConsentString", "IABUSPrivacy_String", "QEL.ConsentedIDFA", "QEL.LastIDFA",
        "QEL.MissedInterstitialData", "QEL.WatchedInterstitialData", "QEL.LatestMediation", "QEL.TotalMoneySpent",
        "QEL.SKAdNetworkTotalRevenue", "QEL.SKAdNetworkIAPRevenue", "QEL.SKAdNetworkProgress", "QEL.SKAdConversionValue",
        "QEL.UserClass.Days", "QEL.UserClass.Revenue", "QEL.UserClass.Class", "QEL.UserClass.EarlyClass", "QEL.UserClass.FirstRwdFill",
        "QEL.OlderSessionDateTime", "QEL.LastSessionDateTime", "QEL.AppKillDateTime", "QEL.KilledSessionLength", "QEL.DailyTimeSpent",
        "QEL.SessionCount", "QEL.ActiveDayCount", "QEL.LastUserDay", "QEL.Session.FirstLevel", "QEL.Session.AdRevenue", "QEL.Session.IAPRevenue",
        .. Each(["QEL.FlowECPM.", "QEL.FlowTime.", "QEL.FlowFillData.", "QEL.ImpressionCount.", "QEL.AdRevenue."], ["Banner", "Inter", "Rewarded"]),
        .. Each(["QEL.SessionLength.", "QEL.AvgSessionStart."], Enum.GetNames<DayOfWeek>()),
    ];

    /// <summary>
    /// Pairs each prefix with each ending, prefix by prefix: "QEL.FlowECPM." gives
    /// QEL.FlowECPM.Banner, QEL.FlowECPM.Inter and QEL.FlowECPM.Rewarded before the next prefix
    /// starts. Five prefixes with three formats thus yield 15 names.
    /// </summary>
    private static IEnumerable<string> Each(string[] prefixes, string[] endings) => prefixes.SelectMany(_ => endings, string.Concat);
}

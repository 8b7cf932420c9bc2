using Brio.Tavik.Admin;
using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Brio.Tavik.Monetization.Internal;
using Brio.Tavik.Tools;
using Lumo;

namespace Brio.Tavik.Monetization;

/// <summary>
/// The game's entry to all ads. Each format has a component, which is swapped for a placeholder while the player's level or
/// status rules the format out: ask for it at every use instead of keeping it.
/// </summary>
public static class Ads
{
    public const string DefaultMediation = "max";

    private const string LATEST_MEDIATIONS_KEY = "QEL.LatestMediation";

    private static readonly AdType[] Formats = [AdType.Banner, AdType.Inter, AdType.Rewarded];
    private static readonly Type _DefaultMediationType = typeof(MaxAdManager);
    private static readonly Type[] ManagerTypes = [typeof(MaxAdManager)];
    private static readonly Dictionary<AdType, IAdManager> _ActiveAdManagers = [];
    private static readonly AdsNotReady NotReady = new();
    private static bool _IsInitialized;

    /// <summary>The name of the mediation that serves each format.</summary>
    public static Dictionary<AdType, string> ActiveMediations { get; private set; } = [];

    public static AdType LastShownFullscreenAdType { get; internal set; } = AdType.Unknown;

    public static IBannerController Banner => Manager(AdType.Banner)?.Banner ?? NotReady;

    public static IInterstitialController Interstitial => Manager(AdType.Inter)?.Interstitial ?? NotReady;

    public static IRewardedController RewardedVideo => Manager(AdType.Rewarded)?.RewardedVideo ?? NotReady;

    public static IRewardedInter RewardedInter => new RewardedInterController();

    /// <summary>Levels that the player still has to reach before banners appear.</summary>
    public static int ProgressRequiredForBanner => Math.Max(0, RC.QEL_banner_min_level.GetIntValue() - UserData.GetProgress());

    /// <summary>Levels that the player still has to reach before interstitials appear.</summary>
    public static int ProgressRequiredForInterstitial => Math.Max(0, RC.QEL_inter_min_level.GetIntValue() - UserData.GetProgress());

    /// <summary>Decides which mediation serves each format. Requests nothing.</summary>
    public static void EarlyInit()
    {
        if (SuperUser.HasForcedMediation())
        {
            var forced = TavikJson.DeserializeOrNone(SuperUser.GetForcedMediation()).DictValue;
            ActiveMediations = Formats.ToDictionary(format => format, format => MediationIn(forced, format.ToString()));
            return;
        }
        var remote = RC.QEL_active_mediations.GetJsonDictionary() ?? [];
        ActiveMediations = new()
        {
            [AdType.Banner] = MediationIn(remote, "banner").ToLowerInvariant(),
            [AdType.Inter] = MediationIn(remote, "interstitial").ToLowerInvariant(),
            [AdType.Rewarded] = MediationIn(remote, "rewarded").ToLowerInvariant(),
        };
    }

    /// <summary>Starts the mediations and the first loads; only once consent is settled.</summary>
    public static void Init()
    {
        InitAdManagers();
        // Testers may also fall below the first level with ads.
        UserData.AddProgressListener(static _ => ReloadAdComponents());
        UserData.AddNoAdsStatusListener(NoAdsOrProCheck);
        UserData.AddProStatusListener(NoAdsOrProCheck);
        // The first session's rule ends with it.
        SessionTracker.AddSessionStartListener(ReloadAdComponents);
    }

    /// <summary>Chooses each format's component anew.</summary>
    public static void ReloadAdComponents()
    {
        Manager(AdType.Banner)?.LoadBannerComponent();
        Manager(AdType.Inter)?.LoadInterstitialComponent();
        Manager(AdType.Rewarded)?.LoadRewardedComponent();
    }

    private static IAdManager? Manager(AdType format) => _ActiveAdManagers.GetValueOrDefault(format);

    private static string MediationIn(Dictionary<string, JsonObject> record, string key) =>
        record.GetValueOrDefault(key).StringValue ?? DefaultMediation;

    private static void InitAdManagers()
    {
        if (_IsInitialized) return;
        _IsInitialized = true;
        foreach (var format in Formats)
        {
            var type = ManagerTypeOf(ActiveMediations.GetValueOrDefault(format, ""));
            if (type is null) (ActiveMediations[format], type) = (DefaultMediation, _DefaultMediationType);
            var manager = _ActiveAdManagers.Values.FirstOrDefault(known => known.GetType() == type) ?? (IAdManager)Activator.CreateInstance(type)!;
            _ActiveAdManagers[format] = manager;
            manager.InitializeSDK();
        }
        ReportMediationChange();
        ReloadAdComponents();
    }

    private static Type? ManagerTypeOf(string mediation) => mediation.Length == 0 ? null
        : Array.Find(ManagerTypes, type => type.Name == char.ToUpperInvariant(mediation[0]) + mediation[1..] + "AdManager");

    private static void ReportMediationChange()
    {
        var current = string.Join(',', Formats.Select(static format => ActiveMediations[format]));
        var latest = Preferences.GetString(LATEST_MEDIATIONS_KEY, "max,max,max");
        if (current == latest) return;
        Preferences.SetString(LATEST_MEDIATIONS_KEY, current);
        Analytics.LogEvent("mediation_changed", new("new", current), new("old", latest));
    }

    private static void NoAdsOrProCheck(bool status) => ReloadAdComponents();
}

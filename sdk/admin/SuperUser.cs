using Brio.Tavik.Core;
using Lumo;

namespace Brio.Tavik.Admin;

/// <summary>The hidden mode for testers.</summary>
public static class SuperUser
{
    private const string ForcedAdsKey = "Tavik.Admin.ForcedAds";
    private const int AdsForcedOn = 9999;
    private const string ForcedMediationKey = "Tavik.Admin.ForceMediation";

    public static AdStats BannerStats { get; } = new();

    public static DetailedAdStats InterStats { get; } = new();

    public static AdStats RewardedStats { get; } = new();

    public static bool HasForcedMediation() => Preferences.GetString(ForcedMediationKey) != "";

    public static string GetForcedMediation() => Preferences.GetString(ForcedMediationKey);

    /// <summary>Testers see in the log what the SDK does.</summary>
    public static void Init()
    {
        if (IsActive()) Log.SetLogRate(LogLevel.Info);
    }

    /// <summary>Test features are unlocked.</summary>
    public static bool IsActive() => Services.Device.IsDevelopmentBuild;

    /// <summary>A tester has switched ads on or off by hand.</summary>
    public static bool HasForcedAdsStatus() => Preferences.Has(ForcedAdsKey);

    /// <summary>Whether that tester wants to see ads.</summary>
    public static bool GetForcedAds() => Preferences.GetInt(ForcedAdsKey) == AdsForcedOn;
}

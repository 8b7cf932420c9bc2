using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData;
using Brio.Tavik.Monetization;
using Lumo;

namespace Brio.Tavik.Admin;

/// <summary>
/// The hidden mode for testers. A device enters it when the remote admin key is drawn on the screen, and stays in it, also
/// across starts, until that key changes or the tester leaves.
/// </summary>
public static class SuperUser
{
    private const string AdminKey = "QEL.Admin";
    private const string ErasedKey = "QEL.FullyErasedAdmin";
    private const string ForcedAdsKey = "Tavik.Admin.ForcedAds";
    private const string ForcedMediationKey = "Tavik.Admin.ForceMediation";
    private const string RemoteConfigKey = "Tavik.Admin.RemoteConfig";
    private const int AdsForcedOn = 9999;

    /// <summary>As the remote key, it lets nobody in, and those whom it logs out stay out.</summary>
    private const string LockDown = "parvisel";

    private static string? _TargetCode;
    private static Routine? _AdminPatternCoroutine;

    public static AdStats BannerStats { get; } = new();

    public static DetailedAdStats InterStats { get; } = new();

    public static AdStats RewardedStats { get; } = new();

    private static bool KeyLetsIn => _TargetCode is not (null or "" or LockDown);

    private static bool IsBlocked => Preferences.GetString(ErasedKey) == "true";

    private static bool HoldsKey => KeyLetsIn && !IsBlocked && Preferences.GetString(AdminKey, DeveloperData.Instance.DefaultAdminCode) == _TargetCode;

    public static void Init()
    {
        _TargetCode = RC.WFQ_fapbb_jmj.GetStringValue();
        if (IsActive())
        {
            RemoteConfigManager.AddFetchListener(CheckKeyChange);
            ConfigureAdminComponents();
            return;
        }
        // A key that changed with a later fetch of the last run has ended admin mode without anybody leaving it.
        DeleteOverrides();
        ListenForTaps();
        RemoteConfigManager.AddFetchListener(ListenForTaps);
    }

    /// <summary>Test features are unlocked.</summary>
    public static bool IsActive() => HoldsKey || Services.Device.IsDevelopmentBuild;

    public static void Activate()
    {
        if (IsActive() || IsBlocked || !KeyLetsIn) return;
        Preferences.SetString(AdminKey, _TargetCode);
        ConfigureAdminComponents();
    }

    /// <summary>Leaves admin mode for good. Remote overrides that are in force last until the run ends.</summary>
    public static void Deactivate()
    {
        CloseAdminPanel();
        UIElements.AdminPanelButton.Active = false;
        Preferences.Delete(AdminKey);
        Preferences.SetString(ErasedKey, "true");
        if (HasForcedAdsStatus()) RevokeForcedAdsStatus();
        DeleteOverrides();
        Log.SetLogRate(LogLevel.Suppress);
    }

    public static void CloseAdminPanel() => UIElements.AdminPanel.Active = false;

    // ---- overrides ---------------------------------------------------------------------------------------------

    /// <summary>A tester has switched ads on or off by hand.</summary>
    public static bool HasForcedAdsStatus() => Preferences.Has(ForcedAdsKey);

    /// <summary>Whether that tester wants to see ads.</summary>
    public static bool GetForcedAds() => Preferences.GetInt(ForcedAdsKey) == AdsForcedOn;

    public static void ForceAds(bool force)
    {
        Preferences.SetInt(ForcedAdsKey, force ? AdsForcedOn : 0);
        Ads.ReloadAdComponents();
    }

    public static void RevokeForcedAdsStatus()
    {
        Preferences.Delete(ForcedAdsKey);
        Ads.ReloadAdComponents();
    }

    /// <param name="json">The mediation of each ad format from the next start on; null or empty ends the override.</param>
    public static void SetForcedMediation(string? json)
    {
        Journal.Info("Forced mediation: " + json);
        if (string.IsNullOrEmpty(json)) Preferences.Delete(ForcedMediationKey);
        else Preferences.SetString(ForcedMediationKey, json);
    }

    public static bool HasForcedMediation() => Preferences.GetString(ForcedMediationKey) != "";

    public static string GetForcedMediation()
    {
        var json = Preferences.GetString(ForcedMediationKey);
        Journal.Info("Forced mediation: " + json);
        return json;
    }

    public static void SetModifiedRemoteConfigString(string text) => Preferences.SetString(RemoteConfigKey, text);

    public static string GetModifiedRemoteConfigString() => Preferences.GetString(RemoteConfigKey);

    private static void DeleteOverrides()
    {
        Preferences.Delete(ForcedAdsKey);
        Preferences.Delete(ForcedMediationKey);
        Preferences.Delete(RemoteConfigKey);
    }

    // ---- getting in --------------------------------------------------------------------------------------------

    private static void CheckKeyChange()
    {
        var key = RC.WFQ_fapbb_jmj.GetStringValue();
        if (key == _TargetCode) return;
        if (HoldsKey)
        {
            Deactivate();
            if (key != LockDown) Preferences.Delete(ErasedKey);
        }
        _TargetCode = key;
        ListenForTaps();
    }

    private static void ListenForTaps()
    {
        _AdminPatternCoroutine?.Stop();
        _AdminPatternCoroutine = KeyLetsIn ? CoroutineManager.Invoke(AdminPattern.Listen(_TargetCode!, Activate)) : null;
    }

    private static void ConfigureAdminComponents()
    {
        RemoteConfigPanel.ParseCustomRemoteConfigParams();
        Log.SetLogRate(LogLevel.Info);
        UIElements.AdminPanelButton.Active = true;
        DebugConsole.Init();
        Analytics.LogEvent("admin_activated");
    }
}

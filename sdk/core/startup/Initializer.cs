using Brio.Tavik.Admin;
using Brio.Tavik.GameData;
using Brio.Tavik.GameData.Internal;
using Brio.Tavik.Monetization;
using Brio.Tavik.Privacy;
using Brio.Tavik.Tools;
using Brio.Tavik.Tools.Internal;

namespace Brio.Tavik.Core.Internal;

/// <summary>
/// Brings the SDK up in four steps, service by service. One that fails is reported, and the next one still starts. The
/// program's start runs the first three, the end of the consent question the last.
/// </summary>
public static class Initializer
{
    /// <summary>Consent is settled: ads and the social network may run.</summary>
    public static bool PostPrivacySystemsInitialized { get; private set; }

    /// <summary>Before anything is seen: from here on every remote value can be read.</summary>
    public static void SplashInitializeSystems() => Try(RemoteConfigManager.EarlyInit);

    /// <summary>Before the first scene.</summary>
    public static void EarlyInitializeSystems()
    {
        Try(ConnectionListener.Init);
        Try(SessionTracker.Init);
        Try(UserData.Init);
        Try(AnalyticsBackend.Init);
        Try(EventRate.Init);
        Try(SuperUser.Init);
        Try(PrivacyManager.Init);
        Try(OrientationManager.Init);
        Try(Ads.EarlyInit);
        Try(Updater.Init);
        Try(TesterManager.Init);
        Try(RevenueTracker.Init);
        if (DeveloperData.Instance.AssetBundleManagerActive) Try(AssetBundleManager.Init);
    }

    /// <summary>After the first scene's objects exist.</summary>
    public static void LateInitializeSystems()
    {
        Try(DebugConsole.Init);
        Try(Attribution.Init);
        Try(NotificationManager.Init);
        Try(PenaltyManager.Init);
        Try(FastConversionTracker.Init);
        Try(DeeplinkManager.Init);
        Try(SessionSummarizer.Init);
        Try(UserClassification.Init);
        Try(NativeDataManager.Init);
    }

    /// <summary>When the consent question is settled; once in a run.</summary>
    public static void PostPrivacyInitializeSystems()
    {
        if (PostPrivacySystemsInitialized) return;
        PostPrivacySystemsInitialized = true;
        Try(SocialNetwork.Init);
        Try(Ads.Init);
    }

    private static void Try(Action action)
    {
        try
        {
            action();
        }
        catch (Exception error)
        {
            var name = $"{action.Method.DeclaringType!.FullName}.{action.Method.Name}";
            Log.Error(Tag.DATA, $"{name} method is broken: {error}");
            Analytics.LogEvent("QEL_init_error", new("method", name), new("error", error.ToString()));
        }
    }
}

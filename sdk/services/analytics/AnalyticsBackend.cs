using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.Privacy;
using Brio.Tavik.Tools;
using Lumo;

namespace Brio.Tavik.GameData.Internal;

/// <summary>Starts the analytics service and, once it is ready, all that depends on it.</summary>
public static class AnalyticsBackend
{
    /// <summary>The service is ready; until then events wait.</summary>
    public static bool Initialized { get; private set; }

    public static void Init()
    {
        Analytics.Init();
        Log.InfoSilent(Tag.DATA, "Backend trying to initialize");
        Services.Analytics.CheckReady(OnChecked);
    }

    /// <summary>Names the player in crash reports; an empty id changes nothing.</summary>
    public static void SetCrashReportUserId(string id)
    {
        if (id != "") Services.Analytics.SetCrashUserId(id);
    }

    private static void OnChecked(bool ready, string status)
    {
        if (!ready)
        {
            Log.Error(Tag.DATA, "Could not resolve all Backend dependencies: " + status);
            return;
        }
        Log.InfoSilent(Tag.DATA, "Successfully initialized Backend");
        Initialized = true;
        RemoteConfigManager.Init();
        Analytics.SubmitQueuedObjects();
        PushNotificationManager.Init();
        SetCrashReportUserId(PrivacyManager.GetIDFA());
    }
}

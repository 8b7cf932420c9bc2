using System.Globalization;
using System.Text;
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Tools;

/// <summary>
/// Reminders that bring the player back. Each carries an intent, such as "daily" or "gift"; its listeners learn
/// that the player opened such a reminder, also some minutes later.
/// </summary>
public static class NotificationManager
{
    /// <summary>Real seconds during which an opened reminder still reaches new listeners.</summary>
    private const float IntentMemory = 120;

    private const string LogTag = "NOTIFICATION";

    private static readonly Dictionary<string, Action> IntentCallbackDictionary = [];
    private static readonly HashSet<string> SucceededIntentSet = [];
    private static readonly HashSet<int> NotificationSet = [];
    private static BaseNotificationManager? _instance;
    private static Action<NotificationStatus>? _statusListeners;
    private static NotificationStatus _lastStatus;

    public static BaseNotificationManager Instance =>
        _instance ??= ReflectionHelper.GetServiceInstance<BaseNotificationManager>("NotificationManager");

    public static bool Initialized { get; private set; }

    public static void Init()
    {
        if (Initialized) return;
        Initialized = true;
        SessionTracker.AddPauseListener(CancelAfterAppResume);
        SessionTracker.AddPauseListener(static _ => ReportPermissionChange());
        _lastStatus = GetPermissionStatus();
        Log.InfoSilent(Tag.NOTIFICATION, "Permission status: " + _lastStatus);
        Instance.Init();
    }

    public static NotificationStatus GetPermissionStatus() => Instance.GetPermissionStatus();

    // ---- listeners ---------------------------------------------------------------------------------------------

    /// <summary>Listens for an intent; overriding replaces the earlier listeners.</summary>
    public static void AddIntentListener(string intent, Action callback, bool overrideExisting = false)
    {
        if (SucceededIntentSet.Contains(intent)) callback.SafeInvoke();
        IntentCallbackDictionary[intent] = overrideExisting ? callback : IntentCallbackDictionary.GetValueOrDefault(intent) + callback;
    }

    public static void RemoveIntentListener(string intent, Action callback)
    {
        if (IntentCallbackDictionary.GetValueOrDefault(intent) - callback is { } left) IntentCallbackDictionary[intent] = left;
        else IntentCallbackDictionary.Remove(intent);
    }

    /// <summary>Called when the player has answered the question, or comes back with another setting in the system.</summary>
    public static void AddPermissionListener(Action<NotificationStatus> listener) => _statusListeners += listener;

    public static void RemovePermissionListener(Action<NotificationStatus> listener) => _statusListeners -= listener;

    // ---- reminders ---------------------------------------------------------------------------------------------

    /// <summary>Sets one reminder at a local time; returns its id, the same for the same words and time, or 0 if none was set.</summary>
    public static int CreateSingleNotification(string title, string text, DateTime fireTime, string reason)
    {
        if (!Initialized || !Instance.Enabled || Clock.Now > fireTime) return 0;
        var id = Id(title + text + fireTime.ToString(CultureInfo.InvariantCulture));
        var isNew = NotificationSet.Add(id);
        if (isNew) Instance.SendSingleNotificationInternal(title, text, fireTime, reason, id);
        Log.Info(LogTag, $"Single notification {(isNew ? "is" : "has already been")} set ({fireTime}): {text}");
        return id;
    }

    /// <summary>Sets a reminder that comes every few days, some minutes from the hour at which the player usually starts.</summary>
    public static int CreateRepeatingNotification(string title, string text, int repeatInterval, int deltaMinutes, string reason)
    {
        if (!Initialized || !Instance.Enabled || repeatInterval <= 0) return 0;
        var id = Id(title + text);
        if (NotificationSet.Contains(id)) CancelNotification(id);
        var usualStart = SessionTracker.GetTotalAvgSessionStartMinute();
        Instance.SendRepeatingNotificationInternal(title, text, repeatInterval, deltaMinutes, usualStart, reason, id);
        NotificationSet.Add(id);
        Log.Info(LogTag, $"Repeating notification is set (p{repeatInterval}): {text}");
        return id;
    }

    public static void CancelNotification(int uniqueId)
    {
        if (NotificationSet.Remove(uniqueId)) Log.Info(LogTag, "Cancelled notification with unique id: " + uniqueId);
        Instance.Cancel(uniqueId);
    }

    public static void CancelAllNotifications()
    {
        foreach (var id in NotificationSet.ToArray()) CancelNotification(id);
    }

    /// <summary>Leads the player to where notifications are allowed, if they aren't.</summary>
    public static void RequestPermission(Action? callback)
    {
        var status = GetPermissionStatus();
        Log.InfoSilent(Tag.NOTIFICATION, "Permission status: " + status);
        switch (status)
        {
            case NotificationStatus.Undetermined:
                Analytics.LogEvent("notification_status", new EventParam("status", 0));
                Instance.CallAuthorizationPopup(() =>
                {
                    ReportPermissionChange();
                    callback.SafeInvoke();
                });
                break;
            case NotificationStatus.Declined:
                Analytics.LogEvent("notification_status", new EventParam("status", -2));
                Instance.OpenSettings();
                break;
        }
    }

    /// <summary>The player has opened a reminder.</summary>
    public static void OnNotificationReceived(string intent)
    {
        Analytics.LogEvent("notification_succeeded", new EventParam("intent", intent));
        Log.Info(LogTag, "User responded to notification: " + intent);
        IntentCallbackDictionary.GetValueOrDefault(intent).SafeInvoke();
        SucceededIntentSet.Add(intent);
        CoroutineManager.InvokeAfterSecondsRealtime(Forget, intent, IntentMemory);
    }

    private static void Forget(string intent) => SucceededIntentSet.Remove(intent);

    private static void CancelAfterAppResume(bool paused)
    {
        if (!paused && Instance.Enabled) Instance.CancelDisplayed();
    }

    private static void ReportPermissionChange()
    {
        var status = GetPermissionStatus();
        if (status == _lastStatus) return;
        _lastStatus = status;
        _statusListeners.SafeInvoke(status);
    }

    // Ids are stored by their callers: the same words have to give the same one in every run, and 0 means none.
    private static int Id(string text)
    {
        var hash = 2166136261u;
        foreach (var b in Encoding.UTF8.GetBytes(text)) hash = (hash ^ b) * 16777619;
        return hash == 0 ? 1 : (int)hash;
    }
}

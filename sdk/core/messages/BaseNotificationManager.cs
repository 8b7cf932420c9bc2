using Brio.Tavik.GameData;

namespace Brio.Tavik.Tools.Internal;

/// <summary>How the platform shows reminders.</summary>
public abstract class BaseNotificationManager
{
    /// <summary>The remote switch; fixed for the run.</summary>
    public readonly bool Enabled = RC.QEL_notification.GetJsonDictionary()?.GetValueOrDefault("enabled").BoolValue ?? false;

    public abstract void Init();

    public abstract void CancelDisplayed();

    public abstract void SendSingleNotificationInternal(string title, string text, DateTime fireTime, string intent, int uniqueId);

    /// <summary>The average start is a minute of the UTC day.</summary>
    public abstract void SendRepeatingNotificationInternal(
        string title, string text, int repeatInterval, int deltaMinutes, int avgSessionStartMinute, string intent, int uniqueId);

    public abstract NotificationStatus GetPermissionStatus();

    public abstract void CallAuthorizationPopup(Action? callback);

    public abstract void OpenSettings();

    public abstract void Cancel(int uniqueId);
}

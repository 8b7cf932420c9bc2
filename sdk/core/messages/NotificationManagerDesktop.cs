using Brio.Tavik.Core;
using Lumo;

namespace Brio.Tavik.Tools.Internal;

/// <summary>Reminders through the system's own notifications.</summary>
public sealed class NotificationManagerDesktop : BaseNotificationManager
{
    private const int DayMinutes = 24 * 60;

    private static INotifications Service => Services.Notifications;

    /// <summary>Every run starts without reminders, and the game sets them again. Those on the screen go when it ends.</summary>
    public override void Init()
    {
        if (Enabled)
        {
            if (Service.OpeningIntent is { } intent) NotificationManager.OnNotificationReceived(intent);
            Service.Opened += NotificationManager.OnNotificationReceived;
        }
        Service.ClearShown();
        Service.CancelAll();
        BaseLifecycleRelay.AddQuitListener(CancelDisplayed);
    }

    public override void CancelDisplayed() => Service.ClearShown();

    public override void SendSingleNotificationInternal(string title, string text, DateTime fireTime, string intent, int uniqueId) =>
        Service.Schedule(new(uniqueId, title, text, fireTime, intent));

    /// <summary>Comes tomorrow for the first time, at the hour at which the player usually starts.</summary>
    public override void SendRepeatingNotificationInternal(
        string title, string text, int repeatInterval, int deltaMinutes, int avgSessionStartMinute, string intent, int uniqueId)
    {
        var offset = (int)Clock.Zone.GetUtcOffset(Clock.UtcNow).TotalMinutes;
        var localStart = (avgSessionStartMinute + offset + DayMinutes) % DayMinutes;
        var fireTime = Clock.Now.Date.AddMinutes(DayMinutes + localStart + deltaMinutes);
        Service.Schedule(new(uniqueId, title, text, fireTime, intent, TimeSpan.FromDays(repeatInterval)));
    }

    public override NotificationStatus GetPermissionStatus() => Service.Allowed switch
    {
        true => NotificationStatus.Accepted,
        false => NotificationStatus.Declined,
        null => NotificationStatus.Undetermined,
    };

    /// <summary>A desktop has no question of its own: the yes that the player has given the game is the permission.</summary>
    public override void CallAuthorizationPopup(Action? callback)
    {
        Service.Allow();
        callback.SafeInvoke();
    }

    public override void OpenSettings() => Service.OpenSettings();

    public override void Cancel(int uniqueId) => Service.Cancel(uniqueId);
}

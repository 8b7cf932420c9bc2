/*
 * Satisfies the reminder interface with empty methods, so nothing is scheduled, shown or
 * cancelled.
 */
namespace Brio.Tavik.Tools.Internal;

/// <summary>For platforms without reminders.</summary>
public sealed class NotificationManagerPlaceholder : BaseNotificationManager
{
    public override void Init() { }

    public override void CancelDisplayed() { }

    public override void SendSingleNotificationInternal(string title, string text, DateTime fireTime, string intent, int uniqueId) { }

    public override void SendRepeatingNotificationInternal(
        string title, string text, int repeatInterval, int deltaMinutes, int avgSessionStartMinute, string intent, int uniqueId)
    { }

    /// <summary>
    /// Accepted matches neither case in NotificationManager.RequestPermission, so the player is not
    /// asked, no settings open and the callback given there is not called.
    /// </summary>
    public override NotificationStatus GetPermissionStatus() => NotificationStatus.Accepted;

    public override void CallAuthorizationPopup(Action? callback) { }

    public override void OpenSettings() { }

    public override void Cancel(int uniqueId) { }
}

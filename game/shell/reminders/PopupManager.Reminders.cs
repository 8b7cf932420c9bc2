/// <summary>The question about reminders.</summary>
public sealed partial class PopupManager
{
    public void OpenNotificationPopup() { }
}

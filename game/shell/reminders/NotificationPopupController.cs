/// <summary>When the player is asked to allow reminders.</summary>
public static class NotificationPopupController
{
    public static bool LevelEndNotificationPopup() => false;

    public static void NotificationReward() { }
}

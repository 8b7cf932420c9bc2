namespace Brio.Tavik.Tools;

/// <summary>How the platform receives messages that a server sends.</summary>
public abstract class BasePushNotificationManager
{
    public static bool Initialized { get; protected set; }

    /// <summary>A messaging service was found.</summary>
    public static bool Activated { get; protected set; }

    public abstract void Init();

    public abstract void Activate();

    public abstract void SubscribeToTopic(string topic);

    /// <summary>Only the player's first answer counts.</summary>
    protected void OnPermissionChanged(NotificationStatus status)
    {
        NotificationManager.RemovePermissionListener(OnPermissionChanged);
        if (status == NotificationStatus.Accepted) Activate();
    }
}

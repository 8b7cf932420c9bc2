namespace Brio.Tavik.Tools;

/// <summary>How the platform receives messages that a server sends.</summary>
public abstract class BasePushNotificationManager
{
    public static bool Initialized { get; protected set; }

    /// <summary>A messaging service was found.</summary>
    public static bool Activated { get; protected set; }

    public abstract void Init();

    public abstract void SubscribeToTopic(string topic);
}

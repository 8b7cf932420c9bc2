using Brio.Tavik.Tools;

/// <summary>Remote values of the notification for players who have just left.</summary>
[JsonSerializable]
public sealed class ActiveUserNotificationParameters
{
    public int enabled;
    public int levelToPass;
    public int inactiveTime;
    public int freeRocketTime;
}

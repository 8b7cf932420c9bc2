namespace Brio.Tavik.Tools;

/// <summary>Whether the player allows notifications.</summary>
public enum NotificationStatus
{
    Declined = 0,
    Undetermined = 1,
    Accepted = 2,
}

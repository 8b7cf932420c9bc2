namespace Brio.Tavik.Privacy.Internal;

/// <summary>The phone's answer to whether the player may be tracked.</summary>
public enum AuthorizationStatus
{
    NotDetermined = 0,
    Restricted = 1,
    Denied = 2,
    Authorized = 3,
}

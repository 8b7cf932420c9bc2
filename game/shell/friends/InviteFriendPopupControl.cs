/// <summary>When the menu suggests inviting friends.</summary>
public static class InviteFriendPopupControl
{
    public static bool SessionStartInviteFriend() => false;
}

using Lumo;

/// <summary>Invites friends and counts who came.</summary>
public sealed class InviteFriend : Component
{
    private const string ClaimedKey = "invite_friend_claimed_count";

    /// <summary>How many rewards for invited friends have been taken.</summary>
    public static int GetClaimedCount() => Preferences.GetInt(ClaimedKey);

    public static void SetClaimedCount(int count) => Preferences.SetInt(ClaimedKey, count);
}

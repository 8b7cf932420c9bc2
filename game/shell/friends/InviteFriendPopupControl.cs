using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Lumo;

/// <summary>When the menu suggests inviting friends: a few times, some levels apart, until the player has done it.</summary>
public static class InviteFriendPopupControl
{
    /// <returns>True: it counts as shown from now on.</returns>
    public static bool SessionStartInviteFriend()
    {
        // The day's free spin comes first.
        if (PlayerPrefsManager.GetDaily() != Clock.Now.Day || !InviteFriend.IsAvailable || InviteFriend.HasSharedLink) return false;
        var record = RC.invite_friend_popup_parameters.GetJsonDictionary() ?? [];
        if (Value("enabled") != 1 || PopupManager.PopupShown && Value("menu_enterance") == 0) return false;
        var (shown, lastLevel) = (PlayerPrefsManager.GetInviteFriendPopupOpenCount(), PlayerPrefsManager.GetInviteFriendLastPopupOpenLevel());
        var (progress, nextLevel) = (UserData.GetProgress(), lastLevel == 0 ? Value("starting_level") : lastLevel + Value("level_interval"));
        if (shown >= Value("max_shown") || progress < nextLevel || progress == lastLevel) return false;
        PlayerPrefsManager.SetInviteFriendPopupOpenCount(shown + 1);
        PlayerPrefsManager.SetInviteFriendLastPopupOpenLevel(progress);
        return true;

        int Value(string field) => record.GetValueOrDefault(field).IntValue;
    }
}

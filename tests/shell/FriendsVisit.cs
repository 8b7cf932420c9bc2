/*
 * Plays both sides of an invitation against a local GameServer: the game copies the link, and a
 * plain HTTP request plays the friend who reaches the target. Go depends on Prepare, which creates
 * the server and writes its address into the game's settings, so that the game and the friend's
 * request reach the same one.
 */
using System.Web;
using Lumo;

/// <summary>Copies the invitation, lets a friend reach the target level, and claims the reward.</summary>
internal sealed class FriendsVisit : Visit
{
    private GameServer _server = null!;

    protected override int Level => 10;

    private static InviteFriendPanel? Panel => Hub.Top as InviteFriendPanel;

    protected override void Prepare(string folder)
    {
        _server = new();
        DataFolder.Write("services.json", _server.Settings);
    }

    protected override void Go()
    {
        var coins = Ask(PlayerPrefsManager.GetCoin);
        OpenPanel();
        Tap(static () => Panel?.inviteButton.Node, "Invite");
        Until(static () => InviteFriend.HasSharedLink, "the link");
        Photograph("copied");
        // The link is the last word of the copied text, and its label parameter is the key under
        // which the server files the friend.
        var link = new Uri(Ask(static () => SDL.SDL3.SDL_GetClipboardText())!.Split(' ')[^1]);
        using var friend = new HttpClient();
        friend.GetStringAsync($"{_server.Web.Address}lumora/invitetargetreached.php?invitorid={HttpUtility.ParseQueryString(link.Query)["label"]}&friendid=1").Wait();
        Mouse.Press("Escape");

        OpenPanel();
        Tap(static () => Hub.ButtonOnTop(LanguageScript.ClaimText), "Claim");
        Until(() => PlayerPrefsManager.GetCoin() == coins + 50, "the reward");
        Pause(0.6f);
        Photograph("claimed");
        Tap(static () => Panel?.list[0].Node.Find("Rewards/crown"), "the club's days");
        Until(static () => Hub.Top is ProInfoPopupScript, "the club's benefits");
        Pause(1);
        Photograph("club");
    }

    private void OpenPanel() => Tap(static () => LumoMainMenuComponentHolder.instance?.inviteFriendButton.Node, "Friends");
}

/*
 * Follows an invitation from the link to the reward, with a GameServer between two players who
 * each have a data folder of their own. The first test needs its runs in order: the inviter shares
 * the link, the friend plays, the friend starts again, and the inviter claims. What a run leaves
 * for a later one lies in its folder, on the server or in the file for the link. The other tests
 * cover several rows claimed at once and the reading of the reward table.
 */
using Brio.Tavik.Core;
using Lumo;
using Xunit;
using static InviteFriendListItemStatus;

/// <summary>Inviting friends, from the shared link to the claimed reward.</summary>
public class InviteTests : SdkTest
{
    private static InviteFriendPanel OpenPanel()
    {
        Finger.Tap(LumoMainMenuComponentHolder.instance!.inviteFriendButton.Node);
        return Hub.Await<InviteFriendPanel>();
    }

    [Fact]
    public void A_friend_who_comes_through_the_link_counts_once_and_pays_once()
    {
        using var server = new GameServer();
        var (inviter, friend, note) = (Path.Combine(Folder, "inviter"), Path.Combine(Folder, "friend"), Path.Combine(Folder, "link"));
        FreshRun.Of(Invite, inviter, server.Settings, note);
        // Sharing works without the server: the link is made in the game, so no request may have
        // gone out yet.
        Assert.Empty(server.Web.Requests);

        // The friend ends the game before the server has heard of the level.
        server.Web.Next = static script => script == "invitetargetreached" ? LevelServer.Fault.Broken : LevelServer.Fault.None;
        // The report of the reached level breaks here, so the friend's game has to remember that
        // it is still owed and send it at the next start.
        FreshRun.Of(PlayTarget, friend, server.Settings, File.ReadAllText(note));
        server.Web.Next = static _ => LevelServer.Fault.None;
        FreshRun.Of(StartAgain, friend, server.Settings);
        // Counted over both of the friend's runs, so the second start must not report the
        // installation again.
        Assert.Equal(1, server.RequestsFor("inviteinstall"));
        Assert.Equal("level_reached_20", server.Web.Requests.Last(static request => request.Script == "invitetargetreached").Parameters["target"]);

        FreshRun.Of(Claim, inviter, server.Settings);
    }

    private static void Invite(string folder, string services, string note)
    {
        ShellRun.StartAtMenu(folder, 30, services: services);
        var device = DeviceSpy.Install();
        var panel = OpenPanel();
        Hub.Press(LanguageScript.InviteText);
        Assert.Equal("Copied", panel.inviteButton.Text);
        File.WriteAllText(note, Assert.Single(device.Shared).Split(' ')[^1]);
        ShellRun.End();
    }

    private static void PlayTarget(string folder, string services, string link)
    {
        ShellRun.StartAtMenu(folder, 20, services: services, link: link);
        // Waits until the installation is reported, because the run ends right after the level and
        // would otherwise cut that request off too.
        RealTime.Until(static () => Preferences.GetInt("invite_install_event_sent") == 1);
        ShellRun.PlayLevel();
        // No rest after the level: the game ends before the report can get through.
        LevelRun.Solve(rest: 0);
        ShellRun.End();
    }

    private static void StartAgain(string folder, string services)
    {
        ShellRun.StartAtMenu(folder, 21, services: services);
        RealTime.Until(static () => Preferences.GetInt("invite_target_reached_event_sent") == 1);
        ShellRun.End();
    }

    private static void Claim(string folder, string services)
    {
        ShellRun.StartAtMenu(folder, 30, services: services);
        var (panel, coins) = (OpenPanel(), PlayerPrefsManager.GetCoin());
        RealTime.Until(() => panel.friendAmountText.Text == "1");
        // One friend is enough for the first row only. WAITING means earned but not yet claimed,
        // and NORMAL means not yet reached.
        Assert.Equal([WAITING, NORMAL, NORMAL, NORMAL, NORMAL], panel.list.Select(static row => row.status));
        LevelRun.Run(0.1f);
        Hub.Press(LanguageScript.ClaimText);
        ShellRun.Back();
        Hub.AssertAllClosed();
        // The panel is opened afresh, so the state has to come from what was stored and not from
        // the row that was tapped.
        Assert.Equal(CLAIMED, OpenPanel().list[0].status);
        Assert.Null(Hub.ButtonOnTop(LanguageScript.ClaimText));
        Assert.Equal((coins + 50, true), (PlayerPrefsManager.GetCoin(), UserData.HasPro()));
    }

    [Fact]
    public void One_claim_takes_every_waiting_row_and_requests_do_not_pile_up() => FreshRun.Of(ClaimAll, Folder);

    /// <summary>
    /// The server holds its answer back until the event is set, so the calls of CheckPrize fall
    /// into the time of the open request. At the end the server must have seen a single
    /// invitecheck.
    /// </summary>
    private static void ClaimAll(string folder)
    {
        using var server = new GameServer();
        using var answer = new ManualResetEventSlim();
        server.Web.Reply = _ => answer.Wait(TimeSpan.FromMinutes(1)) ? "5" : "";
        // Rows are parted by "-"; the first number is the friends needed and the last the coins.
        // Five friends reach the rows for 1, 3 and 5 but not the one for 9.
        Hub.Remote("invite_friend_parameters", """{"isActive":1,"rewardString":"1,3,100-3,7,300-5,0,1000-9,1,0"}""");
        ShellRun.StartAtMenu(folder, 30, services: server.Settings);
        InviteFriend.instance.Generate();
        var (panel, coins) = (OpenPanel(), PlayerPrefsManager.GetCoin());
        Assert.Contains("50", panel.explanation.Text);
        InviteFriend.instance.CheckPrize();
        InviteFriend.instance.CheckPrize();
        answer.Set();
        RealTime.Until(static () => InviteFriend.GetSuccessfulInviteCount() == 5);
        // An answer that is no number, such as a web page, must leave the count of 5 as it is.
        InviteFriend.instance.CheckPrizeCallback("<html>");
        Assert.Equal([WAITING, WAITING, WAITING, NORMAL], panel.list.Select(static row => row.status));

        LevelRun.Run(0.1f);
        Finger.Tap(panel.list[1].claimButton.Node);
        // A second click on a claimed row must pay nothing. The first one took all three waiting
        // rows: 100 + 300 + 1000 = 1400 coins, and one event for each row.
        panel.list[1].ClaimButtonOnClick();
        Assert.Equal((coins + 1400, 5), (PlayerPrefsManager.GetCoin(), InviteFriend.GetClaimedCount()));
        Assert.Equal(3, SdkRun.Events(folder).Count(static line => line.StartsWith("invfri_claimed")));

        // The club's days tell what the club is, over the panel.
        Finger.Tap(panel.list[0].Node.Find("Rewards/crown")!);
        Hub.Await<ProInfoPopupScript>();
        ShellRun.Back();
        Assert.Same(panel, Hub.Await<InviteFriendPanel>());
        ShellRun.Back();
        Hub.AssertAllClosed();
        Assert.Equal(1, server.RequestsFor("invitecheck"));

        // A row with two numbers can't be read, and without a readable table the menu hides the
        // button.
        Hub.Remote("invite_friend_parameters", """{"isActive":1,"rewardString":"1,3"}""");
        Hub.NewMenu();
        Assert.False(LumoMainMenuComponentHolder.instance!.inviteFriendButton.Node.Active);
    }

    /// <summary>
    /// One bad row empties the whole table. As "-" parts the rows, "1,3,-100" can't mean a negative
    /// number and falls apart into two incomplete rows. The last case has six sound rows and is
    /// still refused.
    /// </summary>
    [Theory]
    [InlineData("1,3,100-3,7,300", 2)]
    [InlineData("", 0)]
    [InlineData("1,3,100-3,x,300", 0)]
    [InlineData("1,3,-100", 0)]
    [InlineData("1,1,1-2,1,1-3,1,1-4,1,1-5,1,1-6,1,1", 0)]
    public void Rewards_are_read_whole_or_not_at_all(string text, int rows) => Assert.Equal(rows, new InviteFriendParameters { rewardString = text }.Rewards().Count);
}

/*
 * Checks what a gift code pays, what is refused and what happens when the server fails or answers
 * late. Codes are typed into the panel, while some replies go straight to
 * RedeemController.CallbackFunction. Most tests start a GameServer, hand its settings to the game
 * and set its faults or count its requests. Open has to bring up the panel before a code is typed.
 * Redeem then waits for the answer, and Send returns at once so that a test can act while a
 * request is under way.
 */
using Brio.Tavik.Core;
using Lumo;
using Xunit;

/// <summary>Gift codes, against a server on this machine.</summary>
public class RedeemTests : SdkTest
{
    private static RedeemPanel Panel => PopupManager.instance.OpenedRedeemPanel!;

    /// <summary>
    /// Empty while the text's node is inactive, so a message that has faded counts as gone even if
    /// its text is still stored.
    /// </summary>
    private static string Error => Panel.errorText.Node.Active ? Panel.errorText.Text : "";

    private static void Open()
    {
        var settings = LumoMainMenuComponentHolder.instance!.settings;
        // The settings may still be open from the code before, so they are clicked open only when
        // they are not.
        if (!settings.Node.Active) MenuController.instance!.SettingsButtonClicked();
        LevelRun.Run(1);
        // As a touchpad taps: within one frame.
        var place = Player.Middle(settings.redeemButton.Node);
        Pointer.Down(place.X, place.Y);
        Pointer.Up(place.X, place.Y);
        Assert.True(Hub.Await<RedeemPanel>().input.Focused);
    }

    private static void Send(string code)
    {
        // A code that failed stays in the field, and the new one would be typed on to it.
        Panel.input.Text = "";
        Panel.input.Focus();
        Keyboard.Type(code);
        Keyboard.Press(Keyboard.Key.Enter);
    }

    private static void Redeem(string code)
    {
        Send(code);
        // The answer comes over a real connection, so real time has to pass; the short run after
        // it lets the panel show the result. A code that is refused without a request returns from
        // here at once.
        RealTime.Until(static () => !RedeemController.instance.IsWaiting);
        LevelRun.Run(0.1f);
    }

    private static void CollectAndReopen()
    {
        // Kept before Collect is pressed, so that the wait can tell the new menu from the one
        // being left.
        var menu = MenuController.instance;
        Hub.Press(LanguageScript.CollectText);
        Hub.AwaitMenuAfter(menu);
        Open();
    }

    [Fact]
    public void Each_kind_of_code_pays_once_and_nonsense_pays_nothing() => FreshRun.Of(Kinds, Folder);

    private static void Kinds(string folder)
    {
        using var server = new GameServer();
        ShellRun.StartAtMenu(folder, 10, services: server.Settings);
        var coins = PlayerPrefsManager.GetCoin();
        Open();
        Redeem("coins5");
        // Typed in small letters, sent in capitals, with the player's level and language.
        Assert.Equal("code=COINS5&level=10&lang=English", server.Web.Requests[^1].Parameters.ToString());
        // A later reply leaves Collect as it is.
        RedeemController.instance.CallbackFunction("error");
        Hub.Press(LanguageScript.CollectText);
        // The counter is seen while the coins fly to it, and then hides behind the settings again.
        var counter = LumoMainMenuComponentHolder.instance!.shopButton;
        LevelRun.Run(0.8f);
        Assert.Equal((true, 1, $"{coins + 500}"), (counter.Live, counter.Node.Alpha, counter.Text));
        Hub.AssertAllClosed();
        Assert.True(LevelRun.Until(() => !counter.Live));
        // Hiding must leave nothing of the flight behind: the counter is opaque, usable and in no
        // layer of its own, as the next visit to the menu needs it.
        Assert.Equal((1, true, null), (counter.Node.Alpha, counter.interactable, counter.Node.Layer));

        Open();
        (string Code, string Error)[] refused =
            [("COINS5", LanguageScript.RedeemErrorAlreadyUsed), ("NOSUCH", LanguageScript.RedeemErrorInvalid), ("SHORT", LanguageScript.RedeemErrorInvalid), ("", LanguageScript.RedeemErrorInvalid)];
        foreach (var (code, error) in refused)
        {
            Redeem(code);
            Assert.Equal((code, error), (code, Error));
            // Long enough for the message to fade, so that the next code can't pass on the message
            // of this one.
            LevelRun.Run(2.5f);
            Assert.Equal("", Error);
        }
        // The paid COINS5, its second try and NOSUCH. SHORT and the empty code are refused without
        // asking the server.
        Assert.Equal(3, server.RequestsFor("redeem"));
        // None of these replies may grant anything. With "0|" a level follows, and here it is
        // zero, negative or far too high, while 0|1000000 is taken in the test of the largest
        // grants.
        foreach (var reply in new[] { "0|0", "5|5", "-2|-1", "-2|0", "0|-5", "-1|0", "-1|-3", "-7|0", "0|2147483647" })
        {
            // Emptied each time, or the message of the reply before would pass for an answer to
            // this one.
            Panel.errorText.Text = "";
            RedeemController.instance.CallbackFunction(reply);
            Assert.Equal((reply, LanguageScript.GeneralErrorText), (reply, Error));
        }
        Assert.Equal((coins + 500, 10, false, false), (PlayerPrefsManager.GetCoin(), PlayerPrefsManager.GetLevel(), UserData.HasNoAds(), UserData.HasPro()));

        Redeem("NOADS7");
        Assert.True(UserData.HasTempNoAds());
        CollectAndReopen();

        // Down from the endless loop, and up into it; what was revealed in the old level stays behind.
        var last = PlayerPrefsManager.CountLevels();
        // A level past the last is stored as its place in the loop and shown by its own number:
        // the one after the last is stored as 161, but Play names last + 1. Level 30 is stored and
        // shown as it is.
        foreach (var (level, stored) in new[] { (last + 1, 161), (30, 30), (last + 2, 162) })
        {
            // A hint bought in the old level; it must be gone after the grant, or it would show
            // letters of another level's word.
            PlayerPrefsManager.AddHint(0, 0);
            server.Codes[$"L{level:00000}"] = $"0|{level}";
            Redeem($"L{level:00000}");
            CollectAndReopen();
            Assert.Equal((stored, "", $"LEVEL {level}"), (PlayerPrefsManager.GetLevel(), PlayerPrefsManager.GetHint(), LumoMainMenuComponentHolder.instance!.playButton.Text));
        }

        var menu = MenuController.instance;
        Redeem("CLUB30");
        Assert.True(UserData.HasTempPro());
        // The club brings a new menu by itself: nobody has pressed Collect here.
        Assert.NotSame(menu, MenuController.instance);
    }

    [Fact]
    public void A_failure_is_told_once_and_a_late_grant_is_never_lost() => FreshRun.Of(Failures, Folder);

    private static void Failures(string folder)
    {
        using var server = new GameServer();
        server.Web.Next = static _ => LevelServer.Fault.Broken;
        ShellRun.StartAtMenu(folder, 10, services: server.Settings);
        var coins = PlayerPrefsManager.GetCoin();
        Open();
        Redeem("NOADS7");
        Assert.Equal((LanguageScript.GeneralErrorText, "NOADS7"), (Error, Panel.input.Text));
        // The failed code is tried again behind the panel, two more times here. The player was
        // told of the first failure and hears nothing of the others.
        RealTime.Until(() => server.RequestsFor("redeem") == 3);
        LevelRun.Run(0.1f);
        Assert.Equal("", Error);

        // A new code ends the repeats of the old one; the panel closes while it waits, and the settings after it.
        Send("COINS5");
        Assert.True(RedeemController.instance.IsWaiting);
        ShellRun.Back();
        Hub.AssertAllClosed();
        ShellRun.Back();
        LevelRun.Run(2);
        ShellRun.PlayLevel();
        // The server recovers while a level is being played, so the coins of COINS5 arrive there
        // and the level's own counter has to show them.
        server.Web.Next = static _ => LevelServer.Fault.None;
        RealTime.Until(() => PlayerPrefsManager.GetCoin() == coins + 500);
        Assert.Equal($"{coins + 500}", GameplayComponentHolder.instance!.shopButton.Text);
        // The repeats of NOADS7 ended with the new code, so it has granted nothing although the
        // server works again.
        Assert.False(UserData.HasNoAds());

        // A level that is granted during another one waits for the menu.
        RedeemController.instance.CallbackFunction("0|40");
        LevelRun.Solve();
        // The player's own step from 10 to 11 counts first; the granted 40 replaces it when the
        // next menu comes.
        Assert.Equal(11, PlayerPrefsManager.GetLevel());
        Hub.NewMenu();
        Assert.Equal(40, PlayerPrefsManager.GetLevel());

        // It leads there once: the menu after that leaves the player's progress alone.
        ShellRun.PlayLevel();
        LevelRun.Solve();
        Hub.NewMenu();
        Assert.Equal(41, PlayerPrefsManager.GetLevel());
    }

    [Theory]
    [InlineData("COINS5", 500)]
    [InlineData("NOSUCH", 0)]
    public void A_second_code_takes_the_answer_that_is_on_its_way(string first, int coins) => FreshRun.Of(Overtake, Folder, first, coins);

    private static void Overtake(string folder, string first, int coins)
    {
        using var server = new GameServer();
        // Starts at zero, so an answer is held back until the test releases it, one for each
        // Release.
        using var replies = new SemaphoreSlim(0);
        server.Web.Next = _ =>
        {
            // The first try fails; every later one waits for its turn.
            if (server.RequestsFor("redeem") == 1) return LevelServer.Fault.Broken;
            replies.Wait();
            return LevelServer.Fault.None;
        };
        ShellRun.StartAtMenu(folder, 10, services: server.Settings);
        // From here on the sum that is expected in the end: 500 more for COINS5, unchanged for
        // NOSUCH.
        coins += PlayerPrefsManager.GetCoin();
        Open();
        Redeem(first);
        // The first code's second try is now held at the server, and the wait after it lets the
        // message of the first failure fade.
        RealTime.Until(() => server.RequestsFor("redeem") == 2);
        LevelRun.Run(2.5f);

        Send("NOADS7");
        replies.Release();
        // The released answer belongs to the first code: its coins are paid although NOADS7 has
        // been sent since. Then the third request, for NOADS7, goes out.
        RealTime.Until(() => server.RequestsFor("redeem") == 3 && PlayerPrefsManager.GetCoin() == coins);
        // One more second of watching: the old answer must neither end the wait for the new code
        // nor show an error, even if it was a refusal.
        var until = Clock.Real + 1;
        RealTime.Until(() => Clock.Real > until);
        Assert.Equal((true, ""), (RedeemController.instance.IsWaiting, Error));
        replies.Release();
        RealTime.Until(static () => !RedeemController.instance.IsWaiting);
        Assert.Equal((coins, true), (PlayerPrefsManager.GetCoin(), UserData.HasTempNoAds()));
    }

    [Theory]
    [InlineData("-1|9999999", 10, true)]
    [InlineData("-2|2147483647", 10, true)]
    [InlineData("0|1000000", 1_000_000, false)]
    public void The_largest_grants_are_held_and_can_be_played_on(string reply, int level, bool noAds) => FreshRun.Of(Largest, Folder, reply, level, noAds);

    private static void Largest(string folder, string reply, int level, bool noAds)
    {
        ShellRun.StartAtMenu(folder, 10);
        // Given twice, so that the second reply meets what the first has left; twice 2147483647 is
        // more than an int holds.
        for (var i = 0; i < 2; i++)
        {
            RedeemController.instance.CallbackFunction(reply);
            LevelRun.Run(3);
        }
        ShellRun.PlayLevel();
        LevelRun.Solve();
        // After one solved level the count is the level that was played: 10 where days without ads
        // were granted, 1,000,000 where the level was.
        Assert.Equal((level, noAds), (PlayerPrefsManager.GetTotalPlayedLevelCount(), UserData.HasNoAds()));
    }

    [Fact]
    public void The_refund_code_pays_the_adventures_back_without_a_request() => FreshRun.Of(Refund, Folder);

    private static void Refund(string folder)
    {
        using var server = new GameServer();
        ShellRun.StartAtMenu(folder, 10, services: server.Settings);
        // Three sections get an adventure each, and those for 500 and 300 are bought. The one for
        // 900 stays unbought, so 800 is what may come back.
        foreach (var (section, price) in Games.sections!.Zip([500, 300, 900]))
        {
            section.hiddensets = [new() { SetID = $"{price}", Price = price }];
            if (price < 900) PlayerPrefsManager.SetHiddenLevel($"{price}", 3);
        }
        var coins = PlayerPrefsManager.GetCoin();
        Open();
        // Entering nothing pays nothing back: both adventures are still bought afterwards.
        Redeem("");
        Assert.Equal(2, PlayerPrefsManager.GetPurchasedHiddenLevels().Count);
        LevelServerData.Instance.RefundCode = "REFUND";
        Redeem("refund");
        Assert.Equal((coins + 800, 0, 0), (PlayerPrefsManager.GetCoin(), PlayerPrefsManager.GetPurchasedHiddenLevels().Count, server.RequestsFor("redeem")));
    }
}

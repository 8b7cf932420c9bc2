/*
 * Tests popups, settings and short messages by opening them in a running menu or in a bare scene
 * and then reading nodes, pixels and preferences. Most tests start at the menu, open something
 * through PopupManager or MenuController, let time pass so that fades can finish, and look for the
 * live popup with Shown. The message tests set the remote values first, build a scene with just a
 * canvas through Open, and read the result through Text. Remote values are put straight into
 * RemoteConfigPanel.ModifiedParametersDict, before the step that depends on them.
 */
using Brio.Tavik.Admin;
using Brio.Tavik.GameData;
using codesubmodule;
using Lumo;
using Xunit;

/// <summary>What the hub opens over the menu: its dim, its callbacks, and that nothing pays twice.</summary>
public class PopupTests : SdkTest
{
    /// <summary>
    /// Hides the test helper of the same name inside this class, which is why that one is called as
    /// global::Hub below.
    /// </summary>
    private static PopupManager Hub => PopupManager.instance;

    /// <summary>
    /// A popup that is already closing doesn't count, though its node may still be fading out.
    /// Gives null if none is left.
    /// </summary>
    private static T? Shown<T>() where T : Popup => Hub.scaleHelper!.All<T>().FirstOrDefault(static popup => popup is { Live: true, Closing: false });

    [Fact]
    public void Two_popups_share_one_dim_and_the_next_scene_makes_its_own() => FreshRun.Of(OneDim, Folder);

    private static void OneDim(string folder)
    {
        ShellRun.StartAtMenu(folder);
        Hub.OpenAndroidExitPopup();
        Hub.OpenNoConnectionPopup(ConnectionManager.instance.SetNoConnectionPopupModel("?"));
        Finger.Wait(0.5f);
        // Two popups are open, yet the dim has the strength of one. A second dim laid over the
        // first would not show here, which is why Stacked measures pixels.
        Assert.Equal(FadePanel.Shown, Hub.fadePanel!.Alpha, 3);
        Assert.True(MenuController.instance!.isPopupOpened);
        // The one that stays keeps its dim.
        Shown<NoConnectionPopupScript>()!.Close();
        Finger.Wait(1);
        Assert.True(Hub.fadePanel.Active && MenuController.instance.isPopupOpened);
        var question = Shown<AndroidExitPopupScript>()!;
        // Loading the menu again ends the popup that was still open. The hub must then open a new
        // one in the new scene and not hold on to objects of the old one.
        Scenes.Load("Menu");
        Finger.Wait(0.1f);
        Assert.False(question.Alive());
        Hub.OpenAndroidExitPopup();
        Assert.NotNull(Shown<AndroidExitPopupScript>());
    }

    [Fact]
    public void A_popup_darkens_what_lies_under_it_once() => FreshRun.Of(Stacked, Folder);

    private static void Stacked(string folder)
    {
        ShellRun.StartAtMenu(folder, 45);
        // The landscape changes; this white stays, just below the scene's dim.
        Stage.Keep(new Node("White", Rect.Between(0, 0, 0.02f, 1)) { new Shape(Look.White) }.With(static node => node.Layer = DrawOrder.Shop));
        (string Name, Action Lower, Action Upper)[] cases =
        [
            ("a warning over the menu", static () => { }, Warn),
            ("a warning over a question", Hub.OpenAndroidExitPopup, Warn),
            ("a warning over an offer", Hub.OpenStarterPackPopup, Warn),
            ("a warning over the club", static () => Hub.OpenProPopup(ProPopupOpenScene.MenuStart), Warn),
            ("a question over an offer", Hub.OpenNoadPopup, Hub.OpenAndroidExitPopup),
            ("an offer over a question", Hub.OpenAndroidExitPopup, Hub.OpenNoadPopup),
            ("the benefits over the friends", Hub.OpenInviteFriendPanel, Hub.OpenProInfoPopup),
            ("the friends over the shop", ShopRun.OpenShop, Hub.OpenInviteFriendPanel),
            ("the code over the settings", static () => MenuController.instance!.SettingsButtonClicked(), Hub.OpenRedeemPopup),
            ("a day's star", static () => { }, static () => Hub.OpenDailyCongratsPopup(new(2, 3, 2026))),
        ];
        List<string> wrong = [];
        foreach (var (name, lower, upper) in cases)
        {
            var before = After(lower);
            // The brightness expected from exactly one dim. With numbers chosen for illustration,
            // before = 200, a dim's green of 0 and an alpha of 102 give 200 - 200 * 102 / 255 =
            // 120. A second dim would take that down to 72, far outside the tolerance of 2.
            var darkened = before + (Look.Dim.Green - before) * Look.Dim.Alpha / 255;
            if (Math.Abs(After(upper) - darkened) > 2) wrong.Add(name);
            // Going back closes the upper popup alone, so the brightness must return to what the
            // lower one had left.
            if (Math.Abs(After(ShellRun.Back) - before) > 2) wrong.Add(name + ", closed");
            // Clears away the lower popup too, so that the next case measures from an undimmed
            // menu.
            global::Hub.NewMenu();
        }
        // Names are collected and not checked one by one, so a failure lists all the pairs that
        // are wrong.
        Assert.Empty(wrong);

        // One that takes another's place takes its dim too.
        Assert.Equal(After(Hub.OpenInviteFriendPopup), After(static () => Shown<InviteFriendPopupScript>()!.OKButtonClicked()), tolerance: 2f);

        static void Warn() => Hub.OpenNoConnectionPopup(ConnectionManager.instance.SetNoConnectionPopupModel("?"));

        // How bright the screen's edge is.
        static float After(Action step)
        {
            step();
            // Long enough for popup and dim to finish fading; an earlier pixel would show a value
            // in between. One channel is enough, as the strip is white.
            Finger.Wait(1.5f);
            return Stage.ColourAt(4, (int)Stage.Pixels.Y / 2).Green;
        }
    }

    [Fact]
    public void A_popup_that_opens_while_the_last_dim_fades_out_is_dimmed() => FreshRun.Of(ThreeEscapes, Folder);

    private static void ThreeEscapes(string folder)
    {
        ShellRun.StartAtMenu(folder);
        // The first press opens the question, the second closes it, and the third opens it again
        // while the dim is still on its way out.
        for (var i = 0; i < 3; i++)
        {
            ShellRun.Back();
            Finger.Wait(0.3f);
        }
        Finger.Wait(1);
        // The play button lies under the dim. If the old fade had switched the dim off, this tap
        // would start a level and the scene would no longer be the menu.
        Finger.Tap(LumoMainMenuComponentHolder.instance!.playButton.Node);
        Finger.Wait(1);
        Assert.Equal((MenuScene.Name, true, FadePanel.Shown), (Scenes.Active, Hub.fadePanel!.Active, Hub.fadePanel.Alpha));
    }

    [Fact]
    public void A_late_answer_finds_no_object_of_a_scene_that_has_ended() => FreshRun.Of(LateAnswer, Folder);

    private static void LateAnswer(string folder)
    {
        ShellRun.StartAtMenu(folder, level: 2);
        ShellRun.PlayLevel();
        Assert.Null(MenuController.instance);
        // There is no menu now, so the balances have nothing of it to update. The call passes if
        // it throws nothing; the one at the end tries the same after a level has ended.
        Balances.Show();
        Scenes.Load(MenuScene.Name);
        Finger.Wait(0.1f);
        Assert.Null(v2Gameplay.GameController.instance);
        Balances.Show();
    }

    [Theory]
    [InlineData("?campaign_id=a&coin=150&rocket=3 > 150 coins, 3 rockets, 1 campaigns")]
    [InlineData("?campaign_id=a&coin=150 > 150 coins, 0 rockets, 1 campaigns")]
    [InlineData("?campaign_id=a,b&coin=150 > 150 coins, 0 rockets, 1 campaigns")]
    [InlineData("?campaign_id=a&coin=-50&rocket=1e3 > 0 coins, 0 rockets, 1 campaigns")]
    [InlineData("?coin=150 > no gift")]
    public void A_link_brings_each_gift_once(string expected) => FreshRun.Of(Gift, Folder, expected);

    private static void Gift(string folder, string expected)
    {
        var link = Brio.Tavik.Tools.DeeplinkManager.ParseAbsoluteURL("lumo://gift" + expected.Split(" > ")[0]);
        ShellRun.StartAtMenu(folder);
        // High enough that the limit plays no part here; GiftLimit tests it.
        RemoteConfigPanel.ModifiedParametersDict["available_campaign_numbers"] = "5";
        // Coins and rockets are compared as differences, since a player may own some already.
        // Campaigns are compared as a total.
        var (coins, rockets) = (PlayerPrefsManager.GetCoin(), PlayerPrefsManager.GetRocketValue());
        MenuController.instance!.DeeplinkPopupControl(link);
        Finger.Wait(0.5f);
        // Without a popup, the row passes just if it expects no gift, as the link without a
        // campaign does.
        if (Shown<DeeplinkPopupScript>() is not { } popup)
        {
            Assert.EndsWith("no gift", expected);
            return;
        }
        Assert.True(MenuController.instance.isDeeplinkPopupOpened);
        // Taps after the first must add nothing, or 150 coins would become 450.
        for (var tap = 0; tap < 3; tap++) popup.ClaimClicked();
        Finger.Wait(2);
        Assert.False(popup.Alive() || MenuController.instance.isDeeplinkPopupOpened || !LumoMainMenuComponentHolder.instance!.shopButton.interactable);
        // The row must end with this text. An amount of -50 or 1e3 has to count as 0, and "a,b" as
        // one campaign.
        Assert.EndsWith($"> {PlayerPrefsManager.GetCoin() - coins} coins, {PlayerPrefsManager.GetRocketValue() - rockets} rockets, {PlayerPrefsManager.GetOwnedCampaign()} campaigns", expected);
        // The campaign is now owned, so the same link must not even open the popup.
        MenuController.instance.DeeplinkPopupControl(link);
        Assert.Null(Shown<DeeplinkPopupScript>());
    }

    [Theory]
    [InlineData(0)]
    [InlineData(2)]
    public void Links_bring_no_more_gifts_than_campaigns_are_allowed(int limit) => FreshRun.Of(GiftLimit, Folder, limit);

    private static void GiftLimit(string folder, int limit)
    {
        ShellRun.StartAtMenu(folder);
        RemoteConfigPanel.ModifiedParametersDict["available_campaign_numbers"] = $"{limit}";
        var coins = PlayerPrefsManager.GetCoin();
        foreach (var campaign in (string[])["a", "b", "c"])
        {
            ((Desktop)Services.Device).Open($"lumo://gift?campaign_id={campaign}&coin=10");
            Finger.Wait(0.5f);
            // Once the limit is reached no popup appears, so there is nothing to claim.
            Shown<DeeplinkPopupScript>()?.ClaimClicked();
            Finger.Wait(2);
        }
        // Three links with 10 coins each: a limit of 2 gives 20 more, a limit of 0 gives none.
        Assert.Equal(coins + 10 * limit, PlayerPrefsManager.GetCoin());
    }

    // ---- settings ----------------------------------------------------------------------------------------------

    [Fact]
    public void Settings_answer_once_they_are_open_and_keep_what_was_switched() => FreshRun.Of(Settings, Folder);

    private static void Settings(string folder)
    {
        ShellRun.StartAtMenu(folder);
        var settings = LumoMainMenuComponentHolder.instance!.settings;
        MenuController.instance!.SettingsButtonClicked();
        // This tap comes while the settings are still opening and must be ignored, so sound stays
        // at 1. The same tap a moment later turns it to 0.
        Finger.Tap(settings.soundButton.Node);
        Assert.Equal(1, PlayerPrefsManager.GetSoundEffects());
        Finger.Wait(1);
        Assert.False(settings.vibrationButton.Node.Active || settings.redeemButton.Node.Active || settings.googleLoginHolder.Active);
        Finger.Tap(settings.soundButton.Node);
        Finger.Tap(settings.musicButton.Node);
        Assert.Equal((0, 1), (PlayerPrefsManager.GetSoundEffects(), PlayerPrefsManager.GetMusic()));

        // The choice of a language lies over them; closing it changes nothing.
        Finger.Tap(settings.languageButton.Node);
        Finger.Wait(1);
        Assert.True(MenuController.instance.newLanguagePanel.Node.Active);
        ShellRun.Back();
        Finger.Wait(2);
        Assert.False(MenuController.instance.newLanguagePanel.Node.Active);
        Assert.Equal("English", PlayerPrefsManager.GetLang());
        // The settings must be fully visible again after the choice of a language has closed, and
        // must answer the next tap.
        Assert.Equal(1, settings.Node.Find("Panel")!.Alpha);
        Finger.Tap(settings.soundButton.Node);
        Assert.Equal(1, PlayerPrefsManager.GetSoundEffects());
        Assert.Equal(0, Journal.Errors);
    }

    [Fact]
    public void Without_a_choice_of_languages_nothing_leads_to_it() => FreshRun.Of(NoLanguages, Folder);

    private static void NoLanguages(string folder)
    {
        ShellRun.StartAtMenu(folder);
        // Set before the settings open, so that they find the choice switched off when they
        // appear.
        RemoteConfigPanel.ModifiedParametersDict["language_screen"] = "0";
        MenuController.instance!.SettingsButtonClicked();
        Assert.False(LumoMainMenuComponentHolder.instance!.settings.languageButton.Node.Active);
    }

    [Theory]
    [InlineData(GameStatus.NORMAL, false, 488)]
    [InlineData(GameStatus.NORMAL, true, 770)]
    [InlineData(GameStatus.DAILY, false, 770)]
    public void Level_settings_have_room_for_their_card(GameStatus status, bool card, int height) => FreshRun.Of(Card, Folder, status, card, height);

    private static void Card(string folder, GameStatus status, bool card, int height)
    {
        ShellRun.StartAtMenu(folder);
        Hub.OpenGameplaySettingsPopup(new() { gameStatus = status, cardActive = card });
        var popup = Shown<GameplaySettingsPopup>()!;
        Assert.Equal(height, popup.Node.Find("Holder")!.Size.Y);
        // The daily level has the taller panel and the button even with cardActive false, so the
        // height tells whether the button must be seen, parents included.
        Assert.Equal(height == 770, popup.cardButton.Node.ActiveInHierarchy);
        Finger.Wait(0.5f);
        // A tap beside it closes it.
        Assert.True(Hub.FadePanelOnClick());
        Finger.Wait(1);
        Assert.False(popup.Alive());
    }

    [Fact]
    public void The_mail_to_the_makers_leaves_room_and_says_what_helps() => FreshRun.Of(Mail, Folder);

    private static void Mail(string folder)
    {
        ShellRun.StartAtMenu(folder, 12);
        var lines = SupportMail.Body().Split('\n');
        Assert.All(lines[..30], Assert.Empty);
        Assert.Equal("please do not delete (reference text)", lines[30]);
        Assert.Contains("L: 12", lines);
        Assert.Contains("Lang: English", lines);
        Assert.Equal("Brio Games (reference text)", lines[^1]);
    }

    // ---- short messages ----------------------------------------------------------------------------------------

    [Theory]
    [InlineData("""{"isActive":1,"cooldown":2,"disabledMessages":""}""", "Words need more than 2 letters")]
    [InlineData("""{"isActive":1,"cooldown":2,"disabledMessages":"3,1"}""", "")]
    [InlineData("""{"isActive":0,"cooldown":2,"disabledMessages":""}""", "")]
    public void Short_messages_follow_the_remote_values(string remote, string expected) => FreshRun.Of(Message, remote, expected);

    private static void Message(string remote, string expected)
    {
        RemoteConfigPanel.ModifiedParametersDict["info_message_parameters"] = remote;
        Open();
        // The word has two letters, too few for a level. An empty result means the message was
        // held back, by its number in disabledMessages or by isActive being 0.
        InfoMessageController.instance.DisplayMessage(InfoMessageType.WORDLENGTH, "to");
        Assert.Equal(expected, Text);
    }

    [Fact]
    public void Messages_keep_a_pause_and_one_does_not_push_another_away() => FreshRun.Of(Pause);

    private static void Pause()
    {
        RemoteConfigPanel.ModifiedParametersDict["info_message_parameters"] = """{"isActive":1,"cooldown":2,"disabledMessages":""}""";
        Open();
        var messages = InfoMessageController.instance;
        var seen = new List<string>();
        // The waits put TWO at 2.9, THREE at 3.1 and FOUR at 6.6 after ONE. The text is read right
        // after each call, so a refused message shows as the one that is still there.
        foreach (var (word, wait) in new[] { ("ONE", 2.9f), ("TWO", 0.2f), ("THREE", 3.5f), ("FOUR", 1f) })
        {
            messages.DisplayMessage(InfoMessageType.SAMEWORD, word);
            seen.Add(Text.Split(' ')[^1]);
            Finger.Wait(wait);
        }
        // The second came too soon; the third while the first one was still leaving.
        Assert.Equal(["ONE", "ONE", "ONE", "FOUR"], seen);

        // Every other tap on a gift that isn't ready explains itself.
        Finger.Wait(5);
        messages.DisplayMessage(InfoMessageType.BUTTERFLYTIMER, "");
        Assert.DoesNotContain("ready yet", Text);
        messages.DisplayMessage(InfoMessageType.BUTTERFLYTIMER, "");
        Assert.Contains("ready yet", Text);
    }

    [Fact]
    public void Nothing_is_left_of_a_message_that_has_gone() => FreshRun.Of(Gone);

    private static void Gone()
    {
        Open();
        InfoMessageController.instance.DisplayMessage(InfoMessageType.SAMEWORD, "ONE");
        Finger.Wait(1);
        // First makes sure that the message does cover this spot; otherwise the check after it has
        // gone would prove nothing.
        Assert.NotEqual(default, Stage.ColourAt(200, 0));
        Finger.Wait(3);
        // Ten rows are looked at, so that a thin strip left at the edge would be found. The scene
        // is otherwise empty, so an untouched pixel has the default colour.
        Assert.All(Enumerable.Range(0, 10), static y => Assert.Equal(default, Stage.ColourAt(200, y)));
    }

    /// <summary>
    /// Gives an empty text if the panel has not been made, so a message that was never shown and an
    /// empty one look the same to the tests.
    /// </summary>
    private static string Text => Scenes.Root!.Find("Canvas/InfoPanel/Text")?.Get<Label>()!.Text ?? "";

    private static void Open()
    {
        Journal.ToConsole = false;
        // The language comes before the parsing, so that the texts are the English ones the tests
        // expect.
        PlayerPrefsManager.SetLang("English");
        LanguageScript.ParseStrings();
        // A scene of the level's name with nothing but a canvas, where Text looks for the message
        // panel. It has to be added before Stage.Start asks for it by name.
        Scenes.Add("GameNew", static scene => scene.Add(new Node("Canvas", Rect.Fill)));
        Stage.Start("GameNew", RemoteConfigManager.EarlyInit);
    }
}

/*
 * Checks what the game opens unasked, in the menu and around a level. Each test hands a static
 * method to FreshRun, mostly together with the test's folder; where two runs share that folder,
 * the second finds what the first has stored. A typical run sets remote values through Hub.Remote,
 * starts the game, marks in the stored preferences what is due, and loads the menu anew so that it
 * decides again. Hub then waits for the expected popup or asserts that none is open.
 */
using Brio.Tavik.Core;
using Brio.Tavik.Tools;
using Lumo;
using Xunit;

/// <summary>What opens by itself: the menu's offers, the accent note and the question for a rating.</summary>
public class GreetingTests : SdkTest
{
    /// <summary>
    /// The tests only need an address to be set, which makes the game offer what depends on it; no
    /// server is started here and no page is loaded.
    /// </summary>
    private const string WithServer = """{"levelServer": "http://127.0.0.1:9/"}""", WithStorePage = """{"storePage": "https://example.org/lumo"}""";

    [Fact]
    public void As_shipped_nothing_leads_to_a_server_or_a_store() => FreshRun.Of(Shipped, Folder);

    /// <summary>
    /// Started without services, the game has neither a server nor a store page to lead to. The
    /// buttons have to be hidden, and the rules behind the popups have to refuse as well, because
    /// those can open without a button.
    /// </summary>
    private static void Shipped(string folder)
    {
        ShellRun.StartAtMenu(folder, 93);
        UserData.SetProgress(93);
        PlayerPrefsManager.SetInviteFriendPopupOpenCount(0);
        var menu = LumoMainMenuComponentHolder.instance!;
        MenuController.instance!.SettingsButtonClicked();
        Button[] hidden = [menu.inviteFriendButton, menu.moreGamesButton, menu.settings.redeemButton, menu.settings.deleteAccountButton, menu.settings.toolsButton];
        Assert.All(hidden, static button => Assert.False(button.Node.Active));
        Assert.False(ShopHelper.IsInviteOffered);
        Assert.False(InviteFriendPopupControl.SessionStartInviteFriend());
        Assert.False(RateUsManager.instance.RateUsPopup());
        Assert.False(RateUsManager.ShouldShowRateUs());
    }

    /// <summary>
    /// The two runs share the folder, so the second one continues with the order that the first has
    /// stored. The remote order is the same both times and therefore must not start the turns
    /// again.
    /// </summary>
    [Fact]
    public void Offers_take_turns_also_over_a_restart()
    {
        FreshRun.Of(FirstOffer, Folder);
        FreshRun.Of(NextOffer, Folder);
    }

    /// <summary>
    /// Makes the invitation and the starter pack due at once: both start at level 40, and their
    /// counters are set to 0 of at most 9. The "unknown" entry stands between them to show that a
    /// name without a popup is passed over. The counters are set after the start, so the menu has
    /// to be loaded again to take them into account.
    /// </summary>
    private static void StartWithOffersDue(string folder, int level)
    {
        Hub.Remote("menu_popup_order", """["invite_friend","unknown","starter_pack"]""");
        Hub.Remote("invite_friend_popup_parameters", """{"enabled":1,"menu_enterance":1,"max_shown":9,"starting_level":40,"level_interval":1}""");
        Hub.Remote("starter_pack", """
            {"enabled":1,"non_purchaser_enabled":1,"activate_event":"session_start","max_shown":9,"starting_level":40,"level_interval":1,
             "menu_enterance":1,"coin":600,"hint":5,"hammer":3,"free_spin":0,"discount_multiplier":"2"}
            """);
        ShellRun.StartAtMenu(folder, level, services: WithServer);
        UserData.SetProgress(level);
        PlayerPrefsManager.SetInviteFriendPopupOpenCount(0);
        PlayerPrefsManager.SetStarterPackPopupOpenCount(0);
        Hub.NewMenu();
    }

    private static void FirstOffer(string folder)
    {
        StartWithOffersDue(folder, 45);
        Hub.Await<InviteFriendPopupScript>();
        // The offer that was shown moves to the end: from invite_friend, unknown, starter_pack the
        // first one opens, which leaves unknown, starter_pack, invite_friend. The remote order is
        // kept beside it unrotated, so that a changed one can be told from a repeated one.
        Assert.Equal("unknown,starter_pack,invite_friend", PlayerPrefsManager.GetMenuPopupOrder());
        Assert.Equal("invite_friend,unknown,starter_pack", PlayerPrefsManager.GetMenuPopupOrderRC());
        Hub.Press(LanguageScript.InviteText);
        Hub.Await<InviteFriendPanel>();
        ShellRun.Back();
        Hub.AssertAllClosed();
        Assert.False(MenuController.instance!.isPopupOpened);
        ShellRun.End();
    }

    private static void NextOffer(string folder)
    {
        StartWithOffersDue(folder, 50);
        Hub.Await<StarterPackPopupScript>();
        // The stored order was unknown, starter_pack, invite_friend. The unknown name keeps its
        // place in front, and only the starter pack, which has opened, goes to the end.
        Assert.Equal("unknown,invite_friend,starter_pack", PlayerPrefsManager.GetMenuPopupOrder());

        // A new remote order starts anew; one that can't be read leaves what is stored.
        ShellRun.Back();
        Hub.AssertAllClosed();
        // With 9 of 9 showings used, the invitation is no longer due. No offer opens in the loop
        // below, so a changed order there could only come from reading the remote value.
        PlayerPrefsManager.SetInviteFriendPopupOpenCount(9);
        foreach (var order in new[] { """["pro_popup","invite_friend"]""", "[]", "nonsense" })
        {
            Hub.Remote("menu_popup_order", order);
            MenuController.instance!.MenuPopupControl();
            Assert.Equal("pro_popup,invite_friend", PlayerPrefsManager.GetMenuPopupOrder());
        }
    }

    /// <summary>
    /// Level 0, no cooldown and nine showings leave nothing in the club's own settings that could
    /// hold its popup back.
    /// </summary>
    private const string EagerClub = """
        {"enabled":1,"startingLevel":0,"maxShown":9,"cooldown":"00:00:00","menuStart":1,"coinAmount":50,"rocketAmount":3,"claimPopup":1}
        """;

    [Fact]
    public void What_is_due_greets_in_a_fixed_order_before_any_offer() => FreshRun.Of(AllDue, Folder);

    /// <summary>
    /// Everything is made due before the first pass, and each new menu may open just one popup, the
    /// next in the order. Putting a popup away must use it up, or the following pass would meet it
    /// again. The invitation comes last because offers wait until the greetings are through.
    /// </summary>
    private static void AllDue(string folder)
    {
        Hub.Remote("pro_popup_parameters", EagerClub);
        Hub.Remote("invite_friend_popup_parameters", """{"enabled":1,"menu_enterance":1,"max_shown":9,"starting_level":40,"level_interval":1}""");
        ShellRun.StartAtMenu(folder, 45, utc: GoalRun.Saturday, services: WithServer);
        UserData.SetProgress(45);
        UserData.SetPro();
        PlayerPrefsManager.SetNewProPopupStatus(1);
        PlayerPrefsManager.SetWeeklyEventPopupOpen(0, WeeklyEventData.Instance.EventId);
        StandardPlayerPrefsManager.SetDailyQuestPopupOpen(0);
        PlayerPrefsManager.SetDailyMetaMenuTutorial(0);
        PlayerPrefsManager.SetInviteFriendPopupOpenCount(0);

        Type[] order =
        [
            typeof(ProPopupDailyRewardPopupScript), typeof(WeeklyEventIntroductionPopupScript), typeof(DailyQuestPopupScript),
            typeof(DailyMetaTutorialPopupScript), typeof(InviteFriendPopupScript),
        ];
        foreach (var expected in order)
        {
            Hub.NewMenu();
            LevelRun.Run(1.5f);
            // Compares the whole list of popups and not just the top one, so a second popup
            // underneath would fail the test too.
            Assert.Equal([expected], PopupManager.instance.scaleHelper!.All<Popup>().Select(static popup => popup.GetType()));
            // The club's gift stays due until it is taken.
            if (Hub.Top is ProPopupDailyRewardPopupScript) Hub.Press(LanguageScript.ClaimText);
            else ShellRun.Back();
            LevelRun.Run(3);
        }
    }

    /// <summary>
    /// The cover names what lies over the menu, and the flag for a member chooses the greeting that
    /// is due: the club's gift for a member, the daily quest for others.
    /// </summary>
    [Theory]
    [InlineData("the calendar from a level's settings", false)]
    [InlineData("the calendar from a level's settings", true)]
    [InlineData("the calendar from a reminder", true)]
    [InlineData("the calendar, before the quest has opened", false)]
    [InlineData("the notice of an update", false)]
    [InlineData("the notice of an update", true)]
    public void A_greeting_waits_until_the_menu_is_in_front(string cover, bool member) => FreshRun.Of(Waits, Folder, cover, member);

    private static void Waits(string folder, string cover, bool member)
    {
        ShellRun.StartAtMenu(folder, 45);
        StandardPlayerPrefsManager.SetDailyQuestPopupOpen(0);
        if (member)
        {
            UserData.SetPro();
            PlayerPrefsManager.SetNewProPopupStatus(1);
        }
        MenuController.fromSettingtoDaily = cover == "the calendar from a level's settings";
        MenuController.fromDailyReminderToDaily = cover == "the calendar from a reminder";
        if (cover == "the notice of an update") Updater.StartUpdateFlexible();
        Scenes.Load(MenuScene.Name);
        // After 0.2 seconds the menu is there but its greeting is not, which is the gap in which a
        // player can still press the calendar.
        LevelRun.Run(0.2f);
        if (cover == "the calendar, before the quest has opened") MenuController.instance!.DailyPuzzleButtonClicked(delay: false);
        LevelRun.Run(5);
        // Five seconds are enough for a greeting to come if nothing held it back. The calendar and
        // the notice are not popups of the PopupManager, so nothing may be on top here.
        Assert.Null(Hub.Top);

        ShellRun.Back();
        if (member) Hub.Await<ProPopupDailyRewardPopupScript>();
        else Hub.Await<DailyQuestPopupScript>();
        ShellRun.Back();
        Hub.AssertAllClosed();
    }

    [Fact]
    public void Where_the_wheel_never_opens_by_itself_a_new_day_still_greets() => FreshRun.Of(NewDayWithoutWheel, Folder);

    /// <summary>
    /// The clock moves on while the menu stays open. The quest has to come without a new menu and
    /// without the wheel before it, and the calendar button has to show the new day.
    /// </summary>
    private static void NewDayWithoutWheel(string folder)
    {
        Hub.Remote("fortunewheel_opening_param", $"{(int)WheelOpeningMode.Never}");
        ShellRun.StartAtMenu(folder, 45);
        Clock.Set(GoalRun.Tuesday);
        Hub.Await<DailyQuestPopupScript>();
        Assert.Equal("16", LumoMainMenuComponentHolder.instance!.calendarButton.dayText.Text);
    }

    [Fact]
    public void No_offer_is_used_up_under_the_cover_of_the_first_run() => FreshRun.Of(FirstRun, Folder);

    /// <summary>
    /// Begins with Start and not at the menu, because a first run goes on into a level by itself.
    /// The counter must still be 0 there: an offer counted on the way would be lost without having
    /// been seen. The next real menu then shows it.
    /// </summary>
    private static void FirstRun(string folder)
    {
        Hub.Remote("pro_popup_parameters", EagerClub);
        ShellRun.Start(folder);
        PlayerPrefsManager.SetLang("English");
        Assert.True(LevelRun.Until(static () => Scenes.Active == GameScene.Name, 15));
        Assert.Equal(0, PlayerPrefsManager.GetProPopupOpenCount());
        LevelRun.Run(1);
        Hub.NewMenu();
        Hub.Await<ProPopupStandardScript>();
    }

    [Fact]
    public void The_first_menu_hears_of_a_long_pause() => FreshRun.Of(LongPause, Folder);

    /// <summary>
    /// PopupShown tells that this session has had its popup. A pause of 60 keeps the session, while
    /// one of 2000 counts as a new one and clears the flag.
    /// </summary>
    private static void LongPause(string folder)
    {
        ShellRun.StartAtMenu(folder, 5);
        SdkRun.Away(60);
        Assert.True(PopupManager.PopupShown);
        SdkRun.Away(2000);
        Assert.False(PopupManager.PopupShown);
    }

    [Fact]
    public void In_Arabic_the_accent_note_comes_once_at_level_2() => FreshRun.Of(Accent, Folder);

    private static void Accent(string folder)
    {
        ShellRun.StartAtMenu(folder, 2, "Arabic");
        // The last level with a note is set back to 0, so that only the note's own record can stop
        // it the second time.
        PlayerPrefsManager.SetAccentPopupLastLevel(0);
        ShellRun.PlayLevel();
        Hub.Await<AccentPopup>();
        Finger.Tap(new System.Numerics.Vector2(375, 1250));
        Hub.AssertAllClosed();
        Hub.NewMenu();
        ShellRun.PlayLevel();
        Hub.AssertAllClosed();
    }

    /// <summary>
    /// The first case has place 1, so the end of the level asks, and 7 is found in "3,7" although
    /// English is listed twice. The second has place 0, which means the start, and reads "3, 9" in
    /// spite of the space. The others stay silent: the language is missing, English has no list of
    /// levels at its position, or the record is empty.
    /// </summary>
    [Theory]
    [InlineData("""{"popup_place":"1","languages":["Arabic","English","English"],"levels":["2","3,7","9"]}""", 7, false, true)]
    [InlineData("""{"popup_place":"0","languages":["English","English"],"levels":["3, 9","4"]}""", 9, true, false)]
    [InlineData("""{"popup_place":"0","languages":["Arabic"],"levels":["2"]}""", 2, false, false)]
    [InlineData("""{"popup_place":"0","languages":["Arabic","English"],"levels":["2"]}""", 2, false, false)]
    [InlineData("", 2, false, false)]
    public void The_accent_record_names_place_language_and_level(string record, int progress, bool atStart, bool atEnd) =>
        FreshRun.Of(AccentRule, record, progress, atStart, atEnd);

    private static void AccentRule(string record, int progress, bool atStart, bool atEnd)
    {
        Hub.Remote("accent_popup", record);
        PlayerPrefsManager.SetLang("English");
        UserData.SetProgress(progress);
        Assert.Equal((atStart, atEnd), (AccentPopupControl.LevelStartAccentPopup(), AccentPopupControl.LevelEndAccentPopup()));
        // Asking a second time at the same level has to fail even where the first answer was yes,
        // as in the case of level 7.
        Assert.False(AccentPopupControl.LevelEndAccentPopup());
    }

    [Fact]
    public void A_rating_is_asked_for_at_its_levels_opens_the_page_and_never_returns() => FreshRun.Of(Rating, Folder);

    /// <summary>
    /// Goes through three endings of the question: closed, answered with stars, and answered with a
    /// complaint. Closing it must open no page and leave later levels free to ask; rating opens the
    /// store page and ends the asking for good.
    /// </summary>
    private static void Rating(string folder)
    {
        ShellRun.StartAtMenu(folder, 37, services: WithStorePage);
        var device = DeviceSpy.Install();
        ShellRun.PlayLevel();
        ButterflyRewardController.rewardCollectedForRateUs = true;
        LevelRun.Solve();
        Hub.Await<RateUsPopupScriptZelta>();
        ShellRun.Back();
        Hub.AssertAllClosed();
        Assert.Empty(device.Opened);

        Hub.Remote("rateus_popup_levels", "10,20F");
        (int Level, bool Gift, bool Asked)[] ends = [(9, true, false), (10, false, false), (11, false, false), (12, true, true), (13, true, false), (20, false, true)];
        // Level 10 is listed but ends without a gift, so the question waits past 11 and comes with
        // the gift at 12. Level 13 has a gift but no question left to ask. Level 20, listed with
        // an F, asks although no gift came.
        foreach (var (level, gift, asked) in ends)
        {
            PlayerPrefsManager.SetLevel(level + 1, level);
            // The loop only ever raises this flag. That level 10 stays silent shows that the gift
            // of level 9 was used up when level 9 ended.
            ButterflyRewardController.rewardCollectedForRateUs |= gift;
            Assert.Equal((level, asked), (level, RateUsManager.instance.RateUsPopup()));
        }
        Hub.Await<RateUsPopupScriptZelta>();
        Hub.Tap("Stars/Star5");
        Hub.Press(LanguageScript.RateText);
        Hub.AssertAllClosed();
        Assert.Equal("https://example.org/lumo", device.Opened[^1]);
        Assert.False(RateUsManager.instance.RateUsPopup());

        Hub.Remote("rateus_complains", "hard,nonsense,ads");
        // Opens the popup directly, since the rule no longer allows it after a rating.
        PopupManager.instance.OpenRateUsPopup(RateUsManager.SetLanguageDict());
        var popup = Hub.Await<RateUsPopupScriptZelta>();
        popup.OpenRateUsList();
        Finger.Wait(1);
        Finger.Tap(popup.Node.Find("Complaints/List/ads")!);
        Finger.Tap(popup.Node.Find("Complaints/Send")!);
        Hub.AssertAllClosed();
        // Keeps the name and the first value of each event. The complaint holds just the tapped
        // entry, with the comma that follows each one.
        Assert.Equal(["rate_us answer=closed", "rate_us answer=yes", "rateus_complains complains=ads,"],
            SdkRun.Events(folder).Where(static line => line.StartsWith("rate") && !line.StartsWith("rate_us_shown")).Select(static line => string.Join(' ', line.Split(' ')[..2])));
    }

    [Fact]
    public void No_level_for_a_rating_ends_with_a_gift_or_a_set() => FreshRun.Of(RatingLevels, Folder);

    /// <summary>
    /// Uses the list as shipped, with no remote value set. An empty list or an entry such as 20F
    /// would make int.Parse throw, so the shipped list has to consist of plain numbers.
    /// </summary>
    private static void RatingLevels(string folder)
    {
        ShellRun.StartAtMenu(folder);
        var sets = Games.sections!.ConvertAll(static section => section.sets.ConvertAll(static set => set.TotalLevelCount));
        foreach (var level in Brio.Tavik.GameData.RemoteConfigManager.GetStringValue("rateus_popup_levels", "").Split(',').Select(int.Parse))
        {
            Assert.NotEqual(level, GiftBar.After(level, [.. sets]).Item1);
            Assert.DoesNotContain(Games.sections.SelectMany(static section => section.sets), set => set.LastLevel == level);
        }
    }
}

/*
 * Checks which reminders are set for which day and hour, where a click on one leads, and how
 * permission is asked, kept and rewarded. Most tests call Start, which puts a NotificationsFake in
 * the place of the notifier, starts the game at a level and returns the fake. They read its
 * reminders with Times and Of and click one with Open. Times gives days from today and hours, so
 * "1/9" is tomorrow at nine. The tests of the real notifier and of the stored permission do
 * without the fake and run through SdkRun.
 */
using System.Runtime.Versioning;
using Brio.Tavik.Core;
using Brio.Tavik.Tools;
using Lumo;
using SDL;
using v2Gameplay;
using Xunit;

/// <summary>Which reminders are set, where they lead, and the question whether they may come.</summary>
public class ReminderTests : SdkTest
{
    private const string EveryDay = """
        {"daily_game_enabled":1,"daily_game_frequency":"3-1","daily_game_hour":12,"daily_gift_enabled":1,"daily_gift_frequency":"2-1","daily_gift_hour":20,
         "daily_gift_header_text":"DailyGiftTop","daily_gift_info_text":"","hint_notification_enabled":1,"hint_notificaiton_frequency":"2-01","hint_notification_hour":21}
        """;

    /// <param name="wheelWaits">The day's free spin has not been used.</param>
    private static NotificationsFake Start(string folder, int level, string? intent = null, bool wheelWaits = false)
    {
        // The fake, its opening intent and the remote settings must be in place before the game
        // starts, because the first reminders are set and the intent is followed during the start.
        var notifier = new NotificationsFake { OpeningIntent = intent };
        Services.Notifications = notifier;
        Hub.Remote("daily_single_notifications", EveryDay);
        ShellRun.Start(folder);
        PlayerPrefsManager.SetLang("English");
        PlayerPrefsManager.SetFirstRun();
        PlayerPrefsManager.SetLevel(level, level - 1);
        PlayerPrefsManager.SetDailyPlayed(1);
        LevelRun.KnowEverything();
        // Comes after KnowEverything, so that nothing set there can take the waiting spin away
        // again.
        if (wheelWaits) PlayerPrefsManager.SetDaily(-1);
        Assert.True(LevelRun.Until(static () => MenuController.instance is { HasStarted: true }, 15));
        LevelRun.Run(3);
        return notifier;
    }

    /// <summary>
    /// A part is a number of days and a pattern of 0 and 1 that repeats over them; the next part
    /// goes on where it ends. "3-1,28-0000001" gives days 0, 1 and 2, then each seventh of 28 days
    /// from day 3 on: 9, 16, 23 and 30. One part that can't be read empties the whole list. The
    /// huge counts must neither overflow nor bring any day.
    /// </summary>
    [Theory]
    [InlineData("7-1", "0 1 2 3 4 5 6")]
    [InlineData("14-10", "0 2 4 6 8 10 12")]
    [InlineData("3-1,28-0000001", "0 1 2 9 16 23 30")]
    [InlineData("5-0", "")]
    [InlineData("3000000-0,5-1", "")]
    [InlineData("2147483647-0,2147483647-1", "")]
    [InlineData("3-1,x-1", "")]
    [InlineData("3-", "")]
    [InlineData("", "")]
    public void The_days_of_a_frequency(string frequency, string days) => Assert.Equal(days, string.Join(' ', NotificationController.FrequencySolver(frequency)));

    /// <summary>
    /// One code that stands for no character leaves the whole text as it was: D800 is half of a
    /// surrogate pair, so the valid 26F5 before it stays unchanged, too.
    /// </summary>
    [Theory]
    [InlineData("[U+1F600] Play", "😀 Play")]
    [InlineData("Go[U+ZZ]", "Go[U+ZZ]")]
    [InlineData("[U+26F5][U+D800]", "[U+26F5][U+D800]")]
    public void Code_points_become_characters(string text, string shown) => Assert.Equal(shown, NotificationController.getEmojiByUnicode(text));

    [Fact]
    public void Each_kind_comes_on_its_days_and_can_be_set_again() => FreshRun.Of(Kinds, Folder);

    private static void Kinds(string folder)
    {
        // The weekend's own reminders would stand among those without an intent.
        Hub.Remote("weekly_parameters_v2", """{"isActive":0}""");
        Hub.Remote("repeating_notifications", """{"type":2,"notification_frequency":"2-1","hour":9,"notification_header_text":"ProgressTop","notification_info_text":""}""");
        var notifier = Start(folder, 38);
        // The gift's "2-1" allows today and tomorrow, but the day's spin is used, so tomorrow
        // remains. No hint is set, as no word has been found in a level.
        Assert.Equal(("1/9", "0/12 1/12 2/12", "1/20", ""), (notifier.Times(""), notifier.Times("daily"), notifier.Times("gift"), notifier.Times("hint")));
        var sections = Games.sections!;
        var here = BrioUtils.getLevelInfo(38)![0];
        // Level 38 itself is still to be played and counts among those left, hence minus 37.
        Assert.Equal($"Levels left in {sections[here].Title}: {sections[here].LastLevel - 37}", notifier.Of("")[0].Title);
        Assert.StartsWith($"Finish {sections[here].Title} and travel on to {sections[here + 1].Title}", notifier.Of("")[0].Text);

        // Cancelling all takes another feature's too; what is set afterwards comes although it was set before.
        NotificationManager.CreateSingleNotification("Clovers", "", FreshRun.Monday.AddDays(4), "weekend");
        Hub.Remote("repeating_notifications", """{"type":0}""");
        // Sets everything anew: the weekend's reminder goes with the others, the progress reminder
        // is now turned off, and the daily ones come back on the same days.
        NotificationController.SetNotifications();
        Assert.Equal(("", "", "0/12 1/12 2/12"), (notifier.Times("weekend"), notifier.Times(""), notifier.Times("daily")));

        // After the daily puzzle's hour, today gets none; a long pause sets them anew. The last section leads into the loop.
        Hub.Remote("repeating_notifications", """{"type":2,"notification_frequency":"2-01","hour":9,"notification_header_text":"","notification_info_text":""}""");
        PlayerPrefsManager.SetLevelNumber(PlayerPrefsManager.CountLevels());
        // Five hours take the clock past noon, so 0/12 is dropped. The progress text now looks
        // beyond the last level and names the section of level 161, where the loop goes on.
        SdkRun.Away(5 * 3600);
        Assert.Equal(("1/12 2/12", "1/20"), (notifier.Times("daily"), notifier.Times("gift")));
        Assert.Contains($"travel on to {sections[BrioUtils.getLevelInfo(161)![0]].Title}", notifier.Of("")[0].Text);

        // A kind whose field is missing doesn't come, and the others do.
        Hub.Remote("daily_single_notifications", EveryDay.Replace("daily_gift_hour", "other"));
        NotificationController.SetNotifications();
        Assert.Equal(("1/12 2/12", ""), (notifier.Times("daily"), notifier.Times("gift")));
    }

    [Fact]
    public void None_reminds_of_what_is_done() => FreshRun.Of(Done, Folder);

    private static void Done(string folder)
    {
        Hub.Remote("repeating_notifications", """{"type":2,"notification_frequency":"2-01","hour":9,"notification_header_text":"ProgressTop","notification_info_text":""}""");
        var notifier = Start(folder, 38, wheelWaits: true);
        WheelRun.AwaitIdle();
        // With the spin still waiting, the gift's "2-1" gives today as well as tomorrow.
        Assert.Equal(("0/20 1/20", "0/12 1/12 2/12"), (notifier.Times("gift"), notifier.Times("daily")));
        Finger.Tap(WheelRun.Wheel.standard.disc);
        // Asked while the wheel is still turning: the tap uses up the spin, so today's reminder
        // goes at once and not when the prize is shown.
        Assert.Equal("1/20", notifier.Times("gift"));
        WheelRun.AwaitIdle();
        WheelRun.Close();

        // What a click on a reminder does, it does once.
        notifier.Open("daily");
        CalendarRun.Await(static () => CalendarRun.AtRest, "the calendar");
        CalendarRun.TapPlay();
        CalendarRun.Pick();
        var won = CalendarRun.Win();
        // One game won is not yet the day's puzzle: today's reminder stays until the second game
        // is won below.
        Assert.Equal("0/12 1/12 2/12", notifier.Times("daily"));
        CalendarRun.Tap(() => won.continueButton.Node, "Continue");
        CalendarRun.Await(static () => CalendarRun.Choice is not null, "the second choice");
        CalendarRun.Pick();
        won = CalendarRun.Win();
        Assert.Equal("1/12 2/12", notifier.Times("daily"));
        CalendarRun.Tap(() => won.okButton.Node, "OK");
        CalendarRun.Await(static () => CalendarRun.AtRest, "the calendar");
        ShellRun.Back();
        CalendarRun.Await(static () => ShellRun.MenuReady, "the menu");

        var left = LevelsLeft();
        ShellRun.PlayLevel();
        LevelRun.Solve();
        Assert.Equal(left - 1, LevelsLeft());
        // One level back from where the test began. At 38 there were "left" levels to go, at 39
        // one fewer, and at 37 there is one more.
        PlayerPrefsManager.SetLevelNumber(37);
        Hub.NewMenu();
        Assert.Equal(left + 1, LevelsLeft());
        // The next session sets them anew.
        SdkRun.Away(3600);
        // A new session must not bring back today's gift or puzzle, which are both done.
        Assert.Equal(("1/20", "1/12 2/12"), (notifier.Times("gift"), notifier.Times("daily")));

        // Reads the number at the end of the title. Single also demands that there is just one
        // such reminder, so an old one must have been replaced.
        int LevelsLeft() => int.Parse(notifier.Of("").Single(static reminder => reminder.Title.StartsWith("Levels left")).Title.Split(' ')[^1]);
    }

    [Fact]
    public void A_hint_names_an_open_word_and_leads_to_the_players_own_level() => FreshRun.Of(Hint, Folder);

    private static void Hint(string folder)
    {
        var notifier = Start(folder, 6);
        ShellRun.PlayLevel();
        // A hint is set once a word has been found in the level.
        FindWord();
        Assert.Equal("1/21", notifier.Times("hint"));
        // Names the last word that is still open, which the player has not found yet.
        Assert.EndsWith(GameController.game!.words.Last(static word => !word.found).word, notifier.Of("hint")[0].Title);

        Hub.NewMenu();
        // Left over from a level that was played again.
        GameController.levelToOpen = 2;
        notifier.Open("hint");
        Assert.True(LevelRun.Until(static () => Scenes.Active == GameScene.Name));
        // The click must overrule the leftover 2 and open level 6 as the player's own.
        Assert.Equal((true, "6"), (GameController.OwnProgress, GameController.game.id));
        LevelRun.Solve();
        // A solved level has no open word left, so its hint is taken back.
        Assert.Equal("", notifier.Times("hint"));
    }

    [Fact]
    public void A_language_that_is_only_touched_is_not_played() => FreshRun.Of(Touched, Folder);

    private static void Touched(string folder)
    {
        var notifier = Start(folder, 38);
        LeaveLevelWithHint(notifier);
        // Whoever chooses the same language again gets a menu that has read no levels yet.
        LanguageSelectScript.OpenMenu();
        Finger.Wait(0.5f);
        CalendarRun.Await(static () => ShellRun.MenuReady, "the menu");
        var play = LanguageScript.PlayText;
        Wanderer.ChooseOtherLanguage();
        Finger.Wait(0.5f);
        // The other language already shows in the texts, but the stored one is still English: it
        // was touched and not confirmed with Play.
        Assert.NotEqual(play, LanguageScript.PlayText);
        Assert.Equal("English", Preferences.GetString("language"));
        notifier.Open("hint");
        CalendarRun.Await(static () => Scenes.Active == GameScene.Name && LevelRun.MaySwipe, "the player's level");
        // Following the hint drops the touched language everywhere: in the settings, in the texts
        // and in the direction of writing. The letters of the level are checked apart from these,
        // as they come from the level's own words.
        Assert.Equal(("English", play, false), (PlayerPrefsManager.GetLang(), LanguageScript.PlayText, Look.RightToLeft));
        Assert.True(char.IsAscii(GameController.game!.words[0].word[0]), "The level is Arabic");
        FindWord();
        Assert.Contains(GameController.game!.words, static word => word.found);
    }

    [Fact]
    public void Reminders_speak_the_chosen_language() => FreshRun.Of(NewLanguage, Folder);

    private static void NewLanguage(string folder)
    {
        var notifier = Start(folder, 38);
        LeaveLevelWithHint(notifier);
        var english = notifier.Of("daily")[0].Text;
        Wanderer.ChooseOtherLanguage();
        // Play confirms the choice; without it the language would only be touched, as in the test
        // before.
        MenuController.instance!.newLanguagePanel.PlayButtonOnClicked();
        Finger.Wait(0.5f);
        CalendarRun.Await(static () => ShellRun.MenuReady, "the menu");
        // Both counts agree only if no daily reminder has kept its English text.
        Assert.Equal(notifier.Of("daily").Length, notifier.Of("daily").Count(reminder => reminder.Text != english));
        // The hint named a word of the English level, so it goes with the language.
        Assert.Equal(("Arabic", "0/12 1/12 2/12", ""), (PlayerPrefsManager.GetLang(), notifier.Times("daily"), notifier.Times("hint")));
    }

    [Theory]
    [InlineData(GameMode.DAILY)]
    [InlineData(GameMode.NORMAL)]
    public void A_word_found_on_another_board_leaves_the_hint_as_it_is(GameMode mode) => FreshRun.Of(OtherBoard, Folder, mode);

    private static void OtherBoard(string folder, GameMode mode)
    {
        var notifier = Start(folder, 38);
        var hint = LeaveLevelWithHint(notifier);
        if (mode == GameMode.DAILY) BeginDailyGame();
        else
        {
            // A level below the player's 38, so it is played again and is not the player's own
            // progress.
            GameController.levelToOpen = 12;
            MenuController.instance!.GoToGameScreen();
            CalendarRun.Await(static () => Scenes.Active == GameScene.Name && LevelRun.MaySwipe, "a level that was solved before");
        }
        FindWord();
        // The same reminder, with its text and time, must outlast a found word and, below, even a
        // solved board: it belongs to level 38, which is still open.
        Assert.Equal(hint, Assert.Single(notifier.Of("hint")));
        LevelRun.Solve();
        Assert.Equal(hint, Assert.Single(notifier.Of("hint")));
    }

    [Fact]
    public void A_hint_opened_after_a_daily_game_leads_to_the_level_and_on_to_the_menu() => FreshRun.Of(HintFromCalendar, Folder);

    private static void HintFromCalendar(string folder)
    {
        var notifier = Start(folder, 38);
        LeaveLevelWithHint(notifier);
        BeginDailyGame();
        CalendarRun.Win();
        // Opened straight after the win, with the calendar's game still on the screen.
        notifier.Open("hint");
        CalendarRun.Await(static () => Scenes.Active == GameScene.Name && GameController.OwnProgress, "the player's level");
        LeaveLevel();
    }

    /// <summary>
    /// Leaves the game in the menu with one hint for the player's level, which it returns for
    /// comparison. Single fails if the found word set no hint or more than one.
    /// </summary>
    private static INotifications.Reminder LeaveLevelWithHint(NotificationsFake notifier)
    {
        ShellRun.PlayLevel();
        FindWord();
        LeaveLevel();
        return Assert.Single(notifier.Of("hint"));
    }

    private static void FindWord()
    {
        // Needs a running level that may be swiped. The run after it gives the game time to count
        // the word and set the reminder.
        LevelRun.Swipe(GameController.game!.currentSelectedWord!.word);
        LevelRun.Run(2);
    }

    private static void LeaveLevel()
    {
        GameMenuController.instance!.BackToMenu();
        CalendarRun.Await(static () => ShellRun.MenuReady, "the menu");
        // After a hint that was opened from a daily game, the way out must lead to the menu itself
        // and not to the calendar.
        Assert.True(MenuController.instance!.IsInFront);
    }

    private static void BeginDailyGame()
    {
        CalendarRun.Open();
        CalendarRun.TapPlay();
        CalendarRun.Pick();
    }

    [Fact]
    public void A_reminder_on_the_screen_goes_when_the_game_is_closed()
    {
        // On other systems the test passes without doing anything.
        if (OperatingSystem.IsLinux()) FreshRun.Of(Closing, Folder);
    }

    [SupportedOSPlatform("linux")]
    private static void Closing(string folder)
    {
        // Like the desktop's notifier, it waits for a click and takes its reminder back only when it is interrupted.
        var (notifier, onScreen) = (Path.Combine(folder, "notify-send"), Path.Combine(folder, "on-screen"));
        // A shell can't trap a signal that was ignored when it started, so env puts INT back to
        // its default first. The file stands for the reminder on the screen: it is there from the
        // start of the script until INT removes it.
        File.WriteAllText(notifier, $"""
            #!/usr/bin/env -S --default-signal=INT sh
            exec 2>/dev/null
            trap "rm '{onScreen}'; exit" INT
            touch '{onScreen}'
            while [ -e '{onScreen}' ]; do sleep 0.1; done
            """);
        File.SetUnixFileMode(notifier, UnixFileMode.UserRead | UnixFileMode.UserExecute);
        // The folder goes to the front, so that this notify-send is found before one that is
        // installed.
        Environment.SetEnvironmentVariable("PATH", $"{folder}:{Environment.GetEnvironmentVariable("PATH")}");
        SdkRun.Begin(folder, FreshRun.Monday);
        // Reminders need a window, and this one needs no screen.
        SDL3.SDL_SetHintWithPriority(SDL3.SDL_HINT_VIDEO_DRIVER, "dummy", SDL_HintPriority.SDL_HINT_OVERRIDE);
        using var window = new Window("Reminders", openGl: false);
        NotificationManager.RequestPermission(callback: null);
        NotificationManager.CreateSingleNotification("Hi", "New words", Clock.Now.AddSeconds(1), "daily");
        SdkRun.Wait(2);
        // The script runs in a process of its own, so real time is waited for after the game's two
        // seconds.
        Assert.True(SpinWait.SpinUntil(() => File.Exists(onScreen), TimeSpan.FromSeconds(30)), "The reminder doesn't come");

        SdkRun.End();
        // The file goes only when the script is interrupted, so its absence shows that closing the
        // game has reached the notifier.
        Assert.True(SpinWait.SpinUntil(() => !File.Exists(onScreen), TimeSpan.FromSeconds(30)), "The reminder stays");
    }

    [Fact]
    public void The_daily_reminder_opens_the_calendar_at_the_start_and_out_of_a_level() => FreshRun.Of(Daily, Folder);

    private static void Daily(string folder)
    {
        var notifier = Start(folder, 38, intent: "daily");
        // The game was started by a click on the reminder, so the calendar is open without a tap.
        Assert.True(DailyMetaController.instance is { Live: true });
        Assert.Single(SdkRun.Events(folder), static line => line.StartsWith("daily_game_notification_received"));
        Hub.NewMenu();
        // The intent has been used up at the start: a later menu does not open the calendar again.
        Assert.False(DailyMetaController.instance is { Live: true });
        ShellRun.PlayLevel();

        // The new day's free spin doesn't get in the way.
        SdkRun.Away(24 * 3600);
        notifier.Open("daily");
        LevelRun.Run(5);
        Assert.True(DailyMetaController.instance is { Live: true });
        // What keeps touches off during the way to the calendar must be gone at its end, or the
        // player could press nothing.
        Assert.False(MenuController.instance!.interactionBlocker.Active);
    }

    [Fact]
    public void Yes_pays_once_without_any_change_of_focus() => FreshRun.Of(Yes, Folder);

    private static void Yes(string folder)
    {
        var notifier = Start(folder, 13);
        // Start has marked things as known; this makes the question and its prize due again.
        PlayerPrefsManager.SetNotificationPopupClaim(0);
        ShellRun.PlayLevel();
        LevelRun.Solve();
        Hub.Await<NotificationPopupScript>();
        var coins = PlayerPrefsManager.GetCoin();
        Hub.Press(LanguageScript.NotifyText);
        ShellRun.Back();
        LevelRun.Run(1);
        // Paid before any change of focus, and closing the popup with the back key neither loses
        // the prize nor doubles it.
        Assert.Equal((true, coins + 25), (notifier.Allowed, PlayerPrefsManager.GetCoin()));
        // The return of focus is another moment at which the permission could be noticed; neither
        // it nor the new menu may pay again.
        Stage.Focus(true);
        LevelRun.Run(3);
        Hub.AssertAllClosed();
        Hub.NewMenu();
        Assert.Equal(coins + 25, PlayerPrefsManager.GetCoin());
        Assert.Single(SdkRun.Events(folder), static line => line.StartsWith("notification_enabled"));
    }

    [Fact]
    public void The_question_comes_a_few_times_and_only_where_reminders_can() => FreshRun.Of(Question, Folder);

    private static void Question(string folder)
    {
        var notifier = Start(folder, 5);
        PlayerPrefsManager.SetNotificationPopupClaim(0);
        Hub.Remote("notification_popup", """{"enabled":1,"starting_level":10,"max_shown":3,"level_interval":5,"prize":40}""");
        // Goes through the levels in order and returns those at which the question was asked. Each
        // question counts towards the limit, so the calls build on one another.
        int[] AskedAt(params int[] levels) => Array.FindAll(levels, static level =>
        {
            UserData.SetProgress(level);
            return NotificationPopupController.LevelEndNotificationPopup();
        });

        Assert.Empty(AskedAt(9));
        notifier.Available = false;
        // Where reminders aren't possible, nothing is asked and no question is used up: level 10
        // still gets its own below.
        Assert.Empty(AskedAt(10));
        notifier.Available = true;
        // 14 is less than five levels after 10, so it is passed over. 15 and 20 bring the second
        // and third question, and 25 comes after the limit of three.
        Assert.Equal([10, 15, 20], AskedAt(10, 14, 15, 20, 25));

        // Allowed outside the popup: paid in silence, unless the last question has been asked.
        var coins = PlayerPrefsManager.GetCoin();
        notifier.Allowed = true;
        NotificationPopupController.NotificationReward();
        Assert.Equal(coins, PlayerPrefsManager.GetCoin());
        // One question is left again, so entering a level now pays the 40. The menu after it must
        // not pay them a second time.
        PlayerPrefsManager.SetNotificationPopupOpenCount(2);
        ShellRun.PlayLevel();
        Assert.Equal(coins + 40, PlayerPrefsManager.GetCoin());
        Hub.NewMenu();
        Assert.Equal(coins + 40, PlayerPrefsManager.GetCoin());
    }

    [Fact]
    public void No_reminder_shows_without_permission()
    {
        // The stand-in for the notifier is a shell script.
        if (!OperatingSystem.IsWindows()) FreshRun.Of(Unasked, Folder);
    }

    private static void Unasked(string folder)
    {
        SdkRun.Begin(folder, FreshRun.Monday);
        NotifierFake.Install(folder);
        // Only a game with a window shows reminders; this one needs no screen.
        SDL.SDL3.SDL_SetHintWithPriority(SDL.SDL3.SDL_HINT_VIDEO_DRIVER, "dummy", SDL.SDL_HintPriority.SDL_HINT_OVERRIDE);
        using var window = new Window("Test", openGl: false);

        Remind("not asked");
        NotificationManager.RequestPermission(callback: null);
        // From here on the notifier's service refuses, although permission has been asked for.
        ServiceSettings.Use("""{"faults": {"notifications": {"fail": true}}}""");
        Remind("declined");
        ServiceSettings.Use("{}");
        Remind("allowed");
        RealTime.Until(() => NotifierFake.Shown(folder).Any(static line => line.EndsWith("allowed")));
        // The last reminder has come, and it is alone: the two before it were due earlier and
        // would have been shown by now.
        Assert.Single(NotifierFake.Shown(folder));

        static void Remind(string text)
        {
            NotificationManager.CreateSingleNotification("Hi", text, Clock.Now.AddSeconds(1), reason: "");
            // Waits past the reminder's time, so that it falls due under the present permission
            // and not under that of the next step.
            SdkRun.Wait(2);
        }
    }

    [Fact]
    public void A_yes_holds_at_the_next_start()
    {
        // Both runs use the same folder, so the second finds what the first has stored. The status
        // is read before permission is requested again: undetermined the first time, accepted the
        // second.
        FreshRun.Of(Permission, Folder, NotificationStatus.Undetermined);
        FreshRun.Of(Permission, Folder, NotificationStatus.Accepted);
    }

    private static void Permission(string folder, NotificationStatus atStart)
    {
        SdkRun.Begin(folder, FreshRun.Monday);
        Assert.Equal(atStart, NotificationManager.GetPermissionStatus());
        NotificationManager.RequestPermission(callback: null);
        SdkRun.End();
    }
}

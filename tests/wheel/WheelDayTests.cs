/*
 * Takes the wheel through new menus, absences, restarts and midnights, and checks when it opens
 * without being asked and how many spins it brings. Each test hands static methods to FreshRun.Of
 * with its folder; where a test makes several runs they share that folder, so a later run starts
 * from what the earlier one left. A run moves the stored day or the clock, then loads a menu or
 * returns the focus, and reads the wheel and the spin counts.
 */
using Brio.Tavik.Admin;
using Brio.Tavik.GameData;
using Lumo;
using Xunit;
using static WheelRun;

/// <summary>When the prize wheel opens by itself.</summary>
public class WheelDayTests : SdkTest
{
    private static MenuController Menu => MenuController.instance!;

    /// <summary>"F": it has opened with new spins; "f": they have come, and it stays closed; "n": it has opened as it was; "-": nothing.</summary>
    [Theory]
    [InlineData(0, false, "F - - - - - F")]
    [InlineData(2, false, "F n - n - n F")]
    [InlineData(3, false, "F - - n - - F")]
    [InlineData(4, false, "f - - - - - f")]
    [InlineData(5, false, "F - - - - - F")]
    [InlineData(5, true, "f - - - - - f")]
    public void The_mode_only_decides_when_it_opens_by_itself(int mode, bool payer, string expected) => FreshRun.Of(Modes, Folder, mode, payer, expected);

    /// <summary>
    /// Turns each event into one letter. For mode 2, "F n - n - n F": the first menu opens the
    /// wheel with new spins, the second opens it again, 60 seconds away do nothing, 2000 seconds
    /// open it, the mere focus does nothing, 2000 seconds open it once more, and the next day
    /// brings new spins.
    /// </summary>
    private static void Modes(string folder, int mode, bool payer, string expected)
    {
        ShellRun.StartAtMenu(folder, PlayerLevel);
        LevelRun.Frame = static () => Stage.Frame(0.05f);
        RemoteConfigPanel.ModifiedParametersDict[RC.fortunewheel_opening_param] = $"{mode}";
        PlayerPrefsManager.ActivateFortuneWheelDailyCount();
        if (payer) RevenueTracker.AddIAPRevenue(1);
        // No date has the day -1, so the first menu counts as a new day.
        PlayerPrefsManager.SetDaily(-1);
        PlayerPrefsManager.SetFirstDayForFortunewheel(1);
        // A new day, the next menu, a short absence, a new session, a look at another window, another session, and tomorrow.
        Action[] events =
        [
            NewMenu, NewMenu, static () => Away(60), static () => Away(2000), static () => Stage.Focus(true), static () => Away(2000), static () => Away(86_400),
        ];
        Assert.Equal(expected, string.Join(' ', events.Select(static happen =>
        {
            // A new day sets the count to 3, so putting it at 1 before each event lets a 3
            // afterwards prove that new spins have come.
            PlayerPrefsManager.SetRemainingSpinCount(1);
            happen();
            LevelRun.Run(1);
            var isNew = Spins.Today == 3;
            if (!Wheel.isActive) return isNew ? "f" : "-";
            // Without this the wheel would still be open at the next event, and its next opening
            // could not be told from this one.
            Close();
            return isNew ? "F" : "n";
        })));
        // Two of the seven events bring a new date, the first menu and the last absence, hence a
        // daily count of 2.
        Assert.Equal((Clock.Now.Day, 2), (PlayerPrefsManager.GetDaily(), PlayerPrefsManager.GetFortuneWheelDailyCount()));

        // Its button leads to it, and it stays open when the window loses the focus.
        Finger.Tap(LumoMainMenuComponentHolder.instance!.fortuneWheelButton.Node);
        AwaitIdle();
        Stage.Focus(false);
        LevelRun.Run(1);
        Assert.True(Idle && WheelSave.FreeSpinPending);
    }

    private static void Away(float seconds)
    {
        SdkRun.Away(seconds);
        if (Clock.Now.Day != FreshRun.Monday.Day) MarkAllButTheDay();
        Stage.Focus(true);
    }

    /// <summary>
    /// The stored day is read before KnowEverything and written back after it, so the new date is
    /// still unnoticed when the focus returns.
    /// </summary>
    private static void MarkAllButTheDay()
    {
        var day = PlayerPrefsManager.GetDaily();
        LevelRun.KnowEverything();
        PlayerPrefsManager.SetDaily(day);
    }

    [Fact]
    public void A_day_that_an_earlier_version_noticed_still_brings_its_spins() => FreshRun.Of(Update, Folder);

    /// <summary>
    /// Starts with no spins and an opening that is owed. The first menu pays the debt with an open
    /// wheel and 3 spins; the second must find the debt gone, so the wheel stays closed and the 3
    /// spins remain.
    /// </summary>
    private static void Update(string folder)
    {
        ShellRun.StartAtMenu(folder, PlayerLevel);
        PlayerPrefsManager.SetRemainingSpinCount(0);
        Preferences.SetInt("fortune_wheel_opening_owed", 1);
        for (var menu = 0; menu < 2; menu++)
        {
            NewMenu();
            LevelRun.Run(3);
            Assert.Equal((menu == 0, 3), (Wheel.isActive, Spins.Today));
            if (Wheel.isActive) Close();
        }
    }

    [Fact]
    public void The_first_day_has_no_wheel_and_a_refused_opening_is_made_up_for() => FreshRun.Of(Refused, Folder);

    private static void Refused(string folder)
    {
        ShellRun.StartAtMenu(folder, PlayerLevel);
        PlayerPrefsManager.ActivateFortuneWheelDailyCount();
        // A stored day of 0 stands for the first day, unlike -1: the date is noted, but neither
        // the wheel nor its spins come.
        PlayerPrefsManager.SetDaily(0);
        NewMenu();
        LevelRun.Run(3);
        Assert.Equal((false, 0, Clock.Now.Day), (Wheel.Live, Spins.Today, PlayerPrefsManager.GetDaily()));

        PlayerPrefsManager.SetDaily(-1);
        Stage.Focus(true);
        Finger.Tap(LumoMainMenuComponentHolder.instance!.playButton.Node);
        // The tap and the exit popup get in the way of the opening that the focus has just asked
        // for, so the wheel must not appear.
        PopupManager.instance.OpenAndroidExitPopup();
        LevelRun.Run(2);
        Assert.Equal((MenuScene.Name, false, false), (Scenes.Active, Wheel.Live, Menu.isWheelOpened));
        ShellRun.Back();
        LevelRun.Run(1);
        Stage.Focus(true);
        AwaitIdle();
        // The daily count is 1, so the refused attempt and the one that made up for it count as
        // one day.
        Assert.Equal((3, 1), (Spins.Today, PlayerPrefsManager.GetFortuneWheelDailyCount()));

        // The menu's own greeting waits for the wheel.
        StandardPlayerPrefsManager.SetDailyQuestPopupOpen(0);
        Menu.MenuPopupControl();
        Assert.False(Menu.isPopupOpened);
        Close();
        Assert.True(Menu.isPopupOpened);
    }

    [Fact]
    public void A_new_player_gets_its_button_only_after_the_first_day()
    {
        FreshRun.Of(FirstDay, Folder);
        FreshRun.Of(SecondDay, Folder);
    }

    private static bool ButtonShows => LumoMainMenuComponentHolder.instance!.fortuneWheelButton.Live;

    private static void FirstDay(string folder)
    {
        ShellRun.Start(folder);
        PlayerPrefsManager.SetLang("English");
        LevelRun.KnowEverything();
        Assert.True(LevelRun.Until(static () => Scenes.Active == MenuScene.Name, 15));
        LevelRun.Run(5);
        // A gift has brought a spin.
        PlayerPrefsManager.SetFreeSpinCount(1);
        Hub.NewMenu();
        // Even with a stored spin to use, the button stays hidden on the first day.
        Assert.False(ButtonShows);
        ShellRun.End();
    }

    private static void SecondDay(string folder)
    {
        ShellRun.Start(folder, utc: FreshRun.Monday.AddDays(1));
        AwaitIdle();
        Close();
        Assert.True(ButtonShows);
    }

    /// <summary>A month later to the day, in another year, and after a start with a clock that was ahead.</summary>
    [Theory]
    [InlineData(31)]
    [InlineData(366)]
    [InlineData(366, 1)]
    public void Each_new_date_brings_wheel_and_quest(params int[] days)
    {
        // Day 0 only leaves a saved state for the later starts. For 366 and 1 the last start is
        // 365 days before the date saved by the one before it, and it must still count as a new
        // day.
        FreshRun.Of(Day, Folder, 0);
        foreach (var day in days) FreshRun.Of(Day, Folder, day);

        static void Day(string folder, int day)
        {
            if (day == 0) ShellRun.StartAtMenu(folder, PlayerLevel);
            else
            {
                ShellRun.Start(folder, utc: FreshRun.Monday.AddDays(day));
                AwaitIdle();
                Assert.Equal(3, Spins.Today);
                Close();
                GoalRun.Opened<DailyQuestPopupScript>();
            }
            ShellRun.End();
        }
    }

    [Fact]
    public void Midnight_with_the_wheel_open_costs_no_spin() => FreshRun.Of(Midnight, Folder);

    private static void Midnight(string folder)
    {
        ShellRun.StartAtMenu(folder, PlayerLevel);
        // Comes before NextDay opens the wheel, since rigging affects only wheels that are not
        // open yet.
        Rig(FortuneWheelSliceType.HINT);
        NextDay();
        PlayerPrefsManager.SetFreeSpinCount(1);

        // While it turns.
        var hints = PlayerPrefsManager.GetHintValue();
        Press();
        PassMidnight();
        Stage.Focus(true);
        AwaitIdle();
        // Midnight passed during the turn, yet the counts are the old day's: 3 less the spin just
        // used, with the stored one untouched. The rigged prize of 3 hints is paid, and the new
        // spins wait until the wheel is closed.
        Assert.Equal(((2, 1), hints + 3), (Spins, PlayerPrefsManager.GetHintValue()));
        ShellRun.Back();
        ExpectNewWheel(stored: 1);

        // While it rests.
        Spin();
        PassMidnight();
        Stage.Focus(true);
        ExpectNewWheel(stored: 1);

        // While the player watches the countdown.
        Spin();
        // With nothing left to spin, the new day must be noticed without a change of focus, so
        // none is sent here.
        PlayerPrefsManager.SetRemainingSpinCount(0);
        PlayerPrefsManager.SetFreeSpinCount(0);
        PassMidnight();
        ExpectNewWheel(stored: 0);

        static void PassMidnight()
        {
            // Starts 1.5 seconds before midnight UTC. After 0.2 seconds 1.3 are left, shown as
            // 00:00:01; another 1.5 seconds end 0.2 after midnight.
            Clock.Set(Clock.UtcNow.Date.AddDays(1).AddSeconds(-1.5));
            LevelRun.Run(0.2f);
            Assert.Equal("00:00:01", LumoMainMenuComponentHolder.instance!.fortuneWheelButton.countdownText.Text);
            LevelRun.Run(1.5f);
        }

        static void ExpectNewWheel(int stored)
        {
            // The old wheel has to be caught closing first, or the idle wheel found next could
            // still be the old one. The new one is back at rotation 0 with 3 spins and its free
            // spin.
            Assert.True(Wheel.closing);
            AwaitIdle();
            Assert.Equal(((3, stored), true, 0), (Spins, WheelSave.FreeSpinPending, Wheel.standard.disc.Rotation));
        }
    }
}

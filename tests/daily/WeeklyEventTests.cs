/*
 * Plays the weekend event against a clock that the tests set, from its schedule through its
 * clovers to its prizes. Each fact hands a private static method to FreshRun.Of; that method
 * starts the game or just its settings, moves the clock, and compares the event's state, id and
 * clover count. Preferences written by one step are still there for the next, so the checks in a
 * method depend on their order. Where two runs belong together, they share a folder, and the
 * second builds on what the first one left.
 */
using System.Globalization;
using Brio.Tavik.GameData;
using codesubmodule;
using Lumo;
using v2Gameplay;
using Xunit;
using static GoalRun;
using static WeeklyEventStates;

/// <summary>The weekend event: when it runs, where its clovers lie, and what its prizes pay.</summary>
public class WeeklyEventTests : SdkTest
{
    // ---- the schedule ------------------------------------------------------------------------------------------

    [Fact]
    public void The_state_and_the_id_follow_the_clock() => FreshRun.Of(Schedule);

    /// <summary>
    /// Walks one save along a timeline. The event id goes up once for each new event, from 0 to 4
    /// here, so a check put in between can shift the ids that later ones expect.
    /// </summary>
    private static void Schedule()
    {
        FreshRun.Repeatable();
        RemoteConfigManager.EarlyInit();
        var record = WeeklyEventData.Parameters;
        PlayerPrefsManager.SetLevel(19, 18);
        // Level 19 is one short: even on a Saturday the event stays inactive and uses up no id. At
        // level 20, a second later, the same weekend becomes event 1.
        Check("2024-01-13 12:00:00", INACTIVE, 0);
        PlayerPrefsManager.SetLevel(20, 19);
        Check("2024-01-13 12:00:01", WAIT_FOR_POPUP, 1);
        Check("2024-01-14 23:59:59", WAIT_FOR_POPUP, 1);
        // Sunday 23:59:59 is inside and Monday midnight outside. The id stays, so going back to
        // Sunday in the next check finds event 1 again and not a new one.
        Check("2024-01-15 00:00:00", INACTIVE, 1);
        Check("2024-01-14 23:00:00", WAIT_FOR_POPUP, 1);
        // The id is given with the announcement, hours before the start, and kept when the event
        // begins. 16:00:00 still counts as SOON; the event starts in the second after it.
        Check("2024-01-19 00:00:00", SOON, 2);
        Check("2024-01-19 16:00:00", SOON, 2);
        Check("2024-01-19 16:00:01", WAIT_FOR_POPUP, 2);
        // With 5 hours the announcement opens at 16:00 less 5, so 11:00 on Friday, again not
        // counting that very second.
        record.hourDifference = 5;
        Check("2024-01-26 11:00:00", INACTIVE, 2);
        Check("2024-01-26 11:00:01", SOON, 3);
        // A distant end date leaves the weekend as it was, but one that can't be read as a date
        // makes the event inactive without touching the id.
        record.endDate = "01/01/2090";
        Check("2024-01-27 11:00:00", WAIT_FOR_POPUP, 3);
        record.endDate = "soon";
        Check("2024-01-27 12:00:00", INACTIVE, 3);
        (record.isOnlyWeekend, record.hourDifference, record.starDate, record.endDate) = (0, 24, "03/10/2025", "03/20/2025");
        // Without the weekend rule the dates decide: 24 hours before 10 March 00:00 is 9 March
        // 00:00, still inactive, and a second later event 4 is announced.
        Check("2025-03-09 00:00:00", INACTIVE, 3);
        Check("2025-03-09 00:00:01", SOON, 4);
        record.prizeString = "60,abc,240";
        Check("2025-03-15 20:00:00", WAIT_FOR_POPUP, 4);
        // The entry that can't be read becomes 40, and its neighbours keep their values.
        Assert.Equal([60, 40, 240], Event.Progress.Thresholds);

        // At an unchanged time the second calculation must neither raise the event again nor
        // allocate; the first one runs before the measurement so that its work isn't counted. From
        // 15 March 20:00 to 20 March 00:00 are 4 days and 4 hours, shown as 100 hours and not as
        // days.
        var calls = 0;
        Event.TimeLeftChanged += (_, _) => calls++;
        Event.CalculateTime(isInMenu: true);
        var allocated = GC.GetAllocatedBytesForCurrentThread();
        Event.CalculateTime(isInMenu: true);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - allocated);
        Assert.Equal(("100:00:00", 1), (Event.TimeText, calls));
        record.isActive = 0;
        Check("2025-03-16 00:00:00", INACTIVE, 4);
        record.isActive = 1;
        // The event is switched on again, so it is the end date alone that makes it inactive:
        // midnight of 20 March is already outside.
        Check("2025-03-20 00:00:00", INACTIVE, 4);

        static void Check(string time, WeeklyEventStates state, int id)
        {
            Clock.Set(DateTime.Parse(time, CultureInfo.InvariantCulture));
            Event.Init(fetch: true);
            // The time stands on both sides so that a failure tells which step it was.
            Assert.Equal((time, state, id), (time, Event.State, Event.EventId));
        }
    }

    [Fact]
    public void A_weekend_keeps_its_event_whatever_the_clock_has_shown_meanwhile() => FreshRun.Of(WrongClocks);

    private static void WrongClocks()
    {
        FreshRun.Repeatable();
        RemoteConfigManager.EarlyInit();
        PlayerPrefsManager.SetLevel(20, 19);
        // Two starts at the same time, and one between them: UTC, and the hours that the local clock is ahead of it.
        (string Name, string Here, int HoursHere, string There, int HoursThere)[] cases =
        [
            ("a day ahead", "2024-03-02 12:00", 0, "2024-03-03 12:00", 0),
            ("a week ahead", "2024-03-09 12:00", 0, "2024-03-16 12:00", 0),
            ("a year ahead, into another weekend", "2024-04-06 12:00", 0, "2025-04-06 12:00", 0),
            ("a year back", "2024-05-04 12:00", 0, "2023-05-06 12:00", 0),
            ("put back by a minute", "2024-06-01 12:00", 0, "2024-06-01 12:01", 0),
            ("a flight west and back", "2024-07-06 12:00", 1, "2024-07-06 20:00", -8),
            ("a flight east and back", "2024-08-03 06:00", -8, "2024-08-03 16:00", 9),
            ("the end of summer time", "2024-10-27 01:01", 1, "2024-10-27 00:59", 2),
        ];
        // Takes the id seen at the other time as well, so the next case needs one above both.
        var lastId = 0;
        foreach (var (name, here, hoursHere, there, hoursThere) in cases)
        {
            LookAt(here, hoursHere);
            var id = Event.EventId;
            Assert.True(id > lastId, $"{name}: no event of its own");
            // Marking the introduction as opened is what lets this id be ACTIVE, and not
            // WAIT_FOR_POPUP, at the end of the case.
            PlayerPrefsManager.SetWeeklyEventPopupOpen(1, id);
            SetClovers(40, taken: 1);
            // The other time may use up an id of its own, yet coming back must find the first id
            // with its 40 clovers. The flight east, for one, goes from Friday 22:00 local time
            // (06:00 UTC less 8 hours) to Sunday 01:00 and back.
            LookAt(there, hoursThere);
            lastId = Event.EventId;
            LookAt(here, hoursHere);
            Assert.Equal((name, ACTIVE, id, 40), (name, Event.State, Event.EventId, Event.Progress.Count));
        }

        static void LookAt(string utc, int hours)
        {
            // Zone and time are both set before Init, so the event never sees the new time in the
            // old zone.
            Clock.Zone = TimeZoneInfo.CreateCustomTimeZone("there", TimeSpan.FromHours(hours), "there", "there");
            Clock.Set(DateTime.Parse(utc, CultureInfo.InvariantCulture));
            Event.Init(fetch: true);
        }
    }

    [Fact]
    public void A_menu_left_open_goes_through_the_weekends() => FreshRun.Of(OpenMenu, Folder);

    /// <summary>
    /// One menu stays open over two weekends. Nothing here calls Event.Init, so the menu has to
    /// notice each change by itself.
    /// </summary>
    private static void OpenMenu(string folder)
    {
        ShellRun.StartAtMenu(folder, level: 22);
        PlayerPrefsManager.SetWeeklyEventPopupOpen(0, eventId: 1);
        Assert.False(EventButton.Node.Active);
        JumpTo(Friday);
        Tap(EventButton);
        Opened<WeeklyEventIntroductionPopupScript>();
        Assert.Equal(("Soon", 1), (EventButton.Text, Event.EventId));
        // The clock runs on from one second before the start while AssertClosed waits: the
        // announcement closes untouched and the event is due, its introduction still unseen.
        Clock.Set(StartHour.AddSeconds(-1));
        AssertClosed();
        Assert.Equal(WAIT_FOR_POPUP, Event.State);

        Tap(EventButton);
        Opened<WeeklyEventIntroductionPopupScript>();
        ShellRun.Back();
        AssertClosed();
        Assert.Equal((ACTIVE, MenuScene.Name), (Event.State, Scenes.Active));

        // The computer sleeps into the next weekend, with a prize waiting on the screen.
        SetClovers(20);
        Tap(EventButton);
        Opened<WeeklyEventProgressPopup>();
        JumpTo(Saturday.AddDays(7));
        AssertClosed();
        // The new weekend has id 2 and an empty gauge, whatever event 1 had gathered. No tap
        // follows: the introduction opens by itself.
        Assert.Equal((WAIT_FOR_POPUP, 2, 0f), (Event.State, Event.EventId, EventButton.gauge.Fill));
        Opened<WeeklyEventIntroductionPopupScript>();
        // This is the last second of the second weekend; once it passes, the popup closes and the
        // button goes.
        Clock.Set(FreshRun.Monday.Date.AddDays(14).AddSeconds(-1));
        AssertClosed();
        Assert.False(EventButton.Node.Active);

        // To a day whose wheel and quest have been seen.
        static void JumpTo(DateTime utc)
        {
            Clock.Set(utc);
            PlayerPrefsManager.SetDaily(utc.Day);
            DailyQuestUtils.ResetDailyQuest();
            StandardPlayerPrefsManager.SetDailyQuestPopupOpen(1);
        }
    }

    [Fact]
    public void The_next_two_starts_are_announced_in_every_run()
    {
        // The second run starts on Tuesday from what the first one saved on Monday, and must
        // announce the same two starts again.
        FreshRun.Of(Announce, Folder, false);
        FreshRun.Of(Announce, Folder, true);
    }

    private static void Announce(string folder, bool intoTheWeekend)
    {
        var reminders = new MessageTests.Reminders();
        // Set before the game starts, so that reminders made during the start are caught too.
        Services.Notifications = reminders;
        ShellRun.StartAtMenu(folder, level: 22, utc: intoTheWeekend ? Tuesday : FreshRun.Monday);
        Assert.Equal([StartHour, StartHour.AddDays(7)], Announced());
        if (intoTheWeekend)
        {
            // The first start has passed by Saturday, so after the return to the menu the two
            // dates lie 7 and 14 days after it instead of 0 and 7.
            Clock.Set(Saturday);
            ToMenu();
            Assert.Equal([StartHour.AddDays(7), StartHour.AddDays(14)], Announced());
        }
        ShellRun.End();

        // The ending of the text tells the event's reminders from others, and sorting makes the
        // result independent of the dictionary's order.
        DateTime[] Announced() => [.. reminders.Set.Values.Where(static one => one.Text.EndsWith("levels 🍀")).Select(static one => one.LocalTime).Order()];
    }

    // ---- clovers -----------------------------------------------------------------------------------------------

    [Fact]
    public void Who_reaches_its_level_is_introduced_once_collects_and_is_shown_the_first_prize() => FreshRun.Of(FirstWeekend, Folder);

    private static void FirstWeekend(string folder)
    {
        ShellRun.StartAtMenu(folder, level: 21, utc: FreshRun.Monday);
        // The event now needs level 22 while the player stands at 21, "3-3" gives three clovers in
        // a level, and a first threshold of 3 lets a single level earn the first prize.
        UseEvent(static record => (record.minLevel, record.cloverNumber, record.prizeString) = (22, "3-3", "3,50,100,180"));
        Clock.Set(Saturday);
        LevelRun.KnowEverything();
        PlayerPrefsManager.SetWeeklyEventPopupOpen(0, eventId: 1);
        PlayerPrefsManager.SetWeeklyGameTutorialOpened(0);
        ShellRun.PlayLevel();
        // Level 21 is below the limit and has no clovers. Solving it lifts the player to 22, so
        // the introduction comes on the end screen, where the event button stays hidden.
        Assert.Empty(Clovers);
        LevelRun.Solve();
        Tap(Opened<WeeklyEventIntroductionPopupScript>().okButton);
        AssertClosed();
        Assert.Equal((1, false), (Event.EventId, EndScreen.weeklyEventBrioButton!.Node.Active));
        EndScreen.NextLevelButtonOnClick();
        Assert.True(LevelRun.Until(static () => GameController.game!.id == "22" && LevelRun.MaySwipe));

        Assert.Equal(3, Clovers.Length);
        var ring = GameplayComponentHolder.instance!.eventInGameButton;
        Tap(ring);
        Tap(Opened<WeeklyEventProgressPopup>().continueButton);
        AssertClosed();
        FinishLevel();
        Assert.Equal((3, 1f, "+3"), (Event.Progress.Count, ring.ring.Share, EndScreen.weeklyEventBrioButton!.cloverNumberText.Text));
        Opened<TutorialPopupScript>();
        Tap(EndScreen.weeklyEventBrioButton);
        var goods = Owned;
        Tap(Opened<WeeklyEventProgressPopup>().claimButton);
        Assert.Equal([40, 0, 0, 2, 0], Since(goods));
        Assert.False(EndScreen.weeklyEventBrioButton.Pulses);
        Tap(Opened<WeeklyEventProgressPopup>().continueButton);
        Assert.True(LevelRun.Until(static () => GameController.game!.id == "23" && LevelRun.MaySwipe));

        // Monday takes the clovers away.
        Assert.NotEmpty(Clovers);
        Clock.Set(FreshRun.Monday.Date.AddDays(7));
        // A little over a second passes without a call to Init: the running level has to notice
        // the end of the event itself.
        Finger.Wait(1.1f);
        Assert.Empty(Clovers);
        Assert.False(GameplayComponentHolder.instance!.eventInGameButton.Node.Active);
    }

    [Fact]
    public void A_level_that_was_left_or_killed_keeps_its_clovers_and_none_counts_twice()
    {
        // LeaveLevels stops in the middle of level 26 and writes down the clovers still lying
        // there; AfterTheKill reads that file, so it can neither go first nor stand alone.
        FreshRun.Of(LeaveLevels, Folder);
        FreshRun.Of(AfterTheKill, Folder);
    }

    /// <summary>
    /// Sorted "x:y" texts, so two boards compare equal in whatever order the cells are listed.
    /// </summary>
    private static string[] Places => [.. Clovers.Select(static cell => $"{cell.x}:{cell.y}").Order()];

    private static void LeaveLevels(string folder)
    {
        ShellRun.StartAtMenu(folder, level: 22, utc: Saturday);
        UseEvent(static record => record.cloverNumber = "4-4");
        foreach (var level in new[] { 22, 45, 90, 150, 200 })
        {
            PlayerPrefsManager.SetLevel(level, level - 1);
            SetClovers(0);
            Restart();
            var first = Places.Length;
            // Words without a clover go first: one that was skipped for its neighbour must not take a place now.
            while (GameController.instance!.LeftWordCount() > 1)
            {
                Find(GameController.game!.words.Where(static word => !word.found).MinBy(static word => word.cells.Count(static cell => cell.clovered))!);
                if (GameController.instance.levelFinished) break;
                var left = Places;
                Restart();
                Assert.Equal(left, Places);
                // Each clover is either counted or still on the board: with 4 at first and 1
                // collected, 3 must lie there after the restart. One lost or counted twice breaks
                // the sum.
                Assert.Equal(first, Event.Progress.Count + left.Length);
            }
        }
        PlayerPrefsManager.SetLevel(26, 25);
        SetClovers(0);
        Restart();
        Find(GameController.game!.words.First(static word => word.cells.Any(static cell => cell.clovered)));
        // A single frame follows the word, and then the run stops without ShellRun.End. The places
        // go into a file because statics don't reach the next run.
        Stage.Frame(LevelRun.Step);
        File.WriteAllLines(Path.Combine(folder, "places"), Places);

        static void Find(Word word)
        {
            GameController.game!.currentSelectedWord = word;
            WordController.instance!.checkWord(word.word, isMe: true, fromPreview: false);
        }

        static void Restart()
        {
            // The old controller is remembered because it may still allow swipes; without the
            // comparison the wait could end at once on the old level.
            var before = GameController.instance;
            Scenes.Load(GameScene.Name);
            Assert.True(LevelRun.Until(() => GameController.instance != before && LevelRun.MaySwipe));
        }
    }

    private static void AfterTheKill(string folder)
    {
        ShellRun.StartAtMenu(folder, level: 26, utc: Saturday.AddHours(1), services: AdRun.Failing);
        ShellRun.PlayLevel();
        var left = File.ReadAllLines(Path.Combine(folder, "places"));
        Assert.Equal(left, Places);
        FinishLevel();
        // The clover collected before the kill counts once: with 3 places left the total is 4, and
        // the end screen shows +4 for the whole level, not just for this run.
        Assert.Equal((left.Length + 1, $"+{left.Length + 1}"), (Event.Progress.Count, EndScreen.weeklyEventBrioButton!.cloverNumberText.Text));
    }

    // ---- prizes ------------------------------------------------------------------------------------------------

    [Fact]
    public void Each_prize_pays_its_own_box_once_whatever_is_previewed() => FreshRun.Of(Prizes, Folder);

    private static void Prizes(string folder)
    {
        ShellRun.StartAtMenu(folder, level: 22, utc: Saturday);
        UseEvent(static record => (record.box2, record.box3) = ("nonsense", "s:2|c:x|h:1|m:1|r:9"));
        // One clover short of 180, the count at which all four prizes can be collected.
        SetClovers(179);
        ShellRun.PlayLevel();
        FinishLevel();
        Assert.Equal(180, Event.Progress.Count);
        Tap(EndScreen.weeklyEventBrioButton!);
        var popup = Opened<WeeklyEventProgressPopup>();
        Finger.Wait(1);
        var marker = Player.Middle(popup.stages[3].Node);
        Pointer.Down(marker.X, marker.Y);
        Finger.Wait(5);
        // The preview lasts as long as the finger stays, here 5 seconds, and Collect is unusable
        // meanwhile.
        Assert.Equal((3, false), (popup.bubble.Prize, popup.claimButton.Usable));
        Pointer.Up(marker.X, marker.Y);
        Finger.Wait(1.5f);
        Assert.Equal(0, popup.bubble.Prize);

        // Even a Collect that got through during a preview.
        Pointer.Down(marker.X, marker.Y);
        Finger.Wait(2);
        var goods = Owned;
        // Calls the handler directly, past the unusable button, and twice. It must pay the first
        // box, not the previewed third one, and pay it once.
        popup.OnClaimButtonClicked();
        popup.OnClaimButtonClicked();
        Pointer.Up(marker.X, marker.Y);
        Assert.Equal([40, 0, 0, 2, 0], Since(goods));
        // The unreadable box2 still pays 100 of the first kind. Box3 pays its 2, 1 and 1, while
        // "c:x" and "r:9" add nothing. Owned is read again in each turn, so that one box isn't
        // added to the next.
        foreach (var box in new int[][] { [100, 0, 0, 0, 0], [0, 1, 1, 0, 2], [150, 2, 1, 0, 0] })
        {
            goods = Owned;
            Tap(popup.claimButton);
            Assert.Equal(box, Since(goods));
        }
        Assert.False(EndScreen.weeklyEventBrioButton!.Node.Active);
        Tap(popup.closeButton);
        AssertClosed();
        ToMenu();
        Assert.Equal((FINISHED, false), (Event.State, EventButton.Node.Active));
        ShellRun.PlayLevel();
        Assert.Empty(Clovers);
    }

    [Fact]
    public void Continue_skips_no_level_and_the_end_popup_and_the_testers_panels_work() => FreshRun.Of(TheRest, Folder);

    private static void TheRest(string folder)
    {
        ShellRun.StartAtMenu(folder, level: 22, utc: Saturday);
        var popups = PopupManager.instance;
        var goods = Owned;
        popups.OpenEventEndPopup();
        var end = Opened<EventEndPopupScript>();
        Tap(end.collectButton);
        // A second call after the tap must not pay another 25.
        end.ClaimButtonOnClicked();
        AssertClosed();
        Assert.Equal([25, 0, 0, 0, 0], Since(goods));

        Cheat(popups.OpenWeeklyEventDebugPanel, "Set", "24");
        Assert.Equal((24, false), (Event.Progress.Count, EventButton.Pulses));
        Cheat(popups.OpenWeeklyEventDebugPanel, "Set", "25");
        Assert.True(EventButton.Pulses);
        Cheat(popups.OpenDailyQuestDebugPanel, "Set", "50");
        Assert.True(DailyQuestUtils.IsRewardWaiting);
        Cheat(popups.OpenDailyQuestDebugPanel, "Reset");
        Assert.Equal("0/50", Opened<DailyQuestPopupScript>().progressText.Text);
        ShellRun.Back();

        // The last level is due, in the second round.
        var last = PlayerPrefsManager.CountLevels();
        PlayerPrefsManager.SetInfiniteLevelPlaying(1);
        // Elsewhere the second number is one below the level; here it is last, for the first
        // round, plus last less infiniteLevelStartCount for the second. With 100 levels and a
        // start count of 20 that makes 180.
        PlayerPrefsManager.SetLevel(last, 2 * last - MenuController.infiniteLevelStartCount);
        SetClovers(3);
        Tap(EventButton);
        Tap(Opened<WeeklyEventProgressPopup>().continueButton);
        Assert.True(LevelRun.Until(static () => Scenes.Active == GameScene.Name && LevelRun.MaySwipe));
        Assert.Equal(last, GameController.NumberOf(GameController.game!));

        Cheat(popups.OpenWeeklyEventDebugPanel, "Reset");
        // Reset clears the clovers and the tutorial mark but keeps the id of the event.
        Assert.Equal((1, 0, 0), (Event.EventId, Event.Progress.Count, PlayerPrefsManager.GetWeeklyGameTutorialOpened()));

        static void Cheat(Action open, string button, string typed = "")
        {
            open();
            // The buttons of the panel restart the menu, so the present controller is noted before
            // the tap and the wait is for another one.
            var (panel, menu) = (Opened<CheatPanel>(), MenuController.instance);
            panel.countField.Text = typed;
            Tap(panel.Node.All<BrioButton>().First(one => one.Text == button));
            Assert.True(LevelRun.Until(() => MenuController.instance != menu && ShellRun.MenuReady));
        }
    }
}

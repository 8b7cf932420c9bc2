/*
 * Drives the whole game with seeded random input and checks that no error is recorded and that the
 * menu, and from it a level, can still be reached. The tests hand a private method to FreshRun.Of;
 * it seeds a Random and Dice alike, starts at the menu and runs rounds. Long rounds go through
 * PressRound, which presses anything and ends in GoHome. Short ones go through PressHastily, which
 * taps what is on top and then asks WhatStaysBehind. The one Random is handed down to the helpers,
 * so an added, dropped or reordered draw changes everything that follows for a seed.
 */
using System.Numerics;
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>Somebody presses everything, everywhere, without any plan: nothing fails, and the way back to the menu is always open.</summary>
public class RandomTapTests : SdkTest
{
    /// <summary>
    /// Press runs 30 rounds of 40, so 1200 presses a seed. The weekend and the calendar have their
    /// own counts of rounds but share the 40 presses.
    /// </summary>
    private const int Rounds = 30, PressesInRound = 40;

    /// <summary>A long round heals what its first presses have broken; a short one leaves it to be seen.</summary>
    private const int ShortRounds = 60, PressesInShortRound = 8;

    /// <summary>Where a short round begins, in a menu that has just been loaded.</summary>
    private static readonly (string Name, Action Go)[] Beginnings =
    [
        ("the menu", static () => LevelRun.Until(static () => ShellRun.MenuReady)),
        ("a missed day", static () =>
        {
            OpenCalendar();
            Finger.Tap(CalendarRun.CellOf(9));
        }),
        ("the categories", static () =>
        {
            OpenCalendar();
            // Replaces the 20 coins that BeginShortRound may have set before, so this beginning
            // has 500 even when the list of what was done names "20 coins".
            CalendarRun.SetCoins(500);
            CalendarRun.TapPlay();
        }),
        ("a level", ShellRun.PlayLevel),
        ("a level's end", static () =>
        {
            ShellRun.PlayLevel();
            // Ends the level at once instead of swiping its words; the run after it lets the end
            // get under way before the first tap.
            v2Gameplay.BoardController.instance!.finishGame();
            LevelRun.Run(2);
        }),
    ];

    /// <summary>What else happens to a program, at any time.</summary>
    private static readonly (string Name, Action<Random> Do)[] Oddities =
    [
        ("another window", static chance => Stage.Resize(chance.Next(300, 1600), chance.Next(500, 2400))),
        ("another day", static chance => Clock.Set(Clock.UtcNow.AddHours(chance.Next(-2000, 2000)))),
        ("a rest", static chance =>
        {
            Stage.Pause(true);
            // The whole rest passes in one frame of up to 9999 between pause and resume, so the
            // game meets a single great leap in time and not many small steps.
            Stage.Frame(chance.Next(10_000));
            Stage.Pause(false);
        }),
        ("another program", static chance =>
        {
            Stage.Focus(false);
            Stage.Frame(chance.Next(100));
            Stage.Focus(true);
        }),
        ("a slow moment", static _ => Stage.Frame(2)),
    ];

    /// <summary>
    /// Seeds, levels and languages are paired, not crossed. Level 281 is pressed in both languages,
    /// with different seeds.
    /// </summary>
    [Theory]
    [InlineData(1, 1, "English")]
    [InlineData(2, 8, "Arabic")]
    [InlineData(3, 60, "English")]
    [InlineData(4, 281, "Arabic")]
    [InlineData(33, 281, "English")]
    public void No_tap_leaves_the_player_stuck(int seed, int level, string language) => FreshRun.Of(Press, Folder, seed, level, language);

    [Theory]
    [InlineData(5, "English")]
    [InlineData(6, "Arabic")]
    public void Nor_on_a_weekend_with_rewards_waiting(int seed, string language) => FreshRun.Of(PressGoals, Folder, seed, language);

    /// <summary>
    /// Nine weeks, each prepared from scratch, with the quests opened in weeks 0, 3 and 6 and the
    /// event in the others. The assertion at the end guards the preparation itself: without it the
    /// presses could pass while the popups they are meant for never came up.
    /// </summary>
    private static void PressGoals(string folder, int seed, string language)
    {
        var chance = new Random(seed);
        Dice.Repeat(seed);
        ShellRun.StartAtMenu(folder, level: 22, language, GoalRun.Saturday);
        HashSet<Type> seen = [];
        // Notes the top popup's type after each frame, as a popup may come and go within one
        // press. The base type stands for "none", which keeps null out of the set.
        Stage.FrameEnded += () => seen.Add(PopupManager.instance.TopPopup?.GetType() ?? typeof(Popup));
        // The starts lie 700 days apart, which is 100 whole weeks, so each is a Saturday again.
        // One "another day" moves the clock by less than 84 days.
        for (var week = 0; week < 9; week++)
        {
            // Past any day that the presses may have jumped to.
            Clock.Set(GoalRun.Saturday.AddDays(700 * week));
            // Comes after the clock is set and before EventId is read below, so that the id
            // belongs to the week that is being prepared.
            GoalRun.Event.Init(fetch: false);
            LevelRun.KnowEverything();
            // Weeks 0, 3 and 6 get 0 and the others 1, so the run meets the event both with and
            // without this mark. The last assertion wants its introduction as well as its progress
            // popup.
            PlayerPrefsManager.SetWeeklyEventPopupOpen(week % 3 == 0 ? 0 : 1, GoalRun.Event.EventId);
            GoalRun.SetClovers(chance.Next(200));
            StandardPlayerPrefsManager.SetFirstDailyPopupShown(1);
            DailyQuestUtils.DailyQuestControl(PlayerPrefsManager.GetLevel());
            GoalRun.Count(DailyQuestUtils.dailyCount);
            GoalRun.ToMenu();
            if (week % 3 == 0) GoalRun.QuestButton.OnButtonClicked();
            else GoalRun.EventButton.OnButtonClicked();
            // Gives the opened popup time to appear, so that the presses begin on it and
            // FrameEnded sees it.
            Finger.Wait(1.5f);
            PressRound(chance);
        }
        // The first set is the least that must have been seen; other popups in the second do no
        // harm.
        Assert.Superset(new HashSet<Type> { typeof(DailyQuestPopupScript), typeof(WeeklyEventProgressPopup), typeof(WeeklyEventIntroductionPopupScript) }, seen);
    }

    [Theory]
    [InlineData(5, "English")]
    [InlineData(6, "Arabic")]
    public void Nor_in_the_calendar_and_its_games(int seed, string language) => FreshRun.Of(PressInCalendar, Folder, seed, language);

    /// <summary>The rounds begin in turn in the calendar, at the categories and in a game whose time is about to end.</summary>
    private static void PressInCalendar(string folder, int seed, string language)
    {
        var chance = new Random(seed);
        Dice.Repeat(seed);
        ShellRun.StartAtMenu(folder, 40, language, CalendarRun.March14);
        // January and February get 31 marks and March ten, fewer than the days up to the 14th,
        // where the clock stands.
        for (var month = 1; month <= 3; month++) CalendarRun.Played(month, 2026, new('2', month < 3 ? 31 : 10), seen: false);
        for (var round = 0; round < 12; round++)
        {
            // The presses of the round before may have moved the date, so each round puts it back.
            Clock.Set(CalendarRun.March14);
            LevelRun.KnowEverything();
            // Set before the load, because the menu then leads to the calendar by itself: nothing
            // here taps the calendar's button, yet the calendar is awaited below.
            MenuController.fromDailyMeta = true;
            Scenes.Load(MenuScene.Name);
            Finger.Wait(1);
            CalendarRun.SetCoins(500);
            // The remainder picks the beginning: 0 stays in the calendar, 1 goes on to the
            // categories, 2 goes through them into a game. Twelve rounds give each of them four
            // turns.
            if (round % 3 > 0)
            {
                CalendarRun.Await(static () => CalendarRun.AtRest, "the calendar");
                // Rounds 0, 3, 6 and 9 don't come here, so the numbers are 1, 2, 4, 5, 7, 8, 10
                // and 11: a new date each time and never a zero.
                CalendarRun.Select(new(round, 12, 2025));
                CalendarRun.TapPlay();
            }
            if (round % 3 == 2)
            {
                CalendarRun.Pick();
                Finger.Wait(2.5f);
                // Set after the wait, once the game and its timer exist. The rounds that get here
                // leave 2, 5, 8 and 11 on the timer, so it can run out while the presses go on.
                DailyQuestionTimer.instance!.currentLeftTime = round;
            }
            PressRound(chance);
        }
    }

    [Theory]
    [InlineData(1, "English")]
    [InlineData(2, "Arabic")]
    public void A_few_hasty_taps_leave_nothing_behind(int seed, string language) => FreshRun.Of(PressHastily, Folder, seed, language);

    private static void PressHastily(string folder, int seed, string language)
    {
        var chance = new Random(seed);
        Dice.Repeat(seed);
        ShellRun.StartAtMenu(folder, 40, language, CalendarRun.March14);
        PlayerPrefsManager.SetFreeSpinCount(5);
        for (var round = 0; round < ShortRounds; round++)
        {
            var done = BeginShortRound(chance);
            for (var i = 0; i < PressesInShortRound; i++) done.Add(PressOnTop(chance));
            // Asked before the errors are checked, so that an error on the way home counts as
            // well. The error is then asserted first, since it tells more than a fault that may
            // have come of it.
            var fault = WhatStaysBehind();
            Assert.True(FreshRun.Errors.Length == 0, $"An error after {string.Join(", ", done)}");
            Assert.True(fault is null, $"Round {round}: {fault} after {string.Join(", ", done)}");
        }
    }

    /// <returns>How it has begun.</returns>
    private static List<string> BeginShortRound(Random chance)
    {
        List<string> done = [];
        // Runs before the "tutorials due" step, so that nothing set here can cover the zeros
        // written there.
        LevelRun.KnowEverything();
        CalendarRun.SetCoins(500);
        Sometimes("20 coins", static () => CalendarRun.SetCoins(20));
        Sometimes("an unshown star", static () => CalendarRun.Played(3, 2026, "1", seen: false));
        Sometimes("tutorials due", static () =>
        {
            PlayerPrefsManager.SetDailyMetaMenuTutorial(0);
            PlayerPrefsManager.SetWeeklyGameTutorialOpened(0);
            GoalRun.SetClovers(30);
        });
        // The old menu may still be there, already started, right after the load. Waiting for
        // HasStarted alone could end at once with that one, so the new menu must also be another
        // instance.
        var before = MenuController.instance;
        Scenes.Load(MenuScene.Name);
        LevelRun.Until(() => MenuController.instance != before && MenuController.instance is { HasStarted: true });
        var (place, go) = Beginnings[chance.Next(Beginnings.Length)];
        go();
        done.Add(place);
        return done;

        // Prepares something in half of the cases and notes it for the failure's message. One
        // number is drawn either way, so the draws after it stay in step.
        void Sometimes(string what, Action prepare)
        {
            if (chance.Next(2) == 0) return;
            prepare();
            done.Add(what);
        }
    }

    private static void OpenCalendar()
    {
        // Calls the handler without its delay instead of tapping, then waits until nothing covers
        // the calendar and its cells can be tapped.
        MenuController.instance!.DailyPuzzleButtonClicked(delay: false);
        CalendarRun.Await(static () => CalendarRun.Calendar.IsUncovered, "the calendar");
    }

    /// <summary>A click or a double click on a button that is on top, or the back key; mostly the next one follows at once.</summary>
    private static string PressOnTop(Random chance)
    {
        // All days of a month count as one button.
        var kinds = LiveButtons().Where(Player.CanBeHit).GroupBy(NameOf).ToList();
        var what = "back key";
        // With nothing to tap the back key is the one thing left, and no number is drawn for it.
        // Otherwise one press in ten is the back key.
        if (kinds.Count == 0 || chance.Next(10) == 0)
        {
            ShellRun.Back();
        }
        else
        {
            // Draws a kind first and one of its nodes second. Were the nodes drawn directly, the
            // days of a month would outweigh the single buttons.
            var kind = kinds[chance.Next(kinds.Count)];
            var place = Player.Middle(kind.ElementAt(chance.Next(kind.Count())));
            var twice = chance.Next(3) == 0;
            Finger.Tap(place);
            // The second tap goes to the same place whatever the first has opened or closed there;
            // that is the haste this test is about.
            if (twice) Finger.Tap(place);
            what = twice ? kind.Key + " twice" : kind.Key;
        }
        // One pause in four may last up to 1.5 seconds; the others stay below 0.2, so the next
        // press often lands in the middle of an animation.
        var pause = chance.NextSingle() * (chance.Next(4) == 0 ? 1.5f : 0.2f);
        Finger.Wait(pause);
        return $"{what} +{pause:0.0}s";
    }

    /// <summary>Plays on, goes home and tries the same menu's back key, calendar and Play.</summary>
    /// <returns>Null if all is well.</returns>
    private static string? WhatStaysBehind()
    {
        // The order matters: a level is played on first, then left for the menu, and the checks
        // after that need this same menu. The first failure is returned as text and ends the
        // checks.
        if (!PlayOn()) return $"No way on from {Player.Waiting()}";
        if (!BackToMenu()) return $"Stuck in {Where()}";
        ShellRun.Back();
        if (PopupManager.instance.TopPopup is not AndroidExitPopupScript) return "The back key is dead";
        // Takes the exit question away again; if it stayed, the daily button would not come to the
        // top.
        ShellRun.Back();
        var daily = LumoMainMenuComponentHolder.instance!.dailyButton.Node;
        if (!LevelRun.Until(() => Player.OnTop(daily), 2)) return $"The menu is covered: {Where()}";
        Finger.Tap(daily);
        if (!LevelRun.Until(static () => CalendarRun.AtRest && CalendarRun.IsWhole, 5)) return "The calendar doesn't open whole";
        return GoHome() ? null : $"Stuck in {Where()} behind the calendar";
    }

    /// <summary>Without the back key to a word that can be swiped, unless the level is left.</summary>
    private static bool PlayOn()
    {
        var player = new Player();
        // Has 60 seconds of Clock.Real at most. The wait stands in the loop's last clause so that
        // the turns that end in "continue" wait as well.
        for (var limit = Clock.Real + 60; Clock.Real < limit && Scenes.Active == GameScene.Name; Finger.Wait(0.5f))
        {
            // The store's sheet is none of the game's screens.
            if (ShopRun.Sheet is not null) ShellRun.Back();
            if (player.Next() is not { } step) continue;
            // A step with several places is a swipe over letters. That one is possible means that
            // nothing holds the player up, so it need not be made.
            if (step.Places.Length > 1) return true;
            Finger.Tap(step.Places[0]);
            player.Did(step);
        }
        // Reached when the level has been left or the time is over; only the first counts as a way
        // on. Outside a level the loop never starts, and the answer is true at once.
        return Scenes.Active != GameScene.Name;
    }

    /// <summary>Presses on with other seeds until something fails.</summary>
    internal static void Search(int first, int last)
    {
        for (var seed = first; seed <= last; seed++)
        {
            var folder = Directory.CreateTempSubdirectory("taps-").FullName;
            try
            {
                var language = seed % 2 == 0 ? "English" : "Arabic";
                // Has a folder of its own inside the seed's, because the second run saves into the
                // outer one and must not find the first one's progress.
                FreshRun.Of(PressHastily, Directory.CreateDirectory(Path.Combine(folder, "hasty")).FullName, seed, language);
                // Spreads the seeds over levels 1 to 290: seed 1 gives 38, and seed 8 gives 296 %
                // 290 + 1 = 7.
                FreshRun.Of(Press, folder, seed, (seed * 37 % 290) + 1, language);
            }
            catch (Exception error)
            {
                // A failure is printed and the search goes on. If the hasty run fails, the long
                // one is skipped for that seed. The folder is deleted either way, so the seed is
                // what leads back to the failure.
                Console.WriteLine($"Seed {seed}: {error.Message}");
            }
            finally
            {
                Directory.Delete(folder, recursive: true);
            }
        }
    }

    /// <summary>
    /// The rounds share one session: what a press changes in coins, date or progress is still there
    /// in the next round.
    /// </summary>
    private static void Press(string folder, int seed, int level, string language)
    {
        var chance = new Random(seed);
        Dice.Repeat(seed);
        ShellRun.StartAtMenu(folder, level, language);
        // So that the menu has a way to the prize wheel, and the wheel one to its golden side.
        PlayerPrefsManager.SetFreeSpinCount(5);
        WheelSave.GoldenSpins = 1;
        Balances.Show();
        for (var round = 0; round < Rounds; round++) PressRound(chance);
    }

    private static void PressRound(Random chance)
    {
        var done = new List<string>();
        for (var i = 0; i < PressesInRound; i++)
        {
            done.Add(PressAnything(chance));
            Finger.Wait(chance.NextSingle() * 0.8f);
            // Checked after each press, so the list ends with the press after which the error
            // first showed.
            Assert.True(FreshRun.Errors.Length == 0, $"An error after {string.Join(", ", done)}");
        }
        // The message is built on success, too, so Where must work there: GoHome has then just
        // started a level, and Where answers with the scene's name. The next round therefore
        // begins in a level.
        Assert.True(GoHome(), $"Stuck in {Where()} after {string.Join(", ", done)}");
    }

    private static string PressAnything(Random chance)
    {
        // Of twelve numbers, 0 is the back key, 1 an oddity and 2 to 5 a swipe where one is
        // possible. 6 is two buttons at once, 7 and 8 are one button, 9 to 11 any point, with an
        // oddity during 10 and a slip in 11.
        var kind = chance.Next(12);
        if (kind == 0)
        {
            ShellRun.Back();
            return "back key";
        }
        if (kind == 1)
        {
            var (name, happen) = Oddities[chance.Next(Oddities.Length)];
            happen(chance);
            return name;
        }
        // Where no swipe is possible, 2 to 5 fall through and press a button as 7 and 8 do.
        if (kind < 6 && Scenes.Active == GameScene.Name && LevelRun.MaySwipe)
        {
            // So that levels end, too.
            var word = GameController.game!.currentSelectedWord!.word;
            LevelRun.Swipe(word);
            return word;
        }
        var (place, what) = Anywhere(chance, anything: kind > 8);
        Pointer.Down(place.X, place.Y);
        if (kind == 6)
        {
            // Two at once: nothing has been seen of the first yet.
            Pointer.Up(place.X, place.Y);
            var (second, other) = Anywhere(chance, anything: false);
            Pointer.Down(second.X, second.Y);
            Pointer.Up(second.X, second.Y);
            // The first frame after both presses, so the game gets two complete clicks together.
            Stage.Frame(LevelRun.Step);
            return $"{what} with {other}";
        }
        Stage.Frame(LevelRun.Step);
        // Now and then the finger slips, or something comes between.
        if (kind == 11) Pointer.Move(place.X + chance.Next(-200, 200), place.Y + chance.Next(-200, 200));
        // Happens while the finger is down. After "another window" the place is still measured in
        // the old size, so the finger may be lifted over something else.
        if (kind == 10)
        {
            var (name, happen) = Oddities[chance.Next(Oddities.Length)];
            happen(chance);
            what += " during " + name;
        }
        Stage.Frame(LevelRun.Step);
        // Lifts at the first place even if the pointer has been moved away, so a slip goes out and
        // comes back.
        Pointer.Up(place.X, place.Y);
        Stage.Frame(LevelRun.Step);
        return what;
    }

    /// <summary>Most often the middle of a button, sometimes any point of the screen.</summary>
    private static (Vector2 Place, string Name) Anywhere(Random chance, bool anything)
    {
        // Drawn even if a button is pressed in the end. NextSingle stays below 1, so the point
        // lies within the screen.
        var place = new Vector2(chance.NextSingle(), chance.NextSingle()) * Stage.Pixels;
        // Buttons that lie under something else are among these, unlike in PressOnTop: pressing
        // through a cover must do no harm either.
        var buttons = LiveButtons().ToList();
        if (anything || buttons.Count == 0) return (place, $"{place.X:0},{place.Y:0}");
        var node = buttons[chance.Next(buttons.Count)];
        return (Player.Middle(node), NameOf(node));
    }

    /// <summary>
    /// While the store's sheet is open, its buttons alone are offered. A node with two clickable
    /// components is listed twice.
    /// </summary>
    private static IEnumerable<Node> LiveButtons() =>
        (ShopRun.Sheet?.Node ?? Scenes.Root!).All<Component>().Where(static one => one is IPointerClick && one.Live).Select(static one => one.Node);

    /// <summary>
    /// Also the key by which PressOnTop groups: nodes that share their own name and their parent's
    /// count as one kind.
    /// </summary>
    private static string NameOf(Node button) => $"{button.Parent?.Name}/{button.Name}";

    /// <summary>With the back key alone to a menu whose Play starts a level.</summary>
    private static bool GoHome()
    {
        // A menu that merely looks right is not enough: its Play must start a level within 2
        // seconds. On success the game is left in that level.
        if (!BackToMenu()) return false;
        Finger.Tap(LumoMainMenuComponentHolder.instance!.playButton.Node);
        return LevelRun.Until(static () => Scenes.Active == GameScene.Name, 2);
    }

    private static bool BackToMenu()
    {
        // What was pressed last may still be on its way.
        Finger.Wait(1);
        // Up to 30 presses, each followed by a wait long enough for a screen to close. It stops as
        // soon as the menu is free, because one more press there would bring up the exit question.
        for (var i = 0; i < 30 && !AtHome(); i++)
        {
            // A month's prize box has only one way out.
            if (PopupManager.instance.TopPopup is GiftPop gift) Finger.Tap(gift.collectButton.Node);
            else ShellRun.Back();
            Finger.Wait(1.2f);
        }
        return AtHome();
    }

    /// <summary>
    /// For messages: the scene's name outside the menu. In the menu it gives the state of popup and
    /// slide and then the live nodes that block touches, each once, which shows what lies in the
    /// way.
    /// </summary>
    private static string Where() => Scenes.Active != "Menu" ? Scenes.Active : string.Join(", ", Scenes.Root!.All<Component>()
        .Where(static one => one.Live && one.Node.BlocksTouches).Select(static one => one.Node.ToString()).Distinct().Prepend($"Menu, popup {MenuController.instance!.isPopupOpened}, slides {MenuController.instance.animating}, seen {LumoMainMenuComponentHolder.instance!.heightCanvasGroup.Alpha}"));

    /// <summary>
    /// MenuReady is asked first, before the menu's instance is used. The rest rules out what can
    /// still cover a ready menu: loading panel, slide, wheel and fade.
    /// </summary>
    private static bool AtHome() => ShellRun.MenuReady && !PopupManager.instance.LoadingPanelActive() && MenuController.instance!.IsInFront
        && !WheelRun.Wheel.Live && !PopupManager.instance.fadePanel!.Active;
}

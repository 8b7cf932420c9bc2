/*
 * Follows a butterfly from the schedule that assigns it to a level, through its catch or loss, to
 * the package that counts down, pays or expires. Each test hands private methods to FreshRun.Of,
 * and those that take a folder start at the menu through ShellRun. Time passes only as the tests
 * run frames or set the clock, so waits and absences can be checked to the second. Remote settings
 * and stored preferences must be in place before the level or the stretch of time that is to use
 * them.
 */
using Brio.Tavik.Core;
using Lumo;
using v2Gameplay;
using Xunit;
using static RewardRun;

/// <summary>Which levels have a butterfly, how it is caught or lost, and what becomes of its package.</summary>
public sealed class ButterflyTests : SdkTest
{
    /// <summary>
    /// One digit for each result, the newest first: 1 is a catch and 0 a loss. A loss after a catch
    /// therefore reads "01".
    /// </summary>
    private static string Results => Preferences.GetString("butterfly_success_queue");

    private static bool CardHasButterfly => v2Gameplay.BoardController.questionManager!.questionCards.Exists(static card => card.hasButterfly);

    [Fact]
    public void The_schedule_gives_each_level_its_letter() => FreshRun.Of(Schedule);

    private static void Schedule()
    {
        LevelRun.Start("English", 19);
        LevelRun.Run(0.1f);
        // A block is a count and a pattern, and after the last block the schedule starts again. A
        // count of 0 repeats its pattern as often as it fits whole into the levels that the blocks
        // before it leave. After last - 7 levels of B, seven are left: EG fits three times, and
        // level last is B again. In "0-E,2-G" the E takes all levels up to last, and the two G
        // follow beyond it.
        var last = PlayerPrefsManager.CountLevels();
        (string Schedule, int From, string Letters)[] cases =
        [
            ("2-BE,1-EEG,0-E", 1, "BEBEEEGEEE"),
            ("1-BG,1-OUX", 4, "UEBGO"),
            ($"{last - 7}-B,0-EG", last - 7, "BEGEGEGB"),
            ("0-E,2-G", last, "EGGE"),
            ("2000000000-EEBEEEG,2000000000-G", 1, "EEBEEEGEEB"),
            ("x-B", 1, "EE"), ("2-B,3", 1, "EE"), ("2-B,0-", 1, "EE"), ("", 1, "EE"),
        ];
        // Two billion times seven letters is more than an int holds, and the pattern must still
        // come out right. A malformed block voids the whole schedule: "2-B,3" gives EE and not BB.
        // An unknown letter such as X counts as E.
        foreach (var (schedule, from, letters) in cases)
        {
            Remote("level_bonus_events", schedule);
            Assert.Equal(letters, Letters(new() { isProgressiveLevel = true }, Enumerable.Range(from, letters.Length)));
        }

        // A club member's empty levels draw, from a level on, and never in a replay.
        UserData.SetPro();
        // The same level is asked for a thousand times, so any variety in the answers comes from
        // the draw and not from the schedule.
        var often = Enumerable.Repeat(1, 1000);
        Assert.Equal("E", string.Concat(Letters(new() { isProgressiveLevel = true }, often).Distinct()));
        PlayerPrefsManager.SetLevel(20, 19);
        var drawn = Letters(new() { isProgressiveLevel = true }, often);
        // The band lies around 100 in 1000, one in ten for each letter, and is wide enough for
        // ordinary chance.
        Assert.All("BG", letter => Assert.InRange(drawn.Count(one => one == letter), 70, 130));
        Assert.Equal("E", string.Concat(Letters(new(), often).Distinct()));

        static string Letters(SpecialEventController events, IEnumerable<int> levels) => string.Concat(levels.Select(level => (char)events.GetEvent(level)));
    }

    [Fact]
    public void What_follows_a_level_waits_for_a_package_that_was_opened_at_its_end() => FreshRun.Of(OpenAtTheEnd, Folder);

    private static void OpenAtTheEnd(string folder)
    {
        ShellRun.StartAtMenu(folder, 18);
        StandardPlayerPrefsManager.SetDailyQuestPopupOpen(0);
        // The package is ready from the start, and the activity time saved next to it keeps the
        // player from counting as long absent.
        PlayerPrefsManager.ButterflyRewardReady.Value = 1;
        PlayerPrefsManager.SaveLastActiveTime(Clock.UtcNow);
        ShellRun.PlayLevel();
        Await(static () => Package.rewardReady && Player.OnTop(Package.Area));
        LevelRun.Solve(rest: 0.2f);
        Finger.Tap(Package.Area);
        var box = Assert.IsType<ButterflyGiftBoxController>(Hub.Top);
        // The wait ends with whichever comes first, and the next line tells which it was: the box
        // is closing and the end screen isn't live yet.
        Await(() => Hub.Top != box || GoalRun.EndScreen.Live);
        Assert.Equal((true, false), (box.Closing, GoalRun.EndScreen.Live));
        Hub.Await<DailyQuestPopupScript>();
        Assert.True(GoalRun.EndScreen.Live);
    }

    [Fact]
    public void A_caught_butterflys_package_counts_down_across_levels_and_a_kill_and_pays_once()
    {
        // Both runs share the folder, so Open finds the package that Catch has left in the
        // preferences. Their order can't be changed.
        FreshRun.Of(Catch, Folder);
        FreshRun.Of(Open, Folder);
    }

    private static void Catch(string folder)
    {
        var reports = new AnalyticsFake();
        Services.Analytics = reports;
        ShellRun.StartAtMenu(folder, 13);
        ShellRun.PlayLevel();
        // Longer in the level than a package may be left alone: playing is no absence.
        Clock.Set(Clock.UtcNow.AddMinutes(10));
        CatchButterfly();
        // The stored time is the initial wait of 15 and 3 more.
        Assert.Equal((18, 15), (PlayerPrefsManager.GetButterflyRewardTime(), Preferences.GetInt("butterfly_initial_waiting_time")));
        Assert.Equal(["butterfly_appeared", "butterfly_catch"], reports.Take().Where(static line => line.StartsWith("butterfly")).Select(static line => line.Split(' ')[0]));
        LevelRun.Run(3.5f);
        Assert.Equal((true, 0), (Package.Area.Active, GameplayComponentHolder.instance!.levelTitle.Node.Alpha));
        var coins = Coins;
        // The package isn't ready yet, so the tap must neither pay nor open a popup.
        Finger.Tap(Package.Area);
        Assert.Equal((coins, null), (Coins, PopupManager.instance.TopPopup));

        // No golden one comes while the package waits.
        Enter(17);
        LevelRun.Run(1);
        Assert.Equal((true, 13), (Package.Area.Active, PlayerPrefsManager.GetLastButterflyLevel()));
        // The countdown goes on through the change of level: the two runs alone have used 4.5 of
        // the 18 seconds.
        Assert.InRange(Package.remainingTime, 10, 12);
        Clock.Set(Clock.UtcNow.AddMinutes(10));
        LevelRun.Run(3);
        // The preferences are closed in mid-level without ShellRun.End, which stands for the kill.
        Preferences.Close();
    }

    private static void Open(string folder)
    {
        // Catch has moved the clock by twice ten minutes, so 21 minutes leave only a short
        // absence, and the package survives it.
        ShellRun.StartAtMenu(folder, 17, utc: FreshRun.Monday.AddMinutes(21));
        ShellRun.PlayLevel();
        // The rest of the old countdown, not a new one of 18.
        Assert.InRange(Package.remainingTime, 3, 9);
        Await(static () => Package.rewardReady);
        var (coins, amount) = (Coins, Preferences.GetInt("butterfly_reward_amount"));
        Assert.InRange(amount, 10, 45);
        Finger.Tap(Package.Area);
        // A second click right after the tap; the coins may still rise by one amount only.
        Package.OnClickRewardUI();
        Assert.Equal((coins + amount, 15), (Coins, PlayerPrefsManager.GetButterflyWaitingTime()));
        Assert.True(ButterflyRewardController.rewardCollectedForRateUs);
        LevelRun.Run(6);
        Assert.Equal((BrioUtils.SeperateThausand(Coins), null, 1), (Counter, Stage.Find<GiftBoxPopup>(), GameplayComponentHolder.instance!.levelTitle.Node.Alpha));
        Enter(18);
        Assert.False(Package.Area.Active);
        ShellRun.End();
    }

    [Fact]
    public void A_golden_one_is_caught_on_the_last_word_and_its_package_expires() => FreshRun.Of(Golden);

    private static void Golden()
    {
        Remote("golden_butterfly_parameters", """{"minReward":500,"maxReward":505,"failCount":99,"creationTimeTreshold":0}""");
        LevelRun.Start("English", 17);
        Preferences.SetFloat("butterfly_dynamic_word_th", 1.2f);
        Preferences.SetInt("butterfly_first", 1);
        Preferences.SetInt("butterfly_additional_time", 30);
        LevelRun.Run(3.2f);
        // Before each swipe the butterfly must exist exactly if two words or fewer are left. The
        // loop stops at one word, so that the catch falls on the last.
        while (GameController.instance!.LeftWordCount() > 1)
        {
            Assert.Equal(GameController.instance.LeftWordCount() <= 2, Butterflies.createdButterfly is not null);
            SwipeAnswer();
        }
        CatchButterfly();
        Assert.Equal((18, ButterflyTypes.Golden, 500), (PlayerPrefsManager.GetLevel(), ButterflyController.currentButterflyType, Preferences.GetInt("butterfly_reward_amount")));
        // In all 318 to 418 seconds: the golden range of 270 to 370, then 45, then the same 3 as
        // in Catch.
        Assert.InRange(PlayerPrefsManager.GetButterflyRewardTime(), 270 + 45 + 3, 370 + 45 + 3);
        LevelRun.Run(5);

        // The clocks change while the player is away, to summer time and back.
        Enter(18);
        // Both absences cross 01:00 UTC, when Berlin's local time jumps by an hour. The package
        // outlives 119 seconds and not 122, so an hour gained or lost on the local clock must not
        // count.
        PutClock(new(2024, 3, 31, 0, 59, 0));
        Away(119);
        Assert.True(Package.Area.Active);
        PutClock(new(2024, 10, 27, 0, 59, 0));
        Away(122);
        Assert.Equal((false, 0, 0), (Package.Area.Active, PlayerPrefsManager.GetButterflyRewardTime(), PlayerPrefsManager.GetButterflyWaitingTime()));

        // The same between two scenes; a package that has expired shortens the wait once.
        Preferences.SetInt("butterfly_additional_time", 90);
        // The 121 seconds pass in the menu and cost the package, which takes the wait from 90 to
        // 60. The long absence in the level afterwards must not take another 30.
        Package.SetTimer();
        Scenes.Load("Menu");
        LevelRun.Run(1);
        Stage.Frame(121);
        Enter(18);
        Away(500);
        Assert.Equal((false, 60), (Package.Area.Active, PlayerPrefsManager.GetButterflyWaitingTime()));

        static void PutClock(DateTime utc)
        {
            Clock.Zone = TimeZoneInfo.FindSystemTimeZoneById("Europe/Berlin");
            Clock.Set(utc);
            LevelRun.Run(4);
        }

        // One long frame between pause and resume is the absence; the short run after it lets the
        // game act on the return.
        static void Away(float seconds)
        {
            Stage.Pause(true);
            Stage.Frame(seconds);
            Stage.Pause(false);
            LevelRun.Run(0.1f);
        }
    }

    [Fact]
    public void A_ready_package_reports_its_wait_once_and_a_golden_one_may_hold_boosters() => FreshRun.Of(Wait, Folder);

    private static void Wait(string folder)
    {
        var reports = new AnalyticsFake();
        Services.Analytics = reports;
        ShellRun.StartAtMenu(folder, 26);
        Remote("golden_butterfly_parameters", """{"maxHintReward":1000,"maxHammerReward":1000}""");
        ButterflyController.currentButterflyType = ButterflyTypes.Golden;
        Preferences.SetInt("butterfly_reward_ready", 1);
        // 118 and 298 lie two seconds below 2 and 5 minutes, so the time that Enter takes carries
        // them across. 150 is past the first mark and short of the second, and must report
        // nothing.
        foreach (var (waited, expected) in new[] { (118, "butterfly_reward_wait_2_min"), (150, ""), (298, "butterfly_reward_wait_5_min") })
        {
            PlayerPrefsManager.SetButterflyRewardEventTime(waited);
            Enter(26);
            Assert.Equal(expected, string.Concat(reports.Take().Where(static line => line.StartsWith("butterfly")).Select(static line => line.Split(' ')[0])));
        }
        Finger.Tap(Package.Area);
        var paid = reports.Take().Where(static line => line.Contains("screen=butterfly_gold")).ToArray();
        // One line each for the coins, the hints and the hammers.
        Assert.Equal(3, paid.Length);
        Assert.Contains(paid, static line => line.Contains("cur=coin value=15"));
        Assert.True(PlayerPrefsManager.GetHintValue() > 0 && PlayerPrefsManager.GetHammerValue() > 0);
        LevelRun.Run(6);
        ShellRun.End();
    }

    [Fact]
    public void The_shop_sends_a_butterfly_away_and_a_catch_on_the_last_word_counts_for_the_quest() => FreshRun.Of(Neighbours, Folder);

    private static void Neighbours(string folder)
    {
        ShellRun.StartAtMenu(folder, 17, utc: GoalRun.Friday);
        ShellRun.PlayLevel();
        LetButterflyLand();
        Finger.Tap(GameplayComponentHolder.instance!.shopButton.Node);
        LevelRun.Run(1);
        // Opening the shop removes the butterfly from its card and from the stage. The word swiped
        // afterwards therefore starts no package and leaves the quest at 0.
        Assert.Equal((false, null), (CardHasButterfly, Stage.Find<ButterflyAnimationController>()));
        ShellRun.Back();
        LevelRun.Run(1);
        SwipeAnswer();
        Assert.Equal((false, 0), (Package.waitingForRewardTimer, DailyQuestUtils.GetCurrentCountNumber()));

        Preferences.SetFloat("butterfly_dynamic_word_th", 2);
        Enter(20);
        LevelRun.Run(1);
        while (GameController.instance!.LeftWordCount() > 1) SwipeAnswer();
        CatchButterfly();
        // The catch must count although the same swipe finishes the level.
        Assert.Equal((true, 1), (GameController.instance.levelFinished, DailyQuestUtils.GetCurrentCountNumber()));
        Await(static () => Stage.Find<ButterflyAnimationController>() is null);
        ShellRun.End();
    }

    /// <summary>By a gift code, the makers' tools, a cloud save, or play that goes round.</summary>
    [Fact]
    public void Who_is_led_back_meets_butterflies_there() => FreshRun.Of(LedBack);

    private static void LedBack()
    {
        Remote("level_bonus_events", "0-B");
        Remote("butterfly_parameters", """{"creationTimeTreshold":1}""");
        LevelRun.Start("English", 60);
        LevelRun.Run(5);
        // Level 60 must have had its butterfly first; otherwise the one at 31 would say nothing
        // about being led back.
        Assert.NotNull(Butterflies.createdButterfly);
        Enter(31);
        Await(static () => Butterflies.createdButterfly is not null);
    }

    [Fact]
    public void A_tap_on_its_own_word_lets_it_sit_and_a_hint_that_completes_the_word_catches_it() => FreshRun.Of(Hinted);

    private static void Hinted()
    {
        Remote("level_bonus_events", "0-B");
        Remote("found_word_byhint", "1");
        // The wait of 60 seconds outlasts the taps below, each of which is followed by two
        // seconds.
        Remote("butterfly_parameters", """{"creationTimeTreshold":1,"waitingTime":60}""");
        LevelRun.Start("English", 31);
        LevelRun.Run(3);
        SwipeAnswer();
        Await(static () => Butterflies.isButterflyWaitingOnCard && v2Gameplay.BoardController.questionManager!.nextQuestionAvailable);
        var word = GameController.game!.currentSelectedWord!;
        // Crossing cells are left out, as they belong to a second word that a tap could select.
        foreach (var cell in word.cells.Where(static cell => !cell.IsCrossing()))
        {
            Finger.Tap(cell.bg);
            LevelRun.Run(2);
            Assert.True(CardHasButterfly && GameController.game.currentSelectedWord == word);
        }
        while (!word.found) Assert.True(v2Gameplay.BoardController.instance!.getHint(isFree: true));
        Assert.Equal(("1", true), (Results[..1], Package.waitingForRewardTimer));
    }

    [Fact]
    public void A_butterfly_that_is_not_caught_has_one_result_and_no_package() => FreshRun.Of(Lose);

    private static void Lose()
    {
        Remote("level_bonus_events", "0-B");
        Remote("butterfly_parameters", """{"creationTimeTreshold":1,"waitingTime":6,"failCount":1}""");
        LevelRun.Start("English", 10);
        PlayerPrefsManager.SetCoin(9000);
        LevelRun.Run(5);
        Assert.Equal((10, null), (PlayerPrefsManager.GetLastButterflyLevel(), Butterflies.createdButterfly));

        // A tap on the question, a tap on another word, a wait just beyond the 6 seconds, and
        // removal by the game. The last must stay at the end, as the loop knows it by its index.
        Action[] ways =
        [
            static () => Finger.Tap(v2Gameplay.BoardController.instance!.questionController.Node),
            static () => Finger.Tap(GameController.game!.words.SelectMany(static word => word.cells).Except(GameController.game.currentSelectedWord!.cells).First().bg),
            static () => LevelRun.Run(6.1f),
            static () => Butterflies.RemoveAllButterfly(),
        ];
        for (var i = 0; i < ways.Length; i++)
        {
            Enter(31 + i);
            Await(static () => Butterflies.isButterflyWaitingOnCard);
            // Puts a 1 in front, so that what this way adds can be told from earlier results.
            PlayerPrefsManager.ButterflySuccess();
            var removed = i == ways.Length - 1;
            ways[i]();
            Assert.False(CardHasButterfly || Butterflies.isButterflyWaitingOnCard, $"way {i}");
            // Still on its way out, it must not count again.
            SwipeAnswer();
            // Longer than the waiting time of 6, so a timer still running would show itself as a
            // second result.
            LevelRun.Run(7);
            // A loss puts its 0 before the 1 from above. Removal adds nothing: the 1 stays in
            // front, followed by the 0 of the way before.
            Assert.StartsWith(removed ? "10" : "01", Results);
            Assert.Equal((false, null), (Package.waitingForRewardTimer, Stage.Find<ButterflyAnimationController>()));
        }

        // A level rolls once, and one that is solved again never.
        foreach (var level in new[] { -1, 13 })
        {
            Replay(level);
            LevelRun.Run(3);
            Assert.Null(Butterflies.createdButterfly);
            // Cleared so that in the second round the stored level can't be what keeps the
            // butterfly away.
            PlayerPrefsManager.SetLastButterflyLevel(0);
        }
    }
}

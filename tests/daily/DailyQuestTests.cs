using Brio.Tavik.Admin;
using Brio.Tavik.GameData;
using codesubmodule;
using Lumo;
using v2Gameplay;
using Xunit;
using static GoalRun;
using static StandardPlayerPrefsManager;

/// <summary>The daily quest: its rules, and the way from its first popup to its claim.</summary>
public class DailyQuestTests : SdkTest
{
    [Fact]
    public void Targets_and_rewards_grow_from_their_base_and_a_broken_record_is_no_quest() => FreshRun.Of(Rules);

    private static void Rules()
    {
        FreshRun.Repeatable();
        RemoteConfigManager.EarlyInit();
        UseQuest("word", 12, rotates: 1);
        Assert.False(DailyQuestUtils.DailyQuestControl(14));
        Assert.Equal(["15 COIN 50", "20 ROCKET 6", "30 SPIN 4", "40 HINT 1", "60 COIN 255"], Enumerable.Range(0, 5).Select(Quest));
        UseQuest("word", 12, "c", 20, rotates: 1);
        Assert.Equal("40 HINT 1", Quest(3));
        UseQuest("butterfly", 12, "r", 4);
        Assert.Equal(["12 ROCKET 4", "18 ROCKET 6"], Enumerable.Range(0, 2).Select(Quest));

        SetDailyQuestRepeatCount(0);
        var whole = RemoteConfigPanel.ModifiedParametersDict["daily_quest_parameters_v2"];
        (string, string)[] damages =
        [
            (whole, "{}"), ("monday", "mondey"), ("progress_multiplier", "x"), ("reward_amount", "x"),
            (":12", ":0"), (":12", ":-3"), ("butterfly", "moth"), ("\"r\"", "\"q\""),
        ];
        foreach (var (good, bad) in damages)
        {
            RemoteConfigPanel.ModifiedParametersDict["daily_quest_parameters_v2"] = whole.Replace(good, bad);
            Assert.False(DailyQuestUtils.DailyQuestControl(15), bad);
            Assert.False(DailyQuestUtils.IsRewardWaiting, bad);
        }

        UseQuest("butterfly", 2);
        DailyQuestUtils.DailyQuestControl(15);
        DailyQuestUtils.ResetDailyQuest();
        Assert.False(DailyQuestUtils.Count(DailyQuestType.BUTTERFLY), "before the popup");
        SetDailyQuestPopupOpen(1);
        Assert.False(DailyQuestUtils.Count(DailyQuestType.WORD), "another kind");
        Count(1);
        GameController.game = new() { mode = GameMode.DAILY };
        Assert.False(DailyQuestUtils.Count(DailyQuestType.BUTTERFLY), "a daily puzzle");
        // Each other day begins anew, also the same one a month later. Where the clock was only wrong, the day goes on.
        foreach (var other in new[] { Tuesday, FreshRun.Monday.AddMonths(1), FreshRun.Monday.AddYears(1), FreshRun.Monday.AddDays(-1) })
        {
            LookAt(other);
            Assert.Equal((other, 0, 0, 0), (other, GetDailyQuestButterflyCount(), GetDailyQuestPopupButterflyCount(), GetDailyQuestPopupOpen()));
            LookAt(FreshRun.Monday);
            Assert.Equal((other, 1, 1, 1), (other, GetDailyQuestButterflyCount(), GetDailyQuestPopupButterflyCount(), GetDailyQuestPopupOpen()));
        }

        static void LookAt(DateTime utc)
        {
            Clock.Set(utc);
            DailyQuestUtils.ResetDailyQuest();
        }

        static string Quest(int repeat)
        {
            SetDailyQuestRepeatCount(repeat);
            Assert.True(DailyQuestUtils.DailyQuestControl(15));
            return $"{DailyQuestUtils.dailyCount} {DailyQuestUtils.rewardType} {DailyQuestUtils.rewardAmount}";
        }
    }

    [Fact]
    public void A_new_player_meets_the_quest_is_shown_its_reward_and_gets_a_larger_one() => FreshRun.Of(FirstQuest, Folder);

    private static void FirstQuest(string folder)
    {
        ShellRun.StartAtMenu(folder, level: 15);
        SetDailyQuestPopupOpen(0);
        // Play is quicker than the menu's greeting: the quest then comes after the level.
        MenuController.instance!.MenuPopupControl();
        PlayerPrefsManager.SetLevel(14, 13);
        SetDailyQuestTutorial(0);
        ShellRun.PlayLevel();
        LevelRun.Solve();
        var popup = Opened<DailyQuestPopupScript>();
        Assert.Equal("0/5", popup.progressText.Text);
        Tap(popup.startButton);
        Assert.True(LevelRun.Until(static () => GameController.game!.id == "15" && LevelRun.MaySwipe));

        Count(4);
        DailyQuestUtils.StorePreviousCounts();
        LevelRun.Solve();
        var button = EndScreen.dailyQuestButton!;
        Assert.True(LevelRun.Until(() => button.Live));
        Assert.Equal(0.64f, button.gauge.Fill, 3);
        Finger.Wait(1);
        Assert.Contains(button.collectedController.Node.All<Label>(), static label => label.Text == "+1");
        Opened<TutorialPopupScript>();
        Assert.True(LevelRun.Until(() => button.claimTable.Active));
        Assert.Equal(Gauge.Full, button.gauge.Fill, 3);

        Tap(button);
        popup = Opened<DailyQuestPopupScript>();
        Finger.Wait(1);
        Assert.Equal(FadePanel.Shown, PopupManager.instance.fadePanel!.Alpha);
        var goods = Owned;
        Tap(popup.claimButton);
        popup.OnClaimButtonClicked();
        Assert.Equal([40, 0, 0, 0, 0], Since(goods));
        // The back key alone leads through the reward's screen, and doesn't leave the level meanwhile.
        Assert.True(LevelRun.Until(() =>
        {
            if (PopupManager.instance.TopPopup != popup) ShellRun.Back();
            return popup.startButton is { Live: true, interactable: true } && Player.OnTop(popup.startButton.Node);
        }));
        Assert.Equal(("0/10", "55", 0f, false), (popup.progressText.Text, popup.rewardText.Text, button.gauge.Fill, button.claimTable.Active));
        Finger.Wait(2);
        ShellRun.Back();
        AssertClosed();
        Assert.Equal([40, 0, 0, 0, 0], Since(goods));
        Assert.Equal((GameScene.Name, 1), (Scenes.Active, GetDailyQuestTutorial()));
    }

    [Theory]
    [InlineData(22, "no tutorial")]
    [InlineData(22, "event")]
    [InlineData(22, "quest")]
    [InlineData(22, "rocket")]
    [InlineData(GiftLevel, "no tutorial")]
    [InlineData(LastLevelOfSet, "no tutorial")]
    public void Who_goes_on_at_once_has_seen_the_gain_and_a_due_tutorial(int level, string due) => FreshRun.Of(GoOnAtOnce, Folder, level, due);

    private const int GiftLevel = 16, LastLevelOfSet = 20;

    private static void GoOnAtOnce(string folder, int level, string due)
    {
        UseQuest("level", 5);
        ShellRun.StartAtMenu(folder, level, utc: due == "event" ? Saturday : Tuesday, services: AdRun.Failing);
        SetFirstDailyPopupShown(1);
        SetDailyQuestTutorial(0);
        PlayerPrefsManager.SetWeeklyGameTutorialOpened(0);
        if (due == "event") SetClovers(30);
        if (due == "quest") Count(4);
        if (due == "rocket") Preferences.Delete($"tutorial_{(int)MainTutorialController.Tutorials.ShopRocketTutorial}");
        ShellRun.PlayLevel();
        LevelRun.Solve(rest: 0);
        Assert.True(LevelRun.Until(static () => EndScreen.Live));
        var (quest, next, since) = (EndScreen.dailyQuestButton!, EndScreen.Node.Find("Next")!, Clock.Time);
        var hasPrize = level is GiftLevel or LastLevelOfSet;
        if (hasPrize)
        {
            Tap(EndScreen.Node.Find("Claim")!.Get<BrioButton>()!);
            since = Clock.Time;
        }

        Assert.True(LevelRun.Until(() => next.Active || PopupManager.instance.IsTutorialActive()));
        Assert.Equal(due != "no tutorial", PopupManager.instance.IsTutorialActive());
        LevelRun.Frame();
        Assert.True(quest.collectedController.Node.Find("Count") is not null || quest.gauge.Fill > 0, "The gain has not begun");
        if (due == "no tutorial")
        {
            Assert.InRange(Clock.Time - since, 0, hasPrize ? 0.55 : 1.6);
            Assert.True(LevelRun.Until(() => quest.gauge.Fill > 0, hasPrize ? 1.7f : 0.5f), "The ring grows late");
        }
        else
        {
            Tap(Opened<TutorialPopupScript>().Node.Find("Table/GotIt")!.Get<BrioButton>()!);
        }
        Tap(next.Get<BrioButton>()!);
        Assert.True(GameMenuController.instance!.Leaving);
    }

    [Fact]
    public void Words_count_the_tutorial_takes_its_dim_along_and_the_last_claim_ends_the_day() => FreshRun.Of(LastClaim, Folder);

    private static void LastClaim(string folder)
    {
        var analytics = new AnalyticsFake();
        Services.Analytics = analytics;
        UseQuest("word", 5, "h", 2, endless: false);
        ShellRun.StartAtMenu(folder, level: 22, utc: Tuesday);
        SetFirstDailyPopupShown(1);
        SetDailyQuestTutorial(0);
        ShellRun.PlayLevel();
        LevelRun.Swipe(GameController.game!.currentSelectedWord!.word);
        Assert.NotNull(GameplayComponentHolder.instance!.Node.Find("QuestMark"));
        FinishLevel();
        Assert.Equal(GameController.game.words.Count, GetDailyQuestWordCount());
        Opened<TutorialPopupScript>();
        ShellRun.Back();
        AssertClosed();

        ToMenu();
        Tap(QuestButton);
        var popup = Opened<DailyQuestPopupScript>();
        Assert.Equal(("icons/colour/light-bulb", "x2", "5/5"), (popup.rewardImage.Path, popup.rewardText.Text, popup.progressText.Text));
        var goods = Owned;
        analytics.Take();
        Tap(popup.claimButton);
        Assert.Equal([0, 2, 0, 0, 0], Since(goods));
        var events = analytics.Take();
        Assert.Single(events, static one => one.StartsWith("daily_quest_claim type=WORD"));
        Assert.Single(events, static one => one.Contains("screen=Tuesday") && one.Contains("reason=DailyQuest"));
        Finger.Wait(5);
        ShellRun.Back();
        AssertClosed();
        Assert.False(QuestButton.Node.Active);
        ToMenu();
        Assert.False(QuestButton.Node.Active);
    }

    [Fact]
    public void Its_start_button_opens_the_own_level_and_midnight_ends_it_everywhere() => FreshRun.Of(StartAndMidnight, Folder);

    private static void StartAndMidnight(string folder)
    {
        UseQuest("level", 5);
        ShellRun.StartAtMenu(folder, level: 22);
        SetFirstDailyPopupShown(1);
        var last = PlayerPrefsManager.CountLevels();
        foreach (var (stored, opened) in new[] { (last + 1, MenuController.infiniteLevelStartCount), (22, 22) })
        {
            PlayerPrefsManager.SetLevel(stored, stored - 1);
            ToMenu();
            // As a replay leaves it.
            GameController.levelToOpen = 3;
            Tap(QuestButton);
            Tap(Opened<DailyQuestPopupScript>().startButton);
            Assert.True(LevelRun.Until(static () => Scenes.Active == GameScene.Name && LevelRun.MaySwipe));
            Assert.Equal(opened, GameController.NumberOf(GameController.game!));
        }

        // Yesterday's full count doesn't win today's quest, even if the level ends in the day's first second.
        Count(5);
        LevelRun.Solve();
        Clock.Set(Tuesday.Date);
        Assert.Equal("0/5", Opened<DailyQuestPopupScript>().progressText.Text);

        // The new day's prize wheel would cover the menu.
        LevelRun.KnowEverything();
        ToMenu();
        Tap(QuestButton);
        Opened<DailyQuestPopupScript>();
        Clock.Set(Tuesday.Date.AddDays(1).AddSeconds(-1));
        AssertClosed();
        Assert.False(QuestButton.Node.Active);
    }

    [Fact]
    public void A_caught_butterfly_counts_and_a_daily_puzzle_has_neither_quest_nor_clovers() => FreshRun.Of(OtherFeatures, Folder);

    private static void OtherFeatures(string folder)
    {
        ShellRun.StartAtMenu(folder, level: 27, utc: Friday);
        ShellRun.PlayLevel();
        RewardRun.CatchButterfly();
        Assert.True(DailyQuestUtils.IsRewardWaiting);

        Clock.Set(Saturday);
        PlayerPrefsManager.SetLevel(35, 34);
        LevelRun.KnowEverything();
        ToMenu();
        CalendarRun.Open();
        CalendarRun.TapPlay();
        CalendarRun.Pick();
        Assert.Equal((DailyQuestType.WORD, WeeklyEventStates.ACTIVE), (DailyQuestUtils.type, Event.State));
        Assert.Empty(Clovers);
        Assert.False(GameplayComponentHolder.instance!.eventInGameButton.Node.Active);
        CalendarRun.Win();
        Assert.Equal(0, DailyQuestUtils.GetCurrentCountNumber());
    }

    [Fact]
    public void Both_buttons_rest_while_the_levels_gift_waits() => FreshRun.Of(GiftWaits, Folder);

    private static void GiftWaits(string folder)
    {
        ShellRun.StartAtMenu(folder, level: 24, utc: Saturday);
        SetFirstDailyPopupShown(1);
        ShellRun.PlayLevel();
        LevelRun.Solve(rest: 9);
        Assert.True(EndScreen.giftReady);
        BrioButton[] buttons = [EndScreen.dailyQuestButton!, EndScreen.weeklyEventBrioButton!];
        Assert.All(buttons, static button => Assert.False(button.interactable));
        EndScreen.ClaimButton();
        Assert.True(LevelRun.Until(() => buttons.All(static button => button is { Live: true, interactable: true })));
    }
}

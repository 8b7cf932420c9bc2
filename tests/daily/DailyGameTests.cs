using Brio.Tavik.Monetization;
using codesubmodule;
using Lumo;
using v2Gameplay;
using Xunit;
using static CalendarRun;
using static PlayerPrefsManager;

/// <summary>A daily game in the game scene: its cards, boosters and clock, and the choice of games.</summary>
public class DailyGameTests : SdkTest
{
    private static DailyQuestionTimer Timer => DailyQuestionTimer.instance!;

    private static GameplayComponentHolder Holder => GameplayComponentHolder.instance!;

    private static void StartGame(string folder, string services = "{}", int rockets = 0)
    {
        ShellRun.StartAtMenu(folder, 40, utc: March14, services: services);
        SetCoins(1000);
        IncreaseRocket("test", rockets, CoinIncreaseSource.Tutorial, requireLogging: false, onlyLog: false);
        Open();
        PlayDay();
    }

    private static void PlayDay()
    {
        Await(static () => AtRest, "the calendar");
        TapPlay();
        Pick();
        LevelRun.Run(3);
    }

    private static DailyTimeIsUpPanel RunOut()
    {
        Timer.currentLeftTime = 0.2f;
        Await(static () => Top<DailyTimeIsUpPanel>() is not null, "the end of the time", 3);
        return Top<DailyTimeIsUpPanel>()!;
    }

    [Fact]
    public void A_game_that_is_won_in_the_next_month_shows_its_star_on_its_own_day() => FreshRun.Of(WonAfterMidnight, Folder);

    private static void WonAfterMidnight(string folder)
    {
        StartGame(folder);
        Clock.Set(March14.AddDays(18));
        Win();
        Assert.Equal(CalendarDay.Of(March14), Month.SelectedDay);

        // The next opening begins with today.
        ShellRun.Back();
        Await(static () => AtRest, "the star");
        ShellRun.Back();
        WheelRun.AwaitIdle();
        WheelRun.Close();
        Hub.Await<DailyQuestPopupScript>();
        ShellRun.Back();
        Open();
        Assert.Equal(CalendarDay.Today, Month.SelectedDay);
    }

    [Fact]
    public void After_an_abandoned_replay_its_end_is_reported() => FreshRun.Of(AfterReplay, Folder);

    private static void AfterReplay(string folder)
    {
        ShellRun.StartAtMenu(folder, 40, utc: March14);
        GameController.levelToOpen = 3;
        MenuController.instance!.GoToGameScreen();
        Await(static () => Scenes.Active == GameScene.Name && LevelRun.MaySwipe, "the replay");
        LevelRun.Run(3);
        ShellRun.Back();
        Await(static () => ShellRun.MenuReady, "the menu");
        Open();
        PlayDay();
        Win();
        ShellRun.End();
        Assert.Single(SdkRun.Events(folder), static line => line.StartsWith("level_advanced mode=daily", StringComparison.Ordinal));
    }

    [Fact]
    public void Cards_change_and_boosters_help() => FreshRun.Of(Boosters, Folder);

    private static void Boosters(string folder)
    {
        StartGame(folder, rockets: 10);
        var words = GameController.game!.words;
        Await(static () => !RocketController.animating, "the rockets");
        LevelRun.Run(3);
        Assert.InRange(Shown(), 1, 10);
        Assert.Equal(10 - Shown(), GetRocketValue());

        Finger.Tap(v2Gameplay.BoardController.questionManager!.Node.Find("NextButton")!);
        Assert.Equal(words[1], Asked);
        LevelRun.Run(2.1f);
        Finger.Tap(words[4].cells[0].bg);
        Assert.Equal((words[4], words[4]), (Asked, v2Gameplay.BoardController.questionManager.GetSelectedWord()));

        var before = words[4].cells.Count(static cell => cell.hinted);
        Tap(static () => Holder.hintButton.Node, "the hint");
        Assert.Equal(before + 1, words[4].cells.Count(static cell => cell.hinted));
        before = Shown();
        Tap(static () => Holder.hammerButton.Node, "the hammer");
        LevelRun.Run(1);
        Finger.Tap(words.SelectMany(static word => word.cells).Last(static cell => cell.isItHintable()).bg);
        LevelRun.Run(4);
        Assert.Equal(before + 1, Shown());

        LevelRun.Swipe(Asked.word);
        Assert.Equal("1/6", GameController.instance!.dailyInGameProgressBar!.foundWordsAllWordsText.Text);
        // The star is there in the frame of the last word, for the day and for the month.
        LevelRun.Solve(rest: 0);
        Assert.Equal((1, true, 1), (CalendarDay.Today.Tier, CalendarDay.Today.Finished, GetDailyMetaMonthCurrentStarCount(3, 2026)));

        int Shown() => words.Sum(static word => word.cells.Count(static cell => cell.hinted));
    }

    [Fact]
    public void The_clock_stands_for_ice_ads_and_a_minimised_window_and_an_ad_gives_it_anew() => FreshRun.Of(TheClock, Folder);

    private static void TheClock(string folder)
    {
        StartGame(folder);
        Assert.Equal(60 + 6 * 15, Timer.dailyQuestionTime);
        Finger.Tap(ObjectHolder.instance!.freezeButton!);
        var left = Timer.currentLeftTime;
        LevelRun.Run(6);
        Finger.Tap(ObjectHolder.instance.freezeButton!);
        LevelRun.Run(3.7f);
        Assert.Equal((left, 900, true), (Timer.currentLeftTime, GetCoin(), GameController.instance!.dailyBG!.Find("IceBG")!.Active));
        LevelRun.Run(2.2f);
        Assert.Equal(left - 2, Timer.currentLeftTime, 0.2f);

        left = Timer.currentLeftTime;
        Ads.RewardedVideo.Show("test");
        AdRun.Watch();
        Assert.Equal(left, Timer.currentLeftTime, 0.5f);

        // Ten minutes minimised reach the game as one long frame at most.
        left = Timer.currentLeftTime;
        Stage.Pause(true);
        Stage.Frame(600);
        Stage.Pause(false);
        LevelRun.Run(1);
        Assert.Equal(left - 1, Timer.currentLeftTime, 0.5f);

        // Only who has found a word is praised.
        LevelRun.Swipe(Asked.word);
        // Under a popup the clock runs, and the panel waits.
        Tap(static () => Holder.menuButton.Node, "the settings");
        Timer.currentLeftTime = 0.5f;
        LevelRun.Run(2);
        Assert.True(Timer.currentLeftTime < 0 && !PopupManager.instance.isTimesUpPanelActive);
        ShellRun.Back();
        Await(static () => Top<DailyTimeIsUpPanel>() is not null, "the end of the time");
        Assert.Contains("Well done so far!", ShopRun.Texts(Top<DailyTimeIsUpPanel>()!.Node));
        Tap(static () => Top<DailyTimeIsUpPanel>() is { continueButton.Usable: true } panel ? panel.continueButton.Node : null, "Continue");
        AdRun.Watch();
        Assert.Equal(150, Timer.currentLeftTime, 0.5f);

        // Leaving while the panel is still closing must not keep the next game from timing out.
        Assert.True(PopupManager.instance.isTimesUpPanelActive);
        GameplaySettingsPopupHelper.instance!.HomeButtonOnClick();
        PlayDay();
        var second = RunOut();
        Assert.Contains("A tricky one!", ShopRun.Texts(second.Node));
        Tap(() => second.continueButton.Usable ? second.continueButton.Node : null, "Continue");
        AdRun.Abort();
        Await(static () => AtRest, "the calendar");
    }

    [Theory]
    [InlineData("English", "Level 40", "Daily", "Go to level 40")]
    [InlineData("Arabic", "المرحلة 40", "ألغاز اليوم", "إلى المرحلة 40")]
    public void The_settings_name_what_is_played_and_where_their_big_button_leads(string language, string level, string daily, string toLevel) =>
        FreshRun.Of(SettingsCard, Folder, language, $"{level}|{daily}", $"{daily}|{toLevel}");

    private static void SettingsCard(string folder, string language, string inLevel, string inDailyGame)
    {
        ShellRun.StartAtMenu(folder, 40, language, March14);
        ShellRun.PlayLevel();
        LevelRun.Run(3);
        PressCard(inLevel);
        Await(static () => AtRest, "the calendar");
        PlayDay();
        PressCard(inDailyGame);
        Await(static () => GameController.game is { mode: GameMode.NORMAL, id: "40" }, "the player's level");

        static void PressCard(string names)
        {
            Tap(static () => Holder.menuButton.Node, "the settings");
            var settings = Hub.Await<GameplaySettingsPopup>();
            Assert.Equal(names, $"{settings.levelText.Text}|{settings.cardButton.Text}");
            Finger.Tap(settings.cardButton.Node);
        }
    }

    [Fact]
    public void Without_an_ad_the_player_can_still_leave() => FreshRun.Of(GivingUp, Folder);

    private static void GivingUp(string folder)
    {
        StartGame(folder, AdRun.Failing);
        var events = AnalyticsFake.Start();
        // Too few coins for a freeze lead to the shop, and the end of the time waits for it.
        SetCoins(99);
        Finger.Tap(ObjectHolder.instance!.freezeButton!);
        Timer.currentLeftTime = 0.5f;
        LevelRun.Run(3);
        Assert.Equal((true, false, false, 99), (ShopRun.Shop.IsOpen, Timer.freezeTime, Timer.failed, GetCoin()));
        Assert.Equal(0, v2Gameplay.BoardController.questionManager!.Node.Alpha);
        ShellRun.Back();
        var panel = RunOut();
        LevelRun.Run(3);
        Assert.False(panel.continueButton.Usable);
        Tap(() => panel.noThanksButton.Node, "No, thanks");
        PlayDay();
        RunOut();
        ShellRun.Back();
        PlayDay();
        Assert.Equal((2, -1), (events.Take().Count(static name => name == "daily_failed"), CalendarDay.Today.Tier));

        // The last word, begun in time, still counts.
        while (GameController.instance!.LeftWordCount() > 1)
        {
            LevelRun.Swipe(Asked.word);
            LevelRun.Run(2);
        }
        Timer.currentLeftTime = 0.07f;
        LevelRun.Swipe(Asked.word);
        Assert.Equal(1, Win().starTier);
    }

    [Fact]
    public void A_level_leads_to_the_calendar_by_its_settings_and_its_reminder() => FreshRun.Of(FromALevel, Folder);

    private static void FromALevel(string folder)
    {
        ShellRun.StartAtMenu(folder, 40);
        ShellRun.PlayLevel();
        Assert.True(GameplaySettingsPopupHelper.instance!.DailyGameControl());
        var reminder = ObjectHolder.instance!.dailyReminderButton!;
        Assert.Equal((false, null), (reminder.Active, ObjectHolder.instance.freezeButton));
        reminder.Active = true;
        reminder.Get<DailyReminderButtonController>()!.OnButtonClick();
        Await(static () => AtRest, "the calendar");
    }

    [Fact]
    public void No_finished_game_is_offered_again_until_the_catalogue_is_used_up() => FreshRun.Of(Offers);

    private static void Offers()
    {
        FreshRun.Repeatable();
        SetLang("English");
        var games = GameController.dailyPuzzleDataController;
        var day = new DateTime(2026, 1, 1);
        Assert.Equal(games.ChooseCategories(day, -1), games.ChooseCategories(day, -1));
        HashSet<DailyGameData> finished = [];
        for (var round = 0; round < 450; round++)
        {
            var offer = games.ChooseCategories(day.AddDays(round / 2), round % 2 == 0 ? -1 : 1);
            Assert.NotEqual(offer[0].c, offer[1].c);
            // Used up: what is left has no two categories but the last one's.
            if (GetDailySolvedPuzzles().Count < finished.Count)
            {
                Assert.InRange(DailyPuzzleParser.dataModel.Daily.Except(finished).DistinctBy(static game => game.c).Count(), 0, 2);
                finished.Clear();
            }
            Assert.DoesNotContain(offer, finished.Contains);
            games.AddUsedGames(offer[0]);
            finished.Add(offer[0]);
        }

        SetCheatDailyLevel(finished.First().l);
        Assert.Equal([finished.First(), finished.First()], games.ChooseCategories(day, -1));
        SetCheatDailyLevel("7");
        var last = games.ChooseCategories(day, 1);
        Assert.Distinct(last);
        // As a save from the cloud does.
        SetDailySolvedPuzzles([last[0].Id]);
        Assert.DoesNotContain(last[0], games.ChooseCategories(day, 1));
        SetLang("Arabic");
        Assert.DoesNotContain(games.ChooseCategories(day, 1), static game => char.IsAscii(game.w[0]));
        Assert.Empty(GetDailySolvedPuzzles());
    }

    [Fact]
    public void A_finished_game_is_not_offered_again_after_a_restart()
    {
        for (var start = 0; start < 3; start++) FreshRun.Of(NextStart, Folder, start);
        FreshRun.Of(OtherLanguage, Folder);

        static void NextStart(string folder, int start)
        {
            const int Games = 40;
            SdkRun.Begin(folder, FreshRun.Monday);
            SetLang("English");
            for (var i = 0; i < Games; i++)
            {
                var offer = GameController.dailyPuzzleDataController.ChooseCategories(FreshRun.Monday, 1);
                Assert.DoesNotContain(offer, static game => GetDailySolvedPuzzles().Contains(game.Id));
                GameController.dailyPuzzleDataController.AddUsedGames(offer[0]);
            }
            Assert.Equal((start + 1) * Games, GetDailySolvedPuzzles().Count);
            SdkRun.End();
        }

        // The same ids name other games there.
        static void OtherLanguage(string folder)
        {
            SdkRun.Begin(folder, FreshRun.Monday);
            SetLang("Arabic");
            GameController.dailyPuzzleDataController.ChooseCategories(FreshRun.Monday, 1);
            Assert.Empty(GetDailySolvedPuzzles());
        }
    }

    [Fact]
    public void Without_daily_games_nothing_is_charged() => FreshRun.Of(NoGames, Folder);

    private static void NoGames(string folder)
    {
        ShellRun.StartAtMenu(folder, 40, utc: March14);
        FreshRun.ExpectErrors("no two categories");
        SetCoins(100);
        Open();
        Select(new(2, 3, 2026));
        SetLang("Klingon");
        Tap(static () => PlayButton, "Play");
        LevelRun.Run(2);
        Assert.Equal((100, 1, true), (GetCoin(), Journal.Errors, AtRest));
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Arabic")]
    public void Every_game_is_solved_with_all_its_words(string language) => FreshRun.Of(SolveAll, language);

    private static void SolveAll(string language)
    {
        LevelRun.Start(language, 40);
        LevelRun.Frame = static () => Stage.Frame(0.2f);
        DailyPuzzleParser.ParseData();
        Assert.InRange(DailyPuzzleParser.dataModel.Daily.Count, 200, int.MaxValue);
        foreach (var (i, game) in DailyPuzzleParser.dataModel.Daily.Index())
        {
            var level = GameController.game = GameController.dailyPuzzleDataController.ParseLevelData(game);
            level.mode = GameController.mode = GameMode.DAILY;
            (GameController.dailyMeta, GameController.dailyMetaDate) = (true, new DateTime(2023, 1, 1).AddDays(i));
            Scenes.Load(GameScene.Name);
            LevelRun.Solve(rest: 0);
            Assert.Equal(game.w, string.Join(',', level.words.Where(static word => word.found).Select(static word => word.word)));
            Assert.Equal(1, CalendarDay.Of(GameController.dailyMetaDate).Stars);
        }
    }
}

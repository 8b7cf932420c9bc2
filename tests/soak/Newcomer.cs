using codesubmodule;
using Lumo;
using v2Gameplay;

/// <summary>
/// Plays a day's levels and then goes home for the wheel and the calendar. Takes every free gift, watches no ad for one, buys
/// nothing, and uses a hint or a hammer in each level in which there is one to be had.
/// </summary>
internal sealed class Newcomer(MonthDiary diary, ScreenWatch screen, Random chance)
{
    /// <summary>Seconds that a clue takes at least and at most.</summary>
    private const int Quick = 3, Slow = 14;

    /// <summary>Game seconds in which a day's play is over.</summary>
    private const double TimeoutSeconds = 3000;

    /// <summary>One in so many times the player goes on without waiting for what may still come.</summary>
    private const int Hurry = 5;

    private readonly Player _player = new();

    /// <summary>The popup, board or menu that the player has had a look at.</summary>
    private object? _lookedAt;

    /// <summary>The game time at which the program is killed.</summary>
    public double KillAt { get; set; } = double.MaxValue;

    public static bool BoardIsFree => Scenes.Active == GameScene.Name && PopupManager.instance.TopPopup is null && LevelRun.MaySwipe
        && Player.OnTop(v2Gameplay.WheelController.instance!.letters[0].Node);

    public static bool MenuIsFree => ShellRun.MenuReady && !MenuController.instance!.isWheelOpened && Player.OnTop(Menu.playButton.Node);

    private static LumoMainMenuComponentHolder Menu => LumoMainMenuComponentHolder.instance!;

    private bool HasPlayedEnough => diary.Levels >= diary.Goal;

    private bool Killed => Clock.Time >= KillAt;

    /// <returns>False: the program was killed before the day was over.</returns>
    public bool PlayDay()
    {
        for (var limit = Clock.Time + TimeoutSeconds; !Killed; Pass(0.1f + chance.NextSingle() / 2))
        {
            if (Clock.Time > limit) throw new TimeoutException($"Day {diary.Day}: stuck in {Player.Waiting()} behind {PopupManager.instance.TopPopup}");
            if (AdRun.Showing is not null) GoOn();
            else if (PopupManager.instance.TopPopup is { } popup) Read(popup);
            else if (ScreenWatch.WheelIsOpen) Spin();
            else if (CalendarRun.Choice is { } categories) Tap(categories.button1.Node);
            else if (DailyMetaController.instance is { Live: true }) UseCalendar();
            else if (BoardIsFree) UseBoard();
            else if (EndGameDPController.instance is { Live: true } end) LeaveEndScreen(end);
            else if (!MenuIsFree) GoOn();
            else if (chance.Next(Hurry) == 0) UseMenu();
            else if (Look(MenuController.instance!) && !UseMenu()) return true;
        }
        return false;
    }

    private void Pass(float seconds, float frame = 1 / 30f)
    {
        for (; seconds > 0 && !Killed; seconds -= frame) Stage.Frame(frame);
    }

    /// <returns>False: the player has only now taken it in, and things may have changed meanwhile.</returns>
    private bool Look(object thing)
    {
        if (_lookedAt == thing) return true;
        _lookedAt = thing;
        Pass(ScreenWatch.Breath + 0.2f);
        // Layouts stand once they are drawn.
        Finger.Wait(0);
        return false;
    }

    private static bool Tap(Node? node)
    {
        if (node is not { ActiveInHierarchy: true } || !Player.OnTop(node)) return false;
        Finger.Tap(node);
        return true;
    }

    /// <summary>What any player would do here.</summary>
    private void GoOn()
    {
        if (_player.Next() is not { } step) return;
        if (step.Places.Length > 1) LevelRun.Drag(step.Places);
        else Finger.Tap(step.Places[0]);
    }

    private void GoHome()
    {
        ShellRun.Back();
        // A second press would reach the menu.
        Pass(2);
    }

    private void Read(Popup popup)
    {
        if (!Look(popup)) return;
        var claiming = popup is DailyQuestPopupScript && DailyQuestUtils.IsRewardWaiting || popup is WeeklyEventProgressPopup && GoalRun.Event.Progress.IsRewardReady;
        // Their honey buttons come late, and till then the player would close them.
        if (claiming) Tap((popup is DailyQuestPopupScript quest ? quest.claimButton : ((WeeklyEventProgressPopup)popup).claimButton).Node);
        else if (popup is DailyTimeIsUpPanel) ShellRun.Back();
        else GoOn();
    }

    private static void Spin()
    {
        if (!WheelRun.Idle) return;
        var golden = WheelRun.Wheel.fortuneWheelType == FortuneWheelType.GOLDEN;
        if (golden ? WheelSave.GoldenSpins > 0 : HasFreeSpins) WheelRun.Press();
        else ShellRun.Back();
    }

    private static bool HasFreeSpins => WheelSave.FreeSpinPending || PlayerPrefsManager.GetFreeSpinCount() > 0;

    /// <returns>False: nothing is left to do today.</returns>
    private bool UseMenu()
    {
        screen.AskedForWheel = HasFreeSpins && Menu.fortuneWheelButton.Live;
        if (screen.AskedForWheel) Tap(Menu.fortuneWheelButton.Node);
        else if (GoalRun.QuestButton.Live && DailyQuestUtils.IsRewardWaiting) Tap(GoalRun.QuestButton.Node);
        else if (GoalRun.EventButton.Live && GoalRun.Event.Progress.IsRewardReady) Tap(GoalRun.EventButton.Node);
        else if (!HasPlayedEnough) Tap(Menu.playButton.Node);
        else if (Menu.dailyButton.Live && CalendarDay.Today.Stars < CalendarDay.Games) Tap(Menu.dailyButton.Node);
        else return false;
        _lookedAt = null;
        return true;
    }

    private void UseCalendar()
    {
        if (!CalendarRun.AtRest || !Look(CalendarRun.Calendar)) return;
        if (CalendarRun.Month.calendarGroup.progGifts.FirstOrDefault(static box => box.Ready) is { } ready) Tap(ready.Node);
        else if (CalendarDay.Today.Stars == CalendarDay.Games) ShellRun.Back();
        else Tap(CalendarRun.Month.SelectedDay == CalendarDay.Today ? CalendarRun.PlayButton : CalendarRun.CellOf(Clock.Now.Day));
    }

    private void UseBoard()
    {
        var word = GameController.game!.currentSelectedWord!;
        if (_lookedAt != word)
        {
            _lookedAt = word;
            Pass(chance.Next(Quick, Slow), frame: 0.25f);
            return;
        }
        if (RewardRun.Package is { rewardReady: true } package && Tap(package.Area)) return;
        if (BonusWordController.instance.bonusWordButton is { Live: true } ring && ring.IsReadyRewardCollect() && Tap(ring.Node)) return;
        if (GameController.OwnProgress && HasPlayedEnough) GoHome();
        else if (!UseHint()) LevelRun.Swipe(word.word);
    }

    private bool UseHint()
    {
        var (level, buttons) = (diary.Levels + 1, GameplayComponentHolder.instance!);
        if (!GameController.OwnProgress || diary.LastLevelWithHint == level) return false;
        diary.LastLevelWithHint = level;
        var affordsHint = PlayerPrefsManager.GetHintValue() > 0 || PlayerPrefsManager.GetCoin() >= PlayerPrefsManager.GetHintPrice();
        return PlayerPrefsManager.GetHammerValue() > 0 && Tap(buttons.hammerButton.Node) || affordsHint && Tap(buttons.hintButton.Node);
    }

    private void LeaveEndScreen(EndGameDPController end)
    {
        if (!end.ButtonsShown)
        {
            if (end is { claimControl: false } and ({ giftReady: true } or { bgReady: true }) || chance.Next(Hurry) == 0) GoOn();
            return;
        }
        if (!Look(end)) return;
        if (DailyQuestUtils.IsRewardWaiting && Tap(end.dailyQuestButton?.Node)) return;
        if (end.weeklyEventBrioButton is { Live: true, Pulses: true } link && Tap(link.Node)) return;
        if (HasPlayedEnough && !end.bgReady) GoHome();
        else GoOn();
    }
}

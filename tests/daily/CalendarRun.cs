using DailyCalendar._Scripts;
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>Uses the calendar as a player does, by the pointer, in virtual time. Run it inside a <see cref="FreshRun"/>.</summary>
internal static class CalendarRun
{
    /// <summary>The month begins on a Sunday and needs six rows.</summary>
    public static readonly DateTime March14 = new(2026, 3, 14, 10, 0, 0, DateTimeKind.Utc);

    public static DailyMetaController Calendar => DailyMetaController.instance!;

    public static MonthPanel Month => Calendar.currentContainer;

    public static Node PlayButton => Calendar.lowerPartArea.playButton.Node;

    /// <summary>The category screen while it is open.</summary>
    public static QuestionSelectionObjectStore? Choice =>
        MenuController.instance?.questionSelectionController.questionSelectionPanel is { Live: true } panel ? panel : null;

    public static T? Top<T>() where T : Popup => PopupManager.instance.TopPopup as T;

    /// <summary>The calendar is on top, and its stars have landed.</summary>
    public static bool AtRest => DailyMetaController.instance is { IsUncovered: true, StripOffset: 0 } && Month.monthClass!.ShownStars == Month.monthClass.Stars;

    /// <summary>Neither the month nor the selected day's panel is faded or deaf.</summary>
    public static bool IsWhole => Array.TrueForAll(["Months", "LowerPart", "LowerPart/Content"], static part => Calendar.Node.Find(part) is { Alpha: 1, TakesTouches: true })
        && Calendar.Node.Alpha == 1;

    public static Node CellOf(int day) => Month.Cells.First(cell => cell.Node.Active && cell.dayNumber == day).Node;

    public static void Await(Func<bool> condition, string what, float seconds = 10) => Assert.True(LevelRun.Until(condition, seconds), $"Waited in vain for {what}");

    /// <summary>Waits until a button can be touched, and taps it.</summary>
    public static void Tap(Func<Node?> find, string what)
    {
        Await(() => find() is { ActiveInHierarchy: true } node && Player.OnTop(node) && node.Get<BrioButton>() is not { interactable: false }, what);
        Finger.Tap(find()!);
    }

    public static void Open()
    {
        Tap(static () => LumoMainMenuComponentHolder.instance?.dailyButton.Node, "the daily button");
        Await(static () => AtRest, "the calendar");
    }

    /// <summary>Turns to a day's month and selects it.</summary>
    public static void Select(CalendarDay day)
    {
        while (!Month.monthClass!.Holds(day.Date))
        {
            Finger.Tap(day.Date < Month.SelectedDay.Date ? Month.leftButton : Month.rightButton);
            Await(static () => AtRest, "the month");
        }
        Finger.Tap(CellOf(day.Day));
        Assert.Equal(day, Month.SelectedDay);
    }

    public static void TapPlay()
    {
        Tap(static () => PlayButton, "Play");
        Await(static () => Choice is not null, "the categories");
    }

    /// <summary>From the category screen into the game, until a word can be swiped.</summary>
    public static void Pick()
    {
        Tap(static () => Choice?.button1.Node, "a category");
        Await(static () => Scenes.Active == GameScene.Name && LevelRun.MaySwipe, "the game");
    }

    /// <summary>Solves the running game and waits for the congratulation.</summary>
    public static DailyMetaEndGamePopup Win()
    {
        LevelRun.Solve(rest: 0);
        Await(static () => Top<DailyMetaEndGamePopup>() is not null, "the congratulation");
        return Top<DailyMetaEndGamePopup>()!;
    }

    public static void OpenBox(int box)
    {
        Await(() => Month.calendarGroup.progGifts[box].Ready, "the box to shake");
        Finger.Tap(Month.calendarGroup.progGifts[box].Node);
        Await(static () => Top<GiftPop>()?.collectButton.Node is { Active: true, Alpha: 1 }, "Collect");
    }

    /// <summary>Saves days as played.</summary>
    /// <param name="starsOfDays">A digit for each day from the first.</param>
    /// <param name="seen">The calendar has shown these stars already.</param>
    public static void Played(int month, int year, string starsOfDays, bool seen = true)
    {
        OldCalendarData.MergeStars();
        foreach (var (day, stars) in CalendarDay.In(month, year).Zip(starsOfDays.Select(static digit => digit - '0')))
        {
            if (stars == 0) continue;
            (day.Tier, day.Finished, day.Shown, day.GameStars) = (stars, true, seen, 1);
            day.AddToMonth(stars);
        }
        if (seen) PlayerPrefsManager.SetDailyMetaMonthPreviousStarCount(month, year, PlayerPrefsManager.GetDailyMetaMonthCurrentStarCount(month, year));
    }

    public static void SetCoins(int coins)
    {
        Preferences.SetInt("coin", coins);
        Balances.Show();
    }

    public static Word Asked => GameController.game!.currentSelectedWord!;
}

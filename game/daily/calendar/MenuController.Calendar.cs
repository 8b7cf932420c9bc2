using Lumo;
using v2Gameplay;

/// <summary>The calendar and what follows it in the menu.</summary>
public sealed partial class MenuController
{
    /// <summary>The day on which the calendar was last opened, other than to congratulate.</summary>
    private static CalendarDay? _calendarOpenedOn;

    /// <summary>The calendar opens in a moment.</summary>
    private bool _calendarComing;

    /// <summary>The calendar's screen.</summary>
    public Node dailyMetaPopup = null!;

    public QuestionSelectionController questionSelectionController = null!;

    public void OpenDailyCongratsPanel() => PopupManager.instance.OpenDailyCongratsPopup(CalendarDay.Of(dailyCurrentPlayingDate));

    private void OpenCalendar()
    {
        _calendarComing = false;
        // A game that was won after midnight still shows its star on its own day.
        if (!showDailyCongratsFlag) ForgetYesterdaysGame();
        DailyMetaController.instance!.OpenPanel();
    }

    /// <summary>The calendar selects the day that was played last; on a new day it begins with today.</summary>
    private static void ForgetYesterdaysGame()
    {
        if (_calendarOpenedOn is { } day && day != CalendarDay.Today) GameController.dailyMetaDate = default;
        _calendarOpenedOn = CalendarDay.Today;
    }

    /// <summary>The player comes out of a daily puzzle.</summary>
    private void ReturnToCalendar()
    {
        DailyPuzzleButtonClicked(delay: false);
        if (!dailyMetaPopup.Active)
        {
            // The calendar was refused: the menu comes as after any level.
            fromDaily = fromDailyMeta = false;
        }
        else
        {
            if (fromGame) PopupManager.instance.OpenLoadingPanel();
            fromGame = false;
            if (showDailyCongratsFlag) OpenDailyCongratsPanel();
        }
        showDailyCongratsFlag = false;
    }
}

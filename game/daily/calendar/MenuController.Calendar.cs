using Lumo;

/// <summary>The calendar and what follows it in the menu.</summary>
public sealed partial class MenuController
{
    /// <summary>The calendar's screen.</summary>
    public Node dailyMetaPopup = null!;

    public QuestionSelectionController questionSelectionController = null!;

    /// <summary>No other screen stands over the menu's buttons, or is about to.</summary>
    public bool IsInFront => !dailyMetaPopup.Active && Widgets.heightCanvasGroup.Active
        && !Widgets.settings.Node.Active && newSectionPanel is not { Live: true };

    public void OpenDailyCongratsPanel() => PopupManager.instance.OpenDailyCongratsPopup(CalendarDay.Of(dailyCurrentPlayingDate));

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

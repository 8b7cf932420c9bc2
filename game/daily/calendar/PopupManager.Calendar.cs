using DailyCalendar._Scripts;
using v2Gameplay;

/// <summary>The calendar's popups.</summary>
public sealed partial class PopupManager
{
    private DailyMetaTutorialPopupScript? dailyMenuTutorialPopup;
    private CalendarTutorialPopup? calendarTutorialPopup;
    private DailyMetaCollectionPopup? dailyMetaCollectionPopup;
    private DailyMetaEndGamePopup? congratsPopUp;
    private GiftPop? giftPop;
    private DailyMetaCheatController? dailyMetaDebugPanel;

    /// <summary>Points at the menu's daily button; if the player has gone elsewhere meanwhile, a later menu does.</summary>
    public void OpenDailyMenuTutorialPopup()
    {
        if (MenuController.instance is not { IsInFront: true }) return;
        var button = LumoMainMenuComponentHolder.instance!.dailyButton.Node;
        if (!button.ActiveInHierarchy) return;
        PlayerPrefsManager.SetDailyMetaMenuTutorial(1);
        View(ref dailyMenuTutorialPopup).Open(new()
        {
            dailyButton = button,
            descriptionText = LanguageScript.DailyPuzzlePopupText,
            popupOpenSound = SoundManager.instance.SlideIn,
            popupCloseSound = SoundManager.instance.SlideOut,
        });
    }

    public void CloseDailyMenuTutorialPopup()
    {
        if (dailyMenuTutorialPopup is { Live: true }) dailyMenuTutorialPopup.Close();
    }

    public void OpenCalendarTutorialIfDue()
    {
        if (!GameController.dailyMetaTutorial || PlayerPrefsManager.GetDailyMetaCalendarTutorial() != 0) return;
        View(ref calendarTutorialPopup).OpenPopup();
    }

    public void OpenDailyMetaCollectionPopup() => View(ref dailyMetaCollectionPopup, dim: 0).OpenDailyMetaColletionPopup();

    public void OpenDailyCongratsPopup(CalendarDay day) => View(ref congratsPopUp, dim: 0).OpenPopup(day.Day, day.Month, day.Year, day.Tier);

    public void OpenMonthBox(MonthPanel panel, int box) => View(ref giftPop, dim: 0).BringOn(panel, box);

    public void OpenDailyMetaDebugPanel() => View(ref dailyMetaDebugPanel).Open();
}

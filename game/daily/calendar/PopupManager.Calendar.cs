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
        if (LumoMainMenuComponentHolder.instance?.dailyButton.Node is not { } button) return;
        if (!button.ActiveInHierarchy || TopPopup is not null || !MenuController.instance!.IsInFront)
        {
            // The menu has been waiting for it. A popup that is there instead lets the menu go when its dim does.
            SetPopupOpened(Dimmer.IsOn);
            return;
        }
        OpenFadePanel(0);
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
        OpenFadePanel(0);
        View(ref calendarTutorialPopup).OpenPopup();
    }

    public void OpenDailyMetaCollectionPopup() => View(ref dailyMetaCollectionPopup).OpenDailyMetaColletionPopup();

    public void OpenDailyCongratsPopup(CalendarDay day) => View(ref congratsPopUp).OpenPopup(day.Day, day.Month, day.Year, day.Tier);

    public void OpenMonthBox(MonthPanel panel, int box) => View(ref giftPop).BringOn(panel, box);

    public void OpenDailyMetaDebugPanel()
    {
        OpenFadePanel(0);
        View(ref dailyMetaDebugPanel).Open();
    }
}

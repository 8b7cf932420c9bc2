using DailyCalendar._Scripts;

/// <summary>The calendar's popups.</summary>
public sealed partial class PopupManager
{
    private DailyMetaCheatController? dailyMetaDebugPanel;

    public void OpenDailyMenuTutorialPopup() { }

    public void OpenDailyMetaDebugPanel()
    {
        OpenFadePanel(0);
        View(ref dailyMetaDebugPanel).Open();
    }
}

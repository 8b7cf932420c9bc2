/// <summary>The weekend event's popups.</summary>
public sealed partial class PopupManager
{
    private WeeklyEventCheatController? weeklyEventPanel;

    public void OpenWeeklyEventPopup(bool early) { }

    public void OpenWeeklyEventDebugPanel()
    {
        View(ref weeklyEventPanel).Open();
        OpenFadePanel(0);
    }
}

/// <summary>The daily quest's popup.</summary>
public sealed partial class PopupManager
{
    private DailyQuestCheatController? dailyQuestPanel;

    public void OpenDailyQuestPopup() { }

    public void OpenDailyQuestDebugPanel()
    {
        View(ref dailyQuestPanel).Open();
        OpenFadePanel(0);
    }
}

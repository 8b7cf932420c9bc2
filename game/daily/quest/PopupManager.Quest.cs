/// <summary>The daily quest's popup.</summary>
public sealed partial class PopupManager
{
    private DailyQuestPopupScript? dailyQuestPopup;
    private DailyQuestCheatController? dailyQuestPanel;

    /// <summary>Today's quest opens by itself, and counts from now on.</summary>
    public void IntroduceDailyQuest()
    {
        DailyQuestUtils.ResetDailyQuest();
        OpenDailyQuestPopup();
        StandardPlayerPrefsManager.SetDailyQuestPopupOpen(1);
    }

    public void OpenDailyQuestPopup()
    {
        if (dailyQuestPopup is { Live: true, Closing: false }) return;
        View(ref dailyQuestPopup).Open(DailyQuestPopupHelper.SetDailyQuestPopupModel());
    }

    public void OpenDailyQuestDebugPanel() => View(ref dailyQuestPanel).Open();
}

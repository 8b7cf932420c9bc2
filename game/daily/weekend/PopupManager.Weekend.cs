/// <summary>The weekend event's popups.</summary>
public sealed partial class PopupManager
{
    private WeeklyEventIntroductionPopupScript? weeklyEventPopup;
    private WeeklyEventProgressPopup? weeklyEventProgressPopup;
    private WeeklyEventCheatController? weeklyEventPanel;

    public bool WeeklyEventPopupActive() => weeklyEventPopup is { Live: true, Closing: false };

    /// <param name="early">The notice that it starts soon, not its introduction.</param>
    public void OpenWeeklyEventPopup(bool early)
    {
        if (WeeklyEventPopupActive()) return;
        View(ref weeklyEventPopup).Open(MenuController.instance is { } menu ? menu.GoToGameFromPopup : null, early);
    }

    /// <param name="inGameOpen">From the button in a running level.</param>
    public void OpenWeeklyEventProgressPopup(bool inGameOpen)
    {
        if (CoinAnimationController.instance.isAnimActive || weeklyEventProgressPopup is { Live: true, Closing: false }) return;
        View(ref weeklyEventProgressPopup).Open(inGameOpen);
    }

    public void OpenWeeklyEventDebugPanel() => View(ref weeklyEventPanel).Open();
}

using System.Numerics;
using Lumo;

/// <summary>The weekend event's popups.</summary>
public sealed partial class PopupManager
{
    private WeeklyEventIntroductionPopupScript? weeklyEventPopup;
    private WeeklyEventProgressPopup? weeklyEventProgressPopup;
    private EventEndPopupScript? eventEndPopup;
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

    public void OpenEventEndPopup()
    {
        if (eventEndPopup is { Live: true, Closing: false }) return;
        View(ref eventEndPopup).Open(new()
        {
            headerText = BrioUtils.Upper(LanguageScript.EventText),
            buyText = LanguageScript.ClaimText,
            infoText = LanguageScript.CollectionInfoText,
            coinAmount = 25,
            popupOpenSound = SoundManager.instance.SlideOut,
            popupCloseSound = SoundManager.instance.SlideIn,
            coinAnimation = static (start, amount, mode) => CoinAnimationController.instance.CreateCoinAnim(
                start, amount: 8, amount, mode, CoinIncreaseSource.WeeklyEvent, start.Position + new Vector2(0, 4), angle: 30, Ease.Linear),
        });
    }

    public void OpenWeeklyEventDebugPanel() => View(ref weeklyEventPanel).Open();
}

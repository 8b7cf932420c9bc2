/*
 * Opens the coin popup for an ended event, reusing one field so that repeated calls do not open it
 * twice.
 */
using System.Numerics;
using Lumo;

/// <summary>The popup at an event's end.</summary>
public sealed partial class PopupManager
{
    private EventEndPopupScript? eventEndPopup;

    public void OpenEventEndPopup()
    {
        // Only a live popup that is not closing blocks the call; a null, dead or closing one falls
        // through, and View receives the field by reference.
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
}

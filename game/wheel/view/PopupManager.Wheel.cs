/// <summary>The popup over the prize wheel.</summary>
public sealed partial class PopupManager
{
    private FortuneWheelInfoPopup? wheelInfoPopup;

    public void OpenWheelInfoPopup(WheelPrize[] prizes, int[] chances)
    {
        // While one is open, another call changes nothing; one that is already closing doesn't
        // block a new Open.
        if (wheelInfoPopup is { Live: true, Closing: false }) return;
        View(ref wheelInfoPopup).Open(prizes, chances);
    }
}

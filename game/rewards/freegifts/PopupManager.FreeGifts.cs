/// <summary>The popup of the free gifts.</summary>
public sealed partial class PopupManager
{
    private InGameRewardedPopupScript? ingamePopup;

    public void OpenIngamePopup()
    {
        // Another call while the popup is open does nothing; one that is closing may be followed
        // by a new one.
        if (ingamePopup is { Live: true, Closing: false }) return;
        View(ref ingamePopup, coins: DrawOrder.AboveDim).Open(InGameRewardedPopupHelper.instance.SetInGameRewardedPopupModel());
    }
}

/// <summary>The popup of the free gifts.</summary>
public sealed partial class PopupManager
{
    private InGameRewardedPopupScript? ingamePopup;

    public void OpenIngamePopup()
    {
        if (ingamePopup is { Live: true, Closing: false }) return;
        var popup = View(ref ingamePopup);
        OpenShopHolder();
        OpenFadePanel(0);
        popup.Open(InGameRewardedPopupHelper.instance.SetInGameRewardedPopupModel());
    }

    public void CloseIngamePopup()
    {
        CloseShopHolder();
        CloseFadePanel();
    }
}

/// <summary>The popups of the gifts at a level's start.</summary>
public sealed partial class PopupManager
{
    private WelcomeGiftPopupScript? welcomeGiftPopup;
    private CoinRefillPopupScript? coinRefillPopup;

    public void OpenWelcomeGiftPopup() => OpenCoinGift(View(ref welcomeGiftPopup), WelcomeGiftController.SetCoinRefillPopupModel());

    public void OpenCoinRefillPopup()
    {
        if (hippoExtraWordPopup is { Live: true }) hippoExtraWordPopup.Close(withFadePanel: false);
        OpenCoinGift(View(ref coinRefillPopup), CoinRefillController.SetCoinRefillPopupModel());
    }

    /// <summary>After either of the two.</summary>
    public void CloseCoinRefillPopup()
    {
        CloseShopHolder();
        CloseFadePanel();
    }

    private void OpenCoinGift(CoinGiftPopup popup, CoinGiftPopupModel model)
    {
        OpenShopHolder();
        OpenFadePanel(0);
        popup.Open(model);
    }
}

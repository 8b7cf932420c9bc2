/// <summary>The popups of the gifts at a level's start.</summary>
public sealed partial class PopupManager
{
    private WelcomeGiftPopupScript? welcomeGiftPopup;
    private CoinRefillPopupScript? coinRefillPopup;

    /// <summary>
    /// Pays nothing: WelcomeGiftControl does that, and should have returned true before.
    /// </summary>
    public void OpenWelcomeGiftPopup() =>
        View(ref welcomeGiftPopup, coins: DrawOrder.AboveDim).Open(WelcomeGiftController.SetCoinRefillPopupModel());

    public void OpenCoinRefillPopup()
    {
        // The other popup is closed first if it is still live, so the refill isn't shown along
        // with it.
        if (hippoExtraWordPopup is { Live: true }) hippoExtraWordPopup.Close();
        View(ref coinRefillPopup, coins: DrawOrder.AboveDim).Open(CoinRefillController.SetCoinRefillPopupModel());
    }
}

/// <summary>What the club's sales popup shows and does; made anew for each opening.</summary>
public sealed class ProPopupModel
{
    public Action? enableBanner, disableBanner;

    /// <summary>Sound and refreshed views; the goods come with the product's grant.</summary>
    public Action? afterPurchaseCallback;

    public Action? popupOpenSound, popupSpesificOpenSound, popupCloseSound, clickSound;

    public string productId = "";

    public string benefitsText = "", dailybadgeText = "", coinAmountText = "", coinText = "", noadText = "", rocketAmountText = "", rocketText = "",
        badgeText = "", backgroundText = "", buyText = "", trialInfoText = "", featureText = "", coinInfoText = "", noadInfoText = "",
        badgeInfoText = "", backgroundInfoText = "", subsText = "", privacyNormalText = "";

    public string privacyURL = "";

    public ProPopupType popupType;
    public ProPopupOpenScene popupOpenScene;

    /// <summary>The language is read from the right.</summary>
    public bool arabicControl;
}

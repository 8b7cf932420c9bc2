/*
 * Runs the offer from its layout to the result of the purchase. OnBuild lays out the panel once,
 * and Open fills in the header and both prices before showing it. The buy button starts the
 * purchase, whose result comes back to NoAdCallBackRemoveAdPopup, where it is logged and then
 * either closes the popup or celebrates.
 */
using Brio.Tavik.IAP;
using Lumo;

/// <summary>Offers to remove the ads at a lower price.</summary>
public sealed class DiscountedNoadPopupScript : OfferPopup
{
    private const float Height = 680;

    public readonly PriceButton buyButton = new();
    public readonly BrioText discountedPriceText = new();

    public override bool ClosesOnDimTap => true;

    protected override void OnBuild()
    {
        buyButton.Click = BuyButtonOnClicked;
        var panel = MakeOffer("no-ads", Height, buyButton, "PopupOpen", "PopupClose", "PopupClaim");
        // MakeOffer has to come first, as it takes the button into the panel; this shifts the
        // place it has there.
        buyButton.Node.Rect = buyButton.Node.Rect.Moved(0, 100);
        var once = new BrioText(Look.Heading, LanguageScript.OneTimeOfferHeader);
        panel.Add(ShopCards.Text("OneTime", Rect.At(48, 186, 504, 44), once, Look.Heading.At(30).In(Look.News)));
        var info = new BrioText(Look.Body.In(Look.SecondInk), LanguageScript.RemoveAdsDiscountText) { Shrink = 1 };
        panel.Add(new Node("Info", Rect.At(80, 244, 440, 96)) { info });
        panel.Add(OldPrice(discountedPriceText, 368));
        panel.Add(new Node("NoThanks", Rect.At(160, Height - 116, 280, 76))
        {
            new BrioButton(Look.Secondary, CloseButtonOnClicked) { Text = LanguageScript.WheelNoThanksText },
        });
        panel.Add(CloseButton.Make(CloseButtonOnClicked));
    }

    public void Open()
    {
        SoundManager.instance.Click();
        headerText.SetText(BrioUtils.Upper(LanguageScript.RemoveAdsText));
        // The price shown as the old one is that of another product, RemoveAdsWithCoins; the
        // button shows and buys RemoveAdsDiscounted. Both are asked for at each opening.
        discountedPriceText.SetText(IAPManager.GetPriceText(Products.RemoveAdsWithCoins));
        buyButton.text.SetText(IAPManager.GetPriceText(Products.RemoveAdsDiscounted));
        Show();
    }

    public void CloseButtonOnClicked()
    {
        SoundManager.instance.Click();
        Close();
    }

    public void BuyButtonOnClicked()
    {
        // Without a connection the warning appears instead, no purchase starts and the offer stays
        // open.
        if (!ConnectionManager.instance.WarnIfNoInternet(WarningType.SHOP)) IAPManager.Buy(Products.RemoveAdsDiscounted, NoAdCallBackRemoveAdPopup);
    }

    public void NoAdCallBackRemoveAdPopup(IAPAttemptResult result)
    {
        // Logged before the branch, so that failed attempts are recorded as well as successful
        // ones.
        OfferEvent.Log("noad_discounted", "popup", result);
        if (result != IAPAttemptResult.Succeeded)
        {
            Close();
            return;
        }
        SoundManager.instance.PurchaseComplete();
        Celebrate(1);
    }
}

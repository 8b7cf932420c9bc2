/*
 * Shows a no-ads card, a plus sign and a coin card above the old price and a buy button. Open
 * fills the views from the model; a tap on the button starts the purchase of the model's product,
 * whose result comes back to the callback. Success runs the model's action and celebrates, while
 * any other result is logged and leaves the popup open for another try.
 */
using Brio.Tavik.IAP;
using Brio.Tavik.Tools.Internal;
using Lumo;

/// <summary>The one-time offer of no ads together with coins.</summary>
public sealed class MultipleRemoveAdsPopupScripot : OfferPopup
{
    public readonly PriceButton buyButton = new();
    public readonly BrioText discountedPriceText = new();

    private readonly Node _cards = GoodsRow(208);
    private MultipleRemoveAdsPopupModel model = new();

    public override bool ClosesOnDimTap => true;

    protected override void OnBuild()
    {
        buyButton.Click = BuyButtonOnClicked;
        var panel = MakeOffer("shopping-bags", 650, buyButton, "OneTimeOfferPopupOpening", "OneTimeOfferPopupClosing", "OneTimeOfferPopupClaimAnim");
        panel.Add(_cards);
        panel.Add(OldPrice(discountedPriceText, 440));
        panel.Add(CloseButton.Make(Close));
    }

    public void Open(MultipleRemoveAdsPopupModel model)
    {
        // The cards below are added, not replaced, so opening a live popup again would double
        // them.
        if (Live) return;
        this.model = model;
        headerText.SetText(model.headerText);
        discountedPriceText.SetText(model.discountedPriceText);
        buyButton.text.SetText(model.buyText);
        _cards.Add(GoodsCard("no-ads", model.removeadsText, 226));
        _cards.Add(Inline.LineIcon("plus", 40, Look.SecondInk, 3.4f));
        _cards.Add(GoodsCard("coins-3", model.coinText, 226));
        Show();
    }

    public void BuyButtonOnClicked()
    {
        if (!ConnectionManager.instance.WarnIfNoInternet(WarningType.SHOP)) IAPManager.Buy(model.productId, NoAdCallBackRemoveAdPopup);
    }

    public void NoAdCallBackRemoveAdPopup(IAPAttemptResult result)
    {
        OfferEvent.Log("noad_multiple", "popup", result);
        if (result != IAPAttemptResult.Succeeded) return;
        model.afterPurchaseCallback.SafeInvoke();
        Celebrate(1);
    }
}

/*
 * Sells the product that removes the ads, and holds itself open while the purchase runs. The buy
 * button raises clickControl, which refuses a second purchase and makes Close do nothing. The
 * purchase callback lowers it, logs the result, and then either closes the popup or runs the
 * model's action and celebrates.
 */
using Brio.Tavik.IAP;
using Brio.Tavik.Tools.Internal;
using Lumo;

/// <summary>Offers to remove the ads at the usual price.</summary>
public sealed class RemoveAdsPopupScript : OfferPopup
{
    public readonly PriceButton buyButton = new();

    private readonly BrioText infoText = new(Look.Body.In(Look.SecondInk)) { Shrink = 1 };
    private RemoveAdsPopupModel model = new();

    /// <summary>A purchase is under way: the popup stays.</summary>
    private bool clickControl;

    public override bool ClosesOnDimTap => true;

    protected override void OnBuild()
    {
        buyButton.Click = BuyButtonOnClicked;
        var panel = MakeOffer("no-ads", 470, buyButton, "RemoveAdsPopupOpening", "RemoveAdsPopupClosing", "RemoveAdsPopupClaimCloseAnim");
        panel.Add(new Node("Info", Rect.At(80, 190, 440, 104)) { infoText });
        panel.Add(CloseButton.Make(Close));
    }

    public void Open(RemoveAdsPopupModel model)
    {
        this.model = model;
        headerText.SetText(model.headerText);
        infoText.SetText(model.infoText);
        buyButton.text.SetText(model.buyText);
        Show();
    }

    public override void Close()
    {
        if (!clickControl) base.Close();
    }

    public void BuyButtonOnClicked()
    {
        if (clickControl || ConnectionManager.instance.WarnIfNoInternet(WarningType.SHOP)) return;
        clickControl = true;
        IAPManager.Buy(model.productId, NoadCallBackRemoveAdPopup);
    }

    public void NoadCallBackRemoveAdPopup(IAPAttemptResult result)
    {
        // Must come before Close, which would otherwise return without doing anything and leave
        // the popup standing.
        clickControl = false;
        OfferEvent.Log("noad", "popup", result);
        if (result != IAPAttemptResult.Succeeded)
        {
            // A failed purchase ends this offer, whereas MultipleRemoveAdsPopupScripot stays open
            // after one.
            Close();
            return;
        }
        model.afterPurchaseCallback.SafeInvoke();
        Celebrate(1);
    }
}

/*
 * Shows the pack's coins and goods as a row of cards and sells them as one product. Open fills the
 * views from the model, and the buy button leads through IAPManager to StarterPackPopupCallback.
 * Success celebrates, a failed try leaves the popup open, and the close button logs a decline
 * before it closes.
 */
using Brio.Tavik.GameData;
using Brio.Tavik.IAP;
using Brio.Tavik.Tools.Internal;
using Lumo;

/// <summary>Offers the starter pack.</summary>
public sealed class StarterPackPopupScript : OfferPopup
{
    public readonly PriceButton buyButton = new();

    private readonly BrioText badgeText = new();
    private readonly Node _cards = GoodsRow(256);
    private Node _badge = null!;
    private StarterPackPopupModel model = new();

    /// <summary>
    /// Outside the game scene a tap on the dim doesn't close the popup.
    /// </summary>
    public override bool ClosesOnDimTap => Scenes.Active == GameScene.Name;

    protected override void OnBuild()
    {
        buyButton.Click = BuyButtonClicked;
        var panel = MakeOffer("wrapped-gift", 640, buyButton, "StarterPackOpening", "StarterPackClosing", "StarterPackClaim");
        var once = new LanguageText(Look.Body, nameof(LanguageScript.OneTimeOfferText));
        panel.Add(ShopCards.Text("Info", Rect.At(40, 184, 520, 44), once, Look.Body.In(Look.SecondInk)));
        panel.Add(_cards);
        panel.Add(_badge = ShopCards.Tag(badgeText));
        panel.Add(CloseButton.Make(NoButtonClicked));
    }

    public void Open(StarterPackPopupModel model)
    {
        if (Live) return;
        this.model = model;
        headerText.SetText(model.headerText);
        badgeText.SetText(model.badgeText);
        _badge.Active = model.badgeText.Length > 0;
        buyButton.text.SetText(IAPManager.GetPriceText(model.productID));
        // The coins take a card as well. Three goods make four cards of 126 with three gaps of 12,
        // which is 540, the full width of the row; two goods make three cards of 164 with two
        // gaps, which is 516.
        var width = model.goods.Held.Length > 2 ? 126 : 164;
        _cards.Add(GoodsCard("coins-3", BrioUtils.SeperateThausand(model.goods.Coins), width));
        foreach (var (type, amount) in model.goods.Held) _cards.Add(GoodsCard(PrizeCard.IconOf(type), PrizeCard.AmountText(type, amount), width));
        Show();
    }

    public void BuyButtonClicked()
    {
        SoundManager.instance.Click();
        if (!ConnectionManager.instance.WarnIfNoInternet(WarningType.SHOP)) IAPManager.Buy(model.productID, StarterPackPopupCallback);
    }

    public void NoButtonClicked()
    {
        // Belongs to the close button: CloseStarterPackPopupFromGame calls Close directly and logs
        // no decline.
        OfferEvent.Log("starterpack", "popup", "declined");
        Close();
    }

    public void StarterPackPopupCallback(IAPAttemptResult result)
    {
        if (result != IAPAttemptResult.Succeeded)
        {
            OfferEvent.Log("starterpack", "popup", result);
            return;
        }
        model.afterPurchaseCallback.SafeInvoke();
        Celebrate(1.1f);
        // Logged without OfferEvent because a success also carries the moment of the offer.
        Analytics.LogEvent("starterpack", new("place", "popup"), new("status", "purchased"), new("activate_event", model.activate_event));
    }
}

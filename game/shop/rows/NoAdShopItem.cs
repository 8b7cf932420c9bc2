/*
 * Sells the removal of ads as a non-consumable product, unlike the coin, rocket and pack rows,
 * which keep ShopItem's consumable default. Its texts and grant come from the model.
 */
using Brio.Tavik.IAP;
using codesubmodule;

public sealed class NoAdShopItem() : ShopItem(ShopItemType.NOAD, Products.RemoveAds, Products.RemoveAdsPrice, ProductType.NonConsumable)
{
    private readonly BrioText titleText = new(), infoText = new();

    private NoAdShopItemModel _model => (NoAdShopItemModel)Model;

    public override void PurchaseCallback() => _model.purchaseCallback?.Invoke();

    /// <summary>
    /// Types and amounts pair up by index, so NOAD needs an entry too, here 0.
    /// </summary>
    public override ShopClaimAnimPopupModel SetShopClaimPopupModel() =>
        new() { itemCount = 1, mainItemType = ItemType.NOAD, itemTypes = [ItemType.NOAD], itemAmounts = [0] };

    protected override void Dress() => ShopCards.Line(Node, "no-ads", titleText, infoText, priceText);

    protected override void SetTexts()
    {
        titleText.SetText(_model.titletext);
        infoText.SetText(_model.infoText);
    }
}

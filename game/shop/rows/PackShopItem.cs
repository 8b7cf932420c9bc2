/*
 * Shared base of the starter pack and the bundles: subclasses lay out the card in Dress, and this
 * class fills it, grants the goods and describes them for the claim popup.
 */
using codesubmodule;

/// <summary>Coins and boosters together.</summary>
public abstract class PackShopItem(ShopItemType type, string id, float price) : ShopItem(type, id, price)
{
    protected readonly BrioText titleText = new();
    protected readonly GoodsView goodsView = new();

    private PackShopItemModel _model => (PackShopItemModel)Model;

    public override void PurchaseCallback() => _model.purchaseCallback?.Invoke();

    /// <summary>
    /// Needs goods that aren't null. Both lists come from Held in the same order, so each type
    /// matches the amount at its index.
    /// </summary>
    public override ShopClaimAnimPopupModel SetShopClaimPopupModel() => new()
    {
        itemCount = 4,
        mainItemType = ItemType.GEM,
        mainItemAmount = _model.goods!.Coins,
        itemTypes = [.. _model.goods.Held.Select(static booster => booster.Type)],
        itemAmounts = [.. _model.goods.Held.Select(static booster => booster.Amount)],
        shopTextAnimation = ShopPopupScript.instance?.model.shopTextAnimation,
    };

    protected override void SetTexts()
    {
        titleText.SetText(_model.titletext);
        // Init gets here only if statusControl is true, so a pack with null goods must have it
        // false.
        goodsView.Show(_model.goods!);
    }
}

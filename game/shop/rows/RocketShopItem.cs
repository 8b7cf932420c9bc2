/*
 * Sells one rocket pack, whose amount and price come from Products.RocketPacks by size; the
 * model's callback receives that amount as the grant.
 */
using codesubmodule;

/// <summary>A pack of rockets.</summary>
/// <param name="size">0 to 2.</param>
public sealed class RocketShopItem(int size) : ShopItem(ShopItemType.ROCKET, Products.RocketPacks[size].Id, Products.RocketPacks[size].Price)
{
    public readonly int rocketAmount = Products.RocketPacks[size].Amount;
    public readonly BrioText rocketAmountText = new();

    public override void PurchaseCallback() => ((RocketShopItemModel)Model).purchaseCallback?.Invoke(rocketAmount);

    /// <summary>
    /// One type with one amount at the same index; the main amount isn't set, unlike for coins.
    /// </summary>
    public override ShopClaimAnimPopupModel SetShopClaimPopupModel() =>
        new() { itemCount = 1, mainItemType = ItemType.ROCKET, itemTypes = [ItemType.ROCKET], itemAmounts = [rocketAmount] };

    /// <summary>
    /// The empty text fills the place where coin packs show their extra coins.
    /// </summary>
    protected override void Dress() => ShopCards.Small(Node, ShopCards.RocketPicture(size), rocketAmountText, new(), priceText);

    protected override void SetTexts() => rocketAmountText.SetText("x" + BrioUtils.SeperateThausand(rocketAmount));
}

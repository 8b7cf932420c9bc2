/*
 * Sells one coin pack, whose amount and price come from Products.CoinPacks by size. GetProduct
 * passes PurchaseCallback on as the grant, while a successful buy from the row goes through
 * PurchaseStatusCallback, which uses the claim model only for showing.
 */
using codesubmodule;

/// <summary>A pack of coins.</summary>
/// <param name="size">0 to 5.</param>
public sealed class GemShopItem(int size) : ShopItem(ShopItemType.GEM, Products.CoinPacks[size].Id, Products.CoinPacks[size].Price)
{
    public readonly int gemAmount = Products.CoinPacks[size].Amount;
    public readonly BrioText gemAmountText = new(), extraText = new();

    /// <summary>How many of its coins the same money would not buy in the smallest packs. Only shown.</summary>
    private int extraAmount => gemAmount - (int)(defaultPrice / Products.CoinPacks[0].Price * Products.CoinPacks[0].Amount);

    /// <summary>
    /// InitModel or Init must have set a GemShopItemModel, or the cast throws.
    /// </summary>
    private GemShopItemModel _model => (GemShopItemModel)Model;

    public override void PurchaseCallback() => _model.purchaseCallback?.Invoke(gemAmount);

    public override ShopClaimAnimPopupModel SetShopClaimPopupModel() => new()
    {
        itemCount = 1, mainItemType = ItemType.GEM, mainItemAmount = gemAmount, shopTextAnimation = ShopPopupScript.instance?.model.shopTextAnimation,
    };

    protected override void Dress()
    {
        ShopCards.Small(Node, ShopCards.CoinPicture(size), gemAmountText, extraText, priceText);
        ShopCards.AddCoinTag(Node, size);
    }

    protected override void SetTexts()
    {
        gemAmountText.SetText(BrioUtils.SeperateThausand(gemAmount));
        // With a smallest pack of 100 coins for 2 dollars, a pack of 700 for 10 gives 700 - 10 / 2
        // * 100 = 200 extra. The smallest pack itself gives 0, so its label is left unset.
        if (extraAmount != 0) extraText.SetText($"{BrioUtils.SeperateThausand(extraAmount)} {_model.bonusText}");
    }
}

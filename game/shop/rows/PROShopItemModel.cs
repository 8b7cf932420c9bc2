public sealed class PROShopItemModel : ShopItemModel
{
    /// <summary>Stands where other rows have their price.</summary>
    public string priceText = "";
}

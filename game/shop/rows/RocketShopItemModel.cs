public sealed class RocketShopItemModel : ShopItemModel
{
    /// <summary>Grants so many rockets.</summary>
    public Action<int>? purchaseCallback;
}

public sealed class GemShopItemModel : ShopItemModel
{
    public string bonusText = "";

    /// <summary>Grants so many coins.</summary>
    public Action<int>? purchaseCallback;
}

/// <summary>Of the starter pack and the bundles.</summary>
public sealed class PackShopItemModel : ShopItemModel
{
    public string titletext = "";

    /// <summary>Null if the pack's remote record is unusable.</summary>
    public Goods? goods;

    public Action? purchaseCallback;
}

/// <summary>
/// Carries the two texts and the grant that NoAdShopItem uses.
/// </summary>
public sealed class NoAdShopItemModel : ShopItemModel
{
    public string titletext = "", infoText = "";

    public Action? purchaseCallback;
}

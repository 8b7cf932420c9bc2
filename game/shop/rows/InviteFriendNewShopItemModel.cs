/// <summary>
/// Carries the three texts that InviteFriendNewShopItem copies to its labels.
/// </summary>
public sealed class InviteFriendNewShopItemModel : ShopItemModel
{
    public string headerText = "", infoText = "", buttonText = "";
}

/*
 * Shows the row for inviting a friend; having no product, it runs the model's clickButtonAction on
 * a tap.
 */
using codesubmodule;

public sealed class InviteFriendNewShopItem() : ShopItem(ShopItemType.INVITEFRIEND)
{
    private readonly BrioText titleText = new(), infoText = new();

    protected override void Dress() => ShopCards.Line(Node, "love-letter", titleText, infoText, priceText);

    protected override void SetTexts()
    {
        var model = (InviteFriendNewShopItemModel)Model;
        titleText.SetText(model.headerText);
        infoText.SetText(model.infoText);
        // Init sets a price only for rows with a product, so the button's words can go here.
        priceText.SetText(model.buttonText);
    }
}

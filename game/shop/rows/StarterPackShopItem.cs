/*
 * Sells the starter pack on a hero card with a tag; texts, goods and grant come from PackShopItem.
 */
using codesubmodule;
using Lumo;

public sealed class StarterPackShopItem() : PackShopItem(ShopItemType.STARTERPACK, Products.StarterPack, Products.StarterPackPrice)
{
    protected override void Dress()
    {
        ShopCards.Hero(Node, titleText, goodsView, priceText);
        // Passes the text's key, not the text itself.
        Node.Add(ShopCards.Tag(new LanguageText(Look.Small, nameof(LanguageScript.OneTimeOfferHeader))));
    }
}

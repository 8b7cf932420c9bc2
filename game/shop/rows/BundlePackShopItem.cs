/*
 * Sells one bundle through PackShopItem; its type is counted on from BUNDLE1, so size 2 gives
 * BUNDLE3.
 */
using codesubmodule;

/// <param name="size">0 to 3.</param>
public sealed class BundlePackShopItem(int size) : PackShopItem(ShopItemType.BUNDLE1 + size, Products.Bundles[size].Id, Products.Bundles[size].Price)
{
    protected override void Dress() => ShopCards.Pack(Node, size, titleText, goodsView, priceText);
}

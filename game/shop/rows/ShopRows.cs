/// <summary>A fresh set of all the rows that the shop can have.</summary>
public sealed class ShopRows
{
    public readonly ShopItem starterPackItem = new StarterPackShopItem();
    /// <summary>
    /// The index in Products.Bundles becomes the row's size, so a fifth bundle would run past
    /// BUNDLE4 into PRO.
    /// </summary>
    public readonly ShopItem[] bundleItems = [.. Products.Bundles.Select(static (_, size) => new BundlePackShopItem(size))];
    public readonly ShopItem[] gemItems = [.. Products.CoinPacks.Select(static (_, size) => new GemShopItem(size))];
    public readonly ShopItem[] rocketItems = [.. Products.RocketPacks.Select(static (_, size) => new RocketShopItem(size))];
    public readonly ShopItem proItem = new PROShopItem(), noadItem = new NoAdShopItem(), inviteFriendItem = new InviteFriendNewShopItem();

    /// <summary>
    /// Each read makes a new array, but of the same rows, so changes to a row are seen through
    /// either. A new kind of row must be added here too.
    /// </summary>
    public ShopItem[] All => [starterPackItem, .. bundleItems, .. gemItems, .. rocketItems, proItem, noadItem, inviteFriendItem];
}

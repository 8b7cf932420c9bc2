/*
 * Registers the fixed products with IAPManager as the object is created: coin and rocket packs,
 * the removal of ads, the club and the golden spin. Each BrioProduct pairs an id, a kind and a
 * price with the action that grants its goods. The pack lists in Products become one product per
 * row, and their grants pass through Give, which books the goods as a shop purchase.
 */
using Brio.Tavik.Core;
using Brio.Tavik.IAP;
using Lumo;
using static MainTutorialController;

/// <summary>The fixed catalogue. It registers before the shop does: only its rockets come with the tutorial's mark, without which none fly.</summary>
public sealed class TavikIAPInit : Kept<TavikIAPInit>
{
    protected override void OnCreate() => SetProducts();

    public static void SetProducts() => IAPManager.Register(
    [
        .. Products.CoinPacks.Select(static pack => new BrioProduct(pack.Id, ProductType.Consumable, pack.Price, () => increaseCoin(pack.Amount))),
        new(Products.RemoveAds, ProductType.NonConsumable, Products.RemoveAdsPrice, UserData.SetNoAds),
        .. Products.RocketPacks.Select(static pack => new BrioProduct(pack.Id, ProductType.Consumable, pack.Price, () =>
        {
            // Bought rockets settle the free-rocket tutorial too, and its mark is set before the
            // rockets are handed over.
            SetDone(Tutorials.FreeRocketTutorial);
            increaseRocket(pack.Amount);
        })),
        new(Products.Club, ProductType.Subscription, Products.ClubPrice, ProPopupController.Join),
        new(Products.GoldenSpin, ProductType.Consumable, Products.GoldenSpinPrice, AddGoldenSpin),
    ]);

    public static void increaseCoin(int coin) => Give(ItemType.GEM, coin);

    public static void increaseRocket(int rocket) => Give(ItemType.ROCKET, rocket);

    public static void increaseHammer(int hammer) => Give(ItemType.HAMMER, hammer);

    public static void increaseHint(int hint) => Give(ItemType.HINT, hint);

    public static void increaseFreeSpin(int spin) => Give(ItemType.SPIN, spin);

    public static void AddGoldenSpin() => WheelSave.GoldenSpins++;

    private static void Give(ItemType type, int amount) => RewardAnimationHelper.GiveRewards(type, amount, "shop", CoinIncreaseSource.Purchase);
}

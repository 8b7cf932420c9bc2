using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Brio.Tavik.IAP;
using Brio.Tavik.Tools;
using static MainTutorialController;

/// <summary>The products whose goods are remote values. They are read once for the run, so that what is shown is what is granted.</summary>
public sealed partial class ShopHelper
{
    private readonly Dictionary<string, JsonObject>? starterPack = RC.starter_pack.GetJsonDictionary();
    private readonly Dictionary<string, JsonObject>? totalBundlePack = RC.shop_bundle_v2.GetJsonDictionary();

    /// <summary>The coins that come with the one-time offer of no ads; null if the remote record has no usable amount.</summary>
    public int? NoAdsCoins { get; } = Goods.Number(RC.noad_popup_variant_parameter.GetJsonDictionary(), "gem_amount") is > 0 and var coins ? coins : null;

    /// <summary>Null if the remote record is unusable.</summary>
    public Goods? StarterGoods => Goods.OfStarterPack(starterPack);

    /// <param name="index">0 to 3.</param>
    /// <returns>Null if the remote record is unusable.</returns>
    public Goods? BundleGoods(int index) => Goods.OfBundle(Bundle(index));

    public bool IsBundleOffered(int index) => BundleGoods(index) is not null && Goods.Number(Bundle(index), "enable") == 1;

    /// <summary>What is sold without a row of the shop.</summary>
    public List<BrioProduct> SetOtherProducts() =>
    [
        new(Products.GoldenSpin, ProductType.Consumable, Products.GoldenSpinPrice, TavikIAPInit.AddGoldenSpin),
        new(Products.Club, ProductType.Subscription, Products.ClubPrice, ProPopupController.Join),
        new(Products.ClubTrial, ProductType.Subscription, Products.ClubPrice, ProPopupController.Join) { FreeTrial = true },
        new(Products.RemoveAdsWithCoins, ProductType.NonConsumable, 6.99f, GrantNoAdsWithCoins),
        new(Products.RemoveAdsDiscounted, ProductType.NonConsumable, 3.99f, UserData.SetNoAds),
        new(Products.RemoveAdsWithCoinsCheaper, ProductType.NonConsumable, 4.99f, GrantNoAdsWithCoins),
    ];

    private Dictionary<string, JsonObject>? Bundle(int index) => totalBundlePack?.GetValueOrDefault($"bundlePack{index + 1}").DictValue;

    private void GrantNoAdsWithCoins()
    {
        UserData.SetNoAds();
        if (NoAdsCoins is { } coins) RewardAnimationHelper.GiveRewards(ItemType.GEM, coins, "noad_multiple", CoinIncreaseSource.Offer);
    }

    private void GrantStarterPack()
    {
        PlayerPrefsManager.SetStarterPackPurchased(1);
        StarterGoods!.Give();
        SetDone(Tutorials.EarlyHammerTutorial);
        SetDone(Tutorials.HintTutorial);
        FortuneWheelHelper.UpdateTexts();
    }

    private void GrantBundle(int index)
    {
        BundleGoods(index)!.Give();
        SetDone(Tutorials.EarlyHammerTutorial);
        SetDone(Tutorials.FreeRocketTutorial);
    }
}

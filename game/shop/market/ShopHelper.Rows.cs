/*
 * Turns a row's type into the model that tells the row its texts, whether it is offered, and what
 * a purchase or a tap does. ShopController asks GetShopItemModel for these, once for the products
 * it registers and again for each row at every opening. Conditions such as IsStarterPackOffered
 * are read while the model is made, so a model keeps the answer of that moment and a change shows
 * only in a new one.
 */
using Brio.Tavik.Core;
using codesubmodule;

/// <summary>What each row of the shop shows and does.</summary>
public sealed partial class ShopHelper
{
    /// <summary>
    /// Without invite parameters this is false; the activation level itself already counts as
    /// reached.
    /// </summary>
    public static bool IsInviteOffered => RemoteClasses.instance.inviteFriendParameters is { isActive: not 0 } invite
        && PlayerPrefsManager.GetLevel() >= invite.activationLevel && InviteFriend.IsAvailable;

    public bool IsStarterPackOffered =>
        StarterPackPopupControl.IsOnSale(starterPack) && UserData.GetProgress() >= Goods.Number(starterPack, "starting_level");

    /// <summary>
    /// Takes 0 to 3 and throws for anything else. The array is made at each call, so it holds the
    /// texts as they are now.
    /// </summary>
    public static string BundleTitle(int index) =>
        new[] { LanguageScript.BundleText, LanguageScript.BundleText2, LanguageScript.BundleText3, LanguageScript.BundleText4 }[index];

    /// <summary>
    /// Packs and coins are granted through purchaseCallback, while the club and invite rows sell
    /// nothing here and only open a popup through clickButtonAction. The bundle types must stay
    /// consecutive in the enum, because subtracting BUNDLE1 gives the index: BUNDLE1 becomes 0.
    /// </summary>
    public ShopItemModel GetShopItemModel(ShopItemType type) => type switch
    {
        ShopItemType.GEM => new GemShopItemModel
        {
            bonusText = LanguageScript.BonusIncludedText, afterPurchaseCallback = AfterPurchaseCallback, purchaseCallback = TavikIAPInit.increaseCoin,
        },
        ShopItemType.ROCKET => new RocketShopItemModel { afterPurchaseCallback = AfterPurchaseCallback, purchaseCallback = TavikIAPInit.increaseRocket },
        ShopItemType.STARTERPACK => new PackShopItemModel
        {
            titletext = LanguageScript.StarterPackText, goods = StarterGoods, statusControl = IsStarterPackOffered,
            afterPurchaseCallback = AfterPurchaseCallback, purchaseCallback = GrantStarterPack,
        },
        >= ShopItemType.BUNDLE1 and <= ShopItemType.BUNDLE4 => BundleModel(type - ShopItemType.BUNDLE1),
        ShopItemType.PRO => new PROShopItemModel
        {
            priceText = LanguageScript.ViewText, statusControl = !UserData.HasPro(),
            clickButtonAction = static () => PopupManager.instance.OpenProPopup(ProPopupOpenScene.Shop, fromShop: true),
        },
        ShopItemType.NOAD => new NoAdShopItemModel
        {
            titletext = LanguageScript.RemoveAdsText, infoText = LanguageScript.RemoveAdsDescriptionText,
            statusControl = !UserData.HasPro() && !UserData.HasNoAds() && !UserData.HasTempNoAds(), purchaseCallback = UserData.SetNoAds,
        },
        ShopItemType.INVITEFRIEND => new InviteFriendNewShopItemModel
        {
            headerText = LanguageScript.InviteFriendHeader, infoText = LanguageScript.InviteFriendDescriptionText, buttonText = LanguageScript.InviteText,
            statusControl = IsInviteOffered, clickButtonAction = static () => PopupManager.instance.OpenInviteFriendPanel(),
        },
        _ => new GemShopItemModel(),
    };

    /// <summary>
    /// The same index picks title, goods, status and grant, and the callback keeps it for a
    /// purchase that ends later.
    /// </summary>
    private PackShopItemModel BundleModel(int index) => new()
    {
        titletext = BundleTitle(index), goods = BundleGoods(index), statusControl = IsBundleOffered(index),
        afterPurchaseCallback = AfterPurchaseCallback, purchaseCallback = () => GrantBundle(index),
    };
}

/*
 * Puts the game into one state of the shop, the club or an offer per view and leaves it on the
 * screen. Many views pass an action to Open, which starts the menu at level 45, performs the
 * action and lets the game run on. The private OpenShop is that same path with ShopRun.OpenShop as
 * its action, and the sheet views carry on from there. Views that need another level or steps of
 * their own start the menu themselves.
 */
using Brio.Tavik.Core;
using Lumo;

/// <summary>The market, the store's sheet, the club and the offers.</summary>
public static class ShopViews
{
    private static PopupManager Hub => PopupManager.instance;

    [View(AllSizes = true)]
    public static void ShopOffers() => OpenShop();

    [View]
    public static void ShopCoinsOverLevel()
    {
        Gallery.StartAtMenu(level: 12);
        ShellRun.PlayLevel();
        LevelRun.Run(1);
        ShopRun.OpenShop();
        ShopRun.ScrollTo(ShopRun.Shop.rows.gemItems[0].Node);
    }

    [View]
    public static void ShopExtras()
    {
        Gallery.StartAtMenu(level: 45);
        ShopRun.OpenShop();
        var invite = ShopHelper.instance.GetShopItemModel(codesubmodule.ShopItemType.INVITEFRIEND);
        // Without a server it is not on offer.
        invite.statusControl = true;
        // The shop is already open when the flag changes, so the row is initialised again from the
        // changed model.
        ShopRun.Shop.rows.inviteFriendItem.Init(invite);
        LevelRun.Run(0.1f);
        ShopRun.ScrollTo(ShopRun.Shop.rows.noadItem.Node);
    }

    [View]
    public static void ShopSheet()
    {
        OpenShop();
        // Ask requests and waits but answers nothing, so the sheet is still open when the view
        // ends.
        ShopRun.Ask(Products.ClubTrial);
    }

    [View]
    public static void ShopSheetOfCoins()
    {
        OpenShop();
        ShopRun.Ask(Products.CoinPacks[2].Id);
    }

    [View]
    public static void ShopSheetRefusal()
    {
        OpenShop();
        // Goes offline only once the shop is open, so that it is the request which meets the
        // refusal.
        ServiceSettings.Use("""{"online": false}""");
        ShopRun.Ask(Products.RemoveAds);
    }

    [View(AllSizes = true)]
    public static void ShopClaim()
    {
        OpenShop();
        ShopRun.Press(ShopRun.Shop.rows.bundleItems[1].Node);
        ShopRun.Answer("Buy");
        // Answer has already waited 0.6 after its tap; with 1.2 more the view ends about 1.8 after
        // Buy.
        LevelRun.Run(1.2f);
    }

    [View(AllSizes = true)]
    public static void ShopOlderPanel()
    {
        Gallery.StartAtMenu(level: 45);
        // ShopRun.OpenShop would set the progress, but this view goes round it.
        UserData.SetProgress(45);
        ShellRun.PlayLevel();
        ShopScript.instance!.OpenShop(ShopScript.FadeTime, logClosest: true);
        LevelRun.Run(1);
    }

    [View(AllSizes = true)]
    public static void ClubWeekly() => Open(static () => Hub.OpenProPopup(ProPopupOpenScene.Shop));

    [View]
    public static void ClubTrial() => Open(static () => Hub.OpenProTrialPopup(ProPopupOpenScene.MenuStart));

    [View]
    public static void ClubGift() => Open(static () => Hub.OpenProPopupClaim());

    [View]
    public static void ClubInfo() => Open(static () => Hub.OpenProInfoPopup());

    /// <summary>
    /// SetPro opens no popup; the player becomes a member while the menu is already up.
    /// </summary>
    [View]
    public static void ClubMemberMenu() => Open(UserData.SetPro);

    [View(AllSizes = true)]
    public static void OfferStarterPack() => Open(static () => Hub.OpenStarterPackPopup());

    [View]
    public static void OfferNoAds() => Open(static () => Hub.OpenNoadPopup());

    [View]
    public static void OfferNoAdsDiscounted() => Open(static () => Hub.OpenDiscountedNoadPopup());

    [View]
    public static void OfferNoAdsWithCoins() => Open(static () => Hub.OpenMultipleNoadPopup());

    [View]
    public static void OfferRockets() => Open(static () =>
    {
        ShellRun.PlayLevel();
        Hub.OpenRocketBuyPopup();
    });

    private static void OpenShop() => Open(ShopRun.OpenShop);

    private static void Open(Action open)
    {
        Gallery.StartAtMenu(level: 45);
        open();
        LevelRun.Run(1);
    }
}

using System.Globalization;
using Brio.Tavik.GameData;
using Brio.Tavik.IAP;

/// <summary>The popups of the offers.</summary>
public sealed partial class PopupManager
{
    private StarterPackPopupScript? starterPackPopup;
    private RemoveAdsPopupScript? removeAdsPopup;
    private DiscountedNoadPopupScript? discountedNoadPopup;
    private MultipleRemoveAdsPopupScripot? multipleNoadPopup;
    private RocketShopPopupScript? rocketShopPopup;

    /// <summary>Which offer to remove ads is made; null if the remote record doesn't say.</summary>
    internal static int? NoAdsVariant => Goods.Number(RC.noad_popup_variant_parameter.GetJsonDictionary(), "variant");

    // ---- the starter pack --------------------------------------------------------------------------------------

    public bool StarterPackPopupActive() => starterPackPopup is { Live: true };

    /// <returns>It was open.</returns>
    public bool CloseStarterPackPopupFromGame()
    {
        if (starterPackPopup is not { Live: true, Closing: false }) return false;
        starterPackPopup.Close();
        return true;
    }

    public void OpenStarterPackPopup()
    {
        if (ShopHelper.instance.StarterGoods is not { } goods) return;
        var popup = View(ref starterPackPopup);
        OpenShopHolder();
        OpenFadePanel(0);
        popup.Open(SetStarterPackPopupModel(goods));
    }

    public StarterPackPopupModel SetStarterPackPopupModel(Goods goods)
    {
        var record = RC.starter_pack.GetJsonDictionary() ?? [];
        var multiplier = record.GetValueOrDefault("discount_multiplier").StringValue;
        return new()
        {
            headerText = BrioUtils.Upper(LanguageScript.StarterPackText),
            badgeText = multiplier is null ? "" : LanguageScript.ValentinePopupValue.Replace("%@", multiplier),
            productID = Products.StarterPack,
            activate_event = record.GetValueOrDefault("activate_event").StringValue ?? "",
            goods = goods,
            afterCloseCallback = CloseOfferWithCoins,
            afterPurchaseCallback = static () =>
            {
                ShopHelper.instance.AfterPurchaseCallback();
                Balances.ShowCoins();
            },
        };
    }

    // ---- no ads ------------------------------------------------------------------------------------------------

    public void OpenNoadPopup()
    {
        var popup = View(ref removeAdsPopup);
        OpenFadePanel(0);
        popup.Open(SetRemoveAdsPopupModel());
    }

    public RemoveAdsPopupModel SetRemoveAdsPopupModel() => new()
    {
        productId = Products.RemoveAds,
        headerText = BrioUtils.Upper(LanguageScript.RemoveAdsText),
        infoText = LanguageScript.RemoveAdsDescriptionText,
        buyText = IAPManager.GetPriceText(Products.RemoveAds),
        afterCloseCallback = CloseFadePanel,
        afterPurchaseCallback = SoundManager.instance.PurchaseComplete,
    };

    public void OpenDiscountedNoadPopup()
    {
        var popup = View(ref discountedNoadPopup);
        OpenFadePanel(0);
        popup.Open();
    }

    public void OpenMultipleNoadPopup()
    {
        var popup = View(ref multipleNoadPopup);
        OpenShopHolder();
        OpenFadePanel(0);
        popup.Open(SetMultipleRemoveAdsPopupModel());
    }

    public MultipleRemoveAdsPopupModel SetMultipleRemoveAdsPopupModel()
    {
        var (product, share) = NoAdsVariant == 3 ? (Products.RemoveAdsWithCoinsCheaper, 0.6) : (Products.RemoveAdsWithCoins, 0.72);
        var oldPrice = IAPManager.GetPrice(product) / share;
        // Turkish counts with the singular.
        var coins = BrioUtils.Upper(PlayerPrefsManager.GetLang() == "Turkish" ? LanguageScript.GemText : LanguageScript.GemsText);
        return new()
        {
            productId = product,
            headerText = BrioUtils.Upper(LanguageScript.OneTimeOfferHeader),
            removeadsText = BrioUtils.Upper(LanguageScript.RemoveAdsText),
            coinText = $"{BrioUtils.SeperateThausand(ShopHelper.instance.NoAdsCoins ?? 0)} {coins}",
            discountedPriceText = string.Create(CultureInfo.InvariantCulture, $"{oldPrice:F2} {IAPManager.GetCurrencyCode(product)}"),
            buyText = IAPManager.GetPriceText(product),
            afterCloseCallback = CloseOfferWithCoins,
            afterPurchaseCallback = static () =>
            {
                SoundManager.instance.PurchaseComplete();
                Balances.ShowCoins();
            },
        };
    }

    // ---- rockets -----------------------------------------------------------------------------------------------

    public void OpenRocketBuyPopup()
    {
        if (GameplayComponentHolder.instance is not { } level) return;
        var popup = View(ref rocketShopPopup);
        OpenFadePanel(0);
        SceneLogger.LogScreen(SceneLoggerEnum.ROCKETPOPUP);
        popup.Open(SetRocketShopPopupModel());
        level.menuButton.interactable = false;
    }

    public RocketShopPopupModel SetRocketShopPopupModel() => new()
    {
        headerText = LanguageScript.FireworksText,
        afterCloseCallback = CloseRocketBuyPopup,
        purchaseCompleteSound = SoundManager.instance.PurchaseComplete,
    };

    public void CloseRocketBuyPopup()
    {
        CloseFadePanel();
        if (GameplayComponentHolder.instance is { } level) level.menuButton.interactable = true;
        SceneLogger.BackPressed();
    }

    /// <summary>An offer for which the coin button was lifted above the dim has closed.</summary>
    private void CloseOfferWithCoins()
    {
        CloseShopHolder();
        CloseFadePanel();
    }
}

/*
 * Opens the offer popups and builds the models that they show. An Open method gets its popup from
 * View through that popup's field and passes it a fresh model with texts and callbacks; the
 * discounted popup is the exception and is opened without one. Prices come from IAPManager, goods
 * and coin amounts from ShopHelper, and the variant of the no-ads offer from a remote record.
 */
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
        // A popup that is already on its way out counts as not open, so the caller gets false and
        // no second close is started.
        if (starterPackPopup is not { Live: true, Closing: false }) return false;
        starterPackPopup.Close();
        return true;
    }

    public void OpenStarterPackPopup()
    {
        // Without goods there is nothing to sell, and the call ends before View is asked for a
        // popup.
        if (ShopHelper.instance.StarterGoods is not { } goods) return;
        View(ref starterPackPopup, coins: DrawOrder.AboveDim).Open(SetStarterPackPopupModel(goods));
    }

    public StarterPackPopupModel SetStarterPackPopupModel(Goods goods)
    {
        // A missing record becomes an empty one, so the lookups below find nothing and the model
        // falls back to empty texts.
        var record = RC.starter_pack.GetJsonDictionary() ?? [];
        // Null leaves the badge text empty, and StarterPackPopupScript then hides the badge.
        var multiplier = record.GetValueOrDefault("discount_multiplier").StringValue;
        return new()
        {
            headerText = BrioUtils.Upper(LanguageScript.StarterPackText),
            badgeText = multiplier is null ? "" : LanguageScript.ValentinePopupValue.Replace("%@", multiplier),
            productID = Products.StarterPack,
            activate_event = record.GetValueOrDefault("activate_event").StringValue ?? "",
            goods = goods,
            afterPurchaseCallback = static () =>
            {
                ShopHelper.instance.AfterPurchaseCallback();
                Balances.ShowCoins();
            },
        };
    }

    // ---- no ads ------------------------------------------------------------------------------------------------

    public void OpenNoadPopup() => View(ref removeAdsPopup).Open(SetRemoveAdsPopupModel());

    public RemoveAdsPopupModel SetRemoveAdsPopupModel() => new()
    {
        productId = Products.RemoveAds,
        headerText = BrioUtils.Upper(LanguageScript.RemoveAdsText),
        infoText = LanguageScript.RemoveAdsDescriptionText,
        buyText = IAPManager.GetPriceText(Products.RemoveAds),
        afterPurchaseCallback = SoundManager.instance.PurchaseComplete,
    };

    public void OpenDiscountedNoadPopup() => View(ref discountedNoadPopup).Open();

    public void OpenMultipleNoadPopup() => View(ref multipleNoadPopup, coins: DrawOrder.AboveDim).Open(SetMultipleRemoveAdsPopupModel());

    public MultipleRemoveAdsPopupModel SetMultipleRemoveAdsPopupModel()
    {
        // Variant 3 picks the product with the share 0.6, any other value the one with 0.72. The
        // share is the part of the old price that is still paid: 7.20 / 0.72 and 6.00 / 0.6 both
        // give an old price of 10.00.
        var (product, share) = NoAdsVariant == 3 ? (Products.RemoveAdsWithCoinsCheaper, 0.6) : (Products.RemoveAdsWithCoins, 0.72);
        var oldPrice = IAPManager.GetPrice(product) / share;
        // Turkish counts with the singular, and so does Arabic beyond ten.
        var coins = BrioUtils.Upper(PlayerPrefsManager.GetLang() is "Turkish" or "Arabic" ? LanguageScript.GemText : LanguageScript.GemsText);
        // The old price is worked out here, so it is written with an invariant decimal point and
        // the currency code, while the buy text is taken as IAPManager gives it.
        return new()
        {
            productId = product,
            headerText = BrioUtils.Upper(LanguageScript.OneTimeOfferHeader),
            removeadsText = BrioUtils.Upper(LanguageScript.RemoveAdsText),
            coinText = $"{BrioUtils.SeperateThausand(ShopHelper.instance.NoAdsCoins ?? 0)} {coins}",
            discountedPriceText = string.Create(CultureInfo.InvariantCulture, $"{oldPrice:F2} {IAPManager.GetCurrencyCode(product)}"),
            buyText = IAPManager.GetPriceText(product),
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
        // Without a level there is no menu button to lock, and nothing opens.
        if (GameplayComponentHolder.instance is not { } level) return;
        SceneLogger.LogScreen(SceneLoggerEnum.ROCKETPOPUP);
        View(ref rocketShopPopup).Open(SetRocketShopPopupModel());
        // Stays locked until the popup's close action, CloseRocketBuyPopup, unlocks it.
        level.menuButton.interactable = false;
    }

    public RocketShopPopupModel SetRocketShopPopupModel() => new()
    {
        headerText = LanguageScript.FireworksText,
        afterCloseCallback = CloseRocketBuyPopup,
        purchaseCompleteSound = SoundManager.instance.PurchaseComplete,
    };

    public static void CloseRocketBuyPopup()
    {
        // The level may have gone since the popup opened, so it is looked up again; the step back
        // is logged either way.
        if (GameplayComponentHolder.instance is { } level) level.menuButton.interactable = true;
        SceneLogger.BackPressed();
    }
}

/*
 * Builds the model for the weekly and the trial offer from the remote gift, the language and the
 * active scene. Both go through Build and differ in type, product and button text. Building has a
 * side effect: it sets ProPopupController.Promised, from which Join later takes the gift. The
 * model's AfterPurchase then updates whichever shop view is there.
 */
using Brio.Tavik.Core;
using Brio.Tavik.IAP;
using Brio.Tavik.Monetization;
using Lumo;

/// <summary>Builds the models of the club's sales popups.</summary>
public static class ProPopupHelper
{
    public const string ClubName = "LUMO CLUB";

    /// <summary>
    /// The button text is just the period here, as the popup puts the price before it; the trial's
    /// text fills the button alone.
    /// </summary>
    public static ProPopupModel SetProPopupModel(ProPopupOpenScene scene, bool fromShop) =>
        Build(ProPopupType.pro_popup, Products.Club, BrioUtils.Upper(LanguageScript.WeeklyText), scene, fromShop);

    public static ProPopupModel SetTrialProPopupModel(ProPopupOpenScene scene, bool fromShop) =>
        Build(ProPopupType.trial_pro_popup, Products.ClubTrial, LanguageScript.StartFreeTrialText, scene, fromShop);

    private static ProPopupModel Build(ProPopupType type, string productId, string buyText, ProPopupOpenScene scene, bool fromShop)
    {
        var sounds = SoundManager.instance;
        // The gift is read once, and the same pair is both stored and shown. With two reads, a
        // fetch in between could make the promise differ from the text.
        var (coins, rockets) = (ProPopupController.Promised = ProPopupController.Gift).Value;
        // Over a level the popup has to hide the banner and bring it back, and it skips the extra
        // opening sound. Opened from the shop, or in another scene, it leaves both banner actions
        // null.
        var overLevel = Scenes.Active == GameScene.Name && !fromShop;
        // Turkish counts with the singular.
        var turkish = PlayerPrefsManager.GetLang() == "Turkish";
        return new()
        {
            afterPurchaseCallback = AfterPurchase,
            enableBanner = overLevel ? static () => Ads.Banner.Show() : null,
            disableBanner = overLevel ? static () => GameMenuController.instance?.DestroyBanner() : null,
            popupOpenSound = sounds.SlideIn,
            popupSpesificOpenSound = overLevel ? null : sounds.ProPopupOpen,
            popupCloseSound = sounds.SlideOut,
            clickSound = sounds.Click,
            productId = productId,
            benefitsText = BrioUtils.Upper(LanguageScript.BenefitsText),
            dailybadgeText = BrioUtils.Upper(LanguageScript.DailyText),
            coinAmountText = "x" + BrioUtils.SeperateThausand(coins),
            rocketAmountText = "x" + BrioUtils.SeperateThausand(rockets),
            coinText = turkish ? BrioUtils.Upper(LanguageScript.GemText) : LanguageScript.GemsText,
            rocketText = turkish ? BrioUtils.Upper(LanguageScript.FireworkText) : LanguageScript.FireworksText,
            noadText = LanguageScript.RemoveAdsText,
            badgeText = BrioUtils.Upper(LanguageScript.BadgeText),
            backgroundText = BrioUtils.Upper(LanguageScript.SpecialBackgroundText),
            buyText = buyText,
            trialInfoText = LanguageScript.FreeTrialText.Replace("%@", IAPManager.GetPriceText(Products.ClubTrial)),
            featureText = LanguageScript.ProText,
            coinInfoText = LanguageScript.ProText2,
            noadInfoText = LanguageScript.ProText1,
            badgeInfoText = LanguageScript.ProText3,
            backgroundInfoText = LanguageScript.ProText4,
            subsText = LanguageScript.ProMembershipText,
            privacyNormalText = LanguageScript.PrivacyPolicyText,
            privacyURL = TavikData.Instance.PrivacyPolicy,
            popupType = type,
            popupOpenScene = scene,
            arabicControl = BrioUtils.IsItWeirdLanguage(),
        };
    }

    private static void AfterPurchase()
    {
        // The club is also offered outside the shop, so there may be no shop popup to tell.
        ShopPopupScript.instance?.ProPurchaseCallback();
        // Just one of the two branches runs: an open ShopScript panel handles the success itself,
        // otherwise the celebration is started directly.
        if (ShopScript.instance is { IsOpen: true } olderPanel) olderPanel.SubscriptionCallback(IAPAttemptResult.Succeeded);
        else ShopScript.CelebratePurchase();
    }
}

using Brio.Tavik.Core;
using Brio.Tavik.IAP;
using Brio.Tavik.Monetization;
using Lumo;

/// <summary>The first shop, a panel that only testers still open. Both scenes have one; it also knows whether any shop is open.</summary>
public sealed partial class ShopScript : SceneSingleton<ShopScript>
{
    /// <summary>Item numbers: what <see cref="ButtonCallback"/> takes.</summary>
    public const int NoAdsItem = 0, FirstCoinItem = 1;

    public static readonly int ClubItem = FirstCoinItem + Products.CoinPacks.Length, StarterItem = ClubItem + 1;
    public static readonly int FirstRocketItem = StarterItem + 1, FirstBundleItem = FirstRocketItem + Products.RocketPacks.Length;

    public const float FadeTime = 0.3f;

    /// <summary>Game seconds for which the way back rests after a purchase of coins or rockets.</summary>
    private const float BackRest = 2.75f;

    private static readonly string[] itemids =
    [
        Products.RemoveAds, .. Products.CoinPacks.Select(static pack => pack.Id), Products.Club, Products.StarterPack,
        .. Products.RocketPacks.Select(static pack => pack.Id), .. Products.Bundles.Select(static pack => pack.Id),
    ];

    private Tween? _fade;

    /// <summary>This panel is open; false from the moment that it begins to close.</summary>
    public bool IsOpen { get; private set; }

    /// <summary>The player is in this panel or in the shop.</summary>
    public bool isShopPanelOpen => IsOpen || ShopPopupScript.instance is { IsOpen: true };

    protected override void OnCreate() => instance = this;

    // The first scene with a shop registers its products, so that purchases from an earlier run arrive.
    protected override void OnStart() => _ = ShopHelper.instance;

    // ---- opening and closing -----------------------------------------------------------------------------------

    /// <param name="logClosest">The section at the top is recorded as the screen.</param>
    public void OpenShop(float time, bool logClosest)
    {
        if (CoinAnimationController.instance.isAnimActive) return;
        shop ??= Build();
        InfoMessageController.instance.HideInfoPanel();
        if (PopupManager.instance.TopPopup is HippoExtraWordPopupScript extraWords) extraWords.Close();
        SoundManager.instance.Click();
        if (Scenes.Active == GameScene.Name) Ads.Banner.Hide();
        shop.SetAsLastSibling();
        shop.Alpha = 0;
        IsOpen = shop.Active = shop.TakesTouches = true;
        _fade?.Stop();
        _fade = shop.FadeTo(1, time).Ease(Ease.Linear);
        UpdateShopCoinText();
        FogAnimation();
        SceneLogger.LogScreen(SceneLoggerEnum.SHOP);
        if (logClosest) LogClosestScene();
    }

    /// <summary>Closes the club's popup if that stands over the panel, else the panel.</summary>
    public void CloseShop(float time)
    {
        if (!PopupManager.instance.CloseProPopup()) CloseIfOpen(time);
    }

    /// <returns>It was open.</returns>
    public bool CloseIfOpen(float time = FadeTime)
    {
        if (!IsOpen) return false;
        IsOpen = shop!.TakesTouches = false;
        if (Scenes.Active == GameScene.Name) Ads.Banner.Show();
        if (time > 0.01f) SoundManager.instance.Click();
        _fade?.Stop();
        _fade = shop.FadeTo(0, time).Ease(Ease.Linear).OnDone(() => shop.Active = false);
        SceneLogger.BackPressed();
        return true;
    }

    public void LogClosestScene() => shopSceneLogger?.LogNearest();

    public static void PrivacyButtonClicked()
    {
        SoundManager.instance.Click();
        Services.Device.OpenLink(TavikData.Instance.PrivacyPolicy);
    }

    public void FogAnimation()
    {
        foreach (var (i, fog) in _fogs.Index())
        {
            var (speed, width) = (i % 2 == 0 ? -50 : 30, fog.Node.Size.X);
            var start = Scenes.Active == MenuScene.Name ? fog.Node.AnchoredPosition : new(width * FogStarts[i].Share, FogStarts[i].Y);
            fog.Move(start.X, start.Y, speed, Math.Sign(speed) * (width + Stage.Size.X) / 2);
        }
    }

    // ---- buying ------------------------------------------------------------------------------------------------

    /// <summary>A tap on the row of an item.</summary>
    public void ButtonCallback(int item)
    {
        SoundManager.instance.Click();
        if (ConnectionManager.instance.WarnIfNoInternet(WarningType.SHOP)) return;
        if (item == ClubItem) SubscriptionButton();
        else IAPManager.Buy(itemids[item], result => ItemCallback(item, result));
    }

    /// <summary>Buys no ads for a popup: the panel's row is left alone.</summary>
    public void NoAdPopupButton()
    {
        if (!ConnectionManager.instance.WarnIfNoInternet(WarningType.SHOP)) IAPManager.Buy(Products.RemoveAds, NoadCallBackRemoveAdPopup);
    }

    private void NoadCallBackRemoveAdPopup(IAPAttemptResult result)
    {
        OfferEvent.Log("noad", "popup", result);
        if (result == IAPAttemptResult.Succeeded) AfterPurchase();
    }

    /// <summary>The club was bought over the panel.</summary>
    public void SubscriptionCallback(IAPAttemptResult result)
    {
        if (result != IAPAttemptResult.Succeeded) return;
        PlayerPrefsManager.ResetProHint();
        HideProItem();
        HideRemoveAdsItem();
        AfterPurchase();
    }

    public void AfterPurchase()
    {
        CelebratePurchase();
        UpdateShopCoinText();
    }

    /// <summary>Sound and vibration, and all that the running scene shows of the player's goods anew.</summary>
    public static void CelebratePurchase()
    {
        ShopHelper.instance.AfterPurchaseCallback();
        MenuItemArranger.instance?.Arrange();
        MenuController.instance?.SetTexts();
        GameMenuController.instance?.updateCoin(animating: true);
    }

    public static void AfterPurchaseForPopups()
    {
        CelebratePurchase();
        v2Gameplay.WheelController.instance?.RearrangeLetters();
    }

    public static void ShowWaiting() => ShopHelper.instance.ShowWaiting();

    public static void HideWaiting() => ShopHelper.instance.HideWaiting();

    public void UpdateShopCoinText() => coinText.Text = BrioUtils.SeperateThausand(PlayerPrefsManager.GetCoin());

    public void HideRemoveAdsItem() => HideExtra(NoAdsItem);

    public void HideProItem() => HideExtra(ClubItem);

    private static void SubscriptionButton()
    {
        PopupManager.instance.OpenProPopup(ProPopupOpenScene.Shop, fromShop: true);
        SceneLogger.LogScreen(SceneLoggerEnum.PROPOPUP);
    }

    private void ItemCallback(int item, IAPAttemptResult result)
    {
        var row = Rows[item];
        if (item == NoAdsItem) OfferEvent.Log("noad", "shop", result);
        row.Get<StarterPackShopItemController>()?.StarterPackShopCallback(result);
        row.Get<ShopBundleController>()?.BundleShopCallback(result);
        if (result != IAPAttemptResult.Succeeded) return;
        if (item == NoAdsItem) HideRemoveAdsItem();
        else if (item != StarterItem && item < FirstBundleItem && row.ActiveInHierarchy)
        {
            backButton.Usable = false;
            CancelInvoke(EnableBack);
            Invoke(EnableBack, BackRest);
            row.Get<Animator>()!.Play(ClaimClip(item));
        }
        AfterPurchase();
    }

    private void EnableBack() => backButton.Usable = true;

    private void HideExtra(int item)
    {
        if (shop is null) return;
        Rows[item].Active = false;
        AvaibleExtrasCheck();
    }
}

using System.Collections;
using Brio.Tavik.Core;
using Brio.Tavik.IAP;
using codesubmodule;
using Lumo;
using v2Gameplay;

/// <summary>The shop's front: everyone who opens or closes it, in the menu or in a level, asks here.</summary>
public sealed partial class ShopHelper : Kept<ShopHelper>
{
    private readonly ShopController shopController = new();

    protected override void OnCreate()
    {
        _ = TavikIAPInit.instance;
        IAPManager.PurchaseRecovered += Balances.Show;
        UserData.AddProStatusListener(static _ => Balances.Show());
        shopController.GetShopItemModel = GetShopItemModel;
        shopController.otherProducts = SetOtherProducts();
        shopController.ProductInit();
    }

    public void OpenShop()
    {
        if (PopupManager.instance.shopHolder is not { } holder || ShopPopupScript.instance is { IsOpen: true }) return;
        GameController.instance?.butterflyController?.RemoveAllButterfly();
        InfoMessageController.instance.HideInfoPanel();
        var model = SetShopPopupModel();
        holder.Get<ShopCurtain>()!.HideScene();
        shopController.OpenShop(holder, PlayerPrefsManager.GetCoin(), model);
    }

    /// <summary>Closes the shop, or the testers' older panel.</summary>
    /// <returns>One of them was open.</returns>
    public bool CloseShop() => shopController.CloseShop() || ShopScript.instance?.CloseIfOpen() == true;

    public ShopPopupModel SetShopPopupModel() => new()
    {
        shopTextAnimation = CoinAnimationController.instance.OnlyShopTextAnimation,
        shopButton = SetCoinHolder(),
        titleText = LanguageScript.ShopText,
        gemRibbonText = LanguageScript.GemsText,
        rocketRibbonText = LanguageScript.FireworksText,
        extrasRibbonText = LanguageScript.ExtrasText,
        bannerStatus = Scenes.Active == GameScene.Name,
    };

    /// <summary>The running scene's coin button.</summary>
    public BrioButton? SetCoinHolder() => RewardAnimationHelper.GetShopHolder();

    /// <summary>Lets a purchase be heard and felt, and shows the boosters that came with it.</summary>
    public void AfterPurchaseCallback()
    {
        SoundManager.instance.PurchaseComplete();
        VibrationManager.AfterPurchaseVibrate();
        Balances.ShowBoosters();
    }

    /// <summary>Covers the scene while a request runs.</summary>
    public void ShowWaiting()
    {
        if (MenuController.instance?.waitingPanel is { } panel) panel.Active = true;
        GameAnimController.instance?.ShowFade();
        GameMenuController.instance?.openWait();
    }

    public void HideWaiting()
    {
        if (MenuController.instance?.waitingPanel is { } panel) panel.Active = false;
        GameMenuController.instance?.closeFade();
        GameMenuController.instance?.closeWAit();
    }

    /// <summary>Counts a label down and then the coin button up, which ends on the real balance.</summary>
    /// <param name="sourceTextControl">The label stays as it is.</param>
    public void CoinIncreaseAnimation(int amount, Label? sourceText, float time, float delay, bool sourceTextControl)
    {
        if (SetCoinHolder()?.text is { } counter) StartRoutine(MoveCoins(counter, ContentJson.Whole(counter.Text)));

        IEnumerator MoveCoins(Label target, int before)
        {
            if (!sourceTextControl && sourceText is not null)
            {
                yield return Count(sourceText, ContentJson.Whole(sourceText.Text), -amount);
                sourceText.Text = "0";
            }
            yield return Wait.Seconds(delay);
            yield return Count(target, before, amount);
            Balances.ShowCoins();
        }

        IEnumerator Count(Label label, int start, int change)
        {
            for (var share = 0f; share <= 1 && time > 0; share += Clock.Delta / time)
            {
                label.Text = BrioUtils.SeperateThausand(start + (int)(share * change));
                yield return null;
            }
        }
    }
}

using System.Collections;
using Brio.Tavik.GameData;
using Brio.Tavik.Monetization;
using Lumo;
using SkiaSharp;
using v2Gameplay;

/// <summary>The bar above the board with its coins and prices, and what its buttons and the boosters do.</summary>
public sealed partial class GameMenuController : SceneSingleton<GameMenuController>
{
    /// <summary>The shop is offered above this level.</summary>
    private const int LastLevelWithoutShop = 4;

    private const float SpinnerSize = 120;

    private Node? waiting;

    /// <summary>Coins of a gift that is paid but not yet claimed: the counter leaves them out.</summary>
    public int coinsHeldBack;

    /// <summary>What the hint button says, and so what a hint takes, whatever has changed since.</summary>
    public int HintPrice { get; private set; }

    private static GameplayComponentHolder Holder => GameplayComponentHolder.instance!;

    protected override void OnCreate()
    {
        instance = this;
        SplashScript.splashShown = true;
        SoundManager.instance.StopMusic();
        StartRoutine(ShowRocketButton());
    }

    private IEnumerator ShowRocketButton()
    {
        yield return Wait.Seconds(0.1f);
        OpenRocketHolder(false);
    }

    protected override void OnStart()
    {
        BackButtonController.instance!.blockBackButton = false;
        if (PlayerPrefsManager.IsBlueMode() && Stage.Find("Canvas/Background") is { } background) background.Add(new Shape(SKColors.Blue));
        GemSegmentationController.SetSegmentationType();
        Clock.Scale = 1;
        NotificationPopupController.NotificationReward();
        updateCoin(animating: false);
        updateHintPrice();
        Invoke(PlayStartingAudio, 0.2f);
        StartRoutine(RefreshHintPrice());
        ShopButton.Offer(Holder.shopButton, PlayerPrefsManager.GetLevel() > LastLevelWithoutShop);
    }

    public void PlayStartingAudio() => SoundManager.instance.GameStart();

    protected override void OnPause(bool paused)
    {
        if (!paused) ConnectionManager.instance.ShouldPunishUser(PunishmentType.WAIT);
    }

    // ---- numbers -----------------------------------------------------------------------------------------------

    /// <summary>Writes the coins; the coin may swell.</summary>
    public void updateCoin(bool animating)
    {
        Holder.shopButton.text.SetText(BrioUtils.SeperateThausand(Math.Max(0, PlayerPrefsManager.GetCoin() - coinsHeldBack)));
        if (!animating || Holder.shopButton.iconImage?.Node is not { } coin) return;
        coin.Scale = new(1);
        new Sequence(coin).Then(coin.ScaleTo(1.1f, 0.1f)).Then(coin.ScaleTo(1, 0.1f));
    }

    /// <summary>Writes what hint and hammer cost, and how many of them the player has.</summary>
    public void updateHintPrice()
    {
        Holder.hammerButton.text.SetText(BrioUtils.SeperateThausand(MegaHintController.GetHintPrice()));
        HintPrice = PlayerPrefsManager.GetHintPrice();
        Holder.hintButton.text.SetText(BrioUtils.SeperateThausand(HintPrice));
        var hammers = PlayerPrefsManager.GetHammerValue();
        Holder.hammerButton.currencyHolder!.Active = hammers > 0;
        Holder.hammerButton.currencyText!.SetText(BrioUtils.SeperateThausand(hammers));
        v2Gameplay.BoardController.instance?.InitHintContainers();
        Holder.rocketButton.Node.GetInChildren<RocketController>()?.ShowBalance();
    }

    /// <summary>The hint's price changes when a sale ends.</summary>
    private IEnumerator RefreshHintPrice()
    {
        var end = PlayerPrefsManager.HintSaleEnd;
        yield return Wait.Until(() => Clock.UtcNow >= end);
        updateHintPrice();
    }

    // ---- buttons -----------------------------------------------------------------------------------------------

    public void onHintClicked()
    {
        if (PlayerPrefsManager.GetCoin() >= HintPrice || PlayerPrefsManager.GetHintValue() > 0)
        {
            v2Gameplay.BoardController.instance!.getHint(isFree: false);
            return;
        }
        onShopClicked();
        Analytics.LogEvent("hint_to_shop");
    }

    public void onMegaHintClicked()
    {
        if (PlayerPrefsManager.GetCoin() >= MegaHintController.GetHintPrice() || PlayerPrefsManager.GetHammerValue() > 0)
        {
            MegaHintController.instance!.openLetterSelect();
            return;
        }
        Analytics.LogEvent("hammer_to_shop");
        onShopClicked();
    }

    public void onShopClicked()
    {
        if (PlayerPrefsManager.GetLevel() > LastLevelWithoutShop)
        {
            // Coins on their way are watched first.
            if (!CoinAnimationController.instance.isAnimActive) ShopHelper.instance.OpenShop();
            return;
        }
        InfoMessageController.instance.DisplayMessage(InfoMessageType.SHOPFIRSTLEVEL, "");
        // The coins that are missing.
        if (Holder.shopButton.slideAnimator is { isAnimating: false }) Movements.instance.tilt(Holder.shopButton.Node, 2, 0.3f);
    }

    /// <summary>The settings; when the level is over, the way home.</summary>
    public void OnMenuClicked()
    {
        if (AnimController.isInEndgameState) BackToMenu();
        else GameplaySettingsPopupHelper.instance?.OpenSettingsPopup();
    }

    /// <summary>A hint that has been paid for with a video.</summary>
    public void GetRewardedHint() => StartRoutine(GiveRewardedHint());

    private static IEnumerator GiveRewardedHint()
    {
        yield return Wait.Seconds(1);
        // A word is being spelled, the cards are changing, or the clue on top has no hidden letter left.
        while (!GameController.instance!.levelFinished && (Writer.instance!.letters.Count > 0 || !v2Gameplay.BoardController.instance!.getHint(isFree: true)))
            yield return null;
    }

    /// <summary>Shows the rockets' button if the player has any to fire in this level.</summary>
    /// <param name="control">Unused.</param>
    public void OpenRocketHolder(bool control)
    {
        var available = GameController.game!.isRocketEnable = CheckRocketStatus();
        var button = Holder.rocketButton;
        button.Node.Active = available;
        if (available) button.slideAnimator!.StartAnimation();
        else button.slideAnimator!.SendBack();
    }

    private static bool CheckRocketStatus() => RocketController.MayFire && PlayerPrefsManager.GetRocketValue() > 0;

    /// <summary>A tap on what darkens the level.</summary>
    public void FadePanelOnClick() => PopupManager.instance.FadePanelOnClick();

    public void DestroyBanner() => Ads.Banner.Hide();

    public void ActivateFadePanel() => PopupManager.instance.OpenFadePanel(0);

    public void DeactivateFadePanel() => PopupManager.instance.CloseFadePanel();

    // ---- waiting for something outside the game ----------------------------------------------------------------

    public void openWait()
    {
        if (waiting is null)
        {
            waiting = new Node("Waiting", Rect.Centre(SpinnerSize, SpinnerSize)) { new Node("Ring", Rect.Fill) { new Ring(Look.White, 12, 0.7f) } };
            Stage.Find("Canvas/Enviroment")?.Add(waiting);
        }
        waiting.Active = true;
        CancelInvoke(rotateWait);
        rotateWait();
    }

    private void rotateWait()
    {
        if (waiting is not { Active: true, Destroyed: false } spinner) return;
        Movements.instance.rotate(spinner.Children[0], 1440, 0, 4);
        Invoke(rotateWait, 4);
    }

    public void closeWAit()
    {
        if (waiting is not null) waiting.Active = false;
    }

    /// <summary>The level behind the shop is to be seen again.</summary>
    public void closeFade()
    {
        if (GameAnimController.instance?.fade is not { } fade) return;
        Movements.instance.startFadeOut(fade, 0.3f, 0);
        fade.BlocksTouches = false;
    }
}

/*
 * Reacts to GameController's events for a level's start and end. A new level brings in the buttons
 * and the wheel. A NORMAL level's end runs through endGame, endGameAnims and BringEndScreen to the
 * end screen and then StandardEndGamePopups; a DAILY one clears the scene by endGameAnims too but
 * opens the menu instead. The steps are separate timers, so their order rests on the numbers
 * alone, and a change to one delay has to be checked against the others.
 */
using System.Collections;
using System.Numerics;
using Brio.Tavik.GameData;
using Lumo;
using static MainTutorialController;

namespace v2Gameplay;

/// <summary>Shows and hides what stands round the board, and runs what follows the end of a level.</summary>
public sealed partial class AnimController : SceneSingleton<AnimController>
{
    /// <summary>One world unit above the place of the butterflies' reward. It moves from its anchors, which follow the window.</summary>
    private static readonly Vector2 Above = new(0, Stage.UnitsPerWorld);

    /// <summary>From a level's end until the next one begins.</summary>
    public static bool isInEndgameState;

    private static GameplayComponentHolder Holder => GameplayComponentHolder.instance!;

    private static ObjectHolder Objects => ObjectHolder.instance!;

    /// <summary>A gift that was opened in the level's last moment; what follows the level waits until its prizes are handed over.</summary>
    private static bool BoxIsOpen => PopupManager.instance.scaleHelper?.GetInChildren<GiftBoxPopup>() is { Live: true };

    protected override void OnCreate() => instance = this;

    protected override void OnStart()
    {
        // Subscribing waits for OnStart because GameController.instance has to be set by then.
        GameController.instance!.onNewGame += handleNewGame;
        GameController.instance.onGameEnd += handleGameEnd;
    }

    // ---- a level begins ----------------------------------------------------------------------------------------

    public void handleNewGame(Level level)
    {
        isInEndgameState = false;
        showButtons(level.mode);
        expandWheel();
    }

    /// <summary>The buttons that the level offers appear.</summary>
    public void showButtons(GameMode mode)
    {
        if (Objects.butterflyRewardArea is { } area)
        {
            area.AnchoredPosition = 1.3f * Above;
            area.MoveAnchoredTo(Vector2.Zero, 1).Delay(1);
        }
        if (mode != GameMode.DAILY) Objects.butterflyReward?.ShowWaitingPackage();
        if (mode == GameMode.DAILY) Holder.levelTitle.Node.Active = false;
        var level = PlayerPrefsManager.GetLevel();
        // Either is enough, so a player who has done the tutorial keeps the hammer even at a level
        // below firstLevel.
        Holder.hammerButton.Node.Active = level >= MegaHintController.firstLevel || Done(Tutorials.HammerTutorial);
        Holder.hintButton.Node.Active = Done(Tutorials.HintTutorial);
        Holder.eventInGameButton.Node.Active = WeeklyEventGameManager.RunsIn(mode);
        Show(Holder.hippoButton, PlayerPrefsManager.GetFirstExtra() || PlayerPrefsManager.GetThreeWordPopup() == 1);
        Show(Holder.rewardedButton, level >= RemoteClasses.instance.inGameRewardedVideoParams.minLevel);
        // Outside this case the button keeps the state it had; inside, it shows while there are
        // packages.
        if (mode == GameMode.NORMAL && PlayerPrefsManager.IsBonusButtonActive() && Objects.bonusWordButton is { } bonus)
            bonus.Active = BonusWordController.instance.packages.Count > 0;
    }

    private static void Show(BrioButton? button, bool shown)
    {
        if (button is not null) button.Node.Active = shown;
    }

    /// <summary>The wheel swells and settles.</summary>
    public void expandWheel()
    {
        // This also undoes shrinkWheel, which leaves the wheel at scale 0 when a level ends.
        if (Objects.wheel is { } wheel) new Sequence(wheel).Then(wheel.ScaleTo(1.1f, 0.3f)).Then(wheel.ScaleTo(1, 0.3f));
    }

    // ---- a level ends ------------------------------------------------------------------------------------------

    public void handleGameEnd(Level level)
    {
        // Modes other than DAILY and NORMAL get no further than this.
        Holder.menuButton.interactable = false;
        if (level.mode == GameMode.DAILY) endDaily();
        else if (level.mode == GameMode.NORMAL)
        {
            isInEndgameState = true;
            endGame();
        }
    }

    private void endGame()
    {
        // The bonus for the last word outranks the clovers: if both apply, the remote delay counts
        // and AnimTime is ignored.
        var delay = GameController.instance!.isLastWordBonus ? RC.game_end_delay.GetFloatValue()
            : WeeklyEventGameManager.instance is { IsCloverAnim: true } clovers ? clovers.AnimTime : 0;
        // With delay 0 the board fades at 0.6, popups close at 1, the end screen comes at 0.6 +
        // 0.8 = 1.4 and its popups from 1.5, and the board's pieces go to the pool at 1.7. A
        // clover animation of 2 shifts all of these by 2.
        var movements = Movements.instance;
        movements.executeWithDelay(static () =>
        {
            instance!.endGameAnims();
            BoardController.animations!.FadeoutBoard();
        }, delay + 0.6f);
        // Runs ahead of the end screen's own popups, which may open 0.5 later.
        movements.executeWithDelay(PopupManager.instance.CloseAllInGamePopups, delay + 1);
        movements.executeWithDelay(BoardController.animations!.SendAllToPool, delay + 1.7f);
    }

    /// <summary>Everything leaves for the end-of-level screen.</summary>
    public void endGameAnims()
    {
        hideButtons();
        Movements.instance.executeWithDelay(shrinkWheel, 0.15f);
        // A daily puzzle gets no end screen; endDaily opens the menu.
        if (GameController.game!.mode != GameMode.DAILY) StartRoutine(BringEndScreen());
    }

    private IEnumerator BringEndScreen()
    {
        // The wheel is gone by 0.15 + 0.3 = 0.45, well within this wait; after it, an open gift
        // box is checked for every frame.
        yield return Wait.Seconds(0.8f);
        while (BoxIsOpen) yield return null;
        ActivateEndGamePanel();
        yield return StandardEndGamePopups(PopupDelay);
    }

    public void shrinkWheel()
    {
        if (Objects.wheel is { } wheel) Movements.instance.scale(wheel, 0, 0.3f);
    }

    public void ActivateEndGamePanel()
    {
        // The settings' button leads home from now on, from the corner.
        var home = Holder.menuButton;
        // hideButtons has sent both buttons away, so this brings the menu button back into the
        // back button's empty place.
        home.slideAnimator!.MoveTo(Holder.backButton.slideAnimator!.GetTargetPos());
        home.Node.GetInChildren<LineIcon>()!.Name = "home";
        if (Holder.endgame is { } screen) screen.Node.Active = true;
        DailyQuestGameManager.instance?.SetEndGameDailyQuestIcon();
    }

    /// <summary>A puzzle of the calendar leads back to it.</summary>
    private void endDaily()
    {
        MenuController.fromDaily = false;
        MenuController.fromDailyMeta = true;
        // The flags are set before this return, so they hold even where nothing more follows.
        if (!GameController.dailyMeta) return;
        var movements = Movements.instance;
        movements.executeWithDelay(static () =>
        {
            BoardController.animations!.fadeBoard();
            instance!.endGameAnims();
        }, 0.8f);
        movements.executeWithDelay(PopupManager.instance.CloseAllInGamePopups, 1);
        // The board's pieces go to the pool before the menu opens, 0.7 after the fade began at
        // 0.8.
        Invoke(() =>
        {
            BoardController.animations!.SendAllToPool();
            GameMenuController.instance!.openMenu();
        }, 1.5f);
    }

    // ---- the bar and the boosters ------------------------------------------------------------------------------

    public void hideButtons()
    {
        var shop = Holder.shopButton;
        shop.interactable = false;
        shop.disableAvoidMulticlick = true;
        // ShowsPlus is cleared after the fade, not along with it, so that the fade can be seen.
        if (shop.shopAddImage is { } plus) plus.FadeTo(0, 0.25f).OnDone(() => shop.Node.Get<CoinBar>()!.ShowsPlus = false);
        InfoMessageController.instance.HideInfoPanel();
        Holder.eventInGameButton.slideAnimator!.SendBack();
        // Entries may be null where the scene lacks a button; the loop skips these, and buttons
        // without a slide animator too.
        BrioButton?[] buttons =
        [
            Holder.hintButton, Holder.hammerButton, Holder.rocketButton, Holder.rewardedButton, Holder.backButton, Holder.hippoButton,
            shop, Holder.menuButton,
        ];
        foreach (var button in buttons) button?.slideAnimator?.SendBack();
        foreach (var near in new[] { Objects.newShuffleButton, Objects.questionViewerButton, Objects.bonusWordButton })
            near?.Get<BrioBase.SlideAnimator>()?.SendBack();
        Holder.levelTitle.HideLevelTitle(0.3f);
        Objects.freezeButton?.Get<BrioBase.SlideAnimator>()!.SendBack();
        Objects.dailyInGameProgressBar?.Leave();
        // Goes further up than the 1.3 from which showButtons lets it come down.
        Objects.butterflyRewardArea?.MoveAnchoredTo(1.8f * Above, 0.2f);
        GameController.instance!.butterflyController?.RemoveAllButterfly();
    }

    public void ShowShop() => Holder.shopButton.slideAnimator!.StartAnimationCustomTime(0.45f);

    public void HideShop() => Holder.shopButton.slideAnimator!.SendBack();

    public void ShowSettings() => Holder.menuButton.slideAnimator!.StartAnimation();

    public void HideSettings() => Holder.menuButton.slideAnimator!.SendBack();

    /// <summary>The butterflies' reward comes in from above.</summary>
    public void ShowButterflyrewardUI()
    {
        if (Objects.butterflyRewardArea is not { } area) return;
        // Placed before it is switched on, so that it doesn't show at its old place for a moment.
        area.AnchoredPosition = Above;
        area.Active = true;
        area.MoveAnchoredTo(Vector2.Zero, 0.2f);
    }
}

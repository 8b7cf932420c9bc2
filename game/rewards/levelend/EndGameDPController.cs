using System.Collections;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace codesubmodule;

/// <summary>
/// The end-of-level screen: it counts the level on two bars, one to the next gift and one to the end of the set, gives what
/// has been reached, and leads on to the next level.
/// </summary>
public sealed partial class EndGameDPController : SceneSingleton<EndGameDPController>
{
    /// <summary>The set's first level, the length of the bar to the next gift, the level just completed, the gift's level and the set's last one.</summary>
    public int start, giftLevels, current, gift, bg;

    /// <summary>The completed level has a gift, or finishes the set.</summary>
    public bool giftReady, bgReady;

    /// <summary>What the level gave has been taken.</summary>
    public bool claimControl;

    /// <summary>How much of each bar stands for all of its levels but the last.</summary>
    public float giftBarMultiplier, bgBarMultiplier;

    public EndGameModel? model;

    // It is hidden until its level ends, and so not created before.
    protected override void OnBuild() => instance = this;

    /// <summary>Takes over what the level has to say; the screen is shown later.</summary>
    public void Init(EndGameModel model)
    {
        this.model = model;
        (start, giftLevels, current, gift, bg) = (model.setStartLevel, model.barLength, model.completedLevel, model.coinGiftLevel, model.bgGiftLevel);
        BuildView(model);
    }

    protected override void OnStart()
    {
        if (model is null)
        {
            // Nobody must be stuck on an empty screen.
            GameMenuController.instance!.NextLevelButtonOnClick();
            return;
        }
        SetButtonStatus(false);
        animator.Play("opening");
        StartRoutine(CountLevel(model));
        RefreshRockets();
        model.openShopAction?.Invoke();
    }

    /// <summary>Lets the buttons beside the next level's react or not.</summary>
    public void SetButtonStatus(bool status)
    {
        wordsButton.interactable = exploreButton.interactable = rocketBrioButton.interactable = status;
        dailyQuestButton!.interactable = weeklyEventBrioButton!.interactable = status;
        if (model!.settingsBrioButton is { } settings) settings.interactable = status;
    }

    // ---- the bars ----------------------------------------------------------------------------------------------

    private IEnumerator CountLevel(EndGameModel model)
    {
        var setLength = bg - start + 1;
        var (giftBefore, setBefore) = (current - gift + giftLevels - 1, current - start);
        // A level that is played again moves no bar and brings nothing.
        var (giftDone, setDone) = model.playedAgain ? (giftBefore, setBefore) : (giftBefore + 1, setBefore + 1);
        var (giftShare, setShare) = (Share(giftDone, giftLevels), Share(setDone, setLength));
        var narrow = SectionController.ratio < 1;
        giftBarMultiplier = model.playedAgain || giftShare <= 0.5f ? 1 : narrow ? 0.871f : 0.875f;
        bgBarMultiplier = model.playedAgain || setShare <= 0.5f ? 1 : narrow ? 0.87f : 0.92f;
        WriteNextLevel(v2Gameplay.GameController.LevelNumber - 1);
        giftProg.Share = giftBarMultiplier * Share(giftBefore, giftLevels);
        bgProg.Share = bgBarMultiplier * Share(setBefore, setLength);
        giftBarText.SetText($"{giftBefore}/{giftLevels}");
        bgBarText.SetText($"{setBefore}/{setLength}");
        yield return Wait.Seconds(0.25f);
        giftReady = model.giftPrizes.Count > 0;
        bgReady = !model.playedAgain && current == bg;
        // A gift or a card has the screen first.
        if (!giftReady && !bgReady) FadeIn(_links);
        (giftReady ? model.endGameCoinSound : bgReady ? model.endGameBGSound : model.endGameSound)?.Invoke();
        Action giftReached = giftReady ? () => Invoke(BringGift, Math.Max(0, setShare - bgProg.Share)) : ChangeGiftImage;
        Fill(giftProg, giftShare, giftBarMultiplier, 0.3f, giftDone == giftLevels ? giftReached : null);
        // Where one level reaches both, the gift has the screen.
        Fill(bgProg, setShare, bgBarMultiplier, 0.9f, bgReady ? () => { if (!giftReady) BringCard(); } : null);
        yield return Wait.Seconds(0.5f);
        giftBarText.SetText($"{giftDone}/{giftLevels}");
        yield return Wait.Seconds(0.5f);
        bgBarText.SetText($"{setDone}/{setLength}");
        if (giftReady || bgReady) yield break;
        yield return Wait.Seconds(0.25f);
        SetButtonStatus(true);
        animator.SetTrigger("action");
    }

    private static float Share(int part, int whole) => whole > 0 ? (float)part / whole : 0;

    /// <summary>Fills a bar up to its level, and one that is complete to its end.</summary>
    private static void Fill(Bar bar, float share, float multiplier, float delay, Action? complete)
    {
        Move(share * multiplier, share).Delay(delay).OnDone(() =>
        {
            if (complete is not null) Move(1, 1).OnDone(complete);
        });

        Tween Move(float goal, float seconds) =>
            Tweens.Number(bar.Node, bar.Share, goal, Math.Max(0, seconds - bar.Share), value => bar.Share = value).Ease(Ease.Linear);
    }

    private void BringGift()
    {
        model!.hideSettingAction.SafeInvoke();
        model.hideButterflyRewardUI.SafeInvoke();
        animator.SetTrigger("gift");
    }

    private void BringCard()
    {
        model!.hideSettingAction.SafeInvoke();
        model.hideShopAction.SafeInvoke();
        model.hideButterflyRewardUI.SafeInvoke();
        animator.SetTrigger("card");
    }

    // ---- what the level gave -----------------------------------------------------------------------------------

    /// <summary>Takes the gift or the card, once; the next level can be reached right after.</summary>
    public void ClaimButton()
    {
        if (claimControl) return;
        claimControl = true;
        SetButtonStatus(true);
        if (giftReady)
        {
            giftController!.ClaimGifts(model!.openSettingsAction, model.coinGainSound);
            model.checkButterflyRewardHolderShouldBeSeen.SafeInvoke();
        }
        else if (bgReady)
        {
            model!.endGameBGClaimSound?.Invoke();
            StartRoutine(cardController!.GoToSlot(model.openShopAction, model.openSettingsAction, model.checkButterflyRewardHolderShouldBeSeen));
            newCard!.Get<EndGameCard>()!.EndAnim();
        }
        claimButton.Node.FadeTo(0, 0.5f).OnDone(() =>
        {
            claimButton.Node.Active = false;
            ShowNextButton();
        });
    }

    /// <summary>The gift on the bar has been opened.</summary>
    public void ChangeGiftImage()
    {
        closedGift.Active = false;
        openGift.Active = true;
        giftTick.FadeTo(1, 1).Delay(1.5f);
    }

    // ---- on ----------------------------------------------------------------------------------------------------

    public void NextLevelButtonOnClick()
    {
        // The way may be barred: then the screen stays as it is.
        if (model!.nextLevelButtonClickFunc?.Invoke() != true) return;
        // Nothing comes back any more.
        StopAllRoutines();
        animator.SetTrigger("closing");
        model.hideSettingAction.SafeInvoke();
        model.hideShopAction.SafeInvoke();
        model.hideButterflyRewardUI.SafeInvoke();
    }

    public void RocketButtonOnClick() => model!.rocketButtonOnClick?.Invoke();

    /// <summary>From now on the button names the level that comes next.</summary>
    public void UpdateLevelButtonText()
    {
        WriteNextLevel(v2Gameplay.GameController.NextLevelNumber);
        model!.butterflyButtonEnable.SafeInvoke();
        model.setEndGameMusicVolume.SafeInvoke();
    }

    public void ButtonEntrySound() => model!.buttonEntrySound?.Invoke();

    private void WriteNextLevel(int number) => nextLevelButton.text.SetText(model!.levelText + " " + BrioUtils.SeperateThausand(number));

    // ---- free rockets ------------------------------------------------------------------------------------------

    protected override void OnPause(bool paused)
    {
        if (!paused) Movements.instance.executeWithDelay(RefreshRockets);
    }

    private static void RefreshRockets()
    {
        if (ObjectHolder.instance?.infiniteRocket is not { } badge) return;
        badge.AnchoredPosition = new(200, -20);
        badge.Active = RemoteClasses.instance.RemindersBringRockets && PlayerPrefsManager.GetFreeRocketEndTime() > Clock.UtcNow;
    }
}

/*
 * Decides whether a level gets an offer, slides its button in, and handles the tap. OnStart makes
 * sure that the level has a roll and starts CreateInGameRewarded, which rolls until it succeeds,
 * waits for an ad and calls ShowIcon. The offer ends through HideIcon, which can start the same
 * routine again after the cooldown. A tap opens the free gifts popup or shows an ad whose answer
 * pays coins. A new day restarts the cycle, and the end of the level stops it through
 * levelComplete.
 */
using System.Collections;
using System.Numerics;
using Brio.Tavik.GameData;
using Brio.Tavik.Monetization;
using Lumo;
using v2Gameplay;
using static PlayerPrefsManager;

/// <summary>
/// The offer that slides in beside the wheel in some levels. By remote values it leads to the free gifts, or itself pays coins
/// for an ad: so many times a day, or again and again after a delay.
/// </summary>
public sealed class IngameRewardedCoinController : Component
{
    /// <summary>Game seconds.</summary>
    private const float AdCheckInterval = 5, LeastAnimDelay = 11;

    /// <summary>A player with fewer coins doesn't wait for the delay.</summary>
    private const int FewCoins = 100;

    private const int CoinsSeen = 8;

    /// <summary>
    /// The pending HideLater, and the loop that draws the eye to the icon. Both are kept so that a
    /// tap or a withdrawal can stop them.
    /// </summary>
    private Routine? _hiding, _idle;
    private bool levelComplete, timerControl;
    private float remainingTime;
    /// <summary>
    /// The second last drawn. The starting value matches no real second, so the first update draws.
    /// </summary>
    private int lastRemainingtime = int.MinValue;

    /// <summary>Coins for one ad.</summary>
    private int coinAmount;

    public readonly FreeGiftIcon icon = new();

    /// <summary>It is interactable exactly while the offer stands.</summary>
    public readonly BrioButton button = new() { disableAvoidMulticlick = true, interactable = false };

    private static InGameRewardedVideoParams Rules => RemoteClasses.instance.inGameRewardedVideoParams;

    private static bool OpensPopup => Rules.popupEnable == 1;

    private static bool CountsPerDay => !OpensPopup && Rules.dailyCount > 0;

    /// <summary>The running level's roll, stored until its end; 0 if it has none yet.</summary>
    private static int LevelRoll
    {
        // Daily levels and normal ones keep separate rolls, so playing one kind doesn't disturb
        // the roll of the other. A running game is required.
        get => GameController.game!.mode == GameMode.DAILY ? GetInGameRewardedDailyLevelChance() : GetInGameRewardedNormalLevelChance();
        set
        {
            if (GameController.game!.mode == GameMode.DAILY) SetInGameRewardedDailyLevelChance(value);
            else SetInGameRewardedNormalLevelChance(value);
        }
    }

    protected override void OnBuild()
    {
        Node.Add(icon);
        Node.Add(button);
        button.Click = OnClickButton;
    }

    protected override void OnStart()
    {
        coinAmount = GemSegmentationController.GetRichMoreRewardIntValue(Rules.coinReward);
        InGameRewardedDay.Turn();
        // Rolls start at 1, so 0 can mark a missing one. Since the roll is stored, starting the
        // same level again doesn't give another chance.
        if (LevelRoll == 0) LevelRoll = Roll();
        StartRoutine(CreateInGameRewarded(delayControl: false));
        GameController.instance!.onGameEnd += OnGameEnd;
    }

    protected override void OnFocus(bool focused)
    {
        if (!focused || !InGameRewardedDay.Turn()) return;
        // Ends waits and a pending hide from the day before, so that a single new cycle runs.
        // HideIcon gets false for the same reason: true would start a second one.
        StopAllRoutines();
        HideIcon(willBeShownIcon: false);
        StartRoutine(CreateInGameRewarded(delayControl: false));
    }

    private void OnGameEnd(Level game)
    {
        // The next level has to roll for itself.
        LevelRoll = 0;
        levelComplete = true;
        HideIcon(willBeShownIcon: false);
    }

    private static int Roll() => Dice.Range(1, 100);

    // ---- whether and when it comes -----------------------------------------------------------------------------

    private bool MayOffer()
    {
        var (rules, level) = (Rules, GetLevel());
        // With minLevel 10 and levelInterval 5, levels 10, 15 and 20 qualify and 12 does not. An
        // interval of zero or less switches the offer off, and is tested before the remainder is
        // taken.
        if (levelComplete || level < rules.minLevel || rules.levelInterval <= 0 || level % rules.levelInterval != 0) return false;
        // Players who have bought something are left out unless availableToInapp is 1.
        if (rules.availableToInapp != 1 && RevenueTracker.GetTotalPurchased() != 0) return false;
        // A levelChanceRatio of 30 admits stored rolls of 1 to 30. Then the popup needs nothing
        // more, a daily limit needs an offer left, and offers by time need a delay that isn't
        // negative.
        return LevelRoll <= rules.levelChanceRatio && (OpensPopup || (CountsPerDay ? GetInGameRewardedDailyCount() > 0 : rules.delayTime >= 0));
    }

    /// <param name="delayControl">It has just been there, and waits before it comes again.</param>
    private IEnumerator CreateInGameRewarded(bool delayControl)
    {
        while (MayOffer())
        {
            // A fresh roll for each attempt, on top of the level's stored one. After a miss the
            // loop waits and checks MayOffer again.
            if (Roll() <= Rules.chanceRatio)
            {
                if (delayControl) yield return Wait.Seconds(Rules.cooldown);
                yield return ShowWhenAdIsReady();
                yield break;
            }
            // The wait below already serves as the cooldown, so a later hit must not wait for it
            // twice.
            delayControl = false;
            // Without a cooldown it still yields once, or repeated misses would spin without
            // giving the game a turn.
            yield return Rules.cooldown > 0 ? Wait.Seconds(Rules.cooldown) : null;
        }
    }

    private IEnumerator ShowWhenAdIsReady()
    {
        // Further offers in the same level don't raise the show count. It is raised before an ad
        // is ready, so also if the icon never appears.
        if (GetLastInGameRewardedLevel() != GetLevel())
        {
            SetLastInGameRewardedLevel(GetLevel());
            SetInGameRewardedShowCount(GetInGameRewardedShowCount() + 1);
        }
        // The delay applies to offers by time alone, and there to players with at least 100 coins;
        // 99 coins mean no delay.
        var delay = Wait.Seconds(OpensPopup || CountsPerDay || GetCoin() < FewCoins ? 0 : Rules.delayTime);
        yield return null;
        while (!Ads.RewardedVideo.IsReady) yield return Wait.Seconds(AdCheckInterval);
        yield return delay;
        // The level may have ended during the waits above.
        if (!levelComplete) ShowIcon();
    }

    private void ShowIcon()
    {
        timerControl = !OpensPopup && Rules.destroyTime > 0;
        if (OpensPopup) icon.Show("wrapped-gift", LanguageScript.FreeText);
        else ShowCoins();
        if (timerControl)
        {
            (remainingTime, lastRemainingtime) = (Rules.destroyTime, int.MinValue);
            _hiding = StartRoutine(HideLater(Rules.destroyTime));
        }
        // Null when offers aren't limited by the day, as there is no number to show then.
        icon.ShowOffersLeft(CountsPerDay ? GetInGameRewardedDailyCount() : null);
        button.interactable = true;
        if (Rules.animDisable != 1) _idle = StartRoutine(DrawTheEye());
        button.slideAnimator!.StartAnimation();
    }

    private void ShowCoins() => icon.Show("coin", "+" + BrioUtils.SeperateThausand(coinAmount));

    protected override void OnUpdate()
    {
        if (!timerControl) return;
        // This drives the displayed number alone; HideLater ends the offer. Fractions are cut off,
        // so 9.9 shows 9, and the icon is redrawn only when the whole second changes.
        remainingTime -= Clock.Delta;
        var seconds = Math.Max(0, (int)remainingTime);
        if (seconds != lastRemainingtime) icon.Show("clapper-board", BrioUtils.SeperateThausand(lastRemainingtime = seconds));
    }

    private IEnumerator DrawTheEye()
    {
        while (true)
        {
            yield return Wait.Seconds(2);
            if (!Pointer.Rests) icon.DrawTheEye();
            // An animDelay of 5 still pauses for 11 seconds, while 20 pauses for 20.
            yield return Wait.Seconds(Math.Max(Rules.animDelay, LeastAnimDelay));
        }
    }

    private IEnumerator HideLater(float seconds)
    {
        yield return Wait.Seconds(seconds);
        HideIcon(willBeShownIcon: true);
    }

    private void HideIcon(bool willBeShownIcon)
    {
        // Withdrawn before it slides out, so a tap on the leaving button does nothing.
        Withdraw();
        button.slideAnimator!.SendBack();
        if (willBeShownIcon) StartRoutine(CreateInGameRewarded(delayControl: true));
    }

    /// <summary>The offer no longer stands.</summary>
    private void Withdraw()
    {
        button.interactable = timerControl = false;
        _idle?.Stop();
    }

    // ---- the tap -----------------------------------------------------------------------------------------------

    public void OnClickButton()
    {
        if (!button.interactable) return;
        if (OpensPopup) PopupManager.instance.OpenIngamePopup();
        else if (Ads.RewardedVideo.IsReady)
        {
            // A hide that came due during the ad would start the next cycle too early; OnAdEnded
            // sets a new one.
            _hiding?.Stop();
            Withdraw();
            Ads.RewardedInter.Show("ingame_rewarded_coin", OnAdEnded);
        }
    }

    /// <summary>The answer may come after the level has been left.</summary>
    private void OnAdEnded(RewardedAttemptResult result)
    {
        var watched = result == RewardedAttemptResult.Success;
        if (watched)
        {
            // Paid before the check for Destroyed, so leaving the level doesn't cost the player
            // the coins.
            RewardAnimationHelper.GiveRewards(ItemType.GEM, coinAmount, InGameRewardedPopupHelper.Mode, CoinIncreaseSource.IngameRewarded);
            InGameRewardedDay.Turn();
            // Counted after the day's turn, so an ad that ran past midnight uses up an offer of
            // the new day. The count stops at zero.
            if (Rules.dailyCount > 0 && GetInGameRewardedDailyCount() > 0) SetInGameRewardedLDailyCount(GetInGameRewardedDailyCount() - 1);
        }
        // With the button gone, no routine or flight can start from it; the counter simply shows
        // the new balance.
        if (Destroyed)
        {
            Balances.ShowCoins();
            return;
        }
        _hiding?.Stop();
        // After success the icon stays 2.5 seconds as the source of the flying coins. Either way
        // HideLater leads to the next cycle, with its cooldown.
        _hiding = StartRoutine(HideLater(watched ? 2.5f : 0.25f));
        if (!watched) return;
        // A countdown may have replaced the coin and its amount on the icon.
        ShowCoins();
        CoinAnimationController.instance.CreateDummyCoinAnim(
            Node, CoinsSeen, coinAmount, InGameRewardedPopupHelper.Mode, CoinIncreaseSource.IngameRewarded, Position + new Vector2(0, 3), 30, Ease.Linear);
    }
}

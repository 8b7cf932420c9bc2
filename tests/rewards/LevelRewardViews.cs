/*
 * Brings the game to moments at which something can be won and leaves it standing there as the
 * view. Play starts at the menu, lets the view change stored values and then runs the first three
 * seconds of the level. Later moments build on earlier ones: a box view first calls the view in
 * which the box is ready and then taps it.
 */
using Lumo;
using v2Gameplay;
using static RewardRun;

/// <summary>What can be won at the start of a level and in it.</summary>
public static class LevelRewardViews
{
    [View]
    public static void WelcomeGift() => Play(6, static () => Preferences.Delete("welcome_gift_count"));

    [View]
    public static void CoinRefill() => Play(9, static () =>
    {
        Preferences.Delete("coin_refill_count");
        PlayerPrefsManager.SetCoin(40);
    });

    [View]
    public static void ButterflyOnCard()
    {
        Play(13);
        LetButterflyLand();
    }

    [View]
    public static void ButterflyPackage()
    {
        Play(13);
        CatchButterfly();
        LevelRun.Run(4);
    }

    /// <summary>
    /// The package fills in game time, so this waits up to 30 seconds for rewardReady instead of
    /// setting it.
    /// </summary>
    [View]
    public static void ButterflyPackageReady()
    {
        Play(17);
        CatchButterfly();
        Await(static () => Package.rewardReady, 30);
        LevelRun.Run(1);
    }

    [View]
    public static void ButterflyBox()
    {
        ButterflyPackageReady();
        Finger.Tap(Package.Area);
        LevelRun.Run(2.4f);
    }

    [View]
    public static void BonusWord() => Play(25, static () => PlayerPrefsManager.SetCurrentBonusProgress(6));

    [View]
    public static void BonusWordPopup()
    {
        BonusWord();
        Finger.Tap(BonusRing);
        LevelRun.Run(1);
    }

    [View]
    public static void BonusWordPopupFull()
    {
        Play(25, static () =>
        {
            PlayerPrefsManager.SetBonusWordPackageID(3);
            PlayerPrefsManager.SetCurrentBonusProgress(22);
        });
        Finger.Tap(BonusRing);
        LevelRun.Run(1);
    }

    [View]
    public static void BonusWordBox()
    {
        BonusWordPopupFull();
        Finger.Tap(PopupButton("Panel/GiftBox"));
        PopupButton("Collect");
    }

    /// <summary>
    /// The text leaves popupEnable out, and ratios of 100 take the chance out of the offer. Play's
    /// three seconds use up part of the countdown from 30.
    /// </summary>
    [View]
    public static void FreeGiftIconWithCountdown() => Play(18, static () =>
        Remote("ingame_rewarded_params_v5", """{"levelInterval":1,"levelChanceRatio":100,"chanceRatio":100,"dailyCount":5,"destroyTime":30,"coinReward":25}"""));

    [View]
    public static void FreeGifts() => OpenFreeGifts(taken: 2);

    [View]
    public static void FreeGiftsFull() => OpenFreeGifts(taken: 5);

    [View]
    public static void FreeGiftsBox()
    {
        FreeGiftsFull();
        Finger.Tap(PopupButton("Panel/Day/Box"));
        PopupButton("Collect");
    }

    /// <summary>
    /// Play offers no choice of services, so this view takes the same steps itself with ads that
    /// fail.
    /// </summary>
    [View]
    public static void WordBankWithoutAd()
    {
        Gallery.StartAtMenu(level: 12, services: AdRun.Failing);
        Preferences.SetInt("hippo_extras", 7);
        PlayerPrefsManager.OnFirstExtraFound();
        ShellRun.PlayLevel();
        ExtraWordController.instance!.toggleExtraWords();
        LevelRun.Run(2);
    }

    [View]
    public static void Oysters()
    {
        Play(12);
        PlaceOyster(GameController.game!.words[0], open: true);
        PlaceOyster(GameController.game.words[1], open: false);
        LevelRun.Run(1);
    }

    private static void OpenFreeGifts(int taken)
    {
        Play(18, () =>
        {
            // The day is turned before the count is written, because a new day starts the count at
            // 0 and would wipe it. A roll of 1 lies well below the 60 that the shipped rules
            // accept, and a count of 5 makes the day's box ready.
            PlayerPrefsManager.InGameRewardedDay.Turn();
            PlayerPrefsManager.SetInGameRewardedNormalLevelChance(1);
            PlayerPrefsManager.SetInGameRewardedDailyProgressCount(taken);
        });
        TapOffer();
        LevelRun.Run(1);
    }

    private static void Play(int level, Action? prepare = null)
    {
        Gallery.StartAtMenu(level: level);
        // Runs between menu and level, so that the level already finds the changed values when it
        // starts.
        prepare?.Invoke();
        ShellRun.PlayLevel();
        LevelRun.Run(3);
    }
}

/*
 * Builds the model that the free gifts popup reads, and holds the payment that each gift runs. The
 * first request creates the model from the remote values; later ones return the same object, with
 * the day, the box's claim flag and the count read anew from PlayerPrefsManager. Each gift carries
 * a delegate to Claim, which raises the saved count and pays. Claim leaves the model as it is, so
 * a caller must ask for the model again to see the new count.
 */
using Lumo;

/// <summary>Makes the model of the free gifts, once a level, and pays them.</summary>
public sealed class InGameRewardedPopupHelper : PerScene<InGameRewardedPopupHelper>
{
    /// <summary>How balances name a gift for an ad.</summary>
    public const string Mode = "ingame_rewarded";

    private InGameRewardedPopupModel? model;

    private static InGameRewardedVideoParams Rules => RemoteClasses.instance.inGameRewardedVideoParams;

    public InGameRewardedPopupModel SetInGameRewardedPopupModel()
    {
        // Texts, limits and the list of gifts stay as they were at the first call; the three
        // values below are refreshed.
        model ??= MakeModel();
        model.rewardedPopupDay = PlayerPrefsManager.InGameRewardedDay.Value;
        model.rewardClaim = PlayerPrefsManager.GetInGameRewardedDailyReward();
        model.currentProgress = PlayerPrefsManager.GetInGameRewardedDailyProgressCount();
        return model;
    }

    private static InGameRewardedPopupModel MakeModel()
    {
        var (rules, sounds) = (Rules, SoundManager.instance);
        var made = new InGameRewardedPopupModel
        {
            popupOpenSound = sounds.SlideIn,
            popupCloseSound = sounds.SlideOut,
            stopGainSounds = (Action)sounds.StopLevelPrizeGemOpening + sounds.StopLevelPrizeRocketOpening + sounds.StopLevelPrizeHintOpening,
            headerText = LanguageScript.FreeGiftsHeader,
            infoText = LanguageScript.RewardedGiftCount,
            completedText = LanguageScript.CompletedText,
            freeText = BrioUtils.Upper(LanguageScript.FreeText),
            totalProgress = rules.dailyTotalProgress,
            minCoinReward = rules.minBigCoinReward,
            maxCoinReward = rules.maxBigCoinReward,
            minRocketReward = rules.minRocketReward,
            maxRocketReward = rules.maxRocketReward,
            minSpinReward = rules.minSpinReward,
            maxSpinReward = rules.maxSpinReward,
        };
        // A gift is listed if its switch is exactly 1. The order of these checks is the order of
        // the popup's rows, and with all three off the list stays empty.
        if (rules.coinEnable == 1)
            made.gifts.Add((ItemType.GEM, rules.coinAmount, () => Claim(ItemType.GEM, rules.coinAmount, sounds.LevelPrizeGemOpening)));
        if (rules.rocketEnable == 1)
            made.gifts.Add((ItemType.ROCKET, rules.rocketAmount, () => Claim(ItemType.ROCKET, rules.rocketAmount, sounds.LevelPrizeRocketOpening)));
        if (rules.spinEnable == 1)
            made.gifts.Add((ItemType.SPIN, rules.spinAmount, () => Claim(ItemType.SPIN, rules.spinAmount, sounds.LevelPrizeHintOpening)));
        return made;
    }

    private static void Claim(ItemType type, int amount, Action sound)
    {
        // Midnight may have passed since the popup opened.
        PlayerPrefsManager.InGameRewardedDay.Turn();
        // Read after the day's turn, so the gift counts towards the current day: with 2 taken, 3
        // is stored.
        PlayerPrefsManager.SetInGameRewardedDailyProgressCount(PlayerPrefsManager.GetInGameRewardedDailyProgressCount() + 1);
        RewardAnimationHelper.GivePrize(type, amount, Mode, CoinIncreaseSource.IngameRewarded);
        Balances.ShowCoins();
        sound();
    }
}

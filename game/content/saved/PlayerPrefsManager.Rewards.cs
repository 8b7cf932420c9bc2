using System.Globalization;
using Lumo;

/// <summary>Butterflies, the prize wheel, rockets and the other rewards that live beside the levels.</summary>
public static partial class PlayerPrefsManager
{
    // ---- butterflies: a window of the last results tunes how often they come -----------------------------------

    private const int ResultsKept = 10;

    private static readonly SavedText ButterflyResults = new("butterfly_success_queue", "000000001111111");
    private const string ButterflyWordThresholdKey = "butterfly_dynamic_word_th";

    /// <summary>1 caught, 0 escaped; the latest first.</summary>
    private static readonly LinkedList<int> butterflySuccessQueue = new();

    private static bool bfListRead;

    /// <summary>Loads the window, once a run. It comes back in the opposite order, and stored windows rely on that.</summary>
    public static void ReadLinkedListValue(LinkedList<int> list)
    {
        if (bfListRead) return;
        foreach (var digit in ButterflyResults.Value) list.AddFirst(digit - '0');
        bfListRead = true;
    }

    public static void ForgetButterflies()
    {
        butterflySuccessQueue.Clear();
        bfListRead = false;
    }

    public static void SaveLinkedListValue() => ButterflyResults.Value = GetLinkedListString(butterflySuccessQueue);
    public static string GetLinkedListString(LinkedList<int> list) => string.Concat(list);
    public static void ButterflySuccess() => AddButterflyResult(1);
    public static void ButterflyFail() => AddButterflyResult(0);

    private static void AddButterflyResult(int result)
    {
        ReadLinkedListValue(butterflySuccessQueue);
        ButterflyWordTresholdApproximation();
        butterflySuccessQueue.AddFirst(result);
        while (butterflySuccessQueue.Count > ResultsKept) butterflySuccessQueue.RemoveLast();
        SaveLinkedListValue();
    }

    /// <summary>Caught butterflies in a hundred.</summary>
    public static float GetButteflySuccesRate()
    {
        var caught = butterflySuccessQueue.Count(result => result == 1);
        return 100f * caught / (caught + butterflySuccessQueue.Count(result => result == 0));
    }

    /// <summary>How many words have to be found before a butterfly may come.</summary>
    public static float GetButterflyWordTreshold() =>
        Preferences.GetFloat(ButterflyWordThresholdKey, RemoteClasses.instance.butterflyParameters.creationWordTreshold);

    public static void ButterflyWordTresholdApproximation() => Preferences.SetFloat(ButterflyWordThresholdKey, Math.Clamp(
        GetButterflyWordTreshold() - 0.125f * (RemoteClasses.instance.butterflyParameters.successRateTarget - GetButteflySuccesRate()), 1, 15));

    private static readonly SavedInt ButterflyAdditionalTime = new("butterfly_additional_time");
    private static readonly SavedInt ButterflyTimer = new("butterflyTimer");
    private static readonly SavedInt ButterflyRewardWaitTime = new("butterfly_reward_wait_time");
    private static readonly SavedTime LastActive = new("last_active_time");
    private static readonly SavedInt ButterflyInterstitialBonus = new("butterfly_interstitial_bonus");
    private static readonly SavedInt LastButterflyLevel = new("last_butterfly_level", -10);
    private static readonly SavedInt GoldenButterflyRewards = new("golden_bf_rewardcount");

    // Seconds that a reward waits beyond the usual: more after each catch, fewer after each miss.

    public static int GetButterflyWaitingTime() => Waiting(ButterflyAdditionalTime, 0, RemoteClasses.instance.butterflyParameters.timeHardCap);

    public static void IncreaseButterflyWaitingTime()
    {
        var parameters = RemoteClasses.instance.butterflyParameters;
        ButterflyAdditionalTime.Value = Waiting(ButterflyAdditionalTime, parameters.stepUpTime, parameters.timeHardCap);
    }

    public static void DecreaseButterflyWaitingTime()
    {
        var parameters = RemoteClasses.instance.butterflyParameters;
        ButterflyAdditionalTime.Value = Waiting(ButterflyAdditionalTime, -parameters.stepDownTime, parameters.timeHardCap);
    }

    // Not Math.Clamp: a remote cap below 0 must not throw.
    private static int Waiting(SavedInt saved, int step, int cap) => Math.Min(Math.Max(Math.Min(Math.Max(saved.Value, 0), cap) + step, 0), cap);

    public static int GetButterflyRewardTime() => ButterflyTimer.Value;
    public static void SaveButterflyRewardTime(int remainingTime) => ButterflyTimer.Value = remainingTime;
    public static int GetButterflyRewardEventTime() => ButterflyRewardWaitTime.Value;
    public static void SetButterflyRewardEventTime(int remainingTime) => ButterflyRewardWaitTime.Value = remainingTime;

    /// <summary>When the butterfly's reward was last left waiting.</summary>
    public static DateTime GetLastActiveTime() => LastActive.Value;
    public static void SaveLastActiveTime(DateTime utc) => LastActive.Value = utc;

    public static void SetButterflyInterstitialBonus(int value) => ButterflyInterstitialBonus.Value = value;
    public static int GetLastButterflyLevel() => LastButterflyLevel.Value;
    public static void SetLastButterflyLevel(int val) => LastButterflyLevel.Value = val;
    public static void IncreaseGoldenButterflyRewardCount() => GoldenButterflyRewards.Value++;

    // ---- prize wheel and the new day ---------------------------------------------------------------------------

    private static readonly SavedDay Daily = new("daily");
    private static readonly SavedInt RemainingSpinCount = new("remaining_spincount");
    private static readonly SavedInt FortuneWheelDailyCount = new("fortune_wheel_daily_count", -1);
    private static readonly SavedInt FirstDayForFortunewheel = new("firstday_control_for_fw");

    /// <summary>The day of the month on which the menu last looked for a new day; -1 if it was in another month.</summary>
    public static int GetDaily() => Daily.Value;
    public static void SetDaily(int val) => Daily.Value = val;

    public static int GetRemainingSpinCount() => RemainingSpinCount.Value;
    public static void SetRemainingSpinCount(int val) => RemainingSpinCount.Value = val;

    /// <summary>How often the wheel was opened today; -1 while that isn't counted.</summary>
    public static int GetFortuneWheelDailyCount() => FortuneWheelDailyCount.Value;

    public static void IncreaseFortuneWheelDailyCount()
    {
        if (FortuneWheelDailyCount.Value != -1) FortuneWheelDailyCount.Value++;
    }

    public static void ActivateFortuneWheelDailyCount() => FortuneWheelDailyCount.Value = 0;
    public static int GetFirstDayForFortunewheel() => FirstDayForFortunewheel.Value;
    public static void SetFirstDayForFortunewheel(int val) => FirstDayForFortunewheel.Value = val;

    // ---- offers of a video in a level --------------------------------------------------------------------------

    private static readonly SavedInt InGameRewardedDailyCount =
        new("ingame_rewarded_daily_count", () => RemoteClasses.instance.inGameRewardedVideoParams.dailyCount);
    private static readonly SavedInt InGameRewardedLevel = new("ingame_rewarded_level");
    private static readonly SavedInt InGameRewardedShowCount = new("ingame_rewarded_show_count");
    private static readonly SavedInt InGameRewardedDailyProgress = new("ingame_rewarded_daily_progress");
    private static readonly SavedInt InGameRewardedDailyReward = new("ingame_rewarded_daily_reward");
    private static readonly SavedInt InGameRewardedNormalLevelChance = new("ingame_rewarded_normal_level_chance");
    private static readonly SavedInt InGameRewardedDailyLevelChance = new("ingame_rewarded_daily_level_chance");

    /// <summary>The day that the day's offers, gifts and box belong to.</summary>
    internal static readonly SavedDay InGameRewardedDay =
        new("ingame_rewarded", InGameRewardedDailyCount, InGameRewardedDailyProgress, InGameRewardedDailyReward);

    /// <summary>Offers that are left today.</summary>
    public static int GetInGameRewardedDailyCount() => InGameRewardedDailyCount.Value;
    public static void SetInGameRewardedLDailyCount(int val) => InGameRewardedDailyCount.Value = val;

    public static int GetLastInGameRewardedLevel() => InGameRewardedLevel.Value;
    public static void SetLastInGameRewardedLevel(int val) => InGameRewardedLevel.Value = val;
    public static int GetInGameRewardedShowCount() => InGameRewardedShowCount.Value;
    public static void SetInGameRewardedShowCount(int val) => InGameRewardedShowCount.Value = val;

    /// <summary>Videos watched today on the way to the gift box.</summary>
    public static int GetInGameRewardedDailyProgressCount() => InGameRewardedDailyProgress.Value;
    public static void SetInGameRewardedDailyProgressCount(int val) => InGameRewardedDailyProgress.Value = val;

    public static int GetInGameRewardedDailyReward() => InGameRewardedDailyReward.Value;
    public static void SetInGameRewardedDailyReward(int val) => InGameRewardedDailyReward.Value = val;
    public static int GetInGameRewardedNormalLevelChance() => InGameRewardedNormalLevelChance.Value;
    public static void SetInGameRewardedNormalLevelChance(int val) => InGameRewardedNormalLevelChance.Value = val;
    public static int GetInGameRewardedDailyLevelChance() => InGameRewardedDailyLevelChance.Value;
    public static void SetInGameRewardedDailyLevelChance(int val) => InGameRewardedDailyLevelChance.Value = val;

    // ---- rockets -----------------------------------------------------------------------------------------------

    private static readonly SavedInt LastRocketLevel = new("last_rocket_level", -10);
    private static readonly SavedTime FreeRocketEndTime = new("free_rocket_end_time");
    private static readonly SavedInt FreeRocketFirstTime = new("free_rocket_given", 1);

    public static int GetLastRocketLevel() => LastRocketLevel.Value;
    public static void SetLastRocketLevel(int val) => LastRocketLevel.Value = val;

    /// <summary>Until when rockets cost nothing. Nothing starts such a time.</summary>
    public static DateTime GetFreeRocketEndTime() => FreeRocketEndTime.Value;
    public static void SetFreeRocketEndTime(DateTime utc) => FreeRocketEndTime.Value = utc;

    /// <summary>1 while the free rockets of this time are still to be handed out.</summary>
    public static int GetFreeRocketFirstTime() => FreeRocketFirstTime.Value;
    public static void SetFreeRocketFirstTime(int set) => FreeRocketFirstTime.Value = set;

    // ---- bonus word, hint discount, oyster ---------------------------------------------------------------------

    /// <summary>Sorts as it reads, and is the same in every country.</summary>
    internal const string DiscountPattern = "yyyy-MM-dd HH:mm:ss'Z'";

    private static readonly SavedInt BonusWordPackageID = new("bonus_word_package_id", -1);
    private static readonly SavedInt BonusProgress = new("bonus_word_progress");
    private static readonly SavedInt BonusButtonActive = new("bonus_button_active");
    private static readonly SavedInt LastBonusWordLevel = new("last_bonus_word_level", -10);
    private static readonly SavedText HintDiscount = new("hintdiscount");

    public static int GetBonusWordPackageID() => BonusWordPackageID.Value;
    public static void SetBonusWordPackageID(int val) => BonusWordPackageID.Value = val;
    public static int GetCurrentBonusProgress() => BonusProgress.Value;
    public static void SetCurrentBonusProgress(int val) => BonusProgress.Value = val;
    public static bool IsBonusButtonActive() => BonusButtonActive.On;
    public static void SetBonusButtonActiveStatus(int val) => BonusButtonActive.Value = val;

    /// <summary>Levels played in all when a bonus word was last placed.</summary>
    public static int GetLastBonusWordLevel() => LastBonusWordLevel.Value;
    public static void SetLastBonusWordLevel(int val) => LastBonusWordLevel.Value = val;

    /// <summary>Until when hints are cheaper, as text; an hour ago without a discount.</summary>
    public static string GetHintDiscountTime() =>
        HintDiscount.Value is { Length: > 0 } text ? text : SavedTime.Write(Clock.UtcNow.AddHours(-1), DiscountPattern);

    /// <summary>The same as a time in UTC; now if what is stored is none.</summary>
    public static DateTime HintSaleEnd => ReadDate(GetHintDiscountTime()) ?? Clock.UtcNow;

    /// <summary>Moves the discount's end; it only moves forward. "reset" ends it now.</summary>
    public static void SetHintDiscountTime(string val)
    {
        if (val == "reset") HintDiscount.Value = SavedTime.Write(Clock.UtcNow, DiscountPattern);
        else if (ReadDate(val) is not { } end || ReadDate(GetHintDiscountTime()) is not { } old || end > old) HintDiscount.Value = val;
    }

    // Earlier versions stored local times.
    private static DateTime? ReadDate(string text) =>
        !DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AdjustToUniversal, out var time) ? null
            : time.Kind == DateTimeKind.Utc ? time : Clock.ToUtc(time);
}

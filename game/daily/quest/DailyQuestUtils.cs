using Brio.Tavik.GameData;
using Brio.Tavik.Tools;
using Lumo;
using static StandardPlayerPrefsManager;

/// <summary>The rules of today's quest: what the remote record asks for and pays on this weekday, and how far the player is.</summary>
public static class DailyQuestUtils
{
    /// <summary>Targets and coin rewards are multiples of this.</summary>
    private const int Step = 5;

    private static readonly string[] RecordKeys = ["min_level", "progress_multiplier", "reward_multiplier", "reward_increase_type", "endless_enable"];
    private static readonly string[] DayKeys = ["quest_type", "total_progress", "reward_type", "reward_amount"];

    /// <summary>In the order in which repeats may go through them, each with its letter in the record and its worth in coins.</summary>
    private static readonly (DailyQuestRewardType Type, string Letter, int Coins)[] rewardTypes =
    [
        (DailyQuestRewardType.COIN, "c", 1),
        (DailyQuestRewardType.ROCKET, "r", 12),
        (DailyQuestRewardType.SPIN, "s", 25),
        (DailyQuestRewardType.HINT, "h", 100),
    ];

    /// <summary>The remote record, and today's part of it.</summary>
    private static Dictionary<string, JsonObject> dailyQuestDict = [], dailyQuestDayDict = [];

    public static DailyQuestType type { get; private set; }

    /// <summary>Today's target.</summary>
    public static int dailyCount { get; private set; }

    public static DailyQuestRewardType rewardType { get; private set; }

    public static int rewardAmount { get; private set; }

    /// <summary>A claim starts the quest again, larger.</summary>
    public static bool IsEndless => dailyQuestDict.GetValueOrDefault("endless_enable").BoolValue;

    /// <summary>The target is reached, and its reward has not been claimed.</summary>
    public static bool IsRewardWaiting => type != DailyQuestType.EMPTY && GetCurrentCountNumber() >= dailyCount && GetDailyQuestClaimStatus() != 1;

    /// <summary>Something was counted that no button has shown yet, and the target had not been reached before.</summary>
    public static bool HasUnseenGain => GetPreviousCountNumber() < Math.Min(GetCurrentCountNumber(), dailyCount);

    /// <summary>The colour icon of today's quest.</summary>
    public static string Icon => type switch
    {
        DailyQuestType.WORD => "open-book",
        DailyQuestType.BUTTERFLY => "butterfly",
        _ => "puzzle-piece",
    };

    /// <summary>Those of today's type; null without a quest.</summary>
    internal static QuestCounters? Counters => DailyQuestCounters.GetValueOrDefault(type);

    // ---- today's quest -----------------------------------------------------------------------------------------

    /// <summary>Loads today's quest.</summary>
    /// <returns>There is one for a player at this level. A record with a gap, or a target below 1, is none.</returns>
    public static bool DailyQuestControl(int level)
    {
        dailyQuestDict = RC.daily_quest_parameters_v2.GetJsonDictionary() ?? [];
        if (level < dailyQuestDict.GetValueOrDefault("min_level").IntValue) return false;
        dailyQuestDayDict = dailyQuestDict.GetValueOrDefault(Clock.Now.DayOfWeek.ToString().ToLowerInvariant()).DictValue;
        var complete = RecordKeys.All(dailyQuestDict.ContainsKey) && DayKeys.All(dailyQuestDayDict.ContainsKey);
        type = complete ? GetDailyQuestType(dailyQuestDayDict["quest_type"].StringValue) : DailyQuestType.EMPTY;
        if (type != DailyQuestType.EMPTY && (SetDailyQuestProgress() < 1 || !SetRewardTypeAndAmount())) type = DailyQuestType.EMPTY;
        return type != DailyQuestType.EMPTY;
    }

    /// <summary>Loads today's quest.</summary>
    /// <returns>It has been shown, so it counts, and its last reward has not been claimed.</returns>
    public static bool IsUnderWay() => DailyQuestControl(PlayerPrefsManager.GetLevel()) && GetDailyQuestPopupOpen() == 1 && GetDailyQuestClaimStatus() != 1;

    /// <summary>Today's quest is about this and still needs more of it: what is counted gets a "+1".</summary>
    public static bool Wants(DailyQuestType what) => IsUnderWay() && type == what && GetPreviousCountNumber() < dailyCount;

    private static DailyQuestType GetDailyQuestType(string? text) => text switch
    {
        "level" => DailyQuestType.LEVEL,
        "word" => DailyQuestType.WORD,
        "butterfly" => DailyQuestType.BUTTERFLY,
        _ => DailyQuestType.EMPTY,
    };

    private static int SetDailyQuestProgress()
    {
        var target = Grown(dailyQuestDayDict["total_progress"].IntValue, "progress_multiplier");
        return dailyCount = type == DailyQuestType.BUTTERFLY ? target : BrioUtils.RoundIntegerToDecimalFactor(target, Step);
    }

    /// <returns>False: the record names a reward that doesn't exist.</returns>
    private static bool SetRewardTypeAndAmount()
    {
        var index = Array.FindIndex(rewardTypes, static kind => kind.Letter == dailyQuestDayDict["reward_type"].StringValue);
        if (index < 0) return false;
        var coins = Grown(dailyQuestDayDict["reward_amount"].IntValue * rewardTypes[index].Coins, "reward_multiplier");
        if (dailyQuestDict["reward_increase_type"].IntValue == 1) index = (index + GetDailyQuestRepeatCount()) % rewardTypes.Length;
        rewardType = rewardTypes[index].Type;
        rewardAmount = Math.Max(1, rewardType == DailyQuestRewardType.COIN ? BrioUtils.RoundIntegerToDecimalFactor(coins, Step) : coins / rewardTypes[index].Coins);
        return true;
    }

    /// <summary>A value after today's repeats: always from its base, so that no rounding adds up.</summary>
    private static int Grown(int value, string multiplier) =>
        GetDailyQuestRepeatCount() is > 0 and var repeats ? (int)(MathF.Pow(dailyQuestDict[multiplier].FloatValue, repeats) * value) : value;

    // ---- counting ----------------------------------------------------------------------------------------------

    /// <summary>Starts afresh if the day is another one than last time.</summary>
    public static void ResetDailyQuest() => DailyQuestDay.Turn();

    public static void ResetDailyQuestProgress()
    {
        foreach (var count in DailyQuestCounters.Values.SelectMany(static counters => counters.All)) count.Clear();
    }

    /// <summary>Counts a finished level, a found word or a caught butterfly, if today's quest is about that and has begun.</summary>
    /// <returns>It was counted. Daily puzzles never are.</returns>
    public static bool Count(DailyQuestType what)
    {
        if (what != type || GetDailyQuestPopupOpen() != 1 || Counters is not { } counters) return false;
        if (v2Gameplay.GameController.game?.mode == GameMode.DAILY) return false;
        counters.Count.Value++;
        counters.PopupCount.Value++;
        return true;
    }

    public static int GetCurrentCountNumber() => Counters?.Count.Value ?? 0;

    /// <summary>The count that the quest's buttons showed last.</summary>
    public static int GetPreviousCountNumber() => Counters?.Previous.Value ?? 0;

    /// <summary>The buttons have shown the count.</summary>
    public static void StorePreviousCounts()
    {
        foreach (var counters in DailyQuestCounters.Values) counters.Previous.Value = counters.Count.Value;
    }

    /// <summary>The popup has shown the count.</summary>
    public static void StorePopupPreviousCounts()
    {
        foreach (var counters in DailyQuestCounters.Values) counters.PopupPrevious.Value = counters.PopupCount.Value;
    }
}

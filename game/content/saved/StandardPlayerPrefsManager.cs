/// <summary>
/// The daily quest's saved state. Each of its three kinds (levels, words, butterflies) has a count for the quest's button
/// and one for its popup, and beside each the count that was last shown there.
/// </summary>
public static partial class StandardPlayerPrefsManager
{
    private static readonly SavedInt DailyQuestLevelCount = new("standard_daily_quest_level_count");
    private static readonly SavedInt DailyQuestPreviousLevelCount = new("standard_daily_quest_previous_level_count");
    private static readonly SavedInt DailyQuestPopupLevelCount = new("standard_daily_quest_popup_level_count");
    private static readonly SavedInt DailyQuestPopupPreviousLevelCount = new("standard_daily_quest_popup_previous_level_count");
    private static readonly SavedInt DailyQuestWordCount = new("standard_daily_quest_word_count");
    private static readonly SavedInt DailyQuestPreviousWordCount = new("standard_daily_quest_previous_word_count");
    private static readonly SavedInt DailyQuestPopupWordCount = new("standard_daily_quest_popup_word_count");
    private static readonly SavedInt DailyQuestPopupPreviousWordCount = new("standard_daily_quest_popup_previous_word_count");
    private static readonly SavedInt DailyQuestButterflyCount = new("standard_daily_quest_butterfly_count");
    private static readonly SavedInt DailyQuestPreviousButterflyCount = new("standard_daily_quest_previous_butterfly_count");
    private static readonly SavedInt DailyQuestPopupButterflyCount = new("standard_daily_quest_popup_butterfly_count");
    private static readonly SavedInt DailyQuestPopupPreviousButterflyCount = new("standard_daily_quest_popup_previous_butterfly_count");
    private static readonly SavedInt DailyQuestPopupOpen = new("standard_daily_quest_popup_open");
    private static readonly SavedInt DailyQuestClaimStatus = new("standard_daily_quest_claim_status");
    private static readonly SavedInt DailyQuestRepeatCount = new("standard_daily_quest_repeat_count");
    private static readonly SavedInt DailyQuestTutorial = new("standard_daily_quest_tutorial");
    private static readonly SavedInt FirstDailyPopupShown = new("first_daily_popup_shown");

    /// <summary>The same counts by the quest's kind.</summary>
    internal static readonly Dictionary<DailyQuestType, QuestCounters> DailyQuestCounters = new()
    {
        [DailyQuestType.LEVEL] =
            new(DailyQuestLevelCount, DailyQuestPreviousLevelCount, DailyQuestPopupLevelCount, DailyQuestPopupPreviousLevelCount),
        [DailyQuestType.WORD] =
            new(DailyQuestWordCount, DailyQuestPreviousWordCount, DailyQuestPopupWordCount, DailyQuestPopupPreviousWordCount),
        [DailyQuestType.BUTTERFLY] =
            new(DailyQuestButterflyCount, DailyQuestPreviousButterflyCount, DailyQuestPopupButterflyCount, DailyQuestPopupPreviousButterflyCount),
    };

    /// <summary>The day that the quest's state belongs to.</summary>
    internal static readonly SavedDay DailyQuestDay = new("standard_daily_quest",
        [DailyQuestPopupOpen, DailyQuestClaimStatus, DailyQuestRepeatCount, .. DailyQuestCounters.Values.SelectMany(static counters => counters.All)]);

    /// <summary>1 once today's quest has been shown; the counters rise only then.</summary>
    public static int GetDailyQuestPopupOpen() => DailyQuestPopupOpen.Value;
    public static void SetDailyQuestPopupOpen(int val) => DailyQuestPopupOpen.Value = val;

    /// <summary>1 once today's reward has been claimed.</summary>
    public static int GetDailyQuestClaimStatus() => DailyQuestClaimStatus.Value;
    public static void SetDailyQuestClaimStatus(int val) => DailyQuestClaimStatus.Value = val;

    /// <summary>How many times the quest has been finished today.</summary>
    public static int GetDailyQuestRepeatCount() => DailyQuestRepeatCount.Value;
    public static void SetDailyQuestRepeatCount(int val) => DailyQuestRepeatCount.Value = val;

    public static int GetDailyQuestTutorial() => DailyQuestTutorial.Value;
    public static void SetDailyQuestTutorial(int val) => DailyQuestTutorial.Value = val;

    /// <summary>The quest has been shown at least once on this install.</summary>
    public static bool GetFirstDailyPopupShown() => FirstDailyPopupShown.Value > 0;
    public static void SetFirstDailyPopupShown(int val) => FirstDailyPopupShown.Value = val;
}

/// <summary>Accessors that nothing calls: the quest counts through its <see cref="QuestCounters"/>.</summary>
public static partial class StandardPlayerPrefsManager
{
    /// <summary>
    /// The getter reads the entry's Value and the setter assigns to it with no range check, so zero
    /// or a negative number is passed on as it is.
    /// </summary>
    public static int GetDailyQuestLevelCount() => DailyQuestLevelCount.Value;
    public static void SetDailyQuestLevelCount(int val) => DailyQuestLevelCount.Value = val;
    /// <summary>
    /// A separate entry from the count above: setting one leaves the other alone, so a caller that
    /// wants both to move must set both.
    /// </summary>
    public static int GetDailyQuestPreviousLevelCount() => DailyQuestPreviousLevelCount.Value;
    public static void SetDailyQuestPreviousLevelCount(int val) => DailyQuestPreviousLevelCount.Value = val;
    /// <summary>
    /// The popup has its own pair of level entries, which the setters above do not touch.
    /// </summary>
    public static int GetDailyQuestPopupLevelCount() => DailyQuestPopupLevelCount.Value;
    public static void SetDailyQuestPopupLevelCount(int val) => DailyQuestPopupLevelCount.Value = val;
    public static int GetDailyQuestPopupPreviousLevelCount() => DailyQuestPopupPreviousLevelCount.Value;
    public static void SetDailyQuestPopupPreviousLevelCount(int val) => DailyQuestPopupPreviousLevelCount.Value = val;
    /// <summary>
    /// Words follow the same pattern as levels. The setter replaces and does not add: to go from 4
    /// to 5, pass 5, not 1.
    /// </summary>
    public static int GetDailyQuestWordCount() => DailyQuestWordCount.Value;
    public static void SetDailyQuestWordCount(int val) => DailyQuestWordCount.Value = val;
    public static int GetDailyQuestPreviousWordCount() => DailyQuestPreviousWordCount.Value;
    public static void SetDailyQuestPreviousWordCount(int val) => DailyQuestPreviousWordCount.Value = val;
    public static int GetDailyQuestPopupWordCount() => DailyQuestPopupWordCount.Value;
    public static void SetDailyQuestPopupWordCount(int val) => DailyQuestPopupWordCount.Value = val;
    public static int GetDailyQuestPopupPreviousWordCount() => DailyQuestPopupPreviousWordCount.Value;
    public static void SetDailyQuestPopupPreviousWordCount(int val) => DailyQuestPopupPreviousWordCount.Value = val;
    /// <summary>
    /// Butterflies repeat the pattern, again with four independent entries.
    /// </summary>
    public static int GetDailyQuestButterflyCount() => DailyQuestButterflyCount.Value;
    public static void SetDailyQuestButterflyCount(int val) => DailyQuestButterflyCount.Value = val;
    public static int GetDailyQuestPreviousButterflyCount() => DailyQuestPreviousButterflyCount.Value;
    public static void SetDailyQuestPreviousButterflyCount(int val) => DailyQuestPreviousButterflyCount.Value = val;
    public static int GetDailyQuestPopupButterflyCount() => DailyQuestPopupButterflyCount.Value;
    public static void SetDailyQuestPopupButterflyCount(int val) => DailyQuestPopupButterflyCount.Value = val;
    public static int GetDailyQuestPopupPreviousButterflyCount() => DailyQuestPopupPreviousButterflyCount.Value;
    /// <summary>
    /// Nothing is compared here: a caller that wants the popup's progress has to subtract this from
    /// the popup's count itself, so 7 with a previous 5 gives 2.
    /// </summary>
    public static void SetDailyQuestPopupPreviousButterflyCount(int val) => DailyQuestPopupPreviousButterflyCount.Value = val;
}

/// <summary>The rules of today's quest.</summary>
public static class DailyQuestUtils
{
    public static DailyQuestType type;

    /// <summary>Today's target.</summary>
    public static int dailyCount;

    /// <summary>The target is reached, and its reward has not been claimed.</summary>
    public static bool IsRewardWaiting => false;

    /// <summary>There is a quest today for a player at this level.</summary>
    public static bool DailyQuestControl(int level) => false;

    public static void ResetDailyQuest() { }

    /// <summary>Counts a finished level, a found word or a caught butterfly, if today's quest is about that and has begun.</summary>
    public static void Count(DailyQuestType what) { }
}

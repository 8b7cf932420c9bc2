/// <summary>Keeps a level from giving its gems twice. Levels are named by the number of levels played before them.</summary>
public static partial class PlayerPrefsManager
{
    /// <summary>The last level in which a gem was collected.</summary>
    internal static readonly SavedInt BonusCollectedLevel = new("bonus_word_collected_level", -1);

    /// <summary>A level that began again on an empty board after it had given gems.</summary>
    internal static readonly SavedInt BonusSpentLevel = new("bonus_word_spent_level", -1);
}

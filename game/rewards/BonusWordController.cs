using Brio.Tavik.GameData;

/// <summary>Bonus words: which levels have one, and the prize that their stars add up to.</summary>
public sealed class BonusWordController
{
    private static BonusWordController? _instance;

    public static BonusWordController instance => _instance ??= new();

    /// <summary>The schedule gives this level a bonus word.</summary>
    public bool IsLevelWithBonusWord(int level) => new DecypherKeyManager().DecypherEventKey(level, RC.bonusword_levels.GetStringValue() ?? "") == "B";
}

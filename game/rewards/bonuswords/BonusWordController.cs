using Brio.Tavik.GameData;

/// <summary>Bonus words: which levels have one, and the prize that their stars, shown as gems, add up to.</summary>
public sealed class BonusWordController
{
    private static BonusWordController? _instance;

    public static BonusWordController instance => _instance ??= new();

    /// <summary>The running level's ring; null in any other scene.</summary>
    public BonusWordButtonController? bonusWordButton => ObjectHolder.instance?.bonusWordButton?.Get<BonusWordButtonController>();

    /// <summary>The remote packages; one that asks for no stars would be a gift without end.</summary>
    public List<BonusPrizePackage> packages =>
        RemoteClasses.instance.bonusWordParams.packages?.FindAll(static package => package is { starCount: > 0 }) ?? [];

    /// <summary>The schedule gives this level a bonus word.</summary>
    public bool IsLevelWithBonusWord(int level) => new DecypherKeyManager().DecypherEventKey(level, RC.bonusword_levels.GetStringValue() ?? "") == "B";

    /// <summary>The package that is being filled, drawn now if there is none yet; null without any remote package.</summary>
    public BonusPrizePackage? GetBonusPackage()
    {
        if (packages is not [var first, ..] all) return null;
        if (PlayerPrefsManager.GetBonusWordPackageID() == -1) PlayerPrefsManager.SetBonusWordPackageID(all.GetRandomItem().id);
        return all.Find(static package => package.id == PlayerPrefsManager.GetBonusWordPackageID()) ?? first;
    }

    /// <summary>How full the package is, from 0 to 1.</summary>
    public float GetShare() => GetBonusPackage() is { } package
        ? Math.Clamp((float)PlayerPrefsManager.GetCurrentBonusProgress() / package.starCount, 0, 1)
        : 0;

    /// <summary>The player's next level hasn't given gems on a board that was lost since.</summary>
    public static bool LevelHasGems => PlayerPrefsManager.BonusSpentLevel.Value != PlayerPrefsManager.GetTotalPlayedLevelCount();

    /// <summary>The saved board is dropped, as after a change of language: if it has given gems, the new one has no more.</summary>
    public static void OnBoardLost() => PlayerPrefsManager.BonusSpentLevel.Value = PlayerPrefsManager.BonusCollectedLevel.Value;

    /// <summary>Ends the package; stars beyond it are lost.</summary>
    public void ClaimBonusReward()
    {
        PlayerPrefsManager.SetBonusWordPackageID(-1);
        PlayerPrefsManager.SetCurrentBonusProgress(0);
        bonusWordButton?.UpdateProgressBar(1);
    }
}

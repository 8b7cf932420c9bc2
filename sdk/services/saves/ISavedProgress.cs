namespace Brio.Tavik.Admin;

/// <summary>What the cloud copy has to ask the game, because more than a stored value is behind it.</summary>
public interface ISavedProgress
{
    int TotalPlayedLevelCount { get; }

    int InfiniteLevelLoopCount { get; }

    int Coins { get; }

    /// <summary>Another level takes the place of the one in play: what was found there goes with it.</summary>
    void LeaveLevel();

    /// <summary>All that was stored is gone: what this run still remembers of the player goes with it.</summary>
    void BeginAnew();

    /// <summary>The balances may have changed while they are seen.</summary>
    void ShowBalances();
}

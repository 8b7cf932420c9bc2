namespace Brio.Tavik.Admin;

/// <summary>What the cloud copy has to ask the game, because more than a stored value is behind it.</summary>
public interface ISavedProgress
{
    int TotalPlayedLevelCount { get; }

    int InfiniteLevelLoopCount { get; }

    int Coins { get; }
}

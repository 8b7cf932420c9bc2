using Brio.Tavik.Admin;

/// <summary>Tells the cloud save how far the player is.</summary>
public sealed class SavedProgress : ISavedProgress
{
    public int TotalPlayedLevelCount => PlayerPrefsManager.GetTotalPlayedLevelCount();

    public int InfiniteLevelLoopCount => PlayerPrefsManager.GetCurrentInfiniteLevelLoopCount();

    public int Coins => PlayerPrefsManager.GetCoin();
}

using Brio.Tavik.Admin;

/// <summary>The player's progress, as the cloud save needs it.</summary>
public sealed class SavedProgress : ISavedProgress
{
    public int TotalPlayedLevelCount => PlayerPrefsManager.GetTotalPlayedLevelCount();

    public int InfiniteLevelLoopCount => PlayerPrefsManager.GetCurrentInfiniteLevelLoopCount();

    public int Coins => PlayerPrefsManager.GetCoin();

    public void LeaveLevel() => PlayerPrefsManager.ResetContinue();

    public void ShowBalances() => Balances.Show();
}

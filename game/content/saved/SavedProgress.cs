/*
 * Answers the cloud save from the saved values and holds no state of its own, so each read gives
 * what is stored at that moment.
 */
using Brio.Tavik.Admin;
using v2Gameplay;

/// <summary>The player's progress, as the cloud save needs it.</summary>
public sealed class SavedProgress : ISavedProgress
{
    public int TotalPlayedLevelCount => PlayerPrefsManager.GetTotalPlayedLevelCount();

    public int InfiniteLevelLoopCount => PlayerPrefsManager.GetCurrentInfiniteLevelLoopCount();

    public int Coins => PlayerPrefsManager.GetCoin();

    public void LeaveLevel() => PlayerPrefsManager.ResetContinue();

    public void BeginAnew()
    {
        // Empties the butterfly window in memory and its once-a-run flag; otherwise the next catch
        // or miss would write the old progress's results over the stored ones.
        PlayerPrefsManager.ForgetButterflies();
        LevelPersistentStatusManager.instance.BeginAnew();
        LogRateCalculator.instance.Draw();
        MenuController.BeginAnew();
        NotificationController.BeginAnew();
        RequestManager.instance.DiscardCopy();
        SoundManager.instance.ArrangeMuted();
    }

    public void ShowBalances() => Balances.Show();
}

using Lumo;

/// <summary>The box for a day's free gifts.</summary>
/// <param name="day">The day of the month that has earned it.</param>
public sealed class InGameRewardedBoxPopup(int day) : CollectBoxPopup(BoxColor.GOLD)
{
    public void BringOn(int coins, int rockets, int spins, Node start)
    {
        SoundManager.instance.IngameRewardedGiftOpening();
        BringOn([(ItemType.GEM, coins), (ItemType.ROCKET, rockets), (ItemType.SPIN, spins)], start);
    }

    protected override void Pay(List<(ItemType Type, int Amount)> prizes)
    {
        // A box that was left open overnight doesn't use up the new day's.
        if (PlayerPrefsManager.InGameRewardedDay.Value == day) PlayerPrefsManager.SetInGameRewardedDailyReward(1);
        foreach (var (type, amount) in prizes) RewardAnimationHelper.GivePrize(type, amount, "inGameRewarded", CoinIncreaseSource.IngameRewarded);
    }
}

using Lumo;

/// <summary>The box of a full bonus ring. The ring is emptied in the frame in which the box pays.</summary>
public sealed class BonusWordGiftPopup() : CollectBoxPopup(BoxColor.GOLD)
{
    public void BringOn(BonusPrizePackage package, Node start)
    {
        SoundManager.instance.PlayDailyGiftOpen();
        BringOn([(ItemType.GEM, package.g), (ItemType.HINT, package.h), (ItemType.ROCKET, package.r)], start);
    }

    protected override void Pay(List<(ItemType Type, int Amount)> prizes)
    {
        BonusWordController.instance.ClaimBonusReward();
        RewardAnimationHelper.IncreaseCurrency(prizes, "bonus_word", CoinIncreaseSource.BonusWord);
    }
}

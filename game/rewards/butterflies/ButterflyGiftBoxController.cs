using System.Collections;
using Lumo;

/// <summary>A butterfly's package, opened. It pays at once, shows what was in it and goes by itself.</summary>
public sealed class ButterflyGiftBoxController(bool golden) : GiftBoxPopup(golden ? BoxColor.GOLD : BoxColor.PINK)
{
    /// <summary>The coins of a package for which none are stored.</summary>
    private const int FallbackCoins = 15;

    /// <summary>Game seconds for which the prizes can be looked at.</summary>
    private const float LookTime = 0.9f;

    /// <param name="origin">What the box flies from.</param>
    public void ShowBox(Node origin)
    {
        var stored = PlayerPrefsManager.ButterflyRewardAmount.Value;
        var coins = GemSegmentationController.GetRichMoreRewardIntValue(stored > 0 ? stored : FallbackCoins);
        List<(ItemType Type, int Amount)> prizes = [(ItemType.GEM, coins)];
        if (golden)
        {
            var most = RemoteClasses.instance.goldenButterflyParameters;
            PlayerPrefsManager.IncreaseGoldenButterflyRewardCount();
            prizes.Add((ItemType.HINT, Dice.Range(0, most.maxHintReward + 1)));
            prizes.Add((ItemType.HAMMER, Dice.Range(0, most.maxHammerReward + 1)));
            prizes.RemoveAll(static prize => prize.Amount <= 0);
        }
        RewardAnimationHelper.IncreaseCurrency(prizes, golden ? "butterfly_gold" : "butterfly", CoinIncreaseSource.ButterFlyGift);
        Show();
        SoundManager.instance.SlideIn();
        StartRoutine(Play(prizes, origin));
    }

    private IEnumerator Play(List<(ItemType Type, int Amount)> prizes, Node origin)
    {
        yield return Unpack(prizes, origin);
        yield return Wait.Seconds(LookTime);
        BeginClosing(keepsScreen: true);
        yield return HandOver(prizes);
    }

    /// <summary>It is over in a moment; the back key doesn't leave the level meanwhile.</summary>
    public override void Close() { }
}

using Brio.Tavik.Tools;

/// <summary>Remote values of the offers of a video in a level.</summary>
[JsonSerializable]
public sealed class InGameRewardedVideoParams
{
    public int minLevel;
    public int coinReward;
    public float cooldown;

    /// <summary>Offers a day; 0 offers by time instead.</summary>
    public int dailyCount;
    public int delayTime;

    /// <summary>Seconds that an offer stays; 0 for ever.</summary>
    public int destroyTime;
    public int levelInterval;
    public int levelChanceRatio;
    public int chanceRatio;
    public int animDisable;
    public float animDelay;
    public int availableToInapp;
    public int interstitialAvaible;
    public int interstitialLevelInterval;
    public int popupEnable;
    public int coinEnable;
    public int rocketEnable;
    public int spinEnable;
    public int coinAmount;
    public int rocketAmount;
    public int spinAmount;
    public int minBigCoinReward;
    public int maxBigCoinReward;
    public int minRocketReward;
    public int maxRocketReward;
    public int minSpinReward;
    public int maxSpinReward;

    /// <summary>Gifts taken in a day that fill the daily box.</summary>
    public int dailyTotalProgress;
}

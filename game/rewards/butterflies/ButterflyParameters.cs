using Brio.Tavik.Tools;

/// <summary>Remote values of the butterflies: when one comes, how long it waits, and what it brings.</summary>
[JsonSerializable]
public sealed class ButterflyParameters
{
    /// <summary>The first level that may have one.</summary>
    public int firstLevel = 10;

    /// <summary>Cards solved without catching it before it is gone.</summary>
    public int failCount = 3;
    public float creationChancePercent = 40;

    /// <summary>Seconds in a level after which one comes at the latest.</summary>
    public int creationTimeTreshold = 100;

    /// <summary>Words found before one comes, at first.</summary>
    public int creationWordTreshold = 4;

    /// <summary>Seconds away from the game after which a waiting reward is lost.</summary>
    public int backgroundTime = 120;
    public int maxRewardTimeT1 = 100;
    public int minRewardTimeT1 = 200;
    public int maxRewardTimeT2 = 180;
    public int minRewardTimeT2 = 180;
    public int minReward = 10;
    public int maxReward = 50;
    public int firstTimeT1 = 15;
    public int firstTimeT2 = 15;
    public int stepUpTime = 15;
    public int stepDownTime = 30;
    public int timeHardCap = 600;
    public float proBoost = 8;

    /// <summary>How many of a hundred the player shall catch.</summary>
    public int successRateTarget = 50;

    /// <summary>Seconds that one sits on its card.</summary>
    public int waitingTime = 10;
}

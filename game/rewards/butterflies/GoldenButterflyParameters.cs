/*
 * Holds the defaults of the golden kind's remote values, which ButterflyKind, the countdown and
 * the gift box read.
 */
using Brio.Tavik.Tools;

/// <summary>Remote values of the golden butterflies.</summary>
[JsonSerializable]
public sealed class GoldenButterflyParameters
{
    public int firstLevel = 10;
    public int failCount = 3;
    public float creationChancePercent = 20;
    public int creationTimeTreshold = 100;
    public int creationWordTreshold = 4;
    public int maxRewardTimeT1 = 100;
    public int minRewardTimeT1 = 200;
    public int maxRewardTimeT2 = 180;
    public int minRewardTimeT2 = 180;
    public int minReward = 10;
    public int maxReward = 50;
    /// <summary>
    /// A draw of 0 is possible, and then the box shows no hint.
    /// </summary>
    public int maxHintReward = 3;
    public int maxHammerReward = 3;
    public int firstTimeT1 = 15;
    public int firstTimeT2 = 15;
    public int stepUpTime = 15;
    public int stepDownTime = 30;
    public int timeHardCap = 600;
    public float proBoost = 8;
    /// <summary>
    /// Stretches the normal kind's range of waiting times: 180 seconds become 270.
    /// </summary>
    public float timeMultiplier = 1.5f;
    public string proGiftString = "";
    public int waitingTime = 10;
}

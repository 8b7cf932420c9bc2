using Brio.Tavik.Tools;

/// <summary>Remote values of the offer of a hint for a video.</summary>
[JsonSerializable]
public sealed class RewardedHintParameters
{
    public int isActive;
    public int minLevel;
    public int duration;
    public int maxRewardedLifetime;
    public int maxRewardedSession;
    public int onlyNonPaidUser;
    public int chanceRatio;
}

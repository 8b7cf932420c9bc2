namespace Brio.Tavik.Monetization;

/// <summary>The kinds of ads; their names are parts of event names and keys.</summary>
public enum AdType
{
    Unknown = -1,
    Banner = 0,
    Inter = 1,
    Rewarded = 2,
    RewardedInter = 3,
}

namespace Brio.Tavik.GameData;

/// <summary>Where money came from; ads have the numbers of their kinds.</summary>
public enum RevenueType
{
    Unknown = -1,
    Banner = 0,
    Inter = 1,
    Rewarded = 2,
    IAP = 10,
}

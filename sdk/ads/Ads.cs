using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Brio.Tavik.Monetization.Internal;

namespace Brio.Tavik.Monetization;

/// <summary>The game's door to all ads. There is no ad service yet: nothing is ever ready.</summary>
public static class Ads
{
    private static readonly AdsNotReady None = new();

    public static IBannerController Banner => None;

    public static IInterstitialController Interstitial => None;

    public static IRewardedController RewardedVideo => None;

    public static IRewardedInter RewardedInter => None;

    /// <summary>Levels that the player still has to reach before banners appear.</summary>
    public static int ProgressRequiredForBanner => Math.Max(0, RC.QEL_banner_min_level.GetIntValue() - UserData.GetProgress());

    /// <summary>Levels that the player still has to reach before interstitials appear.</summary>
    public static int ProgressRequiredForInterstitial => Math.Max(0, RC.QEL_inter_min_level.GetIntValue() - UserData.GetProgress());
}

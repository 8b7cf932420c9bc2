using Brio.Tavik.GameData;
using Brio.Tavik.Tools.Internal;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>Pays for a reward with a rewarded ad, or with an interstitial if that is worth far more or the only one loaded.</summary>
public sealed class RewardedInterController : IRewardedInter
{
    private readonly float _interCoefficient = RemoteConfigManager.GetFloatValue(RC.QEL_rewardedinter_coefficient, 999);

    public AdType NextAd => Ads.Interstitial.IsReady && (InterstitialPaysMore || !Ads.RewardedVideo.IsReady) ? AdType.Inter : AdType.Rewarded;

    public bool IsReady => Ads.Interstitial.IsReady || Ads.RewardedVideo.IsReady;

    public float TimeSinceLastImpression =>
        NextAd == AdType.Inter ? Ads.Interstitial.TimeSinceLastImpression : Ads.RewardedVideo.TimeSinceLastImpression;

    private bool InterstitialPaysMore => BaseInterstitialController.LoadedAdRevenue > BaseRewardedController.LoadedAdRevenue * _interCoefficient;

    /// <param name="forceShow">Has no effect: the player asked for this ad, so neither level nor interval ever holds it back.</param>
    public void Show(string screenName, Action<RewardedAttemptResult>? callback = null, bool forceShow = false)
    {
        if (NextAd == AdType.Inter) Ads.Interstitial.Show(screenName, result => callback.SafeInvoke((RewardedAttemptResult)result), forceShow: true);
        else Ads.RewardedVideo.Show(screenName, callback);
        Ads.LastShownFullscreenAdType = AdType.RewardedInter;
    }
}

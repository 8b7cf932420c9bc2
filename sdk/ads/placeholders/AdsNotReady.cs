using Lumo;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>Stands in for every format until ads have started: nothing is ready, and every attempt is refused.</summary>
public sealed class AdsNotReady : IBannerController, IInterstitialController, IRewardedController
{
    public bool OnScreen => false;

    public bool IsReady => false;

    public float TimeSinceLastImpression => (float)Clock.Real;

    public void Request() { }

    public void Destroy() { }

    public void Show() { }

    public void Hide() { }

    public void SkipBackgroundCheck() { }

    public void Show(string screenName, Action<AdAttemptResult>? callback = null, bool forceShow = false) => callback?.Invoke(AdAttemptResult.NotReady);

    public void Show(string screenName, Action<RewardedAttemptResult>? callback = null) => callback?.Invoke(RewardedAttemptResult.NotReady);
}

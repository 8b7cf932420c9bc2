using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData;
using Lumo;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>Stands in for rewarded ads when the mediation couldn't create their controller.</summary>
public sealed class RewardedPlaceholder : IRewardedController, IAdComponent
{
    /// <summary>Offers stay on the screen; a tap on one is answered with "not ready".</summary>
    public bool IsReady => true;

    public float TimeSinceLastImpression => (float)Clock.Real;

    public void Show(string screenName, Action<RewardedAttemptResult>? callback = null)
    {
        Log.Info(Tag.RWD, "Component is not initialized");
        Analytics.LogRewardedAdAttemptEvent(AdType.Rewarded, screenName, RewardedAttemptResult.NotReady);
        callback?.Invoke(RewardedAttemptResult.NotReady);
    }

    public void Activate() => Log.Info(Tag.RWD, "Component can not be activated");

    public void Deactivate() => Log.Info(Tag.RWD, "Component is already inactive");
}

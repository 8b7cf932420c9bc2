using Brio.Tavik.Admin;
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData;
using Lumo;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>Stands in for interstitials and refuses every attempt, also a forced one.</summary>
public class InterstitialPlaceholder : IInterstitialController, IAdComponent
{
    public bool IsReady => false;

    public float TimeSinceLastImpression => (float)Clock.Real;

    protected virtual string Message => "Component is not initialized";

    protected virtual AdAttemptResult Refusal => AdAttemptResult.NotReady;

    public void Show(string screenName, Action<AdAttemptResult>? callback = null, bool forceShow = false)
    {
        Log.Info(Tag.INT, Message);
        if (Refusal == AdAttemptResult.LowLevel) SuperUser.InterStats.LowLevelCount++;
        Analytics.LogInterAdAttemptEvent(AdType.Inter, screenName, Refusal);
        callback?.Invoke(Refusal);
    }

    public void SkipBackgroundCheck() { }

    public void Activate() => Log.Info(Tag.INT, "Component can not be activated");

    public void Deactivate() => Log.Info(Tag.INT, "Component is already inactive");
}

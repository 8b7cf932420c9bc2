namespace Brio.Tavik.Monetization.Internal;

/// <summary>Full-screen ads between levels.</summary>
public interface IInterstitialController
{
    bool IsReady { get; }

    /// <summary>Real seconds since the last one was seen.</summary>
    float TimeSinceLastImpression { get; }

    /// <summary>Shows one if the rules allow; the callback learns how that ended.</summary>
    void Show(string screenName, Action<AdAttemptResult>? callback = null, bool forceShow = false);

    void SkipBackgroundCheck();
}

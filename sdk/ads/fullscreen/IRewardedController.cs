namespace Brio.Tavik.Monetization.Internal;

/// <summary>Ads that the player watches for a reward.</summary>
public interface IRewardedController
{
    bool IsReady { get; }

    /// <summary>Real seconds since the last one was seen.</summary>
    float TimeSinceLastImpression { get; }

    /// <summary>Shows one; the reward is earned if the callback learns of a success.</summary>
    void Show(string screenName, Action<RewardedAttemptResult>? callback = null);
}

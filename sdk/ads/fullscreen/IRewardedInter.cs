namespace Brio.Tavik.Monetization.Internal;

/// <summary>Either kind of full-screen ad for a reward, whichever is due.</summary>
public interface IRewardedInter
{
    AdType NextAd { get; }

    bool IsReady { get; }

    float TimeSinceLastImpression { get; }

    void Show(string screenName, Action<RewardedAttemptResult>? callback = null, bool forceShow = false);
}

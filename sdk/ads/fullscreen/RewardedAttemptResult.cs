namespace Brio.Tavik.Monetization;

/// <summary>How an attempt to show a rewarded ad ended; the same numbers as <see cref="AdAttemptResult"/>.</summary>
public enum RewardedAttemptResult
{
    Success = 1,
    Aborted = -1,
    FailedToPlay = -80,
    NoAds = -91,
    Cooldown = -92,
    NoConnection = -93,
    NoConnectionWithFill = -931,
    NoFill = -99,
    NoFillFirstRequest = -991,
    NotReady = -100,
}

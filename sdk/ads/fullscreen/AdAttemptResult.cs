namespace Brio.Tavik.Monetization;

/// <summary>How an attempt to show an interstitial ended.</summary>
public enum AdAttemptResult
{
    Success = 1,
    FailedToPlay = -80,
    SceneRestriction = -81,
    LowLevel = -90,
    NoAds = -91,
    Cooldown = -92,
    NoConnection = -93,
    NoConnectionWithFill = -931,
    SessionLimit = -94,
    NoFill = -99,
    NoFillFirstRequest = -991,
    NotReady = -100,
}

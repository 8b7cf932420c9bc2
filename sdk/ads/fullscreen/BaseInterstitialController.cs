/*
 * Shows interstitials on request and after long stays in the background, and reports how each
 * attempt ended. Show asks Decide for the first reason against an ad; if there is none, it keeps
 * the caller's callback and starts the ad, and the service's events come back through the
 * protected handlers, which end the show and answer. OnPause opens the second way in: a delayed
 * check of the stay, which may call Show itself. Both ways rely on _lastImpressionTime, from which
 * the cooldown is counted.
 */
using Brio.Tavik.Admin;
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData;
using Brio.Tavik.IAP;
using Brio.Tavik.Tools;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>Full-screen ads between levels, and after a long stay in the background. Every attempt gets exactly one answer.</summary>
public abstract class BaseInterstitialController() : BaseFullscreenController(AdType.Inter, Tag.INT, INTER_WATERFALL_KEY), IInterstitialController
{
    private const string INTER_WATERFALL_KEY = "Qel.Inter.Waterfall";
    private const string BackgroundScreen = "background";

    /// <summary>A resume within so many seconds of an ad's start is taken for that ad's end.</summary>
    private const float AdResumeGuard = 5;

    /// <summary>A stay that is shorter than the required one by more than this factor isn't even reported.</summary>
    private const float ShortStayRatio = 1.33f;

    private static Action<float>? _adDurationEvent;

    private InterConfig _interConfig = new();
    private BGInterConfig _bgInterConfig = new();
    private Action<AdAttemptResult>? _currentCallback;
    private Routine? _bgInterDelay;
    /// <summary>
    /// Good for one check: the next one to run after a resume clears it.
    /// </summary>
    private bool _bgInterDisabled;

    public static double LoadedAdRevenue { get; private set; }

    /// <summary>Where the last one was shown.</summary>
    public static string ScreenName { get; private set; } = "";

    protected override string RequestMessage => "Request is invoked";

    /// <summary>Called with the real seconds that an ad was on the screen.</summary>
    public static void AddAdDurationListener(Action<float> listener) => _adDurationEvent += listener;

    public static void RemoveAdDurationListener(Action<float> listener) => _adDurationEvent -= listener;

    public override void Initialize()
    {
        ParseRemoteValues();
        RemoteConfigManager.AddFetchListener(ParseRemoteValues);
        IAPManager.PurchaseStarted += SkipBackgroundCheck;
        base.Initialize();
    }

    public void SkipBackgroundCheck() => _bgInterDisabled = true;

    /// <summary>
    /// forceShow skips the level and cooldown tests only. A refusal is answered before this method
    /// returns, an accepted show when the ad closes or fails.
    /// </summary>
    public void Show(string screenName, Action<AdAttemptResult>? callback = null, bool forceShow = false)
    {
        Log.Info(Tag.INT, "Invoked show at screen: " + screenName);
        var result = Decide(forceShow);
        Analytics.LogInterAdAttemptEvent(AdType.Inter, screenName, result);
        if (result == AdAttemptResult.Success)
        {
            // Stored before BeginShow, so that a result arriving during that call finds its
            // callback and screen name.
            _currentCallback = callback;
            ScreenName = screenName;
            BeginShow();
            return;
        }
        callback.SafeInvoke(result);
        if (result is AdAttemptResult.NoConnection or AdAttemptResult.NoConnectionWithFill) PenaltyManager.RegisterInterstitialMissed();
        else if (result is AdAttemptResult.NoFill or AdAttemptResult.NoFillFirstRequest) Request();
    }

    protected override void OnActivated()
    {
        SessionTracker.AddPauseListener(OnPause);
        base.OnActivated();
    }

    protected override void OnDeactivated()
    {
        SessionTracker.RemovePauseListener(OnPause);
        base.OnDeactivated();
    }

    protected void OnInterstitialLoaded(string adID, string networkName, double revenue, string message, string waterfallName, string waterfallTestName)
    {
        LoadedAdRevenue = revenue;
        OnLoaded(adID, networkName, revenue, waterfallName, waterfallTestName);
        AdCallbacks.RaiseRewardedInterLoaded((float)revenue);
        Trace("Loaded: " + message);
    }

    protected void OnInterstitialFailedToLoad(string message) => OnFailedToLoad(message);

    protected void OnInterstitialWillPlay(string message)
    {
        // The cooldown therefore runs from the ad's start, not from its close.
        _lastImpressionTime = Clock.Real;
        AdCallbacks.RaiseInterstitialScreenState(onScreen: true);
        Trace("Will be shown: " + message);
    }

    protected void OnInterstitialShown(string adID, string message)
    {
        RegisterUse(adID);
        SuperUser.InterStats.ImpressionCount++;
        Trace("Shown: " + message);
    }

    protected void OnInterstitialImpressionTracked(float ecpm) => TrackImpression(ecpm, ScreenName);

    protected void OnInterstitialClicked() => TrackClick();

    protected void OnInterstitialFailedToPlay(string adID)
    {
        // Another loaded ad carries on the same attempt, and the callback keeps waiting. On false,
        // TryAnotherAd has already ended the show.
        if (TryAnotherAd(adID)) return;
        Analytics.LogInterAdAttemptEvent(AdType.Inter, ScreenName, AdAttemptResult.FailedToPlay);
        Answer(AdAttemptResult.FailedToPlay);
        Trace("Failed to play");
    }

    protected void OnInterstitialDismissed()
    {
        // Read before the callback, which may start the next show and so reset the start time.
        // EndShow precedes Answer for a like reason: while IsShowing is true, Decide would refuse
        // that next show with FailedToPlay.
        var seconds = SecondsSinceShow;
        EndShow();
        AdCallbacks.RaiseInterstitialScreenState(onScreen: false);
        Answer(AdAttemptResult.Success);
        _adDurationEvent.SafeInvoke(seconds);
        Trace("Closed");
        Request();
    }

    private void ParseRemoteValues()
    {
        // If no settings can be had, the defaults apply; requiredTime is then 0, which switches
        // background ads off.
        _bgInterConfig = RC.QEL_background_interstitial.GetJsonClass<BGInterConfig>() ?? new();
        _interConfig = RC.QEL_interstitial_interval.GetJsonClass<InterConfig>() ?? new();
    }

    /// <summary>Success if an ad may be shown now, else why not. Counts the attempt.</summary>
    private AdAttemptResult Decide(bool forceShow)
    {
        // The order of the tests picks the reason: offline during a cooldown gives Cooldown, so
        // without forceShow a NoConnection means that an ad was otherwise due.
        var stats = SuperUser.InterStats;
        if (!IsActivated)
        {
            Trace("Component is not ready");
            return AdAttemptResult.NotReady;
        }
        if (!forceShow && Ads.ProgressRequiredForInterstitial > 0)
        {
            Log.Info(Tag.INT, "User level is lower than expected");
            stats.LowLevelCount++;
            return AdAttemptResult.LowLevel;
        }
        var interval = _interConfig.IntervalAt(UserData.GetProgress());
        // _lastImpressionTime starts at -1000, so an attempt at real time 5 sees 1005 seconds if
        // no ad has played. After a RewardedInter ad the interval isn't applied.
        if (!forceShow && TimeSinceLastImpression < interval && Ads.LastShownFullscreenAdType != AdType.RewardedInter)
        {
            Trace(FormattableString.Invariant($"Cooldown limit: {TimeSinceLastImpression:0.#}/{interval:0.#}"));
            stats.CooldownCount++;
            return AdAttemptResult.Cooldown;
        }
        if (!ConnectionListener.Reachable)
        {
            Trace("No internet connection");
            stats.NoConnectionCount++;
            return IsReadyInternal ? AdAttemptResult.NoConnectionWithFill : AdAttemptResult.NoConnection;
        }
        PenaltyManager.RegisterInterstitialWatched();
        // A second show would take the first one's answer.
        if (IsReadyInternal) return IsShowing ? AdAttemptResult.FailedToPlay : AdAttemptResult.Success;
        Trace("Ad is not ready");
        stats.NoFillCount++;
        return HasFilled ? AdAttemptResult.NoFill : AdAttemptResult.NoFillFirstRequest;
    }

    private void Answer(AdAttemptResult result)
    {
        var callback = _currentCallback;
        // Cleared before the call, because the callback may start a new show, whose own callback a
        // later clearing would wipe out.
        _currentCallback = null;
        callback.SafeInvoke(result);
    }

    private void OnPause(bool paused)
    {
        _bgInterDelay?.Stop();
        _bgInterDelay = null;
        if (paused) return;
        // Taken at the resume, not after the delay: the ad may close within that second, and the
        // return would then look like an ordinary one.
        var backToAnAd = AdCallbacks.FullscreenAdOnScreen;
        _bgInterDelay = CoroutineManager.InvokeAfterSecondsRealtime(ShowBackgroundInterstitial, backToAnAd, 1);
    }

    private void ShowBackgroundInterstitial(bool backToAnAd)
    {
        if (_bgInterDisabled)
        {
            // Used up even if this stay would have brought no ad.
            _bgInterDisabled = false;
            return;
        }
        if (backToAnAd || TimeSinceLastImpression < AdResumeGuard || Ads.RewardedVideo.TimeSinceLastImpression < AdResumeGuard) return;
        var stay = SessionTracker.LastBackgroundLength;
        // Moves the last impression forward to leave the stay out of the cooldown: an ad at 100
        // and a stay of 30 count at 180 as 50 seconds, not 80.
        if (!_bgInterConfig.bgIncrementsAdTimer) _lastImpressionTime += stay;
        var progress = UserData.GetProgress();
        var ratio = _bgInterConfig.RequiredTimeAt(progress) / stay;
        // With 60 seconds required, a stay of 30 gives 2 and is dropped silently, 50 is reported
        // as Cooldown, and 90 shows an ad. A stay of exactly 60 isn't enough.
        if (ratio > ShortStayRatio) return;
        // minimumLevel stands in for the level test that forceShow skips. Refuse only logs, as no
        // caller is waiting.
        if (progress < _bgInterConfig.minimumLevel) Refuse(AdAttemptResult.LowLevel);
        else if (_bgInterConfig.restrictedScenes?.Contains(Scenes.Active) == true) Refuse(AdAttemptResult.SceneRestriction);
        else if (ratio < 1 && _bgInterConfig.requiredTime > 0) Show(BackgroundScreen, forceShow: true);
        else Refuse(AdAttemptResult.Cooldown);

        static void Refuse(AdAttemptResult result) => Analytics.LogInterAdAttemptEvent(AdType.Inter, BackgroundScreen, result);
    }
}

using Brio.Tavik.Admin;
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>
/// Ads that the player watches for a reward. It is earned when the service has both reported it and closed the ad, in either
/// order. Every attempt gets exactly one answer.
/// </summary>
public abstract class BaseRewardedController() : BaseFullscreenController(AdType.Rewarded, Tag.RWD, RWD_WATERFALL_KEY), IRewardedController
{
    private const string RWD_WATERFALL_KEY = "Qel.RWD.Waterfall";

    /// <summary>Real seconds after the close in which a reward may still be reported.</summary>
    private const float LateRewardTime = 1;

    private static Action<float>? _AdDurationEvent;

    private Action<RewardedAttemptResult>? _currentCallback;
    private Routine? _abortCoroutine;
    private bool _completedClosing;
    private bool _receivedReward;

    public static double LoadedAdRevenue { get; private set; }

    /// <summary>Where the last one was shown.</summary>
    public static string ScreenName { get; private set; } = "";

    protected override string RequestMessage => "Request for rewarded video is invoked";

    /// <summary>Called with the real seconds that an ad was on the screen.</summary>
    public static void AddAdDurationListener(Action<float> listener) => _AdDurationEvent += listener;

    public static void RemoveAdDurationListener(Action<float> listener) => _AdDurationEvent -= listener;

    public void Show(string screenName, Action<RewardedAttemptResult>? callback = null)
    {
        Log.Info(Tag.RWD, "Invoked show at screen: " + screenName);
        // The previous caller still waits for a late reward, which would be mistaken for this ad's.
        if (_abortCoroutine is not null && IsActivated && ConnectionListener.Reachable) OnRewardedVideoAborted();
        var result = Decide();
        Analytics.LogRewardedAdAttemptEvent(AdType.Rewarded, screenName, result);
        if (result == RewardedAttemptResult.Success)
        {
            _completedClosing = _receivedReward = false;
            _currentCallback = callback;
            ScreenName = screenName;
            BeginShow();
            return;
        }
        callback.SafeInvoke(result);
        if (result is RewardedAttemptResult.NoFill or RewardedAttemptResult.NoFillFirstRequest) Request();
    }

    protected void OnRewardedVideoLoaded(string adID, string networkName, double revenue, string message, string waterfallName, string waterfallTestName)
    {
        LoadedAdRevenue = revenue;
        OnLoaded(adID, networkName, revenue, waterfallName, waterfallTestName);
        AdCallbacks.RaiseRewardedLoaded((float)revenue);
        AdCallbacks.RaiseRewardedInterLoaded((float)revenue);
        Trace("Loaded: " + message);
    }

    protected void OnRewardedVideoFailedToLoad(string message) => OnFailedToLoad(message);

    protected void OnRewardedVideoFailedToPlay(string adID, string message)
    {
        if (TryAnotherAd(adID)) return;
        Analytics.LogRewardedAdAttemptEvent(AdType.Rewarded, ScreenName, RewardedAttemptResult.FailedToPlay);
        Answer(RewardedAttemptResult.FailedToPlay);
        Trace("Failed to play: " + message);
    }

    protected void OnRewardedVideoWillPlay(string message)
    {
        Trace("Will be shown: " + message);
        _lastImpressionTime = Clock.Real;
        AdCallbacks.RaiseRewardedScreenState(onScreen: true);
    }

    protected void OnRewardedVideoShown(string adID, string message)
    {
        RegisterUse(adID);
        SuperUser.RewardedStats.ImpressionCount++;
        Trace("Shown: " + message);
    }

    protected void OnRewardedVideoImpressionTracked(float ecpm) => TrackImpression(ecpm, ScreenName);

    protected void OnRewardedVideoClicked() => TrackClick();

    protected void OnRewardedVideoReceivedReward()
    {
        _receivedReward = true;
        Trace("Earned reward");
        if (_completedClosing) GiveReward();
    }

    protected void OnRewardedVideoClosed()
    {
        _completedClosing = true;
        AdCallbacks.RaiseRewardedScreenState(onScreen: false);
        Trace("Closed");
        _AdDurationEvent.SafeInvoke(SecondsSinceShow);
        EndShow();
        if (_receivedReward) GiveReward();
        else _abortCoroutine = CoroutineManager.InvokeAfterSecondsRealtime(OnRewardedVideoAborted, LateRewardTime);
        Request();
    }

    /// <summary>Success if an ad can be shown now, else why not.</summary>
    private RewardedAttemptResult Decide()
    {
        if (!IsActivated)
        {
            Trace("Component is not ready");
            return RewardedAttemptResult.NotReady;
        }
        if (!ConnectionListener.Reachable)
        {
            Trace("No internet connection");
            return IsReadyInternal ? RewardedAttemptResult.NoConnectionWithFill : RewardedAttemptResult.NoConnection;
        }
        // A second show would take the first one's answer.
        if (IsReadyInternal) return IsShowing ? RewardedAttemptResult.FailedToPlay : RewardedAttemptResult.Success;
        Trace("Ad is not ready. Trying to send request");
        return HasFilled ? RewardedAttemptResult.NoFill : RewardedAttemptResult.NoFillFirstRequest;
    }

    private void GiveReward()
    {
        Answer(RewardedAttemptResult.Success);
        Trace("Received reward");
    }

    private void OnRewardedVideoAborted()
    {
        Analytics.LogRewardedAdAttemptEvent(AdType.Rewarded, ScreenName, RewardedAttemptResult.Aborted);
        Answer(RewardedAttemptResult.Aborted);
        Trace("Aborted");
    }

    // Forgets the show first: the callback may start the next one.
    private void Answer(RewardedAttemptResult result)
    {
        var callback = _currentCallback;
        _abortCoroutine?.Stop();
        _abortCoroutine = null;
        _currentCallback = null;
        _completedClosing = _receivedReward = false;
        callback.SafeInvoke(result);
    }
}

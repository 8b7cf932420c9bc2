using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Lumo;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>What interstitials and rewarded ads share: while activated, one ad is kept loading, and one is shown at a time.</summary>
public abstract class BaseFullscreenController(AdType adType, string logTag, string waterfallKey) : BaseAdController(adType, logTag, waterfallKey)
{
    /// <summary>The real time at which the last ad started playing.</summary>
    protected double _lastImpressionTime = -1000;

    private double _adStart;
    private bool _activeRequest;
    private bool _displayEventsSet;

    public bool IsReady => IsActivated && ConnectionListener.Reachable && IsReadyInternal;

    public float TimeSinceLastImpression => (float)(Clock.Real - _lastImpressionTime);

    /// <summary>An ad has loaded in this run.</summary>
    protected bool HasFilled { get; private set; }

    /// <summary>From the call of the service until the ad has gone or has failed.</summary>
    protected bool IsShowing { get; private set; }

    protected float SecondsSinceShow => (float)(Clock.Real - _adStart);

    /// <summary>A loaded ad can be shown.</summary>
    protected abstract bool IsReadyInternal { get; }

    protected abstract string RequestMessage { get; }

    /// <summary>Connects the results of loads to the handlers.</summary>
    protected abstract void SetRequestEventsInternal();

    protected abstract void UnsetRequestEventsInternal();

    protected abstract void ShowInternal();

    protected override void OnActivated()
    {
        ConnectionListener.AddPersistentListener(Toggle);
        // A pending request has kept its handlers.
        if (!_activeRequest) SetRequestEventsInternal();
        UpdateDisplayEvents();
        Toggle(ConnectionListener.Reachable);
    }

    protected override void OnDeactivated()
    {
        ConnectionListener.RemovePersistentListener(Toggle);
        if (!_activeRequest) UnsetRequestEventsInternal();
        UpdateDisplayEvents();
    }

    protected void Request()
    {
        if (_activeRequest || !IsActivated) return;
        _activeRequest = true;
        SendRequest();
        Trace(RequestMessage);
    }

    protected void OnLoaded(string adId, string networkName, double revenue, string waterfallName, string waterfallTestName)
    {
        EndRequest();
        HasFilled = true;
        RegisterLoad(adId, networkName, revenue, waterfallName, waterfallTestName);
        Analytics.LogAdLoadedEvent(AdType, networkName, revenue);
    }

    protected void OnFailedToLoad(string message)
    {
        EndRequest();
        RegisterLoadFailure(retry: IsActivated ? Request : null);
        Trace("Failed to load: " + message);
    }

    protected void BeginShow()
    {
        IsShowing = true;
        _adStart = Clock.Real;
        Ads.LastShownFullscreenAdType = AdType;
        ShowInternal();
        Trace("Trying to show");
    }

    protected void EndShow()
    {
        IsShowing = false;
        UpdateDisplayEvents();
    }

    /// <summary>An ad has failed to play: shows another if one is loaded, and else ends the show.</summary>
    protected bool TryAnotherAd(string failedAdId)
    {
        RegisterUse(failedAdId);
        Request();
        if (IsActivated && IsReadyInternal)
        {
            ShowInternal();
            return true;
        }
        EndShow();
        return false;
    }

    protected void TrackImpression(float ecpm, string screenName)
    {
        Analytics.LogFullscreenAdImpressionEvent(AdType, ecpm, screenName);
        RevenueTracker.AddAdRevenue(ecpm, AdType);
    }

    protected void TrackClick()
    {
        Analytics.LogAdClickEvent(AdType);
        Trace("Clicked on ad");
    }

    private void Toggle(bool connected)
    {
        if (connected) Request();
    }

    private void EndRequest()
    {
        _activeRequest = false;
        if (!IsActivated) UnsetRequestEventsInternal();
    }

    // An ad that is showing keeps its handlers through a deactivation: its caller waits for its end.
    private void UpdateDisplayEvents()
    {
        var needed = IsActivated || IsShowing;
        if (needed == _displayEventsSet) return;
        _displayEventsSet = needed;
        if (needed) SetEventsInternal();
        else UnsetEventsInternal();
    }
}

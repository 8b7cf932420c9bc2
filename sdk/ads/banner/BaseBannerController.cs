/*
 * Runs the banner from a set of blocker flags: the game's calls, connectivity, orientation,
 * full-screen ads and activation each set or clear a flag. Request, Destroy, Show and Hide work
 * out the new set, Change stores it, and the matching Execute method checks it against the load
 * state before calling the service through the abstract methods. Results come back through
 * OnBannerShown and OnBannerFailedToLoad, which update that load state. BannerPlaceholder carries
 * the game's wishes into OnActivated.
 */
using System.Numerics;
using Brio.Tavik.Admin;
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>
/// The banner at the screen's lower edge. It keeps the set of reasons why the banner may not exist or not be seen, and turns
/// each change of that set into at most one request, destroy, show or hide.
/// </summary>
public abstract class BaseBannerController : BaseAdController, IBannerController
{
    private const string _BANNER_WATERFALL_KEY = "Qel.Banner.Waterfall";

    private readonly BottomArea _bottomArea = new();
    /// <summary>
    /// Starts as 16 + 64 = 80. Deactivate holds back requests until OnActivated lifts it, and
    /// ManualHide keeps a loaded banner unseen until Show() is called.
    /// </summary>
    private BannerBlocker _blockerStatus = BannerBlocker.Deactivate | BannerBlocker.ManualHide;
    private bool _isLoaded;
    private bool _isRequesting;

    protected BaseBannerController() : base(AdType.Banner, Tag.BNR, _BANNER_WATERFALL_KEY)
    {
        ConnectionListener.AddPersistentListener(OnConnectionStatusChanged);
        OrientationManager.AddPersistentListener((orientation, _) => OnScreenOrientationChanged(orientation));
        AdCallbacks.AddPersistentInterstitialScreenStateListener(OnFullscreenAdStateChanged);
        AdCallbacks.AddPersistentRewardedAdScreenStateListener(OnFullscreenAdStateChanged);
        // Feeds the present states through the same handlers. Deactivate is still set and nothing
        // is loaded, so these calls change flags but never reach the abstract methods of a derived
        // class whose constructor hasn't run yet.
        OnConnectionStatusChanged(ConnectionListener.Reachable);
        OnScreenOrientationChanged(OrientationManager.CurrentOrientation);
        OnFullscreenAdStateChanged(AdCallbacks.FullscreenAdOnScreen);
    }

    [Flags]
    public enum BannerBlocker
    {
        None = 0,
        /// <summary>
        /// Destroys the ad but is in neither NoSafeArea nor NoBannerArea, so being offline alone
        /// removes neither the room nor its background.
        /// </summary>
        Network = 1,
        Orientation = 2,

        /// <summary>A hide has dropped a running request; the next show repeats it.</summary>
        PreLoadHide = 4,

        FullscreenAd = 8,

        /// <summary>A placeholder serves the format.</summary>
        Deactivate = 16,

        ManualDestroy = 32,
        ManualHide = 64,

        /// <summary>No room is kept for the banner.</summary>
        NoSafeArea = Orientation | Deactivate | ManualDestroy,

        /// <summary>Its background isn't drawn.</summary>
        NoBannerArea = PreLoadHide | FullscreenAd | ManualHide,

        /// <summary>It must not exist.</summary>
        Destroy = Network | Orientation | PreLoadHide | Deactivate | ManualDestroy,

        /// <summary>It must not be seen.</summary>
        Hide = FullscreenAd | ManualHide,
    }

    public bool OnScreen { get; private set; }

    /// <summary>The banner's proportions; it is stretched to the screen's width.</summary>
    public static Vector2 GetSize() => NativeData.IsTablet ? new(728, 90) : new(320, 48);

    /// <summary>
    /// The wish is also stored in BannerPlaceholder, because OnActivated reads it from there; the
    /// four public methods keep both in step.
    /// </summary>
    public void Request()
    {
        BannerPlaceholder.ManualDestroy = false;
        Request(BannerBlocker.ManualDestroy);
    }

    public void Destroy()
    {
        BannerPlaceholder.ManualDestroy = true;
        Destroy(BannerBlocker.ManualDestroy);
    }

    public void Show()
    {
        BannerPlaceholder.ManualHide = false;
        Show(BannerBlocker.ManualHide);
    }

    public void Hide()
    {
        BannerPlaceholder.ManualHide = true;
        Hide(BannerBlocker.ManualHide);
    }

    /// <summary>Destroys the banner and drops a running request.</summary>
    protected abstract void DestroyInternal();

    protected abstract void ShowInternal();

    protected abstract void HideInternal();

    protected abstract void SetRefreshRateInternal(int seconds);

    protected override void OnInitialized()
    {
        SetRefreshRate();
        RemoteConfigManager.AddFetchListener(SetRefreshRate);
        base.OnInitialized();
    }

    // The game's wishes have gone to a placeholder meanwhile.
    protected override void OnActivated()
    {
        // Handlers are connected before anything can be requested. The manual flags are then
        // settled while Deactivate still blocks requests, so lifting it last sends at most one,
        // and none if the game wants no banner.
        SetEventsInternal();
        if (BannerPlaceholder.ManualDestroy) Destroy();
        else Request();
        if (BannerPlaceholder.ManualHide) Hide();
        else Show();
        Request(BannerBlocker.Deactivate);
    }

    protected override void OnDeactivated()
    {
        // Destroys while the service's events are still connected. The room goes too, as
        // Deactivate belongs to NoSafeArea.
        Destroy(BannerBlocker.Deactivate);
        UnsetEventsInternal();
    }

    // ---- the service's events ----------------------------------------------------------------------------------

    /// <summary>A banner has loaded; each refresh by the service is a load too.</summary>
    protected void OnBannerShown(string adID, string networkName, double revenue, string message, string waterfallName, string waterfallTestName)
    {
        RegisterLoad(adID, networkName, revenue, waterfallName, waterfallTestName);
        RegisterUse(adID);
        (_isLoaded, _isRequesting) = (true, false);
        SuperUser.BannerStats.ImpressionCount++;
        // Needs _isLoaded to be true already. Under a Hide flag the ad stays loaded but unseen
        // until the flag goes.
        ExecuteShow();
        Trace("Banner loaded: " + message);
    }

    protected void OnBannerFailedToLoad(string message)
    {
        _isLoaded = _isRequesting = false;
        // The retry goes through ExecuteRequest, which tests the blockers again, so a banner that
        // has been blocked meanwhile isn't requested.
        RegisterLoadFailure(retry: ExecuteRequest);
        SuperUser.BannerStats.NoFillCount++;
        Trace("Banner failed to load: " + message);
    }

    protected static void OnBannerImpressionTracked(float ecpm)
    {
        Analytics.LogBannerImpressionEvent(ecpm);
        RevenueTracker.AddAdRevenue(ecpm, AdType.Banner);
    }

    protected void OnBannerClicked()
    {
        Trace("Banner clicked");
        Analytics.LogAdClickEvent(AdType.Banner);
    }

    protected void OnBannerExpanded() => Trace("Banner expanded");

    protected void OnBannerCollapsed() => Trace("Banner collapsed");

    // ---- blockers ----------------------------------------------------------------------------------------------

    private void OnConnectionStatusChanged(bool connected)
    {
        if (connected) Request(BannerBlocker.Network);
        else Destroy(BannerBlocker.Network);
    }

    private void OnScreenOrientationChanged(ScreenOrientation orientation)
    {
        if (orientation == ScreenOrientation.Portrait) Request(BannerBlocker.Orientation);
        else Destroy(BannerBlocker.Orientation);
    }

    private void OnFullscreenAdStateChanged(bool onScreen)
    {
        if (onScreen) Hide(BannerBlocker.FullscreenAd);
        else Show(BannerBlocker.FullscreenAd);
    }

    private void Request(BannerBlocker removed) => Change(_blockerStatus & ~removed, ExecuteRequest);

    private void Destroy(BannerBlocker added) => Change(_blockerStatus | added, ExecuteDestroy);

    private void Show(BannerBlocker removed) => Change(_blockerStatus & ~removed, ExecuteShow);

    private void Hide(BannerBlocker added) => Change(_blockerStatus | added, ExecuteHide);

    /// <summary>
    /// An unchanged set ends the call, so a second Hide() does nothing. The set is stored before
    /// execute runs, because execute reads it and may call Change again, as ExecuteShow and
    /// ExecuteHide do for PreLoadHide.
    /// </summary>
    private void Change(BannerBlocker blockers, Action execute)
    {
        if (blockers == _blockerStatus) return;
        _blockerStatus = blockers;
        execute();
    }

    private bool IsBlocked(BannerBlocker byAnyOf) => (_blockerStatus & byAnyOf) != 0;

    /// <summary>
    /// Hide flags don't stop a request: with only ManualHide set, 64 &amp; 55 (Destroy) is 0, so
    /// the ad loads unseen.
    /// </summary>
    private void ExecuteRequest()
    {
        SetBannerArea();
        if (IsBlocked(BannerBlocker.Destroy)) Trace("Couldn't invoke request banner. Reason: " + _blockerStatus);
        else if (_isLoaded || _isRequesting) Trace($"Couldn't invoke request banner. Reason: loaded({_isLoaded}) requesting({_isRequesting})");
        else
        {
            _isRequesting = true;
            SendRequest();
            Trace("Invoked request banner");
        }
    }

    private void ExecuteDestroy()
    {
        SetBannerArea();
        // After a failed refresh nothing counts as loaded, but the last ad is still on the screen.
        if (!_isLoaded && !_isRequesting && !OnScreen)
        {
            Trace($"Couldn't invoke destroy banner. Reason: loaded({_isLoaded}) requesting({_isRequesting})");
            return;
        }
        OnScreen = _isLoaded = _isRequesting = false;
        DestroyInternal();
        Trace("Invoked destroy banner");
    }

    private void ExecuteShow()
    {
        SetBannerArea();
        if (IsBlocked(BannerBlocker.Hide))
        {
            Trace("Couldn't invoke show banner. Reason: " + _blockerStatus);
            return;
        }
        // Repeats a request that a hide has dropped. Hide() during a request makes the set 64,
        // then 68 with PreLoadHide; Show() leaves 4, and this call clears it and requests again.
        // That ad appears later, through OnBannerShown.
        Request(BannerBlocker.PreLoadHide);
        if (!_isLoaded) return;
        OnScreen = true;
        ShowInternal();
        Trace("Invoked show banner");
    }

    private void ExecuteHide()
    {
        SetBannerArea();
        // There is no ad to hide yet, so the request is dropped, and PreLoadHide remembers to
        // repeat it.
        if (_isRequesting) Destroy(BannerBlocker.PreLoadHide);
        else if (OnScreen)
        {
            OnScreen = false;
            HideInternal();
            Trace("Invoked hide banner");
        }
    }

    /// <summary>
    /// The Execute methods call this first, so the room follows the flags even when the service
    /// isn't called. Activate must precede ShowBannerArea(true), which reads the size that Activate
    /// stores and would throw on null.
    /// </summary>
    private void SetBannerArea()
    {
        if (IsBlocked(BannerBlocker.NoSafeArea)) _bottomArea.Deactivate();
        else
        {
            _bottomArea.Activate(GetSize());
            _bottomArea.ShowBannerArea(!IsBlocked(BannerBlocker.NoBannerArea));
        }
    }

    private void SetRefreshRate()
    {
        // Zero or a negative value is ignored, which leaves the rate as it was.
        if (RC.QEL_banner_timer.GetIntValue() is var seconds and > 0) SetRefreshRateInternal(seconds);
    }
}

/*
 * Keeps one slot for each of the three formats. A Load method picks by level and status, then
 * tells its slot to install a placeholder or to bring in the real controller. A subclass creates
 * that controller in its Activate method and assigns it to the component property, whose setter
 * goes through Swap, where the slot remembers it for later loads.
 */
using Brio.Tavik.Admin;
using Brio.Tavik.Core;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>Decides for each format whether its real controller or a placeholder serves the player.</summary>
public abstract class BaseAdManager : IAdManager
{
    protected bool InitInvoked;

    private readonly Slot<IBannerController> _banner = new();
    private readonly Slot<IInterstitialController> _interstitial = new();
    private readonly Slot<IRewardedController> _rewarded = new();

    IBannerController? IAdManager.Banner => BannerComponent;

    IInterstitialController? IAdManager.Interstitial => InterstitialComponent;

    IRewardedController? IAdManager.RewardedVideo => RewardedVideoComponent;

    protected IBannerController? BannerComponent { get => _banner.Active; set => _banner.Swap(value); }

    protected IInterstitialController? InterstitialComponent { get => _interstitial.Active; set => _interstitial.Swap(value); }

    protected IRewardedController? RewardedVideoComponent { get => _rewarded.Active; set => _rewarded.Swap(value); }

    void IAdManager.LoadBannerComponent()
    {
        if (!SuperUser.HasForcedAdsStatus() && Ads.ProgressRequiredForBanner > 0) _banner.Install<BannerLLPlaceholder>();
        else if (UserData.HasNoAds()) _banner.Install<BannerVipPlaceholder>();
        else _banner.ActivateReal<BannerPlaceholder>(ActivateBannerComponent);
    }

    /// <summary>
    /// With a first level of 5, progress 3 leaves 2 levels and gives the placeholder, while
    /// progress 4 leaves 1 and moves on to the later checks.
    /// </summary>
    void IAdManager.LoadInterstitialComponent()
    {
        // The real one comes a level early, so that an ad is ready when the first one is due.
        if (!SuperUser.HasForcedAdsStatus() && Ads.ProgressRequiredForInterstitial >= 2) _interstitial.Install<InterstitialLLPlaceholder>();
        else if (UserData.HasNoAds()) _interstitial.Install<InterstitialVipPlaceholder>();
        else if (SessionTracker.IsFirstSessionEver && TavikData.GetFirstSessionSkip()) _interstitial.Install<InterstitialFirstSessionPlaceholder>();
        else _interstitial.ActivateReal<InterstitialPlaceholder>(ActivateInterstitialComponent);
    }

    /// <summary>
    /// Neither level nor no-ads status counts here; the placeholder only stands in when creation
    /// fails.
    /// </summary>
    void IAdManager.LoadRewardedComponent() => _rewarded.ActivateReal<RewardedPlaceholder>(ActivateRewardedVideoComponent);

    public abstract void InitializeSDK();

    public abstract bool ActivateBannerComponent();

    public abstract bool ActivateInterstitialComponent();

    public abstract bool ActivateRewardedVideoComponent();

    /// <summary>A format's active component, and its real controller, which is created once and kept for the run.</summary>
    private sealed class Slot<T> where T : class
    {
        private BaseAdController? _stored;

        public T? Active { get; private set; }

        public void Swap(T? component)
        {
            // The first real controller is stored without a call to Activate, because ActivateReal
            // initializes it. After that, leaving it deactivates it, returning to it activates it,
            // and a change between placeholders does neither.
            if (component == Active) return;
            if (_stored is null) _stored = component as BaseAdController;
            else if (ReferenceEquals(_stored, Active)) _stored.Deactivate();
            else if (ReferenceEquals(_stored, component)) _stored.Activate();
            Active = component;
        }

        public void Install<TPlaceholder>() where TPlaceholder : class, T, new()
        {
            if (Active?.GetType() != typeof(TPlaceholder)) Swap(new TPlaceholder());
        }

        public void ActivateReal<TFallback>(Func<bool> create) where TFallback : class, T, new()
        {
            // A successful create() has to set the component property, which fills _stored through
            // Swap; only then can Initialize reach the controller, and later loads take the first
            // branch instead. After a false result nothing is stored, so the next load tries
            // again.
            if (_stored is T stored) Swap(stored);
            else if (create()) _stored?.Initialize();
            else Install<TFallback>();
        }
    }
}

namespace Brio.Tavik.Monetization.Internal;

/// <summary>One mediation, with the components of its three formats.</summary>
public interface IAdManager
{
    /// <summary>Null until the format's component has been loaded; so are the other two.</summary>
    IBannerController? Banner { get; }

    IInterstitialController? Interstitial { get; }

    IRewardedController? RewardedVideo { get; }

    /// <summary>Chooses the real controller or a placeholder, by the player's level and status.</summary>
    void LoadBannerComponent();

    void LoadInterstitialComponent();

    void LoadRewardedComponent();

    /// <summary>Starts the mediation service; only the first call counts.</summary>
    void InitializeSDK();

    /// <summary>Creates the real controller and makes it the component; false if that failed.</summary>
    bool ActivateBannerComponent();

    bool ActivateInterstitialComponent();

    bool ActivateRewardedVideoComponent();
}

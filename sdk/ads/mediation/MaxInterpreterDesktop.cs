/*
 * Passes the interpreter's calls to Services.Ads, adding the ad format where the service asks for
 * it. The one piece of state is the SDK key, which SetSdkKey stores until InitializeSdk sends it,
 * so the key has to be set first. When the service reports its start,
 * MediationEvents.RaiseInitialized tells the controllers; ad events don't pass through here, since
 * MediationEvents subscribes to the service itself.
 */
using Lumo;
using static Lumo.IAds.Format;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>Forwards to the host's ad service.</summary>
public sealed class MaxInterpreterDesktop : BaseMaxInterpreter
{
    /// <summary>
    /// Setting it after InitializeSdk has no effect on a start already requested, because the key
    /// is read at that call.
    /// </summary>
    private string _sdkKey = "";

    public override void SetHasUserConsent(bool consent) => Services.Ads.SetConsent(consent);

    public override void SetSdkKey(string sdkKey) => _sdkKey = sdkKey;

    public override void SetMuted(bool muted) => Services.Ads.SetMuted(muted);

    /// <summary>
    /// A null list becomes an empty one, so the service gets a list in either case. The last
    /// argument is the callback that raises MediationEvents.Initialized for the waiting
    /// controllers.
    /// </summary>
    public override void InitializeSdk(string[]? adUnitIds) => Services.Ads.Init(_sdkKey, adUnitIds ?? [], MediationEvents.RaiseInitialized);

    public override bool IsInitialized() => Services.Ads.IsInitialized;

    public override void SetCreativeDebuggerEnabled(bool enabled) => Services.Ads.SetCreativeDebugger(enabled);

    public override void SetVerboseLogging(bool enabled) => Services.Ads.SetVerbose(enabled);

    public override void ShowMediationDebugger() => Services.Ads.ShowDebugger();

    /// <summary>
    /// Creating a banner means loading it: its Loaded event is what MaxBannerController reports as
    /// shown.
    /// </summary>
    public override void CreateBanner(string adUnitIdentifier) => Services.Ads.Load(Banner, adUnitIdentifier);

    /// <summary>
    /// Destroying and hiding pass no format, so the ad unit id alone has to identify the banner.
    /// </summary>
    public override void DestroyBanner(string adUnitIdentifier) => Services.Ads.Destroy(adUnitIdentifier);

    public override void ShowBanner(string adUnitIdentifier) => Services.Ads.Show(Banner, adUnitIdentifier);

    public override void HideBanner(string adUnitIdentifier) => Services.Ads.Hide(adUnitIdentifier);

    public override void SetBannerExtraParameter(string adUnitIdentifier, string key, string value) =>
        Services.Ads.SetParameter(Banner, adUnitIdentifier, key, value);

    /// <summary>
    /// The value is passed on as an object and isn't turned into text here, which lets a bid keep
    /// its own type.
    /// </summary>
    public override void SetBannerLocalExtraParameter(string adUnitIdentifier, string key, object value) =>
        Services.Ads.SetParameter(Banner, adUnitIdentifier, key, value);

    /// <summary>
    /// Asks the service anew at each call; no readiness is stored here that could go stale after a
    /// show.
    /// </summary>
    public override bool IsInterstitialReady(string adUnitIdentifier) => Services.Ads.IsReady(Interstitial, adUnitIdentifier);

    public override void LoadInterstitial(string adUnitIdentifier) => Services.Ads.Load(Interstitial, adUnitIdentifier);

    public override void ShowInterstitial(string adUnitIdentifier) => Services.Ads.Show(Interstitial, adUnitIdentifier);

    public override void SetInterstitialExtraParameter(string adUnitIdentifier, string key, string value) =>
        Services.Ads.SetParameter(Interstitial, adUnitIdentifier, key, value);

    public override void SetInterstitialLocalExtraParameter(string adUnitIdentifier, string key, object value) =>
        Services.Ads.SetParameter(Interstitial, adUnitIdentifier, key, value);

    public override bool IsRewardedAdReady(string adUnitIdentifier) => Services.Ads.IsReady(Rewarded, adUnitIdentifier);

    public override void LoadRewardedAd(string adUnitIdentifier) => Services.Ads.Load(Rewarded, adUnitIdentifier);

    public override void ShowRewardedAd(string adUnitIdentifier) => Services.Ads.Show(Rewarded, adUnitIdentifier);

    public override void SetRewardedAdExtraParameter(string adUnitIdentifier, string key, string value) =>
        Services.Ads.SetParameter(Rewarded, adUnitIdentifier, key, value);

    /// <summary>
    /// Receives the rewarded format's bid; the format given here must match the one in
    /// LoadRewardedAd, or the bid would be set for another kind of ad.
    /// </summary>
    public override void SetRewardedAdLocalExtraParameter(string adUnitIdentifier, string key, object value) =>
        Services.Ads.SetParameter(Rewarded, adUnitIdentifier, key, value);
}

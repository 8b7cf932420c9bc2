/*
 * Lets the controllers run unchanged without a mediation service: setters, loads and shows do
 * nothing, and the readiness checks answer false. It reports itself as started from the beginning
 * but raises no events, so code that waits for a load, a show or the Initialized event gets no
 * answer from it.
 */
namespace Brio.Tavik.Monetization.Internal;

/// <summary>Where there is no mediation service: it counts as started, and never has an ad.</summary>
public sealed class MaxInterpreterPlaceholder : BaseMaxInterpreter
{
    public override void SetHasUserConsent(bool consent) { }

    public override void SetSdkKey(string sdkKey) { }

    public override void SetMuted(bool muted) { }

    /// <summary>
    /// Doesn't raise MediationEvents.Initialized, unlike the desktop version; callers have to see
    /// the start from IsInitialized.
    /// </summary>
    public override void InitializeSdk(string[]? adUnitIds) { }

    /// <summary>
    /// True even before InitializeSdk, so nobody has to wait for a start that is never announced.
    /// </summary>
    public override bool IsInitialized() => true;

    public override void SetCreativeDebuggerEnabled(bool enabled) { }

    public override void SetVerboseLogging(bool enabled) { }

    public override void ShowMediationDebugger() { }

    public override void CreateBanner(string adUnitIdentifier) { }

    public override void DestroyBanner(string adUnitIdentifier) { }

    public override void ShowBanner(string adUnitIdentifier) { }

    public override void HideBanner(string adUnitIdentifier) { }

    public override void SetBannerExtraParameter(string adUnitIdentifier, string key, string value) { }

    public override void SetBannerLocalExtraParameter(string adUnitIdentifier, string key, object value) { }

    public override bool IsInterstitialReady(string adUnitIdentifier) => false;

    /// <summary>
    /// Neither Loaded nor LoadFailed follows, so a request made here stays unanswered.
    /// </summary>
    public override void LoadInterstitial(string adUnitIdentifier) { }

    public override void ShowInterstitial(string adUnitIdentifier) { }

    public override void SetInterstitialExtraParameter(string adUnitIdentifier, string key, string value) { }

    public override void SetInterstitialLocalExtraParameter(string adUnitIdentifier, string key, object value) { }

    public override bool IsRewardedAdReady(string adUnitIdentifier) => false;

    public override void LoadRewardedAd(string adUnitIdentifier) { }

    /// <summary>
    /// No Displayed, Rewarded or Hidden event follows, so a caller should check IsRewardedAdReady
    /// before it counts on an outcome.
    /// </summary>
    public override void ShowRewardedAd(string adUnitIdentifier) { }

    public override void SetRewardedAdExtraParameter(string adUnitIdentifier, string key, string value) { }

    public override void SetRewardedAdLocalExtraParameter(string adUnitIdentifier, string key, object value) { }
}

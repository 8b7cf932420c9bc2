namespace Brio.Tavik.Monetization.Internal;

/// <summary>The bridge to the mediation service: all that the SDK asks of it. The banner always stands at the bottom centre.</summary>
public abstract class BaseMaxInterpreter
{
    public abstract void SetHasUserConsent(bool consent);

    public abstract void SetSdkKey(string sdkKey);

    public abstract void SetMuted(bool muted);

    /// <summary>
    /// Comes after SetSdkKey, because it takes no key of its own. Null is allowed and names no ad
    /// units.
    /// </summary>
    public abstract void InitializeSdk(string[]? adUnitIds);

    public abstract bool IsInitialized();

    public abstract void SetCreativeDebuggerEnabled(bool enabled);

    public abstract void SetVerboseLogging(bool enabled);

    public abstract void ShowMediationDebugger();

    public abstract void CreateBanner(string adUnitIdentifier);

    public abstract void DestroyBanner(string adUnitIdentifier);

    public abstract void ShowBanner(string adUnitIdentifier);

    public abstract void HideBanner(string adUnitIdentifier);

    public abstract void SetBannerExtraParameter(string adUnitIdentifier, string key, string value);

    /// <summary>
    /// Has the shape of the bidder's callback (ad unit, key, value), so a controller can pass this
    /// method itself as the receiver of a bid.
    /// </summary>
    public abstract void SetBannerLocalExtraParameter(string adUnitIdentifier, string key, object value);

    public abstract bool IsInterstitialReady(string adUnitIdentifier);

    public abstract void LoadInterstitial(string adUnitIdentifier);

    public abstract void ShowInterstitial(string adUnitIdentifier);

    public abstract void SetInterstitialExtraParameter(string adUnitIdentifier, string key, string value);

    public abstract void SetInterstitialLocalExtraParameter(string adUnitIdentifier, string key, object value);

    public abstract bool IsRewardedAdReady(string adUnitIdentifier);

    public abstract void LoadRewardedAd(string adUnitIdentifier);

    public abstract void ShowRewardedAd(string adUnitIdentifier);

    public abstract void SetRewardedAdExtraParameter(string adUnitIdentifier, string key, string value);

    public abstract void SetRewardedAdLocalExtraParameter(string adUnitIdentifier, string key, object value);
}

namespace Brio.Tavik.Monetization.Internal;

/// <summary>The bridge to the header-bidding partner. A bid request answers once, with the ad unit, a parameter's key and its value.</summary>
public abstract class BaseAmazonInterpreter
{
    public abstract void Initialize(string key);

    /// <summary>Names the mediation service as the receiver of the bids.</summary>
    public abstract void SetAdNetworkInfo();

    public abstract bool IsInitialized();

    public abstract void RequestBanner(string adUnit, string uuid, Action<string, string, object> callback);

    public abstract void RequestVideoAd(string adUnit, string uuid, Action<string, string, object> callback);
}

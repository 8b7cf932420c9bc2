namespace Brio.Tavik.Monetization.Internal;

/// <summary>Where there is no header-bidding partner: it counts as started, and never bids.</summary>
public sealed class AmazonInterpreterPlaceholder : BaseAmazonInterpreter
{
    public override void Initialize(string key) { }

    public override void SetAdNetworkInfo() { }

    public override bool IsInitialized() => true;

    public override void RequestBanner(string adUnit, string uuid, Action<string, string, object> callback) { }

    public override void RequestVideoAd(string adUnit, string uuid, Action<string, string, object> callback) { }
}

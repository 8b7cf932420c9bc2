/*
 * Connects the general interstitial logic of the base class to one ad unit of the mediation
 * service. Two MediationEvents objects listen to the same format, one for loading and one for
 * display, so the base class can connect and disconnect them separately. Their handlers translate
 * the service's events into the base class's callbacks and ignore kinds that belong to the other.
 * The constructor also starts the bid request, which loading doesn't wait for.
 */
using Brio.Tavik.Core;
using Lumo;
using static Brio.Tavik.Monetization.Internal.MediationEvents;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>Interstitials from the default mediation.</summary>
public sealed class MaxInterstitialController : BaseInterstitialController
{
    private readonly string _adUnitId = TavikData.GetApplovinInterstitialAdUnit();
    private readonly BaseMaxInterpreter _instance;
    private readonly MediationEvents _requestEvents;
    private readonly MediationEvents _displayEvents;

    public MaxInterstitialController(BaseMaxInterpreter mediation, BaseAmazonInterpreter bidder)
    {
        _instance = mediation;
        // Both objects receive every interstitial event while connected; the split lies in the
        // handlers, not in the subscription.
        _requestEvents = new(IAds.Format.Interstitial, OnRequestEvent);
        _displayEvents = new(IAds.Format.Interstitial, OnDisplayEvent);
        // Waits at most 0 + 1 + 3 + 7 + 15 = 26 seconds for the bidder. The lambda can use the ad
        // unit id because field initializers run before the constructor's body.
        HeaderBidding.AmazonRequest(bidder, TavikData.GetAmazonVideoInterstitialSlotUUID(), tries: 5,
            slot => bidder.RequestVideoAd(_adUnitId, slot, mediation.SetInterstitialLocalExtraParameter));
    }

    protected override bool InitializedInternal => _instance.IsInitialized();

    /// <summary>
    /// Asks the service itself, so a load that was reported earlier doesn't count if the ad is no
    /// longer available.
    /// </summary>
    protected override bool IsReadyInternal => _instance.IsInterstitialReady(_adUnitId);

    protected override void SetInitializationEventInternal(Action initialized) => Initialized += initialized;

    protected override void SetRequestEventsInternal() => _requestEvents.Connect();

    protected override void UnsetRequestEventsInternal() => _requestEvents.Disconnect();

    protected override void SetEventsInternal() => _displayEvents.Connect();

    protected override void UnsetEventsInternal() => _displayEvents.Disconnect();

    protected override void RequestInternal() => _instance.LoadInterstitial(_adUnitId);

    protected override void ShowInternal() => _instance.ShowInterstitial(_adUnitId);

    /// <summary>
    /// The limit is a parameter of the ad unit, sent as culture-independent text: 12.5 goes out as
    /// "12.5".
    /// </summary>
    protected override void SetCeilingInternal(double ecpm) =>
        _instance.SetInterstitialExtraParameter(_adUnitId, MaxAdManager.PRICE_CEILING_KEY, MaxAdManager.Text(ecpm));

    protected override void SetFloorInternal(double ecpm) =>
        _instance.SetInterstitialExtraParameter(_adUnitId, MaxAdManager.PRICE_FLOOR_KEY, MaxAdManager.Text(ecpm));

    private void OnRequestEvent(IAds.Event ad)
    {
        // RevenueOf turns an unknown, negative revenue into 0, so the base class never gets a
        // negative value from here.
        if (ad.Kind == IAds.EventKind.Loaded) OnInterstitialLoaded(ad.Unit, ad.Network, RevenueOf(ad), NoInfo, ad.Waterfall, ad.WaterfallTest);
        else if (ad.Kind == IAds.EventKind.LoadFailed) OnInterstitialFailedToLoad(NoInfo);
    }

    private void OnDisplayEvent(IAds.Event ad)
    {
        switch (ad.Kind)
        {
            // One event stands for three steps, reported in their natural order: about to play,
            // shown, impression. A revenue of 0.01 gives an eCPM of 10. Paid events have no case
            // here, because MaxAdManager.ReportRevenue handles them.
            case IAds.EventKind.Displayed:
                OnInterstitialWillPlay(NoInfo);
                OnInterstitialShown(ad.Unit, ad.Network);
                OnInterstitialImpressionTracked(EcpmOf(ad));
                break;
            case IAds.EventKind.Clicked:
                OnInterstitialClicked();
                break;
            case IAds.EventKind.Hidden:
                OnInterstitialDismissed();
                break;
            // Comes in place of Displayed when the ad can't be shown, so none of the three
            // callbacks above runs for this event.
            case IAds.EventKind.DisplayFailed:
                OnInterstitialFailedToPlay(ad.Unit);
                break;
        }
    }
}

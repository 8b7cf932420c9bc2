/*
 * Connects the general rewarded-ad logic of the base class to one ad unit of the mediation
 * service. Loading and display have separate MediationEvents objects on the same format, so that
 * each can be connected alone. The handlers turn the service's events into the base class's
 * callbacks, with the earned reward and the closing of the ad as two separate signals. The
 * constructor also starts the bid request, whose result becomes a parameter of the ad unit.
 */
using Brio.Tavik.Core;
using Lumo;
using static Brio.Tavik.Monetization.Internal.MediationEvents;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>Rewarded ads from the default mediation.</summary>
public sealed class MaxRewardedController : BaseRewardedController
{
    private readonly string _adUnitId = TavikData.GetApplovinRewardedAdUnit();
    private readonly BaseMaxInterpreter _instance;
    private readonly MediationEvents _requestEvents;
    private readonly MediationEvents _displayEvents;

    public MaxRewardedController(BaseMaxInterpreter mediation, BaseAmazonInterpreter bidder)
    {
        _instance = mediation;
        // Both objects are kept for the controller's lifetime, since Disconnect works only on the
        // object that was connected.
        _requestEvents = new(IAds.Format.Rewarded, OnRequestEvent);
        _displayEvents = new(IAds.Format.Rewarded, OnDisplayEvent);
        // Ten tries can wait 0 + 1 + 3 + … + 511 = 1013 seconds, about 17 minutes, before the
        // request goes out without a started bidder. Ads loaded in the meantime go without the
        // bid.
        HeaderBidding.AmazonRequest(bidder, TavikData.GetAmazonRewardedSlotUUID(), tries: 10,
            slot => bidder.RequestVideoAd(_adUnitId, slot, mediation.SetRewardedAdLocalExtraParameter));
    }

    protected override bool InitializedInternal => _instance.IsInitialized();

    protected override bool IsReadyInternal => _instance.IsRewardedAdReady(_adUnitId);

    /// <summary>
    /// Subscribes to a static event, which keeps the handler alive; nothing here removes it again.
    /// </summary>
    protected override void SetInitializationEventInternal(Action initialized) => Initialized += initialized;

    protected override void SetRequestEventsInternal() => _requestEvents.Connect();

    protected override void UnsetRequestEventsInternal() => _requestEvents.Disconnect();

    protected override void SetEventsInternal() => _displayEvents.Connect();

    protected override void UnsetEventsInternal() => _displayEvents.Disconnect();

    protected override void RequestInternal() => _instance.LoadRewardedAd(_adUnitId);

    protected override void ShowInternal() => _instance.ShowRewardedAd(_adUnitId);

    protected override void SetCeilingInternal(double ecpm) =>
        _instance.SetRewardedAdExtraParameter(_adUnitId, MaxAdManager.PRICE_CEILING_KEY, MaxAdManager.Text(ecpm));

    protected override void SetFloorInternal(double ecpm) =>
        _instance.SetRewardedAdExtraParameter(_adUnitId, MaxAdManager.PRICE_FLOOR_KEY, MaxAdManager.Text(ecpm));

    private void OnRequestEvent(IAds.Event ad)
    {
        // Other kinds fall through both tests and are left to OnDisplayEvent, if that is
        // connected.
        if (ad.Kind == IAds.EventKind.Loaded) OnRewardedVideoLoaded(ad.Unit, ad.Network, RevenueOf(ad), NoInfo, ad.Waterfall, ad.WaterfallTest);
        else if (ad.Kind == IAds.EventKind.LoadFailed) OnRewardedVideoFailedToLoad(ad.Error);
    }

    private void OnDisplayEvent(IAds.Event ad)
    {
        switch (ad.Kind)
        {
            // The impression is valued here, at display, and doesn't depend on the reward: a
            // revenue of 0.02 gives an eCPM of 20 even if the player leaves early.
            case IAds.EventKind.Displayed:
                OnRewardedVideoWillPlay(NoInfo);
                OnRewardedVideoShown(ad.Unit, NoInfo);
                OnRewardedVideoImpressionTracked(EcpmOf(ad));
                break;
            case IAds.EventKind.Clicked:
                OnRewardedVideoClicked();
                break;
            // The reward rests on this event alone; Hidden says just that the ad has closed, so it
            // must not be taken as proof that the player earned anything.
            case IAds.EventKind.Rewarded:
                OnRewardedVideoReceivedReward();
                break;
            case IAds.EventKind.Hidden:
                OnRewardedVideoClosed();
                break;
            case IAds.EventKind.DisplayFailed:
                // Network and error are joined into one text, because the callback takes a single
                // description beside the ad unit.
                OnRewardedVideoFailedToPlay(ad.Unit, $"{ad.Network} {ad.Error}");
                break;
        }
    }
}

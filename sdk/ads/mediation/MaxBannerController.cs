/*
 * Connects the general banner logic of the base class to one ad unit of the mediation service.
 * Calls go out through the interpreter with that unit's id; answers come back through
 * MediationEvents, and OnEvent translates them into the base class's callbacks. The constructor
 * also starts the bid request, whose result is set as a parameter of the ad unit whenever it
 * arrives.
 */
using Brio.Tavik.Core;
using Lumo;
using static Brio.Tavik.Monetization.Internal.MediationEvents;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>Banners from the default mediation.</summary>
public sealed class MaxBannerController : BaseBannerController
{
    private readonly string _adUnitId = TavikData.GetApplovinBannerAdUnit();
    private readonly BaseMaxInterpreter _instance;
    private readonly MediationEvents _events;

    public MaxBannerController(BaseMaxInterpreter mediation, BaseAmazonInterpreter bidder)
    {
        _instance = mediation;
        // Kept in a field because Disconnect must unsubscribe the same object that Connect
        // subscribed.
        _events = new(IAds.Format.Banner, OnEvent);
        // Five tries wait 0 + 1 + 3 + 7 + 15 = 26 seconds at most for the bidder's start, and then
        // the request goes out anyway.
        HeaderBidding.AmazonRequest(bidder, TavikData.GetAmazonBannerSlotUUID(), tries: 5,
            slot => bidder.RequestBanner(_adUnitId, slot, mediation.SetBannerLocalExtraParameter));
    }

    protected override bool InitializedInternal => _instance.IsInitialized();

    /// <summary>
    /// The event is static and isn't repeated for late subscribers, so a start that has already
    /// happened shows in InitializedInternal alone.
    /// </summary>
    protected override void SetInitializationEventInternal(Action initialized) => Initialized += initialized;

    protected override void SetEventsInternal() => _events.Connect();

    protected override void UnsetEventsInternal() => _events.Disconnect();

    protected override void RequestInternal() => _instance.CreateBanner(_adUnitId);

    protected override void DestroyInternal() => _instance.DestroyBanner(_adUnitId);

    protected override void ShowInternal() => _instance.ShowBanner(_adUnitId);

    protected override void HideInternal() => _instance.HideBanner(_adUnitId);

    protected override void SetCeilingInternal(double ecpm) => SetParameter(MaxAdManager.PRICE_CEILING_KEY, ecpm);

    protected override void SetFloorInternal(double ecpm) => SetParameter(MaxAdManager.PRICE_FLOOR_KEY, ecpm);

    protected override void SetRefreshRateInternal(int seconds) => SetParameter("ad_refresh_seconds", seconds);

    /// <summary>
    /// Numbers travel as culture-independent text: 2.5 becomes "2.5" even where the system writes a
    /// decimal comma, and a refresh rate of 30 becomes "30".
    /// </summary>
    private void SetParameter(string key, double value) => _instance.SetBannerExtraParameter(_adUnitId, key, MaxAdManager.Text(value));

    private void OnEvent(IAds.Event ad)
    {
        switch (ad.Kind)
        {
            case IAds.EventKind.Loaded:
                // A banner has no Displayed case here, so a load counts as shown and as an
                // impression. A revenue of 0.002 gives an eCPM of 2; a negative one gives 0 for
                // both.
                OnBannerShown(ad.Unit, ad.Network, RevenueOf(ad), NoInfo, ad.Waterfall, ad.WaterfallTest);
                OnBannerImpressionTracked(EcpmOf(ad));
                break;
            case IAds.EventKind.LoadFailed:
                OnBannerFailedToLoad(ad.Error);
                break;
            case IAds.EventKind.Clicked:
                OnBannerClicked();
                break;
            case IAds.EventKind.Expanded:
                OnBannerExpanded();
                break;
            case IAds.EventKind.Collapsed:
                OnBannerCollapsed();
                break;
        }
    }
}

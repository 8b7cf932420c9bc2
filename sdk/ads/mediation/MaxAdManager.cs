/*
 * Starts the mediation service and the bidder once, builds the format controllers on the same two
 * bridges, and turns paid impressions into analytics and attribution records. InitializeSDK sets
 * consent, key and muting before it starts the service, and then listens for events. The Activate
 * methods fill the component properties. ReportRevenue works apart from the controllers: it takes
 * the host's events directly, and reads the last shown ad type and the screen names from static
 * state.
 */
using System.Globalization;
using Brio.Tavik.Admin;
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData;
using Brio.Tavik.Privacy;
using Brio.Tavik.Tools;
using Lumo;

namespace Brio.Tavik.Monetization.Internal;

/// <summary>The default mediation: starts its service, creates the three controllers and reports what impressions pay.</summary>
public sealed class MaxAdManager : BaseAdManager
{
    /// <summary>The service's parameters for the price ceiling and floor.</summary>
    public const string PRICE_CEILING_KEY = "pZx7k", PRICE_FLOOR_KEY = "eT1Qg";

    private const string Platform = "AppLovin";
    private const string Currency = "USD";

    /// <summary>
    /// Asked for by a string, so the compiler can't check that a matching implementation exists.
    /// </summary>
    private readonly BaseMaxInterpreter _instance = ReflectionHelper.GetServiceInstance<BaseMaxInterpreter>("MaxInterpreter");
    private readonly BaseAmazonInterpreter _amazonInstance = ReflectionHelper.GetServiceInstance<BaseAmazonInterpreter>("AmazonInterpreter");

    public override void InitializeSDK()
    {
        // Without this guard a second call would subscribe ReportRevenue again, and one impression
        // would be reported twice.
        if (InitInvoked) return;
        InitInvoked = true;
        // The service gets the current answer before it starts; the subscription below passes on
        // later answers.
        HandOnConsent();
        PrivacyManager.Answered += HandOnConsent;
        _instance.SetSdkKey(TavikData.Instance.ApplovinSDKKey);
        _instance.SetMuted(RC.QEL_max_ads_muted.GetBoolValue());
        _instance.InitializeSdk(adUnitIds: null);
        if (SuperUser.IsActive())
        {
            _instance.SetCreativeDebuggerEnabled(true);
            _instance.SetVerboseLogging(true);
        }
        Services.Ads.EventReceived += ReportRevenue;
        if (TavikData.GetAmazonAppId() is { Length: > 0 } appId)
        {
            _amazonInstance.Initialize(appId);
            _amazonInstance.SetAdNetworkInfo();
        }
        // The service may still be starting at this point: the controllers learn of the real start
        // from IsInitialized and MediationEvents.Initialized.
        Log.InfoSilent(Tag.ADS, "Max SDK is initialized.");
    }

    public override bool ActivateBannerComponent()
    {
        // Building a controller also starts its bid request if the format has a slot, so a second
        // call would ask again. True says that the component exists, not that an ad is loaded.
        BannerComponent = new MaxBannerController(_instance, _amazonInstance);
        return true;
    }

    public override bool ActivateInterstitialComponent()
    {
        InterstitialComponent = new MaxInterstitialController(_instance, _amazonInstance);
        return true;
    }

    public override bool ActivateRewardedVideoComponent()
    {
        RewardedVideoComponent = new MaxRewardedController(_instance, _amazonInstance);
        return true;
    }

    /// <summary>A number as the service reads it.</summary>
    internal static string Text(double number) => number.ToString(CultureInfo.InvariantCulture);

    private void HandOnConsent() => _instance.SetHasUserConsent(PrivacyManager.GetStatus() != ConsentStatus.Denied);

    private static void ReportRevenue(IAds.Event ad)
    {
        // The controllers deal with the other kinds. A revenue of 0 is still reported, but a
        // negative one, which RevenueOf treats as unknown, would lower the totals.
        if (ad.Kind != IAds.EventKind.Paid || ad.Revenue < 0) return;
        Log.InfoSilent(Tag.ADS, "Tracked impression with placement name: " + ad.Placement);
        // The order of the arms matters: a rewarded ad matches before the RewardedInter test, so
        // the extra parameter marks just those interstitials that were shown for a reward. Banners
        // carry no screen.
        Analytics.LogEvent("Ad_Revenue", ad.Format switch
        {
            IAds.Format.Banner => [.. Impression(ad, "Max", "Banner"), new("precision", ad.Precision), new("currency", Currency)],
            IAds.Format.Rewarded => Fullscreen(ad, "Rewarded Ad", BaseRewardedController.ScreenName),
            _ when Ads.LastShownFullscreenAdType == AdType.RewardedInter =>
                [.. Fullscreen(ad, "Fullscreen", BaseInterstitialController.ScreenName), new("RewardedInter", "1")],
            _ => Fullscreen(ad, "Fullscreen", BaseInterstitialController.ScreenName),
        });
        // Describes the same impression again, with another platform name and the enum's own
        // format name: an interstitial is "Fullscreen" above and "Interstitial" here. Adding up
        // both events would count its revenue twice.
        Analytics.LogEvent("ad_impression", [.. Impression(ad, Platform, ad.Format.ToString()), new("currency", Currency)]);
        var place = new Dictionary<string, string> { ["Country"] = GeoLocation.GetLocationData().CountryCode };
        Services.Attribution.LogAdRevenue(ad.Network, Ads.DefaultMediation, ad.Revenue, Currency, place);
    }

    private static EventParam[] Fullscreen(IAds.Event ad, string format, string screen) =>
        [.. Impression(ad, "Max", format), new("currency", Currency), new("precision", ad.Precision), new("screen", screen)];

    private static EventParam[] Impression(IAds.Event ad, string platform, string format) =>
        [new("ad_platform", platform), new("ad_source", ad.Network), new("ad_unit_name", ad.Unit), new("ad_format", format), new("value", ad.Revenue)];
}

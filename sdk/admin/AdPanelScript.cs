using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.Monetization;
using Brio.Tavik.Monetization.Internal;
using Brio.Tavik.Tools;
using Lumo;

namespace Brio.Tavik.Admin;

/// <summary>The admin page on which a tester drives the ad formats by hand and reads this run's statistics.</summary>
public sealed class AdPanelScript : AdminPage
{
    private const string ScreenName = "admin";

    private readonly List<string> _availableMediations = [Ads.DefaultMediation];
    private readonly Dictionary<AdType, Button> _mediationButtons = [];
    private Dictionary<string, Label> _stats = [];
    private Button _adStatusButton = null!;

    protected override void OnBuild()
    {
        _stats = AddFacts("Banners", "Rewarded ads", "Interstitials", "· no fill", "· cooldown", "· offline", "· low level", "Progress");
        AddControls(MakeButton("Progress -1", DecreaseProgress), MakeButton("Progress +1", IncreaseProgress));
        AddControls(MakeButton("Force ads", ChangeAdStatus, out _adStatusButton), MakeButton("Test suite", ShowMaxTestSuite));
        AddHeading("Banner");
        // The component is asked for at each tap: this page's own switch swaps it.
        AddControls(
            MakeButton("Show", static () => Ads.Banner.Show()), MakeButton("Hide", static () => Ads.Banner.Hide()),
            MakeButton("Request", static () => Ads.Banner.Request()), MakeButton("Destroy", static () => Ads.Banner.Destroy()));
        AddHeading("Full screen");
        AddControls(
            MakeButton("Interstitial", () => Ads.Interstitial.Show(ScreenName, _ => UpdateStats(), forceShow: SuperUser.GetForcedAds())),
            MakeButton("Rewarded", () => Ads.RewardedVideo.Show(ScreenName, _ => UpdateStats())));
        AddHeading("Mediation from the next start");
        AddControls(MediationButton(AdType.Banner), MediationButton(AdType.Inter), MediationButton(AdType.Rewarded));
    }

    protected override void OnEnable()
    {
        foreach (var adType in _mediationButtons.Keys) SetMediationButton(adType, Ads.ActiveMediations[adType]);
        SetAdStatus();
        UpdateStats();
    }

    private Node MediationButton(AdType adType)
    {
        var node = MakeButton($"{adType} mediation", () => ChangeMediation(adType), out var button);
        _mediationButtons[adType] = button;
        return node;
    }

    private void UpdateStats()
    {
        var inter = SuperUser.InterStats;
        _stats["Banners"].Text = $"{SuperUser.BannerStats.ImpressionCount}";
        _stats["Rewarded ads"].Text = $"{SuperUser.RewardedStats.ImpressionCount}";
        _stats["Interstitials"].Text = $"{inter.ImpressionCount}";
        _stats["· no fill"].Text = $"{inter.NoFillCount}";
        _stats["· cooldown"].Text = $"{inter.CooldownCount}";
        _stats["· offline"].Text = $"{inter.NoConnectionCount}";
        _stats["· low level"].Text = $"{inter.LowLevelCount}";
        _stats["Progress"].Text = $"{UserData.GetProgress()}";
    }

    /// <summary>A star marks a mediation that isn't the running one.</summary>
    private void SetMediationButton(AdType adType, string mediation)
    {
        var name = mediation[..Math.Min(5, mediation.Length)].ToUpperInvariant();
        _mediationButtons[adType].Text = $"{adType}: {name}{(mediation == Ads.ActiveMediations[adType] ? "" : "*")}";
    }

    private void ChangeMediation(AdType adType)
    {
        var next = _availableMediations[(_availableMediations.IndexOf(Ads.ActiveMediations[adType]) + 1) % _availableMediations.Count];
        SetMediationButton(adType, next);
        Ads.ActiveMediations[adType] = next;
        SuperUser.SetForcedMediation(TavikJson.Serialize(Ads.ActiveMediations.ToDictionary(pair => pair.Key.ToString(), pair => pair.Value)));
    }

    private void SetAdStatus() => _adStatusButton.Text = "Force ads: " + (SuperUser.HasForcedAdsStatus() ? OnOrOff(SuperUser.GetForcedAds()) : "-");

    private void ChangeAdStatus()
    {
        if (!SuperUser.HasForcedAdsStatus()) SuperUser.ForceAds(force: true);
        else if (SuperUser.GetForcedAds()) SuperUser.ForceAds(force: false);
        else SuperUser.RevokeForcedAdsStatus();
        SetAdStatus();
    }

    private static void ShowMaxTestSuite() => ReflectionHelper.GetServiceInstance<BaseMaxInterpreter>("MaxInterpreter").ShowMediationDebugger();

    private void IncreaseProgress()
    {
        UserData.SetProgress(UserData.GetProgress() + 1);
        UpdateStats();
    }

    private void DecreaseProgress()
    {
        if (UserData.GetProgress() > 1) UserData.SetProgress(UserData.GetProgress() - 1);
        UpdateStats();
    }
}

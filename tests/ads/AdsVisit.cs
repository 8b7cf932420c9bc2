/*
 * Walks through the ads of a running game with mouse and keyboard, taking pictures on the way.
 * Prepare stores remote values before the game starts, and Go relies on them for the hint offer
 * and the admin keypad. Each step waits for the state that the next one needs, so their order
 * matters.
 */
using Brio.Tavik.Admin;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.Monetization;
using Lumo;
using v2Gameplay;

/// <summary>A level over its banner, a hint for a rewarded ad, and from the admin pattern to an interstitial.</summary>
internal sealed class AdsVisit : Visit
{
    private const string Key = "46";

    protected override void Prepare(string folder)
    {
        var remote = new Dictionary<string, string>
        {
            ["WFQ_fapbb_jmj"] = Key,
            ["rewarded_hint"] = """{"isActive":1,"minLevel":20,"duration":1,"chanceRatio":100}""",
            ["QEL_interstitial_interval"] = """{"default":300}""",
        };
        AdminRun.SetRemoteValues(folder, remote);
        // As after an earlier start's fetch: admin mode and ads start before this one's.
        Preferences.SetString("QEL.RemoteConfig.LastFetched", string.Join('\n', remote.Select(static pair => $"{pair.Key}∫{pair.Value}")));
    }

    protected override void Go()
    {
        Play();
        SwipeAnswer();
        Until(static () => Ads.Banner.OnScreen, "the banner");
        Photograph("banner");

        // The offer is kept for both ads: leaving the first with Escape gives no hint, and the
        // same offer is tapped again.
        var offer = Ask(static () => Stage.Find<VideoHintController>()!);
        Tap(() => offer.Node.Find("HintFrame"), "the hint for an ad");
        Until(static () => AdRun.Showing is not null, "the ad");
        Mouse.Press("Escape");
        // The second tap needs another rewarded ad, so this waits for one to be ready as well as
        // for the banner's return.
        Until(static () => AdRun.Showing is null && Ads.RewardedVideo.IsReady && Ads.Banner.OnScreen, "the level");
        Tap(() => offer.Node.Find("HintFrame"), "the offer, which is still open");
        Pause(3);
        Photograph("rewarded");
        Tap(static () => AdRun.Showing?.Node.Find("Continue"), "the end of the ad");
        Until(() => !offer.videoHintAvailable, "the hint");

        // The same constant went into the remote values in Prepare, so the cells tapped here match
        // what the game was given.
        foreach (var digit in Key) Mouse.Tap(Ask(() => AdminRun.KeypadCell(digit)));
        Until(SuperUser.IsActive, "admin mode");
        Mouse.Drag(Ask(static () => new[] { Player.Middle(UIElements.AdminPanelButton), AdminRun.ButtonPlace }), step: 0.1f);
        Tap(static () => UIElements.AdminPanelButton, "the floating button");
        Tap(static () => AdminRun.Tab("Remote"), "the remote page");
        Tap(static () => AdminRun.Find("Value"), "the value");
        // With the caret at the end, the typed digit is added to the value and does not replace
        // it.
        Mouse.Press("End");
        Mouse.Type("1");
        Mouse.Press("Return");
        // The count must be exactly one, so a second override from anywhere would keep this
        // waiting.
        Until(static () => RemoteConfigPanel.ModifiedParametersDict.Count == 1, "the override");
        Photograph("override");
        Tap(static () => AdminRun.Tab("Ads"), "the ad page");
        Tap(static () => AdminRun.Find("Interstitial"), "its button");
        Tap(static () => AdRun.Showing?.CloseButton, "the end of the interstitial");
        Until(static () => AdminRun.TextOf("Interstitials") == "1", "the count");
        Photograph("admin");
        Mouse.Press("Escape");
        // The pattern also fails while there is no game controller, so the level must exist and
        // still be unfinished.
        Until(static () => !UIElements.AdminPanel.Active && GameController.instance is { levelFinished: false }, "the level");
    }
}

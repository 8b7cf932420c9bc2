/*
 * Checks how FlowController turns the prices of fills into a ceiling and a floor, which it hands
 * to two callbacks, and how HeaderBidding goes on while its partner stays uninitialised. Each test
 * passes a static method and its arguments to FreshRun.Of, and that method begins its own SDK run.
 * The controller keeps its history in the preferences, so the tests also plant that history and
 * read it back.
 */
using Brio.Tavik.Admin;
using Brio.Tavik.Monetization;
using Brio.Tavik.Monetization.Internal;
using Lumo;
using Xunit;

/// <summary>The price ceiling and floor that go to the ad service, and the one bid of the header-bidding partner.</summary>
public class PacingTests : SdkTest
{
    [Fact]
    public void Prices_follow_the_fills_of_this_and_earlier_sessions() => FreshRun.Of(Flow, Folder);

    private static void Flow(string folder)
    {
        // With a factor of 2 and a minimum of 7, a fill at 0.003 counts as 3 and gives a ceiling
        // of max(7, 2 × 3) = 7, while 0.005 gives 10.
        RemoteConfigPanel.ModifiedParametersDict["QEL_flow_inter"] =
            """{"ceiling_factor": 2, "minimum_ceiling": 7, "out_session_time_limit": 30, "in_session_time_limit": 60, "minimum_floor_factors": [2, 0, 1]}""";
        SdkRun.Begin(folder, FreshRun.Monday);
        var (ceiling, floor) = (0d, 0d);
        var flow = Begin();
        Assert.Equal((2000, 2000), (ceiling, floor));
        flow.OnAdLoaded("a", "net", 0.003);
        Assert.Equal((7, 1000), (ceiling, floor));
        flow.OnAdLoaded("b", "net", 0.005);
        Assert.Equal((10, 3), (ceiling, floor));
        // Once b is shown, its 5 no longer counts: with c at 4 the ceiling falls from 10 to 2 × 4
        // = 8.
        flow.OnAdShown("b");
        flow.OnAdLoaded("c", "net", 0.004);
        Assert.Equal(8, ceiling);

        SdkRun.Away(120);
        Assert.Equal(("5", 4), (Preferences.GetString("QEL.FlowFillData.Inter"), Begin().GetCeilingReferenceECPM()));
        flow.OnAdFailedToLoad(1);
        Assert.Equal((2000, 2000), (ceiling, floor));
        flow.OnAdFailedToLoad(2);
        Assert.Equal(0, floor);
        SdkRun.Wait(3601, step: 100);
        flow.OnAdLoaded("a", "net", 0.003);
        Assert.Equal(2000, ceiling);

        // An unreadable entry is skipped, and the oldest one makes room.
        Stage.Pause(true);
        // Set while the game is paused, so that coming back reads it. Without the junk there are
        // eleven numbers, and (16 + 10 × 5) / 11 = 6 is the expected reference.
        Preferences.SetString("QEL.FlowFillData.Inter", "16,junk,5,5,5,5,5,5,5,5,5,5");
        Stage.Frame(31 * 60);
        Stage.Pause(false);
        Assert.Equal(6, flow.GetCeilingReferenceECPM());
        flow.OnAdLoaded("a", "net", 0.009);
        Assert.Equal(18, ceiling);

        // Both controllers made here write to the same two locals, and do so as soon as they are
        // constructed.
        FlowController Begin() => new(AdType.Inter, value => ceiling = value, value => floor = value);
    }

    /// <summary>
    /// 0.02 counts as 20. In the first case it opens a new entry and pushes out the 1; in the
    /// second a fill 60 seconds ago keeps the session open, so 20 is held against its 30 and the
    /// larger stays.
    /// </summary>
    [Theory]
    [InlineData("1,2,3,4,5,6,7,8,9,10,11", 0, "2,3,4,5,6,7,8,9,10,11,20")]
    [InlineData("1,30", 60, "1,30")]
    [InlineData("", 60, "20")]
    public void A_session_has_one_entry_among_eleven(string stored, int secondsSinceFill, string expected) =>
        FreshRun.Of(Maxima, Folder, stored, secondsSinceFill, expected);

    private static void Maxima(string folder, string stored, int secondsSinceFill, string expected)
    {
        SdkRun.Begin(folder, FreshRun.Monday);
        Preferences.SetString("QEL.FlowFillData.Inter", stored);
        if (secondsSinceFill > 0) Preferences.SetString("QEL.FlowTime.Inter", $"{new DateTimeOffset(Clock.UtcNow).ToUnixTimeSeconds() - secondsSinceFill}");
        new FlowController(AdType.Inter, static _ => { }, static _ => { }).OnAdLoaded("a", "net", 0.02);
        SdkRun.Away(1);
        Assert.Equal(expected, Preferences.GetString("QEL.FlowFillData.Inter"));
    }

    [Fact]
    public void A_bid_is_asked_for_even_if_the_partner_never_starts() => FreshRun.Of(Bid, Folder);

    private static void Bid(string folder)
    {
        SdkRun.Begin(folder, FreshRun.Monday);
        List<string> asked = [];
        HeaderBidding.AmazonRequest(new SleepingPartner(), "", tries: 5, asked.Add);
        HeaderBidding.AmazonRequest(new SleepingPartner(), "slot", tries: 5, asked.Add);
        SdkRun.Wait(25.5f);
        Assert.Empty(asked);
        SdkRun.Wait(1.5f);
        Assert.Equal(["slot"], asked);
    }

    private sealed class SleepingPartner : BaseAmazonInterpreter
    {
        public override void Initialize(string key) { }

        public override void SetAdNetworkInfo() { }

        /// <summary>
        /// Stays false, so a request can only go on by using up its tries: after 25.5 seconds none
        /// has, by 27 seconds one has.
        /// </summary>
        public override bool IsInitialized() => false;

        public override void RequestBanner(string adUnit, string uuid, Action<string, string, object> callback) { }

        public override void RequestVideoAd(string adUnit, string uuid, Action<string, string, object> callback) { }
    }
}

/*
 * Runs LocalAds without the SDK and compares the exact order of its events. Calls are made in a
 * batch, then frames pass, and the list must hold the answers to that batch and no others.
 */
using Lumo;
using Xunit;
using static Lumo.IAds;

/// <summary>What the SDK relies on in any ad service.</summary>
public class LocalAdsTests
{
    [Fact]
    public void Each_call_is_answered_once_and_in_a_later_frame() => FreshRun.Of(Answers);

    private static void Answers()
    {
        ServiceSettings.Use("{}");
        Finger.Open();
        var service = new LocalAds();
        List<string> events = [];
        // Readiness is noted at the moment of the event, so the expected texts also fix when an ad
        // becomes ready and when it is used up.
        service.EventReceived += ad => events.Add($"{ad.Format} {ad.Kind}{(service.IsReady(ad.Format, "") ? " ready" : "")}");

        service.Load(Format.Rewarded, "");
        service.Load(Format.Rewarded, "");
        service.Load(Format.Interstitial, "");
        service.Load(Format.Banner, "");
        // Destroying the banner before its load is answered cancels the answer, so no banner event
        // is expected.
        service.Destroy("");
        Expect("Rewarded Loaded ready", "Rewarded Loaded ready", "Interstitial Loaded ready");

        service.Show(Format.Rewarded, "");
        service.Show(Format.Interstitial, "");
        // One ad is on screen already, so the second request fails.
        Expect("Rewarded Displayed", "Rewarded Paid", "Interstitial DisplayFailed");

        Finger.Tap(Stage.Pixels / 2);
        AdRun.Watch();
        Assert.Equal(["Rewarded Clicked", "Rewarded Rewarded", "Rewarded Hidden"], events);

        void Expect(params string[] expected)
        {
            // An answer given inside the call itself would be in the list by now.
            Assert.Empty(events);
            Finger.Wait(0.1f);
            Assert.Equal(expected, events);
            events.Clear();
        }
    }
}

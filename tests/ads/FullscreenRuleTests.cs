/*
 * Tests the rules for interstitials and rewarded ads by raising the service's events by hand and
 * letting test time pass. Each test hands a static method to FreshRun, which starts the SDK
 * through AdsFake and then checks two things: the result given to the caller and the calls the
 * service received. Times are chosen just before and just after a limit, so changing a wait can
 * move a check to the other side.
 */
using Brio.Tavik.Core;
using Brio.Tavik.Monetization;
using Lumo;
using Xunit;
using static Lumo.IAds;
using static Lumo.IAds.EventKind;
using Rewarded = Brio.Tavik.Monetization.RewardedAttemptResult;

/// <summary>When full-screen ads load and show, and which result their callers get, whatever the service does.</summary>
public class FullscreenRuleTests : SdkTest
{
    private const Format Inter = Format.Interstitial, Video = Format.Rewarded;

    [Fact]
    public void Interstitials_keep_to_level_interval_and_status() => FreshRun.Of(Gates, Folder);

    [Fact]
    public void Loads_are_retried_and_survive_a_time_without_ads() => FreshRun.Of(Retries, Folder);

    [Fact]
    public void Each_rewarded_ad_pays_only_for_itself() => FreshRun.Of(Rewards, Folder);

    [Fact]
    public void A_long_stay_in_the_background_ends_in_an_interstitial() => FreshRun.Of(Background, Folder);

    [Theory]
    [InlineData(false, AdAttemptResult.Cooldown)]
    [InlineData(true, AdAttemptResult.NoFill)]
    public void Time_in_the_background_counts_towards_the_interval_only_if_it_is_told_to(bool counts, AdAttemptResult onReturn) =>
        FreshRun.Of(Interval, Folder, counts, onReturn);

    [Fact]
    public void The_chooser_takes_the_better_ad_and_revenue_is_reported()
    {
        FreshRun.Of(Choose, Folder);
        // The log is read after the run, which closes the SDK at its end.
        var events = SdkRun.Events(Folder);
        Assert.Contains("Ad_Revenue ad_platform=Max ad_source=net ad_unit_name= ad_format=Fullscreen value=0.0025 currency=USD precision=exact "
            + "screen=gift RewardedInter=1", events);
        // The cost per thousand views is the revenue times 1000: 0.0025 × 1000 = 2.5.
        Assert.Contains(events, line => line.StartsWith("Inter_Impression cpm=2.5 screen=gift"));
        // All seven events raised in the run carry a revenue field, but a single one is of the
        // kind Paid.
        Assert.Single(events, line => line.StartsWith("ad_impression"));
        Assert.Equal(2, events.Count(line => line == "waterfall_test waterfall_name=w test_name=B"));
        Assert.DoesNotContain(events, line => line.StartsWith("mediation_changed"));
    }

    /// <summary>
    /// Gives the result if the attempt is answered at once, as refusals are. Null means that an ad
    /// was opened and its end is still awaited.
    /// </summary>
    private static AdAttemptResult? Attempt(bool force = false)
    {
        AdAttemptResult? answer = null;
        Ads.Interstitial.Show("test", result => answer = result, force);
        return answer;
    }

    private static void Gates(string folder)
    {
        var service = AdsFake.Start(folder, progress: 28);
        // Loading and showing have separate level limits. At 28 nothing is loaded, even when
        // forced; at 29 a load starts but showing is still refused; at 45 only the missing ad
        // stands in the way.
        Assert.Equal((AdAttemptResult.LowLevel, ""), (Attempt(force: true), service.Take(Inter)));
        UserData.SetProgress(29);
        Assert.Equal((AdAttemptResult.LowLevel, "load"), (Attempt(), service.Take(Inter)));
        UserData.SetProgress(45);
        Assert.Equal(AdAttemptResult.NoFillFirstRequest, Attempt());

        service.Raise(Inter, Loaded);
        Assert.Null(Attempt());
        service.Raise(Inter, Displayed, Hidden);
        Assert.Equal("show load", service.Take(Inter));
        SdkRun.Wait(69, step: 0.25f);
        // The interval at level 45 is 90 − 2 × 10 = 70 seconds. After 69 a plain attempt is in
        // cooldown, while a forced one skips that and fails for lack of an ad; after 70.5 the
        // plain one gets as far.
        Assert.Equal((AdAttemptResult.Cooldown, AdAttemptResult.NoFill), (Attempt(), Attempt(force: true)));
        SdkRun.Wait(1.5f);
        Assert.Equal(AdAttemptResult.NoFill, Attempt());

        // No-ads begins during an ad: its caller still learns of the end.
        List<AdAttemptResult> answers = [];
        service.Raise(Inter, Loaded);
        Ads.Interstitial.Show("test", answers.Add);
        service.Raise(Inter, Displayed);
        UserData.SetNoAds();
        service.Raise(Inter, Hidden);
        Assert.Equal([AdAttemptResult.Success], answers);
        // Force does not get past no-ads. The log holds "show" without a "load", so nothing was
        // fetched after that ad closed.
        Assert.Equal((AdAttemptResult.NoAds, "show"), (Attempt(force: true), service.Take(Inter)));

        UserData.RevokeNoAds();
        service.Raise(Inter, Loaded);
        // Forced because no time has passed since the last ad, so the interval would refuse it.
        Ads.Interstitial.Show("test", answers.Add, forceShow: true);
        service.Raise(Inter, DisplayFailed);
        Assert.Equal([AdAttemptResult.Success, AdAttemptResult.FailedToPlay], answers);

        ServiceSettings.Use(AdRun.Offline);
        SdkRun.Wait(6);
        Assert.Equal(AdAttemptResult.NoConnection, Attempt(force: true));
        service.Raise(Inter, Loaded);
        // Being offline refuses even a forced attempt with an ad ready; the result just tells
        // whether there was one.
        Assert.Equal(AdAttemptResult.NoConnectionWithFill, Attempt(force: true));
    }

    private static void Retries(string folder)
    {
        var service = AdsFake.Start(folder);
        Assert.Equal("load", service.Take(Inter));
        // The wait grows with each failure. Each round looks a quarter of a second before the
        // delay, when nothing may have been asked, and a quarter after it, when the load must be
        // there.
        foreach (var delay in new[] { 7, 9, 13 })
        {
            service.Raise(Inter, LoadFailed);
            SdkRun.Wait(delay - 0.25f, step: 0.25f);
            Assert.Equal("", service.Take(Inter));
            SdkRun.Wait(0.5f);
            Assert.Equal("load", service.Take(Inter));
        }
        service.Raise(Inter, LoadFailed);
        UserData.SetPro();
        // Pro status cancels the pending retry, however long it lasts, and revoking it loads at
        // once.
        SdkRun.Wait(30, step: 0.25f);
        Assert.Equal("", service.Take(Inter));
        UserData.RevokePro();
        Assert.Equal("load", service.Take(Inter));
        service.Raise(Inter, Loaded);
        Assert.Null(Attempt());
    }

    private static void Rewards(string folder)
    {
        var service = AdsFake.Start(folder);
        List<(string, Rewarded)> answers = [];
        Ads.RewardedVideo.Show("none", result => answers.Add(("none", result)));
        Expect(("none", Rewarded.NoFillFirstRequest));

        Play("late", Hidden);
        SdkRun.Wait(0.5f);
        // The kind is written in full because plain Rewarded is the alias for the result type
        // here. The reward comes half a second after the ad closed and still counts.
        service.Raise(Video, EventKind.Rewarded);
        SdkRun.Wait(2);
        Expect(("late", Rewarded.Success));

        Play("too late", Hidden);
        SdkRun.Wait(1.5f);
        // At 1.5 seconds the reward is too late for its own ad, and the ad opened next must not be
        // paid for it either.
        service.Raise(Video, EventKind.Rewarded);
        Play("unwatched", Hidden);
        SdkRun.Wait(0.5f);
        // The unwatched ad closed half a second ago, so its answer is still held back.
        Expect(("too late", Rewarded.Aborted));

        // Within the second in which the last one's reward could still come.
        Play("next", EventKind.Rewarded);
        Expect(("unwatched", Rewarded.Aborted));
        service.Raise(Video, Loaded);
        Ads.RewardedVideo.Show("meanwhile", result => answers.Add(("meanwhile", result)));
        service.Raise(Video, Hidden);
        SdkRun.Wait(2);
        // A second request during an open ad is refused at once, although an ad is loaded. The
        // open one is answered after it closes, hence this order.
        Expect(("meanwhile", Rewarded.FailedToPlay), ("next", Rewarded.Success));

        void Play(string name, EventKind then)
        {
            service.Raise(Video, Loaded);
            Ads.RewardedVideo.Show(name, result => answers.Add((name, result)));
            service.Raise(Video, Displayed, then);
        }

        void Expect(params (string, Rewarded)[] expected)
        {
            // The order of the answers counts too, and clearing the list makes the next check
            // start afresh.
            Assert.Equal(expected, answers);
            answers.Clear();
        }
    }

    private static void Background(string folder)
    {
        var service = AdsFake.Start(folder, 40, ("QEL_background_interstitial", """{"required_time": 60, "restrictions": ["Loader"]}"""));
        service.Raise(Inter, Loaded);
        // Drops the calls made so far, so that After returns just those of its own stay.
        service.Take(Inter);
        // The stay is long enough, but it falls before the change to the Menu scene, while the
        // restriction still holds.
        Assert.Equal("", After(100));
        Scenes.Load("Menu");
        // Stays are not added up: 40 and 50 make 90, but neither reaches the required 60 by
        // itself.
        Assert.Equal(("", ""), (After(40), After(50)));
        // Excuses the next stay, which would otherwise bring an ad.
        Ads.Interstitial.SkipBackgroundCheck();
        Assert.Equal("", After(100));

        service.Raise(Video, Loaded);
        Ads.RewardedVideo.Show("test");
        service.Raise(Video, Displayed);
        // A stay during an open rewarded ad brings no interstitial; the same stay after it has
        // closed does.
        Assert.Equal("", After(100));
        service.Raise(Video, Hidden);
        Assert.Equal("show", After(100));

        string After(float stay)
        {
            SdkRun.Away(stay);
            SdkRun.Wait(1.5f);
            return service.Take(Inter);
        }
    }

    private static void Interval(string folder, bool counts, AdAttemptResult onReturn)
    {
        // Set before the start, so that the SDK finds the value when it comes up.
        if (counts) Hub.Remote("QEL_background_interstitial", """{"bg_increments_ad_timer": true}""");
        var service = AdsFake.Start(folder, progress: 45);
        service.Raise(Inter, Loaded);
        Assert.Null(Attempt());
        service.Raise(Inter, Displayed, Hidden);

        // The interval is 70 seconds at this level.
        SdkRun.Wait(30);
        SdkRun.Away(600);
        // 30 + 38 = 68 seconds in the foreground fall short of 70, so the attempt is in cooldown
        // unless the 600 seconds away count. Four more seconds pass the limit in both cases.
        SdkRun.Wait(38);
        Assert.Equal(onReturn, Attempt());
        SdkRun.Wait(4);
        Assert.Equal(AdAttemptResult.NoFill, Attempt());
    }

    private static void Choose(string folder)
    {
        var service = AdsFake.Start(folder, 40, ("QEL_rewardedinter_coefficient", "2"), ("QEL_active_mediations", """{"banner": "MAX", "rewarded": "none"}"""));
        List<string> loads = [];
        AdCallbacks.AddRewardedAdLoadListener(_ => loads.Add("scene"));
        AdCallbacks.AddPersistentRewardedInterAdLoadListener(_ => loads.Add("either"));
        AdCallbacks.AddPersistentRewardedAdLoadListener(_ => loads.Add("rewarded"));
        // A rewarded ad's revenue is weighed with the coefficient 2. At 0.002 it counts as 0.004
        // and beats the interstitial's 0.0025; at 0.001 it counts as 0.002 and loses.
        service.Raise(Inter, 0.0025, Loaded);
        Assert.Equal(AdType.Inter, Ads.RewardedInter.NextAd);
        service.Raise(Video, 0.002, Loaded);
        Assert.Equal(AdType.Rewarded, Ads.RewardedInter.NextAd);
        Scenes.Load("Menu");
        SdkRun.Wait(0.1f);
        service.Raise(Video, 0.001, Loaded);
        // The plain listener is gone after the scene change, while the persistent ones hear the
        // last load as well.
        Assert.Equal(["either", "scene", "rewarded", "either", "rewarded", "either"], loads);

        Rewarded? answer = null;
        Ads.RewardedInter.Show("gift", result => answer = result);
        service.Raise(Inter, 0.0025, Displayed, Paid, Hidden, Loaded);
        // The chooser picked the interstitial, which pays out on closing although no reward event
        // was raised.
        Assert.Equal(Rewarded.Success, answer);
        // Null means that the next interstitial opened unforced straight away, so the one shown by
        // the chooser did not start the interval.
        Assert.Null(Attempt());
        SdkRun.End();
    }
}

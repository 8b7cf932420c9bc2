/*
 * Plays the game from its start with ads and checks when they appear, what callers are answered
 * when none can, and what the consent choice changes. Each test hands a static body to FreshRun.Of
 * with the test's folder and the values it expects. What one run saves in that folder is there for
 * the next, so the order of runs within a test matters. The bodies start the shell, move time on
 * through LevelRun, AdRun or a Wanderer, and compare what the services were told. Fakes must be
 * put into Services before the shell starts.
 */
using Brio.Tavik.Admin;
using Brio.Tavik.Core;
using Brio.Tavik.Monetization;
using Brio.Tavik.Privacy;
using Brio.Tavik.Privacy.Internal;
using Lumo;
using Xunit;

/// <summary>The whole game with the local ad service.</summary>
public class AdPlayTests : SdkTest
{
    [Fact]
    public void Interstitials_follow_levels_from_the_second_session_on()
    {
        // Both runs share the folder, so the second is a later session of the same player, two
        // hours on and at level 35 instead of 33. The first session must refuse its one attempt;
        // the second shows an ad and then refuses the next attempt because of the cooldown.
        FreshRun.Of(PlayLevels, Folder, 0, "SessionLimit");
        FreshRun.Of(PlayLevels, Folder, 2, "Success Cooldown");
    }

    [Fact]
    public void Nothing_is_requested_before_consent() => FreshRun.Of(Consent, Folder);

    [Theory]
    [InlineData(AdRun.Failing, RewardedAttemptResult.NoFillFirstRequest)]
    [InlineData(AdRun.Offline, RewardedAttemptResult.NoConnection)]
    public void Without_ads_callers_are_answered_and_ads_return(string services, RewardedAttemptResult refusal) =>
        FreshRun.Of(Outage, Folder, services, refusal);

    /// <summary>
    /// Club members and players without ads are expected to see the same two titles, since the club
    /// must not be offered to either.
    /// </summary>
    [Theory]
    [InlineData("nothing", "Daily Puzzles, Join the Club, Spin the Prize Wheel")]
    [InlineData("club", "Daily Puzzles, Spin the Prize Wheel")]
    [InlineData("no ads", "Daily Puzzles, Spin the Prize Wheel")]
    public void What_the_player_has_is_not_advertised(string owned, string expected) => FreshRun.Of(Advertised, Folder, owned, expected);

    private static void Advertised(string folder, string owned, string expected)
    {
        ShellRun.StartAtMenu(folder, level: 40);
        if (owned == "club") UserData.SetPro();
        if (owned == "no ads") UserData.SetNoAds();
        // A set, because a title may come up again within the six turns. Sorting it at the end
        // makes the order in which the ads came irrelevant, so the expected titles must be written
        // in alphabetical order.
        HashSet<string> titles = [];
        for (var turn = 0; turn < 6; turn++)
        {
            Assert.True(LevelRun.Until(static () => Ads.RewardedVideo.IsReady));
            Ads.RewardedVideo.Show("test", static _ => { });
            Assert.True(LevelRun.Until(static () => AdRun.Showing is not null));
            // The title has to be read before Watch, which closes the ad and destroys it.
            titles.Add(AdRun.Showing!.Node.Find("Title")!.Get<Label>()!.Text);
            AdRun.Watch();
        }
        Assert.Equal(expected, string.Join(", ", titles.Order()));
    }

    private static void PlayLevels(string folder, int hoursLater, string expected)
    {
        var reports = new AnalyticsFake();
        Services.Analytics = reports;
        ShellRun.StartAtMenu(folder, level: 33 + hoursLater, utc: FreshRun.Monday.AddHours(hoursLater));
        // The fixed seed makes the player act the same way in each run.
        var player = new Wanderer(new Random(1), strays: 0);
        List<AdAttemptResult> attempts = [];
        // One attempt is awaited for each expected word, two for "Success Cooldown". The time
        // limit ends a run in which too few come, and the comparison below then fails.
        while (attempts.Count < expected.Split(' ').Length && Clock.Real < 200)
        {
            player.Act();
            // In a line such as "Inter_Attempt screen=normal status=0" the third word holds the
            // status. What remains after "status=" is the number of the enum value.
            attempts.AddRange(reports.Take().Where(static line => line.StartsWith("Inter_Attempt screen=normal"))
                .Select(static line => (AdAttemptResult)int.Parse(line.Split(' ')[2]["status=".Length..])));
            if (AdRun.Showing is not { Finished: false } ad) continue;
            // It can't be closed before its time.
            ShellRun.Back();
            Assert.False(ad.Destroyed || ad.CloseButton.Active);
        }
        Assert.Equal(expected, string.Join(' ', attempts));
        Assert.Equal(attempts.Count(static result => result == AdAttemptResult.Success), SuperUser.InterStats.ImpressionCount);
        ShellRun.End();
    }

    private static void Consent(string folder)
    {
        // With this fake the test sees each request made to the ad service and the consent value
        // passed to it.
        var service = new AdsFake();
        Services.Ads = service;
        ShellRun.Start(folder, "de-DE", services: """{"country": {"code": "DE"}}""");
        LevelRun.Run(8);
        RewardedAttemptResult? answer = null;
        Ads.RewardedVideo.Show("test", result => answer = result);
        // An early request must be answered with NotReady and leave no trace: the service is not
        // even initialized, and no rewarded ad was asked of it.
        Assert.Equal((RewardedAttemptResult.NotReady, false, ""), (answer, service.IsInitialized, service.Take(IAds.Format.Rewarded)));

        // The player clicks through the consent screens. If the service isn't initialized within
        // 20 seconds, the check for "load" below fails.
        var player = new Wanderer(new Random(1), strays: 0);
        while (!service.IsInitialized && Clock.Real < 20) player.Act();
        Assert.Equal("load", service.Take(IAds.Format.Rewarded));
        Assert.Equal(PrivacyManager.GetStatus() != ConsentStatus.Denied, service.Parameters["consent"]);

        // Each later answer counts at once, too.
        Assert.True(LevelRun.Until(static () => Scenes.Active == MenuScene.Name));
        foreach (var given in new[] { true, false })
        {
            PrivacyManager.OpenPopup();
            LevelRun.Run(1);
            var popup = BasePrivacyManager.PrivacyPanel!;
            // Only the ticks that differ from the wanted answer are tapped, so that saving gives
            // the same answer for all of them, first yes and then no.
            foreach (var choice in popup.All<Tick>().Where(choice => choice.Live && choice.On != given)) Finger.Tap(choice.Node.Parent!);
            Finger.Tap(popup.All<Button>().Single(static button => button.Live && button.Text == "Save").Node);
            // Checked before any more time passes, because the new answer must reach the service
            // with the tap itself.
            Assert.Equal(given, service.Parameters["consent"]);
            LevelRun.Run(1);
        }
    }

    private static void Outage(string folder, string services, RewardedAttemptResult refusal)
    {
        ShellRun.StartAtMenu(folder, level: 40, services: services);
        ShellRun.PlayLevel();
        // In the first session the interstitial would be refused for its session limit, and not
        // for the outage that is tested here.
        AdRun.BeginSecondSession();
        List<RewardedAttemptResult> answers = [];
        Ads.RewardedVideo.Show("test", answers.Add);
        Ads.RewardedInter.Show("test", answers.Add);
        // Interstitials answer with an enum of their own. The cast compares by number, so this
        // holds only while both enums give the same number to this refusal.
        Ads.Interstitial.Show("test", result => answers.Add((RewardedAttemptResult)result));
        LevelRun.Run(2);
        Assert.Equal([refusal, refusal, refusal], answers);
        Assert.False(Ads.Banner.OnScreen);

        // Empty settings end the outage while the game runs. Within 40 seconds the banner must
        // show and both kinds of ad must be loaded, without a restart.
        ServiceSettings.Use("{}");
        Assert.True(LevelRun.Until(static () => Ads.Banner.OnScreen && Ads.RewardedVideo.IsReady && Ads.Interstitial.IsReady, 40));
    }
}

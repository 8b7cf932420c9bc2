using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Brio.Tavik.GameData.Internal;
using Brio.Tavik.Monetization;
using Lumo;
using Xunit;

/// <summary>Events reach the services in order, sampled and with the properties that belong to them.</summary>
public class EventTests : SdkTest
{
    [Fact]
    public void What_comes_before_the_service_is_ready_follows_in_order()
    {
        FreshRun.Of(Early, Folder);
        var events = SdkRun.Events(Folder);
        Assert.Equal("!currentLevel=7", events.First(name => name.Contains("=7")));
        Assert.Equal(["a n=1 f=0.5 b=True", "b", "c UP_currentLevel=7", "level_advanced mode=daily id=3 status=-1 dur=9.5 x=1"],
            events.Where(name => name[0] is 'a' or 'b' or 'c' or 'l' && !name.StartsWith("af_")));
        Assert.True(Array.IndexOf(events, "!currentLevel=7") < Array.IndexOf(events, "b"));

        static void Early(string folder)
        {
            Preferences.SetString(RemoteConfigManager.LAST_FETCHED_KEY,
                "QEL_user_property_configs∫{\"currentLevel\":{\"isProperty\":true,\"targetEvents\":[\"c\"]}}");
            Stage.FrameEnded += static () => { };
            Scenes.Add("Loader", static _ => { });
            DataFolder.Use(folder);
            Clock.Set(FreshRun.Monday);
            Stage.Start("Loader", RemoteConfigManager.EarlyInit, AnalyticsBackend.Init);
            Analytics.LogEvent("a", new("n", 1), new("none", null), new("f", 0.5f), new("b", true));
            Analytics.SetUserProperty("currentLevel", 7);
            Analytics.LogEvent("b");
            SdkRun.Wait(0.1f);
            Analytics.LogEvent("c");
            var told = 0f;
            Analytics.AddLevelDurationEventListener(seconds => told = seconds);
            Analytics.LogLevelEndEvent("daily", 3, false, 9.5f, [new("x", 1)]);
            Assert.Equal(9.5f, told);
        }
    }

    [Fact]
    public void Properties_survive_a_pause_that_comes_too_early()
    {
        FreshRun.Of(Ready, Folder);
        FreshRun.Of(NotReady, Folder);
        FreshRun.Of(ReadyAgain, Folder);
        Assert.Equal(2, SdkRun.Events(Folder).Count(name => name == "!currentLevel=9"));

        static void Ready(string folder)
        {
            SdkRun.Begin(folder, FreshRun.Monday);
            Analytics.SetUserProperty("currentLevel", 9);
            SdkRun.End();
        }

        static void NotReady(string folder)
        {
            SdkRun.Begin(folder, FreshRun.Monday, "{\"analytics\":{\"ready\":false}}");
            Assert.False(AnalyticsBackend.Initialized);
            SdkRun.End();
        }

        static void ReadyAgain(string folder) => SdkRun.Begin(folder, FreshRun.Monday);
    }

    [Theory]
    [InlineData("Rewarded_Impression", "*_Impression", true)]
    [InlineData("Impression_Banner", "*_Impression", false)]
    [InlineData("level_reached_5", "level_*", true)]
    [InlineData("level_reached_5", "*reached*", true)]
    [InlineData("reached_5", "*reached*", false)]
    [InlineData("exact", "exact", false)]
    [InlineData("anything", "*", true)]
    public void Patterns_of_event_names(string name, string pattern, bool fits) => Assert.Equal(fits, EventRate.CheckMatch(name, pattern));

    [Fact]
    public void Rates_choose_the_same_players_always() => FreshRun.Of(Rates);

    private static void Rates()
    {
        Preferences.SetInt("QEL.Group", 30);
        Preferences.SetString(RemoteConfigManager.LAST_FETCHED_KEY, """
            QEL_event_sample_rate∫{"exact":31,"low":30,"Inter_*":10,"*_Impression":50,"default":0}
            QEL_af_event_sample_rate∫{"low":100,"gone":0}
            QEL_event_param_rate_test_config∫{"exact":{"mode":[{"value":"dai*","rate":0},{"value":"week","rate":31}]}}
            """);
        RemoteConfigManager.EarlyInit();
        EventRate.SetRates();
        bool Sent(string name, params EventParam[] parameters) => EventRate.CheckBackendEvent(name, parameters);
        Assert.True(Sent("exact") && Sent("Banner_Impression") && Sent("exact", new("mode", "week"), new("mode", null)));
        Assert.False(Sent("low") || Sent("Inter_Impression") || Sent("other") || Sent("exact", new EventParam("mode", "daily")));
        Assert.True(EventRate.CheckAttributorEvent("low") && EventRate.CheckAttributorEvent("other"));
        Assert.False(EventRate.CheckAttributorEvent("gone"));
    }

    [Fact]
    public void Milestones_money_and_the_next_sessions_summary()
    {
        FreshRun.Of(Playing, Folder);
        var events = SdkRun.Events(Folder);
        Assert.Contains("level_reached_10", events);
        Assert.Contains("Rewarded_Reached_1", events);
        Assert.Contains("!totalPurchased=2", events);
        Assert.Contains("TimeToFirstPurchase SinceFirstOpen=0 SinceFirstOpenActive=0.00", events);
        Assert.Single(events, "first_iap_completed");
        Assert.Contains(events, name => name.StartsWith("Revenue_Recurred_100 revenue=2"));
        Assert.Contains("Revenue_Reached_5", events);
        var summary = events.Single(name => name.StartsWith("Session_Summary"));
        Assert.Contains(" value_iap=3 currency=USD time=10.", summary);
        Assert.EndsWith(" f_lvl=0 l_lvl=10 uday=1 inter_duration=0 rewarded_duration=0 level_duration=0", summary);
        Assert.Contains("Session_Summary af_revenue=0.06 af_currency=USD", SdkRun.Attributed(Folder));
        Assert.Contains("level_reached_10", SdkRun.Attributed(Folder));

        static void Playing(string folder)
        {
            SdkRun.Begin(folder, FreshRun.Monday);
            UserData.SetProgress(10);
            Analytics.LogFullscreenAdImpressionEvent(AdType.Rewarded, 60, "Menu");
            RevenueTracker.AddAdRevenue(60, AdType.Rewarded);
            RevenueTracker.AddIAPRevenue(2);
            RevenueTracker.AddIAPRevenue(1);
            Assert.Equal(UserClass.VIP, UserClassification.Class);
            Assert.Equal(3.06f, RevenueTracker.GetTotalRevenue(), 1e-5f);
            SdkRun.Wait(10);
            SdkRun.Away(2000);
            SdkRun.Wait(6);
            Assert.Equal(0, Preferences.GetFloat("QEL.Session.AdRevenue"));
        }
    }

    [Fact]
    public void The_class_follows_the_ads_of_the_latest_days()
    {
        FreshRun.Of(Days, Folder);

        static void Days(string folder)
        {
            SdkRun.Begin(folder, FreshRun.Monday);
            Assert.Equal(UserClass.Middle, UserClassification.Class);
            foreach (var expected in new[] { UserClass.Middle, UserClass.Middle, UserClass.VIP, UserClass.VIP })
            {
                RevenueTracker.AddAdRevenue(500, AdType.Inter);
                SdkRun.Away(24 * 3600);
                Assert.Equal(expected, UserClassification.Class);
            }
            SdkRun.Away(20 * 24 * 3600);
            Assert.Equal((UserClass.Trash, "[24]"), (UserClassification.Class, Saved()));
        }

        static string Saved()
        {
            Stage.Pause(true);
            return Preferences.GetString("QEL.UserClass.Days");
        }
    }

    [Fact]
    public void The_frame_rate_is_steady_after_some_even_seconds() => FreshRun.Of(FrameRate);

    private static void FrameRate()
    {
        var told = new List<bool>();
        FPSTracker.Init();
        FPSTracker.AddUnstableFPSListener(told.Add);
        SdkRun.Wait(4.5f, 1 / 50f);
        Assert.Empty(told);
        SdkRun.Wait(10, 1 / 50f);
        SdkRun.Wait(4, 0.5f);
        Assert.Equal([true, false], told);
        Assert.InRange(FPSTracker.GetAverageFPS(), 30, 50);
        Assert.InRange(FPSTracker.GetAverageFPSError(), -30, -10);
    }

    [Theory]
    [InlineData("1.2", "<", "1.2.0", true)]
    [InlineData("1.10", ">", "1.9", true)]
    [InlineData("1.2.3", "!=", "1.2.3", false)]
    [InlineData("1.2.3", ">=", "1.2.3", true)]
    public void Conditions_of_remote_tests(string version, string comparison, string other, bool holds) =>
        Assert.Equal(holds, BaseTestConfig.VersionComparisonFunctions[comparison](new(version), new(other)));
}

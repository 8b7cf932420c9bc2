/*
 * Checks how missed and watched interstitials turn into a penalty level, and what that level does
 * to the player's screen. Window feeds counts straight to PenaltyManager, PlayOffline and Buyer
 * start without a connection, and Refusals forces a level and taps what it blocks. In Window and
 * PlayOffline, going online brings the status back to None. What one run leaves for the next lies
 * in the test's folder.
 */
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.Monetization;
using Brio.Tavik.Tools;
using Brio.Tavik.Tools.Internal;
using Lumo;
using Xunit;

public class PenaltyTests : SdkTest
{
    [Fact]
    public void The_level_follows_the_share_of_interstitials_missed_in_the_last_sessions() => FreshRun.Of(Window, Folder);

    [Fact]
    public void Offline_levels_bring_skins_and_refusals_until_the_player_is_back_or_buys()
    {
        // The three runs share one folder and must keep this order: Fetch starts with a
        // connection, PlayOffline starts without one and makes a purchase, and Buyer starts later
        // to find that purchase still counting.
        AdminRun.SetRemoteValues(Folder, new() { ["QEL_penalty"] = """{"session_limit": 1, "minimum_progress": 30, "thresholds": [80, 60, 40, 20]}""" });
        FreshRun.Of(Fetch, Folder);
        FreshRun.Of(PlayOffline, Folder);
        FreshRun.Of(Buyer, Folder);
    }

    [Fact]
    public void The_penalty_keeps_the_free_spin_and_a_butterflys_package_until_the_player_is_back() => FreshRun.Of(Refusals, Folder);

    private static void Refusals(string folder)
    {
        ShellRun.StartAtMenu(folder, level: 13);
        WheelRun.Rig(FortuneWheelSliceType.COIN);
        WheelRun.NextDay();
        var (spins, coins) = (WheelRun.Spins, RewardRun.Coins);
        AdRun.SetOnline(false);
        // Forced after the connection is cut, because a change of connection sets the status anew.
        PenaltyManager.ForcePenaltyStatus(Penalty.Yellow);
        AssertRefused(WheelRun.SpinButton, "FortuneWheel");
        AssertRefused(WheelRun.Wheel.standard.disc, "FortuneWheel");
        Assert.Equal((spins, true, true), (WheelRun.Spins, WheelSave.FreeSpinPending, WheelRun.Idle));
        AdRun.SetOnline(true);
        WheelRun.Spin();
        Assert.Equal(coins + 700, RewardRun.Coins);
        WheelRun.Close();

        RewardRun.Enter(13);
        RewardRun.CatchButterfly();
        RewardRun.Await(static () => RewardRun.Package.rewardReady, 30);
        AdRun.SetOnline(false);
        PenaltyManager.ForcePenaltyStatus(Penalty.Red);
        AssertRefused(RewardRun.Package.Area, "ButterflyPanel");
        Assert.Equal((true, null), (RewardRun.Package.rewardReady, PopupManager.instance.TopPopup));
        AdRun.SetOnline(true);
        Finger.Tap(RewardRun.Package.Area);
        RewardRun.Await(static () => PopupManager.instance.TopPopup is not null);

        // The panel has a second to open with the child named by reason showing. It is closed
        // again, so that the next tap meets the game and not the panel.
        static void AssertRefused(Node tapped, string reason)
        {
            Finger.Tap(tapped);
            LevelRun.Run(1);
            var panel = Stage.Find<PenaltyPanel>()!.Node;
            Assert.True(panel.Find(reason)!.ActiveInHierarchy);
            Finger.Tap(panel.Find("OKButton")!);
            LevelRun.Run(1);
            Assert.False(panel.Active);
        }
    }

    private static void Window(string folder)
    {
        AdsFake.Start(folder, 9, ("QEL_penalty", """{"session_limit": 3, "minimum_progress": 10, "thresholds": [80, 60, 40, 20, 100, 100]}"""));
        List<Penalty> levels = [];
        PenaltyManager.AddPersistentListener(levels.Add);
        PenaltyManager.RegisterInterstitialWatched();
        Connect(AdRun.Offline);
        PenaltyManager.RegisterInterstitialMissed();
        SdkRun.Away(2000);
        SdkRun.Wait(1);
        SdkRun.Away(2000);
        PenaltyManager.RegisterInterstitialWatched();
        // Progress is still 9, one short of minimum_progress, so no level has been reported.
        Assert.Empty(levels);

        UserData.SetProgress(10);
        PenaltyManager.RegisterInterstitialWatched();
        // Over the three sessions 3 were watched and 1 missed, so 75 % were watched. Twelve more
        // misses lower that to 3 of 16, 18.75 %, which passes below 80, 60, 40 and 20 in turn and
        // so gives the four levels.
        for (var i = 0; i < 12; i++) PenaltyManager.RegisterInterstitialMissed();
        Connect("{}");
        Connect(AdRun.Offline);
        Assert.Equal([Penalty.Green, Penalty.Yellow, Penalty.Red, Penalty.Black, Penalty.None, Penalty.Black], levels);

        PenaltyManager.ForcePenaltyStatus(Penalty.Green);
        // By the counts this would be Black, but a forced status outlasts a new miss.
        PenaltyManager.RegisterInterstitialMissed();
        Assert.Equal(Penalty.Green, PenaltyManager.Status);
        // The long absence starts a new session and pushes the first out of the three. 13 is the
        // loop's twelve and the one above; 2 is the views just before and just after the progress
        // was set.
        SdkRun.Away(2000);
        SdkRun.Away(1);
        Assert.Equal(("0,13,0", "0,2,0"), (Preferences.GetString("QEL.MissedInterstitialData"), Preferences.GetString("QEL.WatchedInterstitialData")));
    }

    private static void Fetch(string folder)
    {
        SdkRun.Begin(folder, FreshRun.Monday);
        SdkRun.End();
    }

    private static void PlayOffline(string folder)
    {
        ShellRun.StartAtMenu(folder, level: 35, utc: FreshRun.Monday.AddHours(2), services: AdRun.Offline);
        ShellRun.PlayLevel();
        Assert.Equal("", Skin());
        // A fixed seed repeats the same play, and the limit on the clock ends the loop if no ad is
        // ever missed.
        var player = new Wanderer(new Random(1), strays: 0);
        while (PenaltyManager.Status == Penalty.None && Clock.Real < 100) player.Act();
        // With nothing watched, the first miss makes the watched share 0 % and leads straight to
        // Black.
        Assert.Equal((Penalty.Black, "hard"), (PenaltyManager.Status, Skin()));
        Assert.All(Enum.GetValues<PunishmentType>(), static type => Assert.True(ConnectionManager.instance.ShouldPunishUser(type)));
        ConnectionManager.instance.CloseButtonOnClick();

        AdRun.SetOnline(true);
        Assert.Equal((Penalty.None, ""), (PenaltyManager.Status, Skin()));
        Ads.Interstitial.Show("test");
        AdRun.Watch();
        AdRun.SetOnline(false);
        // One watched and one missed make 50 %, under 60 but not under 40: Yellow.
        Assert.Equal((Penalty.Yellow, "soft"), (PenaltyManager.Status, Skin()));
        Ads.Banner.Hide();
        Assert.Equal("", Skin());

        AdRun.SetOnline(true);
        ShopRun.Buy(Products.GoldenSpin);
        LevelRun.Run(2);
        AdRun.SetOnline(false);
        Ads.Interstitial.Show("test", forceShow: true);
        Assert.Equal(Penalty.None, PenaltyManager.Status);
        ShellRun.End();
    }

    private static void Buyer(string folder)
    {
        SdkRun.Begin(folder, FreshRun.Monday.AddHours(4), AdRun.Offline);
        PenaltyManager.RegisterInterstitialMissed();
        Assert.Equal(Penalty.None, PenaltyManager.Status);
    }

    /// <summary>
    /// Gives the name of the first banner showing, or an empty string both without a skin and with
    /// one whose banners are all hidden.
    /// </summary>
    private static string Skin() =>
        UIElements.CanvasTransform.GetInChildren<PenaltySkin>()?.Node.Children.FirstOrDefault(static banner => banner.ActiveInHierarchy)?.Name ?? "";

    private static void Connect(string services)
    {
        ServiceSettings.Use(services);
        SdkRun.Wait(6);
    }
}

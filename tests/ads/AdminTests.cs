/*
 * Checks how a device becomes an admin, how it stops being one, and that the admin pages and the
 * floating button act on the running game. Tests of keys and overrides chain several starts
 * through FreshRun.Of on one folder, because a key that is fetched in one start lets in only from
 * the next, and overrides must outlast a restart. The helper Enter is one such start: it sets the
 * remote key, draws another and checks the result. AdminRun then works the panel by the pointer,
 * as a person would.
 */
using System.Numerics;
using Brio.Tavik.Admin;
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData;
using Brio.Tavik.Monetization;
using Brio.Tavik.Tools;
using Lumo;
using Xunit;

/// <summary>Getting into admin mode and out of it, and what its pages do.</summary>
public class AdminTests : SdkTest
{
    [Fact]
    public void A_pattern_counts_only_when_it_is_drawn_without_a_slip() => FreshRun.Of(Patterns, Folder);

    [Fact]
    public void Overrides_survive_a_restart_and_go_with_admin_mode()
    {
        // The first start only learns the key, so drawing it doesn't help yet; the second lets the
        // device in. Override then leaves values behind, LeaveByTheBait finds them and logs out,
        // and after that nothing may remain. The last three starts show that the device stays out:
        // neither the old key, nor the new one, nor the default code as key gets it back in.
        FreshRun.Of(Enter, Folder, "15", "15", false);
        FreshRun.Of(Enter, Folder, "15", "15", true);
        FreshRun.Of(Override, Folder);
        FreshRun.Of(LeaveByTheBait, Folder);
        FreshRun.Of(HasNoOverrides, Folder);
        FreshRun.Of(Enter, Folder, "9", "15", false);
        FreshRun.Of(Enter, Folder, "gelmiq", "9", false);
        FreshRun.Of(Enter, Folder, "gelmiq", "", false);
    }

    [Theory]
    [InlineData("9", true)]
    [InlineData("parvisel", false)]
    [InlineData("", false)]
    public void A_new_key_logs_the_device_out(string newKey, bool getsIn)
    {
        // Learn the key, get in with it, then meet a new one: the third start must already end
        // without admin mode. The fourth draws the new key, and only "9" is one that can let the
        // device in again.
        FreshRun.Of(Enter, Folder, "15", "", false);
        FreshRun.Of(Enter, Folder, "15", "15", true);
        FreshRun.Of(Enter, Folder, newKey, "", false);
        FreshRun.Of(Enter, Folder, newKey, newKey, getsIn);
    }

    [Theory]
    [InlineData("parvisel", false)]
    [InlineData("parvises", true)]
    public void The_lock_down_value_is_no_key_and_keeps_out_whom_it_has_logged_out(string key, bool getsIn)
    {
        // The two keys differ in their last letter only. The one is refused even when it is drawn
        // in full, the other works like any key.
        FreshRun.Of(Enter, Folder, key, "", false);
        FreshRun.Of(Enter, Folder, key, key, getsIn);

        // An admin meets it, and an ordinary key follows.
        var other = Path.Combine(Folder, "other");
        // A folder of its own makes this a second device that knows nothing of the starts above.
        // After the lock down value even the ordinary key "9" doesn't let it in, while after
        // "parvises" it does.
        FreshRun.Of(Enter, other, "15", "", false);
        FreshRun.Of(Enter, other, "15", "15", true);
        FreshRun.Of(Enter, other, key, "", false);
        FreshRun.Of(Enter, other, "9", "", false);
        FreshRun.Of(Enter, other, "9", "9", getsIn);
    }

    [Fact]
    public void A_device_that_is_no_admin_any_more_starts_without_overrides()
    {
        // The admin rights come from the settings of this one start and are missing in the next,
        // which must drop the forced ads that were saved.
        FreshRun.Of(ForceAdsInDevelopmentBuild, Folder);
        FreshRun.Of(HasNoOverrides, Folder);
    }

    [Fact]
    public void The_default_code_as_key_lets_everybody_in()
    {
        // Nothing is drawn in either start. The first fetches the key, and the second is an admin
        // from the outset.
        FreshRun.Of(Enter, Folder, "gelmiq", "", false);
        FreshRun.Of(Enter, Folder, "gelmiq", "", true);
    }

    [Fact]
    public void The_pages_change_the_running_game() => FreshRun.Of(Pages, Folder);

    [Fact]
    public void The_button_moves_and_hides() => FreshRun.Of(FloatingButton, Folder);

    /// <summary>Strokes from one cell of the keypad to another: "46" is a swipe from left to right, "55" a tap in the middle.</summary>
    private static void Draw(string strokes)
    {
        // Each digit becomes a point in the middle of its cell, so "19" is a drag across the whole
        // screen, and a repeated digit stays in place.
        foreach (var stroke in strokes.Split(' ', StringSplitOptions.RemoveEmptyEntries)) LevelRun.Drag([.. stroke.Select(AdminRun.KeypadCell)]);
    }

    private static void Patterns(string folder)
    {
        SdkRun.Begin(folder, FreshRun.Monday);
        Stage.Resize(540, 960);
        Stage.BottomRoom = 0.2f;
        (string Key, string Strokes, bool Counts)[] cases =
        [
            ("19", "11 99", true), ("19", "11 33 99", false), ("19", "11 33 11 99", true), ("19", "12 99", false), ("37", "99 11", false),
            ("-", "46", true), ("-", "64", false), ("x", "19 37", true), ("x", "37 19", false), ("=", "13 79", true), ("!", "17 77", true),
            ("#", "17 46", true), ("+", "46 17", false), ("0", "11 22 33 44 55 66 77 88 99", false),
        ];
        foreach (var (key, strokes, counts) in cases)
        {
            var drawn = false;
            var detector = CoroutineManager.Invoke(AdminPattern.Listen(key, () => drawn = true));
            Draw(strokes);
            // A detector that still waits would go on listening to the strokes of the next case.
            detector.Stop();
            Assert.True(drawn == counts, $"{strokes} for {key}");
        }
    }

    // One start, whose fetch brings the remote key.
    private static void Enter(string folder, string remoteKey, string drawnKey, bool isAdmin)
    {
        // The values must be on disk before the SDK begins, as its fetch reads them.
        AdminRun.SetRemoteValues(folder, new() { ["WFQ_fapbb_jmj"] = remoteKey });
        SdkRun.Begin(folder, FreshRun.Monday);
        // Digits are tapped: "15" becomes "11 55". Each other character is drawn with the two
        // strokes that Patterns accepts for "#", and an empty key draws nothing.
        Draw(string.Join(' ', drawnKey.Select(static character => char.IsDigit(character) ? $"{character}{character}" : "17 46")));
        // Admin mode and its button must agree, so both are compared with the one expected value.
        Assert.Equal((isAdmin, isAdmin), (SuperUser.IsActive(), Stage.Find<AdminPanelButton>() is { Live: true }));
        SdkRun.End();
    }

    private static void Override(string folder)
    {
        SdkRun.Begin(folder, FreshRun.Monday);
        // Overrides are kept as one text with a line for each and "∫" between key and value, so
        // neither sign may get into a value. The line break becomes a space, the value "a∫b" is
        // refused as a whole, and the typed "7∫" arrives as "7". An empty value is a valid
        // override and stays.
        RemoteConfigPanel.AddUpdatedParameter("strings_variation", "two\nlines");
        RemoteConfigPanel.AddUpdatedParameter("levelvariant", "a∫b");
        RemoteConfigPanel.AddUpdatedParameter("starting_coin", "");
        AdminRun.Open("Remote");
        AdminRun.Choose("Key", "hint_price");
        AdminRun.Type("7∫");
        Assert.Equal("strings_variation∫two lines\nstarting_coin∫\nhint_price∫7", SuperUser.GetModifiedRemoteConfigString());
        Finger.Tap(AdminRun.Tab("Ads"));
        // The button goes round in three steps, as Pages shows: ads forced, no ads forced, nothing
        // forced. Two taps therefore end with no ads, which the next start must still find.
        AdminRun.Tap("Force ads", "Force ads", "Inter mediation");
        SdkRun.End();
    }

    private static void LeaveByTheBait(string folder)
    {
        SdkRun.Begin(folder, FreshRun.Monday);
        // What the start before had set must be in force again, with the line break still replaced
        // by a space.
        Assert.Equal((7, "", "two lines"), (RC.hint_price.GetIntValue(), RC.starting_coin.GetStringValue(), RC.strings_variation.GetStringValue()));
        Assert.Equal(["max", "max", "max"], Ads.ActiveMediations.Values);
        Assert.True(UserData.HasNoAds() && SuperUser.HasForcedMediation());
        AdminRun.Open();
        // This button is the bait: it gives no coins but ends admin mode at once. The panel and
        // its button disappear, and the forced absence of ads goes with them.
        AdminRun.Tap("Free coins");
        Assert.False(SuperUser.IsActive() || UIElements.AdminPanel.Active || UIElements.AdminPanelButton.Active || UserData.HasNoAds());
        SdkRun.End();
    }

    private static void ForceAdsInDevelopmentBuild(string folder)
    {
        SdkRun.Begin(folder, FreshRun.Monday, AdminRun.DevelopmentBuild);
        SuperUser.ForceAds(force: true);
        SdkRun.End();
    }

    private static void HasNoOverrides(string folder)
    {
        SdkRun.Begin(folder, FreshRun.Monday);
        Assert.Empty(RemoteConfigPanel.ModifiedParametersDict);
        Assert.False(SuperUser.HasForcedAdsStatus() || SuperUser.HasForcedMediation());
        SdkRun.End();
    }

    private static void Pages(string folder)
    {
        // A fetched price that differs from the default; the checks of "Use defaults" and "Delete"
        // further down depend on it.
        AdminRun.SetRemoteValues(folder, new() { ["hammerhint_price"] = "1" });
        ShellRun.StartAtMenu(folder, level: 12, services: AdminRun.DevelopmentBuild);
        ShellRun.PlayLevel();
        AdminRun.Open("Ads");
        AdminRun.Tap("Interstitial", "Force ads");
        // At level 12 the interstitial is not shown but counted as refused for the low level.
        // Forcing ads brings the banner all the same.
        Assert.Equal(("1", true), (AdminRun.TextOf("· low level"), Ads.Banner.OnScreen));
        // The order matters, as each button starts from what the one before left: Show must bring
        // back a hidden banner, and Request a destroyed one.
        foreach (var (button, onScreen) in new[] { ("Hide", false), ("Show", true), ("Destroy", false), ("Request", true) })
        {
            AdminRun.Tap(button);
            LevelRun.Run(0.1f);
            Assert.True(onScreen == Ads.Banner.OnScreen, button);
        }
        AdminRun.Tap("Rewarded");
        AdRun.Watch();
        // Two more taps after the one above complete the round, so the button is back at "-".
        AdminRun.Tap("Progress -1", "Force ads", "Force ads", "Test suite");
        Assert.Equal(("1", "11", "Force ads: -"), (AdminRun.TextOf("Rewarded ads"), AdminRun.TextOf("Progress"), AdminRun.TextOf("Force ads")));
        Assert.NotNull(Stage.Find<AdDebuggerPage>());
        Assert.Null(Keyboard.Target);
        ShellRun.Back();
        Assert.Null(Stage.Find<AdDebuggerPage>());

        // The back key takes one thing at a time, and only a text field that is on top takes text.
        Finger.Tap(AdminRun.Tab("Remote"));
        AdminRun.Tap("Key");
        ShellRun.Back();
        Assert.Null(AdminRun.Find("Scroll"));
        AdminRun.Tap("Value");
        Assert.NotNull(Keyboard.Target);
        ShellRun.Back();
        Assert.Null(Keyboard.Target);
        AdminRun.Tap("Value");
        // Opens the page over the panel while the field has the keyboard. The field must lose it,
        // and the back key must then close the page but not the panel.
        Services.Ads.ShowDebugger();
        Assert.Null(Keyboard.Target);
        ShellRun.Back();
        Assert.True(Stage.Find<AdDebuggerPage>() is null && UIElements.AdminPanel.Active);

        // Fetched once and read again after later changes, so the checks below rely on this being
        // the live dictionary and not a copy.
        var overrides = RemoteConfigPanel.ModifiedParametersDict;
        var price = RC.hint_price.GetStringValue()!;
        AdminRun.Choose("Key", "hint_price");
        AdminRun.Type("7");
        Assert.Equal(7, RC.hint_price.GetIntValue());
        AdminRun.Type(new string('W', 300));
        // With a text much wider than the field, something dark must still be drawn between x = 80
        // and x = 119 at the field's height.
        Assert.Contains(Enumerable.Range(80, 40), static x => Stage.ColourAt(x, (int)Player.Middle(AdminRun.Find("Value")!).Y).Red < 128);
        // Typing the price that held before removes the override instead of storing an equal one.
        AdminRun.Type(price);
        Assert.Empty(overrides);
        RemoteConfigPanel.AddUpdatedParameter("QEL_banner_timer", "5");
        AdminRun.Tap("QEL_banner_timer");
        Assert.Equal(("QEL_banner_timer", "HIDE SDK keys"), (AdminRun.TextOf("Key"), AdminRun.TextOf("SDK keys")));
        AdminRun.Tap("Use defaults");
        // Using the defaults drops the override of the banner timer and adds one for the price,
        // whose fetched value isn't the default. Deleting it brings back the fetched 1.
        Assert.Equal(["hammerhint_price"], overrides.Keys);
        AdminRun.Tap("Delete");
        Assert.Equal((1, ""), (RC.hammerhint_price.GetIntValue(), SuperUser.GetModifiedRemoteConfigString()));

        for (var line = 0; line <= DebugConsole.Capacity; line++) Journal.Info($"line {line}");
        Assert.Equal("line 1", DebugConsole.Lines()[0].Text);
        Finger.Tap(AdminRun.Tab("Console"));
        Assert.Contains(UIElements.AdminPanel.All<Label>(), static label => label.Live && label.Text == "line 500");

        Finger.Tap(AdminRun.Tab("Console"));
        AdminRun.Choose("Penalty", "Red");
        AdminRun.Tap("No ads", "Add purchase revenue", "Add ad revenue");
        Assert.Equal((Penalty.Red, "No ads: ON", 2.1f), (PenaltyManager.Status, AdminRun.TextOf("No ads"), RevenueTracker.GetTotalRevenue()));

        // The key closes the panel, and nothing behind it.
        ShellRun.Back();
        LevelRun.Run(3);
        Assert.True(!UIElements.AdminPanel.Active && Scenes.Active == GameScene.Name);

        AdminRun.Open();
        AdminRun.Tap("Clear preferences");
        LevelRun.Run(1);
        // Clearing the preferences resets the level to 1, but the progress of 11 and the "No ads"
        // set above live on in the user data.
        Assert.Equal((1, 11, true), (PlayerPrefsManager.GetLevel(), UserData.GetProgress(), UserData.HasNoAds()));
    }

    private static void FloatingButton(string folder)
    {
        SdkRun.Begin(folder, FreshRun.Monday, AdminRun.DevelopmentBuild);
        var (button, panel) = (UIElements.AdminPanelButton, UIElements.AdminPanel);
        // The drag goes far beyond the edge. The button follows sideways by 100 but stops at -608,
        // the place that is also saved, and the drag must not count as a tap that opens the panel.
        LevelRun.Drag([Player.Middle(button), Player.Middle(button) + new Vector2(100, 5000)]);
        Assert.False(panel.Active);
        Assert.Equal(new Vector2(100, -608), Vector2.Round(button.AnchoredPosition));
        Assert.EndsWith(",-608", Preferences.GetString("QEL.SuperUser.ButtonPosition"));

        Hold();
        // A long press turns the button into a flat strip that still opens the panel when it is
        // tapped. The second long press brings it back in its normal size and in the middle.
        Assert.Equal((false, new Vector2(750, 40)), (panel.Active, button.Size));
        Finger.Tap(new Vector2(10, 10));
        Assert.True(panel.Active);
        Hold();
        Assert.Equal((Vector2.Zero, new Vector2(120)), (button.AnchoredPosition, button.Size));
        Scenes.Load("Menu");
        SdkRun.Wait(0.1f);
        Assert.False(panel.Active);

        void Hold()
        {
            // The place is taken before the press, because the button changes its size while it is
            // held and its middle may move.
            var place = Player.Middle(button);
            Pointer.Down(place.X, place.Y);
            SdkRun.Wait(1.5f);
            Pointer.Up(place.X, place.Y);
            SdkRun.Wait(0.1f);
        }
    }
}

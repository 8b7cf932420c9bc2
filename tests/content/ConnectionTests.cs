/*
 * Runs the menu with its real popups and panels and asks ConnectionManager whether an offline
 * player may go on. ShouldPunishUser is more than a question: when the answer is yes, the penalty
 * panel also opens, which the tests then tap or count down. Most tests start with Open, since the
 * manager and the popups belong to the running menu. The View methods show each kind of panel by
 * itself.
 */
using Brio.Tavik.Admin;
using Brio.Tavik.Tools;
using Lumo;
using Xunit;

/// <summary>Players who stay offline to see no ads are kept from some things, more with each step.</summary>
public class ConnectionTests
{
    [View]
    public static Node PenaltyPanelWheel() => Shown(PunishmentType.WHEEL);

    [View(Seconds = 2.5f)]
    public static Node PenaltyPanelWait() => Shown(PunishmentType.WAIT);

    [View]
    public static Node PenaltyPanelButterfly() => Shown(PunishmentType.BUTTERFLY);

    /// <summary>
    /// The strings are parsed after the language is chosen and before the panel is made, so that
    /// its texts are in that language.
    /// </summary>
    private static Node Shown(PunishmentType type)
    {
        PlayerPrefsManager.SetLang(Look.RightToLeft ? "Arabic" : "English");
        LanguageScript.ParseStrings();
        return PenaltyPanel.Make().With(node => node.Get<PenaltyPanel>()!.Open(type));
    }

    [Theory]
    [InlineData(Penalty.None, "")]
    [InlineData(Penalty.Green, "")]
    [InlineData(Penalty.Yellow, "WHEEL")]
    [InlineData(Penalty.Red, "WHEEL BUTTERFLY")]
    [InlineData(Penalty.Black, "WHEEL WAIT BUTTERFLY")]
    public void Each_step_keeps_the_player_from_more(Penalty penalty, string kept) => FreshRun.Of(Steps, penalty, kept);

    private static void Steps(Penalty penalty, string kept)
    {
        Open();
        // The kinds are asked in the enum's order, which is why the expected text names them as
        // WHEEL, WAIT, BUTTERFLY.
        Assert.Equal(kept, string.Join(' ', Enum.GetValues<PunishmentType>().Where(type => ConnectionManager.instance.ShouldPunishUser(type, penalty))));
        RemoteConfigPanel.ModifiedParametersDict["connection_manager_params"] = """{"wheelPanelActive":0,"waitingPanelActive":0,"butterflyPanelActive":0}""";
        // Changed remote values take effect only with this call. With all three panels switched
        // off, even the hardest step keeps nobody from anything.
        RemoteClasses.instance.UpdateValues();
        Assert.DoesNotContain(Enum.GetValues<PunishmentType>(), type => ConnectionManager.instance.ShouldPunishUser(type, penalty));
    }

    private static Node Open()
    {
        PlayerPrefsManager.SetLang("English");
        PlayerPrefsManager.SetFirstRun();
        Scenes.Add("Menu", MenuScene.Build);
        Stage.Start("Menu");
        return Scenes.Root!.Find("Canvas")!;
    }

    [Fact]
    public void Warning_and_penalty_cover_a_popup_that_is_open() => FreshRun.Of(OverPopup);

    private static void OverPopup()
    {
        var canvas = Open();
        Finger.Wait(3);
        PopupManager.instance.OpenAndroidExitPopup();
        Finger.Wait(1);
        var below = PopupManager.instance.TopPopup!;
        // This button closes the popup it sits on, so whether the popup is closing tells whether a
        // tap got through what lies above.
        var beside = new Node("Beside", Rect.OnScreenTop(20, 20, 100, 100)) { new Button(Look.Secondary, below.Close) };
        below.Node.Add(beside);

        ServiceSettings.Use("""{"online":false}""");
        Assert.True(ConnectionManager.instance.WarnIfNoInternet(WarningType.SHOP));
        Finger.Wait(1);
        Finger.Tap(beside);
        Assert.False(below.Closing);
        // The warning is itself the top popup here, so this closes it and leaves the one below
        // open.
        PopupManager.instance.CloseTopPopup();
        Finger.Wait(1);

        Assert.True(ConnectionManager.instance.ShouldPunishUser(PunishmentType.WHEEL, Penalty.Black));
        Finger.Wait(1);
        Finger.Tap(beside);
        Assert.False(below.Closing);
        // The penalty panel is left by its own button. The last tap then proves that the button
        // beside was within reach all along.
        Finger.Tap(canvas.Find("PenaltyPanel/OKButton")!);
        Finger.Wait(1);
        Finger.Tap(beside);
        Assert.True(below.Closing);
    }

    [Fact]
    public void The_forced_wait_lasts_five_seconds_and_comes_every_five_minutes() => FreshRun.Of(ForcedWait);

    private static void ForcedWait()
    {
        Clock.Set(new(2026, 5, 1, 12, 0, 0));
        var canvas = Open();
        Assert.True(ConnectionManager.instance.ShouldPunishUser(PunishmentType.WAIT, Penalty.Black));
        var panel = canvas.Find("PenaltyPanel")!;
        var ok = panel.Find("OKButton")!.Get<Button>()!;
        var seen = new List<string>();
        // Six readings, one second apart, as ten frames of 0.1 seconds lie between them. The
        // exclamation mark stands for a button that can be pressed, which only the sixth reading
        // may show.
        for (var i = 0; i < 6; i++)
        {
            seen.Add(ok.Text + (ok.Usable ? "!" : ""));
            for (var j = 0; j < 10; j++) Stage.Frame(0.1f);
        }
        Assert.Equal(["5", "4", "3", "2", "1", "OK!"], seen);
        ok.Click!();
        Assert.False(panel.Active);

        // Four minutes after the first wait is too early for another; six minutes is late enough.
        Clock.Set(new(2026, 5, 1, 12, 4, 0));
        Assert.False(ConnectionManager.instance.ShouldPunishUser(PunishmentType.WAIT, Penalty.Black));
        Clock.Set(new(2026, 5, 1, 12, 6, 0));
        Assert.True(ConnectionManager.instance.ShouldPunishUser(PunishmentType.WAIT, Penalty.Black));
        // Another panel after a wait is not still counting.
        Assert.True(ConnectionManager.instance.ShouldPunishUser(PunishmentType.WHEEL, Penalty.Black));
        Assert.True(ok.Usable);

        // However short the remote values make the time between two waits, who has waited may go on.
        RemoteConfigPanel.ModifiedParametersDict["connection_manager_params"] = """{"waitingPanelCooldown":0}""";
        RemoteClasses.instance.UpdateValues();
        // Only four minutes after the last wait, so this one comes because the cooldown is now 0.
        // After eight seconds the five-second wait is over, and asking again must let the player
        // pass.
        Clock.Set(new(2026, 5, 1, 12, 10, 0));
        Assert.True(ConnectionManager.instance.ShouldPunishUser(PunishmentType.WAIT, Penalty.Black));
        Finger.Wait(8);
        Assert.False(ConnectionManager.instance.ShouldPunishUser(PunishmentType.WAIT, Penalty.Black));
    }

    [Fact]
    public void A_panel_is_reported_once() => FreshRun.Of(Reports);

    private static void Reports()
    {
        Open();
        var events = AnalyticsFake.Start();
        // The panel is asked for three times but reported once, until the reset allows another
        // report.
        for (var i = 0; i < 3; i++) ConnectionManager.instance.ShouldPunishUser(PunishmentType.WHEEL, Penalty.Red);
        Assert.Equal(["noconn_wheel_shown"], events.Take());
        ConnectionManager.instance.ResetWheelLogged();
        ConnectionManager.instance.ShouldPunishUser(PunishmentType.WHEEL, Penalty.Red);
        Assert.Equal(["noconn_wheel_shown"], events.Take());
        ServiceSettings.Use("""{"online":true}""");
        // With the setting at online the answer still depends on the device, so the expected value
        // is read from it and the test also holds on a machine without a network. With the setting
        // at offline the warning always comes.
        Assert.Equal(!Services.Device.Online, ConnectionManager.instance.WarnIfNoInternet(WarningType.SHOP));
        ServiceSettings.Use("""{"online":false}""");
        Assert.True(ConnectionManager.instance.WarnIfNoInternet(WarningType.SHOP));
    }
}

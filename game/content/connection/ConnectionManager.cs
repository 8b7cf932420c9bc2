using Brio.Tavik.GameData;
using Brio.Tavik.Tools;
using Lumo;

/// <summary>Warns players who are offline when something needs the network, and holds up those who stay offline to see no ads.</summary>
public sealed class ConnectionManager : Kept<ConnectionManager>
{
    /// <summary>Minutes for which who has waited may go on, however short the remote values make them.</summary>
    private const int ShortestCooldown = 1;

    private const string WheelLoggedKey = "noconn_wheel_logged";
    private const string ButterflyLoggedKey = "noconn_butterfly_logged";

    private static readonly SavedTime LastWait = new("waiting_panel_activate_date");

    private PenaltyPanel? _panel;

    private static ConnectionManagerParameters Parameters => RemoteClasses.instance.connectionManagerParameters;

    // ---- warnings ----------------------------------------------------------------------------------------------

    /// <summary>True when the device is offline; a popup says so then.</summary>
    public bool WarnIfNoInternet(WarningType type)
    {
        if (Services.Device.Online) return false;
        PopupManager.instance.OpenNoConnectionPopup(SetNoConnectionPopupModel(type switch
        {
            WarningType.SHOP => LanguageScript.NoConnectionShopWarningText,
            WarningType.CONTENT => LanguageScript.NoConnectionHiddenUnlockText,
            _ => LanguageScript.NoConnectionContentWarningText,
        }));
        if (MenuController.instance.Alive()) MenuController.instance.newSectionPanel?.DisableInteractions();
        return true;
    }

    public NoConnectionPopupModel SetNoConnectionPopupModel(string infoText) => new()
    {
        headerText = LanguageScript.NoConnectionText,
        infoText = infoText,
        okText = LanguageScript.OKText,
        popupOpenSound = SoundManager.instance.SlideIn,
        popupCloseSound = SoundManager.instance.SlideOut,
        afterCloseCallback = ClosePopup,
    };

    public static void ClosePopup()
    {
        if (!MenuController.instance.Alive()) return;
        if (MenuController.instance.waitingPanel is { } panel) panel.Active = false;
        MenuController.instance.newSectionPanel?.EnableInteractions();
    }

    // ---- players who avoid ads ---------------------------------------------------------------------------------

    /// <summary>True when the player is kept from going on; a panel says so.</summary>
    public bool ShouldPunishUser(PunishmentType type) => ShouldPunishUser(type, PenaltyManager.Status);

    internal bool ShouldPunishUser(PunishmentType type, Penalty penalty)
    {
        switch (type)
        {
            case PunishmentType.WHEEL:
                if (penalty < Penalty.Yellow || Parameters.wheelPanelActive != 1) return false;
                LogOnce(WheelLoggedKey, "noconn_wheel_shown");
                break;
            case PunishmentType.BUTTERFLY:
                if (penalty < Penalty.Red || Parameters.butterflyPanelActive != 1) return false;
                LogOnce(ButterflyLoggedKey, "noconn_butterfly_shown");
                break;
            case PunishmentType.WAIT:
                if (penalty < Penalty.Black || Parameters.waitingPanelActive != 1 || HasJustWaited()) return false;
                Analytics.LogEvent("noconn_wait_shown");
                LastWait.Value = Clock.UtcNow;
                break;
        }
        Panel().Open(type);
        return true;
    }

    /// <summary>The next panel about the wheel is reported again.</summary>
    public void ResetWheelLogged() => Preferences.SetInt(WheelLoggedKey, 0);

    /// <summary>The next panel about a butterfly is reported again.</summary>
    public void ResetButterflyLogged() => Preferences.SetInt(ButterflyLoggedKey, 0);

    public void CloseButtonOnClick() => _panel?.Close();

    private static bool HasJustWaited() =>
        LastWait.Stored && LastWait.Value.AddMinutes(Math.Max(ShortestCooldown, Parameters.waitingPanelCooldown)) >= Clock.UtcNow;

    private static void LogOnce(string key, string name)
    {
        if (Preferences.GetInt(key) == 1) return;
        Analytics.LogEvent(name);
        Preferences.SetInt(key, 1);
    }

    /// <summary>The running scene's panel; it goes with the scene.</summary>
    private PenaltyPanel Panel()
    {
        if (_panel.Alive()) return _panel;
        var canvas = Stage.Find(Scenes.Active == GameScene.Name ? "MenuCanvas" : "Canvas") ?? Scenes.Root!;
        canvas.Add(PenaltyPanel.Make());
        return _panel = canvas.Children[^1].Get<PenaltyPanel>()!;
    }
}

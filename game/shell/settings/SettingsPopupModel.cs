namespace codesubmodule;

/// <summary>What the settings over a level show and do.</summary>
public sealed class SettingsPopupModel
{
    public GameStatus gameStatus;

    public bool soundStatus, vibrationStatus;

    /// <summary>The device can vibrate.</summary>
    public bool vibrationButtonActive;

    /// <summary>Today's daily puzzle waits.</summary>
    public bool cardActive;

    /// <summary>Called with the new state of a switch.</summary>
    public Action<bool>? soundButtonCallback, vibrationButtonCallback;

    public Action? cardButtonOnClick, homeButtonOnClick, feedbackButtonOnClick, clickSound, popupCloseSound, popupOpenSound;

    public string headerText = "", soundText = "", homeText = "", hapticText = "", versionText = "", feedbackText = "", cardText = "";

    /// <summary>Names what is being played.</summary>
    public string levelText = "";
}

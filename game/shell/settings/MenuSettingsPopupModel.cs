namespace codesubmodule;

/// <summary>What the menu's settings show and do.</summary>
public sealed class MenuSettingsPopupModel
{
    public bool soundStatus, vibrationStatus, musicStatus;

    /// <summary>The device can vibrate.</summary>
    public bool vibrationButtonActive;

    /// <summary>Codes can be redeemed.</summary>
    public bool redeemStatus;

    /// <summary>Called with the new state of a switch.</summary>
    public Action<bool>? soundButtonCallback, vibrationButtonCallback, musicButtonCallback;

    /// <summary>Runs once the popup has closed.</summary>
    public Action? closeButtonCallback;

    public Action? clickSound, popupCloseSound, popupOpenSound;

    public Action? feedbackButtonOnClick, languageButtonOnClick, googleLoginButtonOnClick, redeemButtonOnClick, privacyButtonOnClick;

    /// <summary>Opens the makers' tools; null for players.</summary>
    public Action? toolsButtonOnClick;

    public string headerText = "", versionText = "", soundText = "", musicText = "", vibrationText = "", languageText = "",
        currentLanguageText = "", contactUsText = "", googleLoginText = "", redeemText = "", privacyText = "", deleteAccountText = "", toolsText = "";
}

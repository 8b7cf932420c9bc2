/*
 * Builds the model for the menu's settings from stored preferences and available services, and
 * holds the actions behind its buttons. The popup calls these back: the switches store their
 * choice and, for sound and music, have SoundManager apply it, while the close callback brings the
 * menu back. The model is made once and reused, with the switches' later changes written into it.
 * The sound and vibration callbacks are static because the settings over a level use them too.
 */
using System.Collections;
using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Brio.Tavik.Privacy;
using codesubmodule;
using Lumo;

/// <summary>Fills the menu's settings and does what they ask for.</summary>
public sealed class MenuSettingsHelper(MenuSettingsPopup settingsPopup) : Component
{
    private MenuSettingsPopupModel? _model;

    /// <summary>The switches show what they were left at.</summary>
    public void OpenSettingsPopup() => settingsPopup.Open(_model ??= MakeModel());

    public void CloseSettingsPopup() => settingsPopup.Close();

    /// <summary>
    /// Preferences are stored as numbers, and only 1 counts as on. For feedback, language and tools
    /// a null action is a signal: the popup hides the button. The privacy text tests the same page
    /// address as PrivacyButtonClicked, so label and action must be changed together.
    /// </summary>
    private MenuSettingsPopupModel MakeModel() => new()
    {
        soundStatus = PlayerPrefsManager.GetSoundEffects() == 1,
        vibrationStatus = PlayerPrefsManager.GetHapticStatus() == 1,
        musicStatus = PlayerPrefsManager.GetMusic() == 1,
        vibrationButtonActive = VibrationManager.Engine is not null,
        redeemStatus = RedeemController.IsAvailable,
        soundButtonCallback = SoundChanged,
        vibrationButtonCallback = VibrationChanged,
        musicButtonCallback = MusicChanged,
        closeButtonCallback = CloseCallback,
        clickSound = SoundManager.instance.Click,
        popupOpenSound = SoundManager.instance.SlideIn,
        popupCloseSound = SoundManager.instance.SlideOut,
        feedbackButtonOnClick = SupportMail.Possible ? FeedbackButtonOnClick : null,
        languageButtonOnClick = MenuController.LanguageChoice ? LanguageButtonOnClick : null,
        googleLoginButtonOnClick = GoogleLoginButtonOnClick,
        redeemButtonOnClick = PopupManager.instance.OpenRedeemPopup,
        toolsButtonOnClick = HiddenMenuScript.IsAvailable ? PopupManager.instance.OpenHiddenMenu : null,
        privacyButtonOnClick = PrivacyButtonClicked,
        headerText = LanguageScript.SettingsText,
        versionText = LanguageScript.BuildText,
        soundText = BrioUtils.Upper(LanguageScript.SoundText),
        musicText = BrioUtils.Upper(LanguageScript.MusicText),
        vibrationText = BrioUtils.Upper(LanguageScript.HapticText),
        languageText = LanguageScript.LanguageText,
        currentLanguageText = LanguageSelectScript.GetLocalLanguage(PlayerPrefsManager.GetLang()),
        contactUsText = LanguageScript.ContactUsText,
        googleLoginText = LanguageScript.SignInText,
        redeemText = LanguageScript.RedeemCodeText,
        deleteAccountText = LanguageScript.DeleteAccountButton,
        toolsText = HiddenMenuScript.Title,
        privacyText = TavikData.Instance.PrivacyPolicy.Length > 0 ? LanguageScript.PrivacyPolicyText : LanguageScript.AdChoicesText,
    };

    public static void SoundChanged(bool on)
    {
        // Stored before ArrangeMuted is called, because that call carries no value of its own.
        // MusicChanged keeps the same order.
        PlayerPrefsManager.SetSoundEffects(on ? 1 : 0);
        SoundManager.instance.ArrangeMuted();
    }

    /// <summary>
    /// Only the preference is written; there is nothing running to adjust, as there is with sound
    /// and music.
    /// </summary>
    public static void VibrationChanged(bool on) => PlayerPrefsManager.SetHapticStatus(on ? 1 : 0);

    public static void MusicChanged(bool on)
    {
        PlayerPrefsManager.SetMusic(on ? 1 : 0);
        SoundManager.instance.ArrangeMusic();
    }

    /// <summary>
    /// The popup calls this half a second after closing begins, just before it hides its node. It
    /// needs a living MenuController.
    /// </summary>
    public static void CloseCallback() => MenuController.instance!.FadeInMenu();

    public static void LanguageButtonOnClick() => MenuController.instance!.OpenLanguagePopup(fromMenu: true);

    public static void GoogleLoginButtonOnClick()
    {
        // A player who is already signed in isn't sent through the sign-in again, even if the row
        // is still there to be tapped.
        if (!Services.CloudSaves.IsSignedIn) PlayGamesPlugin.Init(true);
    }

    public void FeedbackButtonOnClick() => StartRoutine(SendEmail());

    private static IEnumerator SendEmail()
    {
        // The mail opens 0.3 seconds after the tap. The wait needs a routine, which is why
        // FeedbackButtonOnClick belongs to the instance while the other button actions here are
        // static.
        yield return Wait.Seconds(0.3f);
        SupportMail.Compose();
    }

    /// <summary>Opens the page about privacy; without one, the choices that the player has made.</summary>
    public static void PrivacyButtonClicked()
    {
        // A page address of at least one character is opened as a link; null or empty leads to the
        // privacy popup.
        if (TavikData.Instance.PrivacyPolicy is { Length: > 0 } page) Services.Device.OpenLink(page);
        else PrivacyManager.OpenPopup();
    }
}

using System.Collections;
using Brio.Tavik.GameData;
using Lumo;

/// <summary>How the player gets a language: by choosing it, or by itself where there is no doubt.</summary>
public sealed partial class MenuController
{
    /// <summary>Players may choose; otherwise the device's language holds.</summary>
    internal static bool LanguageChoice => RC.language_screen.GetIntValue() == 1;

    /// <param name="fromMenu">The settings ask for it, not a first start.</param>
    public void OpenLanguagePopup(bool fromMenu) => StartRoutine(OpenLanguagePopupThread(fromMenu));

    private IEnumerator OpenLanguagePopupThread(bool fromMenu)
    {
        if (fromMenu)
        {
            Widgets.settings.animator.Play("MainMenuSettingsFadeOutTogether");
            yield return Wait.Seconds(0.4f);
            SoundManager.instance.Click();
            SoundManager.instance.SlideIn();
        }
        SceneLogger.LogScreen(SceneLoggerEnum.LANGUAGE);
        if (!LanguageChoice) yield break;
        languageSelectScript.currentLangugage = fromMenu ? PlayerPrefsManager.GetLang() : "";
        languageSelectScript.previousLanguage = PlayerPrefsManager.GetLang();
        languageSelectScript.Init();
        yield return null;
        if (LanguageIsPlain())
        {
            ChooseLanguageAutomatically();
            yield break;
        }
        PlayerPrefsManager.SetLanguagePopupFirstOpen(1);
        newLanguagePanel.fromMenu = fromMenu;
        newLanguagePanel.Node.Active = true;
        newLanguagePanel.Node.Get<Animator>()!.Play("LanguageSelectionPopup");
    }

    /// <summary>The country speaks one of the game's languages, and the device speaks the same one.</summary>
    private bool LanguageIsPlain()
    {
        var spoken = languageSelectScript.officialLanguagesList
            ?.Where(static code => LanguageSelectScript.languages!.Exists(language => language.id == code)).ToArray();
        return spoken is [var only]
            && AutoLanguage.GetLanguageAbbr() == only
            && languageSelectScript.locationData.IsIPBased
            && PlayerPrefsManager.GetLanguagePopupFirstOpen() == -1
            && RC.auto_lang_select_v2.GetBoolValue()
            && (PlayerPrefsManager.GetLang() == "English" || PlayerPrefsManager.GetLang() == Services.Device.LanguageName)
            && AssetBundleHelper.SPGameDataExistsInResources();
    }

    private static void ChooseLanguageAutomatically()
    {
        PlayerPrefsManager.SetLanguagePopupFirstOpen(1);
        PlayerPrefsManager.SetLang(LanguageSelectScript.DeviceLanguage());
        LanguageScript.ParseStrings();
        LanguageSelectScript.OpenMenu();
    }
}

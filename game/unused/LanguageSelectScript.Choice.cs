using System.Collections;
using Lumo;

/// <summary>What the buttons of a plain list of languages do.</summary>
public sealed partial class LanguageSelectScript
{
    /// <summary>Closes the list.</summary>
    public Action? CloseCallback;

    /// <summary>The button of a language has its name. The texts change at once.</summary>
    public void LangButtonOnClick(Node t)
    {
        PlayerPrefsManager.SetLang(t.Name);
        Init();
    }

    /// <summary>Goes on in the chosen language; without a new one the list just closes.</summary>
    public void PlayButtonOnClick()
    {
        if (currentLangugage == PlayerPrefsManager.GetLang())
        {
            CloseCallback?.Invoke();
            return;
        }
        StartRoutine(LanguageSelectThread());
        Preferences.SetInt("notification_scheduled", -1);
        if (previousLanguage is "Arabic" or "Hebrew") CellPooler.instance.ReinitializeAllCells();
        previousLanguage = currentLangugage;
    }

    /// <summary>Goes back to the language that was there before.</summary>
    public void BackButtonClicked()
    {
        SoundManager.instance.Click();
        PlayerPrefsManager.SetLang(previousLanguage);
        LanguageScript.ParseStrings();
        CloseCallback?.Invoke();
    }

    private static IEnumerator LanguageSelectThread()
    {
        PopupManager.instance.OpenLoadingPanelFirst();
        yield return Wait.Seconds(0.3f);
        PlayerPrefsManager.SetDefaultLang(DeviceLanguage());
        PlayerPrefsManager.SetBonusButtonActiveStatus(0);
        OpenMenu();
    }
}

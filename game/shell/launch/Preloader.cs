using System.Collections;
using Brio.Tavik.Admin;
using Brio.Tavik.Privacy;
using Brio.Tavik.Tools;
using Lumo;

/// <summary>Takes the program from its start to the menu: waits until the player's place is known, and for the consent question.</summary>
public sealed class Preloader(Node logo, BrioText loadingText, LoaderDotAnimation dotAnimation) : Component
{
    private const int MostHolds = 5;
    private const float JoinedSize = 50;
    private const int Menu = 1;

    protected override void OnCreate()
    {
        ParseLoadingText();
        SetScaleOfLogo();
        StartRoutine(LoadMenu());
    }

    private void ParseLoadingText()
    {
        if (BrioUtils.IsItWeirdLanguage()) loadingText.Size = JoinedSize;
        // Nothing of the game's texts is loaded yet, and a new player has no language.
        var language = PlayerPrefsManager.GetLang() is { Length: > 0 } chosen ? chosen : Services.Device.LanguageName;
        if (Resource.Text("LangFiles/" + language) is { } file
            && TavikJson.Deserialize(file).ArrayValue.FirstOrDefault(static entry => entry.Text("Key") == "LoadingText").Text("Value") is { Length: > 0 } text)
            loadingText.SetText(text.ToUpper(BrioUtils.GetCultureInfo(PlayerPrefsManager.GetLang())));
        dotAnimation.Animate();
    }

    private void SetScaleOfLogo()
    {
        if (NarrowScreenScript.GetRatio() is var ratio and < 1) logo.Scale = new(ratio);
    }

    private static IEnumerator LoadMenu()
    {
        for (var i = 0; i < MostHolds && PrivacyManager.LoaderHoldRequired(); i++) yield return Wait.Seconds(1);
        yield return PrivacyManager.AskConsentAsync();
        yield return Wait.Seconds(1);
        BrioPrefs.Init();
        Scenes.Load(Menu);
    }
}

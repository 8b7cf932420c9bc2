using System.Collections;
using System.Globalization;
using Brio.Tavik.Admin;
using Brio.Tavik.Privacy;
using Brio.Tavik.Tools;
using Lumo;

/// <summary>Takes the program from its start to the menu: waits until the player's place is known, and for the consent question.</summary>
public sealed class Preloader(Node logo, BrioText loadingText, LoaderDotAnimation dotAnimation) : Component
{
    private const int MostHolds = 5;
    private const float JoinedSize = 50;

    /// <summary>The menu waits for something that a build has to fetch first.</summary>
    public bool spgamedataFetchRequired;

    /// <summary>It is there.</summary>
    public void SPGamedataFetchCompleted() => spgamedataFetchRequired = false;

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
        var texts = TavikJson.DeserializeOrNone(Resource.Text("LangFiles/" + language)).ArrayValue;
        if (texts.FirstOrDefault(static entry => entry.Text("Key") == "LoadingText").Text("Value") is { Length: > 0 } text)
            loadingText.SetText(BrioUtils.Upper(text));
        dotAnimation.Animate();
    }

    private void SetScaleOfLogo()
    {
        if (NarrowScreenScript.GetRatio() is var ratio and < 1) logo.Scale = new(ratio);
    }

    private IEnumerator LoadMenu()
    {
        // By the first frame the SDK has started all that comes before consent, and the device has reported its advertising id.
        yield return null;
        for (var i = 0; i < MostHolds && PrivacyManager.LoaderHoldRequired(); i++) yield return Wait.Seconds(1);
        yield return PrivacyManager.AskConsentAsync();
        while (spgamedataFetchRequired) yield return null;
        yield return Wait.Seconds(1);
        BrioPrefs.Init();
        Scenes.Load(MenuScene.Name);
    }

    /// <summary>For a button that asks the player to update: the game's page in the store.</summary>
    public static void ForceUpdateButton() => Services.Device.OpenLink(NativeData.StoreURL);

    // ---- versions to compare -----------------------------------------------------------------------------------

    /// <summary>This program's version as one number.</summary>
    public static int GetVersionNumber() => GetVersionNumber(Services.Device.AppVersion);

    /// <summary>A version such as 1.12.3 as one number, 11203; 0 if it can't be read.</summary>
    public static int GetVersionNumber(string text)
    {
        if (text.Split('.') is not [var major, var minor, var patch, ..]) return 0;
        // The last part may say more, such as "3b".
        string[] parts = [major, minor, string.Concat(patch.Where(char.IsAsciiDigit))];
        if (parts.Contains("")) return 0;
        var digits = string.Concat(parts.Select(static part => part.PadLeft(2, '0')));
        return int.TryParse(digits, NumberStyles.None, CultureInfo.InvariantCulture, out var number) ? number : 0;
    }
}

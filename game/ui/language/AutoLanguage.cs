using System.Collections;
using Lumo;

/// <summary>The interface's texts by key, for labels that carry one. The first scene asks for it, so that texts are there.</summary>
public sealed class AutoLanguage : Kept<AutoLanguage>
{
    public static Dictionary<string, string> dict = [];

    /// <summary>Called when the texts are those of another language.</summary>
    public Action? onTextChanged;

    /// <summary>There are texts.</summary>
    public static bool initialized => dict.Count > 0;

    public static void Init() => dict = [];

    protected override void OnCreate()
    {
        // A new player's language is still being chosen.
        if (PlayerPrefsManager.GetLang().Length == 0) StartRoutine(DeferParseStrings());
        else LanguageScript.ParseStrings();
    }

    private static IEnumerator DeferParseStrings()
    {
        yield return null;
        LanguageScript.ParseStrings();
    }

    /// <summary>Two letters for the device's language, as the tables of languages and countries have them.</summary>
    public static string GetLanguageAbbr() => Services.Device.LanguageName switch
    {
        "Afrikaans" => "AF",
        "Arabic" => "AR",
        "Bulgarian" => "BU",
        "Catalan" => "CA",
        "Croatian" or "Serbo-Croatian" or "SerboCroatian" => "HR",
        "Czech" => "CS",
        "Danish" => "DA",
        "Dutch" => "NL",
        "Finnish" => "FI",
        "French" => "FR",
        "German" => "DE",
        "Greek" => "GR",
        "Hebrew" => "HE",
        "Hungarian" => "HU",
        "Indonesian" => "ID",
        "Italian" => "IT",
        "Japanese" => "JA",
        "Korean" => "KO",
        "Lithuanian" => "LT",
        "Norwegian" => "NO",
        "Polish" => "PL",
        "Portuguese" => "PT",
        "Romanian" => "RO",
        "Russian" => "RU",
        "Slovak" => "SK",
        "Slovenian" => "SL",
        "Spanish" => "ES",
        "Swedish" => "SE",
        "Turkish" => "TR",
        "Ukrainian" => "UK",
        _ => "EN",
    };
}

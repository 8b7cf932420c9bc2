using System.Collections;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools;
using Lumo;

/// <summary>
/// The list of the game's languages and the choice among them: at the first start the device's language if the game has
/// it, else English. It stands on the main menu's controller.
/// </summary>
public sealed partial class LanguageSelectScript : Component
{
    private const string Fallback = "English";

    /// <summary>All languages in the order of the list; read once a run.</summary>
    public static List<Language>? languages;

    /// <summary>The codes of the languages that are spoken in each country.</summary>
    public static Dictionary<string, string[]>? countries;

    /// <summary>The languages of the player's country; null if it is unknown.</summary>
    public string[]? officialLanguagesList;

    public LocationData locationData = new("", "", IsIPBased: false);

    public string currentLangugage = "";

    /// <summary>The language to go back to.</summary>
    public string previousLanguage = "";

    protected override void OnCreate()
    {
        ParseLangData();
        ParseCountryCodeData();
        locationData = GeoLocation.GetLocationData();
        Analytics.LogEvent("location_data_precision", new EventParam("precise", locationData.IsIPBased));
        officialLanguagesList = countries!.GetValueOrDefault(locationData.CountryCode);
    }

    public static void ParseLangData() => languages ??= Read("LangFiles/alllangs", static entry => new Language
    {
        id = entry.Text("id"),
        name = entry.Text("Name"),
        localname = entry.Text("LocalName"),
        letters = entry.Text("Alphabet"),
        letterWeights = entry.Text("Weights"),
    });

    public static void ParseCountryCodeData() => countries ??=
        Read("LangFiles/countries", static entry => (Country: entry.Text("C"), Languages: entry.Text("L").Split(',')))
            .ToDictionary(static entry => entry.Country, static entry => entry.Languages);

    private static List<T> Read<T>(string path, Func<JsonObject, T> entry)
    {
        if (Resource.Text(path) is { } json) return [.. TavikJson.Deserialize(json).ArrayValue.Select(entry)];
        Journal.Error($"There is no {path}");
        return [];
    }

    public void Init() => StartRoutine(InitThread());

    /// <summary>Proposes a language to a new player and loads the texts.</summary>
    public IEnumerator InitThread()
    {
        if (PlayerPrefsManager.GetLang().Length == 0) PlayerPrefsManager.TriedLanguage = DeviceLanguage();
        LanguageScript.ParseStrings();
        yield return null;
    }

    /// <summary>The device's language if the game has it.</summary>
    public static string DeviceLanguage() => SystemLanguageInList(Services.Device.LanguageName) ? Services.Device.LanguageName : Fallback;

    public static bool SystemLanguageInList(string name) => Find(language => Same(language.name, name)) is not null;

    /// <summary>The chosen language's entry.</summary>
    public static Language? GetCurrentLang() => Find(static language => language.name == PlayerPrefsManager.GetLang());

    /// <summary>A language's own name for itself; empty if the game hasn't got it.</summary>
    public static string GetLocalLanguage(string name) => Find(language => Same(language.name, name))?.localname ?? "";

    /// <summary>The English name of a language by its own one.</summary>
    public static string GetGlobalLanguage(string localName) => Find(language => Same(language.localname, localName))?.name ?? "";

    /// <summary>The chosen language's letters.</summary>
    public static string GetAlphabet() => GetCurrentLang()?.letters ?? "";

    /// <summary>Loads the menu anew, with the texts and levels of the chosen language.</summary>
    public static void OpenMenu()
    {
        Games.sections = null;
        PlayerPrefsManager.SetEarnedStar(-1);
        PlayerPrefsManager.SetLastPlayedMode(GameMode.NORMAL);
        MenuController.fromDaily = MenuController.fromDailyMeta = false;
        Scenes.Load(MenuScene.Name);
    }

    private static Language? Find(Predicate<Language> wanted)
    {
        ParseLangData();
        return languages!.Find(wanted);
    }

    private static bool Same(string one, string other) => one.Equals(other, StringComparison.OrdinalIgnoreCase);
}

/*
 * Looks up texts in the developers' tables, by language and then by key. GetLanguage works the
 * language out at each call, from the stored choice or else from the device, so none is cached
 * here. SetLanguage stores a new choice and then hands the listeners their new texts;
 * BaseLocalizedText registers its SetText as such a listener.
 */
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Tools;

/// <summary>The SDK's public texts by key, in the language that was chosen for them or the device's. Listeners follow a change.</summary>
public static class Localization
{
    public const string LANGUAGE_KEY = "QEL.Localization.Language";

    /// <summary>Shown in place of a text that isn't there.</summary>
    internal const string MissingText = "%@";

    private static Dictionary<string, Action<string>> CallbackDict = [];

    private static Dictionary<string, Dictionary<string, string>> Tables => DeveloperData.Instance.LocalizationData;

    public static Language GetLanguage()
    {
        if (Preferences.Has(LANGUAGE_KEY))
        {
            if (Enum.TryParse<Language>(Preferences.GetString(LANGUAGE_KEY), out var chosen) && Tables.ContainsKey(chosen.ToString())) return chosen;
            // A stored name that doesn't parse or has no table is dropped, and the device's
            // language counts until another is chosen.
            Preferences.Delete(LANGUAGE_KEY);
        }
        return DeviceLanguage.Among(Tables);
    }

    public static IEnumerable<Language> GetAvailableLanguages() => Tables.Keys.Select(Enum.Parse<Language>);

    public static string GetText(string key) => GetText(key, GetLanguage());

    public static string GetText(string key, Language language) =>
        Tables.GetValueOrDefault(language.ToString())?.GetValueOrDefault(key) ?? MissingText;

    public static void SetLanguage(Language language)
    {
        if (!Tables.ContainsKey(language.ToString()))
        {
            Log.Warning(Tag.LOCALIZATION, language + " data can not be found");
            return;
        }
        // Compared with the language in effect, not the stored one: choosing the device's own
        // language while nothing is stored saves nothing.
        if (language == GetLanguage())
        {
            Log.Warning(Tag.LOCALIZATION, language + " is already selected");
            return;
        }
        // Stored before the listeners run, because GetText(key) below reads the language back from
        // the preferences.
        Preferences.SetString(LANGUAGE_KEY, language.ToString());
        var left = new Dictionary<string, Action<string>>();
        foreach (var (key, listeners) in CallbackDict)
            if (listeners.CleanInvoke(GetText(key)) is { } working) left[key] = working;
        CallbackDict = left;
    }

    /// <summary>Called with a key's new text whenever the language changes.</summary>
    public static void AddListener(string key, Action<string> callback) => CallbackDict[key] = CallbackDict.GetValueOrDefault(key) + callback;

    public static void RemoveListener(string key, Action<string> callback)
    {
        // Taking away a key's last callback leaves null, so the key goes too; for a key that isn't
        // there, nothing changes.
        if (CallbackDict.GetValueOrDefault(key) - callback is { } left) CallbackDict[key] = left;
        else CallbackDict.Remove(key);
    }
}

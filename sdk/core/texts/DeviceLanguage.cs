using Brio.Tavik.GameData;
using Lumo;

namespace Brio.Tavik.Tools.Internal;

/// <summary>Chooses among the languages that a table has.</summary>
internal static class DeviceLanguage
{
    /// <summary>The device's language if the table has it, else English, which every table has.</summary>
    public static Language Among<T>(Dictionary<string, T> tables) =>
        Enum.TryParse<Language>(Services.Device.LanguageName, out var language) && tables.ContainsKey(language.ToString())
            ? language
            : Language.English;
}

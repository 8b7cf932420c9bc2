using System.Globalization;
using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools;

/// <summary>When the note about accents is due: in the languages and at the levels that a remote record names, once for each level.</summary>
public static class AccentPopupControl
{
    /// <summary>Read once in a run.</summary>
    private static Dictionary<string, JsonObject> accent_popup => field ??= RC.accent_popup.GetJsonDictionary() ?? [];

    /// <returns>True: it counts as shown from now on.</returns>
    public static bool LevelStartAccentPopup() => IsDue(place: "0");

    /// <inheritdoc cref="LevelStartAccentPopup"/>
    public static bool LevelEndAccentPopup() => IsDue(place: "1");

    public static bool LanguageLevelControl()
    {
        var languages = accent_popup.GetValueOrDefault("languages").ArrayValue;
        var index = Array.FindIndex(languages, static language => language.StringValue == PlayerPrefsManager.GetLang());
        var levels = accent_popup.GetValueOrDefault("levels").ArrayValue.ElementAtOrDefault(index).StringValue ?? "";
        return levels.Split(',', StringSplitOptions.TrimEntries).Contains(UserData.GetProgress().ToString(CultureInfo.InvariantCulture));
    }

    private static bool IsDue(string place)
    {
        if (accent_popup.GetValueOrDefault("popup_place").StringValue != place || !LanguageLevelControl()) return false;
        if (PlayerPrefsManager.GetAccentPopupLastLevel() == UserData.GetProgress()) return false;
        PlayerPrefsManager.SetAccentPopupLastLevel(UserData.GetProgress());
        return true;
    }
}

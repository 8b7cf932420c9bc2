using System.Globalization;
using Brio.Tavik.Tools;
using Lumo;

/// <summary>Knows how the letters of the chosen language are moved to stand in the middle of a tile.</summary>
public static class CalculateLetterData
{
    private static Dictionary<string, LetterOffset> _letterOffsets = [];
    private static string _currentLang = "";

    /// <summary>By letter; only Arabic has any.</summary>
    public static Dictionary<string, LetterOffset> letterOffsets
    {
        get
        {
            var language = PlayerPrefsManager.GetLang();
            if (_currentLang == language) return _letterOffsets;
            _currentLang = language;
            return _letterOffsets = language == "Arabic" ? ParseLetterOffsets() : [];
        }
    }

    private static Dictionary<string, LetterOffset> ParseLetterOffsets()
    {
        if (Resource.Text("LangFiles/arabicoffsets") is not { } json) return [];
        return TavikJson.Deserialize(json).ArrayValue.ToDictionary(static entry => entry.Text("Letter"), static entry =>
            new LetterOffset(Offset(entry, "CellOffset"), Offset(entry, "LetterOffset")));
    }

    /// <summary>The file's y points down.</summary>
    private static System.Numerics.Vector2 Offset(JsonObject entry, string name) => new(Number(entry, name + "X"), -Number(entry, name + "Y"));

    private static float Number(JsonObject entry, string key) =>
        float.TryParse(entry.Text(key), CultureInfo.InvariantCulture, out var number) ? number : 0;
}

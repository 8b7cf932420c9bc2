using System.Reflection;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools;
using Brio.Tavik.Tools.Internal;
using Lumo;

/// <summary>
/// Fills the interface's texts from the chosen language's file: the fields of this class, and the dictionary of
/// <see cref="AutoLanguage"/> for labels that carry a key.
/// </summary>
public static partial class LanguageScript
{
    /// <summary>Praise at the end of a level.</summary>
    public static List<string> endGameRibbonTexts = [];

    /// <summary>Praise for a long word.</summary>
    public static List<string> longWordRibbonTexts = [];

    /// <summary>Loads the texts anew. What the file lacks keeps the text that it had.</summary>
    public static void ParseStrings()
    {
        AutoLanguage.Init();
        foreach (var entry in ReadFile())
        {
            var key = entry.Text("Key").Trim();
            var text = entry.At("Value").StringValue;
            if (text is not null && FieldOf(key) is { } field) field.SetValue(null, text);
            if (text is null || !AutoLanguage.dict.TryAdd(key, ForLabel(key, text))) Journal.Error("Parse strings 3 error " + key);
        }
        UnexploredTextSpaced = BrioUtils.AddSpaces(UnexploredText);
        CompletedTextSpaced = BrioUtils.AddSpaces(CompletedText);
        AutoLanguage.instance.onTextChanged.SafeInvoke();
        endGameRibbonTexts = [Ribbon3, Ribbon4, Ribbon5, Ribbon7];
        longWordRibbonTexts = [Ribbon2, Ribbon8];
    }

    private static JsonObject[] ReadFile()
    {
        // Until a language is chosen, the choice itself has to be readable.
        var path = "LangFiles/" + (PlayerPrefsManager.GetLangLower() is { Length: > 0 } language ? language : "english");
        var file = Resource.Text(path + RC.strings_variation.GetStringValue()) ?? Resource.Text(path);
        var entries = TavikJson.DeserializeOrNone(file).ArrayValue;
        if (entries.Length == 0) Journal.Error("Parse strings 1 error");
        return entries;
    }

    private static FieldInfo? FieldOf(string key) =>
        typeof(LanguageScript).GetField(key) is { } field && field.FieldType == typeof(string) ? field : null;

    // Tutorials stand on a darker ground.
    private static string ForLabel(string key, string text) =>
        key.Contains("Tutorial") ? BrioUtils.PutNoWidthSpaces(text.Replace("ffb710ff", "c8f7fdff")) : text;
}

using System.Globalization;
using Brio.Tavik.Tools;

/// <summary>Reads content files, whose numbers may be written as numbers or as texts.</summary>
internal static class ContentJson
{
    public static JsonObject At(this JsonObject json, string key) => json.DictValue.GetValueOrDefault(key);

    /// <summary>A member's text; empty if it is missing.</summary>
    public static string Text(this JsonObject json, string key) => json.At(key).StringValue ?? "";

    public static int Whole(this JsonObject json, string key) => Whole(json.Text(key));

    public static int Whole(string text, int otherwise = 0) => Number(text) ?? otherwise;

    /// <summary>A text's whole number, or null. Blanks around it change nothing.</summary>
    public static int? Number(string text) =>
        int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number) ? number : null;

    public static JsonObject[] List(this JsonObject json, string key) => json.At(key).ArrayValue;
}

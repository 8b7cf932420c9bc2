using System.Globalization;
using Lumo;

/// <summary>A row in the table of saved values: a local date and time; now while nothing readable is stored.</summary>
internal sealed class SavedTime(string key)
{
    private const string Pattern = "yyyyMMddHHmmss";

    private readonly SavedText _text = new(key);

    public bool Stored => _text.Value.Length > 0;

    public DateTime Value
    {
        get => Read(_text.Value) ?? Read(Write(Clock.Now))!.Value;
        set => _text.Value = Write(value);
    }

    public static string Write(DateTime time, string pattern = Pattern) => time.ToString(pattern, CultureInfo.InvariantCulture);

    public static DateTime? Read(string text, string pattern = Pattern) =>
        DateTime.TryParseExact(text, pattern, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) ? time : null;
}

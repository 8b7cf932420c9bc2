using System.Globalization;
using Lumo;

/// <summary>A row in the table of saved values: a moment in UTC; now while nothing readable is stored.</summary>
internal sealed class SavedTime(string key)
{
    private const string Pattern = "yyyyMMddHHmmss'Z'";

    /// <summary>Earlier versions stored local times.</summary>
    private const string LocalPattern = "yyyyMMddHHmmss";

    private readonly SavedText _text = new(key);

    public bool Stored => _text.Value.Length > 0;

    public DateTime Value
    {
        get => Read(_text.Value, Pattern) is { } utc ? DateTime.SpecifyKind(utc, DateTimeKind.Utc)
            : Read(_text.Value, LocalPattern) is { } local ? Clock.ToUtc(local)
            : Clock.UtcNow;
        set => _text.Value = Write(value, Pattern);
    }

    public static string Write(DateTime time, string pattern) => time.ToString(pattern, CultureInfo.InvariantCulture);

    public static DateTime? Read(string text, string pattern) =>
        DateTime.TryParseExact(text, pattern, CultureInfo.InvariantCulture, DateTimeStyles.None, out var time) ? time : null;
}

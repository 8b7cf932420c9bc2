using System.Globalization;

namespace Brio.Tavik.Core.Internal;

/// <summary>Instants as stored texts: "MM/dd/yyyy HH:mm:ss", always UTC.</summary>
internal static class UtcText
{
    private const DateTimeStyles Utc = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;

    public static string Write(DateTime utc) => utc.ToString("MM/dd/yyyy HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>Null for an empty or unreadable text.</summary>
    public static DateTime? Read(string text) => DateTime.TryParse(text, CultureInfo.InvariantCulture, Utc, out var utc) ? utc : null;

    /// <summary>The older form, "yyyyMMdd"; null for any other text.</summary>
    public static DateTime? ReadDay(string digits) =>
        DateTime.TryParseExact(digits, "yyyyMMdd", CultureInfo.InvariantCulture, Utc, out var day) ? day : null;
}

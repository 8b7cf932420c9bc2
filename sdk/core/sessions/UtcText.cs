using System.Globalization;

namespace Brio.Tavik.Core.Internal;

/// <summary>Instants as stored texts: "MM/dd/yyyy HH:mm:ss", always UTC.</summary>
internal static class UtcText
{
    public static string Write(DateTime utc) => utc.ToString("MM/dd/yyyy HH:mm:ss", CultureInfo.InvariantCulture);

    /// <summary>None for an empty or unreadable text.</summary>
    public static DateTime? Read(string text) =>
        DateTime.TryParse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var utc) ? utc : null;
}

using System.Globalization;
using Lumo;

namespace Brio.Tavik.Tools.Internal;

/// <summary>What is known of a kept bundle: its folder on the server, its version, and when it was last used and checked.</summary>
public sealed record BundleData(string Folder, string Hash, DateTime LastUsage, DateTime LastRefresh)
{
    private const string Format = "yyyyMMdd";

    /// <summary>Reads the stored form; what can't be read counts as long ago.</summary>
    public static BundleData Read(string text)
    {
        var parts = text.Split('|');
        string Part(int i) => parts.ElementAtOrDefault(i) ?? "";
        DateTime Date(int i) =>
            DateTime.TryParseExact(Part(i), Format, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : default;
        return new(Part(0), Part(1), Date(2), Date(3));
    }

    /// <summary>Whole local days since a date.</summary>
    public static int DaysSince(DateTime date) => (Clock.Now - date).Days;

    public override string ToString() => string.Join('|', Folder, Hash, Text(LastUsage), Text(LastRefresh));

    private static string Text(DateTime date) => date.ToString(Format, CultureInfo.InvariantCulture);
}

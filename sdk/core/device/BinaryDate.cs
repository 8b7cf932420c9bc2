using System.Globalization;

namespace Brio.Tavik.Tools.Internal;

/// <summary>Dates as the decimal text of their 64-bit form, which keeps whether they are UTC or local.</summary>
internal static class BinaryDate
{
    public static string Write(DateTime time) => time.ToBinary().ToString(CultureInfo.InvariantCulture);

    /// <summary>Null for a text that is no such date.</summary>
    public static DateTime? Read(string text)
    {
        if (!long.TryParse(text, CultureInfo.InvariantCulture, out var binary)) return null;
        try
        {
            return DateTime.FromBinary(binary);
        }
        catch (ArgumentException)
        {
            return null;
        }
    }
}

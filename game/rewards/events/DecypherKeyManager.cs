using System.Globalization;

/// <summary>Reads which letter a schedule such as "20-E,1-EEEEB" gives to a level: 20 times "E", then "EEEEB" for ever.</summary>
public class DecypherKeyManager
{
    private const string Nothing = "E";

    /// <summary>The letter of a level (from 1); "E" where the schedule is empty or can't be read.</summary>
    public string DecypherEventKey(int level, string? keyString)
    {
        var segments = (keyString ?? "").Split(',');
        long covered = 0;
        for (var i = 0; i < segments.Length; i++)
        {
            var (count, pattern) = Read(segments[i]);
            if (pattern.Length == 0) return Nothing;
            if (i < segments.Length - 1)
            {
                if (count is not { } times) return Nothing;
                var end = covered + (long)times * pattern.Length;
                if (end < level)
                {
                    covered = end;
                    continue;
                }
            }
            return level > covered ? pattern[(int)((level - covered - 1) % pattern.Length)].ToString() : Nothing;
        }
        return Nothing;
    }

    private static (int? Count, string Pattern) Read(string segment)
    {
        if (segment.Split('-', 2, StringSplitOptions.TrimEntries) is not [var number, var pattern]) return (null, "");
        return (int.TryParse(number, NumberStyles.None, CultureInfo.InvariantCulture, out var count) ? count : null, pattern);
    }
}

using System.Globalization;
using System.Text.Json.Serialization;

namespace Lumo.Content;

/// <summary>"dailygamedata/daily" + language: the small games of the calendar, each about one category.</summary>
public sealed record DailyFile(IReadOnlyList<DailyFile.Game> Daily)
{
    /// <summary>Ids stand above those of all levels, and above 3, where the game offers no second card yet.</summary>
    public const int FirstId = 1001;

    /// <summary>The space of a board and of its cells, in layout units, and the rows that it has.</summary>
    private const int Width = 646, Cell = 60, Gap = 40, Rows = 4;

    /// <summary>A game: its id, its words joined by commas, and the category that is every word's clue.</summary>
    public sealed record Game(
        [property: JsonPropertyName("l")] string Id,
        [property: JsonPropertyName("w")] string Words,
        [property: JsonPropertyName("c")] string Category,
        [property: JsonPropertyName("p")] string Note = "");

    /// <summary>Reads a "daily.txt", a game a line (category|WORD,WORD,…), and orders each game's words so that they fit.</summary>
    public static DailyFile FromList(string path) => new([.. File.ReadLines(path)
        .Where(line => !string.IsNullOrWhiteSpace(line) && !line.StartsWith('#'))
        .Select((line, i) => line.Split('|') is [var category, var words]
            ? new Game((FirstId + i).ToString(CultureInfo.InvariantCulture), string.Join(',', InOrder(words.Split(','))), category)
            : throw new FormatException($"{path}: expected category|WORD,WORD,… in: {line}"))]);

    /// <summary>Whether the board has room for every word; it fills its rows in the words' order and drops what is left.</summary>
    public static bool Fits(IReadOnlyList<string> words)
    {
        var (next, tried) = (0, 2);
        for (var row = 0; row < Rows && next < words.Count; row++)
        {
            var taken = Math.Min(tried, words.Count - next);
            while (taken > 0 && Cell * words.Skip(next).Take(taken).Sum(word => word.Length) + Gap * (taken - 1) > Width) taken--;
            next += taken;
            tried = taken + 1;
        }
        return next == words.Count;
    }

    /// <summary>Long words beside short ones.</summary>
    private static IEnumerable<string> InOrder(string[] words)
    {
        if (Fits(words)) return words;
        var byLength = words.OrderBy(word => word.Length).ToList();
        var pairs = Enumerable.Range(0, (words.Length + 1) / 2).SelectMany(i =>
            i == words.Length - 1 - i ? new[] { byLength[i] } : [byLength[^(i + 1)], byLength[i]]);
        return [.. pairs];
    }
}

using System.Globalization;
using System.Text.Json.Serialization;
using v2Gameplay;

namespace Lumo.Content;

/// <summary>"dailygamedata/daily" + language: the small games of the calendar, each about one category.</summary>
public sealed record DailyFile(IReadOnlyList<DailyFile.Game> Daily)
{
    /// <summary>Ids stand above those of all levels, and above 3, where the game offers no second card yet.</summary>
    public const int FirstId = 1001;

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
        var layout = new PyramidLayout();
        layout.Fill([.. words.Select(word => new Word { word = word, length = word.Length })], v2Gameplay.BoardController.LargestDailyCell);
        return layout.wordCountsInRow.Sum() == words.Count;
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

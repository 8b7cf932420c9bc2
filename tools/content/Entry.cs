namespace Lumo.Content;

/// <summary>An answer with all clues written for it, in the order in which they are used.</summary>
public sealed record Entry(string Word, IReadOnlyList<Clue> Clues)
{
    /// <summary>Reads a "words.txt": a line for each clue, WORD|clue|difficulty|theme; "#" starts a comment.</summary>
    /// <param name="lastId">The clues are numbered on from this one.</param>
    public static IReadOnlyList<Entry> ReadAll(string path, int lastId = 0)
    {
        var clues = new OrderedDictionary<string, List<Clue>>();
        var id = lastId;
        foreach (var (number, line) in File.ReadLines(path).Index())
        {
            if (string.IsNullOrWhiteSpace(line) || line.StartsWith('#')) continue;
            if (line.Split('|') is not [var word, var text, var difficulty, var theme] || !int.TryParse(difficulty, out var hard))
                throw new FormatException($"{path}, line {number + 1}: expected WORD|clue|difficulty|theme");
            if (!clues.TryGetValue(word, out var known)) clues[word] = known = [];
            known.Add(new(++id, text.Trim(), hard, theme.Trim()));
        }
        return [.. clues.Select(pair => new Entry(pair.Key, pair.Value))];
    }
}

namespace Lumo.Content;

/// <summary>Makes a language's levels one after the other, so that words take turns and grow harder slowly.</summary>
/// <param name="hasBonus">Whether the level with this number also holds a bonus word.</param>
public sealed class LevelMaker(IReadOnlyList<Entry> entries, Func<int, bool> hasBonus)
{
    /// <summary>For so many levels a word doesn't come again.</summary>
    public const int Rest = 20;

    /// <summary>With more words than these a board, and its stack of cards, gets crowded.</summary>
    public const int MostWords = 8;

    /// <summary>So many options are enough for good boards; more only take time.</summary>
    private const int Choice = 600;

    /// <summary>How each stretch of eight levels breathes: more words, harder clues, and a rest again.</summary>
    private static readonly (int Words, int Difficulty)[] Breath = [(5, -4), (5, -2), (6, 0), (6, 2), (5, -3), (6, 1), (7, 3), (7, 4)];

    /// <summary>What people talk about in each landscape; a set leans to one of them.</summary>
    private static readonly Dictionary<string, string[]> Themes = new()
    {
        ["harbour"] = ["sea", "travel"],
        ["lavender"] = ["garden", "home"],
        ["forest"] = ["animals", "nature", "garden"],
        ["dunes"] = ["travel", "desert", "sky"],
        ["city"] = ["city", "music", "work"],
        ["alps"] = ["sport", "animals", "travel"],
        ["blossom"] = ["garden", "story", "people"],
        ["coast"] = ["sea", "home", "play"],
        ["canyon"] = ["travel", "sky"],
        ["lake"] = ["sport", "time", "river"],
        ["vineyard"] = ["kitchen", "market"],
        ["polar"] = ["winter", "sky"],
        ["island"] = ["sea", "kitchen", "animals"],
        ["autumn"] = ["clothes", "home", "kitchen"],
        ["river"] = ["work", "river", "animals"],
        ["savanna"] = ["animals", "sky"],
        ["village"] = ["kitchen", "market", "people"],
        ["terraces"] = ["work", "time", "school"],
        ["meadow"] = ["body", "play", "garden"],
        ["waterfall"] = ["travel", "body", "nature"],
    };

    private readonly Dictionary<string, int> _lastLevel = [];
    private readonly Dictionary<string, int> _uses = [];

    /// <summary>Further words, which only the levels from <see cref="LongAnswers.FirstLevel"/> on may take.</summary>
    public IReadOnlyList<Entry> LateEntries { get; init; } = [];

    /// <summary>Which answers count as long in those levels; null if their boards need none.</summary>
    public LongAnswers? LongAnswers { get; init; }

    /// <summary>The boards of a journey's sections, set by set.</summary>
    public IEnumerable<IReadOnlyList<IReadOnlyList<Crossword>>> Make(Journey journey)
    {
        var level = 0;
        var total = journey.Sections.Sum(section => section.Sets.Sum(set => set.Levels));
        foreach (var section in journey.Sections)
        {
            var themes = Themes[section.Scene];
            yield return [.. section.Sets.Select((set, number) => (IReadOnlyList<Crossword>)
                [.. Enumerable.Range(0, set.Levels).Select(_ => Next(++level, total, themes[number % themes.Length], themes))])];
        }
    }

    private Crossword Next(int level, int total, string theme, string[] themes)
    {
        var (words, swing) = level switch
        {
            1 => (3, 0),
            2 or 3 => (4, 0),
            _ => Breath[(level - 1) % Breath.Length],
        };
        if (level > 60) words++;
        var bonus = hasBonus(level);
        if (bonus) words = Math.Min(words, MostWords - 1);
        // Tenths: very easy for twenty levels, then slowly up to "two and a half" at the journey's end.
        var target = level <= Rest ? 10 : 13 + 13 * level / total + swing;
        var hardest = level <= 10 ? 1 : level <= Rest ? 2 : level <= 60 ? 3 : 5;
        var longest = level <= 3 ? 5 : level <= Rest ? 6 : 8;
        var late = level >= LongAnswers.FirstLevel;

        var options = new List<Option>();
        foreach (var entry in late ? entries.Concat(LateEntries) : entries)
        {
            if (entry.Word.Length > longest || level - _lastLevel.GetValueOrDefault(entry.Word, -Rest) <= Rest) continue;
            var used = _uses.GetValueOrDefault(entry.Word);
            var clue = entry.Clues[used % entry.Clues.Count];
            if (clue.Difficulty > hardest) continue;
            var worth = (clue.Theme == theme ? 120 : themes.Contains(clue.Theme) ? 60 : 0)
                - 6 * Math.Abs(10 * clue.Difficulty - target)
                + (level > Rest ? 15 * Math.Min(entry.Word.Length, 6) : 0)
                - 80 * used - (used >= entry.Clues.Count ? 250 : 0);
            options.Add(new(entry.Word, clue, worth));
        }

        var quota = late ? LongAnswers : null;
        // Long words are worth more and would crowd out the short ones that hold a board together: each kind has its own choice.
        var choice = options.OrderByDescending(option => option.Worth).GroupBy(option => quota?.IsLong(option.Word)).SelectMany(kind => kind.Take(Choice));
        var board = InCardOrder(new BoardMaker([.. choice], words, bonus, quota).Make((ulong)level));
        foreach (var word in board.Words)
        {
            _lastLevel[word.Word] = level;
            _uses[word.Word] = _uses.GetValueOrDefault(word.Word) + 1;
        }
        return board;
    }

    /// <summary>
    /// Orders a board's words so that the game, which shuffles them always alike, asks for the easiest first
    /// and then for those that the found ones have already begun.
    /// </summary>
    private static Crossword InCardOrder(Crossword board)
    {
        var left = board.Words.ToList();
        var cards = new List<Placed>();
        var open = new HashSet<(int, int)>();
        while (left.Count > 0)
        {
            var next = left.OrderBy(word => word.Bonus).ThenByDescending(word => word.Squares().Count(open.Contains))
                .ThenBy(word => word.Clue.Difficulty).ThenBy(word => word.Word.Length).First();
            cards.Add(next);
            left.Remove(next);
            open.UnionWith(next.Squares());
        }
        var words = new Placed[cards.Count];
        foreach (var (card, place) in CardOrder(cards.Count).Index()) words[place] = cards[card];
        return board with { Words = words };
    }

    /// <summary>For each clue card, from the top, the place of its word in the level file.</summary>
    public static int[] CardOrder(int words)
    {
        var order = Enumerable.Range(0, words).ToArray();
        v2Gameplay.BoardController.OrderClues(order);
        return order;
    }
}

/*
 * Reads the content files of a resources folder and collects each broken rule as a line of text.
 * Run makes one checker, whose All reads the language list first, since the other checks go
 * through it, then the texts, the looks, and each language's catalogue, levels and daily games.
 * Read turns unreadable files into problems and Expect notes broken rules, so one fault doesn't
 * hide the rest. Level numbers, clues and word distances are followed through a whole language,
 * which is why its sections must be checked in the order of play.
 */
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Lumo.Content;

/// <summary>Proves that the content files keep the rules that the game relies on, and those that make levels good.</summary>
public sealed partial class ContentCheck
{
    /// <summary>Level 161 opens a section: after the last level the journey goes on from there.</summary>
    private const int LoopStart = 161;

    /// <summary>Twelve months take their colours from a section each.</summary>
    private const int LeastSections = 12;

    /// <summary>
    /// Counted in characters, spaces included.
    /// </summary>
    private const int LongestClue = 60;

    /// <summary>What the wheel can hold.</summary>
    public const int LongestWord = 8, ShortestWord = 3;

    /// <summary>Pictures that the calendar's games ask for by name.</summary>
    private static readonly string[] FixedPictures = ["dominicanrepublic_02", "australia_04", "japan_04", "switzerland_01"];

    /// <summary>How many entries, joined by commas, some interface texts hold.</summary>
    private static readonly Dictionary<string, int> Lists = new() { ["MonthNames"] = 12, ["MonthAbrText"] = 12, ["DayNamesShort"] = 7 };

    private readonly string _resources;
    /// <summary>
    /// Filled by Expect alone, in the order in which the checks run; empty means that all rules
    /// hold.
    /// </summary>
    private readonly List<string> _problems = [];

    /// <summary>
    /// The weights hold one digit for each letter of the alphabet, so both strings must be equally
    /// long.
    /// </summary>
    private sealed record Language(string Id, string Name, string LocalName, string Alphabet, string Weights);

    private sealed record Text(string Key, string Value);

    /// <summary>
    /// L holds language ids, joined by commas without spaces.
    /// </summary>
    private sealed record Country(string C, string L);

    private ContentCheck(string resources) => _resources = resources;

    /// <summary>Every broken rule in a resources folder, with the file, the level and the word that breaks it.</summary>
    public static IReadOnlyList<string> Run(string resources)
    {
        var check = new ContentCheck(resources);
        check.All();
        return check._problems;
    }

    private void All()
    {
        const string list = "LangFiles/alllangs", properties = "gameproperties";
        // Without the list of languages there is nothing to go through; Read has noted the reason
        // already.
        if (Read<List<Language>>(list) is not { } languages) return;
        foreach (var language in languages)
            Expect(language.Alphabet.Length == language.Weights.Length && language.Weights.All(char.IsAsciiDigit),
                list, $"{language.Name}: each letter of the alphabet needs one digit as its weight");
        foreach (var country in Read<List<Country>>("LangFiles/countries") ?? [])
            Expect(country.L.Split(',').All(id => languages.Any(language => language.Id == id)), "LangFiles/countries", $"{country.C}: {country.L} is not in the list");
        Texts(languages);

        // May be null when the file can't be read. The checks go on, and each section is then
        // reported as having no looks.
        var looks = Read<Looks>(properties);
        foreach (var section in looks?.Sections ?? [])
        {
            Picture(section.BGName);
            Picture(section.MapName);
            Colour(section.FirstSetColor);
            foreach (var set in section.Sets)
            {
                Picture(set.BackgroundImage);
                Colour(set.SetColor);
                Colour(set.RibbonColor);
            }
        }
        foreach (var name in FixedPictures) Picture(name);

        // Stays zero until the first readable catalogue sets it; later languages must have the
        // same total. If the first has 400 levels, one with 398 is reported.
        var levels = 0;
        foreach (var language in languages)
        {
            var name = language.Name.ToLowerInvariant();
            var file = "gamedata/gamedata" + name;
            if (Read<Catalogue>(file) is { } catalogue)
            {
                Sections(file, catalogue, looks);
                Levels(name, language.Alphabet, catalogue);
                var own = catalogue.Sections.Sum(section => section.TotalLevelCount);
                if (levels == 0) levels = own;
                Expect(own == levels, file, $"{own} levels and not {levels}: who changes the language would lose the place in the journey");
            }
            Daily("dailygamedata/daily" + name, language);
        }

        // Any file extension will do. The folder is tested first because listing a missing one
        // would throw and end the whole check.
        void Picture(string name) => Expect(
            Directory.Exists(Path.Combine(_resources, "BGImages")) && Directory.EnumerateFiles(Path.Combine(_resources, "BGImages"), name + ".*").Any(),
            properties, $"the picture BGImages/{name} is missing");
        void Colour(string colour) => Expect(Hex().IsMatch(colour), properties, $"{colour} is not a colour of 6 or 8 hex digits");
    }

    private void Texts(List<Language> languages)
    {
        Dictionary<string, string>? first = null;
        foreach (var language in languages)
        {
            var file = "LangFiles/" + language.Name.ToLowerInvariant();
            var texts = new Dictionary<string, string>();
            // The first value of a repeated key is kept, and the second is reported.
            foreach (var text in Read<List<Text>>(file) ?? [])
                Expect(texts.TryAdd(text.Key, text.Value) && text.Value.Length > 0, file, $"{text.Key} comes twice or is empty");
            // A missing key gives null, which equals no count, so it is reported here too.
            foreach (var (key, count) in Lists)
                Expect(texts.GetValueOrDefault(key)?.Split(',').Length == count, file, $"{key} needs {count} entries");
            Expect(texts.GetValueOrDefault("AccountDeletionBottom", "").Contains(texts.GetValueOrDefault("DeleteMyAccountText", "")),
                file, "AccountDeletionBottom doesn't say what to type, DeleteMyAccountText");
            // The first language is the measure for the others: each of its keys must exist there,
            // with the same placeholders.
            first ??= texts;
            foreach (var (key, value) in first)
                Expect(texts.TryGetValue(key, out var other) && Places(other) == Places(value), file, $"{key} is missing or has other placeholders than the first language's");
        }

        // Sorts the placeholders, because another language may need them in another order: "#@ of
        // %@" matches "%@ of #@", but a text with only one of them doesn't.
        static string Places(string text) => string.Concat(Placeholder().Matches(text).Select(match => match.Value).Order());
    }

    private void Sections(string file, Catalogue catalogue, Looks? looks)
    {
        Expect(catalogue.Sections.Count >= LeastSections, file, $"only {catalogue.Sections.Count} of at least {LeastSections} sections");
        // The number of levels before the section at hand, so that its first level is this plus
        // one.
        var level = 0;
        foreach (var section in catalogue.Sections)
        {
            var look = looks?.Sections.FirstOrDefault(look => look.SectionID == section.SectionID);
            Expect(look != null, file, $"{section.Title}: no looks for section {section.SectionID}");
            Expect(section.Sets.Count is >= 2 and <= 5, file, $"{section.Title}: {section.Sets.Count} sets instead of 2 to 5");
            Expect(section.TotalLevelCount == section.Sets.Sum(set => set.TotalLevelCount), file, $"{section.Title}: its level count is not the sum of its sets'");
            // A section may start at level 161, start later or end before it. With 140 levels
            // before it, one of 20 ends at 160 and is fine; with 150 before it, the same section
            // runs from 151 to 170 and is reported.
            Expect(level + 1 == LoopStart || level + 1 > LoopStart || level + section.TotalLevelCount < LoopStart, file, $"{section.Title}: level {LoopStart} must be a section's first");
            level += section.TotalLevelCount;
            foreach (var set in section.Sets)
            {
                Expect(set.SetName.Length > 0, file, $"{section.Title}: a set has no name");
                Expect(set.TotalLevelCount > 0 && set.TotalLevelCount % 2 == 0, file, $"{set.SetFullName}: {set.TotalLevelCount} levels is not an even number");
                Expect(set.SectionID == section.SectionID && look?.Sets.Any(other => other.SetID == set.SetID) == true, file, $"{set.SetFullName}: no looks for set {set.SetID}");
            }
        }
        Expect(level >= LoopStart, file, $"only {level} levels: the journey goes on from level {LoopStart}");
        // Looks through all sections together, so a set id may not return in another section
        // either.
        foreach (var twice in catalogue.Sections.SelectMany(section => section.Sets.Select(set => set.SetID)).CountBy(id => id).Where(pair => pair.Value > 1))
            Expect(false, file, $"set {twice.Key} comes twice");
        var jump = FirstJump([.. catalogue.Sections.Select(section => section.Sets.Select(set => set.TotalLevelCount).ToList())]);
        Expect(jump == 0, file, $"level {jump}: the gift bar jumps");
    }

    /// <summary>The first level whose gift bar doesn't go on from the one before; 0 if all do. The last half set isn't looked at: from there the way goes round.</summary>
    public static int FirstJump(IReadOnlyList<IReadOnlyList<int>> sections)
    {
        // Leaves out half of the last set, rounded up: 10 levels of a set of 20, 3 of a set of 5.
        // There must be at least one section, and the last must have a set.
        var last = sections.Sum(section => section.Sum()) - (sections[^1][^1] + 1) / 2;
        var expected = 1;
        for (var level = 1; level <= last; level++)
        {
            var (gift, length) = GiftBar.After(level, sections);
            // How far the bar is filled at this level. With a bar of 10 and its gift at level 10,
            // level 1 gives 1 and level 10 gives 10; the bar is full then, so level 11 must start
            // at 1 again.
            var filled = level - gift + length;
            if (filled != expected || filled > length) return level;
            expected = filled == length ? 1 : filled + 1;
        }
        return 0;
    }

    /// <summary>
    /// Goes through a language's levels in the order of play. The dictionaries and the level number
    /// live across its sections, so repeats are also found between two files.
    /// </summary>
    private void Levels(string language, string alphabet, Catalogue catalogue)
    {
        var schedule = new DecypherKeyManager();
        var bonusLevels = RemoteDefault("bonusword_levels");
        var longAnswers = LongAnswers.Of(language);
        // The word and text that first used each clue number.
        var clues = new Dictionary<int, (string Word, string Clue)>();
        var lastLevel = new Dictionary<string, int>();
        var boards = new Dictionary<string, int>();
        var number = 0;
        foreach (var section in catalogue.Sections)
        {
            var file = $"spgamedata/{language}/section_{section.SectionID}";
            // A level file must hold exactly one section. Anything else counts as no sets, which
            // the comparison with the catalogue then reports.
            var sets = Read<LevelFile>(file) is { Sections: [var only] } ? only.Sets : [];
            Expect(sets.Select(set => set.Levels.Count).SequenceEqual(section.Sets.Select(set => set.TotalLevelCount)), file, "its sets and levels are not those of the catalogue");
            var lateAnswers = new List<string>();
            foreach (var level in sets.SelectMany(set => set.Levels))
            {
                // The count goes up here for every level, whether or not the file's own number
                // agrees. Arguments are evaluated from left to right, so the message already has
                // the new count.
                Expect(level.Number == ++number, file, $"level {level.Number}: its number should be {number}");
                var place = $"level {number}";
                Crossword board;
                try
                {
                    // A board that can't be built is reported and skips the rules below; its level
                    // has been counted, so the numbers after it stay right.
                    board = level.Board();
                }
                catch (Exception broken) when (broken is FormatException or OverflowException)
                {
                    Expect(false, file, $"{place}: {broken.Message}");
                    continue;
                }
                foreach (var problem in BoardCheck.Run(board, number)) Expect(false, file, $"{place}: {problem}");
                // Works both ways: a bonus word is wrong on an unscheduled level, and its absence
                // is wrong on a scheduled one.
                Expect(board.Words.Any(word => word.Bonus) == (schedule.DecypherEventKey(number, bonusLevels) == "B"), file, $"{place}: its bonus word and the schedule don't agree");
                if (number >= LongAnswers.FirstLevel) lateAnswers.AddRange(board.Words.Select(word => word.Word));
                // Sorted, so that the same words in another arrangement give the same key.
                var words = string.Join(',', board.Words.Select(word => word.Word).Order(StringComparer.Ordinal));
                Expect(boards.TryAdd(words, number), file, $"{place}: has the same words as level {boards.GetValueOrDefault(words)}");
                foreach (var (word, clue, _, _, _, _) in board.Words)
                {
                    void Rule(bool kept, string problem) => Expect(kept, file, $"{place}: {word}: {problem}");
                    Rule(word.Length is >= ShortestWord and <= LongestWord, $"{word.Length} letters don't suit the wheel");
                    Rule(word.All(alphabet.Contains), "holds a letter that the alphabet doesn't have");
                    Rule(clue.Text.Length is > 0 and <= LongestClue, $"its clue has {clue.Text.Length} characters");
                    Rule(!clue.Shows(word), "its clue shows the answer");
                    // A clue number may return only with the same word and text. The message is
                    // built even when the rule holds, so TryAdd must run first: after it, the
                    // number has an entry.
                    Rule(clues.TryAdd(clue.Id, (word, clue.Text)) || clues[clue.Id] == (word, clue.Text), $"clue number {clue.Id} also belongs to {clues[clue.Id].Word}");
                    // More than Rest levels must lie between two uses: the difference of their
                    // numbers has to exceed it. A word not seen before counts as used at level
                    // -Rest, which always passes, as levels start at 1.
                    Rule(number - lastLevel.GetValueOrDefault(word, -LevelMaker.Rest) > LevelMaker.Rest, $"comes again after level {lastLevel.GetValueOrDefault(word)}");
                    // Must follow the rule above, or each word would be compared with its own
                    // level and fail.
                    lastLevel[word] = number;
                }
            }
            var found = lateAnswers.Count(longAnswers.IsLong);
            // Multiplies instead of dividing, so nothing is rounded and a section without late
            // answers passes as 0 >= 0. If the share were 30 %, 29 of 100 would give 2900 against
            // 3000 and be reported.
            Expect(100 * found >= longAnswers.Percent * lateAnswers.Count, file,
                $"{found} of its {lateAnswers.Count} answers have {longAnswers.Letters} letters or more: less than {longAnswers.Percent} %");
        }
    }

    /// <summary>
    /// The wheel is built from this language's letters and weights, and all its daily games are
    /// checked against it.
    /// </summary>
    private void Daily(string file, Language language)
    {
        if (Read<DailyFile>(file) is not { Daily: var games }) return;
        var wheel = new DailyWheel(_resources, language.Alphabet, language.Weights);
        foreach (var problem in DailyCheck.Run(games, language.Alphabet, wheel)) Expect(false, file, problem);
    }

    /// <summary>The value that the game starts with for a remote key; none if it has none.</summary>
    private string? RemoteDefault(string key) => RemoteDefault(_resources, key);

    /// <inheritdoc cref="RemoteDefault(string)"/>
    public static string? RemoteDefault(string resources, string key) =>
        File.ReadLines(Path.Combine(resources, "TavikRemoteDefaults.txt")).FirstOrDefault(line => line.StartsWith(key + "∫", StringComparison.Ordinal))?[(key.Length + 1)..];

    /// <summary>
    /// Returns null after noting a missing file or broken JSON, so callers only need to skip what
    /// depends on it. Other exceptions pass through.
    /// </summary>
    private T? Read<T>(string file) where T : class
    {
        try
        {
            return JsonFile.Read<T>(Path.Combine(_resources, file + ".json"));
        }
        catch (Exception broken) when (broken is JsonException or IOException)
        {
            Expect(false, file, broken.Message);
            return null;
        }
    }

    /// <summary>
    /// Notes the problem and returns in either case; a caller that can't go on has to leave by
    /// itself.
    /// </summary>
    private void Expect(bool kept, string file, string problem)
    {
        if (!kept) _problems.Add($"{file}: {problem}");
    }

    [GeneratedRegex("^([0-9A-Fa-f]{6}|[0-9A-Fa-f]{8})$")]
    private static partial Regex Hex();

    /// <summary>
    /// Matches don't overlap: "%@%" counts as a single %@.
    /// </summary>
    [GeneratedRegex("%@|@%|#@")]
    private static partial Regex Placeholder();
}

/*
 * Turns the word lists and journey of each language folder into the JSON files that the game
 * loads, then proves the result. Run picks the mode: without arguments Make writes the files and
 * the check follows, while "--show" only reads a finished level back. Make takes every journey
 * first, since the looks are shared between languages, and then writes catalogue, daily games and
 * levels for one language after another. SectionId and SetId tie these files together, so
 * catalogue, looks and section file names must all take their ids from them.
 */
using System.Globalization;

namespace Lumo.Content;

/// <summary>
/// The "content" command: makes all levels and daily games out of the word lists beside this file.
/// With "--check" it only proves the rules; with "--show LANGUAGE LEVEL" it prints a board.
/// </summary>
public static class ContentTool
{
    private static readonly string Sources = Path.Combine(Resource.Folder, "..", "tools", "content");

    /// <summary>
    /// The result is an exit code: 0 when the rules hold or a board was shown, 1 when the check
    /// found problems, 2 for unknown options.
    /// </summary>
    public static int Run(string[] args)
    {
        switch (args)
        {
            case []:
                Make(Resource.Folder);
                break;
            case ["--check"]:
                break;
            case ["--show", var language, var level]:
                Console.WriteLine(Show(language, int.Parse(level, CultureInfo.InvariantCulture)));
                return 0;
            default:
                Console.Error.WriteLine("Options: --check, or --show LANGUAGE LEVEL");
                return 2;
        }
        var problems = ContentCheck.Run(Resource.Folder);
        foreach (var problem in problems) Console.Error.WriteLine(problem);
        Console.WriteLine(problems.Count == 0 ? "All content keeps the rules." : $"{problems.Count} broken rules.");
        return problems.Count == 0 ? 0 : 1;
    }

    private static void Make(string resources)
    {
        // Ordinal order keeps the sequence of folders independent of the machine's culture. Each
        // subfolder counts as a language and must hold a journey.json.
        var journeys = Directory.GetDirectories(Sources).Order(StringComparer.Ordinal)
            .ToDictionary(folder => folder, folder => JsonFile.Read<Journey>(Path.Combine(folder, "journey.json")));
        JsonFile.Write(Path.Combine(resources, "gameproperties.json"), LooksOf(journeys.Values, Palette.ReadAll(File.ReadAllText(Path.Combine(resources, "palettes.json")))));

        var schedule = new DecypherKeyManager();
        var bonusLevels = ContentCheck.RemoteDefault(resources, "bonusword_levels");
        foreach (var (folder, journey) in journeys)
        {
            var language = Path.GetFileName(folder);
            var catalogue = new Catalogue([.. journey.Sections.Select((section, s) => new Catalogue.Section(SectionId(s), section.Title, section.Sets.Sum(set => set.Levels),
                [.. section.Sets.Select((set, t) => new Catalogue.Set(SetId(s, t), SectionId(s), set.Name, set.FullName, set.Top, set.Bottom, set.Levels))]))]);
            JsonFile.Write(Path.Combine(resources, "gamedata", $"gamedata{language}.json"), catalogue);
            JsonFile.Write(Path.Combine(resources, "dailygamedata", $"daily{language}.json"), DailyFile.FromList(Path.Combine(folder, "daily.txt")));

            // Counts on through all sections and sets of one language, so its levels are numbered
            // from 1 without gaps.
            var number = 0;
            var words = Entry.ReadAll(Path.Combine(folder, "words.txt"));
            // Late entries continue the clue ids where words.txt ends: after 6 clues there, the
            // first late clue gets id 7, so no id occurs in both lists.
            var maker = new LevelMaker(words, level => schedule.DecypherEventKey(level, bonusLevels) == "B")
            {
                LateEntries = Entry.ReadAll(Path.Combine(folder, "late-words.txt"), lastId: words.Sum(entry => entry.Clues.Count)),
                LongAnswers = LongAnswers.Of(language),
            };
            var levels = Path.Combine(resources, "spgamedata", language);
            // Section files left from a longer journey would otherwise stay, and Show, which reads
            // the whole folder, could find a level number twice.
            if (Directory.Exists(levels)) Directory.Delete(levels, recursive: true);
            foreach (var (s, sets) in maker.Make(journey).Index())
                JsonFile.Write(Path.Combine(levels, $"section_{SectionId(s)}.json"), new LevelFile([new(
                    [.. sets.Select(set => new LevelFile.Set([.. set.Select(board => LevelFile.Level.Of(++number, board))]))])]));
            Console.WriteLine($"{language}: {number} levels");
        }
    }

    /// <summary>A section has at most so many sets.</summary>
    private const int MostSets = 5;

    private static string SectionId(int section) => (section + 1).ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Numbers run on across sections: section 1, set 2 (both from 0) gives 5 + 2 + 1 = 8. A sixth
    /// set in section 0 would get 6, the id of the first set in section 1.
    /// </summary>
    private static string SetId(int section, int set) => (MostSets * section + set + 1).ToString(CultureInfo.InvariantCulture);

    /// <summary>All languages share their pictures and colours, so all journeys lead through the same landscapes.</summary>
    private static Looks LooksOf(IReadOnlyCollection<Journey> journeys, IReadOnlyDictionary<string, Palette> palettes)
    {
        static string Hex(SkiaSharp.SKColor colour) => $"{colour.Red:X2}{colour.Green:X2}{colour.Blue:X2}";
        var scenes = journeys.MaxBy(journey => journey.Sections.Count)!.Sections.Select(section => section.Scene).ToList();
        // The longest journey sets the order, and the others must be a beginning of it: beside A,
        // B, C, a journey A, B passes and B, A throws. This runs before anything is written.
        if (journeys.Any(journey => !journey.Sections.Select(section => section.Scene).SequenceEqual(scenes.Take(journey.Sections.Count))))
            throw new InvalidDataException("the journeys lead through different landscapes");
        // Every section gets looks for MostSets sets, even where a journey has fewer. A scene
        // without a palette ends the run with an exception.
        return new([.. scenes.Select((scene, s) => new Looks.Section(SectionId(s), Hex(palettes[scene].Tile), scene + "_01", scene + "_01",
            [.. Enumerable.Range(0, MostSets).Select(t => new Looks.Set(SetId(s, t), SectionId(s), Hex(palettes[scene].Tile), Hex(palettes[scene].Stroke), $"{scene}_{t + 1:00}"))], []))]);
    }

    private static string Show(string language, int number)
    {
        // Single throws unless exactly one level has this number.
        var level = Directory.GetFiles(Path.Combine(Resource.Folder, "spgamedata", language)).SelectMany(file => JsonFile.Read<LevelFile>(file).Sections)
            .SelectMany(section => section.Sets).SelectMany(set => set.Levels).Single(level => level.Number == number).Board();
        var cards = LevelMaker.CardOrder(level.Words.Count).Select(place => level.Words[place]);
        return $"{level}\n\n{string.Join('\n', cards.Select(word => $"{word.Word}{(word.Bonus ? "*" : "")}: {word.Clue.Text}"))}";
    }
}

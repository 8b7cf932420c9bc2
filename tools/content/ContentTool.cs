using System.Globalization;

namespace Lumo.Content;

/// <summary>
/// The "content" command: makes all levels and daily games out of the word lists beside this file.
/// With "--check" it only proves the rules; with "--show LANGUAGE LEVEL" it prints a board.
/// </summary>
public static class ContentTool
{
    static readonly string Sources = Path.Combine(ResourceFolder.Path, "..", "tools", "content");

    public static int Run(string[] args)
    {
        switch (args)
        {
            case []:
                Make(ResourceFolder.Path);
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
        var problems = ContentCheck.Run(ResourceFolder.Path);
        foreach (var problem in problems) Console.Error.WriteLine(problem);
        Console.WriteLine(problems.Count == 0 ? "All content keeps the rules." : $"{problems.Count} broken rules.");
        return problems.Count == 0 ? 0 : 1;
    }

    static void Make(string resources)
    {
        // A landscape's number is its place here, whatever the order in which a language travels through them.
        var scenes = Palette.ReadAll(File.ReadAllText(Path.Combine(resources, "palettes.json"))).ToList();
        JsonFile.Write(Path.Combine(resources, "gameproperties.json"), new Looks([.. scenes.Select((scene, i) => Look(i, scene.Key, scene.Value))]));

        var schedule = new DecypherKeyManager();
        var bonusLevels = ContentCheck.RemoteDefault(resources, "bonusword_levels");
        foreach (var folder in Directory.GetDirectories(Sources).Order(StringComparer.Ordinal))
        {
            var language = Path.GetFileName(folder);
            var journey = JsonFile.Read<Journey>(Path.Combine(folder, "journey.json"));
            var sections = journey.Sections.Select(section => Entry(section, scenes.FindIndex(scene => scene.Key == section.Scene))).ToList();
            JsonFile.Write(Path.Combine(resources, "gamedata", $"gamedata{language}.json"), new Catalogue(sections));
            JsonFile.Write(Path.Combine(resources, "dailygamedata", $"daily{language}.json"), DailyFile.FromList(Path.Combine(folder, "daily.txt")));

            var number = 0;
            var maker = new LevelMaker(Content.Entry.ReadAll(Path.Combine(folder, "words.txt")), level => schedule.DecypherEventKey(level, bonusLevels) == "B");
            var levelFolder = Path.Combine(resources, "spgamedata", language);
            if (Directory.Exists(levelFolder)) Directory.Delete(levelFolder, recursive: true);
            foreach (var (section, sets) in sections.Zip(maker.Make(journey)))
                JsonFile.Write(Path.Combine(levelFolder, $"section_{section.SectionID}.json"), new LevelFile([new(
                    [.. sets.Select(set => new LevelFile.Set([.. set.Select(board => LevelFile.Level.Of(++number, board))]))])]));
            Console.WriteLine($"{language}: {number} levels");
        }
    }

    const int MostSets = 5;

    static string SetId(int scene, int set) => (MostSets * scene + set + 1).ToString(CultureInfo.InvariantCulture);

    static string SectionId(int scene) => (scene + 1).ToString(CultureInfo.InvariantCulture);

    static Looks.Section Look(int scene, string name, Palette colours)
    {
        static string Hex(SkiaSharp.SKColor colour) => $"{colour.Red:X2}{colour.Green:X2}{colour.Blue:X2}";
        return new(SectionId(scene), Hex(colours.Tile), name + "_01", name + "_01",
            [.. Enumerable.Range(0, MostSets).Select(set => new Looks.Set(SetId(scene, set), SectionId(scene), Hex(colours.Tile), Hex(colours.Stroke), $"{name}_{set + 1:00}"))], []);
    }

    static Catalogue.Section Entry(Journey.Section section, int scene) => new(SectionId(scene), section.Title, section.Sets.Sum(set => set.Levels),
        [.. section.Sets.Select((set, i) => new Catalogue.Set(SetId(scene, i), SectionId(scene), set.Name, set.FullName, set.Top, set.Bottom, set.Levels))]);

    static string Show(string language, int number)
    {
        var level = Directory.GetFiles(Path.Combine(ResourceFolder.Path, "spgamedata", language)).SelectMany(file => JsonFile.Read<LevelFile>(file).Sections)
            .SelectMany(section => section.Sets).SelectMany(set => set.Levels).Single(level => level.Number == number).Board();
        var cards = LevelMaker.CardOrder(level.Words.Count).Select(place => level.Words[place]);
        return $"{level}\n\n{string.Join('\n', cards.Select(word => $"{word.Word}{(word.Bonus ? "*" : "")}: {word.Clue.Text}"))}";
    }
}

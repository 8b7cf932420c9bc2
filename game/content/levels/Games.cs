using Brio.Tavik.GameData;
using Brio.Tavik.Tools;
using Lumo;

/// <summary>
/// The levels of the chosen language: sections with sets, built when the menu first opens and after a change of
/// language. The words of a section are read when one of its levels is about to be played.
/// </summary>
public static partial class Games
{
    private const string White = "FFFFFFFF";

    /// <summary>Null until the catalogue has been built.</summary>
    public static List<Section>? sections;

    /// <summary>Holds one set for each daily level of the catalogue.</summary>
    public static Section? dailyPuzzles;

    /// <summary>The adventure being played in a hidden set.</summary>
    public static Adventure? adventure;

    /// <summary>Null if the language has no such table.</summary>
    public static LevelDifficultyDataModel? levelDifficultyDataModel;

    /// <summary>The language whose difficulties are loaded.</summary>
    public static string parsedLang = "";

    private static string _catalogueLanguage = "";

    /// <summary>The game has levels in the chosen language.</summary>
    public static bool HasCatalogue => Resource.Has(CataloguePath);

    /// <summary>The catalogue has been built, and in the language that is chosen now.</summary>
    public static bool IsCurrent => sections is { Count: > 0 } && _catalogueLanguage == PlayerPrefsManager.GetLangLower();

    private static string CataloguePath => "gamedata/gamedata" + PlayerPrefsManager.GetLangLower();

    /// <summary>Builds the catalogue. Its two texts are parsed side by side while the caller waits.</summary>
    public static void ParseGameThread()
    {
        _catalogueLanguage = PlayerPrefsManager.GetLangLower();
        var content = new Parsing(Resource.Text(CataloguePath));
        var properties = new Parsing(Resource.Text("gameproperties" + RC.gameproperties_suffix.GetStringValue()) ?? Resource.Text("gameproperties"));
        ParseLevelDifficulty();
        sections = [];
        try
        {
            var tree = content.Join();
            ReadSections(tree);
            ReadDailyLevels(tree);
            foreach (var look in properties.Join().List("Sections")) Paint(look);
        }
        catch (FormatException error)
        {
            Journal.Error("The level catalogue can't be read", error);
        }
        if (sections.Count == 0) Journal.Error($"There are no levels in {PlayerPrefsManager.GetLangLower()}");
    }

    /// <summary>Loads the chosen language's clue difficulties, if another language's are there.</summary>
    public static void ParseLevelDifficulty()
    {
        var language = PlayerPrefsManager.GetLangLower();
        if (parsedLang == language) return;
        parsedLang = language;
        // The table is optional: a damaged one must not keep the catalogue from being built.
        var table = TavikJson.DeserializeOrNone(Resource.Text("levelDifficulty" + language));
        levelDifficultyDataModel = table.Value is null ? null : TavikJson.ConvertTo<LevelDifficultyDataModel>(table);
    }

    private static void ReadSections(JsonObject tree)
    {
        var (nextOfSections, nextOfSets) = (1, 1);
        foreach (var data in tree.List("Sections"))
        {
            var section = new Section
            {
                SectionID = data.Text("SectionID"),
                Title = data.Text("Title"),
                TitleSpaced = BrioUtils.AddSpaces(data.Text("Title")),
                TotalLevelCount = data.Whole("TotalLevelCount"),
                FirstLevel = nextOfSections,
            };
            foreach (var entry in data.List("Sets"))
            {
                var set = ReadSet(entry);
                set.firstLetter = string.Concat(set.SetName.Take(1));
                set.BottomText = BrioUtils.PutNoWidthSpaces(set.BottomText);
                set.TotalLevelCount = entry.Whole("TotalLevelCount");
                set.FirstLevel = nextOfSets;
                nextOfSets += set.TotalLevelCount;
                set.LastLevel = nextOfSets - 1;
                section.sets.Add(set);
            }
            foreach (var entry in data.List("HiddenSets"))
            {
                var set = ReadSet(entry);
                set.HiddenGameCount = entry.Text("HiddenGameCount");
                set.TotalGameCount = entry.Text("TotalGameCount");
                section.hiddensets.Add(set);
            }
            // An empty section is left out, yet its sets have taken their numbers.
            if (section.TotalLevelCount <= 0) continue;
            nextOfSections += section.TotalLevelCount;
            section.LastLevel = nextOfSections - 1;
            sections!.Add(section);
        }
    }

    private static LevelSet ReadSet(JsonObject data) => new()
    {
        SetID = data.Text("SetID"),
        SectionID = data.Text("SectionID"),
        SetName = data.Text("SetName"),
        SetFullName = data.Text("SetFullName"),
        TopText = data.Text("TopText").Replace('●', '\n'),
        BottomText = data.Text("BottomText"),
    };

    private static void ReadDailyLevels(JsonObject tree)
    {
        if (tree.List("DailyLevels") is not { Length: > 0 } days) return;
        dailyPuzzles = new() { sets = [.. days.Select(day => new LevelSet { SetID = day.Text("s"), SectionID = day.Text("t") })] };
    }

    // ---- looks -------------------------------------------------------------------------------------------------

    /// <summary>Gives a section its looks. Of two entries for one section or set, the later one stays.</summary>
    private static void Paint(JsonObject look)
    {
        foreach (var section in sections!.Where(section => section.SectionID == look.Text("SectionID")))
        {
            section.FirstSetColor = look.Text("FirstSetColor");
            section.BGName = look.Text("BGName");
            section.MapName = look.Text("MapName");
            section.TitleColor = section.KeyColor = section.BGCoverColorCurrent = section.TextColor = White;
            section.SetTitleColor = section.MapColor = section.BGCoverColorHidden = White;
            section.BGCoverColor = section.BGCoverColorHiddenLocked = "9f9f9fef";
            section.MapLockedColor = section.HiddenMapLockedColor = "d2d2d2";
            section.TitleBGColor = "20202073";
            Paint(section.sets, look.List("Sets"), hidden: false);
            Paint(section.hiddensets, look.List("HiddenSets"), hidden: true);
        }
    }

    private static void Paint(List<LevelSet> sets, JsonObject[] looks, bool hidden)
    {
        foreach (var look in looks)
            foreach (var set in sets.Where(set => set.SetID == look.Text("SetID")))
                Paint(set, look, hidden);
    }

    // A hidden set has every colour of its own, an ordinary one takes most from its ribbon.
    private static void Paint(LevelSet set, JsonObject look, bool hidden)
    {
        var ribbon = look.Text("RibbonColor");
        set.SetColor = look.Text("SetColor");
        set.RibbonColor = ribbon;
        set.TitleColor = Own("TitleColor", White);
        set.CompletedLevelBGColor = Own("CompletedLevelBGColor", ribbon);
        set.CompletedLevelLetterColor = Own("CompletedLevelLetterColor", White);
        set.CompletedLevelNumberColor = Own("CompletedLevelNumberColor", White);
        set.NotCompletedLevelBGColor = Own("NotCompletedLevelBGColor", ribbon);
        set.NotCompletedLevelLetterColor = Own("NotCompletedLevelLetterColor", White);
        set.NotCompletedLevelNumberColor = Own("NotCompletedLevelNumberColor", White);
        set.SelectedLevelBGColor = Own("SelectedLevelBGColor", White);
        set.SelectedLevelLetterColor = Own("SelectedLevelLetterColor", ribbon);
        set.SelectedLevelNumberColor = Own("SelectedLevelNumberColor", ribbon);
        set.InGameLetterColor = Own("InGameLetterColor", "39426bff");
        set.InGameCircleColor = Own("InGameCircleColor", White);
        set.InGameSelectedLetterColor = Own("InGameSelectedLetterColor", White);
        set.InGameSelectedLetterBGColor = Own("InGameSelectedLetterBGColor", ribbon);
        set.InGameHeaderColor = Own("InGameHeaderColor", White);
        set.InGameHintColor = Own("InGameHintColor", White);
        set.InGameRibbonColor = Own("InGameRibbonColor", ribbon);
        set.InGameTileColor = Own("InGameTileColor", White);
        set.bgImage = look.Text("BackgroundImage");
        set.pos = new(look.Whole("XCoordinate"), look.Whole("YCoordinate"), 0);
        set.Price = hidden ? look.Whole("Price") : 0;

        string Own(string key, string otherwise) => hidden ? look.Text(key) : otherwise;
    }
}

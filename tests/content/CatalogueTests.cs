/*
 * Feeds small made-up catalogues and level files to the game's parser and checks the numbering,
 * looks, map states and words that come out, then walks through the real levels. Each test hands a
 * static method to FreshRun.Of, because the parser, the player's settings and the remote values
 * all live in static state. Within such a method the order matters: language and resources first,
 * then the catalogue, then the levels of one section. Remote values have to be set before the
 * levels they influence are parsed.
 */
using Brio.Tavik.Admin;
using Lumo;
using Xunit;

/// <summary>The levels' numbers, the level map's states and the level files.</summary>
public class CatalogueTests
{
    /// <summary>
    /// Set 1 is listed twice to show which entry wins, coordinates come both as text and as
    /// numbers, and section 2 is absent to show what a set without looks gets.
    /// </summary>
    private const string Looks = """
        {"Sections":[
         {"SectionID":"1","FirstSetColor":"111111","BGName":"a","MapName":"m","HiddenSets":[{"SetID":"9","SectionID":"1","SetColor":"1","TitleColor":"2","RibbonColor":"3","InGameTileColor":"4","BackgroundImage":"h_1","XCoordinate":"-5","YCoordinate":6,"Price":"70"}],
          "Sets":[{"SetID":"1","SectionID":"1","SetColor":"AAAAAA","RibbonColor":"BBBBBB","BackgroundImage":"a_1","XCoordinate":0,"YCoordinate":0},
                  {"SetID":"1","SectionID":"1","SetColor":"CCCCCC","RibbonColor":"DDDDDD","BackgroundImage":"a_2","XCoordinate":1,"YCoordinate":2}]}]}
        """;

    /// <summary>
    /// Writes a catalogue with section and set numbers counted from 1 and a hidden set 9 in the
    /// first section only. A section's total is given apart from its sets' counts, so the two can
    /// disagree: (0, [3]) is a section of no levels with a set of three.
    /// </summary>
    private static string Sections(params (int Total, int[] Sets)[] sections) => $$"""
        {"Sections":[{{string.Join(',', sections.Select((section, i) => $$"""
            {"SectionID":"{{i + 1}}","Title":"S{{i + 1}}","TotalLevelCount":{{section.Total}},
             {{(i == 0 ? """ "HiddenSets":[{"SetID":"9","SectionID":"1","SetName":"H","SetFullName":"","TopText":"","BottomText":"","HiddenGameCount":"3","TotalGameCount":"5"}], """ : "")}}
             "Sets":[{{string.Join(',', section.Sets.Select((count, j) =>
                $$"""{"SetID":"{{j + 1}}","SectionID":"{{i + 1}}","SetName":"Dawn","SetFullName":"","TopText":"a●b","BottomText":"","TotalLevelCount":"{{count}}"}"""))}}]}
            """))}}]}
        """;

    /// <summary>
    /// The language comes first because the catalogue's file name contains it, and the resources
    /// must be in place before parsing. The caller disposes of the result at the end of its test,
    /// since levels are read from it later.
    /// </summary>
    private static OwnResources Use(string catalogue, params (string, string)[] more)
    {
        PlayerPrefsManager.SetLang("English");
        var files = new OwnResources([("gamedata/gamedataenglish", catalogue), ("gameproperties", Looks), .. more]);
        Games.ParseGameThread();
        return files;
    }

    [Fact]
    public void Empty_sections_are_left_out_and_still_count() => FreshRun.Of(EmptySections);

    /// <summary>
    /// The middle section has a total of 0 and disappears, so the third section's levels follow the
    /// first's as 6 to 9. The dropped set's three levels still count in the numbering of sets: 5 +
    /// 3 = 8, so the next set begins at 9.
    /// </summary>
    private static void EmptySections()
    {
        using var files = Use(Sections((5, [5]), (0, [3]), (4, [4])));
        Assert.Equal([(1, 5), (6, 9)], Games.sections!.Select(section => (section.FirstLevel, section.LastLevel)));
        Assert.Equal([(1, 5), (9, 12)], Games.sections!.SelectMany(section => section.sets).Select(set => (set.FirstLevel, set.LastLevel)));
        // A place is section, set and level, each counted from 0. Level 9 is 9 - 6 = 3 levels into
        // the second remaining section; 0 and 10 lie outside and have no place.
        foreach (var (level, place) in new[] { (0, ""), (1, "0 0 0"), (5, "0 0 4"), (6, "1 0 0"), (9, "1 0 3"), (10, "") })
            Assert.Equal(place, string.Join(' ', BrioUtils.getLevelInfo(level) ?? []));
        Assert.Equal((0, -1), (BrioUtils.GetHiddenSetSectionIndex(9), BrioUtils.GetHiddenSetSectionIndex(8)));
    }

    [Fact]
    public void Sets_get_their_looks() => FreshRun.Of(SetLooks);

    /// <summary>
    /// Looks and catalogue are separate files joined by section and set number. A set whose looks
    /// name no title colour gets FFFFFFFF, and its selected letters take the ribbon's colour.
    /// </summary>
    private static void SetLooks()
    {
        using var files = Use(Sections((5, [5]), (4, [4])));
        var (set, hidden) = (Games.sections![0].sets[0], Games.sections[0].hiddensets[0]);
        // Of two entries for one set, the later one stays.
        Assert.Equal(("CCCCCC", "DDDDDD", "DDDDDD", "FFFFFFFF", "a_2", 2f), (set.SetColor, set.RibbonColor, set.InGameSelectedLetterBGColor, set.TitleColor, set.bgImage, set.pos.Y));
        // The ● in a text becomes a line break, and the first letter is taken from the set's name,
        // Dawn.
        Assert.Equal(("a\nb", "D", "S1"), (set.TopText, set.firstLetter, Games.sections[0].Title));
        Assert.Equal(("2", "4", 70, -5f, "3"), (hidden.TitleColor, hidden.InGameTileColor, hidden.Price, hidden.pos.X, hidden.HiddenGameCount));
        // Section 2 has no looks at all, which leaves an empty colour and not null.
        Assert.Equal("", Games.sections[1].sets[0].SetColor);
    }

    [Fact]
    public void A_damaged_catalogue_is_said_and_does_not_end_the_game() => FreshRun.Of(DamagedCatalogue);

    /// <summary>
    /// The text breaks off in the middle of a key. Parsing has to leave an empty list and not null,
    /// and questions about levels must still get an answer: no place for level 1, and loop count 0
    /// for a player at level 30.
    /// </summary>
    private static void DamagedCatalogue()
    {
        FreshRun.ExpectErrors("catalogue can't be read", "There are no levels");
        Journal.ToConsole = false;
        using var files = Use("""{"Sections":[{"SectionID":"1","Ti""");
        Assert.Empty(Games.sections!);
        Assert.True(Journal.Errors > 0);
        Assert.Null(BrioUtils.getLevelInfo(1));
        PlayerPrefsManager.SetLevel(30, -1);
        Assert.Equal(0, PlayerPrefsManager.GetCurrentInfiniteLevelLoopCount());
    }

    /// <summary>
    /// The sets hold levels 1 to 4, 5 to 12 and 13 to 20. At level 5 the first set is done, but
    /// while it is being celebrated it is still shown as current and the next one as locked. In the
    /// endless loop everything is completed, whatever the level.
    /// </summary>
    [Theory]
    [InlineData(4, false, false, "Current(Current Locked) Locked(Locked)")]
    [InlineData(5, false, false, "Current(Completed Current) Locked(Locked)")]
    [InlineData(5, true, false, "Current(Current Locked) Locked(Locked)")]
    [InlineData(13, false, false, "Completed(Completed Completed) Current(Current)")]
    [InlineData(13, false, true, "Completed(Completed Completed) Completed(Completed)")]
    [InlineData(15, false, true, "Completed(Completed Completed) Completed(Completed)")]
    [InlineData(5, false, true, "Completed(Completed Completed) Completed(Completed)")]
    public void The_map_shows_where_the_player_is(int level, bool celebrating, bool looping, string expected) =>
        FreshRun.Of(MapStates, level, celebrating, looping, expected);

    private static void MapStates(int level, bool celebrating, bool looping, string expected)
    {
        using var files = Use(Sections((12, [4, 8]), (8, [8])));
        PlayerPrefsManager.SetLevel(level, 0);
        SectionController.setCompleted = celebrating;
        PlayerPrefsManager.SetInfiniteLevelPlaying(looping ? 1 : 0);
        // The states are worked out from the level and both flags, so these have to be set before.
        SectionManager.CalculateSections();
        Assert.Equal(expected, string.Join(' ', Games.sections!.Select(section => $"{section.Status}({string.Join(' ', section.sets.Select(set => set.Status))})")));
    }

    // ---- level files -------------------------------------------------------------------------------------------

    private static string Levels(string words) => $$"""{"Sections":[{"Sets":[{"Levels":[{"l":1,"r":7,"c":"9","t":0,"o":"A,B","w":"{{words}}"}]}]}]}""";

    [Fact]
    public void Words_are_read_field_by_field() => FreshRun.Of(Words);

    /// <summary>
    /// A clue number that can't be read, such as x, becomes -1, and so does its difficulty. Clue 31
    /// is listed twice in the difficulty table and the first entry counts, the other way round from
    /// a set's looks.
    /// </summary>
    private static void Words()
    {
        using var files = Use(Sections((1, [1])),
            ("levelDifficultyenglish", """{"Data":[{"i":"31","l":"2"},{"i":"31","l":"3"}]}"""),
            ("levelDifficultyfrench", """{"Data":[{"i":"31","l":"2"}"""),
            ("spgamedata/english/section_1", Levels("2|3|CAT|It purrs|V|x#0|0|APPLE|A fruit|H|31")));
        Games.ParseSectionLevels(0);
        var level = Games.sections![0].sets[0].levels.Single();
        Assert.Equal(("1", 7, 9, "B"), (level.id, level.height, level.width, level.otherWords[1]));
        Assert.Equal([(2, 3, "CAT", 3, Orientation.VERTICAL, -1, -1), (0, 0, "APPLE", 5, Orientation.HORIZONTAL, 31, 2)],
            level.words.Select(word => (word.Y, word.X, word.word, word.length, word.orientation, word.questionId, word.questionDifficulty)));

        // One language has no such table, another a damaged one: their clues have no difficulty.
        foreach (var language in new[] { "German", "French" })
        {
            PlayerPrefsManager.SetLang(language);
            Games.ParseLevelDifficulty();
            Assert.Null(Games.levelDifficultyDataModel);
        }
    }

    /// <summary>
    /// The board is written as 7 rows by 9 columns. Without a place in the schedule the bonus word
    /// goes, and the board loses two lines on its side: columns for BV, giving 7 by 7, and rows for
    /// BH, giving 5 by 9. With level 1 in the schedule the word and the full size stay.
    /// </summary>
    [Theory]
    [InlineData("BV", "", 7, 7, 1)]
    [InlineData("BH", "", 5, 9, 1)]
    [InlineData("BV", "1-B", 7, 9, 2)]
    public void Bonus_words_stay_on_their_levels_alone(string direction, string schedule, int rows, int columns, int words) =>
        FreshRun.Of(BonusWords, direction, schedule, $"{rows} {columns} {words}");

    private static void BonusWords(string direction, string schedule, string expected)
    {
        RemoteConfigPanel.ModifiedParametersDict["bonusword_levels"] = schedule;
        RemoteConfigPanel.ModifiedParametersDict["bonusword_parameters"] = """{"enabled":1}""";
        using var files = Use(Sections((1, [1])), ("spgamedata/english/section_1", Levels($"0|0|CAT|It purrs|H|1#0|0|GOLD|Metal|{direction}|2")));
        Games.ParseSectionLevels(0);
        var level = Games.sections![0].sets[0].levels.Single();
        Assert.Equal(expected, $"{level.height} {level.width} {level.words.Count}");
    }

    /// <summary>
    /// A variant without a folder of its own, such as 4, falls back to the plain levels. When
    /// segmentation is enabled for a HARD player it overrules both the variant and the first
    /// levels, even where hint-1 leads to the plain ones. When it is disabled the variant counts
    /// again.
    /// </summary>
    [Theory]
    [InlineData("", "", "", "", "plain")]
    [InlineData("3", "", "", "", "variant")]
    [InlineData("4", "", "", "", "plain")]
    [InlineData("", "x", "", "", "first")]
    [InlineData("3", "x", """{"enabled":1,"fast":"easy-1"}""", "HARD", "easy")]
    [InlineData("3", "x", """{"enabled":1,"fast":"hint-1"}""", "HARD", "plain")]
    [InlineData("3", "", """{"enabled":0,"fast":"easy-1"}""", "HARD", "variant")]
    public void Remote_values_choose_the_levels(string variant, string first, string segments, string segment, string expected) =>
        FreshRun.Of(Variants, $"{variant}", $"{first}", segments, segment, expected);

    private static void Variants(string variant, string first, string segments, string segment, string expected)
    {
        // Each file holds a single word that is its own label, so the word found tells which file
        // was read.
        string File(string name) => Levels($"0|0|{name}|clue|H|1");
        using var files = Use(Sections((1, [1])), ("spgamedata/english/section_1", File("plain")), ("spgamedata/english/_levelvariant3/section_1", File("variant")),
            ("spgamedata/englishfirstlevels/section_1", File("first")), ("spgamedata/englisheasy/section_1", File("easy")));
        RemoteConfigPanel.ModifiedParametersDict["levelvariant"] = variant;
        RemoteConfigPanel.ModifiedParametersDict["first_levels"] = first;
        if (segments != "") RemoteConfigPanel.ModifiedParametersDict["user_segmentation"] = segments;
        if (segment != "") PlayerPrefsManager.SetUserDifficultySegmentation(Enum.Parse<UserDifficultySegmentation>(segment));
        Games.ParseSectionLevels(0);
        Assert.Equal(expected, Games.sections![0].sets[0].levels[0].words[0].word);
        // Falling back to other levels must not be logged as an error.
        Assert.Equal(0, Journal.Errors);
    }

    /// <summary>
    /// Bonus words are kept first and ordinary ones fill up to fourteen: 2 bonus words leave room
    /// for 12 of the other 15. With 16 bonus words all of them stay, above fourteen, and the one
    /// ordinary word goes. Nine words are left alone.
    /// </summary>
    [Theory]
    [InlineData(17, 2, 14)]
    [InlineData(17, 16, 16)]
    [InlineData(9, 0, 9)]
    public void Uncrossed_boards_hold_fourteen_words(int words, int bonus, int left) => FreshRun.Of(Uncrossed, words, bonus, left);

    private static void Uncrossed(int words, int bonus, int left)
    {
        RemoteConfigPanel.ModifiedParametersDict["bonusword_levels"] = "1-B";
        RemoteConfigPanel.ModifiedParametersDict["bonusword_parameters"] = """{"enabled":1}""";
        v2Gameplay.TestMode.ModeType = v2Gameplay.TestModeTypes.UNCROSSED;
        using var files = Use(Sections((1, [1])), ("spgamedata/english/section_1",
            Levels(string.Join('#', Enumerable.Range(0, words).Select(i => $"{i}|0|W{i}|clue|{(i < bonus ? "BH" : "H")}|{i}")))));
        Games.ParseSectionLevels(0);
        var kept = Games.sections![0].sets[0].levels[0].words;
        Assert.Equal((left, bonus), (kept.Count, kept.Count(word => word.bonus)));
    }

    // ---- the real levels ---------------------------------------------------------------------------------------

    [Theory]
    [InlineData("English", 240)]
    [InlineData("Arabic", 188)]
    public void Every_level_of_the_game_can_be_opened_by_its_number(string language, int least) => FreshRun.Of(RealLevels, language, least);

    /// <summary>
    /// The least count is only a lower bound, so levels can be added without touching the test.
    /// </summary>
    private static void RealLevels(string language, int least)
    {
        PlayerPrefsManager.SetLang(language);
        Games.ParseGameThread();
        var levels = PlayerPrefsManager.CountLevels();
        Assert.True(levels >= least, $"{levels}");
        for (var number = 1; number <= levels; number++)
        {
            var place = BrioUtils.getLevelInfo(number)!;
            // A section's levels are filled in only by this call, so it comes before its sets'
            // levels are looked at.
            Games.ParseSectionLevels(place[0]);
            var set = Games.sections![place[0]].sets[place[1]];
            Assert.Equal(set.TotalLevelCount, set.levels.Count);
            Assert.Equal($"{number}", set.levels[place[2]].id);
            // The catalogue's numbering, the place found for a number and the number written in
            // the level file must all agree.
            Assert.Equal(number, set.FirstLevel + place[2]);
            Assert.NotEmpty(set.bgImage);
        }
        Assert.Null(BrioUtils.getLevelInfo(levels + 1));
        // The endless loop begins with a section.
        Assert.Equal([0, 0], BrioUtils.getLevelInfo(MenuController.infiniteLevelStartCount)![1..]);
        Assert.Equal(0, Journal.Errors);
    }
}

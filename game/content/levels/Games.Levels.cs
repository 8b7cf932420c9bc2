using Brio.Tavik.GameData;
using Brio.Tavik.Tools;
using Lumo;
using v2Gameplay;

/// <summary>The level files: words, clues and boards of one section.</summary>
public static partial class Games
{
    /// <summary>In the test with uncrossed words, a board has room for so many.</summary>
    private const int MostUncrossedWords = 14;

    /// <summary>Reads the levels of a section, from 0, into its sets. The first section is read anew each time.</summary>
    public static void ParseSectionLevels(int sectionNumber)
    {
        var section = sections![sectionNumber];
        if (sectionNumber >= 1 && section.sets is [{ levels.Count: > 0 }, ..]) return;
        foreach (var set in section.sets) set.levels.Clear();
        if (FindLevels("section_" + section.SectionID) is not { } text)
        {
            Journal.Error($"Section {section.SectionID} has no levels in {PlayerPrefsManager.GetLangLower()}");
            return;
        }
        try
        {
            // Sets belong together by their place, not by an id.
            var sets = TavikJson.Deserialize(text).List("Sections").FirstOrDefault().List("Sets");
            foreach (var (set, data) in section.sets.Zip(sets))
                set.levels.AddRange(data.List("Levels").Select(ParseLevelData));
        }
        catch (FormatException error)
        {
            Journal.Error($"The levels of section {section.SectionID}", error);
        }
    }

    /// <summary>A section's file: the variant that remote values ask for, else the usual one, else the downloaded one.</summary>
    private static string? FindLevels(string file)
    {
        var language = PlayerPrefsManager.GetLangLower();
        var folder = "spgamedata/" + (language == "chinese" ? "english" : language);
        var test = RC.level_ab_test_key.GetStringValue();
        return (VariantFolder(folder) is { } variant ? Resource.Text($"{variant}/{file}") : null)
            ?? (test == "_GPT4" && language == "german" ? Resource.Text($"{folder}/{test}/{file}") : null)
            ?? Resource.Text($"{folder}/{file}")
            ?? AssetBundleHelper.GetSPGamedata(file);
    }

    private static string? VariantFolder(string folder)
    {
        var variant = PlayerPrefsManager.GetUserGamedataVariant();
        if (RC.user_segmentation.GetJsonDictionary() is { } segmentation)
        {
            if (!segmentation.TryGetValue("enabled", out var enabled) || enabled.IntValue != 0 && variant != "" && !segmentation.ContainsKey(variant))
            {
                Journal.Error("Game Data Variation Error.");
                return null;
            }
            if (enabled.IntValue != 0 && variant != "") return segmentation[variant].StringValue!.Contains("easy") ? folder + "easy" : null;
        }
        if (RC.levelvariant.GetStringValue() is { Length: > 0 } name) return $"{folder}/_levelvariant{name}";
        return string.IsNullOrEmpty(RC.first_levels.GetStringValue()) ? null : folder + "firstlevels";
    }

    /// <summary>Makes a level of its record.</summary>
    public static Level ParseLevelData(JsonObject level)
    {
        var game = new Level
        {
            id = level.Text("l"),
            height = level.Whole("r"),
            width = level.Whole("c"),
            setidforab = level.Whole("t"),
            otherWordsRaw = level.Text("o"),
        };
        var bonusLevel = BonusWordController.instance.IsLevelWithBonusWord(level.Whole("l")) && RemoteClasses.instance.bonusWordParams.enabled == 1;
        foreach (var word in level.Text("w").Split('#').Select(ParseWord))
        {
            // A bonus word stands apart: without it, the board ends before its line and the empty one beside it.
            if (!word.rawBonus || bonusLevel) game.words.Add(word);
            else if (word.orientation == Orientation.VERTICAL) game.width -= 2;
            else game.height -= 2;
        }
        if (TestMode.ModeType == TestModeTypes.UNCROSSED) Trim(game.words);
        return game;
    }

    private static Word ParseWord(string text)
    {
        if (text.Split('|') is not [var row, var column, var letters, var clue, var direction, .. var id])
            throw new FormatException($"A word of a level lacks fields: {text}");
        var clueId = ContentJson.Whole(id.FirstOrDefault(""), -1);
        var bonus = direction is "BH" or "BV";
        return new()
        {
            Y = ContentJson.Whole(row),
            X = ContentJson.Whole(column),
            word = letters,
            length = letters.Length,
            positions = new System.Numerics.Vector3[letters.Length],
            letters = new Node?[letters.Length],
            rawQuestionData = clue,
            orientation = direction is "V" or "BV" ? Orientation.VERTICAL : Orientation.HORIZONTAL,
            bonus = bonus,
            rawBonus = bonus,
            questionId = clueId,
            questionDifficulty = levelDifficultyDataModel?.Data.Find(entry => ContentJson.Whole(entry.i, int.MinValue) == clueId) is { } found
                ? ContentJson.Whole(found.l, -1) : -1,
        };
    }

    /// <summary>Removes words at random, always the same ones, and never a bonus word.</summary>
    private static void Trim(List<Word> words)
    {
        if (words.Count <= MostUncrossedWords) return;
        Dice.Seed(1);
        while (words.Count > MostUncrossedWords && words.Exists(word => !word.bonus))
        {
            var index = Dice.Range(0, words.Count);
            if (!words[index].bonus) words.RemoveAt(index);
        }
        Dice.Unseed();
    }
}

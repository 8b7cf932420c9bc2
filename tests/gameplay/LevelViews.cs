/*
 * Shows hand-made levels with some words solved and a finger on its way through the next one.
 * Level writes the progress to the preferences, puts the given words in the place of level 128,
 * and only then builds the game scene, which reads both. Swiper, added last, waits and then feeds
 * the beginning of the asked word to TouchController.
 */
using System.Collections;
using Brio.Tavik.Admin;
using Brio.Tavik.GameData;
using Lumo;
using v2Gameplay;

/// <summary>Levels in the middle of a swipe.</summary>
public static class LevelViews
{
    private const int Number = 128;

    /// <summary>
    /// A word is given as row, column, letters, clue and direction, with # between words. SAILOR at
    /// 4|0 runs along row 4 to column 5, where SOLAR, coming down column 5 from row 0, ends on the
    /// same R.
    /// </summary>
    [View(Seconds = 6)]
    public static Node LevelInPlay() => Look.RightToLeft
        ? Level("polar_01", "0|3|رسام|من يصنع اللوحات|V#4|3|مسح|إزالة الغبار|H#1|0|مسار|الطريق الذي يسلكه المسافر من بلد إلى بلد|H#0|0|سمر|حديث الليل|V#2|3|سحر|ما يصنعه الساحر|H#2|5|رمح|سلاح طويل|V#3|5|مرح|فرح ولعب|H",
            5, 8, ["سمر", "رمح", "سحر", "مسح"], "|3:3", "مسار", 3)
        : Level("harbour_01", "4|0|SAILOR|He works at sea|H#0|5|SOLAR|Kind of power that comes straight from daylight|V#1|3|SOIL|Plants grow in it|V#1|0|OARS|Row with them|H#2|3|OIL|It floats on water and feeds a lamp|H#3|5|AIR|You breathe it|H#0|7|LIAR|Pinocchio, for one|V",
            5, 8, ["SAILOR", "LIAR", "AIR", "OARS"], "|3:3", "SOLAR", 3);

    /// <summary>
    /// LAST starts at row 8, column 6 and so reaches the last of nine rows and ten columns.
    /// Right-to-left looks have no full level and get the usual one.
    /// </summary>
    [View(Seconds = 6)]
    public static Node FullLevelInPlay() => Look.RightToLeft ? LevelInPlay()
        : Level("blossom_01", "0|4|TRAIL|a|V#4|3|SLIGHT|a|H#0|8|RIGHT|a|V#0|0|SIGHT|a|H#2|1|TRIAL|What a judge sits through, or a first attempt that shows whether something works as hoped|H#0|2|GIRL|a|V#4|6|GRAIL|a|V#8|6|LAST|a|H#4|3|STAIR|a|V#5|9|SALT|a|V#7|1|RAIL|a|H#4|1|HAIR|a|V#1|6|TAIL|a|H#5|0|HALT|a|H",
            9, 10, ["STAIR", "RIGHT", "SLIGHT", "GIRL", "SALT", "HAIR", "TAIL"], "|0:0", "TRIAL", 4);

    /// <summary>With the coins beside the way back.</summary>
    [View(Seconds = 6)]
    public static Node LevelWithNearCoins() => WithBar("1");

    /// <summary>With the coins beside the settings.</summary>
    [View(Seconds = 6)]
    public static Node LevelWithFarCoins() => WithBar("2");

    /// <summary>
    /// The settings must be made before LevelInPlay, which builds the scene at once.
    /// </summary>
    private static Node WithBar(string variant)
    {
        RemoteConfigPanel.ModifiedParametersDict["gameplay_menu_variant"] = variant;
        // The bank of extra words is there as well.
        PlayerPrefsManager.OnFirstExtraFound();
        Preferences.SetInt("hippo_extras", 15);
        return LevelInPlay();
    }

    /// <summary>
    /// The words in found and asked must be among those in words, and swiped may not exceed the
    /// length of asked, or cutting out its beginning throws.
    /// </summary>
    private static Node Level(string background, string words, int rows, int columns, string[] found, string hints, string asked, int swiped)
    {
        RemoteConfigManager.EarlyInit();
        Games.ParseGameThread();
        PlayerPrefsManager.SetLevel(Number, Number - 1);
        PlayerPrefsManager.SetCoin(1240);
        LevelRun.KnowEverything();
        Preferences.SetString("found_words", string.Join('|', found));
        Preferences.SetString("hints", hints);
        Preferences.SetString("last_selected_word", asked);

        // Holds the indexes of section, set and level. The section is parsed before its level is
        // replaced, so that parsing can't bring the old one back.
        var place = BrioUtils.getLevelInfo(Number)!;
        Games.ParseSectionLevels(place[0]);
        var set = Games.sections![place[0]].sets[place[1]];
        set.bgImage = background;
        // Each word gets its index as a last part: SAILOR ends in |0 and SOLAR in |1.
        var json = new Dictionary<string, Brio.Tavik.Tools.JsonObject>
        {
            ["l"] = new(Number), ["r"] = new(rows), ["c"] = new(columns), ["w"] = new(string.Join('#', words.Split('#').Select(static (word, i) => $"{word}|{i}"))),
        };
        set.levels[place[2]] = Games.ParseLevelData(new(json));

        var scene = new Node("Scene", Rect.Fill);
        GameScene.Build(scene);
        scene.Add(new Node("Finger") { new Swiper(asked[..swiped]) });
        return scene;
    }

    /// <summary>Spells the beginning of a word and stays on the way to its next letter.</summary>
    private sealed class Swiper(string beginning) : Component
    {
        protected override void OnStart() => StartRoutine(Swipe());

        private IEnumerator Swipe()
        {
            // Gives the board four of the view's six seconds to appear before the wheel is
            // touched.
            yield return Wait.Seconds(4);
            var letters = v2Gameplay.WheelController.instance!.letters.ToList();
            var touch = TouchController.instance!;
            foreach (var character in beginning)
            {
                var letter = letters.Find(letter => letter.l == character.ToString())!;
                // A used letter leaves the copied list, so a word with a double letter goes to two
                // different places.
                letters.Remove(letter);
                touch.calculateTouch(letter.Place);
            }
            // Ends between letters, at 0.45 of the last one's place, and never lets go, so the
            // swipe stays open.
            touch.calculateTouch(Writer.instance!.GetLastLetter()!.Place * 0.45f);
        }
    }
}

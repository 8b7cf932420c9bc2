/*
 * Plays levels to their end through LevelRun and checks the boards on the way: all levels in
 * order, boards without crossings, a layout that changes in mid-level, solved words that fade in,
 * and a daily game. Static methods do the work inside FreshRun.Of. Checks that need a ready board
 * go to Solve as callbacks, the first called once and the second before each word. Settings live
 * in the preferences, TestMode and GameController, so they must be made before the scene that
 * reads them is loaded.
 */
using System.Numerics;
using Brio.Tavik.GameData;
using codesubmodule;
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>Levels from their start to their end, in virtual time.</summary>
public class LevelTests
{
    [Theory]
    [InlineData("English")]
    [InlineData("Arabic")]
    public void Every_level_can_be_solved_by_the_pointer_alone(string language) => FreshRun.Of(SolveAll, language);

    private static void SolveAll(string language)
    {
        LevelRun.Start(language, 1);
        var count = PlayerPrefsManager.CountLevels();
        List<int> gifts = [];
        for (var level = 1; level <= count; level++)
        {
            // Start has already opened level 1. After that, solving a level raises the progress,
            // so loading the scene again opens the next one.
            if (level > 1) Scenes.Load(GameScene.Name);
            LevelRun.Solve(CheckView);
            Assert.Equal(level + 1, PlayerPrefsManager.GetLevel());
            // Counts a gift only if it names the level just solved. The middle is found by integer
            // division: a set from 11 to 20 would have its gift at 31 / 2 = 15.
            if (EndGameDPController.instance!.gift == level) gifts.Add(level);
        }
        // Coins wait halfway through each set but the first, short one.
        foreach (var set in Games.sections!.SelectMany(static section => section.sets).Skip(1))
            Assert.Single(gifts, level => level == (set.FirstLevel + set.LastLevel) / 2);
    }

    [Fact]
    public void A_board_without_crossings_opens_letters_and_is_solved_like_any_other() => FreshRun.Of(SolveUncrossed);

    private static void SolveUncrossed()
    {
        // Stored before the start, so that it is found as the configuration fetched last. Its
        // extraHintCount of 2 is the number of opened cells expected at the end.
        Preferences.SetString(RemoteConfigManager.LAST_FETCHED_KEY, """uncrossed_parameter_v3∫{"isActive":1,"extraHintCount":2}""");
        LevelRun.Start("English", 30);
        Assert.Equal(TestModeTypes.CROSSED, TestMode.ModeType);
        // The start has decided for crossed words. The test is switched on and decided again, and
        // only loading the scene anew lays out the board by that decision.
        TestMode.SetABTestEnabled(true);
        TestMode.Decide();
        Scenes.Load(GameScene.Name);
        // Without crossings no cell belongs to two words, so the cells of all words together hold
        // no duplicate.
        LevelRun.Solve(static () => Assert.Distinct(GameController.game!.words.SelectMany(static word => word.cells)));
        Assert.Equal((31, 2), (PlayerPrefsManager.GetLevel(), TestMode.OpenedRandomCellCount));
    }

    [Theory]
    [InlineData(TestModeTypes.CROSSED, TestModeTypes.UNCROSSED)]
    [InlineData(TestModeTypes.UNCROSSED, TestModeTypes.CROSSED)]
    public void A_board_that_is_laid_out_anew_keeps_its_letters(TestModeTypes before, TestModeTypes after) => FreshRun.Of(LayOutAnew, before, after);

    private static void LayOutAnew(TestModeTypes before, TestModeTypes after)
    {
        TestMode.RemoteModeType = before;
        // Enough for the three hints below, which are paid for and must each succeed.
        PlayerPrefsManager.SetHintValue(9);
        LevelRun.Start("English", 30);
        LevelRun.Run(3);
        LevelRun.Swipe(GameController.game!.currentSelectedWord!.word);
        for (var hint = 0; hint < 3; hint++)
        {
            LevelRun.Run(2);
            Assert.True(v2Gameplay.BoardController.instance!.getHint(isFree: false));
        }
        LevelRun.Run(2);
        var paid = Letters(static cell => cell.hinted);
        // Three hints may give more than three entries, because a letter on a crossing is listed
        // under both of its words.
        Assert.True(paid.Count >= 3);

        TestMode.RemoteModeType = after;
        Scenes.Load(GameScene.Name);
        LevelRun.Run(3);
        Assert.Equal(after, TestMode.ModeType);
        // In the new layout a paid letter may lie on a crossing with the solved word and count as
        // found, so found cells are accepted too.
        Assert.Superset(paid, Letters(static cell => cell.hinted || cell.found));
        // A letter where words cross is seen in both, and no other has come.
        Assert.InRange(Letters(static cell => cell.hinted).Count, 1, paid.Count + 3);

        // Names a letter by its word and its index, as in "ROSE 2", and not by its cell, since
        // cells and coordinates change with the layout.
        static HashSet<string> Letters(Func<Cell, bool> which) => [.. GameController.game!.words.SelectMany(word =>
            Enumerable.Range(0, word.length).Where(i => which(word.cells[i])).Select(i => $"{word.word} {i}"))];
    }

    [Theory]
    [InlineData("0", 1)]
    [InlineData("1", 0)]
    public void Solved_words_may_fade_in_with_the_board(string setting, float alpha) => FreshRun.Of(Restore, setting, alpha);

    private static void Restore(string setting, float alpha)
    {
        Hub.Remote("cell_anim", setting);
        LevelRun.Start("English", 9);
        LevelRun.Run(3);
        LevelRun.Swipe(GameController.game!.currentSelectedWord!.word);
        // Kept so that the wait below can't end on the old board, which is initialised already.
        var before = v2Gameplay.BoardController.instance;
        Scenes.Load(GameScene.Name);
        Assert.True(LevelRun.Until(() => v2Gameplay.BoardController.instance is { inited: true } board && board != before));
        // Read as soon as the new board is ready: solved cells are at full alpha with setting 0
        // and still at 0 with setting 1, while unsolved cells start at 0 either way.
        var cells = GameController.game!.words.SelectMany(static word => word.cells).ToLookup(static cell => cell.found, static cell => cell.Node.Alpha);
        Assert.All(cells[true], seen => Assert.Equal(alpha, seen));
        Assert.All(cells[false], static seen => Assert.Equal(0, seen));
        // Two seconds are enough for the fading to end, after which all cells must be seen in
        // full.
        LevelRun.Run(2);
        Assert.All(GameController.game!.words.SelectMany(static word => word.cells), static cell => Assert.Equal(1, cell.Node.Alpha));
    }

    [Fact]
    public void A_daily_word_too_long_for_its_board_takes_no_other_with_it() => FreshRun.Of(SolveDaily);

    private static void SolveDaily()
    {
        // ORCHIDSANDMORE has 14 letters and is the one that doesn't fit; the other six must stay.
        string[] words = ["ROSE", "LILY", "TULIP", "DAISY", "ORCHIDSANDMORE", "VIOLET", "POPPY"];
        GameController.mode = GameMode.DAILY;
        GameController.dailyMeta = true;
        GameController.dailyMetaDate = new(2026, 3, 4);
        // Set before Start, so that the scene opens this game and not level 30 of the player's
        // progress, which must still be 30 at the end.
        GameController.game = new()
        {
            id = "1001", mode = GameMode.DAILY,
            words = [.. words.Select(static word => new Word { word = word, length = word.Length, letters = new Node?[word.Length], rawQuestionData = "Flowers" })],
        };
        LevelRun.Start("English", 30);
        LevelRun.Solve(static () => Assert.Equal(6, GameController.game!.words.Count), CheckDailyWheel);
        Assert.Equal(30, PlayerPrefsManager.GetLevel());
    }

    /// <summary>The wheel has one extra letter, and it is the one that the content check reckons with.</summary>
    private static void CheckDailyWheel()
    {
        var (game, language) = (GameController.game!, LanguageSelectScript.GetCurrentLang()!);
        var word = game.currentSelectedWord!.word;
        var expected = new Lumo.Content.DailyWheel(Resource.Folder, language.letters, language.letterWeights).LettersOf(word, GameController.NumberOf(game));
        Assert.Equal(word.Length + 1, expected.Length);
        // Both sides are sorted because only the letters matter, not their places on the wheel.
        Assert.Equal(expected.Order(), v2Gameplay.WheelController.instance!.letters.Select(static letter => letter.l[0]).Order());
    }

    /// <summary>All clues are read whole, and the board stands between the cards and the wheel.</summary>
    private static void CheckView()
    {
        var board = v2Gameplay.BoardController.instance!;
        var wheel = v2Gameplay.WheelController.instance!.Node;
        var cards = board.questionController.Node;
        foreach (var card in board.questionController.questionCards)
            Assert.DoesNotContain(card.Node.All<Label>(), static label => label.Overflows);
        foreach (var cell in board.board)
        {
            // Places of the grid without a letter are null.
            if (cell is null) continue;
            // The upper left and the lower right corner, as y grows upwards.
            var (upper, lower) = (Place(cell.Node, 0, 1), Place(cell.Node, 1, 0));
            Assert.True(upper.Y <= Place(cards, 0, 0).Y && lower.Y >= Place(wheel, 0, 1).Y, $"Level {GameController.game!.id} leaves its board");
            // World x is measured from the middle of the stage, so the corner farther out, turned
            // into stage units, may reach half the width at most.
            Assert.True(Math.Max(Math.Abs(upper.X), Math.Abs(lower.X)) * Stage.UnitsPerWorld <= Stage.Size.X / 2, $"Level {GameController.game!.id} is too wide");
        }
    }

    /// <summary>
    /// Turns fractions of a node's size into a world position, with 0, 0 at the lower left. For a
    /// size of 100 by 40 and a pivot in the middle, 0, 1 becomes -50, 20 from the pivot.
    /// </summary>
    private static Vector2 Place(Node node, float x, float y) => node.ToWorld(node.Size * (new Vector2(x, y) - node.Pivot));
}

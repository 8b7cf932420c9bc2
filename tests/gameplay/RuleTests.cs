/*
 * Checks what a level keeps, charges and counts, using saved preferences and the board's state.
 * Most tests play level 12 through LevelRun and then compare cells, stocks or saved text; the last
 * one only calls ZeltaLevelTracker.Lines. A cell counts as open here when isItHintable is false.
 * The language test needs two runs on one data folder, in the order LeaveLanguages and then
 * ComeBack, because the second reads what the first has left there.
 */
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>Rules of a level that need no player.</summary>
public class RuleTests : SdkTest
{
    [Fact]
    public void What_is_left_of_a_finished_level_never_shows_on_the_next_board() => FreshRun.Of(LeftAtTheEnd);

    private static void LeftAtTheEnd()
    {
        LevelRun.Start("English", 12);
        PlayerPrefsManager.SetCoin(5000);
        // The words are opened by hints, not swipes, so that the "hints" preference is filled; the
        // 5000 coins pay for them. With no rest afterwards, the entries are still there when the
        // next board loads.
        LevelRun.Solve(each: static () => v2Gameplay.BoardController.instance!.getHint(false), rest: 0);
        // Closed before the level's end has cleaned up.
        Assert.NotEqual("", Preferences.GetString("hints"));
        Scenes.Load(GameScene.Name);
        LevelRun.Run(2);
        Assert.Equal("13", GameController.game!.id);
        Assert.All(GameController.game.words.SelectMany(static word => word.cells), static cell => Assert.True(cell.isItHintable()));

    }

    [Fact]
    public void Each_language_keeps_its_own_words_and_letters_of_a_level()
    {
        FreshRun.Of(LeaveLanguages, Folder);
        // The second run gets the same folder, so it can know the boards only from what was saved
        // there.
        FreshRun.Of(ComeBack, Folder);
    }

    private static void LeaveLanguages(string folder)
    {
        DataFolder.Use(folder);
        Preferences.Open();
        LevelRun.Start("English", 12);
        LevelRun.Run(4);
        PlayerPrefsManager.SetCoin(5000);
        var word = GameController.game!.currentSelectedWord!;
        LevelRun.Swipe(word.word);
        LevelRun.Run(2);
        v2Gameplay.BoardController.instance!.getHint(false);
        var english = Shown();
        Assert.True(word.found && english.Split(' ').Length > word.length, english);

        Play("Arabic");
        Assert.Equal("", Shown());
        v2Gameplay.BoardController.instance.getHint(false);
        var arabic = Shown();
        Assert.NotEqual("", arabic);
        Play("English");
        Assert.Equal(english, Shown());
        Play("Arabic");
        Assert.Equal(arabic, Shown());
        // ComeBack compares its board with this text, which reaches it through the shared folder.
        DataFolder.Write("english", english);
        Preferences.Close();
    }

    private static void ComeBack(string folder)
    {
        DataFolder.Use(folder);
        Preferences.Open();
        LevelRun.Start("English", 12);
        LevelRun.Run(2);
        Assert.Equal(DataFolder.Read("english"), Shown());

        // The next level begins empty in each of them.
        LevelRun.Solve();
        Play("Arabic");
        // The level was solved in English only, yet Arabic is at 13 as well: the languages share
        // the level number but not the opened letters.
        Assert.Equal(("13", ""), (GameController.game!.id, Shown()));
        Play("English");
        Assert.Equal("", Shown());
    }

    private static void Play(string language)
    {
        // The order matters: the parser needs the new language, and the scene needs the parsed
        // levels to build its board from.
        PlayerPrefsManager.SetLang(language);
        Games.ParseGameThread();
        Scenes.Load(GameScene.Name);
        LevelRun.Run(2);
    }

    /// <summary>The letters that can be read on the board.</summary>
    private static string Shown() => string.Concat(GameController.game!.words.SelectMany(static word => word.cells).Distinct()
        .Where(static cell => !cell.isItHintable()).OrderBy(static cell => (cell.x, cell.y)).Select(static cell => $"{cell.x}:{cell.y} "));

    [Fact]
    public void A_hint_takes_what_the_player_has_and_never_more() => FreshRun.Of(PayHints);

    private static void PayHints()
    {
        LevelRun.Start("English", 12);
        LevelRun.Run(4);
        var price = PlayerPrefsManager.GetHintPrice();
        // The last row below sets the coins to one less than the price, which must not be
        // negative.
        Assert.True(price > 0);
        // Club hints, hints in store and coins before; the same after; whether a letter was shown.
        foreach (var (before, after, shown) in new[]
                 {
                     ((1, 2, 10), (0, 2, 10), true),
                     ((0, 2, 10), (0, 1, 10), true),
                     ((0, 0, price), (0, 0, 0), true),
                     ((0, 0, price - 1), (0, 0, price - 1), false),
                 })
        {
            // All three stocks are set anew, so no row leans on the one before. A club hint goes
            // first, then one from the store, then coins; with one coin too few nothing is taken
            // and no cell opens.
            Preferences.SetInt("pro_hints", before.Item1);
            PlayerPrefsManager.SetHintValue(before.Item2);
            PlayerPrefsManager.SetCoin(before.Item3);
            var hidden = Hidden();
            v2Gameplay.BoardController.instance!.getHint(false);
            Assert.Equal(after, (PlayerPrefsManager.GetProHint(), PlayerPrefsManager.GetHintValue(), PlayerPrefsManager.GetCoin()));
            Assert.Equal(shown, Hidden() < hidden);
            LevelRun.Run(3);
        }

        static int Hidden() => GameController.game!.words.SelectMany(static word => word.cells).Distinct().Count(static cell => cell.isItHintable());
    }

    [Fact]
    public void Only_time_in_the_players_own_level_counts() => FreshRun.Of(CountTime);

    private static void CountTime()
    {
        LevelRun.Start("English", 12);
        LevelRun.Run(3.5f);
        // The window loses the focus, and gets it back in a level that is solved again.
        Stage.Focus(false);
        LevelRun.Run(2);
        GameController.levelToOpen = 5;
        Scenes.Load(GameScene.Name);
        LevelRun.Run(1);
        Stage.Focus(true);
        LevelRun.Run(4);
        LevelPersistentStatusManager.instance.SaveData();
        // Of the 3.5 seconds before the focus went, 3 whole ones count. The 2 seconds without
        // focus and the 5 in level 5 add nothing. The comma in the text keeps a longer number such
        // as 30 from matching.
        Assert.Contains("\"levelTime\":3,", PlayerPrefsManager.GetLevelStatus());
    }

    [Fact]
    public void Notes_on_clues_are_packed_into_whole_lines()
    {
        List<ZeltaLevelTracker.WordData> notes = [new() { q = 12, d = 50, h = 1, f = 2 }, new() { q = 7, d = 3, n = 1 }];
        // The fields are written in the order q, d, h, n, f, whatever order they were set in, and
        // unset ones become 0.
        Assert.Equal(["12,50,1,0,2#7,3,0,1,0"], ZeltaLevelTracker.Lines(notes));
        notes = [.. Enumerable.Range(1000, 9).Select(static id => new ZeltaLevelTracker.WordData { q = id, d = 100 })];
        // A note such as "1000,100,0,0,0" has 14 characters. Six with their separators make 89 and
        // seven would make 104, so nine need more than one line. Counting the pieces below shows
        // that none is lost at a break.
        Assert.All(ZeltaLevelTracker.Lines(notes), static line => Assert.True(line.Length < 100 && line[^1] != '#'));
        Assert.Equal(9, ZeltaLevelTracker.Lines(notes).Sum(static line => line.Split('#').Length));
    }
}

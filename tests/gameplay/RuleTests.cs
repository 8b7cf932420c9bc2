using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>Rules of a level that need no player.</summary>
public class RuleTests
{
    [Fact]
    public void What_is_left_of_a_finished_level_never_shows_on_the_next_board() => FreshRun.Of(LeftAtTheEnd);

    private static void LeftAtTheEnd()
    {
        LevelRun.Start("English", 12);
        PlayerPrefsManager.SetCoin(5000);
        LevelRun.Solve(each: static () => v2Gameplay.BoardController.instance!.getHint(false), rest: 0);
        // Closed before the level's end has cleaned up.
        Assert.NotEqual("", Preferences.GetString("hints"));
        Scenes.Load(GameScene.Name);
        LevelRun.Run(2);
        Assert.Equal("13", GameController.game!.id);
        Assert.All(GameController.game.words.SelectMany(static word => word.cells), static cell => Assert.True(cell.isItHintable()));

        // Nor do another language's.
        v2Gameplay.BoardController.instance!.getHint(false);
        PlayerPrefsManager.SetLang("Arabic");
        Games.ParseGameThread();
        Scenes.Load(GameScene.Name);
        LevelRun.Run(2);
        Assert.All(GameController.game.words.SelectMany(static word => word.cells), static cell => Assert.True(cell.isItHintable()));
    }

    [Fact]
    public void A_hint_takes_what_the_player_has_and_never_more() => FreshRun.Of(PayHints);

    private static void PayHints()
    {
        LevelRun.Start("English", 12);
        LevelRun.Run(4);
        var price = PlayerPrefsManager.GetHintPrice();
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
        Assert.Contains("\"levelTime\":3,", PlayerPrefsManager.GetLevelStatus());
    }

    [Fact]
    public void Notes_on_clues_are_packed_into_whole_lines()
    {
        List<ZeltaLevelTracker.WordData> notes = [new() { q = 12, d = 50, h = 1, f = 2 }, new() { q = 7, d = 3, n = 1 }];
        Assert.Equal(["12,50,1,0,2#7,3,0,1,0"], ZeltaLevelTracker.Lines(notes));
        notes = [.. Enumerable.Range(1000, 9).Select(static id => new ZeltaLevelTracker.WordData { q = id, d = 100 })];
        Assert.All(ZeltaLevelTracker.Lines(notes), static line => Assert.True(line.Length < 100 && line[^1] != '#'));
        Assert.Equal(9, ZeltaLevelTracker.Lines(notes).Sum(static line => line.Split('#').Length));
    }
}

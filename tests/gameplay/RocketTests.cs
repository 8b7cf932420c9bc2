using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>Rockets open letters at the start of a level.</summary>
public class RocketTests
{
    private static Cell[] Shown => [.. GameController.game!.words.SelectMany(static word => word.cells).Distinct().Where(static cell => cell.TextShown)];

    private static void Start(int rockets)
    {
        PlayerPrefsManager.SetRocketValue(rockets);
        PlayerPrefsManager.SetRocketTutorialValue(3);
        LevelRun.Start("English", 12);
        Assert.True(LevelRun.Until(static () => RocketController.animating, 1));
    }

    [Fact]
    public void Each_rocket_opens_a_letter_of_another_word_once_a_level() => FreshRun.Of(Volley);

    private static void Volley()
    {
        Start(rockets: 2);
        LevelRun.Run(6);
        Assert.False(RocketController.animating);
        Assert.Equal(0, PlayerPrefsManager.GetRocketValue());
        var shown = Shown.Select(static cell => (cell.x, cell.y)).ToHashSet();
        Assert.Equal(2, shown.Count);
        Assert.True(GameController.game!.words.Count(word => word.cells.Any(static cell => cell.TextShown)) >= 2);

        PlayerPrefsManager.SetRocketValue(5);
        Scenes.Load(GameScene.Name);
        LevelRun.Run(6);
        Assert.Equal(shown, Shown.Select(static cell => (cell.x, cell.y)).ToHashSet());
        Assert.Equal(5, PlayerPrefsManager.GetRocketValue());
    }

    [Fact]
    public void Rockets_on_their_way_cost_nothing_when_the_player_leaves() => FreshRun.Of(Leave);

    private static void Leave()
    {
        Start(rockets: 5);
        LevelRun.Run(2.5f);
        Scenes.Load("Menu");
        LevelRun.Run(3);
        Assert.Equal(5, PlayerPrefsManager.GetRocketValue());
        Assert.False(RocketController.animating);
    }
}

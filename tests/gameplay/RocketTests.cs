/*
 * Plays level 12 with a set stock of rockets and checks which letters open, what the flight costs
 * and how the rocket's picture turns. The test methods only hand a static method to FreshRun.Of.
 * Those methods go through Start, which writes the stock and the tutorial count before the level
 * opens and returns once the rockets are moving. After that they advance game time with
 * LevelRun.Run and read the outcome from PlayerPrefsManager and the live board.
 */
using System.Numerics;
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>Rockets open letters at the start of a level.</summary>
public class RocketTests
{
    /// <summary>
    /// A cell where two words cross is listed by both, so Distinct keeps it from counting twice.
    /// </summary>
    private static Cell[] Shown => [.. GameController.game!.words.SelectMany(static word => word.cells).Distinct().Where(static cell => cell.TextShown)];

    private static void Start(int rockets, string language = "English")
    {
        PlayerPrefsManager.SetRocketValue(rockets);
        PlayerPrefsManager.SetRocketTutorialValue(3);
        LevelRun.Start(language, 12);
        // Waiting for the launch lets callers count their seconds from it.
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

        // With new rockets in stock a second volley could fly; the same cells and the untouched
        // five prove that reloading the level fires none.
        PlayerPrefsManager.SetRocketValue(5);
        Scenes.Load(GameScene.Name);
        LevelRun.Run(6);
        Assert.Equal(shown, Shown.Select(static cell => (cell.x, cell.y)).ToHashSet());
        Assert.Equal(5, PlayerPrefsManager.GetRocketValue());
    }

    [Fact]
    public void Without_a_rule_for_the_given_rockets_as_many_fly_as_ever() => FreshRun.Of(WithoutRule);

    private static void WithoutRule()
    {
        Hub.Remote("rocket_parameters", """{"minimum_level":7,"rocket_percentages":"100,2","rocket_tutorial_count":3}""");
        Start(rockets: 5);
        LevelRun.Run(6);
        // Two of the five flew: the stock falls from 5 to 3 and the tutorial count from 3 to 1.
        Assert.Equal((3, 1), (PlayerPrefsManager.GetRocketValue(), PlayerPrefsManager.GetRocketTutorialValue()));
    }

    [Fact]
    public void Rockets_on_their_way_cost_nothing_when_the_player_leaves() => FreshRun.Of(Leave);

    private static void Leave()
    {
        Start(rockets: 5);
        // After 2.5 seconds the rockets are still under way, so a price taken at launch would
        // already show in the stock.
        LevelRun.Run(2.5f);
        Scenes.Load("Menu");
        LevelRun.Run(3);
        Assert.Equal(5, PlayerPrefsManager.GetRocketValue());
        Assert.False(RocketController.animating);
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Arabic")]
    public void A_rocket_waits_upright_and_flies_head_first(string language) => FreshRun.Of(Flight, language);

    private static void Flight(string language)
    {
        Start(1, language);
        var rocket = Stage.Find<RocketAnimController>()!.Node;
        LevelRun.Run(1);
        // The dot product of unit vectors is the cosine of their angle, so 0.95 allows about 18
        // degrees and the 0.9 below about 26.
        Assert.Equal(1, Vector2.Dot(Head(), Vector2.UnitY), 0.05f);
        // Once it moves on, the way is that of the last frame.
        Assert.True(LevelRun.Until(() => rocket.Find("Picture/Trail") is not null, 5));
        LevelRun.Run(0.1f);
        var from = rocket.Position;
        LevelRun.Run(LevelRun.Step);
        Assert.InRange(Vector2.Dot(Head(), Vector2.Normalize(rocket.Position - from)), 0.9f, 1);

        // The picture shows it pointing to its upper right corner.
        Vector2 Head() => Vector2.Normalize(rocket.Find("Picture")!.ToWorld(Vector2.One) - rocket.Find("Picture")!.Position);
    }
}

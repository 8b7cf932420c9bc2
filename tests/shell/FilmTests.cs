/*
 * Starts a level, begins the film after a set by hand and checks its length, its reaction to touch
 * and the set it leads to. Play calls Init on the controller in the scene, and UntilNextLevel runs
 * frames until a scene is loaded. Times are those handed to Stage.Frame, so a higher Clock.Scale
 * makes the film shorter in them.
 */
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>The film after a set ends on time, at the right place, and with the next level.</summary>
public class FilmTests
{
    private static SetSectionAnimationController Play()
    {
        var film = Stage.Find<SetSectionAnimationController>()!;
        film.Init();
        return film;
    }

    /// <summary>Seconds until the puzzle is loaded anew.</summary>
    private static float UntilNextLevel()
    {
        var loaded = false;
        Scenes.Loaded += _ => loaded = true;
        var time = 0f;
        // Gives up after 12 s. The time returned is then far from any that the tests expect, so a
        // film that never ends fails them.
        for (; !loaded && time < 12; time += LevelRun.Step) Stage.Frame(LevelRun.Step);
        return time;
    }

    [Theory]
    [InlineData("4 5.9")]
    [InlineData("12 6.65")]
    public void The_film_takes_its_time(string levelAndSeconds) => FreshRun.Of(Whole, levelAndSeconds);

    private static void Whole(string levelAndSeconds)
    {
        var parts = levelAndSeconds.Split(' ');
        LevelRun.Start("English", int.Parse(parts[0]));
        LevelRun.Run(1);
        Play();
        Assert.Equal(float.Parse(parts[1]), UntilNextLevel(), 0.2f);
        Assert.Equal(0, Journal.Errors);
    }

    [Fact]
    public void A_touch_hurries_the_film_but_not_before_it_begins() => FreshRun.Of(Hurried);

    private static void Hurried()
    {
        LevelRun.Start("English", 4);
        LevelRun.Run(1);
        Play();
        // A touch while the level's screen closes changes nothing, the same one later does.
        Press();
        LevelRun.Run(0.6f);
        Assert.Equal(1, Clock.Scale);
        LevelRun.Run(0.2f);
        Press();
        Assert.Equal(3, Clock.Scale);
        // The 4.95 s left at threefold speed take 1.65 s, and with 0.2 s on top about 1.85 s. The
        // speed must be back at 1 when the next level loads.
        Assert.Equal(4.95f / 3 + 0.2f, UntilNextLevel(), 0.2f);
        Assert.Equal(1, Clock.Scale);

        static void Press()
        {
            // Down and up get a frame each, so that the game sees both.
            Pointer.Down(300, 300);
            LevelRun.Run(LevelRun.Step);
            Pointer.Up(300, 300);
            LevelRun.Run(LevelRun.Step);
        }
    }

    [Theory]
    [InlineData("own progress", 4, 4, 5, "0/8")]
    [InlineData("a new section", 12, 12, 13, "0/8")]
    [InlineData("after the last level", 280, 280, 161, "0/8")]
    [InlineData("in the endless round", 168, 168, 169, "0/8")]
    [InlineData("the last level again", 280, 100, 100, "5/8")]
    [InlineData("an old set again", 4, 100, 5, "8/8")]
    [InlineData("an old section again", 28, 95, 29, "8/8")]
    public void The_next_levels_set_takes_the_screen_with_what_is_solved_of_it(string example, int played, int reached, int next, string solved) =>
        FreshRun.Of(Next, $"{played} {reached} {next}", solved, example == "in the endless round");

    /// <summary>
    /// When the level played is the one reached, it counts as solved and the progress moves on by
    /// one. Otherwise levelToOpen replays an old level and the progress stays, so 280 played with
    /// 100 reached leads back to level 100.
    /// </summary>
    private static void Next(string levels, string solved, bool endless)
    {
        var (played, reached, next) = levels.Split(' ').Select(int.Parse).ToArray() is [var a, var b, var c] ? (a, b, c) : default;
        if (played != reached) GameController.levelToOpen = played;
        LevelRun.Start("English", reached);
        LevelRun.Run(1);
        if (endless) PlayerPrefsManager.SetInfiniteLevelPlaying(1);
        if (played == reached) PlayerPrefsManager.SetLevel(reached + 1, -1);
        var film = Play();
        // Late enough for the next set to be on the screen, but before the puzzle loads, which
        // takes 5.9 s or more.
        LevelRun.Run(4.5f);
        Assert.InRange(next, film.nextSet.FirstLevel, film.nextSet.LastLevel);
        // Single also checks that exactly one set carries the magnifier.
        var current = film.Node.All<SetScript>().Single(static button => button.magnifierImage.Active);
        Assert.Equal((film.nextSet, solved), (current.set, current.magnifierImage.GetInChildren<Label>()!.Text));
        Assert.Equal(0, Journal.Errors);
    }
}

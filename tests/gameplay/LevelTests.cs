using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>Levels from their start to their end.</summary>
public class LevelTests
{
    [Fact]
    public void The_first_level_can_be_played() => FreshRun.Of(FirstLevel);

    private static void FirstLevel()
    {
        List<string> errors = [];
        Journal.Written += (level, text) => { if (level == Journal.Level.Error) errors.Add(text); };
        LevelRun.Start("English", 1);
        LevelRun.Run(3);
        LevelRun.Save("play-1");
        var words = GameController.game!.words.Count;
        for (var i = 0; i < words; i++)
        {
            Assert.True(LevelRun.Until(() => LevelRun.MaySwipe), $"word {i}: " + string.Join("\n", errors));
            LevelRun.Swipe(GameController.game.currentSelectedWord!.word);
            LevelRun.Run(0.2f);
            LevelRun.Save("play-word" + i);
        }
        Assert.Empty(errors);
        Assert.True(LevelRun.Until(() => GameController.instance!.levelFinished));
        Assert.Equal(2, PlayerPrefsManager.GetLevel());
    }
}

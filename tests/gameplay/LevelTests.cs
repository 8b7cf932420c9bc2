using System.Diagnostics;
using System.Numerics;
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
        var watch = Stopwatch.StartNew();
        for (var level = 1; level <= count; level++)
        {
            if (level > 1) Scenes.Load(GameScene.Name);
            LevelRun.Solve(CheckView);
            Assert.Equal(level + 1, PlayerPrefsManager.GetLevel());
        }
        Assert.True(watch.ElapsedMilliseconds / count < 500);
        Assert.Equal("", string.Join("\n", LevelRun.Errors));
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
            if (cell is null) continue;
            var (upper, lower) = (Place(cell.Node, 0, 1), Place(cell.Node, 1, 0));
            Assert.True(upper.Y <= Place(cards, 0, 0).Y && lower.Y >= Place(wheel, 0, 1).Y, $"Level {GameController.game!.id} leaves its board");
            Assert.True(Math.Max(Math.Abs(upper.X), Math.Abs(lower.X)) * Stage.UnitsPerWorld <= Stage.Size.X / 2, $"Level {GameController.game!.id} is too wide");
        }
    }

    private static Vector2 Place(Node node, float x, float y) => node.ToWorld(node.Size * (new Vector2(x, y) - node.Pivot));
}

using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>What newcomers are told, when, and how it ends.</summary>
public class TutorialTests
{
    private static bool Done(MainTutorialController.Tutorials tutorial) => PlayerPrefsManager.GetTutorialDone((int)tutorial);

    private static bool Explaining => PopupManager.instance.IsTutorialActive();

    private static bool Dimmed => PopupManager.instance.fadePanel is { Active: true };

    private static void Tap(Node node)
    {
        var place = Pointer.ToPixels(node.ToWorld(node.Size * (new System.Numerics.Vector2(0.5f) - node.Pivot)));
        Pointer.Down(place.X, place.Y);
        LevelRun.Run(0.05f);
        Pointer.Up(place.X, place.Y);
        LevelRun.Run(0.05f);
    }

    [Fact]
    public void The_first_level_shows_how_a_word_is_swiped() => FreshRun.Of(FirstWord);

    private static void FirstWord()
    {
        LevelRun.Start("English", 1, newcomer: true);
        LevelRun.Run(0.4f);
        Assert.False(Explaining);
        Assert.True(LevelRun.Until(static () => Explaining, 2));
        Assert.True(Done(MainTutorialController.Tutorials.BasicTutorial));
        var wheel = v2Gameplay.WheelController.instance!;
        Assert.False(wheel.shuffleEnabled);

        // The hand visits the word's letters in their order.
        var word = GameController.game!.currentSelectedWord!.word;
        var hand = wheel.Node.Find("TutorialHand")!;
        foreach (var letter in word)
            Assert.True(LevelRun.Until(() => wheel.letters.Any(one => one.l == letter.ToString() && System.Numerics.Vector2.Distance(one.Position, hand.Position) < 0.01f), 5), $"{letter} of {word}");

        // A wrong word changes nothing, the right one ends it.
        LevelRun.Swipe(word[..2]);
        LevelRun.Run(1);
        Assert.True(Explaining && Dimmed);
        LevelRun.Swipe(word);
        LevelRun.Run(1.5f);
        Assert.False(Explaining || Dimmed || GameController.instance!.tutorialControl);
        Assert.True(wheel.shuffleEnabled);
        Assert.All(v2Gameplay.BoardController.instance!.cellHolder.Children, static cell => Assert.Null(cell.Layer));
    }
}

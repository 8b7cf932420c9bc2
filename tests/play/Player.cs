using System.Numerics;
using Lumo;
using v2Gameplay;

/// <summary>
/// Someone who plays on: reads the screen from inside the game and decides what to do next, as a newcomer would. Taps the
/// honey button, does what a tutorial points at, swipes the answer, and now and then tries one of the boosters.
/// </summary>
internal sealed class Player
{
    /// <summary>What to try, one thing a level.</summary>
    private static readonly Func<Node?>[] Curiosities =
    [
        static () => null,
        static () => GameplayComponentHolder.instance!.hintButton.Node,
        static () => ObjectHolder.instance!.newShuffleButton,
        static () => GameplayComponentHolder.instance!.hammerButton.Node,
        static () => ObjectHolder.instance!.questionViewerButton,
    ];

    /// <summary>The last level in which something was tried.</summary>
    private int _satisfied;

    private Step? _curiosity;

    /// <param name="Screen">What is seen, in a few words that can be a file's name.</param>
    /// <param name="Places">Pixels: one to tap, or those of the answer's letters.</param>
    public sealed record Step(string Screen, params Vector2[] Places)
    {
        public bool Same(Step? other) => other is not null && Screen == other.Screen && Places.SequenceEqual(other.Places);
    }

    /// <summary>Called between two frames; none: there is nothing to do but wait.</summary>
    public Step? Next()
    {
        if (Scenes.Root?.Parent?.Parent is not { } everything) return null;
        if (AdRun.Showing is { } ad) return ad.Finished ? Tap(ad.CloseButton) : null;
        if (Find(static button => button is not PriceButton && button.Style?.Face.Fill == Look.Primary.Face.Fill) is { } honey) return Tap(honey.Node);
        if (Scenes.Active == GameScene.Name)
        {
            if (ObjectHolder.instance!.hintFadePanel!.Active) return Strike();
            if (PopupManager.instance.IsTutorialActive() && Find(static button => button.Node.Layer > DrawOrder.Dim || button.Node.Name == "GotIt") is { } shown) return Tap(shown.Node);
            if (v2Gameplay.WheelController.instance!.letters is [var letter, ..] && OnTop(letter.Node)) return LevelRun.MaySwipe || MainTutorialController.instance!.wordTutorialOpen ? Play() : null;
        }
        // Whatever covers the game can be closed; the way out of the level is none.
        return Find(static button => button.LineIcon is "close" or "back" && button != GameplayComponentHolder.instance?.backButton) is { } close ? Tap(close.Node) : null;

        Button? Find(Predicate<Button> wanted) => everything.All<Button>()
            .FirstOrDefault(button => button.Live && button.Usable && button is not BrioButton { interactable: false } && wanted(button) && OnTop(button.Node));
    }

    /// <summary>The player has done it.</summary>
    public void Did(Step step)
    {
        if (step.Same(_curiosity)) _satisfied = PlayerPrefsManager.GetLevel();
    }

    /// <summary>What stands on the screen while there is nothing to do.</summary>
    public static string Waiting()
    {
        if (AdRun.Showing is not null) return "Ad";
        if (Scenes.Active != GameScene.Name) return Scenes.Active;
        if (Stage.Find<SetSectionAnimationController>() is { Live: true }) return "Film";
        return GameController.instance!.levelFinished ? "Level end" : "Level";
    }

    private Step? Play()
    {
        if (BonusWordController.instance.bonusWordButton is { Live: true } ring && ring.IsReadyRewardCollect() && OnTop(ring.Node)) return Tap(ring.Node);
        var level = PlayerPrefsManager.GetLevel();
        if (_satisfied != level && GameController.instance!.LeftWordCount() < GameController.game!.words.Count
            && Curiosities[level % Curiosities.Length]() is { ActiveInHierarchy: true } curious && OnTop(curious)) return _curiosity = Tap(curious);
        // The board is looked at when it is half full.
        var half = 2 * GameController.instance!.LeftWordCount() <= GameController.game!.words.Count;
        return new(half ? $"Level {level}" : "Level", LevelRun.Way(GameController.game!.currentSelectedWord!.word));
    }

    /// <summary>The hammer waits for a letter.</summary>
    private static Step? Strike() =>
        v2Gameplay.BoardController.instance!.cellHolder.All<Cell>().FirstOrDefault(static cell => cell.isItHintable()) is { } cell ? new("Hammer", Middle(cell.bg)) : null;

    private static Step Tap(Node node) => new($"{Scenes.Active} {node.Parent?.Name} {node.Name}", Middle(node));

    public static Vector2 Middle(Node node) => Pointer.ToPixels(Centre(node));

    private static Vector2 Centre(Node node) => node.ToWorld(node.Size * (new Vector2(0.5f) - node.Pivot));

    /// <summary>It is seen, and a finger in its middle would touch it or what it stands on.</summary>
    public static bool OnTop(Node node)
    {
        for (var up = node; up is not null; up = up.Parent)
            if (up.Alpha < 0.9f) return false;
        return CanBeHit(node);
    }

    /// <summary>The same for a node that may still be fading in or out.</summary>
    public static bool CanBeHit(Node node)
    {
        // Buttons wait beyond the screen's edges, where no dim reaches.
        if (Middle(node) is var middle && middle != Vector2.Clamp(middle, Vector2.Zero, Stage.Pixels)) return false;
        var top = TouchMap.Topmost(Centre(node));
        for (var up = top; up is not null; up = up.Parent)
            if (up == node) return true;
        return top is not null && node.GetInParents<v2Gameplay.WheelController>() is { } wheel && top == wheel.Node;
    }
}

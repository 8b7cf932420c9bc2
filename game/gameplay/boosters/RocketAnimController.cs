using System.Collections;
using System.Numerics;
using Lumo;
using SkiaSharp;
using v2Gameplay;

/// <summary>One rocket: it takes off from its button, zigzags to a cell and opens its letter.</summary>
public sealed class RocketAnimController(RocketColor rocketColor) : Component
{
    public const float Side = 84;

    /// <summary>The picture's head points up to the right; a waiting rocket points up, a flying one leads with its left side.</summary>
    private const float Upright = 45, HeadFirst = 135;

    /// <summary>Layout units that it crouches before it takes off.</summary>
    private const float Crouch = 15;

    private const float LiftStep = 0.25f;

    private static readonly SoundSource Flight = new(Sound.Load("sounds/rocket-flies"));

    private readonly Picture rocketImage = new("icons/colour/rocket" + rocketColor switch
    {
        RocketColor.Blue => "-blue",
        RocketColor.Purple => "-purple",
        _ => "",
    })
    { Mirrors = true };

    private Node _picture = null!;

    private SKColor Smoke => rocketColor switch
    {
        RocketColor.Blue => new(0xFF4F8DF5),
        RocketColor.Purple => new(0xFF9B6BF0),
        _ => new(0xFFF2555A),
    };

    protected override void OnBuild()
    {
        Node.Add(new Node("Picture", Rect.Fill) { rocketImage }.Out(out _picture));
        _picture.Rotation = Upright;
        rocketImage.Colour = SKColors.White.Faded(0);
    }

    public void Show(float seconds) => rocketImage.FadeTo(1, seconds);

    public void RocketCreateAnim(Cell cell) => StartRoutine(RocketStartAnim(cell));

    private IEnumerator RocketStartAnim(Cell cell)
    {
        Show(0.1f);
        yield return Wait.Seconds(0.5f);
        var place = Node.LocalPosition;
        yield return Node.MoveLocalTo(place - new Vector2(0, Crouch), LiftStep);
        yield return Node.MoveLocalTo(place with { Y = 0 }, LiftStep);
        foreach (var card in v2Gameplay.BoardController.questionManager!.questionCards) card.CheckBigCellWord();
        yield return RocketFlyAnim(cell);
    }

    private IEnumerator RocketFlyAnim(Cell cell)
    {
        var goal = cell.bg.Position;
        _picture.Rotation = HeadFirst;
        _picture.Add(new Node("Trail", Rect.Centre(10, 10)) { new Trail(Smoke, 26, 0.5f) });
        StandartAnims.RocketScience(Node, goal);
        if (PlayerPrefsManager.GetSoundEffects() == 1)
        {
            Flight.Pan = Math.Clamp(goal.X / 1.5f, -1, 1);
            Flight.Play();
        }
        yield return Wait.Seconds(0.5f);
        rocketImage.FadeTo(0, 0.08f);
        yield return Wait.Seconds(0.08f);
        Land(cell);
        yield return Wait.Seconds(0.5f);
        Node.Destroy();
    }

    private void Land(Cell cell)
    {
        // Not into the cell, which may go back to its pool before the sparks are gone.
        Node.SetParent(v2Gameplay.BoardController.instance!.cellHolder, true);
        Burst(Smoke, 18);
        Burst(Look.Gold.Top, 14);
        VibrationManager.CurrencyUseVibrate();
        // The player may have been quicker: then there is nothing left to open.
        if (!cell.found)
        {
            SaveLoad.instance!.AddHint(cell.square, GameController.game!);
            Movements.instance.executeWithDelay(() =>
            {
                if (cell.found) return;
                cell.enableHint();
                cell.EnableSelectionStroke(0.1f, isBlurOn: false);
            }, 0.1f);
        }
        PlayerPrefsManager.DecreaseRocket("normal", 1, FreeHintType.RocketHint, requireLogging: true);
        if (PlayerPrefsManager.GetRocketTutorialValue() is > 0 and var left) PlayerPrefsManager.SetRocketTutorialValue(left - 1);
    }

    private void Burst(SKColor colour, int count)
    {
        var sparks = new Particles(count) { StartColour = colour, Life = new(0.25f, 0.5f), Size = new(6, 16), Speed = new(80, 300), Pull = new(0, -300) };
        Node.Add(new Node("Sparks", Rect.Centre(20, 20)) { sparks });
        sparks.Burst(count);
    }
}

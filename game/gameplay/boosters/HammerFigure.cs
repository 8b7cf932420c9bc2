using System.Numerics;
using Lumo;

/// <summary>The hammer over a cell: it swings up and strikes.</summary>
public static class HammerFigure
{
    /// <summary>Game seconds from its appearance to the blow.</summary>
    public const float BlowAt = 1.9f;

    /// <summary>How much larger than its cell it is.</summary>
    private const float Size = 1.8f;

    /// <summary>Its handle's end, round which it swings, in the picture; and where that is held so that the blow hits the cell's middle.</summary>
    private static readonly Vector2 Grip = new(0.86f, 0.14f), Held = new(0.62f, -0.5f);

    /// <summary>It holds itself at the side of the cell that has more room.</summary>
    public static void Strike(Node cell, float side)
    {
        var size = side * Size;
        var place = Rect.Centre(size, size) with { Pivot = Grip, Position = Held * size };
        var picture = new Node("Hammer", place) { new Picture("icons/colour/hammer") { Mirrors = true } };
        var figure = new Node("HammerFigure", Rect.Centre(0, 0)) { picture };
        figure.Layer = DrawOrder.Hammer;
        figure.TakesTouches = false;
        cell.Add(figure);
        if (figure.Position.X > 0 != figure.Mirrored) figure.Scale = new(-1, 1);
        (picture.Alpha, picture.Rotation) = (0, -20);
        new Sequence(figure)
            .At(0, picture.FadeTo(1, 0.25f))
            .At(0.3f, picture.RotateTo(-60, 1.2f).Ease(Ease.InOutSine))
            .At(BlowAt - 0.14f, picture.RotateTo(12, 0.14f).Ease(Ease.InCubic))
            .At(BlowAt, picture.RotateTo(-14, 0.3f))
            .At(BlowAt + 0.4f, picture.FadeTo(0, 0.3f))
            .Then(figure.Destroy);
    }
}

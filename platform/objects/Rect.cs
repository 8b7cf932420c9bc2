using System.Numerics;

namespace Lumo;

/// <summary>
/// Where a node stands in its parent: anchors as shares of the parent's size, pivot as a share of its own,
/// position of the pivot from the anchors, and size beyond what the anchors span. Layout units, y up.
/// </summary>
public readonly record struct Rect(Vector2 AnchorMin, Vector2 AnchorMax, Vector2 Pivot, Vector2 Position, Vector2 SizeDelta)
{
    /// <summary>The screen that all designs are drawn for.</summary>
    public static readonly Vector2 Design = new(750, 1336);

    private static readonly Vector2 Middle = new(0.5f, 0.5f);

    /// <summary>The whole parent.</summary>
    public static Rect Fill => new(Vector2.Zero, Vector2.One, Middle, Vector2.Zero, Vector2.Zero);

    /// <summary>A part of the parent, by shares of its width and height, y up.</summary>
    public static Rect Between(float left, float bottom, float right, float top) => new(new(left, bottom), new(right, top), Middle, Vector2.Zero, Vector2.Zero);

    /// <summary>A fixed size round the parent's centre, moved by x and y.</summary>
    public static Rect Centre(float width, float height, float x = 0, float y = 0) =>
        new(Middle, Middle, Middle, new(x, y), new(width, height));

    /// <summary>Across the parent's top edge.</summary>
    public static Rect Top(float height) => new(new(0, 1), new(1, 1), new(0.5f, 1), Vector2.Zero, new(0, height));

    /// <summary>Across the parent's bottom edge.</summary>
    public static Rect Bottom(float height) => new(new(0, 0), new(1, 0), new(0.5f, 0), Vector2.Zero, new(0, height));

    /// <summary>Down the parent's left edge.</summary>
    public static Rect Left(float width) => new(new(0, 0), new(0, 1), new(0, 0.5f), Vector2.Zero, new(width, 0));

    /// <summary>Down the parent's right edge.</summary>
    public static Rect Right(float width) => new(new(1, 0), new(1, 1), new(1, 0.5f), Vector2.Zero, new(width, 0));

    /// <summary>x and y from the parent's top left corner, y down: the way designs are measured. The pivot is the centre.</summary>
    public static Rect At(float x, float y, float width, float height) =>
        new(new(0, 1), new(0, 1), Middle, new(x + width / 2, -y - height / 2), new(width, height));

    /// <summary>A place in the 750 × 1336 design that stays with the screen's middle when there is more room.</summary>
    public static Rect OnScreen(float x, float y, float width, float height) => Screen(x, y, width, height, 0.5f);

    /// <summary>A place in the 750 × 1336 design that stays with the screen's top edge.</summary>
    public static Rect OnScreenTop(float x, float y, float width, float height) => Screen(x, y, width, height, 1);

    /// <summary>A place in the 750 × 1336 design that stays with the screen's bottom edge.</summary>
    public static Rect OnScreenBottom(float x, float y, float width, float height) => Screen(x, y, width, height, 0);

    private static Rect Screen(float x, float y, float width, float height, float edge) =>
        new(new(0.5f, edge), new(0.5f, edge), Middle,
            new(x + width / 2 - Design.X / 2, Design.Y * (1 - edge) - y - height / 2), new(width, height));

    /// <summary>The same place, smaller by a margin on the sides that the anchors stretch, moved inward on the others.</summary>
    public Rect Inset(float margin)
    {
        var size = SizeDelta;
        var position = Position;
        if (AnchorMin.X != AnchorMax.X) size.X -= 2 * margin;
        else position.X += AnchorMin.X == 0 ? margin : AnchorMin.X == 1 ? -margin : 0;
        if (AnchorMin.Y != AnchorMax.Y) size.Y -= 2 * margin;
        else position.Y += AnchorMin.Y == 0 ? margin : AnchorMin.Y == 1 ? -margin : 0;
        return this with { SizeDelta = size, Position = position };
    }

    /// <summary>The same rectangle moved.</summary>
    public Rect Moved(float x, float y) => this with { Position = Position + new Vector2(x, y) };

    /// <summary>The same rectangle held at another pivot, without moving it.</summary>
    public Rect PivotedAt(float x, float y)
    {
        var pivot = new Vector2(x, y);
        return this with { Pivot = pivot, Position = Position + (pivot - Pivot) * SizeDelta };
    }
}

using System.Numerics;

namespace Lumo;

/// <summary>Children side by side: what <see cref="Row"/> and <see cref="Column"/> share.</summary>
public abstract class Strip(bool across) : Layout, IContent
{
    /// <summary>Room between two children.</summary>
    public float Gap { get; set; }

    public Inset Padding { get; set; }

    /// <summary>Where the children stand when there is room left: 0 at the start, 0.5 in the middle, 1 at the end.</summary>
    public float Along { get; set; }

    /// <summary>Where each child stands between the two sides.</summary>
    public float Across { get; set; } = 0.5f;

    /// <summary>Each child is pulled from side to side.</summary>
    public bool Stretch { get; set; }

    public Vector2 Measure(float maxWidth)
    {
        var (length, thickness, count) = (0f, 0f, 0);
        foreach (var child in Node.Children)
        {
            if (!Counts(child)) continue;
            var size = child.Size;
            if (child.Get<Grow>() is null) length += LengthOf(size);
            thickness = Math.Max(thickness, ThicknessOf(size));
            count++;
        }
        length += Gap * Math.Max(0, count - 1);
        return (across ? new Vector2(length, thickness) : new(thickness, length)) + new Vector2(Padding.Width, Padding.Height);
    }

    protected internal override void Arrange()
    {
        var size = Node.Size;
        var inner = size - new Vector2(Padding.Width, Padding.Height);
        var left = LengthOf(inner) - LengthOf(Measure(size.X) - new Vector2(Padding.Width, Padding.Height));
        var shares = 0f;
        var children = Node.Children;
        for (var i = 0; i < children.Count; i++)
            if (Counts(children[i]) && children[i].Get<Grow>() is { } grow) shares += grow.Share;
        // The start is the left or upper end.
        var place = (across ? Padding.Left : Padding.Top) + (shares > 0 ? 0 : Math.Max(0, left) * Along);
        for (var i = 0; i < children.Count; i++)
        {
            var child = children[i];
            if (!Counts(child)) continue;
            var own = child.Size;
            var length = LengthOf(own);
            if (child.Get<Grow>() is { } grow) length = Math.Max(0, left) * grow.Share / shares;
            var thickness = Stretch ? ThicknessOf(inner) : ThicknessOf(own);
            var side = (across ? Padding.Top : Padding.Left) + (ThicknessOf(inner) - thickness) * Across;
            var room = across ? new Vector2(length, thickness) : new(thickness, length);
            Put(child, across ? place : side, across ? side : place, room);
            place += length + Gap;
        }
    }

    /// <summary>Stands a child at a distance from the upper left corner.</summary>
    internal static void Put(Node child, float x, float y, Vector2 size)
    {
        var pivot = child.Pivot;
        child.Rect = new(new(0, 1), new(0, 1), pivot, new(x + size.X * pivot.X, -y - size.Y * (1 - pivot.Y)), size);
    }

    internal static bool Counts(Node child) => child.Active && child.Get<Free>() is null;

    private float LengthOf(Vector2 size) => across ? size.X : size.Y;

    private float ThicknessOf(Vector2 size) => across ? size.Y : size.X;
}

using System.Numerics;
using SkiaSharp;

namespace Lumo;

/// <summary>Draws the tree: parents before children, then the objects with layers of their own by their order.</summary>
internal static class Painter
{
    private static readonly List<(int Order, int Number, Node Node)> Layers = [];

    private static readonly SKRoundRect ClipShape = new();
    private static readonly SKPaint Group = new();

    /// <summary>How far parts may stand over a row of a list before they vanish with it at the list's edge.</summary>
    private const float Overhang = 400;

    private static Node? _first;
    private static Node? _last;
    private static bool _over;
    private static int _clips;

    /// <param name="before">The picture ends where this node would be drawn.</param>
    public static void Paint(SKCanvas canvas, Node root, Node? before = null)
    {
        (_last, _over, _clips) = (before, false, 0);
        Layers.Clear();
        Collect(root);
        Layers.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Number.CompareTo(b.Number));
        canvas.Save();
        canvas.Scale(Stage.PixelScale);
        canvas.Translate(Stage.Size.X / 2, Stage.Size.Y / 2);
        var cover = before is null ? Cover(root) : null;
        var below = 0;
        for (; below < Layers.Count && Layers[below].Order < 0; below++)
            if (cover is null) PaintLayer(canvas, Layers[below].Node);
        _first = cover;
        PaintNode(canvas, root, root.Size, 1);
        _first = null;
        for (; below < Layers.Count; below++) PaintLayer(canvas, Layers[below].Node);
        canvas.Restore();
        _last = null;
    }

    public static void PaintAlone(SKCanvas canvas, Node node)
    {
        (_last, _over, _clips) = (null, false, 0);
        canvas.Save();
        var (size, place) = (node.Size, node.LocalPosition);
        // Wherever it stands: its rectangle begins in the corner.
        canvas.Translate(size.X * node.Pivot.X - place.X, size.Y * (1 - node.Pivot.Y) + place.Y);
        PaintNode(canvas, node, size, 1);
        canvas.Restore();
    }

    private static void Collect(Node node)
    {
        if (!node.Active) return;
        if (node.Layer is { } order) Layers.Add((order, Layers.Count, node));
        var children = node.Children;
        for (var i = 0; i < children.Count; i++) Collect(children[i]);
    }

    /// <summary>The last node that hides all before it, if there is one.</summary>
    private static Node? Cover(Node node)
    {
        if (!node.Active || node.Layer is not null || node.Alpha < 1) return null;
        for (var i = node.Children.Count - 1; i >= 0; i--)
            if (Cover(node.Children[i]) is { } found) return found;
        return node.Covers ? node : null;
    }

    private static bool Holds(Node node, Node below)
    {
        for (var up = below.Parent; up is not null; up = up.Parent)
            if (up == node) return true;
        return false;
    }

    private static void PaintLayer(SKCanvas canvas, Node node)
    {
        var alpha = 1f;
        for (var child = node; child.Parent is not null && !child.IgnoresParentAlpha; child = child.Parent) alpha *= child.Parent.Alpha;
        canvas.Save();
        if (node.Parent is not null) canvas.Concat(Flipped(node.Parent.ScreenMatrix));
        PaintNode(canvas, node, node.Size, alpha);
        canvas.Restore();
    }

    private static void PaintNode(SKCanvas canvas, Node node, Vector2 size, float alpha)
    {
        _over |= node == _last;
        if (_over) return;
        if (node == _first) _first = null;
        var hidden = _first is not null;
        if (hidden && !Holds(node, _first!)) return;
        alpha = node.IgnoresParentAlpha ? node.Alpha : alpha * node.Alpha;
        if (alpha <= 0.001f && !AnyIgnoresAlpha(node)) return;
        canvas.Save();
        canvas.Concat(Flipped(node.LocalMatrix));
        // Visuals draw from the upper left corner, y down; children stand round the pivot, y up.
        var left = -size.X * node.Pivot.X;
        var top = -size.Y * (1 - node.Pivot.Y);
        var place = new SKRect(left, top, left + size.X, top + size.Y);
        if (_clips > 0 && canvas.QuickReject(SKRect.Inflate(place, Overhang, Overhang)))
        {
            canvas.Restore();
            return;
        }
        if (node.Clip is { } radius)
        {
            _clips++;
            ClipShape.SetRect(place, radius, radius);
            canvas.ClipRoundRect(ClipShape, SKClipOperation.Intersect, antialias: true);
        }
        // Parts that lie on each other fade as one: else the lower ones would show through.
        var grouped = alpha < 1 && Parts(node) > 1 && !AnyIgnoresAlpha(node);
        if (grouped)
        {
            var bounds = SKRect.Empty;
            Extend(ref bounds, node, Matrix3x2.Identity);
            Group.Color = SKColors.White.Faded(alpha);
            canvas.SaveLayer(bounds, Group);
            alpha = 1;
        }
        canvas.Translate(left, top);
        var components = node.Components;
        for (var i = 0; i < components.Count && !hidden; i++)
            if (components[i] is Visual { Enabled: true } visual)
                Draw(visual, canvas, size, alpha);
        canvas.Translate(-left, -top);
        var children = node.Children;
        for (var i = 0; i < children.Count; i++)
        {
            var child = children[i];
            if (child.Active && child.Layer is null) PaintNode(canvas, child, child.Size, alpha);
        }
        if (grouped) canvas.Restore();
        if (node.Clip is not null) _clips--;
        canvas.Restore();
    }

    /// <summary>How many visuals are drawn here and below, counted up to two.</summary>
    private static int Parts(Node node)
    {
        var parts = 0;
        var components = node.Components;
        for (var i = 0; i < components.Count && parts < 2; i++)
            if (components[i] is Visual { Enabled: true }) parts++;
        var children = node.Children;
        for (var i = 0; i < children.Count && parts < 2; i++)
            if (children[i].Active && children[i].Layer is null) parts += Parts(children[i]);
        return parts;
    }

    /// <summary>Extends a rectangle, y down, by all that a node and those below it draw.</summary>
    private static void Extend(ref SKRect bounds, Node node, Matrix3x2 toGroup)
    {
        var size = node.Size;
        var components = node.Components;
        for (var i = 0; i < components.Count; i++)
        {
            if (components[i] is not Visual { Enabled: true } visual) continue;
            var reach = visual.Reach;
            var place = new SKRect(-size.X * node.Pivot.X - reach, -size.Y * (1 - node.Pivot.Y) - reach, size.X * (1 - node.Pivot.X) + reach, size.Y * node.Pivot.Y + reach);
            place = Flipped(toGroup).MapRect(place);
            bounds = bounds.IsEmpty ? place : SKRect.Union(bounds, place);
        }
        var children = node.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i].Active && children[i].Layer is null) Extend(ref bounds, children[i], children[i].LocalMatrix * toGroup);
    }

    private static void Draw(Visual visual, SKCanvas canvas, Vector2 size, float alpha)
    {
        var saved = canvas.SaveCount;
        try
        {
            visual.Draw(canvas, size.X, size.Y, alpha);
        }
        catch (Exception error)
        {
            // It would fail in every frame: the others are drawn without it.
            Journal.Error($"Drawing {visual.GetType().Name} on {visual.Node}", error);
            visual.Enabled = false;
            canvas.RestoreToCount(saved);
        }
    }

    private static bool AnyIgnoresAlpha(Node node)
    {
        var children = node.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i].IgnoresParentAlpha || AnyIgnoresAlpha(children[i])) return true;
        return false;
    }

    // The tree's y goes up, the canvas's down: the same matrix seen from the other side.
    private static SKMatrix Flipped(Matrix3x2 m) => new(m.M11, -m.M21, m.M31, -m.M12, m.M22, -m.M32, 0, 0, 1);
}

using System.Numerics;
using SkiaSharp;

namespace Lumo;

/// <summary>Draws the tree: parents before children, then the objects with layers of their own by their order.</summary>
internal static class Painter
{
    private static readonly List<(int Order, int Number, Node Node)> Layers = [];

    private static Node? _leftOut;

    /// <param name="without">A node that is left out with all below it.</param>
    public static void Paint(SKCanvas canvas, Node root, Node? without = null)
    {
        _leftOut = without;
        Layers.Clear();
        Collect(root);
        Layers.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Number.CompareTo(b.Number));
        canvas.Save();
        canvas.Scale(Stage.PixelScale);
        canvas.Translate(Stage.Size.X / 2, Stage.Size.Y / 2);
        var below = 0;
        for (; below < Layers.Count && Layers[below].Order < 0; below++) PaintLayer(canvas, Layers[below].Node);
        PaintNode(canvas, root, root.Size, 1);
        for (; below < Layers.Count; below++) PaintLayer(canvas, Layers[below].Node);
        canvas.Restore();
    }

    public static void PaintAlone(SKCanvas canvas, Node node)
    {
        canvas.Save();
        var (size, place) = (node.Size, node.LocalPosition);
        // Wherever it stands: its rectangle begins in the corner.
        canvas.Translate(size.X * node.Pivot.X - place.X, size.Y * (1 - node.Pivot.Y) + place.Y);
        PaintNode(canvas, node, size, 1);
        canvas.Restore();
    }

    private static void Collect(Node node)
    {
        if (!node.Active || node == _leftOut) return;
        if (node.Layer is { } order) Layers.Add((order, Layers.Count, node));
        var children = node.Children;
        for (var i = 0; i < children.Count; i++) Collect(children[i]);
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
        alpha = node.IgnoresParentAlpha ? node.Alpha : alpha * node.Alpha;
        if (alpha <= 0.001f && !AnyIgnoresAlpha(node)) return;
        canvas.Save();
        canvas.Concat(Flipped(node.LocalMatrix));
        // Visuals draw from the upper left corner, y down; children stand round the pivot, y up.
        var left = -size.X * node.Pivot.X;
        var top = -size.Y * (1 - node.Pivot.Y);
        if (node.Clip is { } radius)
            canvas.ClipRoundRect(new SKRoundRect(new SKRect(left, top, left + size.X, top + size.Y), radius), antialias: true);
        canvas.Translate(left, top);
        var components = node.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is Visual { Enabled: true } visual)
                Draw(visual, canvas, size, alpha);
        canvas.Translate(-left, -top);
        var children = node.Children;
        for (var i = 0; i < children.Count; i++)
        {
            var child = children[i];
            if (child.Active && child.Layer is null && child != _leftOut) PaintNode(canvas, child, child.Size, alpha);
        }
        canvas.Restore();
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

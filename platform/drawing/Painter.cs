using SkiaSharp;

namespace Lumo;

/// <summary>Draws the tree: parents before children, then the objects with layers of their own by their order.</summary>
internal static class Painter
{
    private static readonly Areas Changed = new();
    private static readonly Stills Stills = new();
    private static readonly KeptGround Ground = new();
    private static Sketch? _free;
    private static Sketch _shown = new();
    private static Sketch _spare = new();

    /// <param name="before">The picture ends where this node would be drawn.</param>
    public static void Paint(SKCanvas canvas, Node root, Node? before = null)
    {
        // One that draws may itself have something drawn.
        var sketch = _free ?? new();
        _free = null;
        sketch.Take(root, before);
        sketch.Draw(canvas);
        sketch.Clear();
        _free = sketch;
    }

    public static void PaintAlone(SKCanvas canvas, Node node)
    {
        var sketch = new Sketch();
        sketch.TakeAlone(node);
        sketch.Draw(canvas);
    }

    /// <summary>Brings the picture that was painted by the last call up to date; false if it was.</summary>
    /// <param name="all">The canvas doesn't hold that picture.</param>
    public static bool Renew(SKCanvas canvas, Node root, bool all)
    {
        var old = _shown;
        (_shown, _spare) = (_spare, _shown);
        _shown.Take(root);
        Changed.Clear();
        _shown.Compare(old, Changed);
        old.Clear();
        if (all)
        {
            Stills.Clear();
            Ground.Clear();
            Changed.Clear();
            Changed.Add(new(0, 0, Stage.Pixels.X, Stage.Pixels.Y));
        }
        _shown.Compare(Stills);
        if (!all) Ground.Follow(_shown, Changed, canvas);
        for (var i = 0; i < Changed.Count; i++)
        {
            canvas.Save();
            canvas.ClipRect(Changed[i]);
            Ground.Draw(canvas);
            _shown.Draw(canvas, Changed[i], from: Ground.Layers);
            canvas.Restore();
        }
        return Changed.Count > 0;
    }
}

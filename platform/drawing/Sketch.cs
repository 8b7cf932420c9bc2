using System.Numerics;
using SkiaSharp;

namespace Lumo;

/// <summary>
/// A picture before it is drawn: its visuals in order, each with its place, between the starts and ends of clips and groups.
/// Compared with an older one it tells what has to be drawn anew.
/// </summary>
internal sealed class Sketch
{
    private enum Kind : byte { Visual, Clip, Group, End }

    private struct Part
    {
        public Kind Kind;
        public Visual? Visual;
        public int Version;

        /// <summary>From its own space, y down from the upper left corner, to pixels.</summary>
        public Matrix3x2 Place;
        public Vector2 Size;

        /// <summary>The opacity; a clip's corner radius.</summary>
        public float Value;

        /// <summary>One number for all clips and groups round it.</summary>
        public int Within;

        /// <summary>The pixels that it may touch.</summary>
        public SKRect Bounds;

        /// <summary>Where the clip or group ends.</summary>
        public int End;

        /// <summary>The visual looked the same in the last frame.</summary>
        public bool Rests;

        /// <summary>A group that was the same in the last frame.</summary>
        public Stills.Still? Still;

        public readonly bool LooksLike(in Part other) =>
            Version == other.Version && Place == other.Place && Size == other.Size && Value == other.Value && Within == other.Within && Bounds == other.Bounds;
    }

    /// <summary>How far parts may stand over a row of a list before they vanish with it at the list's edge.</summary>
    private const float Overhang = 400;

    /// <summary>The share of the screen's width from which a part may belong to the ground.</summary>
    private const float Wide = 0.98f;

    private static readonly List<(int Order, int Number, Node Node)> Layers = [];
    private static readonly SKRoundRect Round = new();
    private static readonly SKPaint Fading = new();

    private Part[] _parts = new Part[256];
    private int _count;
    private Matrix3x2 _toPixels;
    private Node? _last;
    private bool _over;
    private SKRect _seen;

    /// <summary>What is seen above the room that the stage leaves free.</summary>
    private SKRect _stage;

    private int _within;
    private int _clips;

    // ---- taking it ---------------------------------------------------------------------------------------------

    /// <summary>Takes the whole stage.</summary>
    /// <param name="before">The picture ends where this node would be drawn.</param>
    public void Take(Node root, Node? before = null)
    {
        var (scale, pixels) = (Stage.PixelScale, Stage.Pixels);
        var height = pixels.Y * (1 - Stage.BottomRoom);
        Begin(new(scale, 0, 0, -scale, pixels.X / 2, height / 2), new(0, 0, pixels.X, pixels.Y), before);
        _stage.Bottom = height;
        Layers.Clear();
        Collect(root);
        Layers.Sort(static (a, b) => a.Order != b.Order ? a.Order.CompareTo(b.Order) : a.Number.CompareTo(b.Number));
        var next = 0;
        for (; next < Layers.Count && Layers[next].Order < 0; next++) AddLayer(Layers[next].Node);
        Add(root, root.Size, _toPixels, 1);
        for (; next < Layers.Count; next++) AddLayer(Layers[next].Node);
    }

    /// <summary>Takes one node, wherever it stands: its rectangle begins in the corner.</summary>
    public void TakeAlone(Node node)
    {
        var (size, place) = (node.Size, node.LocalPosition);
        Begin(new(1, 0, 0, -1, size.X * node.Pivot.X - place.X, size.Y * (1 - node.Pivot.Y) + place.Y), new(-1e6f, -1e6f, 1e6f, 1e6f), null);
        Add(node, size, _toPixels, 1);
    }

    /// <summary>Lets go of all visuals.</summary>
    public void Clear()
    {
        Array.Clear(_parts, 0, _count);
        _count = 0;
    }

    private void Begin(Matrix3x2 toPixels, SKRect seen, Node? before)
    {
        Clear();
        (_toPixels, _seen, _last, _over, _within, _clips) = (toPixels, seen, before, false, 0, 0);
        _stage = seen;
    }

    private static void Collect(Node node)
    {
        if (!node.Active) return;
        if (node.Layer is { } order) Layers.Add((order, Layers.Count, node));
        var children = node.Children;
        for (var i = 0; i < children.Count; i++) Collect(children[i]);
    }

    private void AddLayer(Node node)
    {
        var alpha = 1f;
        for (var child = node; child.Parent is not null && !child.IgnoresParentAlpha; child = child.Parent) alpha *= child.Parent.Alpha;
        Add(node, node.Size, node.Parent is { } parent ? parent.ScreenMatrix * _toPixels : _toPixels, alpha);
    }

    private void Add(Node node, Vector2 size, Matrix3x2 parent, float alpha)
    {
        _over |= node == _last;
        if (_over) return;
        alpha = node.IgnoresParentAlpha ? node.Alpha : alpha * node.Alpha;
        if (alpha <= 0.001f && !AnyIgnoresAlpha(node)) return;
        var matrix = node.LocalMatrix * parent;
        // Visuals draw from the upper left corner, y down; children stand round the pivot, y up.
        var place = new Matrix3x2(1, 0, 0, -1, -size.X * node.Pivot.X, size.Y * (1 - node.Pivot.Y)) * matrix;
        if (_clips > 0 && Bounds(place, size, Overhang).IsEmpty) return;
        // Nothing before it is seen any more.
        if (node.Covers && alpha == 1 && _within == 0 && _last is null) Clear();

        var (within, seen) = (_within, _seen);
        var clip = node.Clip is { } radius ? Open(Kind.Clip, place, size, radius) : -1;
        if (clip >= 0)
        {
            _clips++;
            _seen = _parts[clip].Bounds;
        }
        // Parts that lie on each other fade as one: else the lower ones would show through.
        var group = alpha < 1 && Count(node) > 1 && !AnyIgnoresAlpha(node) ? Open(Kind.Group, default, default, alpha) : -1;
        if (group >= 0) alpha = 1;

        var components = node.Components;
        for (var i = 0; i < components.Count; i++)
            if (components[i] is Visual { Enabled: true } visual) Add(visual, place, size, alpha);
        var children = node.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i] is { Active: true, Layer: null } child) Add(child, child.Size, matrix, alpha);

        if (group >= 0) Close(group);
        if (clip >= 0)
        {
            Close(clip);
            _clips--;
        }
        (_within, _seen) = (within, seen);
    }

    private void Add(Visual visual, Matrix3x2 place, Vector2 size, float alpha)
    {
        var extent = visual.Extent(size.X, size.Y);
        if (extent.IsEmpty) return;
        var bounds = Bounds(place, extent);
        if (bounds.IsEmpty) return;
        if (visual.Hides && alpha == 1 && _within == 0 && _last is null && bounds.Contains(_stage) && place is { M12: 0, M21: 0 }) Clear();
        ref var part = ref Next();
        part = new() { Visual = visual, Version = visual.Version, Place = place, Size = size, Value = alpha, Within = _within, Bounds = bounds };
    }

    private int Open(Kind kind, Matrix3x2 place, Vector2 size, float value)
    {
        _within = HashCode.Combine(_within, kind, place, size, value) | 1;
        ref var part = ref Next();
        part = new() { Kind = kind, Place = place, Size = size, Value = value, Bounds = kind == Kind.Clip ? Bounds(place, size, 0) : default };
        return _count - 1;
    }

    private void Close(int start)
    {
        ref var opened = ref _parts[start];
        if (start == _count - 1)
        {
            // Nothing stands in it.
            _count--;
            return;
        }
        if (opened.Kind == Kind.Group)
            for (var i = start + 1; i < _count; i++)
                if (_parts[i].Visual is not null) opened.Bounds = opened.Bounds.IsEmpty ? _parts[i].Bounds : SKRect.Union(opened.Bounds, _parts[i].Bounds);
        opened.End = _count;
        Next() = new() { Kind = Kind.End };
    }

    private ref Part Next()
    {
        if (_count == _parts.Length) Array.Resize(ref _parts, 2 * _count);
        return ref _parts[_count++];
    }

    private SKRect Bounds(in Matrix3x2 place, Vector2 size, float reach) => Bounds(place, new SKRect(-reach, -reach, size.X + reach, size.Y + reach));

    /// <summary>The pixels of a rectangle as far as they are seen; else nothing.</summary>
    private SKRect Bounds(in Matrix3x2 place, SKRect rect)
    {
        var middle = Vector2.Transform(new(rect.MidX, rect.MidY), place);
        var half = new Vector2(rect.Width, rect.Height) / 2;
        var x = MathF.Abs(half.X * place.M11) + MathF.Abs(half.Y * place.M21) + 1;
        var y = MathF.Abs(half.X * place.M12) + MathF.Abs(half.Y * place.M22) + 1;
        var bounds = new SKRect(middle.X - x, middle.Y - y, middle.X + x, middle.Y + y);
        return bounds.IntersectsWith(_seen) ? SKRect.Intersect(bounds, _seen) : SKRect.Empty;
    }

    /// <summary>How many visuals are drawn here and below, counted up to two.</summary>
    private static int Count(Node node)
    {
        var count = 0;
        var components = node.Components;
        for (var i = 0; i < components.Count && count < 2; i++)
            if (components[i] is Visual { Enabled: true }) count++;
        var children = node.Children;
        for (var i = 0; i < children.Count && count < 2; i++)
            if (children[i] is { Active: true, Layer: null } child) count += Count(child);
        return count;
    }

    private static bool AnyIgnoresAlpha(Node node)
    {
        var children = node.Children;
        for (var i = 0; i < children.Count; i++)
            if (children[i].IgnoresParentAlpha || AnyIgnoresAlpha(children[i])) return true;
        return false;
    }

    // ---- comparing it ------------------------------------------------------------------------------------------

    /// <summary>Adds the areas in which it differs from the one before it.</summary>
    public void Compare(Sketch old, Areas changed)
    {
        var highest = 0;
        for (var i = 0; i < _count; i++)
        {
            ref var part = ref _parts[i];
            if (part.Visual is not { } visual) continue;
            var before = visual.SketchedAt;
            visual.SketchedAt = i;
            if (!old.Holds(visual, before))
            {
                changed.Add(part.Bounds);
                continue;
            }
            ref var was = ref old._parts[before];
            // What came before another and now comes after it is drawn anew too.
            part.Rests = part.LooksLike(was) && before >= highest;
            if (!part.Rests)
            {
                changed.Add(was.Bounds);
                changed.Add(part.Bounds);
            }
            highest = Math.Max(highest, before);
        }
        for (var i = 0; i < old._count; i++)
            if (old._parts[i].Visual is { } visual && !Holds(visual, visual.SketchedAt)) changed.Add(old._parts[i].Bounds);
    }

    /// <summary>Finds the groups that stay the same inside.</summary>
    public void Compare(Stills stills)
    {
        for (var i = 0; i < _count; i++)
        {
            ref var group = ref _parts[i];
            if (group.Kind != Kind.Group) continue;
            var content = new HashCode();
            for (var j = i + 1; j < group.End; j++)
            {
                ref var part = ref _parts[j];
                content.Add(part.Visual);
                content.Add(HashCode.Combine(part.Kind, part.Version, part.Place, part.Size, part.Value));
            }
            group.Still = stills.Meet(content.ToHashCode(), group.Bounds);
            i = group.End;
        }
        stills.Tidy();
    }

    /// <summary>How many of its first parts are wide layers at rest, and one number for all that they show.</summary>
    public (int Layers, int Content) FindGround()
    {
        var (layers, content) = (0, new HashCode());
        for (; layers < _count && _parts[layers].Rests && _parts[layers].Bounds.Width >= Wide * _stage.Width; layers++)
        {
            ref var part = ref _parts[layers];
            content.Add(HashCode.Combine(part.Visual, part.Version, part.Place, part.Size, part.Value));
        }
        return (layers, content.ToHashCode());
    }

    private bool Holds(Visual visual, int place) => place < _count && _parts[place].Visual == visual;

    // ---- drawing it --------------------------------------------------------------------------------------------

    /// <summary>Draws all of it, or what touches an area.</summary>
    /// <param name="from">So many of its first parts are on the canvas already.</param>
    public void Draw(SKCanvas canvas, SKRect? area = null, int from = 0) => Draw(canvas, from, _count, area);

    /// <summary>A picture of the whole screen with only the first parts.</summary>
    public SKImage RecordGround(SKCanvas canvas, int layers) =>
        Record(canvas, SKRectI.Ceiling(SKRect.Create(Stage.Pixels.X, Stage.Pixels.Y)), SKColors.Black, 0, layers);

    private void Draw(SKCanvas canvas, int from, int to, SKRect? area)
    {
        var start = canvas.TotalMatrix;
        for (var i = from; i < to; i++)
        {
            ref var part = ref _parts[i];
            if (part.Kind == Kind.End)
            {
                canvas.Restore();
                continue;
            }
            if (area is { } wanted && !part.Bounds.IntersectsWith(wanted))
            {
                i = Math.Max(i, part.End);
                continue;
            }
            switch (part.Kind)
            {
                case Kind.Clip:
                    canvas.Save();
                    canvas.SetMatrix(start.PreConcat(ToSkia(part.Place)));
                    Round.SetRect(new(0, 0, part.Size.X, part.Size.Y), part.Value, part.Value);
                    canvas.ClipRoundRect(Round, SKClipOperation.Intersect, antialias: true);
                    break;
                case Kind.Group:
                    Fading.Color = SKColors.White.Faded(part.Value);
                    canvas.SetMatrix(start);
                    if (part.Still is { } still)
                    {
                        var corner = SKRectI.Floor(part.Bounds).Location;
                        still.Picture ??= Record(canvas, SKRectI.Ceiling(part.Bounds, outwards: true), SKColors.Transparent, i + 1, part.End);
                        canvas.DrawImage(still.Picture, corner.X, corner.Y, SKSamplingOptions.Default, Fading);
                        i = part.End;
                    }
                    else canvas.SaveLayer(part.Bounds, Fading);
                    break;
                default:
                    canvas.SetMatrix(start.PreConcat(ToSkia(part.Place)));
                    Draw(part.Visual!, canvas, part.Size, part.Value);
                    break;
            }
        }
        canvas.SetMatrix(start);
    }

    /// <summary>A picture of some parts, of the kind that a canvas draws quickest.</summary>
    private SKImage Record(SKCanvas canvas, SKRectI place, SKColor behind, int from, int to)
    {
        var info = new SKImageInfo(place.Width, place.Height);
        using var surface = canvas.Context is GRContext card ? SKSurface.Create(card, true, info) : SKSurface.Create(info);
        surface.Canvas.Clear(behind);
        surface.Canvas.Translate(-place.Left, -place.Top);
        Draw(surface.Canvas, from, to, null);
        return surface.Snapshot();
    }

    private static void Draw(Visual visual, SKCanvas canvas, Vector2 size, float alpha)
    {
        var saved = canvas.SaveCount;
        try
        {
            using var _ = Cost.Of(visual);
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

    private static SKMatrix ToSkia(in Matrix3x2 m) => new(m.M11, m.M21, m.M31, m.M12, m.M22, m.M32, 0, 0, 1);
}

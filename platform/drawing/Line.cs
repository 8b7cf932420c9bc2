/*
 * Keeps a list of points and strokes them as one path. Show replaces the points and drops the
 * path; the next Draw traces it again and keeps it for later calls. Extent works from the points
 * alone, so it needs no path.
 */
using System.Numerics;
using SkiaSharp;

namespace Lumo;

/// <summary>A line through points with round ends and corners, such as the swipe on the letter wheel.</summary>
public class Line : Visual
{
    private readonly List<Vector2> _points = [];
    private SKPath? _path;
    private float _width;
    private Edge _rim;

    public Line(SKColor colour, float width)
    {
        Colour = colour;
        _width = width;
    }

    public float Width { get => _width; set => Set(ref _width, value); }

    /// <summary>A border on both sides.</summary>
    public Edge Rim { get => _rim; set => Set(ref _rim, value); }

    /// <summary>From the node's pivot, in layout units, like the places of children.</summary>
    public IReadOnlyList<Vector2> Points => _points;

    public void Show(params ReadOnlySpan<Vector2> points)
    {
        _points.Clear();
        _points.AddRange(points);
        _path?.Dispose();
        _path = null;
        Changed();
    }

    protected internal override SKRect Extent(float width, float height)
    {
        var extent = SKRect.Empty;
        // Points count upwards, the canvas downwards: at height 100 and pivot 0.5, a point with Y
        // 20 lies at 50 - 20 = 30.
        foreach (var point in _points)
            extent = Including(extent, new(width * Node.Pivot.X + point.X, height * (1 - Node.Pivot.Y) - point.Y), _width / 2 + _rim.Width + 1);
        return extent;
    }

    protected internal override void Draw(SKCanvas canvas, float width, float height, float alpha)
    {
        if (_points.Count < 2) return;
        _path ??= Trace();
        canvas.Save();
        canvas.Translate(width * Node.Pivot.X, height * (1 - Node.Pivot.Y));
        // The rim is a wider stroke beneath: width 10 and rim 2 give 14, leaving 2 on each side.
        if (_rim.Width > 0) canvas.DrawPath(_path, Brush.Stroke(_rim.Colour, _width + 2 * _rim.Width, alpha));
        canvas.DrawPath(_path, Brush.Stroke(Colour, _width, alpha));
        canvas.Restore();
    }

    private SKPath Trace()
    {
        using var builder = new SKPathBuilder();
        builder.MoveTo(_points[0].X, -_points[0].Y);
        for (var i = 1; i < _points.Count; i++) builder.LineTo(_points[i].X, -_points[i].Y);
        return builder.Detach();
    }

    /// <summary>
    /// Let go but not disposed: the line it was copied from may still draw with it.
    /// </summary>
    protected override void OnCopied() => _path = null;
}

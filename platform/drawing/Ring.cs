using SkiaSharp;

namespace Lumo;

/// <summary>A ring that fills clockwise from the top.</summary>
public class Ring : Visual
{
    private float _share;
    private float _width;
    private SKColor _track;

    public Ring(SKColor colour, float width, float share = 0)
    {
        Colour = colour;
        _width = width;
        _share = share;
    }

    /// <summary>How much of it is full, from 0 to 1.</summary>
    public float Share { get => _share; set => Set(ref _share, value); }

    /// <summary>The width of the ring, inside the node's edge.</summary>
    public float Width { get => _width; set => Set(ref _width, value); }

    /// <summary>The colour of the whole ring behind the full part.</summary>
    public SKColor Track { get => _track; set => Set(ref _track, value); }

    protected internal override float Reach(float width, float height) => 0;

    protected internal override void Draw(SKCanvas canvas, float width, float height, float alpha)
    {
        var oval = new SKRect(_width / 2, _width / 2, width - _width / 2, height - _width / 2);
        if (_track.Alpha > 0) canvas.DrawOval(oval, Brush.Stroke(_track, _width, alpha));
        if (_share >= 1) canvas.DrawOval(oval, Brush.Stroke(Colour, _width, alpha));
        else if (_share > 0) canvas.DrawArc(oval, -90, 360 * _share, false, Brush.Stroke(Colour, _width, alpha));
    }
}

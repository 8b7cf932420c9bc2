/*
 * Remembers timed world positions of the node and joins them with lines that thin and fade with
 * age. The steps form a ring: _first is the oldest, _count tells how many are valid, and indices
 * wrap at Most. OnLateUpdate drops and adds steps; Extent and Draw only read them, converted to
 * the node's present space.
 */
using System.Numerics;
using SkiaSharp;

namespace Lumo;

/// <summary>A tail of light behind a moving node that grows thin and fades.</summary>
public class Trail : Visual
{
    private const int Most = 64;

    private readonly record struct Step(Vector2 Place, double Time);

    private Step[] _steps = new Step[Most];
    private int _first;
    private int _count;

    public Trail(SKColor colour, float width, float seconds = 0.4f)
    {
        Colour = colour;
        Width = width;
        Seconds = seconds;
    }

    public float Width { get; set; }

    /// <summary>Game seconds after which the tail has caught up.</summary>
    public float Seconds { get; set; }

    /// <summary>Forgets where the node has been, before it jumps elsewhere.</summary>
    public void Clear() => _count = 0;

    protected internal override SKRect Extent(float width, float height)
    {
        var extent = SKRect.Empty;
        for (var i = 0; i < _count; i++) extent = Including(extent, Local(_steps[(_first + i) % Most].Place, width, height), Width);
        return extent;
    }

    protected override void OnEnable() => Clear();

    protected override void OnLateUpdate()
    {
        // Strength depends on the clock, so a tail changes even while the node rests.
        if (_count > 0) Changed();
        while (_count > 0 && Clock.Time - _steps[_first].Time > Seconds)
        {
            _first = (_first + 1) % Most;
            _count--;
        }
        var place = Node.Position;
        if (_count > 0 && _steps[(_first + _count - 1) % Most].Place == place) return;
        // A full ring gives up its oldest step, even one younger than Seconds.
        if (_count == Most)
        {
            _first = (_first + 1) % Most;
            _count--;
        }
        _steps[(_first + _count++) % Most] = new(place, Clock.Time);
        Changed();
    }

    protected internal override void Draw(SKCanvas canvas, float width, float height, float alpha)
    {
        if (_count < 2) return;
        var from = Local(_steps[_first].Place, width, height);
        for (var i = 1; i < _count; i++)
        {
            var step = _steps[(_first + i) % Most];
            var to = Local(step.Place, width, height);
            // Taken from the segment's newer end: 0.1 of 0.4 seconds old gives 0.75 of width and
            // alpha.
            var strength = Math.Clamp(1 - (float)(Clock.Time - step.Time) / Seconds, 0, 1);
            canvas.DrawLine(from, to, Brush.Stroke(Colour, Width * strength, alpha * strength));
            from = to;
        }
    }

    /// <summary>
    /// Turns y up round the pivot into y down from the corner: at 100 by 100 with a central pivot,
    /// (10, 10) becomes (60, 40).
    /// </summary>
    private SKPoint Local(Vector2 world, float width, float height)
    {
        var place = Node.ToLocal(world);
        return new(place.X + width * Node.Pivot.X, height * (1 - Node.Pivot.Y) - place.Y);
    }

    /// <summary>
    /// Two trails writing into one ring would mix their paths.
    /// </summary>
    protected override void OnCopied() => _steps = new Step[Most];
}

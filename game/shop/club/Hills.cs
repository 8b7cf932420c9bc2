/*
 * Draws a filled skyline made of two sine waves and slides it to the left by Shift. The outline is
 * kept between frames, so scrolling only moves the canvas. It is one period wider than the node,
 * which keeps the right edge covered at the largest shift.
 */
using Lumo;
using SkiaSharp;

/// <summary>A range of soft hills that repeats itself sideways, and fills its node below them.</summary>
public sealed class Hills(float period, int seed) : Visual
{
    private const float Step = 10, Swing = 26;

    private static readonly SKPaint Paint = new() { IsAntialias = true };

    private SKPath? _outline;
    private float _width, _shift;

    /// <summary>How far it has passed by, up to one period.</summary>
    public float Shift { get => _shift; set => Set(ref _shift, MathF.Round(value * 2) / 2); }

    protected override float Reach(float width, float height) => 0;

    protected override void Draw(SKCanvas canvas, float width, float height, float alpha)
    {
        if (_outline is null || _width != width) _outline = Outline(_width = width, height);
        Paint.Color = Colour.Faded(alpha);
        canvas.Save();
        canvas.ClipRect(new(0, 0, width, height));
        canvas.Translate(-_shift, 0);
        canvas.DrawPath(_outline, Paint);
        canvas.Restore();
    }

    private SKPath Outline(float width, float height)
    {
        using var path = new SKPathBuilder();
        path.MoveTo(0, height);
        for (var x = 0f; x < width + period + Step; x += Step)
        {
            var turn = MathF.Tau * x / period;
            // Whole numbers of waves, 3 and 7, fit in a period, so the outline joins itself
            // without a step. The bracket stays within 0 and 3, hence heights from 0 to 78.
            path.LineTo(x, Swing * (1.5f + MathF.Sin(3 * turn + 2.1f * seed) + 0.5f * MathF.Sin(7 * turn + 4 * seed)));
        }
        path.LineTo(width + period + Step, height);
        return path.Detach();
    }
}

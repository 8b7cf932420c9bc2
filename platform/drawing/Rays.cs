using SkiaSharp;

namespace Lumo;

/// <summary>Light from the node's middle: rays out to its edge, round a disc or a glow.</summary>
public class Rays : Visual
{
    private const int Count = 12;

    /// <summary>Radians from one side of a ray to the other.</summary>
    private const float Width = 0.26f;

    private static readonly SKColor Light = new(0xFFFFDF9E);
    private static readonly float[] Stops = [0, 0.45f, 1];

    /// <summary>Radii as shares of the rays'.</summary>
    private static readonly float[] Discs = [0.42f, 0.31f];
    private const float Glow = 0.63f;

    /// <summary>Light needs few pixels.</summary>
    private const float Scale = 0.5f;

    private const float MostStretch = 1.4f;

    private static readonly SKSamplingOptions Smooth = new(SKFilterMode.Linear);

    private readonly float _strength;
    private readonly bool _soft;

    /// <summary>Drawn once: working out its light for each frame would take longer than all the rest of a screen.</summary>
    private SKImage? _light;
    private float _width, _lastWidth;

    /// <param name="strength">Opacity in the middle.</param>
    /// <param name="soft">A glow without an edge instead of the disc.</param>
    public Rays(float strength = 0.36f, bool soft = false) => (_strength, _soft) = (strength, soft);

    protected internal override float Reach(float width, float height) => 0;

    protected internal override void Draw(SKCanvas canvas, float width, float height, float alpha)
    {
        // While it grows or shrinks, its picture is stretched as far as that can't be seen.
        var rests = width == _lastWidth;
        _lastWidth = width;
        if (_light is null || _width != width && (rests || width > MostStretch * _width))
        {
            _light?.Dispose();
            _light = Make(_width = width);
        }
        canvas.DrawImage(_light, SKRect.Create(0, (height - width) / 2, width, width), Smooth, Brush.Fill(Colour, alpha));
    }

    private SKImage Make(float width)
    {
        var side = Math.Max(1, (int)MathF.Ceiling(width * Scale));
        var radius = width / 2;
        using var surface = SKSurface.Create(new SKImageInfo(side, side));
        using var paint = new SKPaint { IsAntialias = true };
        paint.Shader = SKShader.CreateRadialGradient(default, radius, [Light.Faded(_strength), Light.Faded(_strength * 0.36f), Light.WithAlpha(0)], Stops, SKShaderTileMode.Clamp);
        using var path = new SKPathBuilder();
        for (var i = 0; i < Count; i++)
        {
            var angle = MathF.Tau * i / Count + Width / 2;
            path.AddPoly([default, Edge(angle), Edge(angle + Width)], true);
        }
        using var rays = path.Detach();
        var canvas = surface.Canvas;
        canvas.Scale(side / width);
        canvas.Translate(radius, radius);
        canvas.DrawPath(rays, paint);
        if (_soft)
        {
            canvas.Scale(Glow);
            canvas.DrawCircle(0, 0, radius, paint);
        }
        else foreach (var disc in Discs) canvas.DrawCircle(0, 0, radius * disc, paint);
        return surface.Snapshot();

        SKPoint Edge(float angle) => new(radius * MathF.Cos(angle), radius * MathF.Sin(angle));
    }

    protected override void OnCopied() => _light = null;

    protected override void OnDestroy() => _light?.Dispose();
}

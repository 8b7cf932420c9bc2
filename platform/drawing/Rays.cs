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

    private readonly float _strength;
    private readonly bool _soft;
    private SKPath? _rays;
    private SKShader? _shader;
    private float _radius;

    /// <param name="strength">Opacity in the middle.</param>
    /// <param name="soft">A glow without an edge instead of the disc.</param>
    public Rays(float strength = 0.36f, bool soft = false) => (_strength, _soft) = (strength, soft);

    protected internal override void Draw(SKCanvas canvas, float width, float height, float alpha)
    {
        if (_shader is null || _radius != width / 2) Make(width / 2);
        var paint = Brush.Fill(Colour, alpha);
        paint.Shader = _shader;
        canvas.Save();
        canvas.Translate(width / 2, height / 2);
        canvas.DrawPath(_rays, paint);
        if (_soft)
        {
            canvas.Scale(Glow);
            canvas.DrawCircle(0, 0, _radius, paint);
        }
        else foreach (var disc in Discs) canvas.DrawCircle(0, 0, _radius * disc, paint);
        canvas.Restore();
        paint.Shader = null;
    }

    private void Make(float radius)
    {
        _radius = radius;
        _shader?.Dispose();
        _shader = SKShader.CreateRadialGradient(default, radius, [Light.Faded(_strength), Light.Faded(_strength * 0.36f), Light.WithAlpha(0)], Stops, SKShaderTileMode.Clamp);
        using var path = new SKPathBuilder();
        for (var i = 0; i < Count; i++)
        {
            var angle = MathF.Tau * i / Count + Width / 2;
            path.AddPoly([default, Edge(angle), Edge(angle + Width)], true);
        }
        _rays = path.Detach();

        SKPoint Edge(float angle) => new(radius * MathF.Cos(angle), radius * MathF.Sin(angle));
    }

    protected override void OnCopied() => _shader = null;

    protected override void OnDestroy() => _shader?.Dispose();
}

using System.Numerics;
using Lumo;
using SkiaSharp;

/// <summary>A flickering bolt from the left end of its node to the right one.</summary>
public sealed class LightningBolt : Visual
{
    private const float Kink = 34, FlickersPerSecond = 14;

    private static readonly SKPaint Paint = new() { IsAntialias = true, IsStroke = true, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };
    private static readonly (float Width, SKColor Colour)[] Strokes = [(22, new(0x667F5BFF)), (11, new(0xFFFFC933)), (5, SKColors.White)];

    private int _shape;

    /// <summary>A bolt between two places of the parent that it will get.</summary>
    public static Node Between(Vector2 from, Vector2 to)
    {
        var (middle, way) = ((from + to) / 2, to - from);
        var bolt = new Node("Bolt", Rect.Centre(way.Length(), 50, middle.X, middle.Y)) { new LightningBolt() };
        bolt.Rotation = float.RadiansToDegrees(MathF.Atan2(way.Y, way.X));
        return bolt;
    }

    protected override void OnUpdate() => Set(ref _shape, (int)(Clock.Time * FlickersPerSecond));

    protected override void Draw(SKCanvas canvas, float width, float height, float alpha)
    {
        // An effect must not use up the game's random numbers.
        var chance = new Random(_shape);
        var kinks = Math.Max(3, (int)(width / Kink));
        using var builder = new SKPathBuilder();
        builder.MoveTo(0, height / 2);
        for (var i = 1; i < kinks; i++) builder.LineTo(width * i / kinks, height * (i % 2 + chance.NextSingle()) / 2);
        builder.LineTo(width, height / 2);
        using var path = builder.Detach();
        foreach (var (stroke, colour) in Strokes)
        {
            (Paint.StrokeWidth, Paint.Color) = (stroke, colour.Faded(alpha));
            canvas.DrawPath(path, Paint);
        }
    }
}

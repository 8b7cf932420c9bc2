using Lumo;
using SkiaSharp;

/// <summary>A piece of a disc, whose centre is the middle of the node's lower edge and whose radius is the node's height.</summary>
public sealed class Wedge(float degrees) : Visual
{
    private static readonly SKPaint Paint = new() { IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };

    /// <summary>Above 0, only a line of this width round it is drawn.</summary>
    public float Outline { get; init; }

    protected override float Reach(float width, float height) => degrees > 180 ? height : Outline + 2;

    protected override void Draw(SKCanvas canvas, float width, float height, float alpha)
    {
        (Paint.Color, Paint.IsStroke, Paint.StrokeWidth) = (Colour.Faded(alpha), Outline > 0, Outline);
        // Neighbours overlap by a hair, so that nothing shows between them.
        var sweep = degrees + 0.4f;
        canvas.DrawArc(SKRect.Create(width / 2 - height, 0, 2 * height, 2 * height), -90 - sweep / 2, sweep, useCenter: true, Paint);
    }
}

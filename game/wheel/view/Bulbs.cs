using Lumo;
using SkiaSharp;

/// <summary>The small lights on a wheel's rim. Some are bright; counting <see cref="Step"/> up lets those run round.</summary>
public sealed class Bulbs : Visual
{
    private const int Count = 24;

    private static readonly SKPaint Paint = new() { IsAntialias = true };

    public int Step { get; set => Set(ref field, value); }

    /// <summary>One of so many is bright.</summary>
    public int Every { get; set => Set(ref field, value); } = 2;

    protected override float Reach(float width, float height) => 0;

    protected override void Draw(SKCanvas canvas, float width, float height, float alpha)
    {
        for (var i = 0; i < Count; i++)
        {
            var (sin, cos) = MathF.SinCos(MathF.Tau * (i + 0.5f) / Count);
            var place = new SKPoint(width / 2 + WheelArt.BulbRadius * cos, height / 2 + WheelArt.BulbRadius * sin);
            var bright = i % Every == Step % Every;
            if (bright) Dot(place, 11.5f, SKColors.White.Faded(0.3f));
            Dot(place, 6.5f, bright ? SKColors.White : WheelArt.Light);
        }

        void Dot(SKPoint place, float radius, SKColor colour)
        {
            Paint.Color = colour.Faded(alpha);
            canvas.DrawCircle(place, radius, Paint);
        }
    }
}

using SkiaSharp;

namespace Lumo;

/// <summary>The paints that all visuals share; each use sets what it needs and takes its shader away again.</summary>
internal static class Brush
{
    private static readonly SKPaint FillPaint = new() { IsAntialias = true };
    private static readonly SKPaint StrokePaint = new() { IsAntialias = true, IsStroke = true, StrokeCap = SKStrokeCap.Round, StrokeJoin = SKStrokeJoin.Round };

    /// <summary>Fills with a colour.</summary>
    public static SKPaint Fill(SKColor colour, float alpha = 1)
    {
        FillPaint.Color = colour.Faded(alpha);
        return FillPaint;
    }

    /// <summary>Draws lines of a colour with round ends.</summary>
    public static SKPaint Stroke(SKColor colour, float width, float alpha = 1)
    {
        StrokePaint.Color = colour.Faded(alpha);
        StrokePaint.StrokeWidth = width;
        return StrokePaint;
    }
}

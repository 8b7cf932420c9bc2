/*
 * Draws the rim, the pin, the halo and the lamps round the origin, y down, and holds the radii by
 * which WheelFace places its nodes. WheelFace hands Rim, Pin and Lamp to Painted, which runs them
 * once into an image of the node's size and then reuses it. A drawing must therefore fit its node
 * and can't change from frame to frame.
 */
using Lumo;
using SkiaSharp;

/// <summary>The measures and the drawings of the prize wheel's fixed parts.</summary>
internal static class WheelArt
{
    /// <summary>
    /// The bulbs sit in the middle of the ring: (282 + 316) / 2 = 299.
    /// </summary>
    public const float Radius = 316, DiscRadius = 282, BulbRadius = 299, HubRadius = 67;

    /// <summary>
    /// The lower circle reaches 14 + 316 = 330 below the middle. The rim's node in WheelFace ends
    /// at 332, so a thickness above 16 would be cut off.
    /// </summary>
    private const float Thickness = 14;

    public static readonly SKColor Light = new(0xFFFFE9A8);

    private static readonly SKColor Shade = new(0xFF3A1E50);
    private static readonly SKPath PinBack = SKPath.ParseSvgPathData("M0 72L-36 2Q-44-24-20-24H20Q44-24 36 2Z")!;
    /// <summary>
    /// Sits higher than PinBack, with its tip at 64 against 72, so the back shows below it as a
    /// darker edge.
    /// </summary>
    private static readonly SKPath PinFace = SKPath.ParseSvgPathData("M0 64L-34-2Q-40-28-18-28H18Q40-28 34-2Z")!;

    /// <summary>The ring round the disc, with its thickness below and the shade that it throws on the disc.</summary>
    public static void Rim(SKCanvas canvas, bool golden)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = new(golden ? 0xFF9A5B08 : 0xFFA9570F) };
        canvas.DrawCircle(0, Thickness, Radius, paint);
        SKColor[] metal = golden
            ? [new(0xFFFFF3B8), new(0xFFF7BE2E), new(0xFFFFE892), new(0xFFE09A12), new(0xFFFFD75E)]
            : [new(0xFFFFD774), new(0xFFF0951F)];
        var slant = golden ? Radius * 0.6f : 0;
        paint.Shader = SKShader.CreateLinearGradient(new(-slant, -Radius), new(slant, Radius), metal, SKShaderTileMode.Clamp);
        canvas.DrawCircle(0, 0, Radius, paint);
        using var edge = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = 3, Color = SKColors.White.Faded(0.45f) };
        canvas.DrawCircle(0, 0, Radius - 2, edge);
        var shade = golden ? new SKColor(0xFF6B3A00) : Shade;
        // Src replaces pixels instead of blending, which turns the middle of the metal into a
        // mostly clear window on the slices. It needs a surface of its own, as Painted gives it;
        // on a shared canvas it would wipe out what lies beneath.
        paint.BlendMode = SKBlendMode.Src;
        paint.Shader = SKShader.CreateRadialGradient(default, DiscRadius,
            [shade.Faded(0), shade.Faded(0.05f), shade.Faded(0.32f)], [0.55f, 0.93f, 1], SKShaderTileMode.Clamp);
        canvas.DrawCircle(0, 0, DiscRadius, paint);
    }

    /// <summary>Round its head; the tip points down.</summary>
    public static void Pin(SKCanvas canvas)
    {
        using var paint = new SKPaint { IsAntialias = true, Color = new(0xFFA92C42) };
        paint.ImageFilter = SKImageFilter.CreateDropShadow(0, 6, 4, 4, Shade.Faded(0.4f));
        canvas.DrawPath(PinBack, paint);
        // Without this the face and the dot would throw shadows too.
        paint.ImageFilter = null;
        paint.Color = new(0xFFE4495C);
        canvas.DrawPath(PinFace, paint);
        paint.Color = SKColors.White;
        canvas.DrawCircle(0, 0, 12, paint);
    }

    /// <summary>The light behind the wheel, and its shadow on the ground.</summary>
    public static void Halo(SKCanvas canvas)
    {
        Glow(canvas, 520, new SKColor(0xFFFFD9A0).Faded(0.65f));
        using var paint = new SKPaint { IsAntialias = true, Color = Look.Umber.Faded(0.35f) };
        paint.MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 10);
        // Spans about y 318 to 366, so its top is tucked behind the rim, which ends at 330.
        canvas.DrawOval(0, Radius + 26, 250, 24, paint);
    }

    /// <summary>A lamp that is on.</summary>
    public static void Lamp(SKCanvas canvas)
    {
        // The radius is half of the lamp's 68 unit node in WheelFace; a larger glow would be cut
        // off square.
        Glow(canvas, 34, SKColors.White);
        using var paint = new SKPaint { IsAntialias = true, Color = SKColors.White };
        canvas.DrawCircle(0, 0, 10, paint);
    }

    private static void Glow(SKCanvas canvas, float radius, SKColor colour)
    {
        using var paint = new SKPaint();
        // Fades to the same colour without alpha, so the hue stays, and ends at the circle's edge,
        // so no outline shows.
        paint.Shader = SKShader.CreateRadialGradient(default, radius, [colour, colour.Faded(0)], SKShaderTileMode.Clamp);
        canvas.DrawCircle(0, 0, radius, paint);
    }
}

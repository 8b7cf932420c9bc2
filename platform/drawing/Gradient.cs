using SkiaSharp;

namespace Lumo;

/// <summary>
/// Colours that change over a face. Those of large faces are small pictures, smoothed so that no steps show: without a
/// graphics card they are drawn three times as fast as colours that are worked out for each pixel.
/// </summary>
internal static class Gradient
{
    /// <summary>Lower faces show no steps.</summary>
    private const float Tall = 150;

    /// <summary>The smoothing repeats after so many pixels.</summary>
    private const int Pattern = 8;

    private static readonly SKSamplingOptions Exact = new(SKFilterMode.Nearest);

    public static SKShader Make(Fill fill, float width, float height)
    {
        SKColor[] colours = fill.Middle is { } middle ? [fill.Top, middle, fill.Bottom] : [fill.Top, fill.Bottom];
        var shader = fill.Round
            ? SKShader.CreateRadialGradient(new(width / 2, height * 0.35f), width * 0.82f, colours, SKShaderTileMode.Clamp)
            : SKShader.CreateLinearGradient(new(0, 0), new(0, height), colours, SKShaderTileMode.Clamp);
        if (height <= Tall) return shader;
        var pixels = new SKImageInfo(fill.Round ? (int)MathF.Ceiling(width * Stage.PixelScale) : Pattern, (int)MathF.Ceiling(height * Stage.PixelScale));
        return Drawn(shader, fill.Top.Alpha == 255 && fill.Bottom.Alpha == 255 ? pixels.WithAlphaType(SKAlphaType.Opaque) : pixels);
    }

    private static SKShader Drawn(SKShader shader, SKImageInfo pixels)
    {
        using var surface = SKSurface.Create(pixels);
        using var paint = new SKPaint { Shader = shader, IsDither = true };
        surface.Canvas.Scale(Stage.PixelScale);
        surface.Canvas.DrawPaint(paint);
        shader.Dispose();
        using var image = surface.Snapshot();
        return image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Clamp, Exact, SKMatrix.CreateScale(1 / Stage.PixelScale, 1 / Stage.PixelScale));
    }
}

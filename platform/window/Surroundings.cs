using SkiaSharp;

namespace Lumo;

/// <summary>
/// What a wide window shows beside the game: its landscape goes on to both sides, blurred and darkened. It is drawn only
/// when the landscape or the window changes.
/// </summary>
internal sealed class Surroundings
{
    /// <summary>The picture is worked out in this share of the window's pixels: a blur needs few.</summary>
    private const float Scale = 0.25f;

    /// <summary>In layout units.</summary>
    private const float Blur = 24;

    private const float Darkness = 0.68f;

    private static readonly SKSamplingOptions Linear = new(SKFilterMode.Linear);

    /// <summary>The landscape that the stage has shown last, and whether it was mirrored.</summary>
    public static (SKImage? Picture, bool Mirrored) Landscape { get; set; }

    private ((SKImage? Picture, bool Mirrored) Landscape, SKColor Shade, float BottomRoom) _shown;

    /// <summary>Brings both sides up to date; false if they were.</summary>
    /// <param name="game">The part of the canvas that isn't touched.</param>
    /// <param name="all">The canvas doesn't hold them.</param>
    public bool Renew(SKCanvas canvas, int width, SKRectI game, bool all)
    {
        var now = (Landscape, Look.Set.Bottom, Stage.BottomRoom);
        if (game.Width >= width || !all && now == _shown) return false;
        _shown = now;
        canvas.Save();
        canvas.ClipRect(game, SKClipOperation.Difference);
        canvas.Clear(Look.Set.Bottom);
        if (Landscape.Picture is { } landscape)
        {
            using var blurred = Draw(landscape, width, game);
            canvas.DrawImage(blurred, SKRect.Create(width, game.Height), Linear);
            canvas.DrawColor(Look.Set.Bottom.Faded(Darkness), SKBlendMode.SrcOver);
        }
        canvas.Restore();
        return true;
    }

    /// <summary>The landscape where the game has it, and mirrored again and again beside it.</summary>
    private static SKImage Draw(SKImage landscape, int width, SKRectI game)
    {
        var height = game.Height * (1 - Stage.BottomRoom);
        var scale = Math.Max((float)game.Width / landscape.Width, height / landscape.Height);
        var place = SKMatrix.CreateScaleTranslation(Landscape.Mirrored ? -scale : scale, scale,
            game.MidX + (Landscape.Mirrored ? scale : -scale) * landscape.Width / 2, (height - scale * landscape.Height) / 2);
        using var surface = SKSurface.Create(new SKImageInfo((int)MathF.Ceiling(width * Scale), (int)MathF.Ceiling(game.Height * Scale)));
        using var shader = landscape.ToShader(SKShaderTileMode.Mirror, SKShaderTileMode.Clamp, Images.Smooth, place);
        using var blur = SKImageFilter.CreateBlur(Blur * Stage.PixelScale, Blur * Stage.PixelScale, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = shader, ImageFilter = blur };
        surface.Canvas.Scale((float)surface.Canvas.DeviceClipBounds.Width / width, (float)surface.Canvas.DeviceClipBounds.Height / game.Height);
        surface.Canvas.DrawRect(0, 0, width, game.Height, paint);
        return surface.Snapshot();
    }
}

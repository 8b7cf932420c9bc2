using SkiaSharp;

namespace Lumo;

/// <summary>
/// Draws soft shadows from small blurred images that are made once for each radius and softness and stretched between
/// their corners: a blur is never worked out for a frame.
/// </summary>
internal static class SoftShadow
{
    private const int Kept = 256;

    private readonly record struct Key(int Radius, int Blur, int Width, int Height, SKColor Colour);

    private static readonly Dictionary<Key, SKImage> Images = [];
    private static readonly SKPaint Paint = new();

    /// <summary>How far a shadow's soft edge lies outside the rectangle.</summary>
    public static float Reach(float blur) => Measure(blur) is var (scale, _, reach) ? reach / scale : 0;

    /// <summary>A soft edge needs few pixels: the scale of its image, and in that its softness and its width outside, half of three sigmas.</summary>
    private static (float Scale, int Soft, int Reach) Measure(float blur)
    {
        var scale = blur >= 24 ? 0.25f : blur >= 10 ? 0.5f : 1;
        var soft = Math.Max(1, (int)MathF.Round(blur * scale));
        return (scale, soft, (int)MathF.Ceiling(soft * 1.5f));
    }

    /// <param name="rect">The rectangle whose shadow it is, where the shadow falls.</param>
    public static void Draw(SKCanvas canvas, SKRect rect, float radius, float blur, SKColor colour, float alpha)
    {
        if (rect.Width <= 0 || rect.Height <= 0) return;
        var (scale, soft, reach) = Measure(blur);
        var corner = (int)MathF.Round(Math.Clamp(radius, 0, Math.Min(rect.Width, rect.Height) / 2) * scale);
        // Between the corners a row that may be stretched.
        var whole = 2 * (corner + reach) + 1;
        var (width, height) = ((int)MathF.Round(rect.Width * scale), (int)MathF.Round(rect.Height * scale));
        var key = new Key(corner, soft, Math.Clamp(width, 1, whole), Math.Clamp(height, 1, whole), colour);
        if (!Images.TryGetValue(key, out var image))
        {
            if (Images.Count >= Kept) Forget();
            Images[key] = image = Make(key, reach);
        }
        Paint.Color = SKColors.White.Faded(alpha);
        canvas.Save();
        canvas.Scale(1 / scale);
        var target = new SKRect(rect.Left * scale - reach, rect.Top * scale - reach, rect.Right * scale + reach, rect.Bottom * scale + reach);
        var middle = new SKRectI(image.Width / 2, image.Height / 2, image.Width / 2 + 1, image.Height / 2 + 1);
        canvas.DrawImageNinePatch(image, middle, target, SKFilterMode.Linear, Paint);
        canvas.Restore();
    }

    private static SKImage Make(Key key, int reach)
    {
        // Full colours: without a graphics card they are drawn ten times as fast as a mask with a tint.
        using var surface = SKSurface.Create(new SKImageInfo(key.Width + 2 * reach, key.Height + 2 * reach));
        using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, key.Blur / 2f);
        using var paint = new SKPaint { IsAntialias = true, MaskFilter = blur, Color = key.Colour };
        surface.Canvas.Clear(SKColors.Transparent);
        surface.Canvas.DrawRoundRect(reach, reach, key.Width, key.Height, key.Radius, key.Radius, paint);
        return surface.Snapshot();
    }

    private static void Forget()
    {
        foreach (var image in Images.Values) image.Dispose();
        Images.Clear();
    }
}

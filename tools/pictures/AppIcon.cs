/*
 * Draws the icon once per wanted size and stores it either as a single PNG or as a Windows icon
 * file that holds several. Both ways go through Draw, which works in a fixed square of 512 units
 * and lets the canvas scale them, so the drawing numbers hold for any size. Inside Draw the order
 * is back to front: sky, hills, shadow, tile edge, tile face, rim, letter.
 */
using SkiaSharp;

namespace Lumo.Pictures;

/// <summary>The program's icon: a golden letter tile before an evening landscape.</summary>
public sealed class AppIcon(Palette colours, string fontPath)
{
    /// <summary>The picture's width and height, in whose measures it is drawn.</summary>
    private const int Size = 512;

    /// <summary>From title bars to large tiles.</summary>
    private static readonly int[] WindowsSizes = [16, 20, 24, 32, 40, 48, 64, 256];

    public void Save(string path)
    {
        using var picture = Draw(Size);
        File.WriteAllBytes(path, picture.ToArray());
    }

    /// <summary>The program file's icon on Windows: a list of all sizes, then their pictures.</summary>
    public void SaveForWindows(string path)
    {
        const int HeaderLength = 6, EntryLength = 16;
        using var file = new BinaryWriter(File.Create(path));
        // The count is one byte of a two-byte number, low byte first, and type 1 means an icon.
        file.Write([0, 0, 1, 0, (byte)WindowsSizes.Length, 0]);
        var pictures = WindowsSizes.Select(size => Draw(size).ToArray()).ToArray();
        // Pictures start right behind the list: with eight sizes the first lies at 6 + 16 * 8 =
        // 134, and each next one begins where the last ended.
        var place = HeaderLength + EntryLength * pictures.Length;
        foreach (var (size, picture) in WindowsSizes.Zip(pictures))
        {
            // 256 is written as 0.
            file.Write([(byte)size, (byte)size, 0, 0]);
            // One colour plane and 32 bits per pixel; the casts matter, since the format wants two
            // bytes for each and an int would shift all that follows.
            file.Write((short)1);
            file.Write((short)32);
            file.Write(picture.Length);
            file.Write(place);
            place += picture.Length;
        }
        foreach (var picture in pictures) file.Write(picture);
    }

    private SKData Draw(int size)
    {
        using var surface = SKSurface.Create(new SKImageInfo(size, size, SKColorType.Rgba8888, SKAlphaType.Premul));
        var canvas = surface.Canvas;
        canvas.Scale(size / (float)Size);
        using var frame = new SKRoundRect(new SKRect(16, 16, Size - 16, Size - 16), 112);
        // Saved after scaling, so that the later Restore drops the rounded clip but keeps the
        // scale.
        canvas.Save();
        canvas.ClipRoundRect(frame, antialias: true);
        Fill(canvas, Down(0, 400, colours.Top, colours.Mid, colours.Glow), c => c.DrawPaint);
        Hill(canvas, 356, 26, colours.Glow.Mix(colours.Far, .55f), colours.Glow.Mix(colours.Far, .4f));
        Hill(canvas, 408, -34, colours.Far, colours.Bottom);
        canvas.Restore();

        // From here on the origin is the tile's middle and the axes are tilted, so shadow, tile
        // and letter lean together.
        canvas.Translate(Size / 2f, 250);
        canvas.RotateDegrees(-7);
        var tile = SKRect.Create(-142, -142, 284, 284);
        using (var shadow = new SKPaint { Color = colours.Bottom.Faded(.45f), IsAntialias = true, MaskFilter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 16) })
            canvas.DrawRoundRect(SKRect.Create(-138, -112, 276, 284), 68, 68, shadow);
        // This darker slab ends at 160 while the face ends at 142, so 18 units stay visible below
        // as the tile's thickness.
        Fill(canvas, SKShader.CreateColor(new(0xD4, 0x7F, 0x14)), c => paint => c.DrawRoundRect(SKRect.Create(-142, -124, 284, 284), 68, 68, paint));
        Fill(canvas, Down(-142, 142, new(0xFF, 0xE6, 0xA0), new(0xFF, 0xC8, 0x56)), c => paint => c.DrawRoundRect(tile, 68, 68, paint));
        using (var fade = Down(-142, 10, SKColors.White.Faded(.75f), SKColors.White.Faded(0)))
        using (var rim = new SKPaint { Shader = fade, IsAntialias = true, IsStroke = true, StrokeWidth = 6 })
            canvas.DrawRoundRect(SKRect.Inflate(tile, -4, -4), 64, 64, rim);

        using var face = SKTypeface.FromFile(fontPath);
        using var font = new SKFont(face, 250) { Subpixel = true };
        using var ink = new SKPaint { Color = new(0x4A, 0x26, 0x08), IsAntialias = true };
        font.MeasureText("L", out var bounds);
        // Bounds are measured from the baseline's start, so taking away their middle centres the
        // visible strokes, not the letter's advance width.
        canvas.DrawText("L", -bounds.MidX, -bounds.MidY, SKTextAlign.Left, font, ink);

        using var image = surface.Snapshot();
        return image.Encode(SKEncodedImageFormat.Png, 100);
    }

    /// <summary>
    /// Takes over the shader and disposes of it after drawing, so each call needs a fresh one.
    /// </summary>
    private static void Fill(SKCanvas canvas, SKShader shader, Func<SKCanvas, Action<SKPaint>> draw)
    {
        using var paint = new SKPaint { Shader = shader, IsAntialias = true, IsDither = true };
        draw(canvas)(paint);
        shader.Dispose();
    }

    /// <summary>
    /// The outline runs from y + rise on the left to y - rise on the right; a negative rise, as in
    /// the nearer hill, makes it fall to the right instead.
    /// </summary>
    private static void Hill(SKCanvas canvas, float y, float rise, SKColor top, SKColor foot) =>
        Fill(canvas, Down(y - 20, Size, top, foot), c => paint =>
        {
            using var builder = new SKPathBuilder();
            builder.MoveTo(0, y + rise);
            builder.CubicTo(Size * .3f, y - rise * 1.6f, Size * .6f, y + rise * 1.4f, Size, y - rise);
            builder.LineTo(Size, Size);
            builder.LineTo(0, Size);
            using var path = builder.Detach();
            c.DrawPath(path, paint);
        });

    private static SKShader Down(float from, float to, params SKColor[] colours) =>
        SKShader.CreateLinearGradient(new(0, from), new(0, to), colours, SKShaderTileMode.Clamp);
}

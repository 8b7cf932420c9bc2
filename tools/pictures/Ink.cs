using SkiaSharp;

namespace Lumo.Pictures;

/// <summary>Short words for mixing colours, which the painting does all the time.</summary>
public static class Ink
{
    public static readonly SKColor White = SKColors.White, Lamp = new(0xFF, 0xD8, 0x86);

    /// <summary>The colour that lies a part of the way to another.</summary>
    public static SKColor To(this SKColor from, SKColor to, float part) => Palette.Blend(from, to, part);

    /// <summary>The colour, seen through to this degree (0 to 1).</summary>
    public static SKColor At(this SKColor colour, float opacity) =>
        colour.WithAlpha((byte)Math.Clamp(MathF.Round(opacity * 255), 0, 255));
}

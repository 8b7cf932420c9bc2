using SkiaSharp;

namespace Lumo;

/// <summary>Arithmetic on colours.</summary>
public static class Colours
{
    /// <summary>Part of the way to another colour, opacity included.</summary>
    public static SKColor Mix(this SKColor from, SKColor to, float share)
    {
        byte Part(byte a, byte b) => (byte)Math.Clamp(MathF.Round(a + (b - a) * share), 0, 255);
        return new(Part(from.Red, to.Red), Part(from.Green, to.Green), Part(from.Blue, to.Blue), Part(from.Alpha, to.Alpha));
    }

    /// <summary>The same colour at a share of its opacity.</summary>
    public static SKColor Faded(this SKColor colour, float alpha) => colour.WithAlpha((byte)Math.Clamp(MathF.Round(colour.Alpha * alpha), 0, 255));

    /// <summary>The colour with its HSL lightness moved by points of a hundred.</summary>
    public static SKColor Lighter(this SKColor colour, float points)
    {
        colour.ToHsl(out var hue, out var saturation, out var lightness);
        return SKColor.FromHsl(hue, saturation, Math.Clamp(lightness + points, 0, 100), colour.Alpha);
    }
}

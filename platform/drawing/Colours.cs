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

    /// <summary>The colour seen through a tint: white changes nothing, opacity is left alone.</summary>
    public static SKColor Times(this SKColor colour, SKColor tint) => tint.Red == 255 && tint.Green == 255 && tint.Blue == 255
        ? colour
        : new((byte)(colour.Red * tint.Red / 255), (byte)(colour.Green * tint.Green / 255), (byte)(colour.Blue * tint.Blue / 255), colour.Alpha);

    /// <summary>This colour laid over another at an opacity.</summary>
    public static SKColor Over(this SKColor colour, SKColor below, float alpha)
    {
        var under = below.Alpha / 255f * (1 - alpha);
        var all = alpha + under;
        return all == 0 ? below : below.WithAlpha(255).Mix(colour, alpha / all).WithAlpha((byte)MathF.Round(all * 255));
    }

    /// <summary>The lighter twin at the top of a raised face: a little lightness and strength more.</summary>
    public static SKColor Lit(this SKColor colour, float points = 5.5f)
    {
        colour.ToHsl(out var hue, out var saturation, out var lightness);
        return SKColor.FromHsl(hue, Math.Min(100, saturation + 4), Math.Min(100, lightness + points), colour.Alpha);
    }
}

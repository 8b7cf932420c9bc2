using SkiaSharp;

/// <summary>Finds colours that go together.</summary>
public static class ColorUtils
{
    public static HSVColor RGBtoHSV(SKColor RGB)
    {
        RGB.ToHsv(out var h, out var s, out var v);
        return new(h, s / 100, v / 100);
    }

    public static SKColor HSVtoRGB(HSVColor HSV) => SKColor.FromHsv(HSV.h, HSV.s * 100, HSV.v * 100);

    /// <summary>The colour and its three quarter turns round the colour wheel, a yellow one last.</summary>
    public static SKColor[] GetTetradicColors(SKColor c)
    {
        var first = RGBtoHSV(c);
        HSVColor[] all = [.. Enumerable.Range(0, 4).Select(i => new HSVColor(first.h + 90 * i, first.s, first.v))];
        for (var i = 1; i < 4; i++)
            if (all[i].IsInYellowSpectrum()) (all[i], all[3]) = (all[3], all[i]);
        return [.. all.Select(HSVtoRGB)];
    }
}

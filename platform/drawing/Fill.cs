using SkiaSharp;

namespace Lumo;

/// <summary>What covers a face: one colour, or two from top to bottom.</summary>
public readonly record struct Fill(SKColor Top, SKColor Bottom)
{
    public Fill(SKColor colour) : this(colour, colour) { }

    public static implicit operator Fill(SKColor colour) => new(colour);

    /// <summary>A raised face of a colour: lit at the top.</summary>
    public static Fill Lit(SKColor colour) => new(colour.Lit(), colour);
}

using SkiaSharp;

namespace Lumo;

/// <summary>What covers a face: one colour, or two from top to bottom.</summary>
/// <param name="Round">The first colour shines from a point above the middle instead, the second lies at the edge.</param>
public readonly record struct Fill(SKColor Top, SKColor Bottom, bool Round = false)
{
    /// <summary>The colour half-way, where it isn't the mean of the two.</summary>
    public SKColor? Middle { get; init; }

    public Fill(SKColor colour) : this(colour, colour) { }

    public static implicit operator Fill(SKColor colour) => new(colour);

    /// <summary>A raised face of a colour: lit at the top.</summary>
    public static Fill Lit(SKColor colour) => new(colour.Lit(), colour);
}

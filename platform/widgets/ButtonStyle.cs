using SkiaSharp;

namespace Lumo;

/// <summary>What a button is made of, and the colour of what stands on it.</summary>
public sealed record ButtonStyle(Surface Face, SKColor Ink)
{
    /// <summary>The colour of line icons beside a text; none: the text's.</summary>
    public SKColor? IconInk { get; init; }
}

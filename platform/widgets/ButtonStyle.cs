using SkiaSharp;

namespace Lumo;

/// <summary>What a button is made of, and the colour of what stands on it.</summary>
public sealed record ButtonStyle(Surface Face, SKColor Ink)
{
    /// <summary>The colour of line icons beside a text; none: the text's.</summary>
    public SKColor? IconInk { get; init; }

    /// <summary>The same without a shadow, for buttons on paper.</summary>
    public ButtonStyle Flat() => this with { Face = Face with { Shadow = null } };
}

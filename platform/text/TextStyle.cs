using SkiaSharp;

namespace Lumo;

/// <summary>A size, weight and colour that belong together.</summary>
public readonly record struct TextStyle(float Size, bool Bold, SKColor Colour)
{
    /// <summary>The same text in another colour.</summary>
    public TextStyle In(SKColor colour) => this with { Colour = colour };

    /// <summary>The same text in another size.</summary>
    public TextStyle At(float size) => this with { Size = size };
}

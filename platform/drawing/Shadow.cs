using SkiaSharp;

namespace Lumo;

/// <summary>A soft shadow below a shape.</summary>
/// <param name="Down">How far below the shape it lies.</param>
/// <param name="Blur">The width of its soft edge; half of it lies outside.</param>
/// <param name="Spread">How much larger than the shape it is, on every side.</param>
/// <param name="Colour">None: the ground's colour of the current set.</param>
public readonly record struct Shadow(float Down, float Blur, float Spread = 0, SKColor? Colour = null);

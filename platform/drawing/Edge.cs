using SkiaSharp;

namespace Lumo;

/// <summary>A band of colour along a shape: an outline, a highlight, a lip.</summary>
public readonly record struct Edge(SKColor Colour, float Width);

namespace Lumo;

/// <summary>One line of a text as it was laid out.</summary>
/// <param name="Start">Index of its first character in the text without tags.</param>
/// <param name="End">Index after its last character, trailing spaces not counted.</param>
/// <param name="Left">Distance from the label's left edge.</param>
/// <param name="Baseline">Distance of the letters' feet from the label's upper edge.</param>
public readonly record struct TextLine(int Start, int End, float Left, float Width, float Baseline);

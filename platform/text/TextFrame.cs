/*
 * Gathers all that a layout depends on besides the shaped text, as one value that Label compares
 * by equality to decide whether an earlier layout or measurement still holds.
 */
namespace Lumo;

/// <summary>How a text is to stand in its rectangle.</summary>
internal readonly record struct TextFrame(float Width, float Height)
{
    public float Size { get; init; }
    public Align Align { get; init; }
    public float Vertical { get; init; }
    public float LineHeight { get; init; }
    public float Spacing { get; init; }
    public bool Wrap { get; init; }
    public int MaxLines { get; init; }
    public float Shrink { get; init; }
    public float Arc { get; init; }
}

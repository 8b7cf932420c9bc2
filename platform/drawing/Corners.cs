/*
 * Holds four radii by value; a single number converts to four equal ones, and Equal compares them
 * exactly, without tolerance.
 */
namespace Lumo;

/// <summary>The radii of a shape's four corners.</summary>
public readonly record struct Corners(float TopLeft, float TopRight, float BottomRight, float BottomLeft)
{
    public Corners(float all) : this(all, all, all, all) { }

    public static implicit operator Corners(float all) => new(all);

    public bool Equal => TopLeft == TopRight && TopLeft == BottomRight && TopLeft == BottomLeft;
}

/*
 * Negates the horizontal scale alone, so a second call undoes the first.
 */
using Lumo;

/// <summary>Mirrors an object.</summary>
public static class Flipper
{
    public static void Flip(Node transform) => transform.Scale = transform.Scale with { X = -transform.Scale.X };
}

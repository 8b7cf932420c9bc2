namespace Lumo;

/// <summary>Room kept free inside the edges of a layout.</summary>
public readonly record struct Inset(float Left, float Top, float Right, float Bottom)
{
    public Inset(float all) : this(all, all, all, all) { }

    public Inset(float sides, float ends) : this(sides, ends, sides, ends) { }

    public static implicit operator Inset(float all) => new(all);

    public float Width => Left + Right;

    public float Height => Top + Bottom;
}

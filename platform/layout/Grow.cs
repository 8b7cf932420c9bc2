namespace Lumo;

/// <summary>In a row or column: the node takes a share of the room that the others leave.</summary>
public sealed class Grow : Component
{
    public float Share { get; set; } = 1;
}

namespace Lumo;

/// <summary>In a row or column: the node takes a share of the room that is left, or gives some up where there is too little.</summary>
public sealed class Grow : Component
{
    public float Share { get; set; } = 1;
}

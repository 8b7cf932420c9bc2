using Lumo;

/// <summary>A level's butterflies.</summary>
public sealed class ButterflyController : Component
{
    public void RemoveAllButterfly() { }
}

using Lumo;

/// <summary>Fires the level's rockets from their button: each opens a letter.</summary>
public sealed class RocketController : Component
{
    /// <summary>Rockets are on their way.</summary>
    public static bool animating;
}

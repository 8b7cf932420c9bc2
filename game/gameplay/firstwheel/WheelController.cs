using Lumo;

/// <summary>The letter wheel of the game's first form. The tutorials still tell it when the player's hands are free.</summary>
public sealed class WheelController : Component
{
    /// <summary>True from the end of a tutorial until the next one opens.</summary>
    public static bool running;
}

/// <summary>
/// A flag that the tutorials set and that only the hint button's sound reads.
/// No scene uses it for playing: a level's letter wheel is <see cref="v2Gameplay.WheelController"/>.
/// </summary>
public static class WheelController
{
    /// <summary>True from the end of a tutorial until the next one opens: the player's hands are free.</summary>
    public static bool running;
}

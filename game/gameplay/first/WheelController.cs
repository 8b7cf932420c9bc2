/// <summary>What is left of the game's first letter wheel.</summary>
public static class WheelController
{
    /// <summary>True from the end of a tutorial until the next one opens: the player's hands are free.</summary>
    public static bool running;
}

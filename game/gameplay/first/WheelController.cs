/// <summary>The switch that lets the letter wheel take swipes.</summary>
public static class WheelController
{
    /// <summary>True from the end of a tutorial until the next one opens: the player's hands are free.</summary>
    public static bool running;
}

using SkiaSharp;

/// <summary>What is left of the game's first letter wheel: some values that the wheel of today and the tutorials share.</summary>
public static class WheelController
{
    /// <summary>True from the end of a tutorial until the next one opens.</summary>
    public static bool running;

    /// <summary>How much shorter than the way between two letters a swipe line is.</summary>
    public static float letterSize;

    /// <summary>A swipe line's colour before it is used.</summary>
    public static SKColor gameColor;
}

using Lumo;

/// <summary>Hears how long movements will last. The window keeps sixty frames a second by itself and rests only when nothing changes.</summary>
public static class FPSManager
{
    /// <summary>The game second until which something has announced that it moves.</summary>
    public static double awakeTime { get; private set; }

    public static void extendTime(float t) => awakeTime = Math.Max(awakeTime, Clock.Time + t);

    /// <summary>Draws at the next frame, whatever has changed.</summary>
    public static void hardWakeUp() => Stage.Invalidate();
}

namespace Lumo;

/// <summary>
/// Notices that the computer has slept. On Linux the stopwatch stands still meanwhile, and the wall clock doesn't; on Windows both
/// run on, and only the window's loop has stood still.
/// </summary>
public sealed class SleepWatch(DateTime utc, double stopwatch)
{
    /// <summary>Seconds; a smaller jump is the system correcting its clock, and a smaller gap a stall.</summary>
    private const double ShortestSleep = 10;

    private DateTime _lastUtc = utc;
    private double _lastStopwatch = stopwatch;

    /// <summary>Whether the computer has slept since the last call.</summary>
    /// <param name="missed">Seconds of it that the stopwatch doesn't know of.</param>
    public bool HasSlept(DateTime utc, double stopwatch, out float missed)
    {
        var gap = stopwatch - _lastStopwatch;
        var jump = (utc - _lastUtc).TotalSeconds - gap;
        (_lastUtc, _lastStopwatch) = (utc, stopwatch);
        missed = jump < ShortestSleep ? 0 : (float)jump;
        return missed > 0 || gap >= ShortestSleep;
    }
}

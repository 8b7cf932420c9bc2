namespace Lumo;

/// <summary>Notices that the computer has slept: the stopwatch stands still meanwhile, and the wall clock doesn't.</summary>
public sealed class SleepWatch(DateTime utc, double stopwatch)
{
    /// <summary>Seconds; a smaller jump is the system correcting its clock.</summary>
    private const double ShortestSleep = 10;

    private DateTime _lastUtc = utc;
    private double _lastStopwatch = stopwatch;

    /// <summary>Seconds slept since the last call; 0 if the computer has stayed awake.</summary>
    public float Measure(DateTime utc, double stopwatch)
    {
        var jump = (utc - _lastUtc).TotalSeconds - (stopwatch - _lastStopwatch);
        (_lastUtc, _lastStopwatch) = (utc, stopwatch);
        return jump < ShortestSleep ? 0 : (float)jump;
    }
}

using System.Diagnostics;

namespace Lumo;

/// <summary>
/// All clocks of the program. The window's loop lets them run with the machine's; a test or the "--clock" option
/// turns them by hand. Game time has a scale, real time has none.
/// </summary>
public static class Clock
{
    private static DateTime? _fixedUtc;
    private static long _frameBegan = Stopwatch.GetTimestamp();

    /// <summary>Seconds that the machine's clock is ahead while the program is told that a sleep begins.</summary>
    private static float _untoldSleep;

    /// <summary>Game seconds since the start.</summary>
    public static double Time { get; private set; }

    /// <summary>Real seconds since the start, as of this frame.</summary>
    public static double Real { get; private set; }

    /// <summary>Real seconds since the start as of this moment: right also while the window sleeps and no frame comes.</summary>
    public static double RealNow => _fixedUtc is null ? Real + Stopwatch.GetElapsedTime(_frameBegan).TotalSeconds : Real;

    /// <summary>Game seconds that this frame lasts.</summary>
    public static float Delta { get; private set; }

    /// <summary>Real seconds that this frame lasts.</summary>
    public static float RealDelta { get; private set; }

    public static long Frame { get; private set; }

    /// <summary>How fast game time runs: 0 stops it.</summary>
    public static float Scale { get; set; } = 1;

    /// <summary>The zone of <see cref="Now"/>.</summary>
    public static TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Local;

    public static DateTime UtcNow => _fixedUtc is { } start ? start.AddSeconds(Real) : DateTime.UtcNow.AddSeconds(-_untoldSleep);

    /// <summary>The player's local date and time.</summary>
    public static DateTime Now => DateTime.SpecifyKind(TimeZoneInfo.ConvertTimeFromUtc(UtcNow, Zone), DateTimeKind.Local);

    /// <summary>The date and time were set by hand.</summary>
    public static bool IsSet => _fixedUtc is not null;

    /// <summary>Sets the date and time; from here on they move with the frames alone.</summary>
    public static void Set(DateTime utc) => _fixedUtc = DateTime.SpecifyKind(utc, DateTimeKind.Utc).AddSeconds(-Real);

    /// <summary>Real time went on while the program rested; game time stood still.</summary>
    internal static void Rest(float seconds)
    {
        Real += seconds;
        _frameBegan = Stopwatch.GetTimestamp();
    }

    /// <summary>Adds a sleep of the computer, which is over by now, to real time.</summary>
    /// <param name="fallAsleep">Called first, with all clocks showing the time at which the sleep began.</param>
    internal static void AddSleep(float seconds, Action fallAsleep)
    {
        _untoldSleep = seconds;
        fallAsleep();
        _untoldSleep = 0;
        Real += seconds;
    }

    internal static void Advance(float realSeconds)
    {
        Frame++;
        _frameBegan = Stopwatch.GetTimestamp();
        RealDelta = realSeconds;
        Real += realSeconds;
        // After a stall the game goes on from where it was instead of leaping.
        Delta = Stage.Held ? 0 : Math.Min(realSeconds, 1f / 3) * Scale;
        Time += Delta;
    }
}

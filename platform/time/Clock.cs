using System.Diagnostics;

namespace Lumo;

/// <summary>
/// All clocks of the program. The window's loop lets them run with the machine's; a test or the "--clock" option
/// turns them by hand. Game time has a scale, real time has none.
/// </summary>
public static class Clock
{
    /// <summary>Real seconds after which the system is asked for the zone again.</summary>
    private const double ZoneInterval = 60;

    private static DateTime? _fixedUtc;
    private static TimeZoneInfo _zone = TimeZoneInfo.Local;

    /// <summary>When the system was asked for the zone; never again once it was set by hand.</summary>
    private static double _zoneRead;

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

    /// <summary>The zone of <see cref="Now"/>: where the system says that the player is, unless it was set by hand.</summary>
    public static TimeZoneInfo Zone
    {
        get
        {
            if (RealNow - _zoneRead > ZoneInterval) ReadZone();
            return _zone;
        }
        set => (_zone, _zoneRead) = (value, double.PositiveInfinity);
    }

    public static DateTime UtcNow => _fixedUtc is { } start ? start.AddSeconds(Real) : DateTime.UtcNow.AddSeconds(-_untoldSleep);

    /// <summary>The player's local date and time.</summary>
    public static DateTime Now => DateTime.SpecifyKind(TimeZoneInfo.ConvertTimeFromUtc(UtcNow, Zone), DateTimeKind.Local);

    /// <summary>How long it is until a time, local or UTC by its kind. A day on which the clocks change has its real length.</summary>
    public static TimeSpan Until(DateTime time) => (time.Kind == DateTimeKind.Utc ? time : ToUtc(time)) - UtcNow;

    /// <summary>
    /// The moment of a local time. Unlike the system's own conversion it also takes a time that is left out when the clocks change,
    /// and of one that comes twice the first.
    /// </summary>
    public static DateTime ToUtc(DateTime local)
    {
        local = DateTime.SpecifyKind(local, DateTimeKind.Unspecified);
        var offset = Zone.IsAmbiguousTime(local) ? Zone.GetAmbiguousTimeOffsets(local).Max() : Zone.GetUtcOffset(local);
        // A stored or remote time may lie at the end of all days.
        return new(Math.Clamp(local.Ticks - offset.Ticks, 0, DateTime.MaxValue.Ticks), DateTimeKind.Utc);
    }

    /// <summary>The date and time were set by hand.</summary>
    public static bool IsSet => _fixedUtc is not null;

    /// <summary>Sets the date and time; from here on they move with the frames alone.</summary>
    public static void Set(DateTime utc) => _fixedUtc = DateTime.SpecifyKind(utc, DateTimeKind.Utc).AddSeconds(-Real);

    /// <summary>The player may be somewhere else by now.</summary>
    internal static void ReadZone()
    {
        if (double.IsInfinity(_zoneRead)) return;
        TimeZoneInfo.ClearCachedData();
        (_zone, _zoneRead) = (TimeZoneInfo.Local, RealNow);
    }

    /// <summary>Real time went on while the program rested; game time stood still.</summary>
    internal static void Rest(float seconds)
    {
        Real += seconds;
        _frameBegan = Stopwatch.GetTimestamp();
    }

    /// <summary>Adds a sleep of the computer, which is over by now, to real time.</summary>
    /// <param name="seconds">How long it was; while the program rests, only what the stopwatch has missed of it.</param>
    /// <param name="fallAsleep">Called first, with all clocks showing the time at which the sleep began; none while the program rests.</param>
    internal static void AddSleep(float seconds, Action? fallAsleep)
    {
        if (fallAsleep is not null)
        {
            _frameBegan = Stopwatch.GetTimestamp();
            _untoldSleep = seconds;
            fallAsleep();
            _untoldSleep = 0;
        }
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

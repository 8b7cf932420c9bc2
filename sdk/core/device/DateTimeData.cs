namespace Brio.Tavik.Tools;

/// <summary>The network clock's time, the player's distance from UTC, and how long ago the clock was set.</summary>
public record struct DateTimeData(DateTime CurrentTime, TimeSpan Offset, TimeSpan RealTimeSinceStartup, bool IsServerBased);

/// <summary>The largest unit of <see cref="TimeFormat.WATCH"/>.</summary>
public enum TimeScale { SECONDS, MINUTES, HOURS }

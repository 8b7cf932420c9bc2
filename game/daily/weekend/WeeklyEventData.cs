/// <summary>The weekend event's schedule and state.</summary>
public sealed class WeeklyEventData
{
    public static WeeklyEventData Instance { get; } = new();

    public WeeklyEventStates State { get; private set; }
}

using Lumo;

/// <summary>The weekend event in a level.</summary>
public sealed class WeeklyEventGameManager : SceneSingleton<WeeklyEventGameManager>
{
    /// <summary>The first prize waits, and the event's button has not been explained.</summary>
    public bool IsTutorialDue => false;

    public void InstantiateLevelEndIcon() { }
}

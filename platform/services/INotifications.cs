namespace Lumo;

/// <summary>Reminders that come through the system's own notifications.</summary>
public interface INotifications
{
    /// <summary>One reminder; the intent is told when the player opens it. No interval: it comes once.</summary>
    sealed record Reminder(int Id, string Title, string Text, DateTime LocalTime, string Intent, TimeSpan? Interval = null);

    /// <summary>This system can show them.</summary>
    bool Available { get; }

    /// <summary>Whether the player allows them; null until that is decided.</summary>
    bool? Allowed { get; }

    /// <summary>The player has said yes in the game; that holds for later runs too.</summary>
    void Allow();

    /// <summary>The intent of the reminder that opened the program in this run, or none.</summary>
    string? OpeningIntent { get; }

    /// <summary>A reminder was opened while the program runs; told with its intent.</summary>
    event Action<string>? Opened;

    /// <summary>Schedules a reminder; an earlier one of the same id is replaced.</summary>
    void Schedule(Reminder reminder);

    void Cancel(int id);

    void CancelAll();

    /// <summary>Takes away those that are on the screen.</summary>
    void ClearShown();

    /// <summary>Leads the player to where they are allowed.</summary>
    void OpenSettings();
}

using Lumo;

/// <summary>A desktop that can show reminders, and keeps those that are set.</summary>
internal sealed class NotificationsFake : INotifications
{
    public Dictionary<int, INotifications.Reminder> Set { get; } = [];
    public bool Available { get; set; } = true;
    public bool? Allowed { get; set; }
    public string? OpeningIntent { get; init; }
    public event Action<string>? Opened;
    public void Open(string intent) => Opened?.Invoke(intent);
    public void Allow() => Allowed = true;
    public void Schedule(INotifications.Reminder reminder) => Set[reminder.Id] = reminder;
    public void Cancel(int id) => Set.Remove(id);
    public void CancelAll() => Set.Clear();
    public void ClearShown() { }
    public void OpenSettings() { }

    public INotifications.Reminder[] Of(string intent) => [.. Set.Values.Where(reminder => reminder.Intent == intent).OrderBy(static reminder => reminder.LocalTime)];

    /// <summary>Days from the run's first one and hours, such as "0/12 1/12".</summary>
    public string Times(string intent) =>
        string.Join(' ', Of(intent).Select(static reminder => $"{(reminder.LocalTime.Date - FreshRun.Monday.Date).Days}/{reminder.LocalTime.Hour}"));
}

using System.Diagnostics;

namespace Lumo;

/// <summary>
/// Reminders on a desktop: they come through the system's own notifications while the game runs in the background.
/// Nothing is left behind in the system, so none come while it is closed.
/// </summary>
public sealed class LocalNotifications : INotifications
{
    private readonly Dictionary<int, INotifications.Reminder> _waiting = [];
    private readonly List<Process> _shown = [];
    private DateTime _next = DateTime.MaxValue;

    public LocalNotifications()
    {
        Stage.FrameEnded += ShowDue;
        Window.Resting += ShowDue;
    }

    public bool Allowed => !ServiceSettings.Flag("faults/notifications/fail");

    /// <summary>Set from the command line, which a reminder's starter may use.</summary>
    public string? OpeningIntent { get; set; }

    public event Action<string>? Opened;

    public void Schedule(INotifications.Reminder reminder)
    {
        _waiting[reminder.Id] = reminder;
        FindNext();
    }

    public void Cancel(int id)
    {
        _waiting.Remove(id);
        FindNext();
    }

    public void CancelAll()
    {
        _waiting.Clear();
        FindNext();
    }

    public void ClearShown()
    {
        foreach (var shown in _shown)
            if (!shown.HasExited) shown.Kill();
        _shown.Clear();
    }

    public void OpenSettings() => Journal.Info("Notifications are allowed in the system's own settings");

    private void FindNext() => _next = _waiting.Count == 0 ? DateTime.MaxValue : _waiting.Values.Min(reminder => reminder.LocalTime);

    private void ShowDue()
    {
        if (_next == DateTime.MaxValue) return;
        var now = Clock.Now;
        if (now < _next) return;
        foreach (var reminder in _waiting.Values.Where(reminder => reminder.LocalTime <= now).ToArray())
        {
            // After days in which the computer slept it comes once, not once for each.
            if (reminder.Interval is { Ticks: > 0 } interval)
                _waiting[reminder.Id] = reminder with { LocalTime = reminder.LocalTime + ((now - reminder.LocalTime).Ticks / interval.Ticks + 1) * interval };
            else _waiting.Remove(reminder.Id);
            Show(reminder);
        }
        FindNext();
    }

    private void Show(INotifications.Reminder reminder)
    {
        if (!OperatingSystem.IsLinux() || !Allowed || Window.Current is null) return;
        try
        {
            // Ends when the reminder is opened or put away, and says which.
            var start = new ProcessStartInfo("notify-send") { RedirectStandardOutput = true };
            foreach (var argument in (string[])["--app-name=Lumo Zelta", "--action=open=Lumo Zelta", "--", reminder.Title, reminder.Text]) start.ArgumentList.Add(argument);
            var shown = Process.Start(start)!;
            _shown.Add(shown);
            _ = Task.Run(async () =>
            {
                if ((await shown.StandardOutput.ReadToEndAsync()).Trim() == "open") Stage.Post(() => Opened?.Invoke(reminder.Intent));
            });
        }
        catch (Exception error) when (error is System.ComponentModel.Win32Exception or IOException)
        {
            Journal.Info($"Reminders can't be shown here: {error.Message}");
        }
    }
}

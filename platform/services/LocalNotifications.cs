using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Lumo;

/// <summary>
/// Reminders on a desktop: they come through the system's own notifications while the game is open or minimised.
/// Nothing is left behind in the system, so none come while it is closed.
/// </summary>
public sealed partial class LocalNotifications : INotifications
{
    /// <summary>This file is there once the player has said yes.</summary>
    private const string Permission = "services/reminders-allowed";

    /// <summary>The signal at which the notifier takes its reminder off the screen. If it is killed, the reminder stays.</summary>
    private const int Interrupt = 2;

    /// <summary>A reminder that is later than this, because the computer slept, is missed.</summary>
    private static readonly TimeSpan MostDelay = TimeSpan.FromMinutes(10);

    private readonly Dictionary<int, INotifications.Reminder> _waiting = [];
    private readonly List<Process> _shown = [];
    private DateTime _next = DateTime.MaxValue;
    private bool _allowed;

    public LocalNotifications()
    {
        Stage.FrameEnded += ShowDue;
        Window.Resting += ShowDue;
    }

    public bool Available => Notifier is not null;

    public bool? Allowed => ServiceSettings.Flag("faults/notifications/fail") ? false : _allowed || DataFolder.Read(Permission) is not null ? true : null;

    /// <summary>The desktop's program that shows notifications; null if there is none.</summary>
    private static string? Notifier => !OperatingSystem.IsLinux() || Window.Current is null ? null
        : (Environment.GetEnvironmentVariable("PATH") ?? "").Split(Path.PathSeparator)
            .Where(Path.IsPathRooted).Select(static folder => Path.Combine(folder, "notify-send")).FirstOrDefault(File.Exists);

    /// <summary>Set from the command line, which a reminder's starter may use.</summary>
    public string? OpeningIntent { get; set; }

    public event Action<string>? Opened;

    public void Allow()
    {
        _allowed = true;
        DataFolder.Write(Permission, "yes");
    }

    /// <summary>The player has opened a reminder, or another start of the program has handed one over.</summary>
    public void Open(string intent)
    {
        Window.Current?.Raise();
        Opened?.Invoke(intent);
    }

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
            if (!shown.HasExited) _ = SendSignal(shown.Id, Interrupt);
        _shown.Clear();
    }

    public void OpenSettings() => Journal.Info("Notifications are allowed in the system's own settings");

    [LibraryImport("libc", EntryPoint = "kill")]
    private static partial int SendSignal(int process, int signal);

    private void FindNext() => _next = _waiting.Count == 0 ? DateTime.MaxValue : _waiting.Values.Min(reminder => reminder.LocalTime);

    private void ShowDue()
    {
        if (_next == DateTime.MaxValue) return;
        var now = Clock.Now;
        if (now < _next) return;
        foreach (var reminder in _waiting.Values.Where(reminder => reminder.LocalTime <= now).ToArray())
        {
            if (reminder.Interval is { Ticks: > 0 } interval)
                _waiting[reminder.Id] = reminder with { LocalTime = reminder.LocalTime + ((now - reminder.LocalTime).Ticks / interval.Ticks + 1) * interval };
            else _waiting.Remove(reminder.Id);
            if (now - reminder.LocalTime <= MostDelay) Show(reminder);
        }
        FindNext();
    }

    private void Show(INotifications.Reminder reminder)
    {
        if (Allowed != true || Notifier is not { } notifier) return;
        try
        {
            // Ends when the reminder is opened or put away, and says which.
            var start = new ProcessStartInfo(notifier) { RedirectStandardOutput = true };
            foreach (var argument in (string[])["--app-name=Lumo Zelta", "--action=open=Lumo Zelta", "--", reminder.Title, reminder.Text]) start.ArgumentList.Add(argument);
            var shown = Process.Start(start)!;
            _shown.Add(shown);
            _ = Task.Run(async () =>
            {
                if ((await shown.StandardOutput.ReadToEndAsync()).Trim() == "open") Stage.Post(() => Open(reminder.Intent));
            });
        }
        catch (Exception error) when (error is System.ComponentModel.Win32Exception or IOException)
        {
            Journal.Info($"Reminders can't be shown here: {error.Message}");
        }
    }
}

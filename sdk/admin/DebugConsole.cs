using Lumo;

namespace Brio.Tavik.Admin;

/// <summary>Keeps the last lines of the program's log for the admin panel.</summary>
public static class DebugConsole
{
    public const int Capacity = 500;

    private static readonly Queue<(Journal.Level Level, string Text)> Kept = [];

    // Other threads log too.
    private static readonly Lock Gate = new();
    private static bool _started;

    /// <summary>Grows with every line.</summary>
    public static int Version { get; private set; }

    /// <summary>Starts keeping lines, in admin mode; a second start does nothing.</summary>
    public static void Init()
    {
        if (_started || !SuperUser.IsActive()) return;
        _started = true;
        Journal.Written += Keep;
    }

    /// <summary>Oldest first.</summary>
    public static (Journal.Level Level, string Text)[] Lines()
    {
        lock (Gate) return [.. Kept];
    }

    private static void Keep(Journal.Level level, string text)
    {
        lock (Gate)
        {
            Kept.Enqueue((level, text));
            if (Kept.Count > Capacity) Kept.Dequeue();
            Version++;
        }
    }
}

using System.Diagnostics;

namespace Lumo;

/// <summary>Tells a benchmark what a frame's time goes into. While nobody listens it costs nothing.</summary>
public static class Cost
{
    private static readonly Stack<(long Began, double Inner)> Open = new();

    /// <summary>Receives each piece of work (a component, a name) with the milliseconds of its own, without those inside it.</summary>
    public static Action<object, double>? Measured { get; set; }

    /// <summary>Counts until the end of the block: <c>using (Cost.Of(this))</c>. For the main thread only.</summary>
    internal static Counted Of(object work)
    {
        if (Measured is null) return default;
        Open.Push((Stopwatch.GetTimestamp(), 0));
        return new(work);
    }

    internal readonly struct Counted(object? work) : IDisposable
    {
        public void Dispose()
        {
            if (work is null) return;
            var (began, inner) = Open.Pop();
            var all = Stopwatch.GetElapsedTime(began).TotalMilliseconds;
            if (Open.TryPop(out var outer)) Open.Push((outer.Began, outer.Inner + all));
            Measured?.Invoke(work, all - inner);
        }
    }
}

using System.Collections;

namespace Lumo;

/// <summary>Runs all routines and delayed calls, in the order in which they were started.</summary>
internal static class Routines
{
    private static readonly List<Routine> Running = [];
    private static readonly List<Call> Calls = [];

    private sealed record Call(Component Owner, Action Action, double At)
    {
        public bool Off { get; set; }
    }

    public static Routine Start(Component owner, IEnumerator steps)
    {
        var routine = new Routine(owner, steps);
        if (owner.Destroyed) routine.Stop();
        // Its first step may already put its owner to sleep, and end it with that.
        Running.Add(routine);
        routine.Step();
        return routine;
    }

    public static void CallLater(Component owner, Action action, float seconds) =>
        Calls.Add(new(owner, action, Clock.Time + seconds));

    public static void CancelCalls(Component owner, Action action)
    {
        foreach (var call in Calls)
            if (call.Owner == owner && call.Action == action) call.Off = true;
    }

    public static void StopAll(Component owner)
    {
        foreach (var routine in Running)
            if (routine.Owner == owner) routine.Stop();
        foreach (var call in Calls)
            if (call.Owner == owner) call.Off = true;
    }

    public static void Update()
    {
        var due = Calls.Count;
        for (var i = 0; i < due; i++)
        {
            var call = Calls[i];
            if (call.Off || Clock.Time < call.At - 1e-6) continue;
            call.Off = true;
            Stage.Guard(call.Owner.GetType().Name, call.Action);
        }
        Calls.RemoveAll(static call => call.Off);

        // What starts during this pass has already run to its first wait.
        var count = Running.Count;
        for (var i = 0; i < count; i++)
            if (!Running[i].WaitsForFrameEnd && !Running[i].WaitsSinceNow) Running[i].Step();
        // One that waited for a later one goes on in the same frame, and so does who waits for that one.
        for (var i = count - 1; i >= 0; i--) Running[i].StepAfterOther();
        Running.RemoveAll(static routine => routine.Done);
    }

    public static void EndFrame()
    {
        var count = Running.Count;
        for (var i = 0; i < count; i++)
            if (Running[i].WaitsForFrameEnd) Running[i].Step();
    }
}

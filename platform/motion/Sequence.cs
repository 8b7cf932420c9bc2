namespace Lumo;

/// <summary>Movements and calls on one time line; it is a movement itself.</summary>
public sealed class Sequence : Tween
{
    private readonly List<(double At, Tween? Tween, Action? Call)> _steps = [];
    private int _next;
    private readonly List<Tween> _running = [];

    /// <param name="node">The node that it dies with, if any.</param>
    public Sequence(Node? node = null) : base(node, 0) { }

    /// <summary>After all that stands in it so far.</summary>
    public Sequence Then(Tween tween) => At(Seconds, tween);

    /// <summary>A call after all that stands in it so far.</summary>
    public Sequence Then(Action call) => At(Seconds, call);

    /// <summary>Some empty time at the end.</summary>
    public Sequence Rest(float seconds)
    {
        Seconds += seconds;
        return this;
    }

    /// <summary>Starts a movement at a time.</summary>
    public Sequence At(float seconds, Tween tween)
    {
        tween.InSequence = true;
        Insert(seconds, tween, null);
        Seconds = Math.Max(Seconds, seconds + (float)Math.Min(tween.TotalSeconds, 1e6));
        return this;
    }

    /// <summary>Calls an action at a time.</summary>
    public Sequence At(float seconds, Action call)
    {
        Insert(seconds, null, call);
        Seconds = Math.Max(Seconds, seconds);
        return this;
    }

    private void Insert(float seconds, Tween? tween, Action? call) =>
        _steps.Insert(_steps.FindLastIndex(step => step.At <= seconds) + 1, (seconds, tween, call));

    private protected override void Run(double before, double time, bool over)
    {
        // Steps are taken one by one in their order, so that each movement starts where the one before has ended.
        var now = before;
        while (_next < _steps.Count && (_steps[_next].At <= time || over))
        {
            var (at, tween, call) = _steps[_next++];
            Move(Math.Max(0, at - now));
            now = Math.Max(now, at);
            if (call is not null) Stage.Guard("Call in a sequence", call);
            if (Done) return;
            if (tween is not null) _running.Add(tween);
        }
        Move(Math.Max(0, time - now));
        if (!over) return;
        foreach (var tween in _running.ToArray()) tween.Finish();
        _running.Clear();
    }

    private void Move(double seconds)
    {
        for (var i = 0; i < _running.Count; i++) _running[i].Advance(seconds);
        _running.RemoveAll(static tween => tween.Done);
    }
}

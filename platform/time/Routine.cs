using System.Collections;

namespace Lumo;

/// <summary>A running routine: the handle to stop it, and something that other routines can wait for.</summary>
public sealed class Routine
{
    private readonly Stack<IEnumerator> _steps = [];
    private object? _waitsFor;
    private long _waitsSince;

    internal Routine(Component owner, IEnumerator steps)
    {
        Owner = owner;
        _steps.Push(steps);
    }

    internal Component Owner { get; }

    /// <summary>Ended, stopped or failed.</summary>
    public bool Done { get; private set; }

    internal bool WaitsForFrameEnd => _waitsFor is Wait.FrameEnd;

    public void Stop() => Done = true;

    /// <summary>Its wait began in this frame: it goes on in the next one at the earliest.</summary>
    internal bool WaitsSinceNow => _waitsSince == Clock.Frame;

    /// <summary>Goes on if what it waits for is over, up to the next wait.</summary>
    internal void Step()
    {
        if (Done || !Ready()) return;
        _waitsFor = null;
        try
        {
            using var _ = Cost.Of(_steps.Peek());
            while (!Done)
            {
                var steps = _steps.Peek();
                if (!steps.MoveNext())
                {
                    _steps.Pop();
                    if (_steps.Count > 0) continue;
                    Done = true;
                    return;
                }
                if (steps.Current is IEnumerator nested)
                {
                    _steps.Push(nested);
                    continue;
                }
                _waitsFor = steps.Current;
                _waitsSince = Clock.Frame;
                if (_waitsFor is Routine { Done: true }) continue;
                return;
            }
        }
        catch (Exception error)
        {
            Done = true;
            Journal.Error($"Routine of {Owner.GetType().Name}", error);
        }
    }

    /// <summary>Goes on if it waited for another routine that has ended in this frame.</summary>
    internal void StepAfterOther()
    {
        if (_waitsFor is Routine { Done: true }) Step();
    }

    private bool Ready() => _waitsFor switch
    {
        null => true,
        Wait wait => Checked(wait),
        Routine other => other.Done,
        IWaitable other => other.Done,
        _ => true,
    };

    private bool Checked(Wait wait)
    {
        try
        {
            return wait.Over;
        }
        catch (Exception error)
        {
            Done = true;
            Journal.Error($"Condition of {Owner.GetType().Name}", error);
            return false;
        }
    }
}

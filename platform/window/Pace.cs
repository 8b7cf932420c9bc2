namespace Lumo;

/// <summary>Sixty updates a second on any screen: says when the next one is due and how many have to be caught up.</summary>
public sealed class Pace
{
    /// <summary>More than this many late updates are a stall; the game goes on from where it was.</summary>
    private const int MostCaughtUp = 4;

    /// <summary>The system can't wait for less than this.</summary>
    private const double Grain = 0.001;

    private double _next;
    private double _last;

    /// <summary>A screen that is almost at 60 sets the beat itself, so that no picture is shown twice.</summary>
    public Pace(double now, float screenRate)
    {
        Step = screenRate is > 59 and < 61 ? 1f / screenRate : 1f / 60;
        _next = _last = now;
    }

    /// <summary>Seconds that one update lasts.</summary>
    public float Step { get; }

    /// <summary>Milliseconds until the next update; 0 when it is due.</summary>
    public int Wait(double now) => (int)Math.Max(0, (_next - now) / Grain);

    /// <summary>Milliseconds until several updates are due, all of which can still be caught up: waking costs more than a quiet update.</summary>
    public int Doze(double now) => Wait(now - (MostCaughtUp - 2) * Step - Grain);

    /// <summary>The updates that are due now, and how long each of them lasts.</summary>
    public (int Count, float Seconds) Take(double now)
    {
        var late = (int)((now - _next) / Step);
        if (late < MostCaughtUp)
        {
            _next += Step * (late + 1);
            _last = now;
            return (late + 1, Step);
        }
        var stall = (float)(now - _last);
        _last = now;
        _next = now + Step;
        return (1, stall);
    }

    /// <summary>Starts anew after a rest; tells how long it was.</summary>
    public float Rest(double now)
    {
        var rest = (float)(now - _last);
        _next = _last = now;
        return rest;
    }
}

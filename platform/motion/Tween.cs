namespace Lumo;

/// <summary>
/// Something that changes over game time and always ends on its end value. It starts by itself in the next frame
/// unless a <see cref="Sequence"/> takes it, and dies with the node that it moves. Make one through the extensions in
/// <see cref="Tweens"/>.
/// </summary>
public class Tween : IWaitable
{
    private readonly Func<Action<float>>? _begin;
    private readonly Node? _node;
    private Action<float>? _apply;
    private Func<float, float> _ease = Lumo.Ease.OutQuad;
    private Action? _done;
    private Action<float>? _step;
    private double _time;
    private float _delay;
    private int _loops = 1;
    private bool _swings;
    private bool _forEyes;
    private bool _realTime;

    /// <param name="node">The node that it dies with, if any.</param>
    /// <param name="seconds">How long one way takes.</param>
    /// <param name="begin">Called when it begins to move, after its delay: reads the start value and returns what applies a share of the way.</param>
    public Tween(Node? node, float seconds, Func<Action<float>> begin) : this(node, seconds)
    {
        _begin = begin;
    }

    private protected Tween(Node? node, float seconds)
    {
        _node = node;
        Seconds = seconds;
        Motion.Add(this);
    }

    /// <summary>How long one way takes, without the delay.</summary>
    public float Seconds { get; protected set; }

    /// <summary>From its start to its end, with delay and loops; endless ones last for ever.</summary>
    public double TotalSeconds => _loops < 0 ? double.PositiveInfinity : _delay + (double)Seconds * _loops;

    public bool Done { get; private set; }

    public bool Paused { get; private set; }

    internal bool InSequence { get; set; }

    internal bool UsesRealTime => _realTime;

    /// <summary>Without this it is quadratic out.</summary>
    public Tween Ease(Func<float, float> ease)
    {
        _ease = ease;
        return this;
    }

    public Tween Delay(float seconds)
    {
        _delay = seconds;
        return this;
    }

    /// <summary>Repeats; -1 is endless. Swinging goes back the same way every other time.</summary>
    public Tween Loop(int times = -1, bool swing = false)
    {
        _loops = times;
        _swings = swing;
        return this;
    }

    /// <summary>Repeats only to draw the eye: while nobody is there, it rests where a round begins.</summary>
    public Tween LoopForEyes(bool swing = false)
    {
        _forEyes = true;
        return Loop(swing: swing);
    }

    /// <summary>Runs on real time, whatever the game's time scale is.</summary>
    public Tween RealTime()
    {
        _realTime = true;
        return this;
    }

    /// <summary>Called once at its end, also when it is finished early.</summary>
    public Tween OnDone(Action action)
    {
        _done += action;
        return this;
    }

    /// <summary>Called with the share of the way after each step.</summary>
    public Tween OnStep(Action<float> action)
    {
        _step += action;
        return this;
    }

    public void Pause() => Paused = true;

    public void Resume() => Paused = false;

    /// <summary>Ends where it stands, without its callback.</summary>
    public void Stop() => Done = true;

    /// <summary>Jumps to its end, with all that happens on the way.</summary>
    public void Finish()
    {
        if (Done) return;
        if (_loops < 0) _loops = 1;
        Paused = false;
        Advance(TotalSeconds - _time + 1e-3);
    }

    internal void Advance(double seconds)
    {
        if (Done || Paused) return;
        if (_node is { Destroyed: true })
        {
            Done = true;
            return;
        }
        var before = Math.Max(0, _time - _delay);
        _time += seconds;
        var time = _time - _delay;
        if (time < 0) return;
        if (_forEyes && Pointer.Rests && RoundStart(time) is var start && start >= before - 1e-6)
        {
            time = start;
            _time = start + _delay;
        }
        if (_apply is null && !Begin()) return;

        // Sums of frame times may miss the end by a hair.
        var over = _loops >= 0 && time >= (double)Seconds * _loops - 1e-6;
        Run(before, time, over);
        if (!over || Done) return;
        Done = true;
        if (_done is not null) Stage.Guard("End of a movement", _done);
    }

    /// <summary>When the round began that runs at a time; the way there and back are one.</summary>
    private double RoundStart(double time)
    {
        var round = (double)Seconds * (_swings ? 2 : 1);
        return Math.Floor(time / round) * round;
    }

    private bool Begin()
    {
        try
        {
            _apply = _begin?.Invoke() ?? (static _ => { });
            return true;
        }
        catch (Exception error)
        {
            Done = true;
            Journal.Error("Start of a movement", error);
            return false;
        }
    }

    /// <summary>Applies the time that has passed since it began to move.</summary>
    private protected virtual void Run(double before, double time, bool over)
    {
        var rounds = Seconds > 0 ? time / Seconds : 1;
        var round = over ? _loops - 1 : (int)rounds;
        var share = over ? 1 : (float)(rounds - round);
        if (_swings && round % 2 == 1) share = 1 - share;
        try
        {
            var way = share <= 0 ? 0 : share >= 1 ? _ease(1) : _ease(share);
            _apply!(way);
            _step?.Invoke(way);
        }
        catch (Exception error)
        {
            Done = true;
            Journal.Error("Movement", error);
        }
    }
}

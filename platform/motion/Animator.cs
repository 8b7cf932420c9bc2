namespace Lumo;

/// <summary>
/// Plays the named clips of an object. A clip is code: movements and timed calls. Rules hang on those calls, so a clip
/// that is cut short by another, or by its object being switched off, still reaches its end first.
/// </summary>
public sealed class Animator : Component
{
    private readonly Dictionary<string, Func<Tween>> _clips = [];
    private readonly Dictionary<string, string> _triggers = [];
    private readonly Dictionary<(string, bool), string> _switches = [];
    private readonly Dictionary<string, bool> _flags = [];
    private Tween? _running;

    /// <summary>The clip that plays or played last.</summary>
    public string? State { get; private set; }

    /// <summary>Names of all clips, for the gallery.</summary>
    public IEnumerable<string> Clips => _clips.Keys;

    public bool Playing => _running is { Done: false };

    /// <summary>Adds a clip; the function makes its movements anew each time.</summary>
    public Animator Clip(string name, Func<Tween> make)
    {
        _clips[name] = make;
        return this;
    }

    /// <summary>A trigger that plays a clip.</summary>
    public Animator On(string trigger, string clip)
    {
        _triggers[trigger] = clip;
        return this;
    }

    /// <summary>A switch that plays a clip when it is turned to a value.</summary>
    public Animator On(string flag, bool value, string clip)
    {
        _switches[(flag, value)] = clip;
        return this;
    }

    /// <summary>Plays a clip from its start; unknown names are logged.</summary>
    public Tween? Play(string clip)
    {
        if (!_clips.TryGetValue(clip, out var make))
        {
            Journal.Warning($"{Node} has no clip {clip}");
            return null;
        }
        Skip();
        State = clip;
        return _running = make();
    }

    public void SetTrigger(string trigger) => Play(_triggers.GetValueOrDefault(trigger, trigger));

    public void SetBool(string flag, bool value)
    {
        if (_flags.GetValueOrDefault(flag) == value) return;
        _flags[flag] = value;
        if (_switches.TryGetValue((flag, value), out var clip)) Play(clip);
    }

    public bool GetBool(string flag) => _flags.GetValueOrDefault(flag);

    /// <summary>Jumps to the running clip's end, with all its calls.</summary>
    public void Skip()
    {
        var running = _running;
        _running = null;
        running?.Finish();
    }

    protected override void OnDisable() => Skip();
}

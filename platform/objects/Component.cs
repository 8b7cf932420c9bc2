using System.Collections;
using System.Numerics;

namespace Lumo;

/// <summary>
/// Behaviour or look on a node. Its life: <see cref="OnCreate"/> once the node is first live, <see cref="OnEnable"/>,
/// <see cref="OnStart"/> before its first update, <see cref="OnUpdate"/> each frame, <see cref="OnDisable"/>,
/// <see cref="OnDestroy"/>. A step that throws is logged; the others go on.
/// </summary>
public abstract class Component
{
    private Node? _node;
    private bool _enabled = true;
    private bool _created;
    private bool _built;
    private Stage.Steps? _steps;

    /// <summary>The node that it belongs to.</summary>
    public Node Node
    {
        get => _node ?? throw new InvalidOperationException($"{GetType().Name} has no node yet");
        internal set => _node = value;
    }

    internal bool HasNode => _node is not null;

    /// <summary>True from the end of the frame in which it, or its node, was destroyed.</summary>
    public bool Destroyed { get; private set; }

    /// <summary>Enabled, and its node is active in the running scene.</summary>
    public bool Live { get; private set; }

    internal bool Started { get; set; }

    internal bool Listed { get; set; }

    /// <summary>Which steps its class has at all.</summary>
    internal Stage.Steps Steps => _steps ??= Stage.StepsFor(GetType());

    public bool Enabled
    {
        get => _enabled;
        set
        {
            if (_enabled == value) return;
            _enabled = value;
            if (_node is { ActiveInHierarchy: true }) Switch(value);
            Stage.Invalidate();
        }
    }

    /// <summary>Once, when it is put on its node, live or not: widgets add their parts here.</summary>
    protected virtual void OnBuild() { }

    /// <summary>Once, when the node first becomes live: before any other component's first frame.</summary>
    protected virtual void OnCreate() { }

    /// <summary>Each time that it becomes live.</summary>
    protected virtual void OnEnable() { }

    /// <summary>Once, in the first frame in which it is live, before its first update.</summary>
    protected virtual void OnStart() { }

    /// <summary>Every frame while live.</summary>
    protected virtual void OnUpdate() { }

    /// <summary>Every frame while live, after all updates, routines and tweens.</summary>
    protected virtual void OnLateUpdate() { }

    /// <summary>Each time that it stops being live.</summary>
    protected virtual void OnDisable() { }

    /// <summary>Once, at the end, if it was ever created.</summary>
    protected virtual void OnDestroy() { }

    /// <summary>The program was minimised or hidden (true) or is seen again (false); also true before it closes.</summary>
    protected virtual void OnPause(bool paused) { }

    /// <summary>The window gained or lost the keyboard's focus.</summary>
    protected virtual void OnFocus(bool focused) { }

    /// <summary>The program closes.</summary>
    protected virtual void OnQuit() { }

    /// <summary>Removes this component alone at the end of this frame.</summary>
    public void Destroy() => Stage.DestroyLater(this);

    // ---- routines ----------------------------------------------------------------------------------------------

    /// <summary>Runs a routine up to its first wait, now; it ends with this component or when its node is switched off.</summary>
    public Routine StartRoutine(IEnumerator steps) => Routines.Start(this, steps);

    public void StopAllRoutines() => Routines.StopAll(this);

    /// <summary>Calls an action after game seconds.</summary>
    public void Invoke(Action action, float seconds) => Routines.CallLater(this, action, seconds);

    /// <summary>Takes back all calls of an action that <see cref="Invoke"/> still holds.</summary>
    public void CancelInvoke(Action action) => Routines.CancelCalls(this, action);

    // ---- shortcuts ---------------------------------------------------------------------------------------------

    /// <summary>The node's place in world units.</summary>
    public Vector2 Position { get => Node.Position; set => Node.Position = value; }

    // ---- steps, called by the node and the stage ---------------------------------------------------------------

    /// <summary>Its parts stand on the node.</summary>
    protected bool HasParts => _built;

    // A copy's parts are copied with it.
    internal void Build()
    {
        if (_built) return;
        _built = true;
        OnBuild();
    }

    internal void Create()
    {
        if (_created || Destroyed) return;
        _created = true;
        Stage.Guard(this, static c => c.OnCreate());
    }

    internal void Switch(bool on)
    {
        on &= _enabled && !Destroyed;
        if (on == Live) return;
        if (on) Create();
        Live = on;
        if (on)
        {
            Stage.Enlist(this);
            Stage.Guard(this, static c => c.OnEnable());
        }
        else
        {
            Stage.Delist();
            Stage.Guard(this, static c => c.OnDisable());
            if (_node is { ActiveInHierarchy: false }) Routines.StopAll(this);
        }
    }

    internal void End()
    {
        if (Destroyed) return;
        Switch(false);
        Destroyed = true;
        Routines.StopAll(this);
        if (_created) Stage.Guard(this, static c => c.OnDestroy());
        Node.Remove(this);
    }

    internal void Start()
    {
        Started = true;
        Stage.Guard(this, static c => c.OnStart());
    }

    internal void Update() => OnUpdate();

    internal void LateUpdate() => OnLateUpdate();

    internal void Pause(bool paused) => OnPause(paused);

    internal void Focus(bool focused) => OnFocus(focused);

    internal void Quit() => OnQuit();

    /// <summary>For copies only: the same values, belonging to no node and not yet created.</summary>
    internal Component CopyAlone()
    {
        var copy = (Component)MemberwiseClone();
        copy._node = null;
        copy._created = false;
        copy.Live = false;
        copy.Started = false;
        copy.Listed = false;
        copy.Destroyed = false;
        copy.OnCopied();
        return copy;
    }

    /// <summary>A copy has just been made with the original's values: let go of what only one of them may hold.</summary>
    protected virtual void OnCopied() { }
}

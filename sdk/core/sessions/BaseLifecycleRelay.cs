/*
 * Hands the engine's update, pause and quit callbacks to static listener lists, so that code
 * without a component can receive them. The first Add call makes the relay through Create and
 * gives its node to Stage.Keep; after that the overrides invoke the lists with SafeInvoke, so one
 * listener that throws doesn't silence the others. The Remove methods change only the lists and
 * leave the relay in place.
 */
using Brio.Tavik.Core.Internal;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Core;

/// <summary>Passes frames, pauses and the program's end on to services without a scene object.</summary>
public abstract class BaseLifecycleRelay : Component
{
    private static Action? _onUpdate;
    private static Action<bool>? _onPause;
    private static Action? _onQuit;

    public static BaseLifecycleRelay? Instance { get; private set; }

    public static void AddUpdateListener(Action listener)
    {
        Create();
        _onUpdate += listener;
    }

    public static void RemoveUpdateListener(Action listener) => _onUpdate -= listener;

    /// <summary>Called with true when the program goes to the background, false when it is back.</summary>
    public static void AddPauseListener(Action<bool> listener)
    {
        Create();
        _onPause += listener;
    }

    public static void RemovePauseListener(Action<bool> listener) => _onPause -= listener;

    public static void AddQuitListener(Action listener)
    {
        Create();
        _onQuit += listener;
    }

    public static void RemoveQuitListener(Action listener) => _onQuit -= listener;

    protected override void OnUpdate() => _onUpdate.SafeInvoke();

    protected override void OnPause(bool paused) => _onPause.SafeInvoke(paused);

    protected override void OnQuit() => _onQuit.SafeInvoke();

    private static void Create()
    {
        if (Instance is not null) return;
        // This class is abstract, so the concrete type is looked up by name at run time; it must
        // derive from this class, or the cast throws.
        Instance = (BaseLifecycleRelay)Activator.CreateInstance(ReflectionHelper.GetServiceType("LifecycleRelay"))!;
        Stage.Keep(new Node(typeof(BaseLifecycleRelay).FullName!) { Instance });
    }
}

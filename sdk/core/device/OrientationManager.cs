using System.Numerics;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Core;

/// <summary>Tells when the screen turns between upright and lying.</summary>
public static class OrientationManager
{
    private static Action<ScreenOrientation, Vector2>? _listeners;
    private static Action<ScreenOrientation, Vector2>? _persistentListeners;

    /// <summary>A square screen counts as lying.</summary>
    public static ScreenOrientation CurrentOrientation { get; private set; }

    public static void Init()
    {
        CurrentOrientation = Measure();
        Stage.Resized += OnResized;
        Scenes.Unloaded += _ => _listeners = null;
    }

    /// <summary>Adds a listener that is let go when the scene ends; it is told the orientation and the screen's pixels.</summary>
    public static void AddListener(Action<ScreenOrientation, Vector2> listener) => _listeners += listener;

    public static void RemoveListener(Action<ScreenOrientation, Vector2> listener) => _listeners -= listener;

    public static void AddPersistentListener(Action<ScreenOrientation, Vector2> listener) => _persistentListeners += listener;

    public static void RemovePersistentListener(Action<ScreenOrientation, Vector2> listener) => _persistentListeners -= listener;

    private static ScreenOrientation Measure() => Stage.Size.X < Stage.Size.Y ? ScreenOrientation.Portrait : ScreenOrientation.LandscapeLeft;

    private static void OnResized()
    {
        if (Measure() == CurrentOrientation) return;
        CurrentOrientation = Measure();
        _listeners.SafeInvoke(CurrentOrientation, Stage.Pixels);
        _persistentListeners.SafeInvoke(CurrentOrientation, Stage.Pixels);
    }
}

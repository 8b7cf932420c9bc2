/*
 * Keeps the wanted orientations in one field and writes to the device either that full set or,
 * under a lock, the part that fits the present shape of the screen. Init hooks into resizing and
 * scene changes. A loaded scene takes over the device's set unless one was given beforehand, and
 * starts a check of the lock each second if the screen could turn. Resizes that swap portrait and
 * landscape update the current orientation and call both listener lists.
 */
using System.Collections;
using System.Numerics;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Core;

/// <summary>Reports when the screen turns between portrait and landscape, and keeps it from turning while the system's rotation lock is on.</summary>
public static class OrientationManager
{
    private const Orientations AnyPortrait = Orientations.Portrait | Orientations.PortraitUpsideDown;
    private const Orientations AnyLandscape = Orientations.LandscapeLeft | Orientations.LandscapeRight;

    private static BaseAutoRotationDetector? _detector;
    private static Orientations _allowed;
    /// <summary>
    /// _rotates is what the last Apply decided. _refreshConfiguration is true while the next scene
    /// to load has to read its set from the device.
    /// </summary>
    private static bool _rotates, _forceLock, _refreshConfiguration = true;
    private static Routine? _lockChecker;
    private static Action<ScreenOrientation, Vector2>? _listeners;
    private static Action<ScreenOrientation, Vector2>? _persistentListeners;

    /// <summary>A square screen counts as landscape.</summary>
    public static ScreenOrientation CurrentOrientation { get; private set; }

    public static void Init()
    {
        CurrentOrientation = Measure();
        Stage.Resized += OnResized;
        Scenes.Loaded += _ => OnSceneLoaded();
        Scenes.Unloaded += _ => OnSceneUnloaded();
    }

    /// <summary>False forces the rotation off.</summary>
    public static void SetAutoRotation(bool active)
    {
        _forceLock = !active;
        Apply();
    }

    public static void SetAutoRotation(bool portrait, bool portraitUpsideDown, bool landscapeLeft, bool landscapeRight)
    {
        _allowed = (portrait ? Orientations.Portrait : 0) | (portraitUpsideDown ? Orientations.PortraitUpsideDown : 0)
            | (landscapeLeft ? Orientations.LandscapeLeft : 0) | (landscapeRight ? Orientations.LandscapeRight : 0);
        // Keeps a set that is given before the scene has loaded from being overwritten by the
        // device's set in OnSceneLoaded.
        _refreshConfiguration = false;
        SetAutoRotation(active: true);
    }

    /// <summary>Adds a listener that is removed when the scene ends; it gets the orientation and the screen's pixels.</summary>
    public static void AddListener(Action<ScreenOrientation, Vector2> listener) => _listeners += listener;

    public static void RemoveListener(Action<ScreenOrientation, Vector2> listener) => _listeners -= listener;

    public static void AddPersistentListener(Action<ScreenOrientation, Vector2> listener) => _persistentListeners += listener;

    public static void RemovePersistentListener(Action<ScreenOrientation, Vector2> listener) => _persistentListeners -= listener;

    private static bool RotationAllowed =>
        !_forceLock && (_detector ??= ReflectionHelper.GetServiceInstance<BaseAutoRotationDetector>("AutoRotationDetector")).AutoRotationEnabled;

    private static void OnSceneLoaded()
    {
        if (_refreshConfiguration) _allowed = Services.Device.AllowedOrientations;
        _refreshConfiguration = false;
        Apply();
        // Portrait with LandscapeLeft starts the check; Portrait with PortraitUpsideDown does not,
        // as no turn to landscape is possible.
        if (_allowed.HasFlag(Orientations.Portrait) && (_allowed & AnyLandscape) != 0) _lockChecker = CoroutineManager.Invoke(CheckLock());
    }

    private static void OnSceneUnloaded()
    {
        // Stops before the full set is written back, so that a change of the lock can't narrow it
        // again before the next scene reads it.
        _lockChecker?.Stop();
        _listeners = null;
        // The next scene reads the device: it must find what is allowed there, not what a lock has left of it.
        if (!_rotates) Services.Device.AllowedOrientations = _allowed;
        _refreshConfiguration = true;
    }

    private static void Apply()
    {
        _rotates = RotationAllowed;
        // With Portrait and LandscapeLeft allowed and a screen of 1080 by 1920, a lock leaves
        // Portrait only.
        Services.Device.AllowedOrientations = _rotates ? _allowed : _allowed & (Measure() == ScreenOrientation.Portrait ? AnyPortrait : AnyLandscape);
    }

    private static IEnumerator CheckLock()
    {
        while (true)
        {
            yield return Wait.RealSeconds(1);
            if (RotationAllowed != _rotates) Apply();
        }
    }

    private static ScreenOrientation Measure() => Stage.Pixels.X < Stage.Pixels.Y ? ScreenOrientation.Portrait : ScreenOrientation.LandscapeLeft;

    private static void OnResized()
    {
        // A resize from 1920 by 1080 to 1280 by 720 stays landscape and is not reported.
        if (Measure() == CurrentOrientation) return;
        CurrentOrientation = Measure();
        _listeners.SafeInvoke(CurrentOrientation, Stage.Pixels);
        _persistentListeners.SafeInvoke(CurrentOrientation, Stage.Pixels);
    }
}

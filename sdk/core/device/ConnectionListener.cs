using System.Collections;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Core;

/// <summary>Knows whether the device has a network and reports when that changes. No request is made for it.</summary>
public static class ConnectionListener
{
    private static ConnectionParams _parameters = new();
    private static Action<bool>? _listeners;
    private static Action<bool>? _persistentListeners;

    /// <summary>The remote settings of this class; the service itself needs the interval only.</summary>
    [JsonSerializable]
    public sealed class ConnectionParams
    {
        public string[] hosts = [];
        public int interval = 5;
        [JsonAlias("try_count")] public int tryCount = 2;
        public int timeout = 3;
    }

    public static bool Reachable { get; private set; }

    public static void Init()
    {
        _parameters = RemoteConfigManager.GetJsonClass(RC.QEL_network_connectivity, _parameters);
        Take(Services.Device.Online);
        Scenes.Unloaded += _ => _listeners = null;
        CoroutineManager.Invoke(Poll());
    }

    /// <summary>Adds a listener that is removed when the scene ends.</summary>
    public static void AddListener(Action<bool> listener) => _listeners += listener;

    public static void RemoveListener(Action<bool> listener) => _listeners -= listener;

    public static void AddPersistentListener(Action<bool> listener) => _persistentListeners += listener;

    public static void RemovePersistentListener(Action<bool> listener) => _persistentListeners -= listener;

    private static IEnumerator Poll()
    {
        while (true)
        {
            if (Services.Device.Online != Reachable) Take(!Reachable);
            // An unreadable interval reads as 0; polling every frame would cost too much.
            yield return Wait.Seconds(Math.Max(1, _parameters.interval));
        }
    }

    private static void Take(bool reachable)
    {
        Reachable = reachable;
        _listeners.SafeInvoke(reachable);
        _persistentListeners.SafeInvoke(reachable);
    }
}

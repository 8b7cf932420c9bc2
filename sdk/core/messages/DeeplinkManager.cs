using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Tools;

/// <summary>
/// Links that open the game. The latest one and the pairs of its query are kept for ten minutes, so that a scene that
/// opens later still gets them.
/// </summary>
public static class DeeplinkManager
{
    /// <summary>Real seconds for which a link is kept.</summary>
    private const float Hold = 600;

    private static Action<string>? OnDeeplinkActivated;
    private static Action<string>? OnDeeplinkActivatedPersistent;
    private static Action<Dictionary<string, string>>? OnDeeplinkWithDataActivated;
    private static Action<Dictionary<string, string>>? OnDeeplinkWithDataActivatedPersistent;
    private static Routine? _reset;

    public static string? LatestDeeplink { get; private set; }

    public static Dictionary<string, string>? LatestDeeplinkData { get; private set; }

    public static void Init()
    {
        Services.Device.LinkOpened += OnActivated;
        if (Services.Device.LaunchLink is { Length: > 0 } link) OnActivated(link);
        Scenes.Unloaded += _ =>
        {
            OnDeeplinkActivated = null;
            OnDeeplinkWithDataActivated = null;
        };
    }

    // Plain listeners are removed when the scene ends. One that is added while a link is kept is called at once.

    public static void AddListener(Action<string> listener) => Add(ref OnDeeplinkActivated, listener, LatestDeeplink);

    public static void RemoveListener(Action<string> listener) => OnDeeplinkActivated -= listener;

    public static void AddListener(Action<Dictionary<string, string>> listener) => Add(ref OnDeeplinkWithDataActivated, listener, LatestDeeplinkData);

    public static void RemoveListener(Action<Dictionary<string, string>> listener) => OnDeeplinkWithDataActivated -= listener;

    public static void AddPersistentListener(Action<string> listener) => Add(ref OnDeeplinkActivatedPersistent, listener, LatestDeeplink);

    public static void RemovePersistentListener(Action<string> listener) => OnDeeplinkActivatedPersistent -= listener;

    public static void AddPersistentListener(Action<Dictionary<string, string>> listener) =>
        Add(ref OnDeeplinkWithDataActivatedPersistent, listener, LatestDeeplinkData);

    public static void RemovePersistentListener(Action<Dictionary<string, string>> listener) => OnDeeplinkWithDataActivatedPersistent -= listener;

    /// <summary>The pairs of a link's query, as they stand; of a repeated key the first one counts.</summary>
    public static Dictionary<string, string> ParseAbsoluteURL(string link)
    {
        var pairs = new Dictionary<string, string>();
        foreach (var piece in link.Split('?').ElementAtOrDefault(1)?.Split('&') ?? [])
            if (piece.Split('=') is [var key, var value, ..]) pairs.TryAdd(key, value);
        return pairs;
    }

    private static void Add<T>(ref Action<T>? list, Action<T> listener, T? latest) where T : class
    {
        list += listener;
        if (latest is not null) listener(latest);
    }

    private static void OnActivated(string link)
    {
        LatestDeeplink = link;
        LatestDeeplinkData = ParseAbsoluteURL(link);
        OnDeeplinkActivated.SafeInvoke(link);
        OnDeeplinkActivatedPersistent.SafeInvoke(link);
        OnDeeplinkWithDataActivated.SafeInvoke(LatestDeeplinkData);
        OnDeeplinkWithDataActivatedPersistent.SafeInvoke(LatestDeeplinkData);
        _reset?.Stop();
        _reset = CoroutineManager.InvokeAfterSecondsRealtime(Forget, Hold);
        Log.Info(Tag.DEEPLINK, link);
    }

    private static void Forget()
    {
        LatestDeeplink = null;
        LatestDeeplinkData = null;
        _reset = null;
    }
}

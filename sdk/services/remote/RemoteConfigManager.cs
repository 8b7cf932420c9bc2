using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;
using System.Reflection;
using Brio.Tavik.Admin;
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.Tools;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.GameData;

/// <summary>
/// Where the whole program reads its tunable values. A value comes from the admin page, else from this run's fetch, else
/// from an earlier run's, else from the defaults that the game is shipped with, else from the caller.
/// </summary>
public static class RemoteConfigManager
{
    public const string FETCH_PERIOD_KEY = "QEL_rc_fetch_interval";
    public const float TIMEOUT_DURATION_SEC = 60;
    public const string LAST_SUCCESSFUL_FETCH_VERSION = "QEL.LastSuccessfulFetchVersion";
    public const string LAST_FETCHED_KEY = "QEL.RemoteConfig.LastFetched";

    /// <summary>Stands between a key and its value; one entry a line.</summary>
    internal const char Separator = '∫';

    private const string DefaultsResource = "TavikRemoteDefaults";

    private static Dictionary<string, string> Defaults = [];
    private static Dictionary<string, string> LastFetched = [];
    private static Dictionary<string, string>? _fetched;
    private static Action<bool>? OnFetchCompleted;
    private static Action? OnFetchSucceeded;
    private static Action? OnPeriodicFetchSucceeded;

    /// <summary>Null until the run's first fetch has ended, then whether the latest one succeeded.</summary>
    public static bool? FetchStatus { get; private set; }

    /// <summary>The program's version at the last successful fetch; empty if there was none.</summary>
    public static string LastSuccessfulFetchVersion => Preferences.GetString(LAST_SUCCESSFUL_FETCH_VERSION);

    /// <summary>The values that the game is shipped with.</summary>
    internal static IReadOnlyDictionary<string, string> BuiltInDefaults => Defaults;

    /// <summary>Lines that stand in for the shipped ones with the same keys; for tests.</summary>
    public static string ReplacedDefaults { get; set; } = "";

    /// <summary>Loads the shipped defaults and the last fetched values: from here on every key can be read.</summary>
    public static void EarlyInit()
    {
        LastFetched = ReadLines(Preferences.GetString(LAST_FETCHED_KEY));
        Defaults = ReadLines(Resource.Text(DefaultsResource) ?? throw new FileNotFoundException($"Resource {DefaultsResource} is missing"));
        foreach (var (key, value) in ReadLines(ReplacedDefaults)) Defaults[key] = value;
    }

    /// <summary>Starts the run's first fetch, once the service is ready.</summary>
    public static void Init()
    {
        var service = Services.RemoteValues;
        service.Configure(0, (int)(TIMEOUT_DURATION_SEC * 1000), () => service.SetDefaults(Defaults, Fetch));
        CoroutineManager.Invoke(WaitForFetch());
        CoroutineManager.InvokeAfterSeconds(InvokeCallbacks, TIMEOUT_DURATION_SEC);
        SessionTracker.AddPauseListener(PeriodicFetch);
    }

    /// <summary>Fetches anew; what is fetched holds at once.</summary>
    public static void Fetch() => Services.RemoteValues.FetchAndActivate(TakeResult);

    // ---- listeners ---------------------------------------------------------------------------------------------

    /// <summary>Called once whether the run's first fetch succeeded; at once if that is known already.</summary>
    public static void AddFetchListener(Action<bool> callback)
    {
        if (FetchStatus is { } status) callback.SafeInvoke(status);
        else OnFetchCompleted += callback;
    }

    public static void RemoveFetchListener(Action<bool> callback) => OnFetchCompleted -= callback;

    /// <summary>Called once when the run's first fetch succeeds; never if that fetch has ended already.</summary>
    public static void AddFetchListener(Action callback)
    {
        if (FetchStatus is null) OnFetchSucceeded += callback;
    }

    public static void RemoveFetchListener(Action callback) => OnFetchSucceeded -= callback;

    /// <summary>Called after every later fetch that succeeds.</summary>
    public static void AddPeriodicFetchListener(Action callback) => OnPeriodicFetchSucceeded += callback;

    public static void RemovePeriodicFetchListener(Action callback) => OnPeriodicFetchSucceeded -= callback;

    // ---- reading -----------------------------------------------------------------------------------------------

    /// <summary>"true", "on" and "1" are true, any other text is false.</summary>
    public static bool GetBoolValue(string key, bool defaultValue) =>
        GetValue(key) is { } text ? text.Trim().ToLowerInvariant() is "true" or "on" or "1" : defaultValue;

    public static int GetIntValue(string key, int defaultValue) =>
        int.TryParse(GetValue(key), NumberStyles.Integer, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    public static float GetFloatValue(string key, float defaultValue) =>
        float.TryParse(GetValue(key), NumberStyles.Any, CultureInfo.InvariantCulture, out var value) ? value : defaultValue;

    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static string? GetStringValue(string key, string? defaultValue) => GetValue(key) ?? defaultValue;

    public static JsonObject[]? GetJsonArray(string key, JsonObject[]? defaultValue) => GetJsonClass(key, defaultValue);

    public static T[]? GetJsonArray<T>(string key, T[]? defaultValue) => GetJsonClass(key, defaultValue);

    public static Dictionary<string, JsonObject>? GetJsonDictionary(string key, Dictionary<string, JsonObject>? defaultValue) =>
        GetJsonClass(key, defaultValue);

    public static Dictionary<string, T>? GetJsonDictionary<T>(string key, Dictionary<string, T>? defaultValue) => GetJsonClass(key, defaultValue);

    /// <summary>The value as a record; its class has to be marked <see cref="JsonSerializableAttribute"/>.</summary>
    [return: NotNullIfNotNull(nameof(defaultValue))]
    public static T? GetJsonClass<T>(string key, T? defaultValue, BindingFlags flags = TavikJson.BINDING_FLAGS)
    {
        if (GetValue(key) is not { } text) return defaultValue;
        try
        {
            return TavikJson.Deserialize<T>(text, flags) ?? defaultValue;
        }
        catch (Exception)
        {
            // Whatever is wrong with a value from outside, the game plays on with its own.
            return defaultValue;
        }
    }

    /// <summary>The shipped value, whatever has been fetched; for what a fetched record lacks.</summary>
    public static string? GetBuiltInValue(string key) => Defaults.GetValueOrDefault(key);

    private static string? GetValue(string key)
    {
        if (RemoteConfigPanel.ModifiedParametersDict.TryGetValue(key, out var text)) return text;
        if (_fetched is not null) return _fetched.GetValueOrDefault(key) ?? Defaults.GetValueOrDefault(key);
        if (LastFetched.TryGetValue(key, out text)) return text;
        Log.Warning(Tag.DATA, "Couldn't find specified key, returning default value for : " + key);
        return Defaults.GetValueOrDefault(key);
    }

    // ---- fetching ----------------------------------------------------------------------------------------------

    private static void TakeResult()
    {
        var service = Services.RemoteValues;
        FetchStatus = service.LastStatus == IRemoteValues.Status.Success;
        switch (service.LastStatus)
        {
            case IRemoteValues.Status.Success:
                Log.Info(Tag.DATA, "Remote config fetch completed");
                Preferences.SetString(LAST_SUCCESSFUL_FETCH_VERSION, Services.Device.AppVersion);
                _fetched = service.Keys.ToDictionary(key => key, service.GetText);
                Preferences.SetString(LAST_FETCHED_KEY, WriteLines(_fetched));
                break;
            case IRemoteValues.Status.Failure:
                Log.Info(Tag.DATA, "Remote config fetch failed");
                break;
            case IRemoteValues.Status.Pending:
                Log.Info(Tag.DATA, "Remote config fetch is pending");
                break;
        }
    }

    private static IEnumerator WaitForFetch()
    {
        yield return null;
        yield return Wait.Until(static () => FetchStatus.HasValue);
        InvokeCallbacks();
    }

    // Called at the result and at the deadline, whichever comes first; the lists are empty the second time.
    private static void InvokeCallbacks()
    {
        var (completed, succeeded) = (OnFetchCompleted, OnFetchSucceeded);
        OnFetchCompleted = null;
        OnFetchSucceeded = null;
        if (FetchStatus == true) succeeded.SafeInvoke();
        completed.SafeInvoke(FetchStatus == true);
    }

    private static void PeriodicFetch(bool paused)
    {
        if (!paused) return;
        // Hours of the clock face: whole days don't count.
        var hours = Math.Abs((Services.RemoteValues.LastFetchUtc - Clock.UtcNow).Hours);
        if (hours <= GetIntValue(FETCH_PERIOD_KEY, 0)) return;
        Fetch();
        CoroutineManager.InvokeAfterSeconds(InvokePeriodicFetchCallbacks, TIMEOUT_DURATION_SEC);
    }

    private static void InvokePeriodicFetchCallbacks()
    {
        if (FetchStatus == true) OnPeriodicFetchSucceeded.SafeInvoke();
    }

    // ---- lines of keys and values ------------------------------------------------------------------------------

    internal static Dictionary<string, string> ReadLines(string text)
    {
        var values = new Dictionary<string, string>();
        foreach (var line in text.Trim().Split('\n', StringSplitOptions.RemoveEmptyEntries))
        {
            var parts = line.Split(Separator);
            if (parts.Length < 2 || !values.TryAdd(parts[0], parts[1])) Journal.Warning("Remote values: a line was left out: " + parts[0]);
        }
        return values;
    }

    // A value can't hold what ends it.
    internal static string WriteLines(Dictionary<string, string> values) =>
        string.Join('\n', values.Where(pair => !(pair.Key + pair.Value).Contains(Separator))
            .Select(pair => (pair.Key + Separator + pair.Value).ReplaceLineEndings(" ")));
}

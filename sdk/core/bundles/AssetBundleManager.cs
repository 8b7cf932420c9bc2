using System.Collections;
using System.Text.RegularExpressions;
using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Tools;

/// <summary>
/// Content bundles from a server, in the version that a small manifest beside each of them names. Kept ones are refreshed
/// in the background, and those that nobody has used for long are dropped. The developers' settings switch it on.
/// </summary>
public static partial class AssetBundleManager
{
    private const string TableKey = "QEL.AssetBundle.Hashtable";
    private const string UnclearedKey = "QEL.AssetBundle.Uncleared";
    private const string RefreshHashKey = "QEL.AssetBundle.RefreshHash";
    private const string InvalidateHashKey = "QEL.AssetBundle.InvalidateHash";

    /// <summary>How long the game stands still for a file that is needed at once.</summary>
    private const float TimeoutSeconds = 7;

    private static readonly Dictionary<string, Bundle> _loaded = [];
    private static readonly Dictionary<string, Action<Bundle>?> _activeDownloads = [];
    private static Dictionary<string, BundleData> _table = [];
    private static bool _tableChanged;
    private static string _server = "";
    private static int _refreshInterval = 7;
    private static int _refreshLimit = 14;
    private static int _expirationTime = 30;

    public static void Init()
    {
        var settings = RC.QEL_asset_bundle.GetJsonDictionary() ?? throw new InvalidOperationException($"{RC.QEL_asset_bundle} is missing");
        _server = settings["server_url"].StringValue + (OperatingSystem.IsIOS() ? "/ios" : "/android");
        _refreshInterval = settings["refresh_interval"].IntValue;
        _refreshLimit = settings["refresh_limit"].IntValue;
        _expirationTime = settings["expiration_time"].IntValue;
        var refreshHash = settings["force_refresh_hash"].IntValue;

        if (DeveloperData.Instance.AssetBundleHash != Preferences.GetString(InvalidateHashKey))
        {
            Preferences.SetString(InvalidateHashKey, DeveloperData.Instance.AssetBundleHash);
            Bundles.Clear();
            Preferences.Delete(TableKey);
            Preferences.Delete(UnclearedKey);
        }
        _table = TavikJson.DeserializeOrNone(Preferences.GetString(TableKey)).DictValue
            .ToDictionary(pair => pair.Key, pair => BundleData.Read(pair.Value.StringValue ?? ""));
        SessionTracker.AddPauseListener(SaveTable);

        foreach (var line in Preferences.GetString(UnclearedKey).Split('\n'))
            if (line.Split('|') is [var name, var hash]) Bundles.Delete(Address(name, ""), hash);
        Preferences.SetString(UnclearedKey, "");

        var forced = refreshHash != Preferences.GetInt(RefreshHashKey);
        Preferences.SetInt(RefreshHashKey, refreshHash);
        CoroutineManager.Invoke(RefreshAll(forced));
    }

    /// <summary>Passes a bundle to the callback: a loaded one at once, else from the cache or the server. A load that fails calls nobody.</summary>
    public static void LoadAsync(string bundleName, string folder = "", Action<Bundle>? callback = null, int retryCount = 0)
    {
        if (!_loaded.TryGetValue(bundleName, out var bundle))
        {
            CoroutineManager.Invoke(Fetch(bundleName, folder, callback, retryCount));
            return;
        }
        Change(bundleName, data => data with { LastUsage = Clock.Now });
        callback.SafeInvoke(bundle);
        Log.Info(Tag.ASSET, "Retrieved from cache: " + bundleName);
    }

    /// <summary>Blocks until the bundle is there; null if it doesn't come in time.</summary>
    public static Bundle? LoadSync(string bundleName, string folder = "")
    {
        if (!_loaded.TryGetValue(bundleName, out var bundle)) return FetchSync(bundleName, folder);
        Log.Info(Tag.ASSET, "Retrieved from cache :" + bundleName);
        return bundle;
    }

    /// <summary>
    /// A file of a bundle that is here: its text for a string, else its bytes. A bundle that isn't is fetched in the
    /// background, unless only the cache may be used, and the result is null for now.
    /// </summary>
    public static T? GetAsset<T>(string assetName, string bundleName, string folder = "", bool onlyFromCache = false, int retryCount = 0)
        where T : class
    {
        if (_loaded.TryGetValue(bundleName, out var bundle)) return bundle.Asset<T>(assetName);
        if (_table.TryGetValue(bundleName, out var known) && Bundles.Has(Address(bundleName, folder), known.Hash))
        {
            if (LoadSync(bundleName, folder)?.Asset<T>(assetName) is { } asset) return asset;
            Log.Warning(Tag.ASSET, $"Couldn't find {assetName} in {bundleName}");
        }
        else if (!onlyFromCache) CoroutineManager.Invoke(Fetch(bundleName, folder, null, retryCount));
        return null;
    }

    /// <summary>Forgets a bundle and deletes its kept version.</summary>
    public static void ClearCachedBundle(string bundleName)
    {
        if (_table.TryGetValue(bundleName, out var data)) ClearCachedBundle(bundleName, data.Hash);
    }

    /// <summary>Forgets a bundle and deletes a certain version of it.</summary>
    public static void ClearCachedBundle(string bundleName, string hash)
    {
        _tableChanged |= _table.Remove(bundleName, out var data);
        Delete(bundleName, data?.Folder ?? "", hash);
    }

    public static string GetPath(string bundleName, string folder) => folder == "" ? bundleName : folder + "/" + bundleName;

    private static string Address(string name, string folder) => _server + "/" + GetPath(name, folder);

    private static IEnumerator Fetch(string name, string folder, Action<Bundle>? callback, int retryCount)
    {
        Log.Info(Tag.ASSET, "Asset bundle started downloading: " + name);
        var start = Clock.RealNow;
        if (_table.TryGetValue(name, out var known))
        {
            if (Bundles.Has(Address(name, folder), known.Hash))
            {
                Log.Info(Tag.ASSET, $"Retrieved from cache: {name} hash: {known.Hash}");
                Change(name, data => data with { LastUsage = Clock.Now });
                var cached = Bundles.Fetch(Address(name, folder), known.Hash);
                yield return cached;
                if (cached.Bundle is null) yield break;
                _loaded.TryAdd(name, cached.Bundle);
                callback.SafeInvoke(_loaded[name]);
                yield break;
            }
            ClearCachedBundle(name);
        }
        if (_activeDownloads.TryGetValue(name, out var waiting))
        {
            _activeDownloads[name] = waiting + callback;
            Log.Warning(Tag.ASSET, "Already downloading: " + name);
            yield break;
        }
        _activeDownloads[name] = callback;
        for (var step = 1; ; step++)
        {
            var newest = new Download(name, folder);
            yield return newest.Run("");
            if (newest.Bundle is { } bundle)
            {
                Keep(name, folder, newest.Hash, bundle, start);
                _activeDownloads.Remove(name, out waiting);
                waiting.SafeInvoke(bundle);
                yield break;
            }
            if (step > retryCount || newest.IsHopeless) break;
            Log.Warning(Tag.ASSET, $"Retry download in 10 * {step} seconds");
            yield return Wait.RealSeconds(step * 10);
        }
        _activeDownloads.Remove(name);
    }

    private static Bundle? FetchSync(string name, string folder)
    {
        Log.Info(Tag.ASSET, "Asset bundle started downloading: " + name);
        var start = Clock.RealNow;
        if (_table.TryGetValue(name, out var known))
        {
            if (Bundles.Has(Address(name, folder), known.Hash))
            {
                Log.Info(Tag.ASSET, $"Retrieved from cache :{name} hash: {known.Hash}");
                Change(name, data => data with { LastUsage = Clock.Now });
                if (Bundles.FetchNow(Address(name, folder), known.Hash, TimeoutSeconds) is { } cached) _loaded[name] = cached;
                return _loaded.GetValueOrDefault(name);
            }
            ClearCachedBundle(name);
        }
        if (_activeDownloads.ContainsKey(name))
        {
            Log.Warning(Tag.ASSET, "Already downloading: " + name);
            return null;
        }
        var newest = new Download(name, folder);
        newest.RunNow();
        if (newest.Bundle is { } bundle) Keep(name, folder, newest.Hash, bundle, start);
        return newest.Bundle;
    }

    private static void Keep(string name, string folder, string hash, Bundle bundle, double start)
    {
        Log.Info(Tag.ASSET, $"Asset bundle downloaded in {Clock.RealNow - start}s");
        _table[name] = new(folder, hash, Clock.Now, Clock.Now);
        _tableChanged = true;
        _loaded[name] = bundle;
    }

    /// <summary>Checks the kept bundles for new versions, one after the other.</summary>
    private static IEnumerator RefreshAll(bool forced)
    {
        foreach (var (name, data) in _table.ToArray())
        {
            var unused = BundleData.DaysSince(data.LastUsage);
            if (unused > _refreshLimit && unused > _expirationTime) ClearCachedBundle(name);
            else if (forced || (unused <= _refreshLimit && BundleData.DaysSince(data.LastRefresh) >= _refreshInterval))
                yield return Refresh(name, data);
        }
    }

    private static IEnumerator Refresh(string name, BundleData data)
    {
        var newest = new Download(name, data.Folder);
        yield return newest.Run(data.Hash);
        if (newest.Hash == data.Hash) Change(name, now => now with { LastRefresh = Clock.Now });
        if (newest.Bundle is null) yield break;
        Delete(name, data.Folder, data.Hash);
        Change(name, now => now with { LastRefresh = Clock.Now, Hash = newest.Hash });
    }

    private static void Change(string name, Func<BundleData, BundleData> change)
    {
        if (!_table.TryGetValue(name, out var data)) return;
        _table[name] = change(data);
        _tableChanged = true;
    }

    // A version that can't be deleted now is tried again at the next start.
    private static void Delete(string name, string folder, string hash)
    {
        if (Bundles.Delete(Address(name, folder), hash)) return;
        var uncleared = Preferences.GetString(UnclearedKey);
        Preferences.SetString(UnclearedKey, uncleared + (uncleared == "" ? "" : "\n") + GetPath(name, folder) + "|" + hash);
    }

    private static void SaveTable(bool paused)
    {
        if (!paused || !_tableChanged) return;
        Preferences.SetString(TableKey, TavikJson.Serialize(_table));
        _tableChanged = false;
    }

    /// <summary>The newest version of a bundle on its way: first its manifest, then the bundle itself.</summary>
    private sealed partial class Download(string name, string folder)
    {
        public string Hash { get; private set; } = "";

        public Bundle? Bundle { get; private set; }

        /// <summary>The manifest names no version; asking again would change nothing.</summary>
        public bool IsHopeless { get; private set; }

        private string Manifest => Address(name, folder) + ".manifest";

        /// <summary>Ends without a bundle if the known version is still the newest.</summary>
        public IEnumerator Run(string knownHash)
        {
            var manifest = Web.Get(Manifest);
            yield return manifest;
            if (!TakeHash(manifest.Succeeded ? manifest.Text : null, manifest.Error) || Hash == knownHash) yield break;
            var request = Bundles.Fetch(Address(name, folder), Hash);
            yield return request;
            Bundle = request.Bundle;
            if (Bundle is null) Log.Warning(Tag.ASSET, "Couldn't download: " + request.Error);
        }

        /// <summary>The same while the game stands still.</summary>
        public void RunNow()
        {
            var (manifest, error) = Web.GetNow(Manifest, TimeoutSeconds);
            if (!TakeHash(manifest, error)) return;
            Bundle = Bundles.FetchNow(Address(name, folder), Hash, TimeoutSeconds);
            if (Bundle is null) Log.Warning(Tag.ASSET, "Couldn't download: " + name);
        }

        private bool TakeHash(string? manifest, string error)
        {
            if (manifest is null)
            {
                Log.Warning(Tag.ASSET, "Couldn't download hash: " + error);
                return false;
            }
            Hash = HashLine().Match(manifest).Value.Trim();
            IsHopeless = !ValidHash().IsMatch(Hash);
            if (IsHopeless) Log.Error(Tag.ASSET, "Couldn't parse hash: " + manifest);
            return !IsHopeless;
        }

        [GeneratedRegex("(?<=Hash: )(.*)(?=\n  TypeTreeHash:)")]
        private static partial Regex HashLine();

        [GeneratedRegex("^[0-9a-fA-F]{32}$")]
        private static partial Regex ValidHash();
    }
}

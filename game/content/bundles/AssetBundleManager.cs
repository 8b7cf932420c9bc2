using System.Collections;
using System.Globalization;
using Brio.Tavik.GameData;
using Lumo;

/// <summary>Fetches content that the program doesn't bring along from the content server, and keeps it.</summary>
public sealed class AssetBundleManager : Kept<AssetBundleManager>
{
    private const float SecondsToRetry = 10;

    /// <summary>How long the game stands still for a bundle that is needed at once.</summary>
    private const float TimeoutSeconds = 7;

    private static readonly Dictionary<string, Bundle> Loaded = [];

    private readonly string _server = RC.assetbundle_server.GetStringValue() ?? "";

    /// <summary>That version of the bundle is on disk.</summary>
    public bool IsCached(string bundleName, string folder, uint version) => Bundles.Has(Address(bundleName, folder), Text(version));

    /// <summary>The bundle is neither on disk nor loaded.</summary>
    public bool RequireFetch(string bundleName, string folder, uint version) =>
        !IsCached(bundleName, folder, version) && !Loaded.ContainsKey(bundleName);

    /// <summary>Fetches a bundle, trying again until it is there.</summary>
    public void FetchAssetBundleFromServer(string bundleName, string folder,
        Action? onCompleteCallback, Action<float>? onProgressCallback, uint version)
    {
        if (_server != "") StartRoutine(Fetch(bundleName, folder, onCompleteCallback, onProgressCallback, version));
    }

    /// <summary>Blocks until the bundle is there; null if it doesn't come in time.</summary>
    public Bundle? FetchAssetBundleFromServerSync(string bundleName, string folder, uint version)
    {
        if (_server == "" || Bundles.FetchNow(Address(bundleName, folder), Text(version), TimeoutSeconds) is not { } bundle) return null;
        Loaded.TryAdd(bundleName, bundle);
        return bundle;
    }

    public Bundle? LoadAssetBundleSync(string bundleName, uint version, string folder) =>
        Loaded.GetValueOrDefault(bundleName) ?? FetchAssetBundleFromServerSync(bundleName, folder, version);

    /// <summary>
    /// A file of a bundle: its text for a string, else its bytes. What is not here yet is fetched: at once if synced, else
    /// on a background thread, and the result is null for now.
    /// </summary>
    public T? GetAsset<T>(string bundleName, string assetName, uint version, string folder, bool synced,
        Action? onComplete, Action<float>? onProgress) where T : class
    {
        if (!synced && RequireFetch(bundleName, folder, version))
        {
            FetchAssetBundleFromServer(bundleName, folder, onComplete, onProgress, version);
            return null;
        }
        return LoadAssetBundleSync(bundleName, version, folder)?.Asset<T>(assetName);
    }

    /// <summary>Forgets all downloads, and notes when.</summary>
    public void InvalidateCache()
    {
        Bundles.Clear();
        PlayerPrefsManager.SetLastCacheInvalidateTime();
    }

    private IEnumerator Fetch(string bundleName, string folder, Action? onComplete, Action<float>? onProgress, uint version)
    {
        while (true)
        {
            var request = Bundles.Fetch(Address(bundleName, folder), Text(version));
            while (!request.Done)
            {
                onProgress?.Invoke(request.Progress);
                yield return null;
            }
            if (request.Bundle is { } bundle)
            {
                Loaded.TryAdd(bundleName, bundle);
                onComplete?.Invoke();
                yield break;
            }
            yield return Wait.Seconds(SecondsToRetry);
        }
    }

    private string Address(string bundleName, string folder) =>
        string.Join('/', new[] { _server, "android", folder, bundleName }.Select(part => part.TrimEnd('/')));

    private static string Text(uint version) => version.ToString(CultureInfo.InvariantCulture);
}

using Brio.Tavik.GameData;
using Lumo;

/// <summary>Backgrounds and levels, from the resources or, where those lack them, from the content server.</summary>
public static class AssetBundleHelper
{
    private const string Pictures = "BGImages/";

    public const uint backgroundVersionCode = 2;

    private static bool fallbackImageUsed;

    /// <summary>The version of the language's levels on the server.</summary>
    public static uint spgamedataVersionCode { get; private set; } = 2;

    private static string Language => PlayerPrefsManager.GetLangForSPGamedataLower();

    /// <summary>The resource path of a background; a landscape that is always there stands in for one that is still to come.</summary>
    public static string GetBackground(string name, bool synced)
    {
        var path = Pictures + name;
        if (Resource.Has(path)) return path;
        if (Get<byte[]>(AssetBundleType.BACKGROUND, BundleOf(name), name, synced) is { } data && Resource.Add(path, data)) return path;
        if (!fallbackImageUsed) Analytics.LogEvent("fallback_image_used");
        fallbackImageUsed = true;
        return Pictures + "dominicanrepublic_02";
    }

    /// <summary>Fetches the backgrounds of the player's section and the next one ahead of time.</summary>
    public static void CheckBGAssetBundles()
    {
        if (Games.sections is not { Count: > 0 } sections) return;
        var current = BrioUtils.getLevelInfo()?[0] ?? sections.Count - 1;
        foreach (var set in sections.Skip(current).Take(2).SelectMany(section => section.sets.Take(1)))
            if (RequireFetch(AssetBundleType.BACKGROUND, BundleOf(set.bgImage))) GetBackground(set.bgImage, synced: false);
    }

    /// <summary>The program brings the language's levels along.</summary>
    public static bool SPGameDataExistsInResources() => Resource.Has($"spgamedata/{Language}/section_1");

    /// <summary>The language's levels have been downloaded in the version that is wanted now.</summary>
    public static bool SPGameDataExistsInCache()
    {
        ReadVersion();
        return !RequireFetch(AssetBundleType.SPGAMEDATA, Language);
    }

    public static void DownloadSPGamedata(Action? onComplete, Action<float>? onProgress) =>
        Get<string>(AssetBundleType.SPGAMEDATA, Language, "section_1", synced: false, onComplete, onProgress);

    /// <summary>A file of the language's downloaded levels, or null.</summary>
    internal static string? GetSPGamedata(string file)
    {
        ReadVersion();
        return Get<string>(AssetBundleType.SPGAMEDATA, Language, file, synced: true);
    }

    private static T? Get<T>(AssetBundleType type, string bundle, string asset, bool synced,
        Action? onComplete = null, Action<float>? onProgress = null) where T : class
    {
        var (folder, version) = PlaceOf(type);
        return AssetBundleManager.instance.GetAsset<T>(bundle, asset, version, folder, synced, onComplete, onProgress);
    }

    private static bool RequireFetch(AssetBundleType type, string bundle)
    {
        var (folder, version) = PlaceOf(type);
        return AssetBundleManager.instance.RequireFetch(bundle, folder, version);
    }

    private static (string Folder, uint Version) PlaceOf(AssetBundleType type) => type == AssetBundleType.BACKGROUND
        ? ("Backgrounds", backgroundVersionCode)
        : ("SPGamedata", spgamedataVersionCode);

    // A language that the table lacks keeps the version in force.
    private static void ReadVersion()
    {
        if (RC.spgamedata_versions.GetJsonDictionary()?.TryGetValue(PlayerPrefsManager.GetLangLower(), out var version) == true)
            spgamedataVersionCode = (uint)version.IntValue;
    }

    /// <summary>Pictures of one place travel together: "paris_03" in "paris".</summary>
    private static string BundleOf(string name) => name.Split('_')[0];
}

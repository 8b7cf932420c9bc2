using Brio.Tavik.Core.Internal;
using Brio.Tavik.Tools;

namespace Brio.Tavik.Core;

/// <summary>What this build of the SDK brings along: its version, its store and its own texts.</summary>
[JsonSerializable]
public sealed class ResourceData
{
    public int TavikVersion;

    /// <summary>The store that this build was made for.</summary>
    public Store BuildStore = Store.Unknown;

    public bool IAPAvailable = true;

    /// <summary>The texts of the SDK's own views: by language, then by key.</summary>
    public Dictionary<string, Dictionary<string, string>> InternalLocalizationData = [];

    public static ResourceData Instance => SettingsAsset<ResourceData>.Instance;

    /// <summary>The store that installed the game; where that is unknown, the one that the build was made for.</summary>
    public static Store GetStore() => NativeData.InstallSource is var source and not Store.Unknown ? source : Instance.BuildStore;

    /// <summary>Whether anything is sold at all.</summary>
    public static bool IsIAPAvailable() => Instance.IAPAvailable;
}

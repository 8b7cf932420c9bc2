using Brio.Tavik.Core.Internal;
using Brio.Tavik.Tools;
using Lumo;

namespace Brio.Tavik.Core;

/// <summary>The game developers' switches, and their own views in place of the SDK's.</summary>
[JsonSerializable]
public sealed class DeveloperData
{
    /// <summary>Makes the game's own page of the admin panel; null: the panel has no such page.</summary>
    [JsonIgnore] public Func<Node>? CustomAdminPanel;

    /// <summary>Makes the game's own consent popup.</summary>
    [JsonIgnore] public Func<Node>? CustomPrivacyPrefab;

    /// <summary>Makes the game's own update popup.</summary>
    [JsonIgnore] public Func<Node>? CustomUpdateTemplate;

    /// <summary>The admin code of every device that has stored none: as the remote admin key, it makes them all admins.</summary>
    public string DefaultAdminCode = "";

    /// <summary>The network clock asks for the time when it starts.</summary>
    public bool DateTimeAPIAutoRequest = true;

    /// <summary>Texts of the SDK follow a change of language.</summary>
    public bool AutoLocalization = true;

    public bool AssetBundleManagerActive;

    /// <summary>A change of this text empties the cache of content bundles.</summary>
    public string AssetBundleHash = "";

    /// <summary>The name of the object that a test tool opens over the game; empty without such a tool.</summary>
    public string TestToolDialog = "";

    /// <summary>The public texts: by language, then by key.</summary>
    public Dictionary<string, Dictionary<string, string>> LocalizationData = [];

    public static DeveloperData Instance => SettingsAsset<DeveloperData>.Instance;
}

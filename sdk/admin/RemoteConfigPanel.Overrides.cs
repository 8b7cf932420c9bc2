using Brio.Tavik.Core;
using Brio.Tavik.Core.Internal;
using Brio.Tavik.GameData;

namespace Brio.Tavik.Admin;

// The overrides themselves; they work without the page.
public sealed partial class RemoteConfigPanel
{
    private static event Action? OverridesChanged;

    /// <summary>The overrides in force, by key; they win over every other source.</summary>
    public static Dictionary<string, string> ModifiedParametersDict { get; } = [];

    /// <summary>Puts the stored overrides in force, except those that the remote values have caught up with.</summary>
    public static void ParseCustomRemoteConfigParams()
    {
        foreach (var (key, value) in RemoteConfigManager.ReadLines(SuperUser.GetModifiedRemoteConfigString())) Override(key, value);
    }

    /// <summary>
    /// Overrides a value for the rest of the run, and in admin mode for later runs too. The value that the key has anyway ends
    /// its override.
    /// </summary>
    public static void AddUpdatedParameter(string paramName, string value)
    {
        // Overrides are stored one a line, with the separator between key and value.
        if (value.Contains(RemoteConfigManager.Separator))
        {
            Log.Warning(Tag.DATA, $"The value for {paramName} is refused: it contains {RemoteConfigManager.Separator}");
            return;
        }
        var hadOverride = ModifiedParametersDict.ContainsKey(paramName);
        if (Override(paramName, value.ReplaceLineEndings(" ")) || hadOverride) SaveRemotePanelValues();
    }

    /// <returns>The value differs from the one that the key has without an override.</returns>
    private static bool Override(string key, string value)
    {
        ModifiedParametersDict.Remove(key);
        return RemoteConfigManager.GetStringValue(key, null) != value && ModifiedParametersDict.TryAdd(key, value);
    }

    private static void RemoveModifiedValue(string key)
    {
        ModifiedParametersDict.Remove(key);
        SaveRemotePanelValues();
    }

    private static void ResetAll()
    {
        ModifiedParametersDict.Clear();
        SaveRemotePanelValues();
    }

    /// <summary>Overrides whatever was fetched with the values that the game is shipped with.</summary>
    private static void SetDefaults()
    {
        ModifiedParametersDict.Clear();
        foreach (var (key, value) in RemoteConfigManager.BuiltInDefaults) Override(key, value);
        SaveRemotePanelValues();
    }

    private static void Fetch()
    {
        RemoteConfigManager.Fetch();
        RemoteConfigManager.AddFetchListener(static () =>
        {
            foreach (var (key, value) in ModifiedParametersDict.ToArray()) Override(key, value);
            SaveRemotePanelValues();
        });
    }

    private static void SaveRemotePanelValues()
    {
        SuperUser.SetModifiedRemoteConfigString(RemoteConfigManager.WriteLines(ModifiedParametersDict));
        OverridesChanged?.Invoke();
    }
}

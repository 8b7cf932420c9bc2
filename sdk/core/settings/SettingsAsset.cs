using Brio.Tavik.Tools;
using Lumo;

namespace Brio.Tavik.Core.Internal;

/// <summary>The developers' fixed settings: JSON files among the resources, named after their class and read once.</summary>
public static class SettingsAsset<T> where T : class
{
    private static T? _instance;

    /// <summary>The settings; reading them fails if the file is missing.</summary>
    public static T Instance => _instance ??=
        TavikJson.Deserialize<T>(Resource.Text(typeof(T).Name) ?? throw new FileNotFoundException($"Resource {typeof(T).Name} is missing"))!;
}

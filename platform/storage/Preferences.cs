namespace Lumo;

/// <summary>
/// The player's stored values: integers, floats and texts by key. Read from memory; what a frame has changed is
/// written in one go at its end.
/// </summary>
public static class Preferences
{
    private static readonly Dictionary<string, object> Values = [];

    /// <summary>Keys changed or deleted since the last write.</summary>
    internal static HashSet<string> Unsaved { get; } = [];

    public static int GetInt(string key, int otherwise = 0) => Values.GetValueOrDefault(key) is int value ? value : otherwise;

    public static float GetFloat(string key, float otherwise = 0) => Values.GetValueOrDefault(key) is float value ? value : otherwise;

    public static string GetString(string key, string otherwise = "") => Values.GetValueOrDefault(key) is string value ? value : otherwise;

    public static void SetInt(string key, int value) => Set(key, value);

    public static void SetFloat(string key, float value) => Set(key, value);

    /// <summary>Stores a text; none is stored as an empty one.</summary>
    public static void SetString(string key, string? value) => Set(key, value ?? "");

    public static bool Has(string key) => Values.ContainsKey(key);

    public static void Delete(string key)
    {
        if (Values.Remove(key)) Unsaved.Add(key);
    }

    public static void DeleteAll()
    {
        foreach (var key in Values.Keys) Unsaved.Add(key);
        Values.Clear();
    }

    /// <summary>The value as it is kept, or none if the key is gone.</summary>
    internal static object? Raw(string key) => Values.GetValueOrDefault(key);

    internal static void Load(string key, object value) => Values[key] = value;

    private static void Set(string key, object value)
    {
        if (Values.TryGetValue(key, out var old) && old.Equals(value)) return;
        Values[key] = value;
        Unsaved.Add(key);
    }
}

namespace Lumo;

/// <summary>
/// The player's stored values: integers, floats and texts by key. Read from memory; what a frame has changed is
/// written in one go at its end.
/// </summary>
public static class Preferences
{
    private static readonly Dictionary<string, object> Values = [];

    /// <summary>Keys changed or deleted since the last write.</summary>
    private static readonly HashSet<string> Unsaved = [];

    private static PreferenceFile? _file;

    /// <summary>Why nothing can be stored at the moment (a full disk, a folder without rights), or none.</summary>
    public static string? Trouble => _file?.Trouble;

    /// <summary>Reads what is stored in the data folder; from here on each frame's changes are stored there.</summary>
    public static void Open()
    {
        _file = new PreferenceFile();
        foreach (var (key, value) in _file.Open()) Values[key] = value;
        Stage.FrameEnded += Save;
    }

    /// <summary>Stores what has changed and lets go of the file, at the program's end.</summary>
    public static void Close()
    {
        if (_file is null) return;
        Save(last: true);
        Stage.FrameEnded -= Save;
        _file.Close();
        _file = null;
    }

    /// <summary>Waits until what earlier frames have stored would outlast a power cut; false if that is not possible now.</summary>
    public static bool Flush() => _file?.Flush() ?? true;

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

    public static void DeleteAllExcept(IEnumerable<string> kept)
    {
        foreach (var key in Values.Keys.Except(kept).ToArray()) Delete(key);
    }

    /// <summary>The value as it is kept, or none if the key is gone.</summary>
    internal static object? Raw(string key) => Values.GetValueOrDefault(key);

    private static void Save() => Save(last: false);

    private static void Save(bool last)
    {
        if (Unsaved.Count == 0) return;
        using var _ = Cost.Of("Storing preferences");
        if (_file!.Write(Unsaved, last)) Unsaved.Clear();
    }

    private static void Set(string key, object value)
    {
        if (Values.TryGetValue(key, out var old) && old.Equals(value)) return;
        Values[key] = value;
        Unsaved.Add(key);
    }
}

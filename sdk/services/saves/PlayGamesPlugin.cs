using Brio.Tavik.Tools;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.GameData;

/// <summary>The copy of the player's progress that follows to other devices: a table of stored values, kept as one saved game.</summary>
public static class PlayGamesPlugin
{
    public const string DATA_LAST_MODIFIED_DATETIME_KEY = "QEL.DataLastModifiedDateTime";

    /// <summary>What is written to the cloud; new in every run.</summary>
    public static Dictionary<string, JsonObject> KVPDictionary { get; } = [];

    public static void SetInt(string key, int value)
    {
        Preferences.SetInt(key, value);
        Enter(key, new((long)value));
    }

    public static void SetFloat(string key, float value)
    {
        Preferences.SetFloat(key, value);
        Enter(key, new((double)value));
    }

    public static void SetString(string key, string? value)
    {
        Preferences.SetString(key, value);
        Enter(key, new(value));
    }

    public static void SetBool(string key, bool value)
    {
        Preferences.SetInt(key, value ? 1 : 0);
        Enter(key, new(value));
    }

    public static void SetDateTime(string key, DateTime time)
    {
        Preferences.SetString(key, BinaryDate.Write(time.ToUniversalTime()));
        KVPDictionary[key] = new(Preferences.GetString(key));
    }

    public static void UpdateLastModifiedTime() => SetDateTime(DATA_LAST_MODIFIED_DATETIME_KEY, Clock.UtcNow);

    public static bool HasKey(string key) => KVPDictionary.ContainsKey(key);

    /// <summary>Takes a value out of the table; the stored one stays.</summary>
    public static void DeleteKey(string key) => KVPDictionary.Remove(key);

    private static void Enter(string key, JsonObject value)
    {
        UpdateLastModifiedTime();
        KVPDictionary[key] = value;
    }
}

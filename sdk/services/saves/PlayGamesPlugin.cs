using System.Text;
using Brio.Tavik.Admin;
using Brio.Tavik.Core;
using Brio.Tavik.Tools;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.GameData;

/// <summary>
/// The copy of the player's progress that follows to other devices: a table of stored values, kept as one saved game. Once
/// the player is signed in, whichever side has come further wins; only then is anything written there.
/// </summary>
public static class PlayGamesPlugin
{
    public const string DATA_LAST_MODIFIED_DATETIME_KEY = "QEL.DataLastModifiedDateTime";
    public const string FILE_SAVE_NAME = "game_save_name";

    private const string LogTag = "PLAYGAMES";
    private const string LevelKey = "level";
    private const string LoopsKey = "infinite_level_loop_count";
    private const string SignInReportedKey = "eventSendedForGoogleSignIn";
    private const string SavedKey = "itIsMyFirstSave";

    /// <summary>Stored until the save in the cloud has been replaced.</summary>
    private const string OutdatedKey = "QEL.CloudSaveOutdated";

    private static bool _loading;

    /// <summary>The save there as this run last read or wrote it; null before the first look.</summary>
    private static byte[]? _known;

    /// <summary>What is written to the cloud; new in every run.</summary>
    public static Dictionary<string, JsonObject> KVPDictionary { get; } = [];

    public static void SetInt(string key, int value)
    {
        var falls = value < Preferences.GetInt(key);
        Preferences.SetInt(key, value);
        Enter(key, new((long)value));
        if (falls) PurchasedGoods.Note();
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

    // ---- the saved game ----------------------------------------------------------------------------------------

    /// <summary>The player is signed in; the settings needn't offer it any more.</summary>
    public static event Action? SignedIn;

    /// <summary>Signs the player in, if the device can, or because the player pressed the button for it.</summary>
    public static void Init(bool fromButton)
    {
        if (fromButton || IsPlayServicesAvailable()) SignIn();
    }

    public static bool IsPlayServicesAvailable() => Services.CloudSaves.IsSupported;

    public static void SignIn() => Services.CloudSaves.SignIn(OnSignedIn);

    public static void LoadFromCloud()
    {
        if (_loading) return;
        _loading = true;
        Log.Info(LogTag, "Loading from cloud...");
        Services.CloudSaves.Open(FILE_SAVE_NAME, (status, save) =>
        {
            if (save is not null) save.Read(OnRead);
            else EndLoad("Error opening game: " + status);
        });
    }

    /// <summary>
    /// Writes the table to the cloud. A copy there that this run hasn't read yet comes first. If it turns up only while the
    /// game runs and is ahead, it stays there for the next start: nothing changes under the player.
    /// </summary>
    public static void SaveToCloud()
    {
        if (!Services.CloudSaves.IsSignedIn)
        {
            Log.Warning(LogTag, "Not authenticated!");
            return;
        }
        if (_known is null)
        {
            LoadFromCloud();
            return;
        }
        Log.Info(LogTag, "Saving progress to the cloud with filename: " + FILE_SAVE_NAME);
        Services.CloudSaves.Open(FILE_SAVE_NAME, (status, save) =>
        {
            BrioPrefs.SynchAndroidCloudVariables();
            if (save is null)
            {
                Log.Info(LogTag, "Error opening game: " + status);
                return;
            }
            save.Read((read, data) =>
            {
                if (read == ICloudSaves.Status.Success && data.AsSpan().SequenceEqual(_known)) Commit(save);
                else if (IsAhead(Entries(data))) Log.Info(LogTag, "Another computer has come further.");
                else OnRead(read, data);
            });
        });
    }

    private static void Commit(ICloudSave save)
    {
        var text = TavikJson.Serialize(KVPDictionary);
        Journal.Info("savelenen:" + text);
        Log.Info(LogTag, "Saving...");
        var data = Encoding.UTF8.GetBytes(text);
        save.Commit(data, written =>
        {
            var succeeded = written == ICloudSaves.Status.Success;
            Log.Info(LogTag, succeeded ? $"Game {save.Description} written." : "Error saving game: " + written);
            if (!succeeded) return;
            _known = data;
            Preferences.SetInt(SavedKey, 1);
            Preferences.Delete(OutdatedKey);
        });
    }

    /// <summary>The save in the cloud is of no use any more: after the next look at it, this progress takes its place.</summary>
    public static void DiscardCloud()
    {
        KVPDictionary.Clear();
        Preferences.SetInt(OutdatedKey, 1);
    }

    private static void OnSignedIn(bool succeeded)
    {
        if (Preferences.GetInt(SignInReportedKey) == 0)
        {
            Analytics.LogEvent("play_games_sign_in",
                new("status", succeeded), new("device", Services.Device.Model), new("os", Services.Device.OperatingSystem));
            Preferences.SetInt(SignInReportedKey, 1);
        }
        Log.Info(LogTag, succeeded ? "Authentication successful" : "Authentication failed");
        if (!succeeded) return;
        SignedIn.SafeInvoke();
        LoadFromCloud();
    }

    private static void OnRead(ICloudSaves.Status status, byte[] data)
    {
        if (status != ICloudSaves.Status.Success)
        {
            EndLoad("Error reading game: " + status);
            return;
        }
        EndLoad("SaveGameLoaded, success: " + status);
        _known = data;
        if (data.Length == 0 || Preferences.Has(OutdatedKey)) SaveToCloud();
        else if (Entries(data) is { Count: > 0 } cloud) Merge(cloud);
        else
        {
            // Somebody may still want to rescue it, and the next save will write over it.
            DataFolder.Write("damaged-cloud-save.json", data);
            Log.Info(LogTag, "Loaded dictionary doesn't have any content.");
        }
    }

    private static Dictionary<string, JsonObject> Entries(byte[] data) => TavikJson.DeserializeOrNone(Encoding.UTF8.GetString(data)).DictValue;

    private static void EndLoad(string message)
    {
        _loading = false;
        Log.Info(LogTag, message);
    }

    private static void Merge(Dictionary<string, JsonObject> cloud)
    {
        var purchases = PurchasedGoods.Held;
        var restores = IsAhead(cloud);
        // What a newer version has stored there travels on as it is.
        foreach (var (key, value) in cloud) KVPDictionary[key] = value;
        List<string> restored = [];
        foreach (var value in CloudValues.All)
        {
            if (value.In(cloud) is not { } entry || !(restores || value.OnlyRises)) continue;
            if (entry is string text) Preferences.SetString(value.Key, text);
            else Preferences.SetInt(value.Key, value.OnlyRises ? Math.Max((int)entry, value.Number) : (int)entry);
            if (restores) restored.Add(value.Key);
        }
        PurchasedGoods.Unite(purchases, PurchasedGoods.HeldIn(cloud), restored);
        if (restores)
        {
            BrioPrefs.Progress?.LeaveLevel();
            BrioPrefs.SetInt("firstrun", 1, syncEnabled: true);
            BrioPrefs.SetInt(SavedKey, 1, syncEnabled: true);
            Scenes.Load("Menu");
        }
        else BrioPrefs.Progress?.ShowBalances();
        SaveToCloud();
    }

    // Levels start over after the catalogue's end, so the number of rounds counts first.
    private static bool IsAhead(Dictionary<string, JsonObject> cloud) =>
        cloud.GetValueOrDefault(LevelKey).Value is long and > 0 and <= int.MaxValue and var level
        && cloud.GetValueOrDefault(LoopsKey).Value is long and >= 0 and <= int.MaxValue and var loops
        && (loops, level).CompareTo((Preferences.GetInt(LoopsKey), Preferences.GetInt(LevelKey, 1))) > 0;

    private static void Enter(string key, JsonObject value)
    {
        UpdateLastModifiedTime();
        KVPDictionary[key] = value;
    }
}

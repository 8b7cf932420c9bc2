using Brio.Tavik.GameData;
using Brio.Tavik.Tools.Internal;
using Lumo;

namespace Brio.Tavik.Admin;

/// <summary>Stored values of the game. Those written with sync also go into the copy that follows the player to other devices.</summary>
public static class BrioPrefs
{
    /// <summary>Set by the game at its start.</summary>
    public static ISavedProgress? Progress { get; set; }

    /// <summary>Starts the cloud save.</summary>
    public static void Init()
    {
        if (!Services.Device.Online) Journal.Info("No Internet Connection");
        else if (Services.CloudSaves.IsSupported)
        {
            Journal.Info("PLAY SERVICE AVAILABLE !!!");
            PlayGamesPlugin.Init(fromButton: false);
        }
    }

    /// <summary>Signs the player in without loading anything; only the log learns how it went.</summary>
    public static void SignIn() =>
        Services.CloudSaves.SignIn(static succeeded => Journal.Info("Game Center Signed IN" + (succeeded ? "" : " OLAMADI")));

    /// <summary>For the support mail: where the player's progress is kept besides here; empty if nowhere.</summary>
    public static string GetCloudSaveState() => Services.CloudSaves.IsSignedIn ? "Google" : "";

    public static void SetInt(string key, int val, bool syncEnabled)
    {
        if (syncEnabled) PlayGamesPlugin.SetInt(key, val);
        else Preferences.SetInt(key, val);
    }

    public static void SetFloat(string key, float val, bool syncEnabled)
    {
        if (syncEnabled) PlayGamesPlugin.SetFloat(key, val);
        else Preferences.SetFloat(key, val);
    }

    public static void SetString(string key, string? val, bool syncEnabled)
    {
        if (syncEnabled) PlayGamesPlugin.SetString(key, val);
        else Preferences.SetString(key, val);
    }

    public static void SetBool(string key, bool val, bool syncEnabled)
    {
        if (syncEnabled) PlayGamesPlugin.SetBool(key, val);
        else Preferences.SetInt(key, val ? 1 : 0);
    }

    public static void SetDateTime(string key, DateTime time, bool syncEnabled)
    {
        if (syncEnabled) PlayGamesPlugin.SetDateTime(key, time);
        else Preferences.SetString(key, BinaryDate.Write(time.ToUniversalTime()));
    }

    public static int GetInt(string key, int dflt) => Preferences.GetInt(key, dflt);

    public static float GetFloat(string key, float dflt) => Preferences.GetFloat(key, dflt);

    public static string GetString(string key, string dflt) => Preferences.GetString(key, dflt);

    public static bool GetBool(string key, bool dflt) => Preferences.Has(key) ? Preferences.GetInt(key) == 1 : dflt;

    /// <summary>The stored time in UTC.</summary>
    public static DateTime GetDateTime(string key, DateTime dflt) => BinaryDate.Read(Preferences.GetString(key))?.ToUniversalTime() ?? dflt;

    /// <summary>Whether there is such a value: in the table for the cloud, or stored here.</summary>
    public static bool HasKey(string key, bool synced) => synced ? PlayGamesPlugin.HasKey(key) : Preferences.Has(key);

    public static void DeleteKey(string key) => Preferences.Delete(key);

    /// <summary>Copies all that the cloud carries into the table; what is missing is stored with its default.</summary>
    public static void SynchAndroidCloudVariables()
    {
        foreach (var value in CloudValues.All)
            if (value.IsNumber) PlayGamesPlugin.SetInt(value.Key, value.Number);
            else PlayGamesPlugin.SetString(value.Key, value.Text);
        PurchasedGoods.Note();
    }
}

using System.Globalization;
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

    /// <summary>Copies a fixed list of values into the table; what is missing is stored with its default.</summary>
    public static void SynchAndroidCloudVariables()
    {
        var now = Clock.Now.ToString("yyyyMMddHHmmss", CultureInfo.InvariantCulture);
        Copy("level", 1);
        Copy("total_played_level_count", Progress?.TotalPlayedLevelCount ?? 0);
        Copy("infinite_level_loop_count", Progress?.InfiniteLevelLoopCount ?? 0);
        Copy("remaining_golden_spincount", 0);
        Copy("invite_install_event_sent", 0);
        Copy("invite_target_reached_event_name", "");
        Copy("invite_target_reached_event_sent", 0);
        Copy("invite_friend_successful_invite", 0);
        Copy("bonus_tutorial", 0);
        Copy("last_active_time", now);
        Copy("butterflt_interstitial_time", now);
        Copy("butterflt_interstitial_endtime", now);
        Copy("butterfly_interstitial_bonus", 0);
        Copy("last_bonus_word_level", -10);
        Copy("backend_user_properties", "");
        Copy("rocket_daily", -10);
        Copy("level_persistent_status", "");
        Copy("coin_diff", 0);
        Copy("coin", Progress?.Coins ?? 250);
        Copy("hint_value", 0);
        Copy("hint_diff", 0);
        Copy("rocket_tutorial_value", 0);
        Copy("rocket_value", 0);
        Copy("rocket_diff", 0);
        Copy("latest_level", -1);
        Copy("brilliance", 0);
        Copy("daily", 0);
        Copy("pro_hints", 0);
        Copy("earnedstar", 0);
        Copy("extra_word", 0);
        Copy("extra_word_daily", 0);
        Copy("default_language", "");
        Copy("language", "");
        Copy("dailymeta_calendar_tutorial", 0);
        Copy("new_dailymeta_menu_tutorial", 0);
        Copy("first_open_date", 0);
        Copy("hint_tutorial_time", 0);
        Copy("remaining_spincount", 0);
        Copy("free_spincount", 0);
        Copy("starterpack_popup_opened", 0);
        Copy("invite_friend_popup_opened", 0);
        Copy("daily_introduction_popup_opened", 0);
        Copy("notification_popup_opened", 0);
        Copy("language_popup_first_open", -1);
        Copy("last_no_ads_popup_level", -1);
        Copy("last_interstitial_level", int.MaxValue);
        Copy("daily_solved_puzzles", "");
        Copy("coin_refill_count", 0);
        Copy("welcome_gift_count", 0);
        Copy("fortune_wheel_v2_data", "");
        Copy("zelta_level_tracker_levelid", -1000);
        Copy(PurchasedGoods.TransactionsKey, "");
    }

    private static void Copy(string key, int otherwise) => PlayGamesPlugin.SetInt(key, Preferences.GetInt(key, otherwise));

    private static void Copy(string key, string otherwise) => PlayGamesPlugin.SetString(key, Preferences.GetString(key, otherwise));
}

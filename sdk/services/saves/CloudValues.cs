using System.Globalization;
using Lumo;

namespace Brio.Tavik.Admin;

/// <summary>The list of what the cloud save carries. What isn't on it stays on its computer.</summary>
public static class CloudValues
{
    public static readonly IReadOnlyList<CloudValue> All =
    [
        new("level", 1),
        new("total_played_level_count", static () => BrioPrefs.Progress?.TotalPlayedLevelCount ?? 0),
        new("infinite_level_loop_count", static () => BrioPrefs.Progress?.InfiniteLevelLoopCount ?? 0),
        new("remaining_golden_spincount", 0),
        new("invite_install_event_sent", 0),
        new("invite_target_reached_event_name", ""),
        new("invite_target_reached_event_sent", 0),
        new("invite_friend_successful_invite", 0),
        new("invite_friend_claimed_count", 0) { OnlyRises = true },
        new("bonus_tutorial", 0),
        new("last_active_time", Now),
        new("butterflt_interstitial_time", Now),
        new("butterflt_interstitial_endtime", Now),
        new("butterfly_interstitial_bonus", 0),
        new("last_bonus_word_level", -10),
        new("backend_user_properties", ""),
        new("rocket_daily", -10),
        new("level_persistent_status", ""),
        new("coin", static () => BrioPrefs.Progress?.Coins ?? 250),
        new("coin_diff", 0) { CountsChangesOf = "coin" },
        new("hint_value", 0),
        new("hint_diff", 0) { CountsChangesOf = "hint_value" },
        new("rocket_tutorial_value", 0),
        new("rocket_value", 0),
        new("rocket_diff", 0) { CountsChangesOf = "rocket_value" },
        new("latest_level", -1),
        new("brilliance", 0),
        new("daily", 0),
        new("daily_yearmonth", 0),
        new("pro_hints", 0),
        new("earnedstar", 0),
        new("extra_word", 0),
        new("extra_word_daily", 0),
        new("default_language", ""),
        new("language", ""),
        new("dailymeta_calendar_tutorial", 0),
        new("new_dailymeta_menu_tutorial", 0),
        new("first_open_date", 0),
        new("hint_tutorial_time", 0),
        new("remaining_spincount", 0),
        new("free_spincount", 0),
        new("starterpack_popup_opened", 0),
        new("invite_friend_popup_opened", 0),
        new("daily_introduction_popup_opened", 0),
        new("notification_popup_opened", 0),
        new("language_popup_first_open", -1),
        new("last_no_ads_popup_level", -1),
        new("last_interstitial_level", int.MaxValue),
        new("daily_solved_puzzles", ""),
        new("coin_refill_count", 0),
        new("welcome_gift_count", 0),
        new("fortune_wheel_v2_data", ""),
        new("zelta_level_tracker_levelid", -1000),
    ];

    private static readonly HashSet<string> Keys = [.. All.Select(static value => value.Key)];

    public static bool Contain(string key) => Keys.Contains(key);

    private static object Now() => Clock.UtcNow.ToString("yyyyMMddHHmmss'Z'", CultureInfo.InvariantCulture);
}

using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools;
using Lumo;

/// <summary>When the player is asked to allow reminders, and the prize for a yes.</summary>
public static class NotificationPopupController
{
    /// <summary>Where the prize is won, for the statistics.</summary>
    public const string Mode = "notification_popup";

    public static bool IsAllowed => NotificationManager.GetPermissionStatus() == NotificationStatus.Accepted;

    /// <summary>Coins for allowing reminders.</summary>
    public static int Prize => Math.Max(0, Value("prize") ?? 0);

    /// <returns>True: it counts as shown from now on.</returns>
    public static bool LevelEndNotificationPopup()
    {
        var (progress, shown) = (UserData.GetProgress(), PlayerPrefsManager.GetNotificationPopupOpenCount());
        var first = Value("starting_level");
        var next = shown == 0 ? first : PlayerPrefsManager.GetNotificationPopupOpenLevel() + Value("level_interval");
        var isDue = Value("enabled") == 1 && progress >= first && progress >= next && shown < Value("max_shown");
        if (!isDue || PlayerPrefsManager.GetNotificationPopupClaim() != 0 || IsAllowed || !Services.Notifications.Available) return false;
        PlayerPrefsManager.SetNotificationPopupOpenCount(shown + 1);
        PlayerPrefsManager.SetNotificationPopupOpenLevel(progress);
        Analytics.LogEvent("notification_popup", new EventParam("status", "shown"));
        return true;
    }

    /// <summary>Pays a player who was asked and has allowed reminders afterwards, outside the popup.</summary>
    public static void NotificationReward()
    {
        var shown = PlayerPrefsManager.GetNotificationPopupOpenCount();
        var isOwed = shown >= 1 && shown < Value("max_shown") && PlayerPrefsManager.GetNotificationPopupClaim() == 0;
        if (!isOwed || Value("prize") is null || !IsAllowed) return;
        PlayerPrefsManager.IncreaseCoin(Mode, Prize, CoinIncreaseSource.NotificationPopup, requireLogging: true, onlyLog: false);
        PlayerPrefsManager.SetNotificationPopupClaim(1);
        Balances.ShowCoins();
    }

    /// <summary>A field of the remote record; null if it is missing, with which no comparison holds.</summary>
    private static int? Value(string field) =>
        RC.notification_popup.GetJsonDictionary() is { } record && record.TryGetValue(field, out var value) ? value.IntValue : null;
}

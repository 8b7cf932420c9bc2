using System.Globalization;
using Brio.Tavik.GameData;
using Brio.Tavik.Tools;
using Lumo;

namespace v2Gameplay;

/// <summary>
/// The game's reminders: of the journey, the daily puzzle, the prize wheel and an unfinished level. Remote records say on which
/// days and at which hour each kind comes; a kind whose record lacks a field doesn't come. Each kind is always set anew as a whole.
/// </summary>
public static partial class NotificationController
{
    private const int FirstHintLevel = 6;

    /// <summary>Reminders are set for a year at most; every session sets them anew.</summary>
    private const int MostDays = 365;

    /// <summary>The opening rule of a wheel that waits for the player. <see cref="WheelOpeningMode"/> doesn't know it: that wheel still opens by itself.</summary>
    private const int WheelWaits = 6;

    private static readonly Kind Repeating = new(intent: "", hourField: "hour", opened: null);
    private static readonly Kind DailyGame = new("daily", "daily_game_hour", DailyGameCallback);
    private static readonly Kind DailyGift = new("gift", "daily_gift_hour", DailyGiftCallback);
    private static readonly Kind Hint = new("hint", "hint_notification_hour", HintCallback);

    private static bool _Initialized;

    /// <summary>The level and the language that the reminders speak of.</summary>
    private static (int, string) _about;

    private static Dictionary<string, JsonObject> _repeatingNotification = [], _dailySingleNotifications = [];
    private static int fortunewheelOpeningParameter, spinCount;

    private static (int, string) Progress => (PlayerPrefsManager.GetLevel(), PlayerPrefsManager.GetLang());

    /// <summary>From this hour on, today gets no more reminders.</summary>
    private static bool IsTooLateToday => Clock.Now.Hour >= Number(_dailySingleNotifications, DailyGame.HourField);

    /// <summary>Called by every menu; the run's first one sets the reminders, and the first one at another level or in another language.</summary>
    public static void Init()
    {
        fortunewheelOpeningParameter = RC.fortunewheel_opening_param.GetIntValue();
        spinCount = RC.new_fortunewheel_parameters.GetJsonDictionary()?.GetValueOrDefault("wheel_spincount").IntValue ?? 0;
        if (_Initialized && _about == Progress) return;
        _Initialized = true;
        // It names a word of the other level.
        RemovingNotifications(Hint.Ids);
        SetNotifications();
    }

    /// <summary>The reminders that are set speak to another player.</summary>
    public static void BeginAnew()
    {
        NotificationManager.CancelAllNotifications();
        _Initialized = false;
    }

    // ---- setting -----------------------------------------------------------------------------------------------

    /// <summary>Sets all but the reminders of an unfinished level, which follow the words that are found.</summary>
    public static void SetNotifications()
    {
        if (!_Initialized) return;
        _about = Progress;
        SetNotificationTexts();
        RepeatingNotification();
        DailyGameNotification();
        FortuneWheelNotification();
    }

    public static void RepeatingNotification()
    {
        switch (Number(_repeatingNotification, "type"))
        {
            case 0:
                NotificationManager.CancelAllNotifications();
                break;
            case 1:
                NotificationManager.CreateRepeatingNotification("LUMO", LanguageScript.DailyGiftNotification,
                    repeatInterval: 1, deltaMinutes: -5, reason: "");
                break;
            case 2:
                RemovingNotifications(Repeating.Ids);
                Schedule(Repeating, _repeatingNotification, "notification_frequency", skipToday: false);
                break;
        }
    }

    public static void DailyGameNotification()
    {
        if (PlayerPrefsManager.GetLevel() < RC.daily_appearlevel.GetIntValue() || PlayerPrefsManager.GetDailyPlayed() != 1) return;
        RemovingNotifications(DailyGame.Ids);
        var isWon = CalendarDay.Today.Stars == CalendarDay.Games;
        if (IsEnabled("daily_game_enabled")) Schedule(DailyGame, _dailySingleNotifications, "daily_game_frequency", isWon || IsTooLateToday);
    }

    /// <summary>The reminders of the day's free spin; none before the first one was offered.</summary>
    public static void FortuneWheelNotification()
    {
        if (PlayerPrefsManager.GetFirstDayForFortunewheel() != 0) return;
        RemovingNotifications(DailyGift.Ids);
        var isSpun = !WheelSave.FreeSpinPending && PlayerPrefsManager.GetDaily() == Clock.Now.Day;
        var spinsWait = fortunewheelOpeningParameter == WheelWaits && spinCount == PlayerPrefsManager.GetRemainingSpinCount();
        if (IsEnabled("daily_gift_enabled"))
            Schedule(DailyGift, _dailySingleNotifications, "daily_gift_frequency", skipToday: isSpun || IsTooLateToday && !spinsWait);
    }

    /// <summary>The reminders that give away a word of the running level. They open the player's own level, so only that one sets them.</summary>
    public static void HintNotification()
    {
        if (!_Initialized || !GameController.OwnProgress || PlayerPrefsManager.GetLevel() < FirstHintLevel) return;
        RemovingNotifications(Hint.Ids);
        if (!IsEnabled("hint_notification_enabled") || getShortestWord() is not { } word) return;
        Hint.Header = LanguageScript.NotificationsHintTopText.Replace("%@", word.word);
        Schedule(Hint, _dailySingleNotifications, "hint_notificaiton_frequency", IsTooLateToday);
    }

    /// <summary>The last of the level's words that is still to be found; null if there is none.</summary>
    public static Word? getShortestWord() => GameController.game?.words.FindLast(static word => !word.found);

    private static void Schedule(Kind kind, Dictionary<string, JsonObject> record, string frequencyField, bool skipToday)
    {
        if (kind is not { Header: { } header, Info: { } info } || Number(record, kind.HourField) is not { } hour) return;
        var days = FrequencySolver(Text(record, frequencyField) ?? "");
        if (skipToday) days.Remove(0);
        foreach (var day in days) kind.Ids.Add(NotificationManager.CreateSingleNotification(header, info, SetNotificationDate(day, hour), kind.Intent));
        // Once: a reminder that was opened lately is reported to each new listener.
        if (days.Count == 0 || kind.Listens || kind.Opened is not { } opened) return;
        kind.Listens = true;
        NotificationManager.AddIntentListener(kind.Intent, opened, overrideExisting: true);
    }

    /// <summary>
    /// The days from today that a text such as "3-1,28-0000001" names: blocks of so many days, in which a pattern is repeated whose
    /// ones mark the days. A text that can't be read names none.
    /// </summary>
    public static List<int> FrequencySolver(string frequencyString)
    {
        List<int> days = [];
        var start = 0;
        foreach (var block in frequencyString.Split(','))
        {
            if (block.Split('-', StringSplitOptions.TrimEntries) is not [var length, { Length: > 0 } pattern, ..]) return [];
            if (!int.TryParse(length, CultureInfo.InvariantCulture, out var count)) return [];
            count = Math.Min(count, MostDays - start);
            for (var day = 0; day < count; day++)
                if (pattern[day % pattern.Length] == '1') days.Add(start + day);
            start += count;
        }
        return days;
    }

    public static DateTime SetNotificationDate(int day, int hour) => Clock.Now.Date.AddDays(day).AddHours(hour);

    private static bool IsEnabled(string field) => Number(_dailySingleNotifications, field) is not (null or 0);

    private static int? Number(Dictionary<string, JsonObject> record, string field) => record.TryGetValue(field, out var value) ? value.IntValue : null;

    private static string? Text(Dictionary<string, JsonObject> record, string field) => record.GetValueOrDefault(field).StringValue;

    // ---- cancelling --------------------------------------------------------------------------------------------

    public static void RemovingNotifications(List<int> idList)
    {
        idList.ForEach(RemovingNotification);
        idList.Clear();
    }

    public static void RemovingNotification(int id) => NotificationManager.CancelNotification(id);

    // ---- opened by the player ----------------------------------------------------------------------------------

    public static void DailyGameCallback()
    {
        DailyGameNotification();
        Analytics.LogEvent("daily_game_notification_received");
        MenuController.fromDailyReminderToDaily = true;
        if (MenuController.instance is not { HasStarted: false }) Scenes.Load(MenuScene.Name);
    }

    public static void DailyGiftCallback()
    {
        FortuneWheelNotification();
        Analytics.LogEvent("daily_gift_notification_received");
    }

    public static void HintCallback()
    {
        Analytics.LogEvent("hint_notification_received");
        if (Scenes.Active == GameScene.Name) return;
        GameController.HandOver();
        Scenes.Load(GameScene.Name);
    }

    /// <summary>One kind of reminder, with those of it that are set.</summary>
    private sealed class Kind(string intent, string hourField, Action? opened)
    {
        public readonly string Intent = intent, HourField = hourField;
        public readonly Action? Opened = opened;
        public readonly List<int> Ids = [];

        /// <summary>The player's clicks on it are heard.</summary>
        public bool Listens;

        /// <summary>Null while its remote record doesn't say which text it has.</summary>
        public string? Header, Info;
    }
}

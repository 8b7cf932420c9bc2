/// <summary>Daily puzzles, the calendar and the weekend event. Days, months and events have keys of their own.</summary>
public static partial class PlayerPrefsManager
{
    // ---- daily puzzle ------------------------------------------------------------------------------------------

    private static readonly SavedText DailySolvedPuzzles = new("daily_solved_puzzles");
    /// <summary>
    /// Starts at -1, so that a value never saved can be told from a saved 0.
    /// </summary>
    private static readonly SavedInt DailyPlayed = new("daily_played", -1);
    private static readonly SavedInt EarnedStar = new("earnedstar");
    private static readonly SavedInt DailyPuzzleDay = new("dailypuzzleday");
    private static readonly SavedInt DailyPuzzleNewLabel = new("dpnewlabel");
    private static readonly SavedText CheatDailyLevel = new("cheat_daily_level", "-1");

    /// <summary>
    /// Assigns the whole sequence and adds nothing to the earlier one: to note one more number,
    /// pass the result of GetDailySolvedPuzzles together with it.
    /// </summary>
    public static void SetDailySolvedPuzzles(IEnumerable<int> levels) => DailySolvedPuzzles.Barred = levels.Select(static level => $"{level}");

    /// <summary>The categories already used; what is no number is left out.</summary>
    public static List<int> GetDailySolvedPuzzles() =>
        [.. DailySolvedPuzzles.Barred.Select(ContentJson.Number).OfType<int>()];

    public static void ClearDailySolvedPuzzles() => DailySolvedPuzzles.Value = "";
    public static int GetDailyPlayed() => DailyPlayed.Value;
    public static void SetDailyPlayed(int val) => DailyPlayed.Value = val;
    public static void SetEarnedStar(int val) => EarnedStar.Value = val;
    public static void SetDailyPuzzleDay(int val) => DailyPuzzleDay.Value = val;

    public static void SetDailyPuzzleNewLabel(int val) => DailyPuzzleNewLabel.Value = val;
    public static string GetCheatDailyLevel() => CheatDailyLevel.Value;
    public static void SetCheatDailyLevel(string lvl) => CheatDailyLevel.Value = lvl;

    // ---- calendar: days ----------------------------------------------------------------------------------------

    private static SavedInt OfDay(string key, int day, int month, int year, int otherwise = 0) => new($"{key}{day}.{month}.{year}", otherwise);
    /// <summary>
    /// Day 5 of month 12 gives "current_day_status:5.12." and then the year, without leading zeros.
    /// Saved values are found by this exact text, so a change to the prefix or the order of the
    /// numbers loses what players have.
    /// </summary>
    private static SavedInt DayStatus(int day, int month, int year) => OfDay("current_day_status:", day, month, year, -1);
    /// <summary>
    /// Kept apart from DayStatus so that the calendar can tell news from old: a day with 1 there
    /// and -1 here is finished but has not been shown as finished yet.
    /// </summary>
    private static SavedInt ShownDayStatus(int day, int month, int year) => OfDay("previous_day_status:", day, month, year, -1);
    /// <summary>
    /// The default of -1 keeps a day without a saved result apart from a day that ended with 0
    /// stars.
    /// </summary>
    private static SavedInt DayStar(int day, int month, int year) => OfDay("current:", day, month, year, -1);
    private static SavedInt OldDayStar(int day, int month, int year) => OfDay("previous:", day, month, year, -1);
    /// <summary>
    /// Leaves out the default and so falls back to OfDay's 0, unlike the star values above: a day
    /// without an entry counts as no stars here.
    /// </summary>
    private static SavedInt DayGameStars(int day, int month, int year) => OfDay("game_star_", day, month, year);
    private static SavedInt DayPurchased(int day, int month, int year) => OfDay("new_daily_day_purchased_", day, month, year);

    /// <summary>1 when the day's puzzle is finished, else -1.</summary>
    public static int GetCurrentDailyMetaGameStatus(int day, int month, int year) => DayStatus(day, month, year).Value;
    /// <summary>
    /// Stores the number unchecked. Writing -1 makes the day read like one that was never saved.
    /// </summary>
    public static void SetCurrentDailyMetaGameStatus(int day, int month, int year, int status) => DayStatus(day, month, year).Value = status;

    /// <summary>1 once the calendar has shown the day as finished.</summary>
    public static int GetPreviousDailyMetaGameStatus(int day, int month, int year) => ShownDayStatus(day, month, year).Value;
    /// <summary>
    /// Leaves the current status alone; writing 1 here once the day has been shown brings the two
    /// into step.
    /// </summary>
    public static void SetPreviousDailyMetaGameStatus(int day, int month, int year, int status) => ShownDayStatus(day, month, year).Value = status;

    public static int GetCurrentDailyMetaStar(int day, int month, int year) => DayStar(day, month, year).Value;
    public static void SetCurrentDailyMetaStar(int day, int month, int year, int star) => DayStar(day, month, year).Value = star;
    public static int GetPreviousDailyMetaStar(int day, int month, int year) => OldDayStar(day, month, year).Value;
    /// <summary>
    /// Has a key of its own beside GetCurrentDailyMetaStar, so writing one doesn't change the
    /// other, and for an unsaved day this gives 0 where that gives -1.
    /// </summary>
    public static int GetDailyMetaGameStarCount(int day, int month, int year) => DayGameStars(day, month, year).Value;
    public static void SetDailyMetaGameStarCount(int day, int month, int year, int starCount) => DayGameStars(day, month, year).Value = starCount;

    /// <summary>1 when a missed day was opened with coins.</summary>
    public static int GetDailyMetaDayPurchased(int day, int month, int year) => DayPurchased(day, month, year).Value;
    public static void SetDailyMetaDayPurchased(int day, int month, int year, int val) => DayPurchased(day, month, year).Value = val;

    // ---- calendar: months --------------------------------------------------------------------------------------

    private static SavedInt MonthStars(int month, int year) => new($"month_current_star_{month}.{year}");
    /// <summary>
    /// Trails MonthStars until the bar has caught up: with 12 stars there and 9 here, 3 are still
    /// to be shown.
    /// </summary>
    private static SavedInt ShownMonthStars(int month, int year) => new($"month_previous_star_{month}.{year}");
    /// <summary>
    /// One key for each prize box of a month: box 2 of month 3 ends in "3.", the year and ":2". The
    /// colon keeps the box number from running into the year.
    /// </summary>
    private static SavedInt MonthPrize(int month, int year, int prize) => new($"new_month_status_{month}.{year}:{prize}");
    /// <summary>
    /// The key of earlier versions, without "new_". It is still read so that a box opened back then
    /// doesn't open a second time.
    /// </summary>
    private static SavedInt OldMonthPrize(int month, int year, int prize) => new($"month_status_{month}.{year}:{prize}");
    private static SavedInt MonthMark(int month, int year) => new($"new_dailymeta_exclamation_{month}.{year}");

    public static int GetDailyMetaMonthCurrentStarCount(int month, int year) => MonthStars(month, year).Value;
    /// <summary>
    /// Takes the new total, not the gain: a month at 12 stars that earns 3 more needs 15 here.
    /// </summary>
    public static void SetDailyMetaMonthCurrentStarCount(int month, int year, int starCount) => MonthStars(month, year).Value = starCount;

    /// <summary>The month's stars as the progress bar last showed them.</summary>
    public static int GetDailyMetaMonthPreviousStarCount(int month, int year) => ShownMonthStars(month, year).Value;
    /// <summary>
    /// Doesn't touch the month's real count. Passing that count here marks all its stars as shown.
    /// </summary>
    public static void SetDailyMetaMonthPreviousStarCount(int month, int year, int starCount) => ShownMonthStars(month, year).Value = starCount;

    /// <summary>1 when the month's prize box has been opened, in this version or an earlier one.</summary>
    public static int GetDailyMetaMonthStatus(int month, int year, int prizeNumber) =>
        Math.Max(GetOldDailyMetaMonthStatus(month, year, prizeNumber), MonthPrize(month, year, prizeNumber).Value);

    /// <summary>
    /// Writes the newer key only. As GetDailyMetaMonthStatus takes the larger of both keys, a 0
    /// written here can't close a box whose old key holds 1.
    /// </summary>
    public static void SetDailyMetaMonthStatus(int month, int year, int prizeNumber, int prizeStatus) =>
        MonthPrize(month, year, prizeNumber).Value = prizeStatus;

    /// <summary>
    /// Knows nothing of boxes opened under the newer key; ask GetDailyMetaMonthStatus whether a box
    /// is open.
    /// </summary>
    public static int GetOldDailyMetaMonthStatus(int month, int year, int prizeNumber) => OldMonthPrize(month, year, prizeNumber).Value;
    public static int GetDailyMetaExclamation(int month, int year) => MonthMark(month, year).Value;
    public static void SetDailyMetaExclamation(int month, int year, int val) => MonthMark(month, year).Value = val;

    // ---- calendar: the rest ------------------------------------------------------------------------------------

    private static readonly SavedText CurrentDailyMetaGame = new("new_current_daily_meta_game");
    /// <summary>
    /// One value for the whole calendar: its key has no date, unlike the star counts of days and
    /// months.
    /// </summary>
    private static readonly SavedInt DailyMetaStar = new("new_daily_meta_star");
    private static readonly SavedInt DailyMetaCalendarTutorial = new("dailymeta_calendar_tutorial");
    /// <summary>
    /// Independent of the calendar tutorial's mark, so either can be set alone. Only this key
    /// begins with "new_"; making the two alike would lose a saved mark.
    /// </summary>
    private static readonly SavedInt DailyMetaMenuTutorial = new("new_dailymeta_menu_tutorial");
    private static readonly SavedText Gallery = new("gallerystring");
    private static readonly SavedText DailyMetaGallery = new("dailymetagallerystring");
    private static readonly SavedInt DailyDataMerged = new("daily_data_merged");
    private static readonly SavedInt DailyCollectionDataMerged = new("daily_collection_data_merged");

    /// <summary>The calendar puzzle in progress; empty when there is none.</summary>
    public static string GetCurrentDailyMetaGame() => CurrentDailyMetaGame.Value;
    public static void SetCurrentDailyMetaGame(string val) => CurrentDailyMetaGame.Value = val;

    public static int GetDailyMetaStar() => DailyMetaStar.Value;
    public static void SetDailyMetaStar(int val) => DailyMetaStar.Value = val;
    public static int GetDailyMetaCalendarTutorial() => DailyMetaCalendarTutorial.Value;
    public static void SetDailyMetaCalendarTutorial(int val) => DailyMetaCalendarTutorial.Value = val;
    public static int GetDailyMetaMenuTutorial() => DailyMetaMenuTutorial.Value;
    public static void SetDailyMetaMenuTutorial(int val) => DailyMetaMenuTutorial.Value = val;

    /// <summary>The collection cards that the player owns.</summary>
    public static string[] GetGalleryString() => Gallery.List;
    /// <summary>
    /// Adds to the saved list rather than replacing it, so pass just the new card and not the cards
    /// already owned.
    /// </summary>
    public static void SetGalleryString(string val) => Gallery.AddToList(val);
    /// <summary>
    /// The same saved list as one undivided text, where GetGalleryString hands it out as an array.
    /// </summary>
    internal static string GalleryList => Gallery.Value;

    /// <summary>The calendar's collection cards that the player owns.</summary>
    public static string[] GetDailyMetaGalleryString() => DailyMetaGallery.List;
    /// <summary>
    /// Also adds. The two galleries have separate keys, so a card added here doesn't appear in
    /// GetGalleryString.
    /// </summary>
    public static void SetDailyMetaGalleryString(string val) => DailyMetaGallery.AddToList(val);

    public static bool IsDailyDataMerged() => DailyDataMerged.On;
    public static void SetDailyDataMerged(int val) => DailyDataMerged.Value = val;
    /// <summary>
    /// A mark separate from IsDailyDataMerged: having merged the one kind of data says nothing
    /// about the other.
    /// </summary>
    public static bool IsDailyCollectionDataMerged() => DailyCollectionDataMerged.On;
    public static void SetDailyCollectionDataMerged(int val) => DailyCollectionDataMerged.Value = val;

    // ---- weekend event -----------------------------------------------------------------------------------------

    private static readonly SavedInt WeeklyEventId = new("weekly_event_id");
    /// <summary>
    /// Start and end are kept as plain text. Nothing here parses or checks them, so writer and
    /// reader must agree on the format.
    /// </summary>
    private static readonly SavedText WeeklyEventStartDate = new("weekly_event_start_date");
    private static readonly SavedText WeeklyEventEndDate = new("weekly_event_end_date");
    private static readonly SavedText LastWeeklyEventActiveDay = new("last_weekly_event_weekend_day", "04/01/2021");
    /// <summary>
    /// Has its own key beside the older format, and neither setter updates the other. With the year
    /// first and fixed widths, later days also compare as greater when taken as text.
    /// </summary>
    private static readonly SavedText LastWeeklyEventActiveDayNewFormat = new("new_fornmat_last_weekly_event_weekend_day", "20210401");
    private static readonly SavedInt WeeklyGameTutorialOpened = new("weekly_game_tutorial");
    /// <summary>
    /// Neither this key nor the place number's holds an event id, so a value stays when a new event
    /// begins, until it is overwritten.
    /// </summary>
    private static readonly SavedInt LastCloverLevel = new("last_clover_level");
    private static readonly SavedInt LastCloverPlaceNumber = new("last_clover_place_number");
    /// <summary>
    /// The key's spelling is what saved data is found by, so it has to stay exactly as it is.
    /// </summary>
    private static readonly SavedText LastWeeklyEventLanguage = new("last_weekly_event_lanugage");

    /// <summary>
    /// The popup, clover and prize keys from here to WeeklyPrizeOpened contain the event's id. A
    /// fresh id therefore starts at 0 everywhere without any clearing, while an id used twice would
    /// find the earlier event's clovers and opened prizes.
    /// </summary>
    private static SavedInt WeeklyPopupOpen(int eventId) => new($"weekly_event_popup_opened_{eventId}");
    private static SavedInt WeeklyEndPopupOpen(int eventId) => new($"weekly_event_end_popup_opened_{eventId}");
    private static SavedInt WeeklyPopupOpenLevel(int eventId) => new($"weekly_event_popup_open_level_{eventId}");
    private static SavedInt WeeklyClovers(int eventId) => new($"weekly_event_current_clover_number_{eventId}");
    /// <summary>
    /// The dot keeps the two numbers apart: event 1 with prize 12 and event 11 with prize 2 would
    /// otherwise both end in "112".
    /// </summary>
    private static SavedInt WeeklyPrizeOpened(int eventId, int prize) => new($"weekly_event_prize_opened_{eventId}.{prize}");
    private static SavedInt WeeklyNotificationId(int id) => new($"weekly_notification_id_{id}");

    // The "1" is part of the key, not of the count.
    private static SavedInt LevelClovers => new($"event_level_clover_number_{GetTotalPlayedLevelCount()}1");

    /// <summary>The id of the event that runs, or ran, on the weekend of a Friday; 0 if it has none yet.</summary>
    internal static SavedInt EventOfWeekend(DateTime friday) => new($"weekly_event_id_{SavedTime.Write(friday, "yyyyMMdd")}");

    /// <summary>The last id that was handed out.</summary>
    public static int GetWeeklyEventId() => WeeklyEventId.Value;
    /// <summary>
    /// Stores the id as given and doesn't count up by itself. Linking an id to its weekend is a
    /// separate write, through EventOfWeekend.
    /// </summary>
    public static void SetWeeklyEventId(int val) => WeeklyEventId.Value = val;
    public static string GetWeeklyEventStartDate() => WeeklyEventStartDate.Value;
    public static void SetWeeklyEventStartDate(string val) => WeeklyEventStartDate.Value = val;
    public static string GetWeeklyEventEndDate() => WeeklyEventEndDate.Value;
    public static void SetWeeklyEventEndDate(string val) => WeeklyEventEndDate.Value = val;
    public static string GetLastWeeklyEventActiveDay() => LastWeeklyEventActiveDay.Value;
    public static void SetLastWeeklyEventActiveDay(string val) => LastWeeklyEventActiveDay.Value = val;
    public static string GetLastWeeklyEventActiveDayNewFormat() => LastWeeklyEventActiveDayNewFormat.Value;
    public static void SetLastWeeklyEventActiveDayNewFormat(string val) => LastWeeklyEventActiveDayNewFormat.Value = val;

    public static int GetWeeklyEventPopupOpen(int eventId) => WeeklyPopupOpen(eventId).Value;
    /// <summary>
    /// The value comes first and the event second, the reverse of many setters. Both are numbers,
    /// so a swap still compiles: (1, 7) marks event 7, but (7, 1) writes 7 for event 1.
    /// </summary>
    public static void SetWeeklyEventPopupOpen(int val, int eventId) => WeeklyPopupOpen(eventId).Value = val;
    public static void SetWeeklyEventEndPopupOpen(int val, int eventId) => WeeklyEndPopupOpen(eventId).Value = val;
    public static int GetWeeklyEventPopupOpenLevel(int eventId) => WeeklyPopupOpenLevel(eventId).Value;
    public static void SetWeeklyEventPopupOpenLevel(int val, int eventId) => WeeklyPopupOpenLevel(eventId).Value = val;
    public static int GetWeeklyEventCurrentCloverCount(int eventId) => WeeklyClovers(eventId).Value;
    /// <summary>
    /// Takes the event's new total: 14 clovers and 3 more make 17. The clovers of the level being
    /// played are counted apart, in SetLevelCloverNumber.
    /// </summary>
    public static void SetWeeklyEventCurrentCloverCount(int val, int eventId) => WeeklyClovers(eventId).Value = val;
    public static int GetWeeklyEventPrizeOpened(int eventId, int prizeNumber) => WeeklyPrizeOpened(eventId, prizeNumber).Value;
    /// <summary>
    /// The order is value, event, prize: (1, 7, 2) writes 1 for prize 2 of event 7. The getter
    /// takes event and prize in that same order.
    /// </summary>
    public static void SetWeeklyEventPrizeOpened(int val, int eventId, int prizeNumber) => WeeklyPrizeOpened(eventId, prizeNumber).Value = val;
    public static int GetWeeklyNotificationId(int id) => WeeklyNotificationId(id).Value;
    /// <summary>
    /// Here the id comes before the value, unlike in the event setters above.
    /// </summary>
    public static void SetWeeklyNotificationId(int id, int val) => WeeklyNotificationId(id).Value = val;
    public static int GetWeeklyGameTutorialOpened() => WeeklyGameTutorialOpened.Value;
    public static void SetWeeklyGameTutorialOpened(int val) => WeeklyGameTutorialOpened.Value = val;
    public static int GetLastCloverLevel() => LastCloverLevel.Value;
    public static void SetLastCloverLevel(int val) => LastCloverLevel.Value = val;
    public static int GetLastCloverPlaceNumber() => LastCloverPlaceNumber.Value;
    public static void SetLastCloverPlaceNumber(int val) => LastCloverPlaceNumber.Value = val;
    public static string GetLastWeeklyEventLanguage() => LastWeeklyEventLanguage.Value;
    public static void SetLastWeeklyEventLanguage(string val) => LastWeeklyEventLanguage.Value = val;

    /// <summary>Clovers collected in the level that is being played.</summary>
    public static int GetLevelCloverNumber() => LevelClovers.Value;
    /// <summary>
    /// The key is worked out anew at each call from the number of levels played. At 27 it ends in
    /// "271"; once the count is 28, reads and writes go to "281" and the earlier clovers are no
    /// longer seen. Read or write a level's clovers before that count moves on.
    /// </summary>
    public static void SetLevelCloverNumber(int val) => LevelClovers.Value = val;
}

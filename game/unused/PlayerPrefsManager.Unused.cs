/*
 * Reads and writes values that outlast a session: balances, puzzle progress, offers, settings,
 * statistics and timers. Most accessors pass straight to a SavedInt, SavedText or SavedTime, which
 * ties a key to an optional default, so the key is what finds a value again; renaming one cuts
 * existing installs off from what they saved. Values that exist once per event, set or campaign
 * come from small methods that build the key from an id. A few methods do more than pass a value
 * on: they clamp a count, start a month anew, draw a random group or turn cells into a table.
 */
using System.Globalization;
using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Lumo;

/// <summary>Saved values and accessors that nothing calls, under the headings of the files that they belong to.</summary>
public static partial class PlayerPrefsManager
{
    // ---- balances ----------------------------------------------------------------------------------------------

    public static void SetCoin(int val) => Coins.Held.Value = val;
    /// <summary>
    /// Overwrites the balance itself. The change that still awaits the server is a separate value,
    /// Hints.Unconfirmed, which this method does not adjust.
    /// </summary>
    public static void SetHintValue(int val) => Hints.Held.Value = val;
    public static void SetHammerValue(int val) => Hammers.Held.Value = val;

    // ---- gains and spends --------------------------------------------------------------------------------------

    public static void FortunewheelGolden(string mode, int amount, string source) => LogPrize(mode, "goldenwheel", source);

    // ---- changes that the level server has not confirmed -------------------------------------------------------

    public static int GetCoinDiff() => Coins.Unconfirmed.Value;
    public static int GetHintDiff() => Hints.Unconfirmed.Value;
    public static int GetHammerDiff() => Hammers.Unconfirmed.Value;
    public static int GetRocketDiff() => Rockets.Unconfirmed.Value;
    public static void AddCoinDiff(int value) => Coins.AddUnconfirmed(value);
    /// <summary>
    /// Adds to the waiting change and does not replace it, so several gains before one confirmation
    /// add up. The balance in Hints.Held is not written by this method.
    /// </summary>
    public static void AddHintDiff(int value) => Hints.AddUnconfirmed(value);
    public static void AddHammerDiff(int value) => Hammers.AddUnconfirmed(value);
    public static void AddHRocketDiff(int value) => Rockets.AddUnconfirmed(value);
    public static void CommitCoinDiff(int fbCoin) => Coins.Commit(fbCoin);
    public static void CommitHintDiff(int fbValue) => Hints.Commit(fbValue);
    public static void CommitHammerDiff(int fbValue) => Hammers.Commit(fbValue);
    public static void CommitRocketDiff(int fbValue) => Rockets.Commit(fbValue);
    /// <summary>
    /// Forgets the waiting change by writing 0. That differs from CommitHintDiff, which also takes
    /// a value from the server: here no such value is involved and Hints.Held is not written.
    /// </summary>
    public static void ClearHintDiff() => Hints.Unconfirmed.Value = 0;
    public static void ClearHammerDiff() => Hammers.Unconfirmed.Value = 0;
    public static void ClearRocketDiff() => Rockets.Unconfirmed.Value = 0;

    // ---- prices and the club's free hints ----------------------------------------------------------------------

    public static int GetQuestionHintPrice() => 100;
    /// <summary>
    /// Takes no value despite its name: each call spends one free hint by writing the count back
    /// one lower. It applies no floor, unlike UseHiddenProHint, so a caller has to know that one is
    /// left.
    /// </summary>
    public static void SetProHint() => ProHint.Value--;
    /// <summary>
    /// Refills the set's own allowance: ProHints for a club member, 0 for anyone else. The club is
    /// asked at the moment of the call, so joining or leaving later changes this count only at the
    /// next reset.
    /// </summary>
    public static void ResetHiddenProHint(string setid) => HiddenProHint(setid).Value = UserData.HasPro() ? ProHints : 0;
    /// <summary>
    /// Spends one and keeps the result between 0 and ProHints. A count of 1 becomes 0, and 0 stays
    /// 0 because the clamp lifts -1 again. A saved count far above the allowance is brought down to
    /// ProHints. Nothing tells the caller whether there was one to spend.
    /// </summary>
    public static void UseHiddenProHint(string setid) => HiddenProHint(setid).Value = Math.Clamp(HiddenProHint(setid).Value - 1, 0, ProHints);

    // ---- club and ads ------------------------------------------------------------------------------------------

    /// <summary>Grants the club, or takes it away with 0.</summary>
    public static void SetPro(int val)
    {
        // Any value but 0 grants the club, negative ones included. The early return keeps the
        // grant from running on into the lines that take the club away.
        if (val != 0)
        {
            UserData.SetPro();
            return;
        }
        ResetProHint();
        UserData.RevokePro();
    }

    // ---- daily puzzle ------------------------------------------------------------------------------------------

    private static readonly SavedInt DailyMonth = new("dailymonth");
    /// <summary>
    /// Belongs to the month in DailyMonth. The two are only brought into step by GetDailyProcess,
    /// so read the progress through that method and not from this field.
    /// </summary>
    private static readonly SavedInt DailyProcess = new("dailyprocess");
    /// <summary>
    /// Starts at 1, so a new install counts as being before its first daily puzzle until
    /// FirstDailyDone writes 0.
    /// </summary>
    private static readonly SavedInt FirstDaily = new("first_daily", 1);
    private static readonly SavedInt DailyIntroductionOpenCount = new("daily_introduction_popup_opened");
    private static readonly SavedInt DailyIntroductionOpenLevel = new("daily_introduction_popup_opened_level");

    public static int GetEarnedStar() => EarnedStar.Value;
    public static int GetDailyPuzzleDay() => DailyPuzzleDay.Value;

    /// <summary>The month's progress; it starts again at 0 with each month.</summary>
    public static int GetDailyProcess()
    {
        // The reset happens on reading, not at midnight. Month and progress are written together,
        // so a second read in the same month finds them matching and keeps the progress. On a new
        // install the saved month is 0, which no real month equals, so the first read always
        // stores the current one.
        if (DailyMonth.Value != Clock.Now.Month) (DailyMonth.Value, DailyProcess.Value) = (Clock.Now.Month, 0);
        return DailyProcess.Value;
    }

    /// <summary>
    /// Does not write the month. In a new month GetDailyProcess has to be called first; otherwise
    /// its next call still sees the old month and replaces the value written here with 0.
    /// </summary>
    public static void SetDailyProcess(int val) => DailyProcess.Value = val;
    public static bool IsItFirstDaily() => FirstDaily.On;
    public static void FirstDailyDone() => FirstDaily.Value = 0;
    public static int GetDailyPuzzleNewLabel() => DailyPuzzleNewLabel.Value;
    public static int GetDailyIntroductionPopupOpenCount() => DailyIntroductionOpenCount.Value;
    public static void SetDailyIntroductionPopupOpenCount(int val) => DailyIntroductionOpenCount.Value = val;
    public static int GetDailyIntroductionPopupOpenLevel() => DailyIntroductionOpenLevel.Value;
    public static void SetDailyIntroductionPopupOpenLevel(int val) => DailyIntroductionOpenLevel.Value = val;

    // ---- calendar: days ----------------------------------------------------------------------------------------

    public static void SetPreviousDailyMetaStar(int day, int month, int year, int star) => OldDayStar(day, month, year).Value = star;

    // ---- weekend event -----------------------------------------------------------------------------------------

    private static SavedInt ShownWeeklyClovers(int eventId) => new($"weekly_event_previous_clover_number_{eventId}");
    public static int GetWeeklyEventEndPopupOpen(int eventId) => WeeklyEndPopupOpen(eventId).Value;
    /// <summary>
    /// The event's id is part of the key, so each event counts for itself and a new one begins at 0
    /// without a reset. The counts of past events stay saved under their own keys.
    /// </summary>
    public static int GetWeeklyEventPreviousCloverCount(int eventId) => ShownWeeklyClovers(eventId).Value;
    public static void SetWeeklyEventPreviousCloverCount(int val, int eventId) => ShownWeeklyClovers(eventId).Value = val;

    // ---- the earlier quests ------------------------------------------------------------------------------------

    private static readonly SavedText QuestEndTime = new("questendtime");
    /// <summary>
    /// The quest values do not depend on each other here: accepting a quest does not clear the
    /// completed mark, the end level or the reward. Whoever begins a new quest has to write each of
    /// them.
    /// </summary>
    private static readonly SavedInt QuestAccepted = new("questaccepted");
    private static readonly SavedInt QuestEndLevel = new("questendlevel");
    private static readonly SavedInt QuestCompleted = new("questcompleted");
    private static readonly SavedInt QuestRewardAmount = new("questreward");
    private static readonly SavedText LastQuestTime = new("lastquesttime");
    private static readonly SavedInt QuestTotalTime = new("questtotaltime");

    public static string GetQuestEndTime() => QuestEndTime.Value;
    /// <summary>
    /// The text is saved as it comes, with no check and no fixed pattern. Whoever parses it has to
    /// use the pattern that the writer used; the same holds for SetLastQuestTime.
    /// </summary>
    public static void SetQuestEndTime(string val) => QuestEndTime.Value = val;
    public static int GetQuestAccepted() => QuestAccepted.Value;
    public static void SetQuestAccepted(int val) => QuestAccepted.Value = val;
    public static int GetQuestEndLevel() => QuestEndLevel.Value;
    public static void SetQuestEndLevel(int val) => QuestEndLevel.Value = val;
    public static int GetQuestCompleted() => QuestCompleted.Value;
    public static void SetQuestCompleted(int val) => QuestCompleted.Value = val;
    public static int GetQuestRewardAmount() => QuestRewardAmount.Value;
    public static void SetQuestRewardAmount(int val) => QuestRewardAmount.Value = val;
    public static string GetLastQuestTime() => LastQuestTime.Value;
    public static void SetLastQuestTime(string val) => LastQuestTime.Value = val;
    public static int GetQuestTotalTime() => QuestTotalTime.Value;
    public static void SetQuestTotalTime(int val) => QuestTotalTime.Value = val;

    // ---- found words -------------------------------------------------------------------------------------------

    public static void setFoundWords(IEnumerable<Word> words) => FoundWords.Barred = words.Select(static word => word.word);
    /// <summary>
    /// Gives a new list each time, so adding to it or removing from it does not change what is
    /// saved. To save a change, pass the whole list to setFoundWords.
    /// </summary>
    public static List<string> getFoundWords() => [.. FoundWords.Barred];
    /// <summary>
    /// Keeps only the text of each word and nothing else of the Word. The assignment replaces the
    /// earlier list, so pass all the words found so far and not just the newest. The daily puzzle
    /// has its own list, which lets an ordinary level and a daily one be in progress side by side.
    /// </summary>
    public static void setFoundWordsDaily(IEnumerable<Word> words) => FoundWordsDaily.Barred = words.Select(static word => word.word);
    public static List<string> getFoundWordsDaily() => [.. FoundWordsDaily.Barred];
    public static void setFoundExtras(IEnumerable<string> words) => FoundExtras.Barred = words;
    public static List<string> getFoundExtras() => [.. FoundExtras.Barred];
    public static void setFoundExtrasDaily(IEnumerable<string> words) => FoundExtrasDaily.Barred = words;
    public static List<string> getFoundExtrasDaily() => [.. FoundExtrasDaily.Barred];

    // ---- revealed cells ----------------------------------------------------------------------------------------

    public static void AddHint(int x, int y) => AddCell(HintedCells, x, y);
    /// <summary>
    /// The saved text as it is, for callers that pass it on whole. GetHints reads the same value
    /// and splits it into cells.
    /// </summary>
    public static string GetHint() => HintedCells.Value;

    /// <summary>Column and row of each revealed cell, in the order of revealing.</summary>
    public static int[,] GetHints() => Table(HintedCells);

    public static void clearHints() => HintedCells.Delete();
    public static void AddHintDaily(int x, int y) => AddCell(HintedCellsDaily, x, y);
    public static string GetHintDaily() => HintedCellsDaily.Value;
    public static int[,] GetHintsDaily() => Table(HintedCellsDaily);
    public static void clearHintsDaily() => HintedCellsDaily.Delete();

    /// <summary>
    /// Turns the saved cells into a table with one row per cell, column 0 holding x and column 1
    /// holding y. The cells (3, 1) and (0, 4) give the rows 3, 1 and 0, 4. The number of cells is
    /// GetLength(0); Length would count both numbers of each cell and give 4.
    /// </summary>
    private static int[,] Table(SavedText saved)
    {
        var pairs = CellsOf(saved);
        // With no cells this is a table of 0 rows and 2 columns, not null, so callers can loop
        // over it without a check.
        var cells = new int[pairs.Count, 2];
        for (var i = 0; i < pairs.Count; i++) (cells[i, 0], cells[i, 1]) = pairs[i];
        return cells;
    }

    // ---- the daily puzzle's star -------------------------------------------------------------------------------

    public static void setStarPosition(int x, int y) => StarPosition.Value = $"{x}|{y}";

    /// <summary>Column and row of the star's cell; -1 and -1 without a star.</summary>
    public static int[] getStarPos()
    {
        // Reads what setStarPosition wrote: column 3 and row 5 are saved as 3|5. Pair gives null
        // when the text holds no such pair, and the fallback then supplies -1 for both, which
        // cannot be mistaken for the cell 0, 0.
        var (x, y) = Pair(StarPosition.Value, '|') ?? (-1, -1);
        return [x, y];
    }

    /// <summary>
    /// A second name for deleteStarPos; a change there reaches the callers of both.
    /// </summary>
    public static void deleteStarPosition() => deleteStarPos();
    public static int getDailyStar() => DailyStar.Value;
    public static void setDailyStar(int val) => DailyStar.Value = val;

    // ---- extra words toward the next reward --------------------------------------------------------------------

    public static void SetExtraWordCount(int value, Level game) => ExtraWordsOf(game).Value = value;
    /// <summary>
    /// Writes ExtraWords whatever is being played. The overload with a level lets ExtraWordsOf
    /// choose the counter, so use that one where the kind of level matters.
    /// </summary>
    public static void SetExtraWordCount(int value) => ExtraWords.Value = value;

    public static int GetExtraWordCount(Level game)
    {
        var count = ExtraWordsOf(game).Value;
        // The limit shapes only what is returned; the saved count stays as it is. With a limit of
        // 20, a saved 25 reads as 20 and a saved -3 as 0. Min is applied last, so a limit below 0
        // would win and be returned, where Math.Clamp would throw because its bounds are reversed.
        // With the limit switched off the saved count is returned unchanged.
        return IsExtraWordsLimited() ? Math.Min(Math.Max(count, 0), RC.extra_word_limit.GetIntValue()) : count;
    }

    public static int GetExtraWordCountDaily() => ExtraWordsDaily.Value;
    /// <summary>
    /// Also the way to start the count again: IncreaseExtraWordCountDaily compares with the goal
    /// but resets nothing. With a goal of 5 it returns true at the fifth word, and at the sixth and
    /// later ones too, until a lower count is written here.
    /// </summary>
    public static void SetExtraWordCountDaily(int val) => ExtraWordsDaily.Value = val;

    /// <summary>Counts one more; true when the day's goal is reached.</summary>
    public static bool IncreaseExtraWordCountDaily() => ++ExtraWordsDaily.Value >= BrioUtils.extraPerCoin;

    public static bool IsExtraWordsLimited() => ExtraWordsLimited.On;

    // ---- hidden sets: a list of set id|level, and a list of those that are paid --------------------------------

    private static readonly SavedInt HiddenPos = new("hidden_pos", -1);
    private static readonly SavedInt HiddenCount = new("hidden_count");
    private static readonly SavedText HiddenGameId = new("hidden_game_id");
    private static readonly SavedText LastHiddenSection = new("last_hidden_sec_id");
    private static readonly SavedInt LastHiddenPurchasable = new("lasthiddenpurchasable", 1);
    private static readonly SavedInt PrestigeCount = new("prestigecount");

    /// <summary>
    /// The set's id is joined to the key, so every set keeps its own position. The object made here
    /// is only a handle; making it anew for each call loses nothing, because the value lies under
    /// the key.
    /// </summary>
    private static SavedInt AdventurePosition(string setID) => new("adventure_position" + setID);
    public static bool IsAdventurePaid(string num) => PaidAdventures.List.Contains(num);
    /// <summary>
    /// Looks only at whether the saved text is empty and does not split it into entries, as
    /// IsAdventurePaid and GetUnlockedHiddenCount do.
    /// </summary>
    public static bool IsAnyHiddenLevelUnlocked() => PaidAdventures.Value.Length > 0;
    public static int GetUnlockedHiddenCount() => PaidAdventures.List.Length;
    public static int GetAdventurePosition(string setID) => AdventurePosition(setID).Value;
    public static void SetAdventurePosition(int pos, string setID) => AdventurePosition(setID).Value = pos;
    public static int GetHiddenPos() => HiddenPos.Value;
    public static void SetHiddenPos(int val) => HiddenPos.Value = val;
    public static int GetHiddenGameCount() => HiddenCount.Value;
    public static void SetHiddenCount(int val) => HiddenCount.Value = val;
    public static void SetHiddenGameID(string id) => HiddenGameId.Value = id;
    /// <summary>
    /// Reads the id that was saved. The overload with a level reads nothing and calculates: levels
    /// 1 and 2 give 0, levels 3 and 4 give 1, since the division drops the remainder.
    /// </summary>
    public static string GetHiddenGameID() => HiddenGameId.Value;

    /// <summary>Two levels make a game.</summary>
    public static int GetHiddenGameID(string hiddensetid, int level) => (level - 1) / 2;

    public static void SetLastHiddenSet(string id) => LastHiddenSet.Value = id;
    public static void SetLastHiddenSection(string id) => LastHiddenSection.Value = id;
    public static string GetLastHiddenSection() => LastHiddenSection.Value;
    public static int GetLastHiddenPurchasable() => LastHiddenPurchasable.Value;
    public static void SetLastHiddenPurchasable(int val) => LastHiddenPurchasable.Value = val;
    public static void SetPrestigeCount(int val) => PrestigeCount.Value = val;

    // ---- offers and shop ---------------------------------------------------------------------------------------

    private const string ShownPattern = "dd-MM-yyyy HH:mm";
    private static readonly SavedText RedeemNoAdDate = new("redeemnoaddate");
    private static readonly SavedText RedeemProDate = new("redeemprodate");

    /// <summary>
    /// One value per campaign. It is a count and not a flag, because BuyOffer raises it by 1 each
    /// time; test for more than 0 to learn whether the offer was ever bought.
    /// </summary>
    private static SavedInt OfferStatus(string campaignID) => new("offer_status" + campaignID);
    private static SavedInt ValentineShowCount(string campaignID) => new("valentine_show_count" + campaignID);
    private static SavedText ValentineLastShown(string campaignID) => new("valentine_last_shown" + campaignID);
    public static int GetOfferStatus(string campaignID) => OfferStatus(campaignID).Value;
    public static void BuyOffer(string campaignID) => OfferStatus(campaignID).Value++;
    public static int GetValentineShowCount(string campaignID) => ValentineShowCount(campaignID).Value;

    /// <summary>
    /// Count and time are written together, so that GetValentineShowCount and
    /// GetValentineLastShowDate describe the same showing.
    /// </summary>
    public static void ValentinePopupShown(string campaignID, DateTime date)
    {
        ValentineShowCount(campaignID).Value++;
        // The pattern ends at the minutes, so seconds are lost and the time read back can be up to
        // a minute earlier than the one given. GetValentineLastShowDate has to read with the same
        // pattern; a text that cannot be read there counts as never shown.
        ValentineLastShown(campaignID).Value = SavedTime.Write(date, ShownPattern);
    }

    /// <summary>When a seasonal offer was last shown; the earliest date if never.</summary>
    public static DateTime GetValentineLastShowDate(string campaignID) =>
        SavedTime.Read(ValentineLastShown(campaignID).Value, ShownPattern) ?? DateTime.MinValue;

    public static string GetRedeemNoAdDate() => RedeemNoAdDate.Value;
    public static void SetRedeemNoAdDate(string val) => RedeemNoAdDate.Value = val;
    public static string GetRedeemProDate() => RedeemProDate.Value;
    public static void SetRedeemProDate(string val) => RedeemProDate.Value = val;

    // ---- club --------------------------------------------------------------------------------------------------

    public static int GetLastProPopupOpenLevel() => ProPopupOpenLevel.Value;

    // ---- reminders and information -----------------------------------------------------------------------------

    private static readonly SavedInt LevelPrizeIndex = new("level_prize_popup_index");
    private static readonly SavedInt LevelPrizeOpenLevel = new("level_prize_popup_opened_level");

    public static int GetLevelPrizeIndex() => LevelPrizeIndex.Value;
    public static void SetLevelPrizeIndex(int val) => LevelPrizeIndex.Value = val;
    public static int GetLevelPrizePopupOpenLevel() => LevelPrizeOpenLevel.Value;
    public static void SetLevelPrizePopupOpenLevel(int val) => LevelPrizeOpenLevel.Value = val;

    // ---- ads and other counters --------------------------------------------------------------------------------

    private static readonly SavedInt FirstInterstitial = new("first_interstitial");
    private static readonly SavedInt TotalHintUsage = new("total_hint_usage");
    private static readonly SavedInt TotalHammerUsage = new("total_hammer_usage");

    /// <summary>
    /// Takes the level that the player is on now, so call it before the level is raised if the
    /// finished one is meant.
    /// </summary>
    public static void SetLastInterstitialLevel() => SetLastInterstitialLevel(GetLevel());
    /// <summary>
    /// True after interstitialShown has run, not before it: the value starts at 0 and is set to 1
    /// there.
    /// </summary>
    public static bool firstInterstitial() => FirstInterstitial.On;
    public static void interstitialShown() => FirstInterstitial.Value = 1;

    /// <summary>The install began with the collector of extra words.</summary>
    public static bool HippoAvailable() => OldHippo.On;

    public static int GetTotalHintUsage() => TotalHintUsage.Value;
    public static void SetTotalHintUsage(int val) => TotalHintUsage.Value = val;
    public static int GetTotalHammerUsage() => TotalHammerUsage.Value;
    public static void SetTotalHammerUsage(int val) => TotalHammerUsage.Value = val;

    // ---- progress ----------------------------------------------------------------------------------------------

    private static readonly SavedInt LatestLevel = new("latest_level", -1);

    public static void SetCurrentInfiniteLevelLoopCount(int val) => LoopCount.Value = val;
    public static int GetLatestLevel() => LatestLevel.Value;
    /// <summary>
    /// Saving the current level here is what makes isItFirst false. On a new install the value is
    /// -1, which differs from every real level, so isItFirst is true; once the player moves from 7
    /// to 8 with 7 saved, it is true again.
    /// </summary>
    public static void SetLatestLevel(int val) => LatestLevel.Value = val;

    /// <summary>The level has not been left yet since the player reached it.</summary>
    public static bool isItFirst() => GetLatestLevel() != GetLevel();

    // ---- settings ----------------------------------------------------------------------------------------------

    private static readonly SavedInt BlurMode = new("blurmode");
    private static readonly SavedText ConstantBG = new("constantbg");
    private static readonly SavedText TrackerColor = new("trackercolor");
    private static readonly SavedInt FirebaseLogLevel = new("firebaseloglevel");
    private static readonly SavedInt GARandom = new("garandom", -1);
    private static readonly SavedInt MoreGameVariantOrder = new("more_games_variant_order");

    public static bool IsBlurOn() => BlurMode.On;
    public static void SetBlur(int val) => BlurMode.Value = val;
    public static void SetInGameLetterColor(string val) => InGameLetterColor.Value = val;
    public static string GetConstantBG() => ConstantBG.Value;
    public static void SetConstantBG(string val) => ConstantBG.Value = val;
    public static string GetTrackerColor() => TrackerColor.Value;
    public static void SetTrackerColor(string val) => TrackerColor.Value = val;
    public static void SetHiddenMenu(int val) => HiddenMenu.Value = val;
    public static int GetFirebaseLogLevel() => FirebaseLogLevel.Value;
    public static void SetFirebaseLogLevel(int val) => FirebaseLogLevel.Value = val;
    public static int GetGARandom() => GARandom.Value;
    /// <summary>
    /// Only saves the number. Unlike GetFirebaseRandom, the matching getter draws nothing, so it
    /// returns -1 until something has been set here.
    /// </summary>
    public static void SetGARandom(int val) => GARandom.Value = val;
    public static int GetMoreGameVariantOrder() => MoreGameVariantOrder.Value;
    public static void SetMoreGameVariantOrder(int val) => MoreGameVariantOrder.Value = val;

    // ---- language ----------------------------------------------------------------------------------------------

    private static readonly SavedText DefaultLang = new("default_language");

    /// <summary>The language whose levels are played.</summary>
    public static string GetLangForSPGamedata() => IsChinese ? "English" : GetLang();

    /// <summary>The language that was detected for the device.</summary>
    public static string GetDefaultlang() =>
        Renamed(DefaultLang.Value) is { } name and not "English" ? name : DefaultLang.Value;

    /// <summary>
    /// Saves the name as it is given; translation happens on reading. GetDefaultlang uses what
    /// Renamed returns, unless that is null or English, in which case it returns the saved text
    /// itself. A name that Renamed would turn into English is therefore still reported under its
    /// own name.
    /// </summary>
    public static void SetDefaultLang(string val) => DefaultLang.Value = val;

    // ---- first run, version, statistics ------------------------------------------------------------------------

    private static readonly SavedInt FirstOpenDate = new("first_open_date");
    /// <summary>
    /// The -1 means that no group has been drawn yet. It lies outside 0 to 99, so group 0 is a real
    /// result and is not drawn again.
    /// </summary>
    private static readonly SavedInt FirebaseLogGroup = new("firebase_log_group", -1);
    private static readonly SavedText UserProperties = new("backend_user_properties");
    private static readonly SavedInt AssetBundleInvalidate = new("assetbundle_invalidate_001", 1);
    private static readonly SavedTime LastCacheInvalidate = new("last_cache_invalidate_time");

    /// <summary>The day on which the install's random group was drawn, as yyyyMMdd; 0 before that.</summary>
    public static int GetFirstOpenDate() => FirstOpenDate.Value;

    /// <summary>The install's random group, 0 to 99; the first call draws it.</summary>
    public static int GetFirebaseRandom()
    {
        if (FirebaseLogGroup.Value != -1) return FirebaseLogGroup.Value;
        // The day is written before the group, because a saved group marks the draw as done. In
        // the other order, a stop between the two writes would leave a group whose day stays 0, as
        // later calls return early. The pattern gives eight digits and no separators, which parse
        // as a number and fit an int.
        FirstOpenDate.Value = int.Parse(SavedTime.Write(Clock.Now, "yyyyMMdd"), CultureInfo.InvariantCulture);
        FirebaseLogGroup.Value = Dice.Range(0, 100);
        // Reached only by the call that draws the group, so the event is logged once for as long
        // as the saved group exists.
        Analytics.LogEvent("game_first_open");
        return FirebaseLogGroup.Value;
    }

    public static string GetUserProperties() => UserProperties.Value;
    public static void SetUserProperties(string jsonData) => UserProperties.Value = jsonData;
    public static bool GetAssetBundleInvalidateRequired() => AssetBundleInvalidate.On;
    public static void SetAssetBundleInvalidateRequired() => AssetBundleInvalidate.Value = 99;
    public static DateTime GetLastCacheInvalidateTime() => LastCacheInvalidate.Value;
    /// <summary>
    /// Saved in universal time, so compare it with Clock.UtcNow; comparing with Clock.Now would be
    /// off by the time zone.
    /// </summary>
    public static void SetLastCacheInvalidateTime() => LastCacheInvalidate.Value = Clock.UtcNow;

    // ---- tutorials ---------------------------------------------------------------------------------------------

    private static readonly SavedInt BonusTutorial = new("bonus_tutorial");

    /// <summary>
    /// The default comes from the caller, so the handle cannot be a fixed field like its
    /// neighbours. Reading with 3 gives 3 as long as nothing is saved. For writing the default
    /// plays no part, and SetHintTutorialCurrentTime leaves it out.
    /// </summary>
    private static SavedInt HintTutorialTime(int otherwise = 0) => new("hint_tutorial_time", otherwise);
    public static bool MegaHintShown() => GetTutorialDone(8);
    public static int GetHintTutorialCurrentTime(int defaultTime) => HintTutorialTime(defaultTime).Value;
    public static void SetHintTutorialCurrentTime(int count) => HintTutorialTime().Value = count;
    public static bool IsBonusWordTutorialShown() => BonusTutorial.On;
    public static void BonusTutotialShown() => BonusTutorial.Value = 1;

    // ---- butterflies: a window of the last results tunes how often they come -----------------------------------

    private static readonly SavedInt GoldenButterflyAdditionalTime = new("golden_butterfly_additional_time");
    private static readonly SavedTime ButterflyInterstitialStart = new("butterflt_interstitial_time");
    private static readonly SavedTime ButterflyInterstitialEnd = new("butterflt_interstitial_endtime");

    /// <summary>
    /// Asks Waiting for a change of 0 and assigns nothing, so this only reads. The cap is taken
    /// from the remote parameters at each call and is not saved with the time.
    /// </summary>
    public static int GetGoldenButterflyWaitingTime() =>
        Waiting(GoldenButterflyAdditionalTime, 0, RemoteClasses.instance.goldenButterflyParameters.timeHardCap);

    public static void IncreaseGoldenButterflyWaitingTime()
    {
        var parameters = RemoteClasses.instance.goldenButterflyParameters;
        // Waiting works out the new time from the saved one, the step and the cap; the assignment
        // here is what saves it.
        GoldenButterflyAdditionalTime.Value = Waiting(GoldenButterflyAdditionalTime, parameters.stepUpTime, parameters.timeHardCap);
    }

    public static void DecreaseGoldenButterflyWaitingTime()
    {
        var parameters = RemoteClasses.instance.goldenButterflyParameters;
        // The step gets its minus sign here, so stepDownTime has to be a positive number in the
        // remote parameters, just as stepUpTime is.
        GoldenButterflyAdditionalTime.Value = Waiting(GoldenButterflyAdditionalTime, -parameters.stepDownTime, parameters.timeHardCap);
    }

    public static DateTime GetButterflyInterstitialTime() => ButterflyInterstitialStart.Value;

    /// <summary>
    /// Starting the period also sets the bonus to 1, so a bonus left from an earlier period does
    /// not carry over. SetButterflyInterstitialEndTime writes only its time and leaves the bonus
    /// alone.
    /// </summary>
    public static void SetButterflyInterstitialTime()
    {
        ButterflyInterstitialStart.Value = Clock.UtcNow;
        SetButterflyInterstitialBonus(1);
    }

    public static DateTime GetButterflyInterstitialEndTime() => ButterflyInterstitialEnd.Value;
    public static void SetButterflyInterstitialEndTime() => ButterflyInterstitialEnd.Value = Clock.UtcNow;
    public static int GetButterFlyInterstitialBonus() => ButterflyInterstitialBonus.Value;
    public static int GetGoldenButterflyRewardCount() => GoldenButterflyRewards.Value;
    public static void ResetGoldenButterflyRewardCount() => GoldenButterflyRewards.Value = 0;

    // ---- prize wheel and the new day ---------------------------------------------------------------------------

    private static readonly SavedInt FortuneWheelAngle = new("fortunewheelangle");

    public static int GetFortuneWheelAngle() => FortuneWheelAngle.Value;
    public static void SetFortuneWheelAngle(int val) => FortuneWheelAngle.Value = val;

    // ---- rockets -----------------------------------------------------------------------------------------------

    private static readonly SavedText UserGotFreeRockets = new("user_got_free_rockets_today");
    private static readonly SavedTime FreeRocketsActivationTime = new("free_rockets_activation_time");
    private static readonly SavedInt RocketDaily = new("rocket_daily", -10);

    /// <summary>
    /// Today's date as eight digits, followed by -1. Because the saved text is compared with the
    /// text for the current day, the mark expires when the date of Clock.Now changes, and no reset
    /// is needed. Check and save both use this property, so a change of the pattern stays
    /// consistent, though a mark already saved today would no longer match.
    /// </summary>
    private static string GotFreeRocketsToday => SavedTime.Write(Clock.Now, "yyyyMMdd") + "-1";
    public static bool GetUserGotFreeRocketsToday() => UserGotFreeRockets.Value == GotFreeRocketsToday;
    public static void SetUserGotFreeRocketsToday() => UserGotFreeRockets.Value = GotFreeRocketsToday;
    public static DateTime GetFreeRocketsActivationTime() => FreeRocketsActivationTime.Value;
    /// <summary>
    /// An exact moment in universal time, unlike the mark above, which follows the calendar day of
    /// Clock.Now.
    /// </summary>
    public static void SaveFreeRocketsActivationTime() => FreeRocketsActivationTime.Value = Clock.UtcNow;
    public static int GetRocketDaily() => RocketDaily.Value;
    public static void SetRocketDaily(int val) => RocketDaily.Value = val;

    // ---- bonus word, hint discount, oyster ---------------------------------------------------------------------

    private static readonly SavedInt LastOysterLevel = new("last_oyster_level", -10);

    /// <summary>
    /// Gives -10, not 0, until a level has been saved. A caller that subtracts it from the current
    /// level gets a gap of 15 at level 5, where a default of 0 would give 5.
    /// </summary>
    public static int GetLastOysterLevel() => LastOysterLevel.Value;
    public static void SetLastOysterLevel(int val) => LastOysterLevel.Value = val;
}

using System.Globalization;
using Brio.Tavik.GameData;
using Lumo;

/// <summary>What is kept of the level in progress, and the hidden sets.</summary>
public static partial class PlayerPrefsManager
{
    private static readonly SavedText FoundWords = new("found_words");
    private static readonly SavedText FoundWordsDaily = new("found_words_daily");
    internal static readonly SavedText FoundExtras = new("found_extra");
    private static readonly SavedText FoundExtrasDaily = new("found_extra_daily");
    private static readonly SavedText HintedCells = new("hints");
    private static readonly SavedText HintedCellsDaily = new("daily_hints");
    private static readonly SavedText StarPosition = new("star_pos", "-1|-1");
    private static readonly SavedInt DailyStar = new("daily_star");
    private static readonly SavedInt ExtraWords = new("extra_word");
    private static readonly SavedInt ExtraWordsDaily = new("extra_word_daily");
    private static readonly SavedInt ExtraWordsLimited = new("extraword_limit");

    // ---- by the kind of level. SaveLoad checks which level they belong to before a board shows them -------------

    internal static SavedText FoundWordsOf(Level game) => ByKind(game, FoundWords, FoundWordsDaily, static set => new("found_words_adventure" + set));
    internal static SavedText HintedCellsOf(Level game) => ByKind(game, HintedCells, HintedCellsDaily, static set => new("adventure_hints" + set));
    internal static SavedInt ExtraWordsOf(Level game) => ByKind(game, ExtraWords, ExtraWordsDaily, static set => new("extra_word_adventure" + set));

    private static T ByKind<T>(Level game, T normal, T daily, Func<int, T> hidden) => game.mode switch
    {
        GameMode.HIDDEN => hidden(game.setId),
        GameMode.DAILY => daily,
        _ => normal,
    };

    // ---- found words -------------------------------------------------------------------------------------------

    public static void setFoundWords(IEnumerable<Word> words) => FoundWords.Barred = words.Select(static word => word.word);
    public static List<string> getFoundWords() => [.. FoundWords.Barred];
    public static void setFoundWordsDaily(IEnumerable<Word> words) => FoundWordsDaily.Barred = words.Select(static word => word.word);
    public static List<string> getFoundWordsDaily() => [.. FoundWordsDaily.Barred];
    public static void setFoundExtras(IEnumerable<string> words) => FoundExtras.Barred = words;
    public static List<string> getFoundExtras() => [.. FoundExtras.Barred];
    public static void setFoundExtrasDaily(IEnumerable<string> words) => FoundExtrasDaily.Barred = words;
    public static List<string> getFoundExtrasDaily() => [.. FoundExtrasDaily.Barred];

    // ---- revealed cells ----------------------------------------------------------------------------------------

    public static void AddHint(int x, int y) => AddCell(HintedCells, x, y);
    public static string GetHint() => HintedCells.Value;

    /// <summary>Column and row of each revealed cell, in the order of revealing.</summary>
    public static int[,] GetHints() => Table(HintedCells);

    public static void clearHints() => HintedCells.Delete();
    public static void AddHintDaily(int x, int y) => AddCell(HintedCellsDaily, x, y);
    public static string GetHintDaily() => HintedCellsDaily.Value;
    public static int[,] GetHintsDaily() => Table(HintedCellsDaily);
    public static void clearHintsDaily() => HintedCellsDaily.Delete();

    internal static void AddCell(SavedText cells, int x, int y) => cells.Value += string.Create(CultureInfo.InvariantCulture, $"|{x}:{y}");

    /// <summary>Column and row; what can't be read is left out.</summary>
    internal static List<(int Column, int Row)> CellsOf(SavedText saved) => [.. saved.Value.Split('|').Select(static piece => Pair(piece, ':')).OfType<(int, int)>()];

    private static int[,] Table(SavedText saved)
    {
        var pairs = CellsOf(saved);
        var cells = new int[pairs.Count, 2];
        for (var i = 0; i < pairs.Count; i++) (cells[i, 0], cells[i, 1]) = pairs[i];
        return cells;
    }

    private static (int, int)? Pair(string text, char between) =>
        text.Split(between) is [var one, var other] && ContentJson.Number(one) is { } first && ContentJson.Number(other) is { } second ? (first, second) : null;

    // ---- the daily puzzle's star -------------------------------------------------------------------------------

    public static void setStarPosition(int x, int y) => StarPosition.Value = $"{x}|{y}";

    /// <summary>Column and row of the star's cell; -1 and -1 without a star.</summary>
    public static int[] getStarPos()
    {
        var (x, y) = Pair(StarPosition.Value, '|') ?? (-1, -1);
        return [x, y];
    }

    public static void deleteStarPos() => StarPosition.Delete();
    public static void deleteStarPosition() => deleteStarPos();
    public static int getDailyStar() => DailyStar.Value;
    public static void setDailyStar(int val) => DailyStar.Value = val;
    public static void deleteDailyStar() => Preferences.Delete(DailyStar.Key);

    // ---- extra words toward the next reward --------------------------------------------------------------------

    public static void SetExtraWordCount(int value, Level game) => ExtraWordsOf(game).Value = value;
    public static void SetExtraWordCount(int value) => ExtraWords.Value = value;

    public static int GetExtraWordCount(Level game)
    {
        var count = ExtraWordsOf(game).Value;
        return IsExtraWordsLimited() ? Math.Min(Math.Max(count, 0), RC.extra_word_limit.GetIntValue()) : count;
    }

    public static int GetExtraWordCountDaily() => ExtraWordsDaily.Value;
    public static void SetExtraWordCountDaily(int val) => ExtraWordsDaily.Value = val;

    /// <summary>Counts one more; true when the day's goal is reached.</summary>
    public static bool IncreaseExtraWordCountDaily() => ++ExtraWordsDaily.Value >= BrioUtils.extraPerCoin;
    public static void ResetExtraWordCountDaily() => ExtraWordsDaily.Value = 0;
    public static bool IsExtraWordsLimited() => ExtraWordsLimited.On;
    public static void LimitExtraWords() => ExtraWordsLimited.Value = 1;

    // ---- a fresh start -----------------------------------------------------------------------------------------

    public static void ResetContinue()
    {
        FoundWords.Delete();
        FoundExtras.Delete();
        HintedCells.Delete();
    }

    public static void ResetContinueDaily()
    {
        deleteDailyStar();
        deleteStarPos();
        FoundWordsDaily.Value = "";
        FoundExtrasDaily.Value = "";
        HintedCellsDaily.Delete();
        ResetExtraWordCountDaily();
    }

    // ---- hidden sets: a list of set id|level, and a list of those that are paid --------------------------------

    private static readonly SavedText HiddenLevels = new("hiddenlevellevel");
    private static readonly SavedText PaidAdventures = new("paidadventures");
    private static readonly SavedInt HiddenPos = new("hidden_pos", -1);
    private static readonly SavedInt HiddenCount = new("hidden_count");
    private static readonly SavedText HiddenGameId = new("hidden_game_id");
    private static readonly SavedText LastHiddenSet = new("last_hidden_id");
    private static readonly SavedText LastHiddenSection = new("last_hidden_sec_id");
    private static readonly SavedInt LastHiddenPurchasable = new("lasthiddenpurchasable", 1);
    private static readonly SavedInt PrestigeCount = new("prestigecount");

    private static SavedInt AdventurePosition(string setID) => new("adventure_position" + setID);

    private static IEnumerable<(string Set, int Level)> HiddenProgress =>
        from entry in HiddenLevels.List
        let parts = entry.Split('|')
        let level = ContentJson.Number(parts[^1])
        where parts.Length == 2 && level is not null
        select (parts[0], level.Value);

    public static void SetHiddenLevel(string setid, int level)
    {
        if (GetHiddenLevel(setid) == -1) HiddenLevels.AddToList($"{setid}|{level}");
        else HiddenLevels.Value = string.Join(',', HiddenProgress.Select(entry => $"{entry.Set}|{(entry.Set == setid ? level : entry.Level)}"));
    }

    /// <summary>The level reached in a hidden set, or -1.</summary>
    public static int GetHiddenLevel(string setid) =>
        HiddenProgress.Where(entry => entry.Set == setid).Select(entry => entry.Level).FirstOrDefault(-1);

    /// <summary>The sets in which a level was reached.</summary>
    public static List<string> GetPurchasedHiddenLevels() => [.. HiddenProgress.Select(entry => entry.Set)];

    public static void ClearHiddenLevels() => HiddenLevels.Value = "";

    /// <summary>Both lists as they are stored, for the level server.</summary>
    internal static string HiddenLevelList => HiddenLevels.Value;
    internal static string PaidAdventureList => PaidAdventures.Value;

    /// <summary>Finished levels in all, with those of the hidden sets.</summary>
    public static int GetBrilliance() => GetTotalPlayedLevelCount() + HiddenProgress.Sum(entry => (entry.Level - 1) / 2);

    public static void SetAdventurePaid(string num) => PaidAdventures.AddToList(num);
    public static bool IsAdventurePaid(string num) => PaidAdventures.List.Contains(num);
    public static bool IsAnyHiddenLevelUnlocked() => PaidAdventures.Value.Length > 0;
    public static int GetUnlockedHiddenCount() => PaidAdventures.List.Length;
    public static int GetAdventurePosition(string setID) => AdventurePosition(setID).Value;
    public static void SetAdventurePosition(int pos, string setID) => AdventurePosition(setID).Value = pos;
    public static int GetHiddenPos() => HiddenPos.Value;
    public static void SetHiddenPos(int val) => HiddenPos.Value = val;
    public static int GetHiddenGameCount() => HiddenCount.Value;
    public static void SetHiddenCount(int val) => HiddenCount.Value = val;
    public static void SetHiddenGameID(string id) => HiddenGameId.Value = id;
    public static string GetHiddenGameID() => HiddenGameId.Value;

    /// <summary>Two levels make a game.</summary>
    public static int GetHiddenGameID(string hiddensetid, int level) => (level - 1) / 2;
    public static void SetLastHiddenSet(string id) => LastHiddenSet.Value = id;
    public static string GetLastHiddenSet() => LastHiddenSet.Value;
    public static void SetLastHiddenSection(string id) => LastHiddenSection.Value = id;
    public static string GetLastHiddenSection() => LastHiddenSection.Value;
    public static int GetLastHiddenPurchasable() => LastHiddenPurchasable.Value;
    public static void SetLastHiddenPurchasable(int val) => LastHiddenPurchasable.Value = val;
    public static void SetPrestigeCount(int val) => PrestigeCount.Value = val;
}

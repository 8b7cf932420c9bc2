using System.Globalization;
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

    // ---- revealed cells ----------------------------------------------------------------------------------------

    internal static void AddCell(SavedText cells, int x, int y) => cells.Value += string.Create(CultureInfo.InvariantCulture, $"|{x}:{y}");

    /// <summary>Column and row; what can't be read is left out.</summary>
    internal static List<(int Column, int Row)> CellsOf(SavedText saved) => [.. saved.Value.Split('|').Select(static piece => Pair(piece, ':')).OfType<(int, int)>()];

    private static (int, int)? Pair(string text, char between) =>
        text.Split(between) is [var one, var other] && ContentJson.Number(one) is { } first && ContentJson.Number(other) is { } second ? (first, second) : null;

    // ---- the daily puzzle's star -------------------------------------------------------------------------------

    public static void deleteStarPos() => StarPosition.Delete();
    public static void deleteDailyStar() => Preferences.Delete(DailyStar.Key);

    // ---- extra words toward the next reward --------------------------------------------------------------------

    public static void ResetExtraWordCountDaily() => ExtraWordsDaily.Value = 0;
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
    private static readonly SavedText LastHiddenSet = new("last_hidden_id");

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
    public static string GetLastHiddenSet() => LastHiddenSet.Value;
}

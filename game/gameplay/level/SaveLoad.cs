using System.Globalization;
using Brio.Tavik.Tools;
using Lumo;

namespace v2Gameplay;

/// <summary>
/// Keeps the running level's progress: found words, letters shown by hints, extra words and the clue chosen last. It is
/// stored at once with every change, so that a level goes on where it was left.
///</summary>
[StartOrder(-20)]
public sealed class SaveLoad : SceneSingleton<SaveLoad>
{
    private const char Separator = '|';
    private const string LastSelectedKey = "last_selected_word";
    private const string ExtrasKey = "found_extra";
    private const string PaidExtrasKey = "found_rewarded_extra";

    /// <summary>The level and language that the stored words and letters belong to.</summary>
    private const string OwnerKey = "found_words_level";

    /// <summary>The same level's words and letters in the languages in which it isn't played now.</summary>
    private const string OtherLanguagesKey = "found_words_languages";

    /// <summary>In the order in which they were found.</summary>
    public List<Word> foundWords = [];

    public Level? game;

    protected override void OnCreate() => instance = this;

    protected override void OnStart()
    {
        var controller = GameController.instance!;
        controller.onNewGame += handleNewGame;
        controller.onGameEnd += handleGameEnd;
        WordController.instance!.onWordFound += handleWordFound;
        WordController.instance.onWordAppeared += handleWordFound;
    }

    // ---- keys --------------------------------------------------------------------------------------------------

    private static string KeyOf(Level level, string normal, string daily, string adventure) => level.mode switch
    {
        GameMode.DAILY => daily,
        GameMode.HIDDEN => adventure + level.setId.ToString(CultureInfo.InvariantCulture),
        _ => normal,
    };

    private static string FoundWordsKey(Level level) => KeyOf(level, "found_words", "found_words_daily", "found_words_adventure");

    private static string HintsKey(Level level) => KeyOf(level, "hints", "daily_hints", "adventure_hints");

    private static string ExtraCountKey(Level level) => KeyOf(level, "extra_word", "extra_word_daily", "extra_word_adventure");

    private static void SetList(string key, IEnumerable<string> words) =>
        Preferences.SetString(key, string.Concat(words.Select(static word => word + Separator)));

    private static List<string> GetList(string key) => [.. Preferences.GetString(key).Split(Separator)];

    // ---- a level's course --------------------------------------------------------------------------------------

    public void handleNewGame(Level level)
    {
        game = level;
        foundWords = [];
        if (level.mode != GameMode.NORMAL || !ExtraWordController.rewardable()) return;
        // Closed at the wrong moment, or in another language since: another level's words and letters must not appear here.
        var language = PlayerPrefsManager.GetLang();
        var owner = $"{level.id} {language}";
        var before = Preferences.GetString(OwnerKey, owner);
        if (before != owner)
        {
            var boards = before.Split(' ', 2) is [var id, var other] && id == level.id ? PutAside(level, other) : [];
            GameClear(level);
            if (boards.Remove(language, out var own))
                foreach (var (key, text) in own.DictValue) Preferences.SetString(key, text.StringValue);
            Preferences.SetString(OtherLanguagesKey, TavikJson.Serialize(boards));
            BonusWordController.OnBoardLost();
        }
        Preferences.SetString(OwnerKey, owner);
    }

    /// <summary>Each language keeps its own words and letters of the level in progress.</summary>
    private static Dictionary<string, JsonObject> PutAside(Level level, string language)
    {
        var boards = TavikJson.DeserializeOrNone(Preferences.GetString(OtherLanguagesKey)).DictValue;
        string[] keys = [FoundWordsKey(level), HintsKey(level), ExtrasKey, LastSelectedKey];
        boards[language] = new(keys.ToDictionary(static key => key, static key => new JsonObject(Preferences.GetString(key))));
        return boards;
    }

    public void handleWordFound(Word word, SkiaSharp.SKColor color, bool isMe, bool fromPreview)
    {
        if (!ExtraWordController.rewardable()) return;
        foundWords.Add(word);
        SetFoundWords(foundWords, game!);
    }

    public void handleGameEnd(Level level)
    {
        if (!ExtraWordController.rewardable()) return;
        endGameClear();
        // A letter that was still on its way may have been stored since.
        Movements.instance.executeWithDelay(endGameClear);
    }

    public void endGameClear() => GameClear(game!);

    /// <summary>Forgets what is stored for levels of this kind.</summary>
    public void GameClear(Level level)
    {
        ClearHints(level);
        clearSavedWords(level);
        clearExtraWords(level);
    }

    /// <summary>Gives the board back the words that were found before.</summary>
    public void loadGame()
    {
        if (GameController.daily || GameController.dailyMeta || !ExtraWordController.rewardable()) return;
        foreach (var text in GetFoundWords(game!).Distinct())
            foreach (var word in game!.words.Where(word => word.word == text))
            {
                word.setFound();
                word.enableWord();
                foundWords.Add(word);
            }
    }

    // ---- letters shown without their word ----------------------------------------------------------------------

    public void AddHint((int Column, int Row) square, Level level)
    {
        if (ExtraWordController.rewardable())
            Preferences.SetString(HintsKey(level), string.Create(CultureInfo.InvariantCulture, $"{GetHint(level)}{Separator}{square.Column}:{square.Row}"));
    }

    public string GetHint(Level level) => Preferences.GetString(HintsKey(level));

    /// <summary>Column and row of each letter, in the order in which they were shown; what can't be read is left out.</summary>
    public List<(int Column, int Row)> GetHints(Level level)
    {
        var cells = new List<(int, int)>();
        foreach (var piece in GetHint(level).Split(Separator))
            if (piece.Split(':') is [var x, var y] && ContentJson.Number(x) is { } column && ContentJson.Number(y) is { } row) cells.Add((column, row));
        return cells;
    }

    public void ClearHints(Level? level)
    {
        if (level is not null) Preferences.Delete(HintsKey(level));
    }

    // ---- words -------------------------------------------------------------------------------------------------

    public void SetFoundWords(List<Word>? words, Level level)
    {
        if (words is null) Preferences.Delete(FoundWordsKey(level));
        else SetList(FoundWordsKey(level), words.Select(static word => word.word));
    }

    public List<string> GetFoundWords(Level level) => GetList(FoundWordsKey(level));

    public void clearSavedWords(Level level)
    {
        foundWords = [];
        SetFoundWords(foundWords, level);
    }

    // ---- extra words -------------------------------------------------------------------------------------------

    public void SetExtraWordCount(int count, Level level) => Preferences.SetInt(ExtraCountKey(level), count);

    public int GetExtraWordCount(Level level) => Preferences.GetInt(ExtraCountKey(level));

    public void IncreaseExtraWordCount(Level level) => SetExtraWordCount(GetExtraWordCount(level) + 1, level);

    public void SetFoundExtras(List<string> words) => SetList(ExtrasKey, words);

    public List<string> GetFoundExtras() => GetList(ExtrasKey);

    /// <summary>Those that the bank has paid for.</summary>
    public void SetFoundRewardedExtras(List<string> words) => SetList(PaidExtrasKey, words);

    public List<string> GetFoundRewardedExtras() => GetList(PaidExtrasKey);

    public void clearExtraWords(Level level)
    {
        SetExtraWordCount(0, level);
        level.foundExtras = [];
        SetFoundExtras(level.foundExtras);
    }

    // ---- the clue chosen last ----------------------------------------------------------------------------------

    /// <summary>The player has moved to this word's clue.</summary>
    public void HandleNextCardUsed(Word word)
    {
        if (ExtraWordController.rewardable()) Preferences.SetString(LastSelectedKey, word.word);
    }

    /// <summary>Puts the word chosen last before the others.</summary>
    public void LoadSelectedWord()
    {
        var words = game!.words;
        var index = words.FindIndex(static word => word.word == Preferences.GetString(LastSelectedKey));
        if (index <= 0) return;
        var word = words[index];
        words.RemoveAt(index);
        words.Insert(0, word);
    }
}

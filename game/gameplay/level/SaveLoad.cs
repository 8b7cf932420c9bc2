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
    private static readonly SavedText LastSelected = new("last_selected_word");
    private static readonly SavedText PaidExtras = new("found_rewarded_extra");

    /// <summary>The level and language that the stored words and letters belong to.</summary>
    private static readonly SavedText Owner = new("found_words_level");

    /// <summary>The same level's words and letters in the languages in which it isn't played now.</summary>
    private static readonly SavedText OtherLanguages = new("found_words_languages");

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

    // ---- a level's course --------------------------------------------------------------------------------------

    public void handleNewGame(Level level)
    {
        game = level;
        foundWords = [];
        if (level.mode != GameMode.NORMAL || !ExtraWordController.rewardable()) return;
        // Closed at the wrong moment, or in another language since: another level's words and letters must not appear here.
        var language = PlayerPrefsManager.GetLang();
        var owner = $"{level.id} {language}";
        var before = Owner.Value;
        if (before.Length > 0 && before != owner)
        {
            var boards = before.Split(' ', 2) is [var id, var other] && id == level.id ? PutAside(level, other) : [];
            GameClear(level);
            if (boards.Remove(language, out var own))
                foreach (var (key, text) in own.DictValue) Preferences.SetString(key, text.StringValue);
            OtherLanguages.Value = TavikJson.Serialize(boards);
            BonusWordController.OnBoardLost();
        }
        Owner.Value = owner;
    }

    /// <summary>Each language keeps its own words and letters of the level in progress.</summary>
    private static Dictionary<string, JsonObject> PutAside(Level level, string language)
    {
        var boards = TavikJson.DeserializeOrNone(OtherLanguages.Value).DictValue;
        SavedText[] board = [PlayerPrefsManager.FoundWordsOf(level), PlayerPrefsManager.HintedCellsOf(level), PlayerPrefsManager.FoundExtras, LastSelected];
        boards[language] = new(board.ToDictionary(static part => part.Key, static part => new JsonObject(part.Value)));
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
        if (ExtraWordController.rewardable()) PlayerPrefsManager.AddCell(PlayerPrefsManager.HintedCellsOf(level), square.Column, square.Row);
    }

    /// <summary>Column and row of each letter, in the order in which they were shown.</summary>
    public List<(int Column, int Row)> GetHints(Level level) => PlayerPrefsManager.CellsOf(PlayerPrefsManager.HintedCellsOf(level));

    public void ClearHints(Level? level)
    {
        if (level is not null) PlayerPrefsManager.HintedCellsOf(level).Delete();
    }

    // ---- words -------------------------------------------------------------------------------------------------

    public void SetFoundWords(List<Word>? words, Level level)
    {
        if (words is null) PlayerPrefsManager.FoundWordsOf(level).Delete();
        else PlayerPrefsManager.FoundWordsOf(level).Barred = words.Select(static word => word.word);
    }

    public List<string> GetFoundWords(Level level) => [.. PlayerPrefsManager.FoundWordsOf(level).Barred];

    public void clearSavedWords(Level level)
    {
        foundWords = [];
        SetFoundWords(foundWords, level);
    }

    // ---- extra words -------------------------------------------------------------------------------------------

    public void SetExtraWordCount(int count, Level level) => PlayerPrefsManager.ExtraWordsOf(level).Value = count;

    public int GetExtraWordCount(Level level) => PlayerPrefsManager.ExtraWordsOf(level).Value;

    public void IncreaseExtraWordCount(Level level) => SetExtraWordCount(GetExtraWordCount(level) + 1, level);

    public void SetFoundExtras(List<string> words) => PlayerPrefsManager.FoundExtras.Barred = words;

    public List<string> GetFoundExtras() => [.. PlayerPrefsManager.FoundExtras.Barred];

    /// <summary>Those that the bank has paid for.</summary>
    public void SetFoundRewardedExtras(List<string> words) => PaidExtras.Barred = words;

    public List<string> GetFoundRewardedExtras() => [.. PaidExtras.Barred];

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
        if (ExtraWordController.rewardable()) LastSelected.Value = word.word;
    }

    /// <summary>Puts the word chosen last before the others.</summary>
    public void LoadSelectedWord()
    {
        var words = game!.words;
        var index = words.FindIndex(static word => word.word == LastSelected.Value);
        if (index <= 0) return;
        var word = words[index];
        words.RemoveAt(index);
        words.Insert(0, word);
    }
}

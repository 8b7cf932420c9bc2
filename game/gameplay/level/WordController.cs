using System.Collections;
using Lumo;
using SkiaSharp;

namespace v2Gameplay;

/// <summary>
/// Decides what a spelled word means. Only the word that the top card asks for counts; its letters may complete others that
/// cross it.
///</summary>
[StartOrder(-25)]
public sealed class WordController : SceneSingleton<WordController>
{
    /// <summary>Game seconds without a find after which the hint draws the eye.</summary>
    private const float hintTime = 90;

    /// <summary>The hint is explained by then.</summary>
    private const int HintLevel = 4;

    /// <param name="isMe">The player, or the player's hint, has completed it.</param>
    /// <param name="fromPreview">It was spelled on the wheel or completed by a hint.</param>
    public delegate void OnWordFound(Word word, SKColor color, bool isMe, bool fromPreview);

    private float _hintTimer;
    private Routine? _stroke;

    /// <summary>The word that was asked for is found.</summary>
    public OnWordFound? onWordFound;

    /// <summary>Other words' letters have completed this one.</summary>
    public OnWordFound? onWordAppeared;

    /// <summary>A wrong word of more than two letters.</summary>
    public Action? onNotFound;

    /// <summary>Too short to be a word.</summary>
    public Action? onInvalidInput;

    /// <summary>A real word that isn't on the board.</summary>
    public Action<string>? onExtraFound;

    public Action? onExtraFoundAgain;

    private static Level game => GameController.game!;

    private static bool Uncrossed => TestMode.ModeType == TestModeTypes.UNCROSSED;

    protected override void OnCreate() => instance = this;

    protected override void OnUpdate()
    {
        _hintTimer += Clock.Delta;
        if (_hintTimer <= hintTime) return;
        _hintTimer = 0;
        if (PlayerPrefsManager.GetLevel() > HintLevel) GameAnimController.instance?.tiltHint();
    }

    public void checkWord(string text, bool isMe, bool fromPreview)
    {
        if (game.currentSelectedWord is { found: false } asked && asked.word == text)
            wordFound(asked, GameController.SelectedLetterBGColor, isMe, fromPreview);
        else notFound(text);
    }

    // ---- right -------------------------------------------------------------------------------------------------

    private void wordFound(Word word, SKColor color, bool isMe, bool fromPreview)
    {
        WordLogger.instance?.WordSubmitted(word.word);
        word.setFound();
        _hintTimer = -5;
        if (Uncrossed)
        {
            OpenLinkedCells(word);
            if (game.openedRandomCellCount < TestMode.ExtraHintCount && TryOpenRandomCell(word))
                TestMode.OpenedRandomCellCount = ++game.openedRandomCellCount;
        }
        else
            foreach (var other in Completed(word.cells, static cell => cell.found)) WordAppeared(other);
        _stroke?.Stop();
        _stroke = StartRoutine(checkStroke());
        GameAnimController.instance?.FoundAnim(word);
        SoundManager.instance.WordFound();
        onWordFound?.Invoke(word, color, isMe, fromPreview);
        if (word.foundWordObject is not null) StartRoutine(OpenFoundWord(word));
    }

    /// <summary>The unfound words through some cells of which every letter is known.</summary>
    private static List<Word> Completed(Cell[] cells, Predicate<Cell> known) =>
        [.. cells.SelectMany(static cell => cell.parentWords).Distinct().Where(other => !other.found && Array.TrueForAll(other.cells, known))];

    private void WordAppeared(Word word)
    {
        WordLogger.instance?.WordSubmitted(word.word);
        word.setFound();
        onWordAppeared?.Invoke(word, SKColors.White, true, true);
    }

    /// <summary>The last word that is left lights up, cell by cell.</summary>
    private static IEnumerator checkStroke()
    {
        if (game.words.FindAll(static word => !word.found) is not [var last]) yield break;
        yield return Wait.RealSeconds(2);
        foreach (var cell in last.cells)
        {
            cell.enableStroke();
            yield return Wait.RealSeconds(0.1f);
        }
    }

    /// <summary>A daily word's strip closes over it.</summary>
    private static IEnumerator OpenFoundWord(Word word)
    {
        yield return Wait.Seconds(0.5f);
        var strip = word.foundWordObject!;
        strip.Position = (word.cells[0].bg.Position + word.cells[^1].bg.Position) / 2;
        strip.SetAsLastSibling();
        strip.Get<Animator>()!.SetBool("found", true);
    }

    // ---- where words don't share cells -------------------------------------------------------------------------

    /// <summary>Each letter shows itself in the word that would cross there.</summary>
    private void OpenLinkedCells(Word word)
    {
        foreach (var cell in word.cells)
        {
            if (cell.linkedCell is not { } linked || !linked.isItHintable()) continue;
            BoardController.instance!.OpenCrossedCell(linked, cell);
            foreach (var other in Completed([linked], static one => one.found || one.hinted))
                CrossedWordFoundInUncrossed(other);
        }
    }

    private void CrossedWordFoundInUncrossed(Word word)
    {
        Movements.instance.executeWithDelay(() =>
        {
            GameAnimController.instance?.FoundAnim(word);
            SoundManager.instance.WordFound();
        }, 0.51f);
        WordAppeared(word);
    }

    /// <summary>Opens one letter, by chance, that the found word has too.</summary>
    private static bool TryOpenRandomCell(Word word)
    {
        var open = game.words.Where(static other => other is { found: false, bonus: false })
            .Select(static other => Array.FindAll(other.cells, static cell => cell.isItHintable()))
            .Where(static cells => cells.Length >= 2).SelectMany(static cells => cells);
        // Once for each equal letter: what is frequent comes sooner.
        var choice = open.SelectMany(cell => word.cells.Where(own => own.letter == cell.letter).Select(own => (Cell: cell, From: own))).ToList();
        if (choice.Count == 0) return false;
        var (opened, from) = choice.GetRandomItem();
        BoardController.instance!.OpenCrossedCell(opened, from);
        return true;
    }

    // ---- wrong -------------------------------------------------------------------------------------------------

    private void notFound(string text)
    {
        if (text.Length <= 2)
        {
            if (text.Length == 2) InfoMessageController.instance.DisplayMessage(InfoMessageType.WORDLENGTH, text);
            onInvalidInput?.Invoke();
            return;
        }
        SoundManager.instance.WordInvalid();
        onNotFound?.Invoke();
        WordLogger.instance?.InvalidInputSubmitted(text);
        InfoMessageController.instance.DisplayMessage(InfoMessageType.INVALIDWORD, text);
    }

    // ---- real words that are not on the board ------------------------------------------------------------------

    public void extraFound(string text)
    {
        WordLogger.instance?.ExtraWordSubmitted(text);
        onExtraFound?.Invoke(text);
        SoundManager.instance.WordExtra();
    }

    public void extraFoundAgain(string text)
    {
        onExtraFoundAgain?.Invoke();
        SoundManager.instance.WordSame();
        InfoMessageController.instance.DisplayMessage(InfoMessageType.SAMEWORD, text);
        GameplayComponentHolder.instance?.hippoButton?.BaloonAnim(text);
    }
}

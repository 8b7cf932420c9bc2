using System.Numerics;
using Lumo;
using Zelta;

/// <summary>One word of a level that the player looks for.</summary>
public sealed class Word
{
    /// <summary>Seconds from one letter to the next when the selection runs along a word.</summary>
    private const float StrokeStep = 0.06f;

    /// <summary>This level's bonus word: its cells carry stars.</summary>
    public bool bonus;

    /// <summary>The level file calls it a bonus word, whatever became of it.</summary>
    public bool rawBonus;

    public bool stroke = true;

    public bool found;

    /// <summary>An oyster lies on one of its cells, and that one is open.</summary>
    public bool isOysterActive, oysterState;

    /// <summary>The letter that the oyster lies on.</summary>
    public int oysterCellNumber;

    public string word = "";

    public Orientation orientation;

    /// <summary>Column of the first letter.</summary>
    public int X;

    /// <summary>Row of the first letter.</summary>
    public int Y;

    public int length;

    public Vector3[] positions = [];

    /// <summary>The objects of its cells, in the order of the letters.</summary>
    public Node?[] letters = [];

    /// <summary>Its cells on the board, in the order of the letters; crossing words share one.</summary>
    public Cell[] cells = [];

    /// <summary>The strip that a daily board lays over it once it is found.</summary>
    public Node? foundWordObject;

    /// <summary>The clue's record; <see cref="GetQuestion"/> makes it.</summary>
    public QuestionData? question;

    /// <summary>The clue.</summary>
    public string rawQuestionData = "";

    /// <summary>The clue's id, or -1.</summary>
    public int questionId;

    /// <summary>The clue's difficulty, or -1.</summary>
    public int questionDifficulty;

    /// <summary>The clue as the cards know it: always the same record.</summary>
    public QuestionData GetQuestion() => question ??= new() { questionString = rawQuestionData, releatedWord = this };

    /// <summary>Solves it with all its cells.</summary>
    public void setFound()
    {
        found = true;
        foreach (var cell in cells) cell.setFound();
    }

    /// <summary>It is solved, and no cell has been taken back since.</summary>
    public bool isFound() => found &= Array.TrueForAll(cells, static cell => cell.found);

    /// <summary>Shows it as found when a saved game is restored; the board's entrance makes it visible.</summary>
    public void enableWord()
    {
        bonus = false;
        foreach (var cell in cells)
        {
            cell.enableLetter();
            cell.fadeOut(0, 0, 0);
        }
    }

    /// <summary>Makes it the word that the player is asked for, and lights up its cells letter by letter.</summary>
    /// <param name="firstWord">It is the level's first one.</param>
    /// <param name="isComingFromFound">The word before it has just been found.</param>
    public void Select(bool firstWord, bool isComingFromFound)
    {
        var manager = v2Gameplay.BoardController.questionManager!;
        if (manager.lastSelectedWord is { } last)
        {
            var delay = 0f;
            foreach (var cell in last.cells.Reverse())
            {
                if (cells.Contains(cell)) continue;
                cell.DisableSelectionStroke(delay);
                delay += StrokeStep;
            }
            if (!firstWord && !isComingFromFound) SoundManager.instance.PlayLettersChange();
        }
        manager.lastSelectedWord = this;
        for (var i = 0; i < cells.Length; i++) cells[i].EnableSelectionStroke(i * StrokeStep, isBlurOn: true);
        if (v2Gameplay.GameController.game?.mode == GameMode.NORMAL) manager.levelTracker?.ChangeCurrentWord(this);
    }

    /// <summary>A cell of this word alone, for the weekend event's clover: the seed decides. Null if all are crossings.</summary>
    public Cell? GetAvailableCloverCell(int seed)
    {
        var free = Array.FindAll(cells, static cell => cell.intersectionCount != 2);
        if (free.Length == 0) return null;
        Dice.Seed(seed);
        var chosen = free[Dice.Range(0, free.Length)];
        Dice.Unseed();
        return chosen;
    }
}

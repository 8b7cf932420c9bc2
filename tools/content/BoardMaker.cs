namespace Lumo.Content;

/// <summary>Grows compact, well-crossed boards out of the words that a level may take, and keeps the best.</summary>
/// <param name="count">How many words cross each other; a bonus word comes on top.</param>
/// <param name="longAnswers">Which words are long, if the board must have <see cref="LongAnswers.OnBoard"/> of them; else null.</param>
public sealed class BoardMaker(IReadOnlyList<Option> options, int count, bool bonus, LongAnswers? longAnswers = null)
{
    /// <summary>The largest board, bonus word included.</summary>
    public const int MaxRows = 9, MaxColumns = 10;

    private const int Tries = 160;

    /// <summary>Cells of this size are easy to read: there is no point in a smaller board.</summary>
    private const int LargeEnough = 88;

    /// <summary>What a long word is worth where the board needs one, and what it loses elsewhere.</summary>
    private const int LongWordWorth = 260;

    private readonly ILookup<char, (int Option, int Index)> _byLetter =
        options.Index().SelectMany(entry => entry.Item.Word.Select((letter, index) => (letter, Place: (entry.Index, index)))).ToLookup(pair => pair.letter, pair => pair.Place);

    /// <summary>The best of many boards. The seed decides alone, however many processors work on it.</summary>
    public Crossword Make(ulong seed)
    {
        var boards = new (Crossword? Board, int Score)[Tries];
        Parallel.For(0, Tries, i => boards[i] = Grow(new Dice(seed * Tries + (ulong)i)));
        return boards.MaxBy(board => board.Board == null ? int.MinValue : board.Score).Board
            ?? throw new InvalidOperationException($"no board of {count} words found among {options.Count}");
    }

    private (Crossword? Board, int Score) Grow(Dice dice)
    {
        var luck = new int[options.Count];
        for (var i = 0; i < luck.Length; i++) luck[i] = options[i].Worth + dice.Next(120);

        var grid = new Grid(bonus);
        var chosen = new List<Option>();
        var first = Enumerable.Range(0, luck.Length).Where(i => options[i].Word.Length is >= 4 and <= 7).MaxBy(i => luck[i]);
        grid.Put(options[first].Word, 0, 0, false);
        chosen.Add(options[first]);

        while (chosen.Count < count)
        {
            var (best, bestScore) = ((Option: -1, Row: 0, Column: 0, Down: false), int.MinValue);
            var lacksLongWords = LacksLongWords(chosen);
            foreach (var (row, column, letter, down) in grid.OpenSquares())
                foreach (var (option, index) in _byLetter[letter])
                {
                    var (top, left) = down ? (row - index, column) : (row, column - index);
                    var crossings = grid.Fits(options[option].Word, top, left, down, out var cell);
                    if (crossings == 0) continue;
                    var score = luck[option] + 200 * crossings + 12 * Math.Min(cell, LargeEnough);
                    // A long word down takes many rows and shrinks the cells: long words are wanted across.
                    if (IsLong(options[option])) score += lacksLongWords && !down ? LongWordWorth : -LongWordWorth;
                    if (score <= bestScore || chosen.Any(options[option].Betrays)) continue;
                    (best, bestScore) = ((option, top, left, down), score);
                }
            if (best.Option < 0) return default;
            grid.Put(options[best.Option].Word, best.Row, best.Column, best.Down);
            chosen.Add(options[best.Option]);
        }
        return Finish(grid, chosen, luck);
    }

    private bool IsLong(Option option) => longAnswers?.IsLong(option.Word) == true;

    private bool LacksLongWords(List<Option> chosen) => longAnswers != null && chosen.Count(IsLong) < LongAnswers.OnBoard;

    private (Crossword? Board, int Score) Finish(Grid grid, List<Option> chosen, int[] luck)
    {
        var crossings = grid.CrossingsOfWords();
        // A third word can't cross two others unless they stand side by side: only from four words on is it asked for.
        var twice = crossings.Count(n => n >= 2);
        if (count > 3 && 2 * twice < count) return default;
        // Each word keeps a square of its own, where a clover can hide.
        if (crossings.Zip(chosen).Any(pair => pair.First == pair.Second.Word.Length)) return default;

        var (rows, columns) = (grid.Rows, grid.Columns);
        var words = grid.Words.Zip(chosen, (place, option) =>
            new Placed(option.Word, option.Clue, place.Row - grid.Top, place.Column - grid.Left, place.Down)).ToList();
        if (bonus)
        {
            // On its own: in the last column, with an empty one before it.
            var star = Enumerable.Range(0, options.Count)
                .Where(i => options[i].Word.Length <= rows && !chosen.Any(options[i].Betrays))
                .OrderByDescending(i => luck[i] + 40 * options[i].Word.Length).FirstOrDefault(-1);
            if (star < 0) return default;
            columns += 2;
            words.Add(new(options[star].Word, options[star].Clue, (rows - options[star].Word.Length) / 2, columns - 1, true, Bonus: true));
            chosen.Add(options[star]);
        }
        if (LacksLongWords(chosen)) return default;
        var empty = grid.Rows * grid.Columns - grid.Letters;
        return (new(rows, columns, words),
            chosen.Sum(option => option.Worth) + 100 * crossings.Sum() + 60 * twice + 25 * Math.Min(Crossword.CellSize(rows, columns), LargeEnough) - 40 * empty);
    }
}

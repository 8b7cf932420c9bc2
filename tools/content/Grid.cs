namespace Lumo.Content;

/// <summary>A board while it grows, in every direction, around its first word.</summary>
internal sealed class Grid(bool leavesRoomForBonus)
{
    private const int Side = 32, Middle = Side / 2;

    private readonly char[] _letters = new char[Side * Side];
    private readonly byte[] _directions = new byte[Side * Side]; // bit 0: a word across stands here, bit 1: a word down
    private int _bottom, _right;

    /// <summary>The first row and column in use.</summary>
    public int Top { get; private set; }
    public int Left { get; private set; }

    public int Rows => _bottom - Top + 1;
    public int Columns => _right - Left + 1;

    /// <summary>How many squares hold a letter.</summary>
    public int Letters { get; private set; }

    public List<(string Word, int Row, int Column, bool Down)> Words { get; } = [];

    private static int At(int row, int column) => (row + Middle) * Side + column + Middle;

    private static bool Inside(int row, int column) => Math.Abs(row) < Middle - 1 && Math.Abs(column) < Middle - 1;

    /// <summary>Squares with a letter that a new word may cross, and the direction that it would run in.</summary>
    public IEnumerable<(int Row, int Column, char Letter, bool Down)> OpenSquares()
    {
        for (var row = Top; row <= _bottom; row++)
            for (var column = Left; column <= _right; column++)
                if (_directions[At(row, column)] is var taken and (1 or 2))
                    yield return (row, column, _letters[At(row, column)], taken == 1);
    }

    /// <summary>How many words the new one would cross there; 0 if it can't stand there.</summary>
    /// <param name="cell">Size of a cell on the board that it would leave.</param>
    public int Fits(string word, int row, int column, bool down, out int cell)
    {
        cell = 0;
        var (lastRow, lastColumn) = down ? (row + word.Length - 1, column) : (row, column + word.Length - 1);
        if (!Inside(row, column) || !Inside(lastRow, lastColumn)) return 0;
        var rows = Math.Max(_bottom, lastRow) - Math.Min(Top, row) + 1;
        var columns = Math.Max(_right, lastColumn) - Math.Min(Left, column) + 1;
        if (rows > BoardMaker.MaxRows || columns > BoardMaker.MaxColumns - (leavesRoomForBonus ? 2 : 0)) return 0;

        var (step, side) = down ? (Side, 1) : (1, Side);
        var at = At(row, column);
        if (_letters[at - step] != 0 || _letters[at + step * word.Length] != 0) return 0;
        var crossings = 0;
        foreach (var letter in word)
        {
            if (_letters[at] != 0)
            {
                if (_letters[at] != letter || (_directions[at] & (down ? 2 : 1)) != 0) return 0;
                crossings++;
            }
            else if (_letters[at - side] != 0 || _letters[at + side] != 0) return 0;
            at += step;
        }
        cell = Crossword.CellSize(rows, columns + (leavesRoomForBonus ? 2 : 0));
        return crossings;
    }

    /// <summary>Puts a word on the board; <see cref="Fits"/> has found its place.</summary>
    public void Put(string word, int row, int column, bool down)
    {
        Words.Add((word, row, column, down));
        for (var i = 0; i < word.Length; i++)
        {
            var at = down ? At(row + i, column) : At(row, column + i);
            if (_letters[at] == 0) Letters++;
            _letters[at] = word[i];
            _directions[at] |= (byte)(down ? 2 : 1);
        }
        (Top, Left) = (Math.Min(Top, row), Math.Min(Left, column));
        _bottom = Math.Max(_bottom, down ? row + word.Length - 1 : row);
        _right = Math.Max(_right, down ? column : column + word.Length - 1);
    }

    /// <summary>For each word, how many others cross it.</summary>
    public List<int> CrossingsOfWords() => [.. Words.Select(word =>
        Enumerable.Range(0, word.Word.Length).Count(i => _directions[word.Down ? At(word.Row + i, word.Column) : At(word.Row, word.Column + i)] == 3))];
}

namespace Lumo.Content;

/// <summary>A finished board.</summary>
public sealed record Crossword(int Rows, int Columns, IReadOnlyList<Placed> Words)
{
    /// <summary>Side of a cell on a board of this size, in steps of two: a single unit more makes no board better.</summary>
    public static int CellSize(int rows, int columns) => (int)(v2Gameplay.BoardController.CellSizeOf(columns, rows) / 2) * 2;

    /// <summary>The board as text: letters, and a dot for each empty square.</summary>
    public override string ToString()
    {
        var squares = Enumerable.Range(0, Rows).Select(_ => Enumerable.Repeat('·', Columns).ToArray()).ToArray();
        foreach (var word in Words)
            foreach (var ((row, column), letter) in word.Squares().Zip(word.Word))
                squares[row][column] = letter;
        return string.Join('\n', squares.Select(row => string.Join(' ', row)));
    }
}

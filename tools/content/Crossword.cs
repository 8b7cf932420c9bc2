namespace Lumo.Content;

/// <summary>A finished board.</summary>
public sealed record Crossword(int Rows, int Columns, IReadOnlyList<Placed> Words)
{
    /// <summary>The space that the game gives a board, in layout units, and its largest cell.</summary>
    private const int Width = 706, Height = 420, LargestCell = 120;

    /// <summary>Side of a cell on a board of this size.</summary>
    public static int CellSize(int rows, int columns) => Math.Min(LargestCell, Math.Min(Width / columns, Height / rows));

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

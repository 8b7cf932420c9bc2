namespace Lumo.Content;

/// <summary>A word at its place on a board, with the clue that asks for it there.</summary>
/// <param name="Bonus">Stands apart from the others and holds stars.</param>
public sealed record Placed(string Word, Clue Clue, int Row, int Column, bool Down, bool Bonus = false)
{
    /// <summary>The squares that the word covers, letter by letter.</summary>
    public IEnumerable<(int Row, int Column)> Squares() =>
        Word.Select((_, i) => Down ? (Row + i, Column) : (Row, Column + i));
}

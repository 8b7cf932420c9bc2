namespace Lumo.Content;

/// <summary>The rules of a single board: its words cross where they should, and nowhere else do letters touch.</summary>
public static class BoardCheck
{
    /// <summary>The level from which a board has its full number of words; before, the cards can't be changed.</summary>
    private const int FirstFullLevel = 4;

    /// <summary>Every rule that a board breaks.</summary>
    public static IEnumerable<string> Run(Crossword board, int level)
    {
        if (board.Rows > BoardMaker.MaxRows || board.Columns > BoardMaker.MaxColumns)
            yield return $"{board.Columns} × {board.Rows} squares are too many";
        var (least, most) = level < FirstFullLevel ? (3, 4) : (5, LevelMaker.MostWords);
        if (board.Words.Count < least || board.Words.Count > most)
            yield return $"{board.Words.Count} words instead of {least} to {most}";

        var squares = new Dictionary<(int Row, int Column), List<(Placed Word, char Letter)>>();
        foreach (var word in board.Words)
        {
            foreach (var (square, letter) in word.Squares().Zip(word.Word))
            {
                if (square.Row >= board.Rows || square.Column >= board.Columns) yield return $"{word.Word}: leaves the board";
                if (!squares.TryGetValue(square, out var here)) squares[square] = here = [];
                if (here.Any(other => other.Letter != letter)) yield return $"{word.Word}: doesn't agree with {here[0].Word.Word} where they cross";
                if (here.Any(other => other.Word.Down == word.Down)) yield return $"{word.Word}: lies on {here[0].Word.Word}";
                here.Add((word, letter));
            }
            if (board.Words.Count(other => other.Word == word.Word) > 1) yield return $"{word.Word}: comes twice";
        }
        for (var row = 0; row < board.Rows; row++)
            if (!squares.Keys.Any(square => square.Row == row)) yield return $"row {row} is empty";

        // Neighbours must belong to one word, or the player reads a word that isn't there.
        foreach (var ((row, column), here) in squares)
            foreach (var next in new[] { (row + 1, column), (row, column + 1) })
                if (squares.TryGetValue(next, out var there) && !here.Any(a => there.Any(b => a.Word == b.Word)))
                    yield return $"{here[0].Word.Word}: touches {there[0].Word.Word}";

        var crossings = board.Words.Distinct().ToDictionary(word => word, word => word.Squares().Count(square => squares[square].Count > 1));
        var stars = board.Words.Where(word => word.Bonus).ToList();
        if (stars.Count > 1) yield return "has more than one bonus word";
        foreach (var word in board.Words)
            if (word.Bonus != (crossings[word] == 0))
                yield return word.Bonus ? $"{word.Word}: a bonus word crosses none" : $"{word.Word}: crosses no other word";
            else if (crossings[word] == word.Word.Length)
                yield return $"{word.Word}: has no square of its own";
        foreach (var star in stars)
        {
            // The game drops its line and the empty one before it where bonus words are off.
            var (line, last) = star.Down ? (star.Column, board.Columns - 1) : (star.Row, board.Rows - 1);
            if (line != last || squares.Keys.Any(square => (star.Down ? square.Column : square.Row) == line - 1))
                yield return $"{star.Word}: a bonus word stands in the last line, behind an empty one";
        }
        var plain = board.Words.Count - stars.Count;
        if (plain > 3 && 2 * crossings.Values.Count(n => n >= 2) < plain) yield return "fewer than half of its words cross two others";
    }
}

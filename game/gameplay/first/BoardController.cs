using Lumo;

/// <summary>
/// A read-only board: shows any level in the makers' level browser.
/// No scene uses it for playing: a level's board is <see cref="v2Gameplay.BoardController"/>.
/// </summary>
public static class BoardController
{
    /// <summary>A level's whole crossword with all its letters, on a child "Board". The set's levels have to be there.</summary>
    public static Node getLevel(int level)
    {
        if (BrioUtils.getLevelInfo(level) is not [var section, var set, var index]) throw new ArgumentOutOfRangeException(nameof(level));
        var puzzle = Games.sections![section].sets[set].levels[index];
        var width = BrioUtils.getBoardRatio() * BrioUtils.boardHeight;
        var side = Math.Min(width / puzzle.width, BrioUtils.boardHeight / (float)puzzle.height);
        var (left, top) = ((width - puzzle.width * side) / 2, (BrioUtils.boardHeight - puzzle.height * side) / 2);
        var board = new Node("Board", Rect.Centre(width, BrioUtils.adBoardHeight, y: -100));
        foreach (var word in puzzle.words)
            for (var i = 0; i < word.word.Length; i++)
            {
                var (x, y) = word.orientation == Orientation.HORIZONTAL ? (word.X + i, word.Y) : (word.X, word.Y + i);
                board.Add(new Node("Cell", Rect.At(left + x * side, top + y * side, side, side)) { new Tile(TileState.Found, word.word[i].ToString()) });
            }
        return new Node("Level", Rect.Fill) { board };
    }
}

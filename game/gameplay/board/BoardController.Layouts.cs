/*
 * Lays out a level's words as cells in one of three ways: a crossword with shared cells, separate
 * lines with linked cells, or a daily puzzle. Each way allocates the board, prepares every word,
 * takes cells from the pool and attaches them to their words, and only then positions them. They
 * share board, cellHolder and cellSize, and cellSize must be set beforehand because positions and
 * sizes are computed from it.
 */
using System.Numerics;
using Lumo;

namespace v2Gameplay;

/// <summary>Where the cells of each kind of board stand.</summary>
public sealed partial class BoardController
{
    /// <summary>
    /// The count at which a second column begins: five words stand in one column of five, six in
    /// two of three, and seven split into four and three.
    /// </summary>
    private const int FewWords = 6;

    // ---- a crossword -------------------------------------------------------------------------------------------

    /// <summary>Words that cross share a cell.</summary>
    private void createBoard(Level lvl)
    {
        // Allocated before the words are checked, since LeavesBoard measures them against this
        // array.
        board = new Cell?[lvl.width, lvl.height];
        if (lvl.words.RemoveAll(LeavesBoard) is > 0 and var lost) Journal.Error($"Level {lvl.id}: {lost} words leave the board");
        foreach (var word in lvl.words) addWord(word);
        PlaceCrossed();
    }

    private bool LeavesBoard(Word word)
    {
        // Checking the first and last letters is enough, as a word runs straight right or down.
        // With a width of 7, a horizontal word of 5 letters at X = 3 ends in column 7 and is
        // dropped.
        var (x, y) = SquareOf(word, word.length - 1);
        return word.X < 0 || word.Y < 0 || x >= board.GetLength(0) || y >= board.GetLength(1);
    }

    private void addWord(Word word)
    {
        Prepare(word);
        for (var i = 0; i < word.length; i++)
        {
            var (x, y) = SquareOf(word, i);
            // TakeCell enters the new cell in the board, so a later word that crosses here finds
            // it and shares it.
            Attach(word, i, board[x, y] ?? TakeCell(word, i, x, y));
        }
    }

    /// <summary>The column and row of a word's letter.</summary>
    private static (int X, int Y) SquareOf(Word word, int letter) =>
        word.orientation == Orientation.HORIZONTAL ? (word.X + letter, word.Y) : (word.X, word.Y + letter);

    private void PlaceCrossed()
    {
        // Rows count downwards while positions grow upwards, hence the minus: with cells of 50,
        // column 2 and row 3 give (100, -150).
        foreach (var cell in board)
            if (cell is not null) Place(cell, new(cell.x * cellSize, -cell.y * cellSize));
    }

    // ---- each word on a line of its own ------------------------------------------------------------------------

    /// <summary>Few words stand in one column, more in two.</summary>
    private int LinesInFirstColumn => game!.words.Count < FewWords ? game.words.Count : (game.words.Count + 1) / 2;

    /// <summary>No word shares its cells; those that would cross know each other.</summary>
    private void CreateUncrossedBoard(Level lvl)
    {
        board = new Cell?[Lines, Lines];
        // Keyed by the crossword square, not by the place in the board, which here is letter and
        // line; this is how crossings are still found.
        var squares = new Dictionary<(int, int), Cell>();
        for (var line = 0; line < lvl.words.Count; line++)
        {
            var word = lvl.words[line];
            Prepare(word);
            for (var i = 0; i < word.length; i++)
            {
                var cell = TakeCell(word, i, i, line);
                Attach(word, i, cell);
                if (squares.TryAdd(SquareOf(word, i), cell)) continue;
                var other = squares[SquareOf(word, i)];
                // Attach has already put each cell's own word first, so index 0 of the other cell
                // is the word it belongs to.
                cell.parentWords.Add(other.parentWords[0]);
                other.parentWords.Add(word);
                (cell.linkedCell, other.linkedCell) = (other, cell);
            }
        }
        PlaceUncrossed();
    }

    private void PlaceUncrossed()
    {
        var words = game!.words;
        var lines = LinesInFirstColumn;
        // The last word of the first column sets that column's width, so a longer word above it
        // would reach further right than allowed for. The level needs at least one word.
        var secondColumn = words[lines - 1].length * cellSize + distanceBetweenColumns;
        for (var line = 0; line < words.Count; line++)
            foreach (var cell in words[line].cells)
                Place(cell, new(cell.x * cellSize + (line < lines ? 0 : secondColumn), -(line % lines) * (cellSize + distanceBetweenWords)));
        // Centred as it stands, and hung from the top.
        cellHolder.AnchoredPosition = new(-(words[^1].cells[^1].Node.AnchoredPosition.X + cellSize) / 2, Node.Size.Y / 2);
    }

    // ---- a daily puzzle ----------------------------------------------------------------------------------------

    /// <summary>The words stand in rows, several in each.</summary>
    private void CreateBoardDaily(Level lvl)
    {
        board = new Cell?[Lines, Lines];
        dailyPuzzleWords = [];
        for (var row = 0; row < lvl.words.Count; row++)
        {
            var word = lvl.words[row];
            Prepare(word);
            for (var i = 0; i < word.length; i++)
            {
                var cell = TakeCell(word, i, i, row);
                // Sized here because this board doesn't go through Place; the pyramid layout gets
                // the words once all have their cells.
                cell.Node.Size = new(cellSize);
                Attach(word, i, cell);
            }
            var strip = new FoundWord();
            word.foundWordObject = new Node("FoundWord") { strip };
            cellHolder.Add(word.foundWordObject);
            strip.SetFoundWord(word.word, cellSize);
            dailyPuzzleWords.Add(word);
        }
        pyramidLayout = new();
        pyramidLayout.CreateLayout(dailyPuzzleWords, cellSize);
    }

    // ---- what all share ----------------------------------------------------------------------------------------

    private static void Prepare(Word word)
    {
        word.found = false;
        // Only cells is renewed; letters must already have room for word.length entries, as Attach
        // writes into it by index.
        word.cells = new Cell[word.length];
        // The bonus of a level is paid once: not when it is solved again, or begun again in another language.
        word.bonus = word.rawBonus && GameController.OwnProgress && BonusWordController.LevelHasGems;
    }

    /// <summary>
    /// x and y are the place in the board array, while square is the letter's place in the
    /// crossword, whatever the layout. Shown hints are stored and looked up by square, so two
    /// linked cells match the same stored hint.
    /// </summary>
    private Cell TakeCell(Word word, int letter, int x, int y)
    {
        var node = CellPooler.instance.GetCell();
        cellHolder.Add(node);
        var cell = node.Get<Cell>()!;
        (cell.x, cell.y, cell.square) = (x, y, SquareOf(word, letter));
        board[x, y] = cell;
        cell.setText(word.word[letter].ToString());
        if (word.bonus) AddCoin(cell);
        return cell;
    }

    private void AddCoin(Cell cell)
    {
        // Runs for each cell taken for a bonus word, so the level's flag and the stored values are
        // simply written again.
        cell.bonus = cell.hasStar = game!.bonusWordLevel = true;
        cell.enableCoin();
        PlayerPrefsManager.SetLastBonusWordLevel(PlayerPrefsManager.GetTotalPlayedLevelCount());
        PlayerPrefsManager.SetBonusButtonActiveStatus(1);
    }

    private static void Attach(Word word, int letter, Cell cell)
    {
        word.cells[letter] = cell;
        word.letters[letter] = cell.Node;
        cell.parentWords.Add(word);
    }

    private static void Place(Cell cell, Vector2 place)
    {
        cell.Node.Size = new(cellSize);
        cell.Node.AnchoredPosition = place;
    }
}

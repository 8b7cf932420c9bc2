using System.Numerics;

namespace v2Gameplay;

/// <summary>Packs words into at most four centred rows, each with a word more than the one above where there is room.</summary>
public sealed class PyramidLayout : LevelLayout
{
    public const int MAX_ROW = 4;

    /// <summary>The widest row.</summary>
    public const float BOARD_WIDTH = 646;

    private const float HolderWidth = 746;
    private const float RowHeight = 1.21f;

    /// <summary>Between two words, as a share of a cell.</summary>
    private const float Gap = 1 / 1.5f;

    private static readonly Vector2 Place = new(-357.5f, -10);

    public int rowCount => rowWidths.Count;

    public List<int> wordCountsInRow = [];

    public List<float> rowWidths = [];

    public override void CreateLayout(List<Word> dailyPuzzleWords, float cellSize)
    {
        if (dailyPuzzleWords.Count == 0) return;
        wordCountsInRow = [];
        rowWidths = [];
        dailyPuzzleWords[0].cells[0].Node.Parent!.AnchoredPosition = Place;
        // A word that no row can hold takes no other one with it.
        List<Word> words = [.. dailyPuzzleWords.Where(word => WidthOf([word], cellSize) <= BOARD_WIDTH)];
        Fill(words, cellSize);
        PlaceWords(words, cellSize);
        foreach (var word in dailyPuzzleWords.Except(words.Take(wordCountsInRow.Sum())))
        {
            foreach (var cell in word.cells) cell.Node.Active = false;
            GameController.game!.words.Remove(word);
            GameController.instance?.dailyInGameProgressBar?.SetTotalWordsInCurrentGame(GameController.game.words.Count);
        }
    }

    /// <summary>Decides how many words stand in each row, in their order.</summary>
    public void Fill(List<Word> words, float cellSize)
    {
        for (var (start, wanted) = (0, 2); rowCount < MAX_ROW;)
        {
            var count = Math.Min(wanted, words.Count - start);
            if (!CalculateRowCount(words.GetRange(start, count), cellSize, BOARD_WIDTH))
            {
                wanted = count - 1;
                continue;
            }
            if (start + wanted > words.Count) return;
            start += count;
            wanted = count + 1;
        }
    }

    /// <summary>Adds a row of these words if they fit.</summary>
    public bool CalculateRowCount(List<Word> words, float cellSize, float boardWidth)
    {
        var width = WidthOf(words, cellSize);
        if (width > boardWidth) return false;
        rowWidths.Add(width);
        wordCountsInRow.Add(words.Count);
        return true;
    }

    private static float WidthOf(List<Word> words, float cellSize) =>
        (words.Sum(static word => word.length) + Gap * Math.Max(0, words.Count - 1)) * cellSize;

    private void PlaceWords(List<Word> words, float cellSize)
    {
        var next = 0;
        for (var row = 0; row < rowCount; row++)
        {
            var y = (rowCount * 0.5f - row) * RowHeight * cellSize;
            var x = (HolderWidth - rowWidths[row]) / 2 - cellSize / 4;
            for (var i = 0; i < wordCountsInRow[row]; i++, x += Gap * cellSize)
                foreach (var cell in words[next++].cells)
                {
                    cell.Node.AnchoredPosition = new(x, y);
                    x += cellSize;
                }
        }
    }
}

using Lumo;

/// <summary>Keeps the board's cells from level to level, so that a level begins without making them.</summary>
public sealed class CellPooler : Kept<CellPooler>
{
    private const int AtFirst = 100;
    private const int AfterLanguage = 200;

    /// <summary>Those that wait; the first one in is the first one out.</summary>
    public Queue<Node> cells = [];

    protected override void OnCreate()
    {
        Node.Active = false;
        Fill(AtFirst);
    }

    public void CreateCell()
    {
        var cell = Cell.Create();
        Node.Add(cell);
        cells.Enqueue(cell);
    }

    /// <summary>Hands one out: the board parents and places it.</summary>
    public Node GetCell()
    {
        if (cells.Count == 0) CreateCell();
        var cell = cells.Dequeue();
        // A letter of the level that it comes from may have reached it since.
        cell.Get<Cell>()!.SetDefault();
        cell.Active = true;
        return cell;
    }

    public void SendBackCell(Node cell)
    {
        cells.Enqueue(cell);
        Node.Add(cell);
        cell.Get<Cell>()?.SetDefault();
    }

    /// <summary>New cells for a new language.</summary>
    public void ReinitializeAllCells()
    {
        foreach (var cell in cells) cell.Destroy();
        cells = [];
        Fill(AfterLanguage);
    }

    private void Fill(int count)
    {
        while (cells.Count < count) CreateCell();
    }
}

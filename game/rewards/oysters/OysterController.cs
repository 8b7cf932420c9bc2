using Lumo;

/// <summary>Oysters on cells of the board open and close with every found word; finding the word of an open one pays coins. No level has any.</summary>
public sealed class OysterController : SceneSingleton<OysterController>
{
    public readonly List<OysterScript> oysters = [];

    protected override void OnCreate() => instance = this;

    /// <summary>A level begins. No rule chooses cells for oysters, so its board has none.</summary>
    public void PlaceOysters() => oysters.Clear();

    /// <param name="parent">A cell's tile.</param>
    /// <param name="isActive">It begins open.</param>
    public OysterScript PlaceOyster(Node parent, bool isActive)
    {
        var cell = parent.GetInParents<Cell>()!;
        var word = cell.parentWords[0];
        var oyster = new OysterScript { cell = cell, word = word, oysterLocation = FindOysterLocation(cell) };
        parent.Add(cell.oyster = new Node("Oyster", Rect.Between(0.1f, 0.1f, 0.9f, 0.9f)) { oyster });
        cell.isOysterActive = word.isOysterActive = true;
        word.oysterCellNumber = Array.IndexOf(word.cells, cell);
        oysters.Add(oyster);
        oyster.Init(isActive);
        return oyster;
    }

    /// <param name="isMe">The player has spelled it.</param>
    public void WordFound(Word word, bool isMe)
    {
        foreach (var oyster in oysters.ToArray())
        {
            if (!oyster.cell.found) oyster.Toggle();
            else if (isMe) Take(oyster).Found();
            else Take(oyster).Fail();
        }
    }

    public void CellHammered(Cell c)
    {
        if (oysters.Find(oyster => oyster.cell == c) is { } struck) Take(struck).Found();
    }

    /// <summary>Takes it out of the game, so that it pays once at most.</summary>
    private OysterScript Take(OysterScript oyster)
    {
        oysters.Remove(oyster);
        oyster.word.isOysterActive = oyster.cell.isOysterActive = false;
        oyster.cell.oyster = null;
        return oyster;
    }

    public static (OysterVerticalLocation, OysterHorizantalLocation) FindOysterLocation(Cell oysterCell)
    {
        var (place, size) = (oysterCell.Node.AnchoredPosition, oysterCell.Node.Size);
        return (place.Y <= -2 * size.Y ? OysterVerticalLocation.Low : OysterVerticalLocation.High,
            place.X <= 5 * size.X ? OysterHorizantalLocation.Left : OysterHorizantalLocation.Right);
    }
}

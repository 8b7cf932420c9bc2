namespace Lumo;

/// <summary>What the player sees of a cell of the crossword.</summary>
public enum TileState
{
    Empty,

    /// <summary>A letter that was put there without its word.</summary>
    Filled,

    /// <summary>It belongs to the current clue.</summary>
    Selected,

    /// <summary>A hint has shown its letter.</summary>
    Hinted,

    Found,
    Bonus,
}

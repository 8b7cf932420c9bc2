using Lumo;

/// <summary>The game's name in glazed tiles, in two rows that bend like a smile.</summary>
public static class NameTiles
{
    private const float Side = 114;
    private const float Pitch = 122;
    private const float RowPitch = 129;

    /// <summary>Degrees that each tile turns, and units that it sinks, with its distance from the middle.</summary>
    private const float Turn = 3.2f, Sink = 4.4f;

    private static readonly string[] Rows = ["LUMO", "ZELTA"];

    /// <param name="top">The upper row's edge on the 750 × 1336 design.</param>
    public static Node Make(float top)
    {
        var name = new Node("Logo", Rect.OnScreenTop(70, top, 610, RowPitch + Side)) { Upright = true };
        for (var row = 0; row < Rows.Length; row++)
            for (var i = 0; i < Rows[row].Length; i++)
            {
                var letter = Rows[row][i];
                var place = i + 0.5f - Rows[row].Length / 2f;
                // The sun shines in the O.
                var state = letter == 'O' ? TileState.Bonus : (row + i) % 2 == 0 ? TileState.Found : TileState.Empty;
                var y = RowPitch * (0.5f - row) - Sink * place * place;
                name.Add(new Node($"{letter}", Rect.Centre(Side, Side, Pitch * place, y)) { new Tile(state, $"{letter}") }
                    .With(tile => tile.Rotation = -Turn * place));
            }
        return name;
    }
}

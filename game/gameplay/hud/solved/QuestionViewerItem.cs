/*
 * Draws one row of the solved list: a card with the clue above and the answer below, one tile for
 * each letter, in other colours for a bonus word.
 */
using Lumo;

/// <summary>A solved clue with its answer in the tiles of the board.</summary>
public sealed class QuestionViewerItem(Word word) : Component
{
    public const float Width = 690, Height = 245;

    public readonly Word word = word;

    private const float Gap = 16, Padding = 34, LargestTile = 76;

    protected override void OnBuild()
    {
        // Tiles shrink so that a long answer fits between the paddings, 690 - 68 = 622: eight
        // letters would get 77.75 and are held to 76, nine get about 69.
        var side = Math.Min(LargestTile, (Width - 2 * Padding) / word.length);
        var answer = new Node("Answer", Rect.Bottom(side).Moved(0, Padding)) { new Row { Along = 0.5f } };
        foreach (var letter in word.word)
            answer.Add(new Node("Letter", Rect.Centre(side, side))
            {
                new Node("Tile", Rect.Fill.Inset(side * 0.04f)) { new Tile(word.bonus ? TileState.Bonus : TileState.Found, letter.ToString()) },
            });
        Node.Add(new Node("Card", Rect.Fill with { SizeDelta = new(0, -Gap) })
        {
            new Shape(word.bonus ? Look.Card with { Fill = Look.Gold } : Look.Card, Look.CardRadius),
            new Node("Clue", Rect.Top(84).Inset(Padding)) { new BrioText(Look.Body.At(30), word.GetQuestion().questionString) { MaxLines = 2 } },
            answer,
        });
    }
}

namespace Lumo;

/// <summary>The paper of a popup, with an icon in a medallion across its top edge if it has one.</summary>
public class Panel(string? icon = null) : Component
{
    private const float Medallion = 200;

    protected override void OnBuild()
    {
        Node.BlocksTouches = true;
        Node.Add(new Shape(Look.Paper, Look.PanelRadius));
        if (icon is null) return;
        var tile = Look.Set.Tile;
        Node.Add(new Node("Medallion", new(new(0.5f, 1), new(0.5f, 1), new(0.5f), default, new(Medallion)))
        {
            new Free(),
            new Shape(new Surface(new Fill(tile.Lit(20), tile, Round: true))
            {
                Highlight = new(Look.White.Faded(0.35f), 4), Rim = new(Look.Paper.Fill.Top, 10), Lip = new(Look.PaperLip, 7),
            }, Shape.Pill),
            new Node("Icon", Rect.Centre(146, 146)) { new Picture("icons/colour/" + icon) },
        });
    }
}

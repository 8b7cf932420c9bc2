/*
 * Builds the awning that ShopPopupScript lays over its list, drawing one row of stripes for the
 * shadow and a second for the colours, and supplies the shape and the size limits of the title's
 * sign.
 */
using Lumo;
using SkiaSharp;

/// <summary>The striped roof of the market's stall, and the sign on it.</summary>
public static class Awning
{
    /// <summary>Down to here it hides the list from side to side.</summary>
    public const float Solid = 84;

    private const int Stripes = 9;
    /// <summary>
    /// 690 is also the panel's width in ShopPopupScript, so a stripe is about 76.7 wide, and its
    /// rounded end hangs 38.3 below Solid, down to 122.3.
    /// </summary>
    private const float Width = 690f / Stripes, Height = Solid + Width / 2;

    public static Node Make()
    {
        var awning = new Node("Awning", Rect.Top(Height)) { BlocksTouches = true };
        var shade = new Surface(Look.PaperLip) { Shadow = new(6, 14, -2, Look.Set.Bottom.Faded(0.25f)) };
        // The shadowed row goes in whole before the coloured one, so that no stripe's shadow falls
        // on its neighbour.
        for (var i = 0; i < Stripes; i++) awning.Add(Stripe(i, shade));
        var (coloured, plain) = (new Fill(Look.White.Over(Look.Set.Tile.Lit(), 0.2f), Look.Set.Tile), new Fill(Look.White, new SKColor(0xFFF0DFCA)));
        for (var i = 0; i < Stripes; i++) awning.Add(Stripe(i, i % 2 == 0 ? coloured : plain));
        return awning;
    }

    public static Shape Sign() => new(new Surface(Fill.Lit(Look.Set.Header))
    {
        Highlight = new(Look.White.Faded(0.25f), 2.5f), Rim = new(Look.Paper.Fill.Top, 6), Lip = new(Look.PaperLip, 5),
    }, Shape.Pill);

    public static SizeToContent SignSize() => new() { Height = false, Padding = new(46, 0), Most = new(400, 100) };

    private static Node Stripe(int index, Surface surface) => new("Stripe", Rect.At(index * Width, 0, Width, Height))
    {
        new Shape(surface) { Corners = new(index == 0 ? Look.PanelRadius : 0, index == Stripes - 1 ? Look.PanelRadius : 0, Width / 2, Width / 2) },
    };
}

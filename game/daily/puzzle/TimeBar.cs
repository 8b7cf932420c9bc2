using Lumo;

/// <summary>The time that is left in a daily game, along the lower edge of a clue card.</summary>
public sealed class TimeBar : Component
{
    private const float Width = 600, Height = 10;

    /// <summary>Below this share of the time it warns.</summary>
    private const float Little = 0.15f;

    private static readonly Fill Ice = Fill.Lit(new(0xFF4FB4E8));

    private readonly Shape _fill = new(Look.Set.Tile, Shape.Pill);

    public static Node Make(TimeBar bar) => new("TimeBar", Rect.Centre(Width, Height, x: 14, y: -53)) { bar };

    protected override void OnBuild()
    {
        Node.Add(new Shape(Look.Track, Shape.Pill));
        Node.Add(new Node("Left", Rect.Left(Width)) { _fill });
        Node.Add(new Node("Clock", Rect.Centre(26, 26, x: -Width / 2 - 18, y: 2)) { new LineIcon("clock", Look.SecondInk) });
    }

    public void Show(float share, bool frozen)
    {
        // Whole units: the card is not drawn again for less.
        var width = MathF.Ceiling(Width * Math.Clamp(share, 0, 1));
        _fill.Node.Rect = Rect.Left(Math.Max(Height, width));
        _fill.Node.Active = width > 0;
        _fill.Fill = frozen ? Ice : share < Little ? Look.News : Look.Set.Tile;
    }
}

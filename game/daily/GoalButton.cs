using Lumo;

/// <summary>The quest's or the event's button: its icon in a gauge, and the time that is left.</summary>
/// <param name="inMenu">Paper with the time below it; otherwise one of the end screen's links.</param>
public abstract class GoalButton(bool inMenu) : BrioButton
{
    public readonly Gauge gauge = inMenu ? new(Look.Set.Tile, Look.Track) : new(Look.Gold.Bottom, Look.White.Faded(0.2f));

    /// <summary>The icon in its gauge, and the light that tells of a reward.</summary>
    protected Node sign = null!, glow = null!;

    public abstract void OnButtonClicked();

    protected override void OnBuild()
    {
        Click = OnButtonClicked;
        (text.Style, text.Wrap) = (Look.Least.In(Look.White), false);
        var (side, icon) = inMenu ? (98, 58) : (70, 42);
        sign = new Node("Sign", inMenu ? Rect.At(7, 9, side, side) : Rect.At(8, 10, side, side))
        {
            new Node("Gauge", Rect.Fill) { gauge },
            new Node("Icon", Rect.Centre(icon, icon)) { (iconImage = new()) },
        };
        Node.Add(glow = new Node("Glow", Rect.Centre(250, 250, 0, inMenu ? 28 : 0)) { new Rays(1, soft: true) }.Hidden());
        if (inMenu)
        {
            Node.Add(new Node("Paper", Rect.Top(112)) { new Shape(Look.Paper, 40), sign });
            Node.Add(new Node("Time", Rect.Centre(136, 40, 0, -64)) { new Shape(Look.Set.Glass, Shape.Pill), text });
            return;
        }
        // Behind the glass, so that the glow doesn't shine through the time.
        glow.Add(new Node("Shade", EndScreenPlaces.QuestLink) { new Shape(Look.Set.Header, Shape.Pill) });
        Node.Add(new Node("Glass", Rect.Fill) { new Shape(Look.Set.Glass, Shape.Pill), sign });
        Node.Add(new Node("Time", Rect.At(80, 24, 88, 40)) { text });
    }

    /// <summary>A small label across the upper edge of a link, or the lower edge of the menu's paper.</summary>
    protected Node AddPlate(string name, BrioText label)
    {
        (label.Style, label.Wrap) = (new(Look.Least.Size, true, Look.White), false);
        var plate = new Node(name, Rect.Centre(0, 34, 0, inMenu ? -22 : 48))
        {
            new Shape(new Surface(Fill.Lit(Look.Done)) { Rim = new(Look.White, 2.5f) }, Shape.Pill),
            label,
            new SizeToContent { Height = false, Padding = new(14, 0) },
        };
        Node.Add(plate);
        return plate.Hidden();
    }
}

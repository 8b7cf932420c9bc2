using Lumo;

/// <summary>The evening landscape behind the club's popup: four ranges of hills that pass by, the nearer ones faster, while somebody is there.</summary>
public sealed class ProBGLoopController : Component
{
    /// <summary>Layout units after which a range repeats itself.</summary>
    private const float Period = 1500;

    private const float Height = 220;

    /// <summary>Back to front: where its highest hills reach, its share of the ground's colour, and its game seconds for one period.</summary>
    private static readonly (float Top, float Depth, float Seconds)[] Ranges = [(226, 0.45f, 270), (262, 0.7f, 195), (310, 0.88f, 150), (372, 1, 150)];

    private readonly List<(Hills Hills, float Seconds)> _layers = [];
    private float _time;

    /// <summary>The club's own colours.</summary>
    public static Palette Colours => Look.PaletteOf("city");

    protected override void OnBuild()
    {
        Node.Add(new Shape(Colours.Top));
        Node.Add(new Node("Sky", Band(0, 400)) { new Shape(new Fill(Colours.Top, Colours.Mid.Mix(Colours.Glow, 0.6f))) });
        foreach (var (top, depth, seconds) in Ranges)
        {
            var hills = new Hills(Period, seed: _layers.Count) { Colour = Colours.Mid.Mix(Colours.Bottom, depth) };
            Node.Add(new Node("Hills", Band(top, Height)) { hills });
            _layers.Add((hills, seconds));
        }
        Node.Add(new Node("Ground", Rect.Between(0, 0, 1, 0.5f)) { new Shape(Colours.Bottom) }.With(static node => node.OffsetMax = new(0, 100)));
    }

    protected override void OnUpdate()
    {
        if (Pointer.Rests) return;
        _time += Clock.Delta;
        foreach (var (hills, seconds) in _layers) hills.Shift = _time / seconds % 1 * Period;
    }

    /// <summary>From side to side, at a height of the design.</summary>
    private static Rect Band(float top, float height) =>
        new(new(0, 0.5f), new(1, 0.5f), new(0.5f, 1), new(0, Rect.Design.Y / 2 - top), new(0, height));
}

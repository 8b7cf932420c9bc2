using Lumo;

/// <summary>
/// A set's landscape in the film. At its full size it fills the screen as in the puzzle, its name in the same place; smaller
/// it is a card with a frame and round corners, which leans outwards at the screen's sides.
/// </summary>
public sealed class FilmCard(LevelSet set, string picture) : Component
{
    /// <summary>The size of a card in the screen's middle.</summary>
    public const float Small = 0.55f;

    private const float Frame = 18;
    private const float Corners = 80;

    /// <summary>Degrees at a distance of one screen.</summary>
    private const float Lean = 9;

    private readonly Shape _frame = new();
    private Node _inside = null!;
    private readonly BrioText _name = new(new(36, true, Look.White)) { MaxLines = 1 };
    private Node _tick = null!;

    protected override void OnBuild()
    {
        var colours = Look.PaletteOf(set.bgImage);
        _frame.Take(new Surface(new Fill(colours.Glow, colours.Bottom))
        {
            Rim = new(Look.Paper.Fill.Top, Frame), Lip = new(Look.PaperLip, 10), Shadow = new(32, 60, 0, colours.Bottom.Faded(0.5f)),
        });
        Node.Add(_frame);
        Node.Add(new Node("Inside", Rect.Fill) { new Picture(picture, Fit.Cover) { Mirrors = true }, GameHud.MakeTint(colours) }.Out(out _inside));
        Node.Add(new Node("Name", Rect.OnScreenTop(100, 46, 550, 42)) { _name });
        Node.Add(new Node("Tick", Rect.Bottom(0) with { AnchorMin = new(0.5f, 0), AnchorMax = new(0.5f, 0), Pivot = new(0.5f), SizeDelta = new(150) })
        {
            new Shape(new Surface(Look.Done) { Rim = new(Look.White, 11) }, Shape.Pill),
            new Node("Icon", Rect.Centre(88, 88)) { new LineIcon("check", Look.White) { Weight = 3.6f } },
        }.Out(out _tick));
        _name.SetText(set.SetName);
        _name.Node.Alpha = 0;
        _tick.Scale = default;
        Dress();
    }

    public Tween ShowName() => _name.Node.FadeTo(1, 0.2f);

    /// <summary>The set is finished.</summary>
    public Tween ShowTick() => _tick.ScaleTo(1, 0.3f).Ease(Ease.OutBack);

    protected override void OnUpdate() => Dress();

    private void Dress()
    {
        var away = (1 - Node.Scale.X) / (1 - Small);
        _frame.Radius = Corners * away;
        _inside.Clip = _frame.Radius;
        _name.Node.Scale = new(1 + away);
        Node.Rotation = -Lean * Node.LocalPosition.X / Stage.Size.X;
    }
}

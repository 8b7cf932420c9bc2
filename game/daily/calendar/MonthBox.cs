using Lumo;

/// <summary>One of the four prize boxes on a month's bar, above the number of stars that it needs.</summary>
public sealed class MonthBox(int box, Action open) : Component
{
    public const float Width = 104, Height = 148;

    private const float GiftWidth = 64;

    private readonly BrioText _threshold = new(Look.Heading.At(24));
    private BrioButton _button = null!;
    private Node _tick = null!;
    private Tween? _motion;

    public Node Gift = null!;

    /// <summary>It shakes, and a tap opens it.</summary>
    public bool Ready => _button.Enabled;

    public static BoxColor ColourOf(int box) => ((BoxColor[])[BoxColor.LIGHTBLUE, BoxColor.RED, BoxColor.LEGENDARY, BoxColor.GOLD])[box];

    protected override void OnBuild()
    {
        Node.Add(new Node("Gift", Rect.Centre(GiftWidth, GiftWidth * GiftBox.Shape.Y / GiftBox.Shape.X, y: 36))
        {
            new GiftBox(BoxMaterialSet.Of(ColourOf(box))),
        }.Out(out Gift));
        Node.Add(new Node("Tick", Rect.Centre(48, 48, y: 34)) { Badge.Done() }.Out(out _tick));
        Node.Add(new Node("Threshold", Rect.Bottom(34))
        {
            new Row { Gap = 3, Along = 0.5f }, Inline.Icon("star", 24), new Node("Number") { _threshold, new SizeToContent() },
        });
        Node.Add(_button = new(open));
    }

    public void Show(int threshold, bool reached, bool opened)
    {
        _motion?.Stop();
        _threshold.SetText(BrioUtils.SeperateThausand(threshold));
        _threshold.Colour = reached ? Look.Ink : Look.SecondInk;
        (Gift.Active, _tick.Active, _button.Enabled) = (!opened, opened, reached && !opened);
        (Gift.Scale, Gift.Rotation) = (new(Ready ? 1.1f : 0.86f), 0);
        if (Ready) _motion = Tweens.Number(Gift, 0, 1, 1.6f, share => Gift.Rotation = ShakeAngle(share)).Ease(Ease.Linear).LoopForEyes();
    }

    /// <summary>Three swings that die away in the first half of a round, and a rest.</summary>
    private static float ShakeAngle(float share) => share < 0.5f ? 14 * (1 - 2 * share) * MathF.Sin(share * 6 * MathF.Tau) : 0;

    public void Disable() => _button.Enabled = false;

    /// <summary>The box has left for the middle of the screen.</summary>
    public void ChangeToTick()
    {
        Disable();
        _motion?.Stop();
        Gift.Active = false;
        _motion = new Sequence(Node).At(0.5f, () => _tick.Active = true);
    }
}

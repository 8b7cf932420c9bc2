using Lumo;
using SkiaSharp;

/// <summary>A set on the level map: a tile in its colour with a sign for its status, and its name below.</summary>
public sealed class SetScript : Component
{
    private const float Side = 78;
    private const float Radius = 26;
    private const float PulseScale = 1.1f;

    private readonly Shape _face = new(Look.White, Radius);
    private readonly Label _count = new(new(24, true, Look.White)) { MaxLines = 1 };
    private Tween? _pulse;

    public LevelSet? set;

    /// <summary>All of it, for its movements; the finger moves the node itself.</summary>
    public Node body = null!;

    /// <summary>Marks the set that is being played, with how far the player is in it.</summary>
    public Node magnifierImage = null!;

    public Label nameText = null!;
    public Node lockImage = null!;
    public Node tick = null!;
    public BrioButton setButton = null!;

    /// <summary>It draws attention to itself.</summary>
    public bool isAnimating => _pulse is not null;

    public SKColor setColor => set is null ? Look.White : BrioUtils.HexToColor(set.SetColor, Look.Set.Tile);

    protected override void OnBuild()
    {
        Node.Add(new BrioButton { avoidMulticlickTime = 0.3f }.Out(out setButton));
        Node.Add(new Node("Body", Rect.Fill)
        {
            new Node("BG", Tile(0)) { _face },
            new Node("Magnifier", Tile(-9))
            {
                new Shape(new Surface(SKColors.Transparent) { Outline = new(Look.Honey.Bottom, 5) }, Radius + 9),
                new Node("Count", Rect.Fill.Inset(13)) { _count },
            }.Out(out magnifierImage),
            Sign("Tick", "check", Look.White).Out(out tick),
            Sign("Lock", "lock", Look.DisabledInk).Out(out lockImage),
            new Node("NameText", Rect.Bottom(34)) { new Label(Look.Least.In(Look.Ink)) { MaxLines = 1 }.Out(out nameText) },
        }.Out(out body));
    }

    private static Rect Tile(float inset) => Rect.Top(0) with
    {
        AnchorMin = new(0.5f, 1),
        AnchorMax = new(0.5f, 1),
        Position = new(0, -inset),
        SizeDelta = new(Side - 2 * inset),
    };

    private static Node Sign(string name, string icon, SKColor colour) => new(name, Tile(20)) { new LineIcon(icon, colour) { Weight = 3.2f } };

    /// <summary>Shows a set as it stands.</summary>
    public void Show(LevelSet levelSet, SectionManager.Status status)
    {
        set = levelSet;
        var open = status != SectionManager.Status.Locked;
        var lip = setColor.Mix(Look.PaletteOf(levelSet.bgImage).Bottom, 0.42f);
        _face.Take(open ? new Surface(Fill.Lit(setColor)) { Highlight = new(Look.White.Faded(0.35f), 2.5f), Lip = new(lip, 5) } : Look.SwitchedOff.Face);
        nameText.Text = levelSet.SetName;
        nameText.Node.Active = open;
        _count.Text = $"{SectionManager.Solved(levelSet)}/{levelSet.TotalLevelCount}";
        magnifierImage.Active = status == SectionManager.Status.Current;
        tick.Active = status == SectionManager.Status.Completed;
        lockImage.Active = !open;
        magnifierImage.Alpha = lockImage.Alpha = 1;
    }

    /// <summary>Swells and shrinks from now on, a second each with a second's rest between.</summary>
    public void StartPulse() => _pulse ??= body.ScaleTo(PulseScale, 4).Ease(Beat).LoopForEyes();

    public void StopPulse()
    {
        if (_pulse is null) return;
        _pulse.Stop();
        _pulse = null;
        body.Scale = new(1);
    }

    private static float Beat(float time) => Ease.InOutSine(Math.Clamp(4 * time - 1, 0, 1)) - Ease.InOutSine(Math.Clamp(4 * time - 3, 0, 1));

    protected override void OnDisable() => StopPulse();
}

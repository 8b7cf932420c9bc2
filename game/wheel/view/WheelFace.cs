using System.Numerics;
using Lumo;
using SkiaSharp;

/// <summary>One of the two wheels: the disc with its slices, the rim with its lights, the hub and the pin.</summary>
public sealed class WheelFace(FortuneWheelType type) : Component
{
    private const float Side = 2 * WheelArt.Radius;

    /// <summary>Degrees by which a passing edge pushes the pin aside.</summary>
    private const float Flick = 20;

    private static readonly SKColor Ruby = new(0xFFB92B3D), Cream = new(0xFFFFF3CB), Gold = new(0xFFFFC93A);
    private static readonly SKColor[] GoldenColours = [Ruby, Cream, Gold, Cream, Gold, Cream];

    private static readonly SKColor[] GoldenOutlines =
        [new(0xFF560B06), new(0xFF703208), new(0xFF636203), new(0xFF033864), new(0xFF480875), new(0xFF8A5D04)];

    private readonly Bulbs _bulbs = new();

    /// <summary>The lights of the edge at which each slice begins; they follow a pin that goes round.</summary>
    private readonly List<Node> _edgeLights = [];

    /// <summary>Darkens all slices but the one that has won.</summary>
    private Node _shade = null!;

    private Tween? _lights, _flick;

    public readonly List<FortuneWheelSlice> slices = [];

    /// <summary>All but the pin.</summary>
    public Node body = null!;

    /// <summary>Turns the disc for show, always by whole turns.</summary>
    public Node whirl = null!;

    public Node disc = null!;

    /// <summary>Carries the pin round the wheel's centre.</summary>
    public Node pinArm = null!;

    public Node pin = null!;

    private bool Golden => type == FortuneWheelType.GOLDEN;

    private int Count => Golden ? WheelParameters.GoldenSlices : WheelParameters.StandardSlices;

    private float SliceDegrees => 360f / Count;

    /// <summary>Degrees clockwise from the top of the disc to where slice 0 begins.</summary>
    private float FirstEdge => Golden ? -SliceDegrees / 2 : 0;

    private int SliceUnderPin => (int)(WheelTurn.Normal(disc.Rotation - pinArm.Rotation - FirstEdge) / SliceDegrees) % Count;

    protected override void OnBuild()
    {
        var hub = new Surface(Golden ? Fill.Lit(Ruby) : new Fill(Look.White, new(0xFFFBEBD6))) { Lip = new(new(Golden ? 0xFF7D1A2A : 0xFFD9B98F), 7) };
        Node.Add(new Node("Body", Rect.Centre(Side, Side))
        {
            new Node("Whirl", Rect.Fill) { new Node("Disc", Rect.Fill).Out(out disc) }.Out(out whirl),
            new Node("Shade", Rect.Centre(1, WheelArt.BulbRadius, 0, WheelArt.BulbRadius / 2).PivotedAt(0.5f, 0))
            {
                new Wedge(360 - SliceDegrees) { Colour = Look.Umber.Faded(0.4f) },
            }.Out(out _shade).Hidden(),
            new Node("Rim", Rect.Centre(Side + 4, Side + 32)) { new Painted(canvas => WheelArt.Rim(canvas, Golden)) },
            new Node("Bulbs", Rect.Fill) { _bulbs },
            new Node("HubRing", Rect.Centre(2 * WheelArt.HubRadius, 2 * WheelArt.HubRadius))
            {
                new Shape(new Surface(new SKColor(Golden ? 0xFFFFDD6B : 0xFFF2A33A)) { Shadow = new(12, 24, -6, Look.Umber.Faded(0.4f)) }, Shape.Pill),
            },
            new Node("Hub", Rect.Centre(116, 110, 0, 3)) { new Shape(hub, Shape.Pill), Inline.Icon(Golden ? "glowing-star" : "star", 74) },
        }.Out(out body));
        for (var i = 0; i < Count; i++) _edgeLights.Add(EdgeLights(FirstEdge + i * SliceDegrees));
        Node.Add(new Node("PinArm", Rect.Centre(Side, Side))
        {
            new Node("Pin", Rect.Centre(110, 180, 0, WheelArt.DiscRadius + 60)) { new Painted(WheelArt.Pin) }.Out(out pin),
        }.Out(out pinArm));
    }

    private Node EdgeLights(float degrees)
    {
        var lights = new Node("EdgeLights", Rect.Fill) { Lamp(WheelArt.BulbRadius, 1), Lamp(WheelArt.HubRadius - 4, 0.5f) }.Hidden();
        lights.Rotation = -degrees;
        body.Add(lights);
        return lights;

        static Node Lamp(float distance, float scale) =>
            new Node("Lamp", Rect.Centre(68, 68, 0, distance)) { new Painted(WheelArt.Lamp) }.With(lamp => lamp.Scale = new(scale));
    }

    // ---- slices ------------------------------------------------------------------------------------------------

    /// <summary>Builds the slices anew.</summary>
    public void SliceRoutine(WheelPrize[] prizes, WheelParameters parameters)
    {
        foreach (var old in disc.Children.ToArray()) old.Hidden().Destroy();
        slices.Clear();
        var colours = Golden ? GoldenColours : parameters.ParseColorString("colors");
        var outlines = Golden ? GoldenOutlines : parameters.ParseColorString("text_outline_color");
        var (rocketColors, rockets) = (parameters.RocketColors(), 0);
        for (var i = 0; i < Count; i++)
        {
            var slice = new FortuneWheelSlice(SliceDegrees, colours[i], outlines[i], Golden ? null : () => rocketColors[rockets++ % rocketColors.Length]);
            disc.Add(slice.MakeNode(-FirstEdge - (i + 0.5f) * SliceDegrees));
            slice.ConvertSlice(prizes[i]);
            slices.Add(slice);
        }
    }

    /// <summary>Lightning goes from one slice to another, which breaks out and uncovers a new prize.</summary>
    public void Strike(int from, int target, WheelPrize prize, float seconds)
    {
        var (struck, copy) = (slices[target], slices[target].EmptyCopy());
        disc.Add(copy.MakeNode(struck.Node.Rotation));
        copy.Node.SetAsFirstSibling();
        copy.ConvertSlice(prize);
        slices[target] = copy;
        var bolt = LightningBolt.Between(PlaceOf(slices[from]), PlaceOf(struck));
        body.Add(bolt);
        SoundManager.instance.FortuneLightning();
        struck.Shake();
        new Sequence(bolt).Rest(seconds).Then(() => Sparkle.On(copy.picture)).Then(bolt.Destroy);

        Vector2 PlaceOf(FortuneWheelSlice slice) => body.ToLocal(slice.picture.Position);
    }

    // ---- turning -----------------------------------------------------------------------------------------------

    public Node Turning(FortuneWheelRotationType what) => what == FortuneWheelRotationType.PIN ? pinArm : disc;

    /// <summary>One frame of a spin. It ticks once if the pin has come to another slice.</summary>
    public void TurnTo(FortuneWheelRotationType what, float angle)
    {
        var before = SliceUnderPin;
        Turning(what).Rotation = angle;
        if (what == FortuneWheelRotationType.PIN) LightUp(SliceUnderPin);
        if (SliceUnderPin == before) return;
        SoundManager.instance.WheelRotate();
        VibrationManager.WheelVibrate();
        _flick?.Stop();
        pin.Rotation = what == FortuneWheelRotationType.PIN ? -Flick : Flick;
        _flick = pin.RotateTo(0, 0.22f).Ease(Ease.OutBack);
    }

    // ---- lights ------------------------------------------------------------------------------------------------

    /// <summary>The bulbs blink slowly, while somebody is there.</summary>
    public void Idle() => RunBulbs(every: 2, seconds: 1.4f).LoopForEyes();

    /// <summary>The bulbs run round the rim.</summary>
    public void Chase() => RunBulbs(every: 4, seconds: 0.36f).Loop();

    private Tween RunBulbs(int every, float seconds)
    {
        _lights?.Stop();
        _bulbs.Every = every;
        return _lights = Tweens.Number(Node, 0, every, seconds, step => _bulbs.Step = (int)step).Ease(Ease.Linear);
    }

    /// <summary>The slice under the pin has won: it lights up, and the lights blink three times.</summary>
    public void Celebrate(FortuneWheelRotationType what)
    {
        var won = slices[SliceUnderPin];
        LightUp(SliceUnderPin, edges: what == FortuneWheelRotationType.PIN);
        won.picture.PunchScale(new(0.45f), 0.9f, swings: 3);
        RunBulbs(every: 2, seconds: 0.3f).Loop(6).OnDone(Idle);
        (_shade.Active, _shade.Alpha, _shade.Rotation) = (true, 0, disc.Rotation + won.Node.Rotation + 180);
        var blink = new Sequence(Node).At(0, _shade.FadeTo(1, 0.25f)).At(1.6f, _shade.FadeTo(0, 0.5f)).Then(() => _shade.Active = false);
        foreach (var lights in _edgeLights.Where(static lights => lights.Active))
        {
            for (var step = 0; step < 6; step++) blink.At(step * 0.2f, lights.FadeTo(step % 2, 0.1f));
            blink.At(1.5f, lights.FadeTo(0, 0.1f));
        }
        blink.At(1.6f, won.glow.FadeTo(0, 0.5f)).Then(() => LightUp(null));
    }

    private void LightUp(int? slice, bool edges = true)
    {
        for (var i = 0; i < Count; i++)
        {
            (slices[i].glow.Active, slices[i].glow.Alpha) = (i == slice, 1);
            (_edgeLights[i].Active, _edgeLights[i].Alpha) = (edges && (i == slice || i == (slice + 1) % Count), 1);
        }
        // Its outline stands over its neighbours.
        if (slice is { } lit && disc.Children[^1] != slices[lit].Node) slices[lit].Node.SetAsLastSibling();
    }

    protected override void OnDisable() => _lights?.Stop();
}

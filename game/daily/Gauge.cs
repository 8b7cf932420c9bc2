using Lumo;
using SkiaSharp;

/// <summary>A ring that is open at the bottom. It is full at a fill of <see cref="Full"/>.</summary>
public sealed class Gauge(SKColor colour, SKColor track) : Component
{
    public const float Full = 0.8f;

    private const float Width = 7;

    public readonly Ring ring = new(colour, Width);

    /// <summary>A share of the whole circle; what goes beyond <see cref="Full"/> is not drawn.</summary>
    public float Fill
    {
        get;
        set => ring.Share = Math.Min(field = value, Full);
    }

    protected override void OnBuild()
    {
        Node.Rotation = 180 * Full;
        Node.Add(new Node("Track", Rect.Fill) { new Ring(track, Width, Full) });
        Node.Add(new Node("Ring", Rect.Fill) { ring });
    }

    public Tween FillTo(float fill, float seconds) => Tweens.Number(Node, Fill, fill, seconds, value => Fill = value);

    public void Flash(SKColor light) => new Sequence(Node).Then(ring.ColourTo(light, 0.25f)).Then(ring.ColourTo(colour, 0.25f));
}

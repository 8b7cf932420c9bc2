/*
 * Shows one house ad as a strip that is laid out at a fixed width and scaled to its parent's. Fit
 * does the scaling when the component is enabled and at each resize until it is disabled. Clicks
 * and seen time go out through the two callbacks.
 */
namespace Lumo;

/// <summary>An ad across the window's lower edge, 320:48.</summary>
/// <param name="seen">Told in each frame for how many real seconds it was seen.</param>
public sealed class BannerAd(HouseAd ad, Action clicked, Action<float> seen) : Component, IPointerClick
{
    /// <summary>
    /// The height comes to 750 * 48 / 320 = 112.5; the children's places are in these units.
    /// </summary>
    private const float Width = 750, Height = Width * 48 / 320;

    public HouseAd Ad => ad;

    void IPointerClick.OnPointerClick(Touch touch) => clicked();

    protected override void OnBuild()
    {
        Node.Rect = new(new(0.5f, 0), new(0.5f, 0), new(0.5f, 0), default, new(Width, Height));
        Node.Add(new Shape(new Surface(new Fill(ad.Tint.Mix(Look.White, 0.55f), ad.Tint))));
        Node.Add(new Node("Icon", Rect.At(24, 18, 76, 76)) { new Picture("icons/colour/" + ad.Icon) });
        Node.Add(new Node("Title", Rect.At(120, 16, 500, 44)) { new Label(Look.Heading.At(32), ad.Title) { Align = Align.Start } });
        Node.Add(new Node("Line", Rect.At(120, 58, 500, 36)) { new Label(Look.Small, ad.Line) { Align = Align.Start } });
        Node.Add(HouseAd.Mark(Rect.At(636, 35, 90, 42), Look.Ink.Faded(0.1f), Look.Least.In(Look.Ink)));
    }

    protected override void OnEnable()
    {
        Stage.Resized += Fit;
        Fit();
    }

    protected override void OnDisable() => Stage.Resized -= Fit;

    protected override void OnUpdate() => seen(Clock.RealDelta);

    private void Fit()
    {
        // A parent 1500 wide gives a scale of 2 and a strip 225 high. Right to left, the negative
        // x mirrors the strip.
        var scale = Node.Parent!.Size.X / Width;
        Node.Scale = new(Look.RightToLeft ? -scale : scale, scale);
    }
}

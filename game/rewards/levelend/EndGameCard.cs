/*
 * Draws a set's picture behind a white edge and plays a shine around it. OnBuild stacks the layers
 * with shine and glow transparent and the stars hidden. StartAnim lights them while the card is
 * enlarged, and EndAnim puts them out before it leaves.
 */
using Lumo;

/// <summary>The picture of a set, as a card with a white edge that can shine.</summary>
public sealed class EndGameCard(string picture) : Component
{
    private const float Radius = 32;

    private readonly Shape _edge = new(Look.White, Radius);
    private readonly Picture _picture = new(picture, Fit.Cover) { Radius = Radius - 4, Mirrors = true };
    private readonly Particles particle = new()
    {
        Rate = 10, Picture = "icons/colour/star", Size = new(14, 30), Speed = new(40, 120), Life = new(0.6f, 1.2f), Spin = 60, ShapeScale = new(1.2f),
    };
    private Node shineRT = null!;
    private Node glowRT = null!;
    private Node maskRT = null!;

    protected override void OnBuild()
    {
        Node.Add(new Node("Shine", Rect.Centre(152, 152)) { new Rays(0.9f, soft: true) }.Out(out shineRT));
        Node.Add(new Node("Glow", Rect.Fill.Inset(20))
        {
            new Shape(new Surface(Look.White) { Shadow = new(0, 70, 16, Look.Honey.Top) }, Radius),
        }.Out(out glowRT));
        Node.Add(new Node("Stars", Rect.Fill) { particle }.Hidden());
        Node.Add(new Node("Edge", Rect.Fill) { _edge });
        Node.Add(new Node("Mask", Rect.Fill.Inset(2)) { _picture }.Out(out maskRT));
        shineRT.Alpha = glowRT.Alpha = 0;
    }

    public void StartAnim()
    {
        shineRT.FadeTo(0.45f, 0.25f).Delay(0.9f);
        glowRT.FadeTo(0.4f, 0.25f).Delay(0.9f);
        // The stars wait for the shine to reach its full size, so they start after 0.9 seconds.
        shineRT.SizeTo(new(800), 0.9f).OnDone(() => particle.Node.Active = true);
        glowRT.SizeTo(new(-20), 1.15f);
        // Pulls the picture in from 2 to 4 units a side, which widens the white edge; EndAnim
        // takes it back to 2.
        maskRT.SizeTo(new(-8), 0.9f);
        // The picture's radius stays 4 below the edge's, ending at 12 inside 16.
        Tweens.Number(Node, Radius, 16, 0.9f, radius => (_edge.Radius, _picture.Radius) = (radius, radius - 4));
    }

    public void EndAnim()
    {
        particle.Node.Active = false;
        shineRT.FadeTo(0, 0.25f);
        glowRT.FadeTo(0, 0.25f);
        maskRT.SizeTo(new(-4), 0.5f);
    }
}

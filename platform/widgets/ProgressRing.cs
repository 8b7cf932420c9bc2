namespace Lumo;

/// <summary>An icon in a glass ring that fills, for a landscape; drawn for 100 × 100.</summary>
public class ProgressRing(string icon, float share = 0) : Component
{
    private readonly Ring _ring = new(Look.Gold.Bottom, 7, share) { Track = Look.White.Faded(0.2f) };

    /// <summary>How much of it is full, from 0 to 1.</summary>
    public float Share { get => _ring.Share; set => _ring.Share = value; }

    public Tween FillTo(float share) => Tweens.Number(Node, Share, share, Look.BarTime, value => Share = value).Ease(Ease.OutCubic);

    protected override void OnBuild()
    {
        Node.Add(new Node("Glass", Rect.Fill.Inset(2)) { new Shape(Look.Set.Glass.Fill, Shape.Pill) });
        Node.Add(new Node("Disc", Rect.Fill.Inset(13)) { new Shape(Look.White.Faded(0.34f), Shape.Pill) });
        Node.Add(new Node("Ring", Rect.Fill.Inset(3.5f)) { _ring });
        Node.Add(new Node("Icon", Rect.Fill.Inset(23)) { new Picture("icons/colour/" + icon) });
    }
}

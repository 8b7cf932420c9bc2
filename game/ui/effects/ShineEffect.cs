using Lumo;

namespace Boardless;

/// <summary>A light that sweeps over a button again and again, to draw the eye to it.</summary>
public sealed class ShineEffect : Component
{
    private const float Tilt = 20;

    private Tween? _sweep;

    /// <summary>Game seconds of a sweep, and of the rest before it.</summary>
    public float moveTime = 0.7f, loopTime = 0.8f;

    /// <summary>A shine over a face with such corners; it plays while it is switched on.</summary>
    public static Node Over(float radius)
    {
        var light = new Fill(Look.White.Faded(0), Look.White.Faded(0.8f));
        return new Node("Shine", Rect.Fill)
        {
            new Node("Light", new(new(0), new(0, 1), new(0.5f), new(-40, 0), new(44, 60)))
            {
                new Shape(light), new ShineEffect(),
            }.With(static node => node.Rotation = -Tilt),
        }.With(node => node.Clip = radius);
    }

    protected override void OnEnable() => Play();

    protected override void OnDisable() => Stop();

    public void Play()
    {
        Stop();
        var (start, way) = (Node.AnchoredPosition, Node.Parent!.Size.X + 80);
        _sweep = Tweens.Number(Node, 0, loopTime + moveTime, loopTime + moveTime, time =>
            Node.AnchoredPosition = start with { X = start.X + way * Math.Max(0, time - loopTime) / moveTime }).Ease(Ease.Linear).Loop();
    }

    /// <summary>Back to the near side, unseen.</summary>
    public void Stop()
    {
        _sweep?.Stop();
        Node.AnchoredPosition = Node.AnchoredPosition with { X = -40 };
    }
}

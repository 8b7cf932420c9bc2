using Lumo;

/// <summary>Rays that turn slowly behind a prize, while somebody is there to see them.</summary>
public sealed class PrizeShine : Component
{
    private const float DegreesPerSecond = 18;

    protected override void OnBuild() => Node.Add(new Rays(1, soft: true));

    protected override void OnUpdate()
    {
        if (!Pointer.Rests) Node.Rotation = (Node.Rotation - DegreesPerSecond * Clock.Delta) % 360;
    }
}

using Lumo;

/// <summary>Lets its object breathe while it is seen: the next step draws the eye.</summary>
public sealed class Breath : Component
{
    private const float Swell = 1.03f;

    /// <summary>Less than this can't be seen: the screen is not drawn again for it.</summary>
    private const float Step = 0.0015f;

    /// <summary>Game seconds from small to large.</summary>
    private const float Half = 1.2f;

    private Tween? _breath;

    protected override void OnEnable()
    {
        Node.Scale = new(1);
        _breath = Tweens.Number(Node, 1, Swell, Half, scale => Node.Scale = new(MathF.Round(scale / Step) * Step))
            .Ease(Ease.InOutSine).LoopForEyes(swing: true);
    }

    protected override void OnDisable() => _breath?.Stop();
}

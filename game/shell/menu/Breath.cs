using Lumo;

/// <summary>Lets its object breathe while it is seen: the next step draws the eye.</summary>
public sealed class Breath : Component
{
    private const float Swell = 1.03f;

    /// <summary>Game seconds from small to large.</summary>
    private const float Half = 1.2f;

    private Tween? _breath;

    protected override void OnEnable()
    {
        Node.Scale = new(1);
        _breath = Node.ScaleTo(Swell, Half).Ease(Ease.InOutSine).Loop(swing: true);
    }

    protected override void OnDisable() => _breath?.Stop();
}

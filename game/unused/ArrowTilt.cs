using System.Numerics;
using Lumo;

/// <summary>Lets an arrow nudge the way that it points, once a second.</summary>
public sealed class ArrowTilt : Component
{
    /// <summary>Layout units to either side.</summary>
    private const float Way = 8;

    private Vector2 _place;
    private double _started;

    protected override void OnCreate()
    {
        _place = Node.AnchoredPosition;
        _started = Clock.Time;
    }

    protected override void OnUpdate()
    {
        var (sin, cos) = MathF.SinCos(Node.Rotation * MathF.PI / 180);
        Node.AnchoredPosition = _place + new Vector2(cos, sin) * Way * MathF.Sin(MathF.Tau * (float)(Clock.Time - _started));
    }
}

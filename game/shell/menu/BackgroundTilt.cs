using Lumo;

/// <summary>Lets a landscape that is wider than the screen give way when the device is turned.</summary>
public sealed class BackgroundTilt : Component
{
    private const float Width = 1135.6f;

    /// <summary>Layout units for each radian.</summary>
    public float speed = 120;

    /// <summary>How far it can move to each side.</summary>
    private float range;

    /// <summary>Radians a second by which the device turns round its upright axis. A desktop has no gyroscope, and its landscapes rest.</summary>
    public static Func<float>? RotationRate { get; set; }

    protected override void OnCreate()
    {
        if (RotationRate is null) return;
        range = Math.Max(0, (Width - Node.Parent!.Size.X) / 2);
        Node.SizeDelta += new System.Numerics.Vector2(2 * range, 0);
    }

    protected override void OnUpdate()
    {
        if (RotationRate is not { } rate) return;
        var place = Node.AnchoredPosition;
        Node.AnchoredPosition = place with { X = Math.Clamp(place.X - Clock.Delta * speed * rate(), -range, range) };
    }
}

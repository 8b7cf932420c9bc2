using Lumo;

/// <summary>A text on the arc of a ribbon. Its width is the part of the circle that it may cover.</summary>
public sealed class RibbonCurvedText(TextStyle style, string text = "") : BrioText(style, text)
{
    private const float Least = 0.001f;

    /// <summary>The circle's radius in units of <see cref="scaleFactor"/>.</summary>
    public float radius = 10;

    /// <summary>Degrees of the circle.</summary>
    public float wrapAngle = 360;

    /// <summary>Layout units in one unit of <see cref="radius"/>.</summary>
    public float scaleFactor = 200;

    public float circumference => MathF.Tau * radius * scaleFactor;

    protected override void OnCreate() => Bend();

    protected override void OnUpdate() => Bend();

    private void Bend()
    {
        radius = Math.Max(Least, radius);
        scaleFactor = Math.Max(Least, scaleFactor);
        Arc = radius * scaleFactor;
        Node.Size = Node.Size with { X = circumference * wrapAngle / 360 };
    }
}

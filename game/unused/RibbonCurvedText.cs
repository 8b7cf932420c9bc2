using Lumo;

/// <summary>A text on the arc of a ribbon. Its width is the part of the circle that it may cover.</summary>
public sealed class RibbonCurvedText(TextStyle style, string text = "") : BrioText(style, text)
{
    internal const float Radius = 10, WrapAngle = 360, ScaleFactor = 200;

    private const float Least = 0.001f;

    /// <summary>The circle's radius in units of <see cref="scaleFactor"/>.</summary>
    public float radius = Radius;

    /// <summary>Degrees of the circle.</summary>
    public float wrapAngle = WrapAngle;

    /// <summary>Layout units in one unit of <see cref="radius"/>.</summary>
    public float scaleFactor = ScaleFactor;

    public float circumference => MathF.Tau * radius * scaleFactor;

    protected override void OnCreate() => Bend(this, ref radius, ref scaleFactor, wrapAngle);

    protected override void OnUpdate() => Bend(this, ref radius, ref scaleFactor, wrapAngle);

    internal static void Bend(Label text, ref float radius, ref float scaleFactor, float wrapAngle)
    {
        radius = Math.Max(Least, radius);
        scaleFactor = Math.Max(Least, scaleFactor);
        text.Arc = radius * scaleFactor;
        text.Node.Size = text.Node.Size with { X = MathF.Tau * text.Arc * wrapAngle / 360 };
    }
}

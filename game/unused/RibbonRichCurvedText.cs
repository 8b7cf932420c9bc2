using Lumo;

/// <summary>As <see cref="RibbonCurvedText"/>, for a text that stays as it is in every language.</summary>
public sealed class RibbonRichCurvedText(TextStyle style, string text = "") : BrioRichText(style, text)
{
    public float radius = RibbonCurvedText.Radius;
    public float wrapAngle = RibbonCurvedText.WrapAngle;
    public float scaleFactor = RibbonCurvedText.ScaleFactor;

    protected override void OnCreate() => RibbonCurvedText.Bend(this, ref radius, ref scaleFactor, wrapAngle);

    protected override void OnUpdate() => RibbonCurvedText.Bend(this, ref radius, ref scaleFactor, wrapAngle);
}

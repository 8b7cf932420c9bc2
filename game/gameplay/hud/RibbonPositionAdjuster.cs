using Lumo;

/// <summary>Moves a ribbon down on wide screens and makes it smaller on narrow ones.</summary>
public sealed class RibbonPositionAdjuster : Component
{
    /// <summary>Layout units that it moves down.</summary>
    public float offset = 36;

    protected override void OnStart()
    {
        var ratio = StandardNarrowScreenScript.GetRatio();
        if (ratio > 1.2f) Node.AnchoredPosition -= new System.Numerics.Vector2(0, offset);
        else if (ratio < 0.99f) Node.Scale *= 0.9f;
    }
}

using Lumo;

/// <summary>Fits its object to the width of the level map. Only its static members are called.</summary>
public sealed class NarrowScreenScript : Component
{
    /// <summary>Only its width follows, also on wide screens.</summary>
    public bool onlyWidth;

    /// <summary>As <see cref="StandardNarrowScreenScript.GetRatio"/>, at most 1: how much smaller screens make their content.</summary>
    public static float GetRatio() => Math.Clamp(StandardNarrowScreenScript.GetRatio(), 0, 1);

    /// <summary>The screen's height by its width.</summary>
    public static float GetAspectRatio() => Stage.Size.Y / Stage.Size.X;

    protected override void OnStart()
    {
        var ratio = StandardNarrowScreenScript.GetRatio();
        if (onlyWidth) Node.Scale = new(ratio, 1);
        else if (ratio < 1) Node.Scale = new(ratio);
    }
}

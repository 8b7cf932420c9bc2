namespace Lumo;

/// <summary>How a picture fills its node.</summary>
public enum Fit
{
    /// <summary>Whole, centred, in its own proportions.</summary>
    Inside,

    /// <summary>The whole node is covered; what stands over is cut off.</summary>
    Cover,

    /// <summary>Pulled to the node's proportions.</summary>
    Stretch,
}

/*
 * Hangs a temporary child node on the target, bursts six stars from it once, then destroys that
 * node.
 */
using Lumo;

/// <summary>Stars that fly off something for a moment.</summary>
public static class Sparkle
{
    /// <summary>
    /// Outlasts the longest star's life, 0.7, so none is cut off mid-flight.
    /// </summary>
    private const float Time = 2.4f;

    public static void On(Node target)
    {
        var stars = new Particles(8)
        {
            Picture = "icons/colour/star", Size = new(12, 24), Speed = new(60, 190), Life = new(0.3f, 0.7f), Spin = 90, ShapeScale = new(0.4f),
        };
        var node = new Node("Sparkle", Rect.Fill) { stars };
        target.Add(node);
        stars.Burst(6);
        new Sequence(node).Rest(Time).Then(node.Destroy);
    }
}

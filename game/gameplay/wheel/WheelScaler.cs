using System.Numerics;
using Brio.Tavik.Monetization;
using Lumo;

/// <summary>Gives the wheel its size and place on each kind of screen; with a banner below, it stands higher and is larger.</summary>
public static class WheelScaler
{
    private const float NarrowRatio = 0.99f;
    private const float WideRatio = 1.1f;

    private static readonly Rect Narrow = Row(new(0.18666667f, 0), new(0.816f, 0.42733991f), -26, 13);
    private static readonly Rect Standard = Row(new(0.18666667f, 0), new(0.816f, 0.42733991f), -60, 2);
    private static readonly Rect Wide = Row(new(0.285f, 0.02417982f), new(0.715f, 0.40164039f), -60, -36);

    private static Rect Row(Vector2 anchorMin, Vector2 anchorMax, float lower, float up) =>
        new(anchorMin, anchorMax, new(0.5f), new(0, up), new(0, lower));

    /// <summary>Makes the wheel a square in its place.</summary>
    /// <returns>The square's side.</returns>
    public static float SetWheelAspectAndAnchors(Node wheel)
    {
        var ratio = StandardNarrowScreenScript.GetRatio();
        var banner = BottomArea.RelativeSafeHeight > 0;
        var row = ratio < NarrowRatio ? Narrow
            : ratio <= WideRatio ? banner ? Standard : Narrow
            : ratio < 1.2f && !banner ? Narrow : Wide;
        wheel.Rect = row;
        var side = row == Standard ? wheel.Size.Y : Math.Min(wheel.Size.X, wheel.Size.Y);
        wheel.Size = new(side);
        return side;
    }
}

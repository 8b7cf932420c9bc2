/*
 * Turns the share of a round's time into a share of the way, which Tween.Run hands to the
 * movement. Run skips the curve at 0 but asks it at 1, so only a curve giving 1 there lands on the
 * end value.
 */
namespace Lumo;

/// <summary>How a movement's speed changes: from a share of the time to a share of the way.</summary>
public static class Ease
{
    public static readonly Func<float, float> Linear = static t => t;
    public static readonly Func<float, float> InSine = static t => 1 - MathF.Cos(t * MathF.PI / 2);
    public static readonly Func<float, float> OutSine = static t => MathF.Sin(t * MathF.PI / 2);
    public static readonly Func<float, float> InOutSine = static t => (1 - MathF.Cos(t * MathF.PI)) / 2;
    public static readonly Func<float, float> InQuad = static t => t * t;
    public static readonly Func<float, float> OutQuad = static t => 1 - (1 - t) * (1 - t);
    /// <summary>
    /// Must stand below InQuad: static fields are set in textual order, and InOut would capture
    /// null.
    /// </summary>
    public static readonly Func<float, float> InOutQuad = InOut(InQuad);
    public static readonly Func<float, float> InCubic = static t => t * t * t;
    public static readonly Func<float, float> OutCubic = static t => 1 - MathF.Pow(1 - t, 3);
    public static readonly Func<float, float> InOutCubic = InOut(InCubic);
    public static readonly Func<float, float> InQuart = static t => t * t * t * t;
    /// <summary>
    /// Negative until t is about 0.63, so the movement first backs away.
    /// </summary>
    public static readonly Func<float, float> InBack = static t => t * t * (2.70158f * t - 1.70158f);
    public static readonly Func<float, float> OutBack = static t => 1 - InBack(1 - t);

    /// <summary>A curve through points (time, value), straight between them.</summary>
    public static Func<float, float> Points(params (float Time, float Value)[] points) => t =>
    {
        // Times must ascend, since the first point not before t closes the segment.
        for (var i = 1; i < points.Length; i++)
            if (t <= points[i].Time)
            {
                var (from, to) = (points[i - 1], points[i]);
                return from.Value + (to.Value - from.Value) * (t - from.Time) / (to.Time - from.Time);
            }
        return points[^1].Value;
    };

    /// <summary>
    /// With InQuad, 0.25 gives 0.125 and 0.75 gives 0.875.
    /// </summary>
    private static Func<float, float> InOut(Func<float, float> ease) =>
        t => t < 0.5f ? ease(2 * t) / 2 : 1 - ease(2 - 2 * t) / 2;
}

using System.Numerics;

namespace Lumo;

/// <summary>Smooth curves through or along points.</summary>
public static class Curve
{
    /// <summary>The point at a share of the way on a Catmull-Rom curve through all points.</summary>
    public static Vector2 Through(IReadOnlyList<Vector2> points, float share)
    {
        if (points.Count == 1) return points[0];
        var place = Math.Clamp(share, 0, 1) * (points.Count - 1);
        var i = Math.Min((int)place, points.Count - 2);
        var t = place - i;
        var (p1, p2) = (points[i], points[i + 1]);
        var p0 = i > 0 ? points[i - 1] : 2 * p1 - p2;
        var p3 = i + 2 < points.Count ? points[i + 2] : 2 * p2 - p1;
        return 0.5f * (2 * p1 + (p2 - p0) * t + (2 * p0 - 5 * p1 + 4 * p2 - p3) * t * t + (3 * p1 - p0 - 3 * p2 + p3) * t * t * t);
    }

    /// <summary>The point at a share of a curve with one control point.</summary>
    public static Vector2 Quadratic(Vector2 from, Vector2 control, Vector2 to, float share) =>
        Vector2.Lerp(Vector2.Lerp(from, control, share), Vector2.Lerp(control, to, share), share);

    /// <summary>The point at a share of a cubic curve with two control points.</summary>
    public static Vector2 Cubic(Vector2 from, Vector2 control1, Vector2 control2, Vector2 to, float share)
    {
        var back = 1 - share;
        return back * back * back * from + 3 * back * back * share * control1 + 3 * back * share * share * control2 + share * share * share * to;
    }
}

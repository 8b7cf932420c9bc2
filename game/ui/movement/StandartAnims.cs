using System.Numerics;
using Lumo;

/// <summary>Flights of coins, gems, cards and rockets to a target, in world units.</summary>
public static class StandartAnims
{
    internal const int Points = 20;

    /// <summary>How much a target gives way when something lands on it, and how long each way takes.</summary>
    private const float Landed = 0.8f;
    private const float LandingTime = 0.05f;

    public static Vector2 CubicBezierPoint(float t, Vector2 p0, Vector2 p1, Vector2 p2, Vector2 p3) => Curve.Cubic(p0, p1, p2, p3, t);

    /// <summary>One point more than segments, both ends included.</summary>
    public static List<Vector2> CubicBezierPath(int segments, Vector2 p0, Vector2 p1, Vector2 p2, Vector2 p3) =>
        [.. Enumerable.Range(0, Math.Max(0, segments + 1)).Select(i => CubicBezierPoint(i / (float)Math.Max(1, segments), p0, p1, p2, p3))];

    /// <summary>Over a point above to a target, which gives way when it is hit.</summary>
    public static Tween BezierMove(Node obj, float time, Node target, Vector2 top) =>
        Fly(obj, time, target.Position, top).Ease(Ease.InOutCubic).OnDone(() => Hit(target));

    public static Tween BezierMoveCubic(Node obj, float time, Vector2 target, Vector2 c1, Vector2 c2, float delay) =>
        obj.MoveAlong(CubicBezierPath(Points, obj.Position, c1, c2, target)[1..], time).Ease(Ease.InOutCubic).Delay(delay);

    /// <summary>As <see cref="BezierMove"/>, turning to an angle on the way; afterwards it belongs to the target.</summary>
    public static Tween BezierMoveWithRotation(Node obj, float time, Node target, Vector2 top, float angle, Func<float, float> ease)
    {
        obj.RotateTo(angle, time);
        new Sequence(target).At(Math.Max(0, time - LandingTime), () => Hit(target));
        return Fly(obj, time, target.Position, top).Ease(ease).OnDone(() => obj.SetParent(target, true));
    }

    /// <summary>Bends to the left of its way by a percentage of the distance, for a positive one.</summary>
    public static Tween GemMove(Node obj, Node target, float curviness, float time, bool hide, float scale)
    {
        obj.ScaleTo(scale, time);
        return Bend(obj, target, curviness, time, hide).Ease(Ease.InOutCubic);
    }

    public static Tween CardMove(Node obj, Node target, float curviness, float time, bool hide)
    {
        obj.ScaleTo(0.45f, time - 0.1f).Ease(Ease.InOutCubic).Delay(0.1f);
        return Bend(obj, target, curviness, time, hide).Ease(Ease.InSine);
    }

    /// <summary>A rocket's zigzag, with its head in front.</summary>
    public static Tween RocketScience(Node rocket, Vector2 target)
    {
        var place = rocket.Position;
        var step = (target - place) / 5;
        List<Vector2> path = [place];
        for (var i = 1; i <= 5; i++) path.Add(place += i % 2 == 1 ? step with { Y = step.Y / 2 } : step with { X = step.X / 2 });
        return rocket.MoveAlong([.. path[1..], target], 0.6f, facing: true, facingOffset: 180);
    }

    private static Tween Bend(Node obj, Node target, float curviness, float time, bool hide)
    {
        var flight = Fly(obj, time, target.Position, Top(obj.Position, target.Position, curviness));
        return hide ? flight.OnDone(() => obj.Active = false) : flight;
    }

    /// <summary>A point beside the middle of a way, to its left, by a percentage of its length.</summary>
    internal static Vector2 Top(Vector2 start, Vector2 end, float curviness) =>
        (start + end) / 2 + new Vector2(start.Y - end.Y, end.X - start.X) * curviness / 100;

    /// <summary>A curve drawn towards a point; a broken number of points leaves it short of its target.</summary>
    internal static Tween Fly(Node obj, float time, Vector2 target, Vector2 top, float points = Points)
    {
        var start = obj.Position;
        return obj.MoveAlong([.. Enumerable.Range(1, (int)points).Select(i => Curve.Quadratic(start, top, target, i / points))], time);
    }

    /// <summary>Something lands on a target: it gives way for a moment.</summary>
    public static void Hit(Node target, float time = LandingTime) =>
        new Sequence(target).Then(target.ScaleTo(Landed, time)).Then(target.ScaleTo(1, time));
}

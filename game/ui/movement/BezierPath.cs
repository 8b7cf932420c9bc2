using System.Numerics;
using Lumo;

/// <summary>
/// A flight along points that a view has placed. Each point is an object with two children: the handle by which the way
/// comes in and the one by which it goes out.
/// </summary>
public abstract class BezierPath : Component
{
    private const int Resolution = 10;

    /// <summary>The parent of the points, in their order.</summary>
    public Node? pointParent;

    /// <summary>It flies as soon as it is there.</summary>
    public bool startOnWakeUp = true;

    /// <summary>Game seconds.</summary>
    public float defaultAnimTime = 1;

    public Func<float, float> animCurve = Ease.InOutQuad;

    protected override void OnStart()
    {
        if (startOnWakeUp) PathMove(defaultAnimTime);
    }

    public abstract void PathMove(float time);

    /// <summary>On a taller screen the path is taller too.</summary>
    public void ScalePP()
    {
        if (pointParent is not null) pointParent.Scale *= new Vector2(1, Rect.Design.X / Rect.Design.Y * NarrowScreenScript.GetAspectRatio());
    }

    /// <summary>The way from the first point's outgoing handle through all others, and on to a goal if there is one.</summary>
    protected List<Vector2> Way(Vector2 start, Vector2? goal)
    {
        List<Vector2> way = [];
        var points = pointParent?.Children ?? [];
        for (var i = 0; i < points.Count; i++)
        {
            var handle = points[i].Children[1].Position;
            var last = i == points.Count - 1;
            if (last && goal is null) break;
            var end = last ? goal!.Value : points[i + 1].Position;
            var incoming = last ? (end + handle) / 2 : points[i + 1].Children[0].Position;
            for (var step = 1; step <= Resolution; step++) way.Add(Curve.Cubic(start, handle, incoming, end, step / (float)Resolution));
            start = end;
        }
        return way;
    }
}

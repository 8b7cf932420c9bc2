using System.Collections;
using System.Numerics;
using Lumo;

/// <summary>
/// The game's toolbox. This part of it makes light movements as routines that the caller starts on an object of its own:
/// they stop with that object, and begin at the value that the target has then.
/// </summary>
public static partial class BrioUtils
{
    /// <summary>Fades an object with all below it.</summary>
    public static IEnumerator Fade(float aValue, float aTime, Node cg, Func<float, float>? ac = null) =>
        Change(cg, aTime, () => cg.Alpha, aValue, value => cg.Alpha = value, ac);

    public static IEnumerator Scaler(Vector2 scale, float aTime, Node go, Func<float, float>? ac = null) =>
        Change(go, aTime, () => go.Scale, scale, value => go.Scale = value, ac);

    // ---- the rule that all follow ------------------------------------------------------------------------------

    private static IEnumerator Change(Node target, float seconds, Func<float> read, float goal, Action<float> write,
        Func<float, float>? ease = null) =>
        Run(target, seconds, () =>
        {
            var start = read();
            return way => write(way == 1 ? goal : float.Lerp(start, goal, way));
        }, ease);

    private static IEnumerator Change(Node target, float seconds, Func<Vector2> read, Vector2 goal, Action<Vector2> write,
        Func<float, float>? ease = null) =>
        Run(target, seconds, () =>
        {
            var start = read();
            return way => write(way == 1 ? goal : Vector2.Lerp(start, goal, way));
        }, ease);

    /// <summary>Writes a value each frame from the start value on, and at last the goal itself.</summary>
    private static IEnumerator Run(Node target, float seconds, Func<Action<float>> begin, Func<float, float>? ease = null)
    {
        if (target.Destroyed) yield break;
        var write = begin();
        for (var way = 0f; way <= 1; way += Clock.Delta / seconds)
        {
            write(Math.Clamp(ease?.Invoke(way) ?? way, 0, 1));
            yield return null;
            if (target.Destroyed) yield break;
        }
        write(1);
    }
}

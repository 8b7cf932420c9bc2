using System.Collections;
using System.Numerics;
using Lumo;

/// <summary>
/// The scene's engine for simple movements: each call drives one property of an object over game seconds, after a delay
/// in real seconds, and ends exactly on its end value. The movements belong to the scene, not to what they move: they go
/// on while the object is hidden and end when it is destroyed.
/// </summary>
public sealed partial class Movements : PerScene<Movements>
{
    /// <summary>A movement that the caller draws: how far it is, from 0 to 1, and whether it starts, moves or ends.</summary>
    public delegate void MoveFunc(float par, MoveState state);

    private const float Shake = 10;

    /// <summary>A duration that shows the end value alone.</summary>
    private const float AtOnce = -1;

    /// <summary>The last shake of each object, and the place from its anchors about which it goes.</summary>
    private readonly Dictionary<Node, (Routine Shake, Vector2 Place)> _shaken = [];

    // ---- later -------------------------------------------------------------------------------------------------

    /// <summary>Calls an action in the next frame.</summary>
    public Routine executeWithDelay(Action func) => StartRoutine(Execute(func, null));

    /// <summary>Calls an action after real seconds; never, if the scene has ended by then.</summary>
    public Routine executeWithDelay(Action func, float time) => StartRoutine(Execute(func, Wait.RealSeconds(time)));

    private static IEnumerator Execute(Action func, Wait? wait)
    {
        yield return wait;
        func();
    }

    // ---- places ------------------------------------------------------------------------------------------------

    /// <summary>Lets the caller draw: its first call comes at once, its last with 1.</summary>
    public Routine move(MoveFunc func, float animTime)
    {
        func(0, MoveState.START);
        return Drive(null, animTime, way => func(way, MoveState.MOVE), ended: () => func(1, MoveState.END));
    }

    // ---- sizes -------------------------------------------------------------------------------------------------

    public Routine scale(Node obj, float end, float animTime) => scale(obj, obj.Scale, new(end), animTime);

    public Routine scale(Node obj, Vector2 start, Vector2 end, float animTime) =>
        Drive(obj, animTime, way => obj.Scale = Vector2.Lerp(start, end, way));

    // ---- shakes ------------------------------------------------------------------------------------------------

    /// <summary>Shakes sideways by so many layout units, to the right first.</summary>
    public Routine tilt(Node obj, int cycle, float time, float size = Shake) => Swing(obj, cycle, time, new(size, 0));

    private Routine Swing(Node obj, int cycle, float time, Vector2 size)
    {
        // What is still being shaken isn't in its place.
        var rest = _shaken.TryGetValue(obj, out var last) && !last.Shake.Done ? last.Place : obj.AnchoredPosition;
        var shake = Drive(obj, Lasting(time), way => obj.AnchoredPosition = rest + size * MathF.Sin(MathF.Tau * cycle * way),
            ended: () => obj.AnchoredPosition = rest);
        _shaken[obj] = (shake, rest);
        return shake;
    }

    // ---- the rule that all follow ------------------------------------------------------------------------------

    private static float Lasting(float time) => time > 0 ? time : AtOnce;

    /// <param name="target">Its end ends the movement.</param>
    /// <param name="write">Writes the value at a share of the way.</param>
    /// <param name="delay">Real seconds; with one, even 0, nothing is written within the call.</param>
    /// <param name="began">Runs when the delay is over.</param>
    /// <param name="ended">Runs at the end in place of the last value.</param>
    private Routine Drive(Node? target, float time, Action<float> write, float? delay = null, Action? began = null, Action? ended = null) =>
        StartRoutine(Steps(target, time, write, delay, began, ended));

    private static IEnumerator Steps(Node? target, float time, Action<float> write, float? delay, Action? began, Action? ended)
    {
        if (delay is { } seconds) yield return Wait.RealSeconds(seconds);
        if (target is { Destroyed: true }) yield break;
        began?.Invoke();
        FPSManager.extendTime(time);
        for (var t = 0f; t <= time;)
        {
            write(t == 0 ? 0 : t / time);
            t += Clock.Delta;
            yield return null;
            if (target is { Destroyed: true }) yield break;
        }
        if (ended is not null) ended();
        else write(1);
    }
}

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

    // ---- later -------------------------------------------------------------------------------------------------

    /// <summary>Calls an action in the next frame.</summary>
    public Routine executeWithDelay(Action func) => StartRoutine(Execute(func, null));

    /// <summary>Calls an action after real seconds; never, if the scene has ended by then.</summary>
    public Routine executeWithDelay(Action func, float time) => StartRoutine(Execute(func, Wait.RealSeconds(time)));

    /// <summary>The same for a function whose result nobody needs.</summary>
    public Routine executeWithDelay(Func<float> func, float time) => executeWithDelay(() => { func(); }, time);

    private static IEnumerator Execute(Action func, Wait? wait)
    {
        yield return wait;
        func();
    }

    // ---- places ------------------------------------------------------------------------------------------------

    /// <summary>Between two places from the anchors, in layout units.</summary>
    public Routine moveAnch(Node rect, Vector2 startPos, Vector2 endPos, float animTime, float delay) =>
        Drive(rect, animTime, way => rect.AnchoredPosition = Vector2.Lerp(startPos, endPos, way), delay);

    /// <summary>Between two places in world units or, if local, from the parent's pivot.</summary>
    public Routine move(Node obj, Vector2 start, Vector2 end, float animTime, bool local = false) => move(obj, start, end, animTime, 0, local);

    public Routine move(Node obj, Vector2 start, Vector2 end, float animTime, float delay, bool local) => Drive(obj, animTime, way =>
    {
        var place = Vector2.Lerp(start, end, way);
        if (local) obj.LocalPosition = place;
        else obj.Position = place;
    }, delay);

    /// <summary>Between two places in world units; the object appears when the delay is over.</summary>
    public Routine move(Node obj, Vector2 start, Vector2 end, float animTime, float delay) =>
        Drive(obj, animTime, way => obj.Position = Vector2.Lerp(start, end, way), delay, () => obj.Active = true);

    /// <summary>Lets the caller draw: its first call comes at once, its last with 1.</summary>
    public Routine move(MoveFunc func, float animTime)
    {
        func(0, MoveState.START);
        return Drive(null, animTime, way => func(way, MoveState.MOVE), ended: () => func(1, MoveState.END));
    }

    // ---- sizes -------------------------------------------------------------------------------------------------

    public Routine scale(Node obj, float end, float animTime) => scale(obj, obj.Scale, new(end), animTime);

    /// <summary>The object is switched on or off at the end.</summary>
    public Routine scale(Node obj, float end, float animTime, bool active)
    {
        var start = obj.Scale;
        return Drive(obj, animTime, way => obj.Scale = Vector2.Lerp(start, new(end), way), ended: () =>
        {
            obj.Scale = new(end);
            obj.Active = active;
        });
    }

    public Routine scale(Node obj, float start, float end, float animTime) => scale(obj, new Vector2(start), new(end), animTime);

    public Routine scale(Node obj, Vector2 start, Vector2 end, float animTime) =>
        Drive(obj, animTime, way => obj.Scale = Vector2.Lerp(start, end, way));

    public Routine scale(Node obj, Vector2 start, Vector2 end, float animTime, float delay) =>
        Drive(obj, animTime, way => obj.Scale = Vector2.Lerp(start, end, way), delay);

    public Routine scale(MoveFunc func, float animTime) => move(func, animTime);

    // ---- fades: from the opacity at the call -------------------------------------------------------------------

    /// <summary>Fades what the object itself draws; one that is made of parts fades whole.</summary>
    public Routine startFadeIn(Node obj, float time, float max) => FadeObject(obj, time, max);

    public Routine startFadeIn(Visual image, float time, float max, float delay = 0) => Fade(image, image.Colour.Alpha / 255f, max, time, delay);

    /// <summary>Fades what the object itself draws; one that is made of parts fades whole.</summary>
    public Routine startFadeOut(Node obj, float time, float min) => FadeObject(obj, time, min);

    public Routine startFadeOut(Visual image, float time, float min, float delay = 0) => Fade(image, image.Colour.Alpha / 255f, min, time, delay);

    public Routine startFadeOutStartingAlpha(Visual image, float startingAlpha, float time, float min) => Fade(image, startingAlpha, min, time, 0);

    /// <summary>Another picture appears over the old one, which then goes.</summary>
    public void fadeImage(Picture img, string newImg, float time)
    {
        var node = img.Node.Clone();
        img.Node.Parent?.Add(node);
        var picture = node.Get<Picture>()!;
        picture.Path = newImg;
        Drive(node, time, way => BrioUtils.ChangeAlpha(picture, way), ended: () =>
        {
            BrioUtils.ChangeAlpha(picture, 1);
            img.Node.Destroy();
        });
    }

    private Routine FadeObject(Node obj, float time, float goal)
    {
        if ((obj.Components.FirstOrDefault(static one => one is Visual and not Label) ?? obj.Get<Label>()) is Visual image)
            return Fade(image, image.Colour.Alpha / 255f, goal, time, 0);
        var start = obj.Alpha;
        return Drive(obj, time, way => obj.Alpha = float.Lerp(start, goal, way), 0);
    }

    private Routine Fade(Visual image, float start, float goal, float time, float delay) =>
        Drive(image.Node, time, way => BrioUtils.ChangeAlpha(image, float.Lerp(start, goal, way)), delay);

    // ---- the rule that all follow ------------------------------------------------------------------------------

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

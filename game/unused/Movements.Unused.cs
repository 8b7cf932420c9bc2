using System.Collections;
using System.Globalization;
using System.Numerics;
using Lumo;
using SkiaSharp;

/// <summary>Movements that nothing in the game makes.</summary>
public sealed partial class Movements
{
    // ---- later -------------------------------------------------------------------------------------------------

    /// <summary>After real seconds, for a function whose result nobody needs.</summary>
    public Routine executeWithDelay(Func<float> func, float time) => executeWithDelay(() => { func(); }, time);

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

    // ---- sizes -------------------------------------------------------------------------------------------------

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

    /// <summary>From the colour that the object's text, or else its picture, has when the delay is over.</summary>
    public Routine lerpColorTo(Node obj, SKColor target, float time, float delay = 0)
    {
        var visual = (Visual?)obj.Get<Label>() ?? obj.Get<Visual>();
        var start = target;
        return Drive(obj, visual is null ? AtOnce : Lasting(time), way => Paint(visual, start.Mix(target, way)), delay,
            began: () => start = visual?.Colour ?? target);
    }

    private static void Paint(Visual? visual, SKColor colour)
    {
        if (visual is not null) visual.Colour = colour;
    }

    /// <summary>To a colour and back, each way in the time. The colour is reached, however slow the frames are.</summary>
    public Routine startFlash(Visual img, SKColor start, SKColor end, float time)
    {
        return StartRoutine(Flash());

        IEnumerator Flash()
        {
            FPSManager.extendTime(2 * time);
            var (t, back) = (0f, false);
            while (back ? t > 0 : time > 0)
            {
                back |= t >= time;
                img.Colour = start.Mix(end, Math.Min(1, t / time));
                t += back ? -Clock.Delta : Clock.Delta;
                yield return null;
                if (img.Destroyed) yield break;
            }
            img.Colour = start;
        }
    }

    public Routine reverseTilt(Node obj, int cycle, float time, float size) => Swing(obj, cycle, time, new(-size, 0));

    /// <summary>Shakes up and down, up first.</summary>
    public Routine tiltVertical(Node obj, int cycle, float time, float size = Shake) => Swing(obj, cycle, time, new(0, size));

    public Routine reverseVerticalTilt(Node obj, int cycle, float time, float size) => Swing(obj, cycle, time, new(0, -size));

    /// <summary>Turns clockwise by so many degrees a second until its routine is stopped.</summary>
    public Routine startRotate(Node obj, float speed)
    {
        return StartRoutine(Turn());

        IEnumerator Turn()
        {
            for (; !obj.Destroyed; obj.Rotation -= speed * Clock.Delta) yield return null;
        }
    }

    /// <summary>From one angle to another, whole turns included.</summary>
    public Routine rotate(Node obj, float start, float end, float anim, float delay = 0) =>
        Drive(obj, Lasting(anim), way => obj.Rotation = float.Lerp(start, end, way), delay);

    /// <summary>Counts in a text, with a smaller second line once it runs.</summary>
    public Routine startIncrease(Label txt, float s, float e, float anim, float delay)
    {
        txt.Text = Whole(s);
        var secondLine = $"\n<color=#71b1e0><size=25>{LanguageScript.ExpeditionText}</size></color>";
        return Drive(txt.Node, Lasting(anim), way => txt.Text = Whole(float.Lerp(s, e, way)) + secondLine, delay);

        static string Whole(float number) => number.ToString("F0", CultureInfo.InvariantCulture);
    }
}

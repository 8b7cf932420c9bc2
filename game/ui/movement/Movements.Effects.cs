using System.Collections;
using System.Globalization;
using System.Numerics;
using Lumo;
using SkiaSharp;

/// <summary>Colours, shakes, turns and counters. Without a duration they are at their end at once.</summary>
public sealed partial class Movements
{
    private const float Shake = 10;

    /// <summary>A duration that shows the end value alone.</summary>
    private const float AtOnce = -1;

    /// <summary>The last shake of each object, and the place from its anchors about which it goes.</summary>
    private readonly Dictionary<Node, (Routine Shake, Vector2 Place)> _shaken = [];

    private static float Lasting(float time) => time > 0 ? time : AtOnce;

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

    /// <summary>Shakes sideways by so many layout units, to the right first.</summary>
    public Routine tilt(Node obj, int cycle, float time, float size = Shake) => Swing(obj, cycle, time, new(size, 0));

    public Routine reverseTilt(Node obj, int cycle, float time, float size) => Swing(obj, cycle, time, new(-size, 0));

    /// <summary>Shakes up and down, up first.</summary>
    public Routine tiltVertical(Node obj, int cycle, float time, float size = Shake) => Swing(obj, cycle, time, new(0, size));

    public Routine reverseVerticalTilt(Node obj, int cycle, float time, float size) => Swing(obj, cycle, time, new(0, -size));

    private Routine Swing(Node obj, int cycle, float time, Vector2 size)
    {
        // What is still being shaken isn't in its place.
        var rest = _shaken.TryGetValue(obj, out var last) && !last.Shake.Done ? last.Place : obj.AnchoredPosition;
        var shake = Drive(obj, Lasting(time), way => obj.AnchoredPosition = rest + size * MathF.Sin(MathF.Tau * cycle * way),
            ended: () => obj.AnchoredPosition = rest);
        _shaken[obj] = (shake, rest);
        return shake;
    }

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

using System.Collections;
using System.Numerics;
using Lumo;
using SkiaSharp;

/// <summary>Tools that nothing in the game takes out of the box.</summary>
public static partial class BrioUtils
{
    /// <summary>Extra words that fill the day's goal.</summary>
    public const int extraPerCoin = 10;

    /// <summary>Fills "%@" with days, "@%" with hours and "#@" with minutes, and keeps the two largest parts; parts are set apart by "-".</summary>
    public static string DateFormatterLong(string s, TimeSpan ts) => TwoParts(s, ts, '-');

    /// <summary>As <see cref="DateFormatterLong"/>, with parts set apart by spaces.</summary>
    public static string DateFormatter(string s, TimeSpan ts) => TwoParts(s, ts, ' ');

    /// <summary>Hours and minutes, such as 30:05.</summary>
    public static string DateFormatterNewTheme(string s, TimeSpan ts) => $"{(int)ts.TotalHours:D2}:{ts.Minutes:D2}";

    private static string TwoParts(string template, TimeSpan time, char separator)
    {
        var parts = template.Replace("%@", SeperateThausand(time.Days)).Replace("@%", SeperateThausand(time.Hours))
            .Replace("#@", SeperateThausand(time.Minutes)).Split(separator);
        return time.TotalDays > 1 ? $"{parts[0]} {parts[1]}" : $"{parts[1]} {parts[2]}";
    }

    /// <summary>So many colours from the first on; the second one would be the next.</summary>
    public static SKColor[] GetGradient(SKColor c1, SKColor c2, int count)
    {
        var colours = new SKColor[count];
        for (var i = 0; i < count; i++) colours[i] = Between(c1, c2, (float)i / count);
        return colours;
    }

    /// <summary>Each channel cut to whole steps on the way.</summary>
    private static SKColor Between(SKColor a, SKColor b, float way)
    {
        byte Channel(byte from, byte to) => (byte)(from + (to - from) * way);
        return new(Channel(a.Red, b.Red), Channel(a.Green, b.Green), Channel(a.Blue, b.Blue), Channel(a.Alpha, b.Alpha));
    }

    public static SKColor ChangeBrightness(SKColor c, float ratio)
    {
        byte Channel(byte value) => (byte)Math.Clamp(MathF.Round(value * ratio), 0, 255);
        return new(Channel(c.Red), Channel(c.Green), Channel(c.Blue), c.Alpha);
    }

    /// <summary>Sets the opacity of an object with all below it.</summary>
    public static void ChangeAlpha(Node target, float alpha) => target.Alpha = alpha;

    /// <summary>New particles start with this opacity.</summary>
    public static void ChangeAlpha(Particles target, float alpha) => target.StartColour = target.StartColour.WithAlpha(255).Faded(alpha);

    /// <summary>Sets the opacity of each text and picture below an object, frames left out.</summary>
    public static void ChangeAlphaAllComponents(float aValue, Node go)
    {
        foreach (var visual in go.GetAllComponents<Visual>())
            if (visual is Label || visual.Node.Name != "Frame") ChangeAlpha(visual, aValue);
    }

    /// <summary>Some scripts have a font of their own on some screens.</summary>
    public static void ChangeTextFont(BrioText text, TextFont font)
    {
        if (PlayerPrefsManager.GetLang() is "Kazakh" or "Azerbaijani" or "Greek") text.font = font;
    }

    /// <summary>Dresses a text in bold letters; one that sizes itself is as large as its place allows, up to a limit.</summary>
    public static void SetRichTextComponent(BrioRichText text, float fontSize, float characterSpacing, bool autoSizing,
        float maxFontSize, Align textAlignment)
    {
        text.Bold = true;
        text.Size = autoSizing ? maxFontSize : fontSize;
        text.Shrink = autoSizing ? 0 : 1;
        text.Spacing = characterSpacing;
        text.Align = textAlignment;
    }

    /// <summary>The width of a text in a label's letters.</summary>
    public static int CalculateLengthOfMessage(string message, Label text)
    {
        var ruler = new Label(text.Style, message);
        // A label can only be measured on a node.
        _ = new Node("Ruler") { ruler };
        return (int)ruler.Measure().X;
    }

    /// <summary>As <see cref="SetSameTextSize"/>, once the layout of the next frame stands.</summary>
    public static IEnumerator SetSameTextSizeCoroutine(IEnumerable<Label?> fixList)
    {
        yield return null;
        SetSameTextSize(fixList);
    }

    /// <summary>A copy of a picture in which each point is mixed with those left of it and above it, mixed before.</summary>
    public static SKImage BlurImage(SKImage picture)
    {
        using var points = SKBitmap.FromImage(picture);
        for (var x = 0; x < points.Width; x++)
            for (var y = 0; y < points.Height; y++)
            {
                SKColor[] near = [At(x - 1, y - 1), At(x - 1, y), At(x, y - 1), At(x, y)];
                byte Mean(Func<SKColor, byte> channel) => (byte)Math.Round(near.Average(colour => channel(colour)));
                points.SetPixel(x, y, new(Mean(static c => c.Red), Mean(static c => c.Green), Mean(static c => c.Blue)));
            }
        return SKImage.FromBitmap(points);

        SKColor At(int x, int y) => points.GetPixel(Math.Max(0, x), Math.Max(0, y));
    }

    /// <summary>Taller than the design.</summary>
    public static bool IsNarrowScreen() => Stage.Pixels.Y / Stage.Pixels.X > Rect.Design.Y / 751;

    /// <summary>Desktop screens have no notch.</summary>
    public static bool IsIphoneXorSomethingLikeThat() => false;

    // ---- fades, fills and colours ------------------------------------------------------------------------------

    public static IEnumerator FillImage(float aValue, float aTime, Picture go) =>
        Change(go.Node, aTime, () => go.Share, aValue, value => go.Share = value);

    public static IEnumerator FadeImage(float aValue, float aTime, Visual go) =>
        Change(go.Node, aTime, () => go.Colour.Alpha / 255f, aValue, value => ChangeAlpha(go, value));

    public static IEnumerator FadeText(float aValue, float aTime, Label go) => FadeImage(aValue, aTime, go);
    public static IEnumerator FadeRichText(float aValue, float aTime, Label go) => FadeImage(aValue, aTime, go);

    /// <summary>Fades the particles that are still to be emitted.</summary>
    public static IEnumerator FadeParticle(float aValue, float aTime, Particles particle, Func<float, float>? ac = null) =>
        Change(particle.Node, aTime, () => particle.StartColour.Alpha / 255f, aValue, value => ChangeAlpha(particle, value), ac);

    /// <summary>Changes the whole colour, opacity included.</summary>
    public static IEnumerator Blend(SKColor color, float aTime, Visual go) => Run(go.Node, aTime, () =>
    {
        var start = go.Colour;
        return way => go.Colour = Between(start, color, way);
    });

    /// <summary>Changes both colours of a shape's face.</summary>
    public static IEnumerator ColorLerp(Node obj, SKColor target1, SKColor target2, float time) => Run(obj, time, () =>
    {
        var shape = obj.Get<Shape>()!;
        var start = shape.Fill;
        return way => shape.Fill = start with { Top = start.Top.Mix(target1, way), Bottom = start.Bottom.Mix(target2, way) };
    });

    // ---- sizes -------------------------------------------------------------------------------------------------

    /// <summary>Sets a scale after game seconds.</summary>
    public static IEnumerator ScaleSetter(Node t, Vector2 scale, float time)
    {
        yield return Wait.Seconds(time);
        if (!t.Destroyed) t.Scale = scale;
    }

    public static IEnumerator ParticleShapeScaler(Vector2 scale, float aTime, Particles go, Func<float, float>? ac = null) =>
        Change(go.Node, aTime, () => go.ShapeScale, scale, value => go.ShapeScale = value, ac);

    /// <summary>Opens an object from no width to the one that it has.</summary>
    public static IEnumerator Sizer(float aTime, Node go) => Run(go, aTime, () =>
    {
        var goal = go.SizeDelta;
        return way => go.SizeDelta = goal with { X = goal.X * way };
    });

    public static IEnumerator SetSizeDelta(Vector2 sizeDelta, float aTime, Node go) =>
        Change(go, aTime, () => go.SizeDelta, sizeDelta, value => go.SizeDelta = value);

    // ---- places ------------------------------------------------------------------------------------------------

    /// <summary>To a place from the parent's pivot, in layout units.</summary>
    public static IEnumerator Mover(Vector2 pos, float aTime, Node go) => MoverEaseOut(pos, aTime, go);

    public static IEnumerator MoverSmooth(Vector2 pos, float aTime, Node go) =>
        MoverEaseOut(pos, aTime, go, static t => t * t * t * (t * (6 * t - 15) + 10));

    public static IEnumerator MoverEaseOut(Vector2 pos, float aTime, Node go, Func<float, float>? ac = null) =>
        Change(go, aTime, () => go.LocalPosition, pos, value => go.LocalPosition = value, ac);

    /// <summary>To a place from the anchors, in layout units.</summary>
    public static IEnumerator AnchoredMover(Vector2 pos, float aTime, Node go) =>
        Change(go, aTime, () => go.AnchoredPosition, pos, value => go.AnchoredPosition = value);

    /// <summary>To a place in world units, slowing down.</summary>
    public static IEnumerator MoverWorldPos(Vector2 pos, float aTime, Node go) =>
        Change(go, aTime, () => go.Position, pos, value => go.Position = value, Ease.OutSine);

    /// <summary>To a place in world units at one speed; it rests where the last frame has put it.</summary>
    public static IEnumerator NormalMover(Vector2 pos, float aTime, Node go) =>
        Fly(go, aTime, start => way => Vector2.Lerp(start, pos, way));

    /// <summary>A quarter of a circle, up or down first.</summary>
    public static IEnumerator CurveMover(Vector2 pos, float aTime, Node go, Func<float, float>? ac = null) =>
        Fly(go, aTime, start => way => start + (pos - start) * Quarter(way, sidewaysFirst: false), ac);

    /// <summary>A quarter of a circle, sideways first.</summary>
    public static IEnumerator CurveMoverLeft(Vector2 pos, float aTime, Node go) =>
        Fly(go, aTime, start => way => start + (pos - start) * Quarter(way, sidewaysFirst: true));

    private static Vector2 Quarter(float way, bool sidewaysFirst)
    {
        var (sin, cos) = MathF.SinCos(way * way * MathF.PI / 2);
        return sidewaysFirst ? new(sin, 1 - cos) : new(1 - cos, sin);
    }

    /// <summary>An arc that bends to a side by a distance in world units; it takes half of the time given.</summary>
    public static IEnumerator ParabolicMover(Vector2 pos, float aTime, Node go, float constant, Vector2 direction, Func<float, float>? ac = null) =>
        Fly(go, aTime, start => Arc(start, pos, constant, direction), ac, 2);

    /// <summary>Two arcs, one after the other.</summary>
    public static IEnumerator CircleMover(Vector2 pos1, Vector2 pos2, float aTime, Node go, float constant1, float constant2,
        Vector2 direction1, Vector2 direction2, Func<float, float>? ac = null)
    {
        yield return ParabolicMover(pos1, aTime, go, constant1, direction1, ac);
        yield return ParabolicMover(pos2, aTime, go, constant2, direction2, ac);
    }

    private static Func<float, Vector2> Arc(Vector2 start, Vector2 goal, float constant, Vector2 direction)
    {
        var top = (start + goal) / 2 + direction * constant;
        return way => Curve.Quadratic(start, top, goal, way);
    }

    /// <summary>A curve drawn towards a point, ending exactly on its goal.</summary>
    public static IEnumerator MoveWithBezier(Node go, float timeToMove, Vector2 endPos, Vector2 arcPoint, Func<float, float>? ac = null) =>
        Bend(go, timeToMove, endPos, (start, way) => Curve.Quadratic(start, arcPoint, endPos, way), ac);

    /// <summary>A curve drawn towards two points, ending exactly on its goal.</summary>
    public static IEnumerator MoveWithBezier(Node go, float timeToMove, Vector2 endPos, Vector2 arcPoint1, Vector2 arcPoint2,
        Func<float, float>? ac = null) =>
        Bend(go, timeToMove, endPos, (start, way) => Curve.Cubic(start, arcPoint1, arcPoint2, endPos, way), ac);

    private static IEnumerator Bend(Node go, float time, Vector2 goal, Func<Vector2, float, Vector2> curve, Func<float, float>? ease)
    {
        if (go.Destroyed) yield break;
        var start = go.Position;
        for (var elapsed = 0f; elapsed < time;)
        {
            var way = elapsed / time;
            go.Position = curve(start, ease?.Invoke(way) ?? way);
            elapsed += Clock.Delta;
            yield return null;
            if (go.Destroyed) yield break;
        }
        go.Position = goal;
    }

    // ---- turns and switches ------------------------------------------------------------------------------------

    /// <summary>To an angle, the way that the numbers go: from 350 to 10 it turns back through 180.</summary>
    public static IEnumerator Rotator(float rotation, float aTime, Node go) =>
        Change(go, aTime, () => Turned(go), rotation, value => go.Rotation = value);

    /// <summary>As <see cref="Rotator"/>, from the opposite of the angle that it has.</summary>
    public static IEnumerator RotatorReverse(float rotation, float aTime, Node go) =>
        Change(go, aTime, () => 360 - Turned(go), rotation, value => go.Rotation = value);

    private static float Turned(Node node) => (node.Rotation % 360 + 360) % 360;

    /// <summary>Shows an object for some game seconds.</summary>
    public static IEnumerator DisableAfterSeconds(Node go, float time)
    {
        if (go.Destroyed) yield break;
        go.Active = true;
        yield return Wait.Seconds(time);
        if (!go.Destroyed) go.Active = false;
    }

    // ---- the rule that all follow ------------------------------------------------------------------------------

    /// <summary>Flights that end where their last frame has put them: whoever needs the exact goal sets it.</summary>
    private static IEnumerator Fly(Node target, float seconds, Func<Vector2, Func<float, Vector2>> begin,
        Func<float, float>? ease = null, int speed = 1)
    {
        if (target.Destroyed) yield break;
        var place = begin(target.Position);
        for (var way = 0f; way <= 1; way += speed * Clock.Delta / seconds)
        {
            way = ease?.Invoke(way) ?? way;
            target.Position = place(Math.Clamp(way, 0, 1));
            yield return null;
            if (target.Destroyed) yield break;
        }
    }
}

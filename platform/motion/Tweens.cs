using System.Numerics;
using SkiaSharp;

namespace Lumo;

/// <summary>The movements that nodes and visuals know.</summary>
public static class Tweens
{
    /// <summary>To a place in world units.</summary>
    public static Tween MoveTo(this Node node, Vector2 world, float seconds) =>
        Change(node, seconds, () => node.Position, world, value => node.Position = value);

    /// <summary>To a place from the parent's pivot, in layout units.</summary>
    public static Tween MoveLocalTo(this Node node, Vector2 place, float seconds) =>
        Change(node, seconds, () => node.LocalPosition, place, value => node.LocalPosition = value);

    /// <summary>To a place from the anchors, in layout units.</summary>
    public static Tween MoveAnchoredTo(this Node node, Vector2 place, float seconds) =>
        Change(node, seconds, () => node.AnchoredPosition, place, value => node.AnchoredPosition = value);

    public static Tween ScaleTo(this Node node, Vector2 scale, float seconds) =>
        Change(node, seconds, () => node.Scale, scale, value => node.Scale = value);

    public static Tween ScaleTo(this Node node, float scale, float seconds) => node.ScaleTo(new Vector2(scale), seconds);

    public static Tween SizeTo(this Node node, Vector2 size, float seconds) =>
        Change(node, seconds, () => node.SizeDelta, size, value => node.SizeDelta = value);

    public static Tween FadeTo(this Node node, float alpha, float seconds) =>
        Change(node, seconds, () => node.Alpha, alpha, value => node.Alpha = value);

    /// <summary>To an angle in degrees, the shortest way round unless told otherwise.</summary>
    public static Tween RotateTo(this Node node, float degrees, float seconds, bool shortest = true) => new(node, seconds, () =>
    {
        var from = node.Rotation;
        var way = degrees - from;
        if (shortest) way -= 360 * MathF.Round(way / 360);
        return share => node.Rotation = from + way * share;
    });

    /// <summary>By an angle in degrees.</summary>
    public static Tween RotateBy(this Node node, float degrees, float seconds) => new(node, seconds, () =>
    {
        var from = node.Rotation;
        return share => node.Rotation = from + degrees * share;
    });

    public static Tween ColourTo(this Visual visual, SKColor colour, float seconds) => new(visual.Node, seconds, () =>
    {
        var from = visual.Colour;
        return share => visual.Colour = from.Mix(colour, share);
    });

    /// <summary>Fades the visual alone, not its node's children.</summary>
    public static Tween FadeTo(this Visual visual, float alpha, float seconds) => new(visual.Node, seconds, () =>
    {
        var from = visual.Colour.Alpha;
        return share => visual.Colour = visual.Colour.WithAlpha((byte)Math.Clamp(MathF.Round(from + (alpha * 255 - from) * share), 0, 255));
    });

    /// <summary>Any number: a fill, a volume, a radius, a count.</summary>
    public static Tween Number(Node? node, float from, float to, float seconds, Action<float> apply) =>
        new(node, seconds, () => share => apply(share == 1 ? to : from + (to - from) * share));

    /// <summary>Through world points on a smooth curve, the start included by itself; it may face along the way.</summary>
    public static Tween MoveAlong(this Node node, IReadOnlyList<Vector2> points, float seconds, bool facing = false, float facingOffset = 0) => new(node, seconds, () =>
    {
        Vector2[] path = [node.Position, .. points];
        return share =>
        {
            node.Position = Curve.Through(path, share);
            if (!facing) return;
            // Its angle counts in its parent, which may be mirrored.
            var ahead = Local(Math.Min(1, share + 0.01f)) - Local(Math.Min(share, 0.99f));
            if (ahead != Vector2.Zero) node.Rotation = MathF.Atan2(ahead.Y, ahead.X) * 180 / MathF.PI + facingOffset;
        };

        Vector2 Local(float share) => Curve.Through(path, share) is var place && node.Parent is { } parent ? parent.ToLocal(place) : place;
    });

    /// <summary>To an anchored place in hops of a height.</summary>
    public static Tween JumpTo(this Node node, Vector2 place, float height, int hops, float seconds) => new Tween(node, seconds, () =>
    {
        var from = node.AnchoredPosition;
        return share =>
        {
            var hop = share * hops % 1;
            if (share >= 1) hop = 0;
            node.AnchoredPosition = Vector2.Lerp(from, place, share) + new Vector2(0, height * 4 * hop * (1 - hop));
        };
    }).Ease(Ease.Linear);

    /// <summary>Swells by an amount and swings back to the scale that it had.</summary>
    public static Tween PunchScale(this Node node, Vector2 amount, float seconds, int swings = 4) => new Tween(node, seconds, () =>
    {
        var from = node.Scale;
        return share => node.Scale = from + amount * Swing(share, swings);
    }).Ease(Ease.Linear);

    /// <summary>Pushes the anchored place and swings back.</summary>
    public static Tween PunchPosition(this Node node, Vector2 amount, float seconds, int swings = 6) => new Tween(node, seconds, () =>
    {
        var from = node.AnchoredPosition;
        return share => node.AnchoredPosition = from + amount * Swing(share, swings);
    }).Ease(Ease.Linear);

    /// <summary>Shakes the anchored place by up to a strength, calming down.</summary>
    public static Tween Shake(this Node node, float strength, float seconds, int shakes = 10) => new Tween(node, seconds, () =>
    {
        var from = node.AnchoredPosition;
        // Its own fixed pattern: an effect must not use up the game's random numbers.
        return share => node.AnchoredPosition = from + (share >= 1 ? Vector2.Zero
            : new Vector2(MathF.Sin(share * shakes * 6.2832f), MathF.Cos(share * shakes * 8.1f) * 0.6f) * strength * (1 - share));
    }).Ease(Ease.Linear);

    private static float Swing(float share, int swings) =>
        share >= 1 ? 0 : MathF.Sin(share * MathF.PI * swings) * (1 - share) * (1 - share);

    private static Tween Change(Node node, float seconds, Func<Vector2> read, Vector2 to, Action<Vector2> write) => new(node, seconds, () =>
    {
        var from = read();
        return share => write(share == 1 ? to : from + (to - from) * share);
    });

    private static Tween Change(Node node, float seconds, Func<float> read, float to, Action<float> write) => new(node, seconds, () =>
    {
        var from = read();
        return share => write(share == 1 ? to : from + (to - from) * share);
    });
}

/*
 * Paints rock, ice and falling water on the shared _canvas, in colours that follow Light and the
 * depth passed in. The rock shapes build an outline, clip to it, then lay gradients, cracks and
 * shade over it in simple shapes that run past the edge and are cut by the clip. Broken gives
 * jagged sides, while Hills gives the tops that carry turf or firs. Y grows downwards, so a foot
 * is a larger number than a top. Later calls paint over earlier ones, and a clip or layer must be
 * restored before its method ends, or the next drawing would be caught in it.
 */
using SkiaSharp;

namespace Lumo.Pictures;

public sealed partial class Landscape
{
    /// <summary>Points of a broken line from one place to another, for rock and ice.</summary>
    private List<SKPoint> Broken(SKPoint from, SKPoint to, int steps, float rough)
    {
        // The result holds steps + 1 points, both ends included. Steps must be at least 1, because
        // with 0 the division below is 0 / 0 and the only point is not a number.
        var points = new List<SKPoint>();
        for (var i = 0; i <= steps; i++)
        {
            var t = i / (float)steps;
            // The two ends stay exactly on from and to, so that a caller can join the line to
            // other points without a gap or a jump.
            var loose = i is 0 || i == steps ? 0 : rough;
            // The shift up and down is only .4 of the shift sideways: with rough 10 a point moves
            // up to 10 across but only 4 in height, which keeps the points of a steep side in
            // order.
            points.Add(new(from.X + (to.X - from.X) * t + Pick(-loose, loose), from.Y + (to.Y - from.Y) * t + Pick(-loose, loose) * .4f));
        }
        return points;
    }

    /// <summary>
    /// Runs draw with the canvas clipped to the closed outline. The points must go round the shape
    /// in order, since the polygon joins them as given and then joins the last to the first.
    /// </summary>
    private void Clipped(SKPoint[] outline, Action draw)
    {
        // Save keeps the clip in force before this call, and Restore brings it back after draw, so
        // the outline does not cut what is painted next.
        _canvas.Save();
        using var builder = new SKPathBuilder();
        builder.AddPoly(outline, true);
        using var path = builder.Detach();
        _canvas.ClipPath(path, antialias: true);
        draw();
        _canvas.Restore();
    }

    /// <summary>A pale sea cliff from x to the right edge, grass on its top, surf at its foot.</summary>
    public void Cliff(float x, float top, float foot, float depth)
    {
        // The side leans inwards by .28 of the height: a cliff 200 high has its upper edge 56 to
        // the right of x. The line runs from foot to top because body goes on from its last point.
        var edge = Broken(new(x, foot), new(x + (foot - top) * .28f, top), 6, 7);
        var crown = Hills(top - 4, 8, 2, 26);
        var face = Air(depth * .5f).Mix(Pale, Light == Light.Night ? .12f : .5f);
        // Thirty points follow the crown from the end of the edge (i = 0) to 10 past the picture
        // (i = 29), then one corner drops to the foot. Closing the polygon draws the base line.
        SKPoint[] body = [.. edge, .. Enumerable.Range(0, 30).Select(i => edge[^1].X + i * (Width + 10 - edge[^1].X) / 29).Select(at => new SKPoint(at, crown(at))), new(Width + 10, foot)];
        Clipped(body, () =>
        {
            Fill(Down(top, foot, face, face.Mix(Air(depth), .5f)), p => p.AddRect(new(x - 20, top - 60, Width + 10, foot + 1)));
            // The cracks start a little right of the edge and go on past the picture, in uneven
            // steps of 16 to 34, so that no regular pattern shows.
            for (var at = x + 6; at < Width + 20; at += Pick(16, 34))
            {
                var (wide, high) = (Pick(7, 16), Pick(.3f, .95f) * (foot - top));
                // Each crack is a narrow wedge with its point up. The lambda holds the loop
                // variable itself, not a copy, so Fill has to call it before the loop moves on;
                // the other loops here rely on the same.
                Fill(Air(depth).Faded(Pick(.12f, .34f)), p => p.AddPoly([new(at, foot - high), new(at + wide, foot + 2), new(at - wide * .3f, foot + 2)], true));
            }
            var turf = Air(depth + .3f).Mix(Colours.Far, .4f);
            // The turf is everything from well above the crown down to a wavy lower line; the clip
            // takes away the part in the sky.
            Fill(turf, p =>
            {
                p.MoveTo(edge[^1].X - 12, top - 60);
                p.LineTo(Width + 12, top - 60);
                // The line hangs 9 below the crown and the two sines add at most 5 and 4, so the
                // turf is between 0 and 18 thick. Math.Max holds the crown's height at the cliff
                // edge for the last stretch left of it, where the crown is not part of the body.
                for (var at = Width + 12; at > edge[^1].X - 12; at -= 12)
                    p.LineTo(at, crown(Math.Max(at, edge[^1].X)) + 9 + 5 * MathF.Sin(at * .21f) + 4 * MathF.Sin(at * .083f));
                p.Close();
            });
        });
        // The surf is painted after the clip is gone, because it starts 40 left of the rock. Its
        // gradient begins clear, so the line has no hard left end.
        Fill(Across(x - 60, Width, Ink.White.Faded(0), Haze.Faded(.8f), Haze.Faded(.5f)), p => p.AddRoundRect(new(x - 40, foot - 2, Width + 10, foot + 2.5f), 2, 2));
    }

    /// <summary>A lone pillar of rock in the sea.</summary>
    public void Stack(float x, float foot, float width, float height, float depth)
    {
        var face = Air(depth * .6f).Mix(Pale, Light == Light.Night ? .1f : .4f);
        // The left side is walked upwards and the right side downwards, so that the two lists join
        // into one outline without crossing. At width 100 the foot spans x - 50 to x + 55 and the
        // top x - 30 to x + 20.
        SKPoint[] body = [.. Broken(new(x - width * .5f, foot), new(x - width * .3f, foot - height), 5, width * .07f), .. Broken(new(x + width * .2f, foot - height * .96f), new(x + width * .55f, foot), 5, width * .08f)];
        Clipped(body, () =>
        {
            Fill(Down(foot - height, foot, face, face.Mix(Air(depth), .6f)), p => p.AddRect(new(x - width, foot - height * 1.2f, x + width, foot + 1)));
            // The shaded side: its left border bends near mid-height, which reads as a ridge
            // between the lit and the dark face.
            Fill(Air(depth + .1f).Faded(.36f), p => p.AddPoly([new(x + width * .06f, foot - height), new(x + width, foot - height), new(x + width, foot + 2), new(x + width * .18f, foot + 2), new(x - width * .02f, foot - height * .5f)], true));
            // A dark cap. The rectangle starts above the rock, and what the clip leaves is about
            // the top tenth of the height.
            Fill(Air(depth + .35f), p => p.AddRect(new(x - width, foot - height * 1.2f, x + width, foot - height * .9f)));
        });
        // The foam reaches past both sides of the rock, so it must come after Clipped, where it
        // also hides the straight base.
        Fill(Haze.Faded(.7f), p => p.AddOval(new(x - width * .75f, foot - 2.5f, x + width * .8f, foot + 2.5f)));
    }

    /// <summary>A natural arch with the sky behind it.</summary>
    public void RockArch(float x, float foot, float width, float depth, float chalk = 0)
    {
        // The height follows from the width alone: an arch 200 wide is 148 high.
        var height = width * .74f;
        using var outer = new SKPathBuilder();
        outer.AddPoly([.. Broken(new(x - width * .56f, foot), new(x - width * .38f, foot - height * .92f), 4, width * .02f), new(x - width * .1f, foot - height * 1.02f), new(x + width * .2f, foot - height * .98f), .. Broken(new(x + width * .42f, foot - height * .84f), new(x + width * .58f, foot), 4, width * .02f)], true);
        using var hole = new SKPathBuilder();
        // The opening begins and ends 4 below the foot, lower than the solid, so that the cut goes
        // right through the base and leaves two legs. Each is .32 of the width at the foot: .56 -
        // .24 on the left and .58 - .26 on the right.
        hole.MoveTo(x - width * .24f, foot + 4);
        hole.CubicTo(x - width * .26f, foot - height * .6f, x - width * .1f, foot - height * .76f, x + width * .06f, foot - height * .7f);
        hole.CubicTo(x + width * .24f, foot - height * .62f, x + width * .28f, foot - height * .3f, x + width * .26f, foot + 4);
        hole.Close();
        using var solid = outer.Detach();
        using var open = hole.Detach();
        // Taking the opening out of the path, and not painting over it, is what lets the sky
        // already on the canvas show through. Clipped takes only points, so this curved path sets
        // its own clip.
        using var arch = solid.Op(open, SKPathOp.Difference);
        _canvas.Save();
        _canvas.ClipPath(arch, antialias: true);
        // With chalk at 0 the last mix adds nothing; a higher value brings in more Pale, and half
        // as much in the lower tone of the gradient.
        var face = Air(depth * .8f).Mix(Colours.Sun, Light == Light.Night ? 0 : .16f).Mix(Pale, chalk);
        Fill(Down(foot - height, foot, face, Air(depth + .15f).Mix(Pale, chalk * .5f)), p => p.AddRect(new(x - width, foot - height * 1.2f, x + width, foot + 6)));
        Bands(x - width, x + width, foot - height, foot, depth);
        Fill(Air(depth + .4f).Faded(.3f), p => p.AddPoly([new(x + width * .3f, foot - height), new(x + width, foot - height), new(x + width, foot + 6), new(x + width * .38f, foot + 6)], true));
        _canvas.Restore();
    }

    /// <summary>
    /// Lays uneven, slightly tilted layers of stone from left to right. They are plain strips that
    /// know nothing of the rock's shape, so the caller must have a clip in place, as RockArch and
    /// Mesa do.
    /// </summary>
    private void Bands(float left, float right, float top, float foot, float depth)
    {
        // The first layer lies 10 to 20 below the top. If that is already at or past the foot,
        // nothing is painted.
        for (var y = top + Pick(10, 20); y < foot; y += Pick(14, 30))
        {
            // Tilt moves both right-hand corners by the same amount, so a layer slopes but keeps
            // its thickness.
            var (thick, tilt) = (Pick(3, 9), Pick(-3, 3));
            Fill(Air(depth + .35f).Faded(Pick(.1f, .26f)), p => p.AddPoly([new(left, y), new(right, y + tilt), new(right, y + tilt + thick), new(left, y + thick)], true));
        }
    }

    /// <summary>A table mountain: steep bands of stone on a skirt of rubble.</summary>
    public void Mesa(float x, float top, float width, float height, float depth)
    {
        var foot = top + height + 40;
        // The steep part ends at .62 of the height and the rubble runs on to 40 below it: with top
        // 300 and height 200 the wall ends at 424 and the foot is at 540.
        var wall = top + height * .62f;
        // The outline goes from the left foot up the skirt, over a small ledge and the broken
        // wall, along the top and down the other side. Half the width at the foot is about .74 of
        // width, so the mesa is wider than width says.
        SKPoint[] body =
        [
            new(x - width * .72f, foot), new(x - width * .46f, wall), .. Broken(new(x - width * .42f, wall), new(x - width * .37f, top + 6), 4, width * .018f),
            new(x - width * .3f, top), new(x + width * .1f, top + 3), new(x + width * .18f, top - 4), new(x + width * .34f, top),
            .. Broken(new(x + width * .38f, top + 8), new(x + width * .43f, wall), 4, width * .018f), new(x + width * .48f, wall), new(x + width * .76f, foot),
        ];
        Clipped(body, () =>
        {
            var lit = Air(depth).Mix(Colours.Sun, Light == Light.Night ? .02f : .12f);
            Fill(Down(top, foot, lit, Air(depth * .45f)), p => p.AddRect(new(x - width, top - 10, x + width, foot + 1)));
            // The layers stop at the wall's end, so the rubble stays plain.
            Bands(x - width, x + width, top, wall, depth);
            // The right side lies in shade that fades out towards the foot. The depth is held at 2
            // at most: 1.8 gives 2, not 2.25.
            Fill(Down(top, foot, Air(Math.Min(2, depth + .45f)).Faded(.42f), Air(depth).Faded(0)), p =>
                p.AddPoly([new(x + width * .12f, top - 10), new(x + width, top - 10), new(x + width, foot), new(x + width * .3f, foot), new(x + width * .16f, wall), new(x + width * .2f, top + height * .3f)], true));
        });
    }

    /// <summary>One great rounded rock on a plain.</summary>
    public void Monolith(float x, float top, float width, float height, float depth)
    {
        var (left, right, foot) = (x - width / 2, x + width / 2, top + height + 40);
        // The two middle joins lie at .2 and .78 of the width. The curve between them rises about
        // .02 of the height above top, some 6 for a rock 300 high.
        void Body(SKPathBuilder p)
        {
            p.MoveTo(left, foot);
            p.CubicTo(left + width * .04f, top + height * .5f, left + width * .07f, top + height * .12f, left + width * .2f, top + height * .05f);
            p.CubicTo(left + width * .36f, top - height * .08f, left + width * .6f, top, left + width * .78f, top + height * .06f);
            p.CubicTo(left + width * .92f, top + height * .14f, right - width * .03f, top + height * .6f, right, foot);
            p.Close();
        }
        _canvas.Save();
        using var builder = new SKPathBuilder();
        Body(builder);
        using var rock = builder.Detach();
        _canvas.ClipPath(rock, antialias: true);
        // The rectangle starts 20 above top to cover that rise, then the clip trims it to the
        // rock.
        Fill(Down(top, foot, Air(depth).Mix(new(0xE2, 0x5A, 0x34), .55f), Air(depth + .2f)), p => p.AddRect(new(left, top - 20, right, foot)));
        for (var at = left + 20; at < right; at += Pick(20, 42))
        {
            var wide = Pick(5, 13);
            // Each groove starts as a point in the upper third and widens to 1.8 times wide at the
            // foot, so 10 becomes 18. Those near the right side may run over it and are cut by the
            // clip.
            Fill(Air(depth + .5f).Faded(Pick(.12f, .3f)), p => { p.MoveTo(at, top + height * Pick(.05f, .3f)); p.QuadTo(at + wide, top + height * .6f, at + wide * 1.4f, foot); p.LineTo(at - wide * .4f, foot); p.Close(); });
        }
        _canvas.Restore();
    }

    /// <summary>A floating mountain of ice with its blue foot under water.</summary>
    public void Iceberg(float x, float y, float width, float height)
    {
        var (light, shade) = (Haze.Mix(Ink.White, .7f), Colours.Mid.Mix(Haze, .45f));
        // Y is the water line. The part under water uses the same two corners there as the ice
        // above, so the halves meet, and it fades to clear at its lowest point.
        Fill(Down(y, y + height * .5f, shade.Faded(.6f), shade.Faded(0)), p => p.AddPoly([new(x - width * .5f, y), new(x + width * .52f, y), new(x + width * .3f, y + height * .3f), new(x - width * .1f, y + height * .5f), new(x - width * .34f, y + height * .24f)], true));
        // These three corners are named because the lit body and the shaded faces share them;
        // moving one in only one polygon would open a gap.
        SKPoint peak = new(x - width * .06f, y - height), saddle = new(x + width * .16f, y - height * .56f), second = new(x + width * .28f, y - height * .68f);
        Fill(Down(peak.Y, y, light, light.Mix(shade, .35f)), p => p.AddPoly([new(x - width * .5f, y), new(x - width * .38f, y - height * .36f), new(x - width * .24f, y - height * .46f), peak, saddle, second, new(x + width * .46f, y - height * .26f), new(x + width * .52f, y)], true));
        // The shaded faces have no clip, so their corners must stay on or inside the lit body
        // painted before them.
        Fill(Down(peak.Y, y, shade, shade.Mix(Colours.Far, .3f)), p => p.AddPoly([peak, saddle, new(x + width * .12f, y), new(x - width * .02f, y), new(x + width * .02f, y - height * .4f)], true));
        Fill(shade, p => p.AddPoly([second, new(x + width * .46f, y - height * .26f), new(x + width * .52f, y), new(x + width * .34f, y), new(x + width * .36f, y - height * .3f)], true));
    }

    public void Floe(float x, float y, float width)
    {
        // The side of the floe goes first and the pale top over it. Both share the left and right
        // corners, and the top ends higher in front, which leaves a rim of about .05 of the width:
        // 5 on a floe 100 wide.
        Fill(Colours.Mid.Mix(Haze, .3f), p => p.AddPoly([new(x - width * .5f, y), new(x + width * .5f, y - 2), new(x + width * .42f, y + width * .1f), new(x - width * .36f, y + width * .11f)], true));
        Fill(Haze.Mix(Ink.White, .6f), p => p.AddPoly([new(x - width * .5f, y), new(x - width * .24f, y - width * .08f), new(x + width * .3f, y - width * .09f), new(x + width * .5f, y - 2), new(x + width * .38f, y + width * .05f), new(x - width * .36f, y + width * .06f)], true));
    }

    /// <summary>A dark wall of rock with firs on its edge, from which water can fall.</summary>
    public void Wall(float left, float right, float top, float foot, float depth)
    {
        var crown = Hills(top, 14, 2.2f, 0, 3);
        // The firs go before the rock, which then covers their sunk feet. There is one for each
        // full 26 of width: 520 gives 20, and less than 26 gives none.
        Plant(crown, Pine, (int)((right - left) / 26), 62, Air(depth + .3f), left + 20, right - 20);
        // Both sides spread by 40 on the way down, so the foot is 80 wider than the top. The forty
        // crown points between them run from left to right exactly.
        SKPoint[] body =
        [
            .. Broken(new(left - 40, foot + 20), new(left, top + 20), 7, 12),
            .. Enumerable.Range(0, 40).Select(i => left + (right - left) * i / 39).Select(at => new SKPoint(at, crown(at))),
            .. Broken(new(right, top + 20), new(right + 40, foot + 20), 7, 12),
        ];
        Clipped(body, () =>
        {
            Fill(Down(top, foot, Air(depth + .12f), Air(depth * .6f)), p => p.AddRect(new(left - 60, top - 40, right + 60, foot + 20)));
            for (var at = left - 30; at < right + 30; at += Pick(22, 48))
            {
                var (wide, from, length) = (Pick(12, 30), top + Pick(-20, 150), Pick(90, 230));
                // A streak fades to nothing at its lower end, so its differing lengths leave no
                // hard edges across the rock.
                Fill(Down(from, from + length, Air(depth + .5f).Faded(Pick(.14f, .36f)), Air(depth).Faded(0)), p => p.AddPoly([new(at, from), new(at + wide * .7f, from + 12), new(at + wide, from + length), new(at - wide * .2f, from + length)], true));
            }
            Fill(Air(depth + .45f), p =>
            {
                p.MoveTo(left - 60, top - 60);
                p.LineTo(right + 60, top - 60);
                // The dark brow hangs 12 below the crown, give or take 6 and 4 from the two waves,
                // so it is never thinner than 2 nor thicker than 22.
                for (var at = right + 60; at > left - 60; at -= 10)
                    p.LineTo(at, crown(at) + 12 + 6 * MathF.Sin(at * .17f) + 4 * MathF.Sin(at * .071f));
                p.Close();
            });
        });
    }

    /// <summary>Falling water with spray at its foot.</summary>
    public void Falls(float x, float top, float foot, float width)
    {
        var (water, half) = (Haze.Mix(Ink.White, Light == Light.Night ? .4f : .72f), width / 2);
        // Part scales only the distances from the middle line. At width 100 and part 1 the water
        // is 80 wide at the top and 116 at the foot.
        void Body(SKPathBuilder p, float part)
        {
            p.MoveTo(x - half * .8f * part, top);
            p.QuadTo(x, top - 7, x + half * .8f * part, top);
            p.CubicTo(x + half * .9f * part, top + 60, x + half * part, foot - 90, x + half * 1.16f * part, foot);
            p.LineTo(x - half * 1.16f * part, foot);
            p.CubicTo(x - half * part, foot - 90, x - half * .9f * part, top + 60, x - half * .8f * part, top);
        }
        // The glow comes first, so that it lies behind the water. Its reach of .7 of the fall,
        // measured from the middle, passes both ends by .2.
        Shine(x, (top + foot) / 2, (foot - top) * .7f, water, .22f);
        Fill(Down(top, foot, water, water.Mix(Colours.Mid, .25f), water), p => Body(p, 1));
        // One strand for every 4 of width, rounded up: a fall 10 wide gets 3.
        for (var i = 0; i < width / 4; i++)
        {
            var (at, from, length, wide) = (x + Pick(-.86f, .86f) * half, top + Pick(2, (foot - top) * .6f), Pick(60, 190), Pick(1.4f, 4));
            // A strand that would pass the foot is cut there, since there is no clip to stop it.
            Fill(Down(from, from + length, Colours.Far.Faded(0), Colours.Far.Faded(Pick(.14f, .34f)), Colours.Far.Faded(0)), p => p.AddRoundRect(new(at, from, at + wide, Math.Min(foot, from + length)), 2, 2));
        }
        using var soft = SKImageFilter.CreateBlur(9, 7);
        using var layer = new SKPaint { ImageFilter = soft };
        // The spray is gathered on a layer and blurred as a whole at Restore, so the nine circles
        // melt into one cloud.
        _canvas.SaveLayer(layer);
        for (var i = 0; i < 9; i++)
        {
            var (at, radius) = (x + Pick(-1.5f, 1.5f) * half, Pick(.2f, .5f) * width * .6f);
            Fill(water.Faded(.5f), p => p.AddCircle(at, foot - radius * .2f, radius));
        }
        _canvas.Restore();
    }

    public void Rainbow(float x, float foot, float radius)
    {
        using var soft = SKImageFilter.CreateBlur(2.5f, 2.5f);
        using var layer = new SKPaint { ImageFilter = soft, BlendMode = SKBlendMode.Screen, Color = Ink.White.Faded(.42f) };
        // The bands are blurred together and then laid on with Screen, which can only lighten what
        // is behind them; the paint's own colour sets the strength of the whole bow.
        _canvas.SaveLayer(layer);
        uint[] colours = [0xFFE0607A, 0xFFF2A35E, 0xFFF6E27A, 0xFF7FD39A, 0xFF6FB4EE, 0xFF9A86E0];
        for (var i = 0; i < colours.Length; i++)
        {
            // The circles are whole, and the gradient hides the rest: it falls to clear a tenth of
            // the radius above the foot.
            using var band = new SKPaint { IsStroke = true, StrokeWidth = 7, IsAntialias = true, Shader = Down(foot - radius, foot - radius * .1f, new SKColor(colours[i]), new SKColor(colours[i]).Faded(0)) };
            // The radius shrinks by 6 a band while the line is 7 thick, so neighbours overlap by 1
            // and no gap shows. The sixth band is 30 smaller than the first.
            _canvas.DrawCircle(x, foot, radius - i * 6, band);
        }
        _canvas.Restore();
    }
}

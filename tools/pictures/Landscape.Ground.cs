/*
 * Paints the land and water of a picture straight onto the shared canvas, with y growing
 * downwards. Hills and Peaks don't draw: they return an outline, a function from x to height,
 * which Ground, On, Grass and others then fill, clip to or plant along. Later shapes cover earlier
 * ones, so a scene has to be painted from far to near. Water copies the surface as it stands, so
 * whatever it should mirror must be painted before it. Methods that clip or move the canvas
 * restore it before they return.
 */
using SkiaSharp;

namespace Lumo.Pictures;

public sealed partial class Landscape
{
    /// <summary>A smooth random line between -1 and 1 that never repeats within a picture.</summary>
    public Func<float, float> Noise()
    {
        // The table is filled once and kept by the returned function, so the same x gives the same
        // height however often an outline is asked.
        var values = new float[256];
        for (var i = 0; i < values.Length; i++)
            values[i] = Pick(-1, 1);
        return x =>
        {
            var whole = MathF.Floor(x);
            var (i, t) = ((int)whole, x - whole);
            // The factor blends two neighbours and is flat at both ends, so no kink shows at whole
            // numbers: at x = 2.5 it is .5, halfway between values 2 and 3. The mask wraps the
            // index after 256 and also keeps negative ones in range.
            return values[i & 255] + (values[(i + 1) & 255] - values[i & 255]) * (t * t * t * (t * (t * 6 - 15) + 10));
        };
    }

    /// <summary>The outline of rolling hills: height y at each x. Slope lifts the right side.</summary>
    public Func<float, float> Hills(float y, float height, float waves = 1.6f, float slope = 0, int detail = 2)
    {
        // Made outside the returned function; inside it, every x would get a new random line. With
        // slope 50 the left edge sinks by 25 and the right edge rises by 25.
        var noise = Noise();
        return x => y - Octaves(x / Width * waves, detail, noise) * height - slope * (x / Width - .5f);
    }

    /// <summary>The outline of sharp mountains.</summary>
    public Func<float, float> Peaks(float y, float height, float waves = 2, int detail = 3)
    {
        var noise = Noise();
        // Folding the noise at zero turns each smooth crossing into a sharp summit at 1, while
        // values near -1 or 1 become valleys at -1.
        return x => y - Octaves(x / Width * waves, detail, u => 1 - 2 * MathF.Abs(noise(u))) * height;
    }

    /// <summary>
    /// Adds ever finer and weaker copies of the noise: each has 2.1 times the waves and .42 of the
    /// strength of the one before. Dividing by the summed strengths keeps the result between -1 and
    /// 1. Detail must be at least 1, or that sum is zero.
    /// </summary>
    private static float Octaves(float u, int detail, Func<float, float> noise)
    {
        float sum = 0, total = 0, part = 1;
        for (var i = 0; i < detail; i++, part *= .42f, u *= 2.1f)
        {
            // The shift lets each layer read another stretch of the noise, so their bumps don't
            // line up at x = 0.
            sum += noise(u + i * 37.7f) * part;
            total += part;
        }
        return sum / total;
    }

    /// <summary>Ground below an outline. Far ground fades into its own mist, near ground into the dark.</summary>
    public void Ground(Func<float, float> outline, float depth, float reach = 150)
    {
        var highest = Highest(outline);
        // Below depth 1.1 the foot gets a smaller depth than the top, .5 becoming .3; from there
        // on it gets a larger one, 1.5 becoming 1.85, but at most 2.
        Fill(Down(highest, highest + reach, Air(depth), Air(depth < 1.1f ? depth * .6f : Math.Min(2, depth + .35f))), p => Area(p, outline));
    }

    /// <summary>Ground below an outline in colours of its own.</summary>
    public void Ground(Func<float, float> outline, SKColor top, SKColor foot, float reach)
    {
        var highest = Highest(outline);
        Fill(Down(highest, highest + reach, top, foot), p => Area(p, outline));
    }

    /// <summary>The last dark rises before the picture's edge, with grass that only shows to those who look for it.</summary>
    public void Foreground(float y = 1160, float slope = 50)
    {
        foreach (var (drop, depth, blades) in ((float, float, float)[])[(0, 1.7f, 16), (120, 1.88f, 46)])
        {
            // The nearer rise leans the other way and more steeply, 50 becoming -70, so the two
            // outlines cross instead of running side by side.
            var line = Hills(y + drop, 34, 1.3f, drop > 0 ? -slope * 1.4f : slope);
            // Grass comes before its ground, which then covers the roots that reach 5 below the
            // line.
            Grass(line, blades, Air(depth));
            Ground(line, Air(depth), Air(2), 190);
        }
    }

    /// <summary>
    /// Highest on the picture means the smallest y. Sampling every 10 units can miss a narrow tip,
    /// which only shifts where a gradient starts, not the shape.
    /// </summary>
    private static float Highest(Func<float, float> outline)
    {
        var highest = float.MaxValue;
        for (var x = 0f; x <= Width; x += 10)
            highest = Math.Min(highest, outline(x));
        return highest;
    }

    /// <summary>
    /// Adds the closed shape between an outline and the bottom of Everything. It starts and ends 4
    /// units outside the picture, so its smoothed side edges stay out of sight.
    /// </summary>
    private static void Area(SKPathBuilder p, Func<float, float> outline)
    {
        p.MoveTo(-4, Everything.Bottom);
        for (var x = -4f; x <= Width + 4; x += 2)
            p.LineTo(x, outline(x));
        p.LineTo(Width + 4, Everything.Bottom);
        p.Close();
    }

    /// <summary>Draws only on the ground below an outline.</summary>
    public void On(Func<float, float> outline, Action draw)
    {
        _canvas.Save();
        using var builder = new SKPathBuilder();
        Area(builder, outline);
        using var path = builder.Detach();
        // The clip lasts only while draw runs; the Restore after it gives back the whole canvas.
        _canvas.ClipPath(path, antialias: true);
        draw();
        _canvas.Restore();
    }

    /// <summary>A band of mist, thickest at y.</summary>
    public void Mist(float y, float height, float strength = .4f) =>
        Fill(Down(y - height, y + height, Haze.Faded(0), Haze.Faded(strength), Haze.Faded(0)), p => p.AddRect(new(0, y - height, Width, y + height)));

    /// <summary>Still water from y down to our feet; it mirrors what is painted so far.</summary>
    public void Water(float y, float mirror = .55f, float deep = 420, float reach = 170)
    {
        var water = new SKRect(0, y, Width, Everything.Bottom);
        Fill(Down(y, y + deep, Air(.5f), Air(.95f), Air(1.9f)), p => p.AddRect(water));
        // The copy already holds the plain water, but once flipped that part lies above y, where
        // the clip cuts it off.
        using (var above = _surface.Snapshot())
        using (var blur = SKImageFilter.CreateBlur(5, 1.6f))
        using (var fade = new SKPaint { ImageFilter = blur })
        {
            _canvas.Save();
            _canvas.ClipRect(water);
            // A layer of its own lets the mask below thin out the mirror image alone; without it
            // the mask would also erase the painted picture.
            _canvas.SaveLayer();
            _canvas.Save();
            // Together with the flip this sends height h to 2 * y - h: with y = 700, something at
            // 600 appears at 800.
            _canvas.Translate(0, 2 * y);
            _canvas.Scale(1, -1);
            _canvas.DrawImage(above, Everything, new SKSamplingOptions(SKFilterMode.Linear), fade);
            // Undoes only the flip, so that the mask is drawn upright; the two later calls merge
            // the layer and then drop the clip.
            _canvas.Restore();
            // DstIn keeps the image and multiplies its opacity by the mask's: by default .55 at
            // the shore, .385 halfway, and nothing from y + reach on.
            using var mask = new SKPaint { BlendMode = SKBlendMode.DstIn, Shader = Down(y, y + reach, Ink.White.Faded(mirror), Ink.White.Faded(mirror * .7f), Ink.White.Faded(0)) };
            _canvas.DrawRect(water, mask);
            _canvas.Restore();
            _canvas.Restore();
        }
        // A tint over the mirror image, stronger towards the bottom, then a thin bright seam where
        // water and land meet.
        Fill(Down(y, y + deep, Colours.Far.Faded(.1f), Colours.Far.Faded(.45f), Colours.Bottom.Faded(.9f)), p => p.AddRect(water));
        Fill(Down(y - 1, y + 9, Haze.Faded(0), Haze.Faded(.55f), Haze.Faded(0)), p => p.AddRect(new(0, y - 1, Width, y + 9)));
        for (var i = 0; i < 44; i++)
        {
            var near = Pick(0, 1);
            // Squaring draws the ripples together near the far shore: .5 becomes .25. Nearer ones
            // are longer and thicker, but fainter.
            near *= near;
            var (x, at, length) = (Pick(0, Width), y + 8 + near * deep * .7f, Pick(30, 90) * (.5f + near * 1.6f));
            Fill(Across(x - length / 2, x + length / 2, Haze.Faded(0), Haze.Faded(Pick(.1f, .3f) * (1 - near * .75f)), Haze.Faded(0)),
                p => p.AddRoundRect(new(x - length / 2, at, x + length / 2, at + 1.6f + near * 2.4f), 2, 2));
        }
    }

    /// <summary>The sun's or moon's path of light on the water.</summary>
    public void Glitter(float x, float from, float to, float width, float strength = .8f)
    {
        // Rows of glints move apart as they come nearer, from 5 units to almost 14. Nothing is
        // drawn unless from is less than to.
        for (var y = from; y < to; y += 5 + (y - from) / (to - from) * 9)
        {
            var near = (y - from) / (to - from);
            // The upper bound is exclusive, so each row gets one to three glints.
            for (var i = _chance.Next(1, 4); i > 0; i--)
            {
                var (length, at) = (Pick(10, 46) * (.5f + near), x + Pick(-.5f, .5f) * width * (.3f + near));
                Fill(Ink.White.Mix(Colours.Sun, .6f).Faded(strength * (1 - near) * Pick(.35f, 1)),
                    p => p.AddRoundRect(new(at - length / 2, y, at + length / 2, y + 2 + near * 3), 2, 2));
            }
        }
    }

    /// <summary>A snow-covered mountain, lit from the left.</summary>
    public void Mountain(float x, float top, float width, float height, float depth, float snow = 1)
    {
        var (rock, base_) = (Air(depth), Air(depth * .35f));
        var white = Ink.White.Mix(Colours.Glow, Light is Light.Dawn or Light.Dusk ? .55f : Light == Light.Night ? .6f : .08f);
        _canvas.Save();
        _canvas.Translate(x, top);
        // From here on the mountain is one unit wide and high, with its summit at (0, 0) and its
        // foot at y = 1; all points below are in these measures.
        _canvas.Scale(width, height);
        using var builder = new SKPathBuilder();
        builder.AddPoly([new(-.5f, 1), new(-.4f, .77f), new(-.33f, .66f), new(-.27f, .6f), new(-.22f, .42f), new(-.16f, .38f), new(-.05f, .1f), new(0, 0), new(.06f, .13f), new(.12f, .25f), new(.17f, .28f), new(.3f, .6f), new(.36f, .64f), new(.5f, 1)], true);
        using var body = builder.Detach();
        // The shade and snow shapes run past the silhouette on purpose and rely on this clip to
        // trim them.
        _canvas.ClipPath(body, antialias: true);
        Fill(Down(0, 1, rock, base_), p => p.AddRect(new(-.5f, 0, .5f, 1)));
        // The side away from the light, from the summit down a broken crest.
        Fill(Down(0, 1, Colours.Far.Faded(.34f), Colours.Far.Faded(0)), p =>
            p.AddPoly([new(0, 0), new(.02f, .2f), new(-.03f, .34f), new(.04f, .5f), new(-.02f, .72f), new(.05f, 1), new(.5f, 1), new(.5f, 0)], true));
        // Snow multiplies how far down the ragged edge reaches, so .5 halves it. The row at -.05
        // stays above the summit, so that no bare rock shows there.
        Fill(Down(0, .64f * snow, white, white.Faded(.92f), white.Faded(0)), p =>
            p.AddPoly([new(-.5f, -.05f), new(0, -.05f), new(-.01f, .2f * snow), new(-.045f, .28f * snow), new(-.02f, .4f * snow), new(-.09f, .34f * snow), new(-.13f, .5f * snow), new(-.19f, .44f * snow), new(-.27f, .62f * snow), new(-.5f, .6f * snow)], true));
        Fill(white.Mix(rock, .45f).Faded(.8f), p =>
            p.AddPoly([new(0, -.05f), new(.2f, .2f * snow), new(.15f, .42f * snow), new(.1f, .3f * snow), new(.06f, .38f * snow), new(.03f, .24f * snow), new(-.01f, .2f * snow)], true));
        _canvas.Restore();
    }

    /// <summary>A headland that rises from the water at one x towards the right edge, with surf and a dark mirror image.</summary>
    public void Slope(float left, Func<float, float> outline, SKColor top, SKColor bottom, float thick = 64)
    {
        var (tip, foot) = (outline(left), outline(left) + thick);
        // Shared by the headland's lower edge and the surf, so that both follow the same curve.
        // The pen must already stand at the right edge, at foot.
        void Waterline(SKPathBuilder p) => p.CubicTo(Width - 150, foot + 4, left + 150, tip + thick * .36f, left, tip + 3);
        // The dark mirror image goes first; the headland then covers its upper part.
        Fill(Down(tip, foot + 90, Air(1.5f).Faded(.45f), Air(1.7f).Faded(0)), p =>
        {
            p.MoveTo(left, tip);
            p.LineTo(Width + 4, tip);
            p.LineTo(Width + 4, foot + 90);
            p.CubicTo(Width - 150, foot + 90, left + 150, tip + thick, left, tip);
        });
        Fill(Down(outline(Width), foot, top, bottom), p =>
        {
            p.MoveTo(left, tip + 3);
            for (var x = left; x <= Width + 4; x += 2)
                p.LineTo(x, outline(x));
            p.LineTo(Width + 4, foot);
            Waterline(p);
        });
        Line(Haze.Faded(.5f), 3, p => { p.MoveTo(Width + 4, foot); Waterline(p); });
    }

    /// <summary>Planted rows that run together at one far point.</summary>
    public void Rows(float x, float y, SKColor colour, float spread = 142)
    {
        for (var i = -13; i <= 13; i++)
        {
            // Rows lie 7 units apart at the far end and spread units apart at the near one: row 2
            // starts 14 to the right of x and, by default, ends 284 to the right.
            var (far, near) = (x + i * 7f, x + i * spread);
            Fill(Down(y, Height, colour.Mix(Haze, .45f).Faded(.36f), colour.Faded(.4f), colour.Faded(.12f)), p =>
            {
                p.MoveTo(far - 2, y);
                // Each row widens from 4 units to .54 of spread, about 77 by default.
                p.QuadTo((far + near) / 2 - spread * .2f, y + 150, near - spread * .32f, Height + Beyond);
                p.LineTo(near + spread * .22f, Height + Beyond);
                p.QuadTo((far + near) / 2 + spread * .12f, y + 150, far + 2, y);
            });
        }
    }

    /// <summary>A dune: one crest, a lit flank to the left of it and a shaded one to the right.</summary>
    public void Crest(float x, float y, float width, float height, SKColor lit, SKColor shade, SKColor foot)
    {
        var (left, right) = (x - width * .62f, x + width * .5f);
        // The lit colour fills the whole dune first. The shade then repeats the right-hand curve
        // with the same numbers, so no lit seam is left along that edge.
        Fill(Down(y, y + height * 1.7f, lit, foot), p =>
        {
            p.MoveTo(left, y + height);
            p.CubicTo(x - width * .3f, y + height * .82f, x - width * .16f, y + height * .1f, x, y);
            p.CubicTo(x + width * .1f, y + height * .2f, x + width * .3f, y + height * .85f, right, y + height);
            p.LineTo(right, Everything.Bottom);
            p.LineTo(left, Everything.Bottom);
        });
        Fill(Down(y, y + height * 1.6f, shade, foot), p =>
        {
            p.MoveTo(x, y);
            p.CubicTo(x + width * .1f, y + height * .2f, x + width * .3f, y + height * .85f, right, y + height);
            p.LineTo(right, y + height * 1.7f);
            // Leads back to the crest in a bend that swings to the left of x, which gives the
            // shadow its curved inner edge.
            p.CubicTo(x + width * .12f, y + height * 1.5f, x - width * .12f, y + height * .75f, x, y);
        });
    }

    /// <summary>A small pool that mirrors the sky.</summary>
    public void Pool(float x, float y, float half, float deep)
    {
        // A pale oval a little larger than the pool stays visible around it as a wet rim; the
        // water and two short glints follow on top.
        Fill(Ink.White.Faded(.16f), p => p.AddOval(new(x - half - 9, y - deep - 3, x + half + 9, y + deep + 4)));
        Fill(Down(y - deep, y + deep, Colours.Mid.Mix(Colours.Tile, .2f), Colours.Glow.Mix(Colours.Tile, .1f)), p => p.AddOval(new(x - half, y - deep, x + half, y + deep)));
        Fill(Ink.White.Faded(.35f), p => { p.AddRoundRect(new(x - half * .5f, y - deep * .2f, x + half * .1f, y - deep * .2f + 2.5f), 2, 2); p.AddRoundRect(new(x - half * .1f, y + deep * .3f, x + half * .45f, y + deep * .3f + 2.5f), 2, 2); });
    }

    /// <summary>A low island on still water, with its dark mirror image.</summary>
    public void Islet(float x, float y, float half, float height, float depth = 1.5f)
    {
        // The mirror image is an oval that begins above the waterline, so the island painted next
        // hides its upper part.
        Fill(Down(y, y + height, Air(depth + .2f).Faded(.5f), Air(depth).Faded(0)), p => p.AddOval(new(x - half, y - height * .5f, x + half, y + height * 1.1f)));
        Fill(Down(y - height, y, Air(depth - .25f), Air(depth + .1f)), p =>
        {
            p.MoveTo(x - half, y);
            p.CubicTo(x - half * .7f, y - height * .6f, x - half * .5f, y - height, x, y - height);
            p.CubicTo(x + half * .5f, y - height, x + half * .75f, y - height * .5f, x + half, y);
            p.QuadTo(x, y + 5, x - half, y);
        });
    }

    /// <summary>One calm volcano with snow on its summit.</summary>
    public void Cone(float x, float top, float width, float height)
    {
        // Used both to fill the cone and to clip the snow, so the snow ends exactly at the flanks.
        void Flanks(SKPathBuilder p)
        {
            p.MoveTo(x - width * .5f, top + height);
            p.CubicTo(x - width * .25f, top + height * .84f, x - width * .15f, top + height * .22f, x - width * .04f, top);
            p.QuadTo(x, top - height * .04f, x + width * .04f, top);
            p.CubicTo(x + width * .15f, top + height * .22f, x + width * .25f, top + height * .84f, x + width * .5f, top + height);
            p.Close();
        }
        Fill(Down(top, top + height, Air(.46f), Air(.12f)), Flanks);
        _canvas.Save();
        using (var builder = new SKPathBuilder())
        {
            Flanks(builder);
            using var flanks = builder.Detach();
            _canvas.ClipPath(flanks, antialias: true);
        }
        var white = Ink.White.Mix(Colours.Glow, Light == Light.Night ? .6f : .15f);
        var (unit, foot) = (width * .03f, top + height * .2f);
        // Only the zigzag lower edge, around a fifth of the way down, is meant to be seen; the top
        // and sides overshoot and are cut by the clip.
        Fill(white.Faded(.9f), p => p.AddPoly([new(x - unit * 6, top - 20), new(x + unit * 6, top - 20), new(x + unit * 6, foot + 14), new(x + unit * 3, foot - 6), new(x + unit * 2, foot + 18), new(x + unit * .9f, foot - 8), new(x, foot + 26), new(x - unit, foot - 8), new(x - unit * 2.1f, foot + 14), new(x - unit * 3, foot - 8), new(x - unit * 6, foot + 16)], true));
        _canvas.Restore();
    }

    /// <summary>A river that winds from far away to our feet, wider with every bend; it carries the sky.</summary>
    public void Stream(Func<float, float> ground, float x, float y, float swing, float width) => On(ground, () =>
    {
        // Bends of the same length crowd together towards the horizon.
        (float Middle, float Half, float At) Place(float t)
        {
            // Grows from .012 at t = 0 to 1 at t = 1, but only to about .11 at t = .5, so half of
            // the steps lie in the farthest tenth.
            var near = MathF.Pow(.012f, 1 - t);
            // The logarithm turns equal steps of t into equal turns of the sine, while the power
            // of near makes the far bends narrow. Taking away .012 lets the river start exactly at
            // y.
            return (x + MathF.Sin(MathF.Log(near) * 2.6f + 5.4f) * swing * MathF.Pow(near, .6f), 2 + width * near, y + (Everything.Bottom - y) * (near - .012f));
        }
        // Runs down the right bank and back up the left. Extra widens the bed with t squared, so
        // it adds next to nothing far away and its full amount at our feet.
        void Bed(SKPathBuilder p, float extra)
        {
            p.MoveTo(Place(0).Middle, y);
            for (var t = 0f; t <= 1; t += .01f) { var (middle, half, at) = Place(t); p.LineTo(middle + half + extra * t * t, at); }
            for (var t = 1f; t >= 0; t -= .01f) { var (middle, half, at) = Place(t); p.LineTo(middle - half - extra * t * t, at); }
            p.Close();
        }
        // The dark bed is 8 units wider on each side at the near end; the water painted over it
        // leaves that as a bank.
        Fill(Down(y, 1130, Air(.9f), Air(1.7f)), p => Bed(p, 8));
        Fill(Down(y, 1150, [Haze, Colours.Mid.Mix(Haze, .3f), Colours.Mid.Mix(Colours.Far, .6f), Air(1.7f)], [0, .2f, .55f, 1]), p => Bed(p, 0));
        for (var i = 0; i < 26; i++)
        {
            var (middle, half, at) = Place(Pick(.3f, .9f));
            // A glint starts at most .7 of the half width left of the middle and ends at most .9
            // right of it, so it stays between the banks.
            var (from, length) = (middle + Pick(-.7f, .3f) * half, half * Pick(.2f, .6f));
            Fill(Haze.Faded(.34f), p => p.AddRoundRect(new(from, at, from + length, at + 1.6f), 1, 1));
        }
    });

    /// <summary>Vines in rows over a hill.</summary>
    public void Vines(Func<float, float> hill, float depth, float gap, float length) => On(x => hill(x) + 3, () =>
    {
        // Rows lean to the right by 1.1 times their length, so they must start well outside the
        // left edge to cover the ground there.
        for (var x = -length * 1.4f; x < Width + length; x += gap)
        {
            var (top, foot) = (hill(x) - 4, hill(x) + length * 1.5f);
            Line(Air(depth).Faded(.42f), gap * .3f, p => { p.MoveTo(x, top); p.CubicTo(x + length * .14f, top + length * .5f, x + length * .5f, top + length, x + length * 1.1f, foot); });
        }
    });

    /// <summary>One step of a terraced hillside: a strip of water, and before it the green bank that holds it.</summary>
    public void Terrace(Func<float, float> line, float depth, float strip, float bright)
    {
        var light = Haze.Mix(Colours.Mid, .2f);
        // The water is painted all the way down, and the bank then covers everything but a strip,
        // whose lower edge wavers by 2.5. As both reach the bottom, steps must be painted from the
        // farthest to the nearest. Bright 1 leaves .08 of the ground colour in the water's top,
        // bright 0 leaves .82.
        Ground(line, light.Mix(Air(depth), .08f + .74f * (1 - bright)), light.Mix(Air(depth), .3f + .66f * (1 - bright)), strip * 3);
        Ground(x => line(x) + strip + 2.5f * MathF.Sin(x / 37), depth + .12f, 130);
    }

    /// <summary>Blades of grass along an outline.</summary>
    public void Grass(Func<float, float> line, float height, SKColor colour) => Fill(colour, p =>
    {
        // Uneven steps of 3 to 8 units, and a height from .35 of the full one, keep the blades
        // from looking like a comb. Each blade is a closed shape in one common path, so a single
        // fill paints them all.
        for (var x = -6f; x < Width + 6; x += Pick(3, 8))
        {
            var (y, tall, bend) = (line(x) + 5, height * Pick(.35f, 1), Pick(-.35f, .35f));
            p.MoveTo(x - 2.2f, y);
            p.QuadTo(x - 1 + bend * tall * .3f, y - tall * .6f, x + bend * tall, y - tall);
            p.QuadTo(x + 1.5f + bend * tall * .3f, y - tall * .5f, x + 2.2f, y);
            p.Close();
        }
    });

    /// <summary>Flowers over a meadow, larger and fewer towards us.</summary>
    public void Flowers(Func<float, float> hill, int count, float lowest)
    {
        SKColor[] colours = [Colours.Stroke, Pale, Colours.Tile.Mix(Ink.White, .35f), Colours.Sun];
        for (var i = 0; i < count; i++)
        {
            var x = Pick(0, Width);
            var near = Pick(0, 1);
            // Where the hill already lies below lowest, the distance counts as 0, so the flower
            // stays 10 units under the outline instead of rising above it.
            var y = hill(x) + 10 + near * Math.Max(0, lowest - hill(x));
            var size = 1.4f + 3.4f * near;
            Fill(colours[i % colours.Length].Mix(Air(1.2f), .18f + .5f * near).Faded(.9f), p => p.AddOval(new(x - size, y - size * .7f, x + size, y + size * .7f)));
        }
    }

    /// <summary>Scattered bushes on open ground, larger towards us.</summary>
    public void Scrub(Func<float, float> ground, int count, float lowest, SKColor colour)
    {
        for (var i = 0; i < count; i++)
        {
            // Distance follows the counter, so bushes are painted from far to near and the larger
            // ones overlap those behind. With a count of 4 it takes 0, .25, .5 and .75.
            var (x, near) = (Pick(0, Width), i / (float)count);
            var (y, size) = (ground(x) + 8 + near * (lowest - ground(x)), 3 + 11 * near);
            Fill(colour.Faded(.34f), p =>
            {
                p.AddOval(new(x - size, y - size * .8f, x + size, y + size * .3f));
                p.AddOval(new(x - size * 1.8f, y - size * .4f, x + size * .2f, y + size * .3f));
                p.AddOval(new(x, y - size * .5f, x + size * 1.7f, y + size * .3f));
            });
        }
    }

    /// <summary>Warm beach sand in today's light.</summary>
    public SKColor Sand => new SKColor(0xFB, 0xE6, 0xBE).Mix(Colours.Far, Light switch { Light.Night => .55f, Light.Dusk => .3f, _ => .1f });

    /// <summary>A low bank of sand in the sea.</summary>
    public void Sandbank(float x, float y, float half, float height)
    {
        // The hazy oval is 12 percent wider than the sand, which leaves a rim of shallow water
        // around the bank.
        Fill(Haze.Faded(.5f), p => p.AddOval(new(x - half * 1.12f, y - height * .35f, x + half * 1.12f, y + height * .5f)));
        Fill(Down(y - height, y, Sand, Sand.Mix(Colours.Far, .3f)), p =>
        {
            p.MoveTo(x - half, y);
            p.CubicTo(x - half * .6f, y - height * .6f, x - half * .4f, y - height, x, y - height);
            p.CubicTo(x + half * .5f, y - height, x + half * .7f, y - height * .5f, x + half, y);
            p.QuadTo(x, y + 7, x - half, y);
        });
    }
}

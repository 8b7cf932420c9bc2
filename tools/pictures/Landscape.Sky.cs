/*
 * Paints the sky and what hangs or flies in it on the shared _canvas. Sky covers the whole surface
 * with opaque colour, so it has to be called before the others here. Sun and Clouds are built from
 * Shine, Cloud and Streak, and Light decides between day and night in strength, colour and stars.
 * The thin or glowing things, such as Streak, Rays and Aurora, are drawn on a layer that is
 * blurred as one when it is restored.
 */
using SkiaSharp;

namespace Lumo.Pictures;

public sealed partial class Landscape
{
    /// <summary>Fills the picture with sky, and with stars at night.</summary>
    public void Sky(float horizon = 740)
    {
        // Each colour is an average over a stretch of sky, so that no edge shows where two blends meet.
        SKColor Plain(float t) => t < .54f ? Colours.Top.Mix(Colours.Mid, Math.Max(0, t - .04f) * 2) : t < .92f ? Colours.Mid.Mix(Colours.Glow, (t - .54f) / .38f) : Colours.Glow.Mix(Haze, (t - .92f) / .08f);
        // Averages Plain over a stretch .26 wide round t. Plain itself changes direction at .54
        // and .92, where one blend is complete and the next begins, for example (.54 - .04) * 2 =
        // 1; the average rounds off those corners.
        SKColor Soft(float t)
        {
            float red = 0, green = 0, blue = 0;
            const int samples = 11;
            for (var i = 0; i < samples; i++)
            {
                // The samples run from t - .13 to t + .13, and the sixth is t itself. Clamp
                // repeats the end colour beyond the range: at t = 0 the first six samples are all
                // Plain(0).
                var colour = Plain(Math.Clamp(t + .26f * (i / (samples - 1f) - .5f), 0, 1));
                (red, green, blue) = (red + colour.Red, green + colour.Green, blue + colour.Blue);
            }
            // An average of bytes cannot exceed 255, so the casts cannot overflow. Rounding avoids
            // a steady loss that plain casts would bring.
            return new((byte)MathF.Round(red / samples), (byte)MathF.Round(green / samples), (byte)MathF.Round(blue / samples));
        }
        const int steps = 20;
        // Soft is worked out at 21 places, from t = 0 at -Beyond to t = 1 at 60 below the horizon.
        Fill(Down(-Beyond, horizon + 60, [.. Enumerable.Range(0, steps + 1).Select(i => Soft(i / (float)steps))]), p => p.AddRect(Everything));
        if (Light == Light.Night)
            Stars(170, horizon - 60);
    }

    public void Stars(int count, float lowest)
    {
        for (var i = 0; i < count; i++)
        {
            // Multiplying two picks favours small stars: sizes run from .54 to 1.9, but the
            // largest need both picks high.
            var (x, y, size) = (Pick(0, Width), Pick(-Beyond, lowest), Pick(.6f, 1) * Pick(.9f, 1.9f));
            // Stars grow fainter towards the horizon: the factor is 1 at -Beyond and .2 at lowest,
            // so a star of .5 ends at .1. Lowest must be greater than -Beyond, or the division
            // breaks down.
            Fill(Ink.White.Faded(Pick(.25f, .85f) * (1 - .8f * (y + Beyond) / (lowest + Beyond))), p => p.AddCircle(x, y, size));
        }
    }

    /// <summary>The sun with its halo; at night the moon.</summary>
    public void Sun(float x, float y, float radius)
    {
        var moon = Light == Light.Night;
        // A wide faint halo, then a tight one, then the disc over both. A radius of 40 gives
        // reaches of 280 and 108; the moon only has a weaker wide halo.
        Shine(x, y, radius * 7, Colours.Sun, moon ? .3f : .55f);
        Shine(x, y, radius * 2.7f, Colours.Sun, .55f);
        var core = Ink.White.Mix(Colours.Sun, .3f);
        Fill(Down(y - radius, y + radius, core, core.Mix(Colours.Sun, .7f)), p => p.AddCircle(x, y, radius));
        if (!moon)
            return;
        // The moon's spots are given in shares of the radius, so they grow with it. The farthest
        // edge lies at about .64 of the radius, which keeps them on the disc without a clip.
        foreach (var (dx, dy, r) in ((float, float, float)[])[(-.34f, -.2f, .24f), (.25f, .3f, .18f), (.32f, -.36f, .12f), (-.16f, .46f, .11f)])
            Fill(Colours.Mid.Faded(.13f), p => p.AddCircle(x + dx * radius, y + dy * radius, r * radius));
    }

    /// <summary>A soft light round a place.</summary>
    public void Shine(float x, float y, float reach, SKColor colour, float strength) =>
        Fill(SKShader.CreateRadialGradient(new(x, y), reach,
            [colour.Faded(strength), colour.Faded(strength * .45f), colour.Faded(strength * .12f), colour.Faded(0)], [0, .35f, .7f, 1], SKShaderTileMode.Clamp),
            p => p.AddCircle(x, y, reach));

    /// <summary>A few clouds of one sort, heaped or thin, kept clear of each other.</summary>
    public void Clouds(float strength = 1)
    {
        // One choice for the whole sky, so heaps and thin streaks are not mixed.
        var heaped = Pick(0, 1) < .55f;
        strength *= Light == Light.Night ? .4f : 1;
        var left = Pick(0, 1) < .5f;
        // The ranges of height leave at least 80 between one row and the next, for example 290 to
        // 370.
        foreach (var y in heaped ? [Pick(200, 290), Pick(370, 470)] : (float[])[Pick(190, 260), Pick(350, 420), Pick(500, 560)])
        {
            // The side changes with each row, so neighbouring clouds are also apart sideways: one
            // centre is at most 250, the next at least 500, or the other way round.
            var x = left ? Pick(70, 250) : Pick(500, 680);
            if (heaped)
                Cloud(x, y, Pick(190, 310), .32f * strength);
            else
                Streak(x, y, Pick(300, 430), .2f * strength);
            left = !left;
        }
    }

    /// <summary>A heap of cloud whose foot melts into the sky, with a smaller heap before it.</summary>
    public void Cloud(float x, float y, float width, float strength = .3f)
    {
        var colour = Light == Light.Night ? Colours.Glow : Ink.White;
        // The full heap comes first at .7 of the strength. The smaller one goes over it, a little
        // to the left and lower, at full strength, so it seems nearer.
        foreach (var (dx, dy, part, opacity) in ((float, float, float, float)[])[(0, 0, 1, strength * .7f), (-.17f, .035f, .62f, strength)])
        {
            var (middle, foot, wide) = (x + dx * width, y + dy * width, width * part);
            var height = wide * .3f;
            // The colour is clear at the foot, which hides the flat base. All the circles go into
            // one shape, so their overlaps do not show as denser patches.
            Fill(Down(foot - height * 1.05f, foot, colour.Faded(opacity), colour.Faded(opacity * .6f), colour.Faded(0)), p =>
            {
                for (var i = 0; i < 7; i++)
                {
                    // Swell is an arch over the seven circles: about .22 at both ends and 1 for
                    // the middle one, which makes the heap high in the centre.
                    var swell = MathF.Sin((i + .5f) / 7 * MathF.PI);
                    // In shares of height, the radius is about .29 to .33 at the ends and .54 to
                    // .72 in the middle. Only the swelling part varies, so the ends stay small.
                    var radius = height * (.22f + .42f * swell * Pick(.75f, 1.2f));
                    p.AddCircle(middle + ((i + .5f) / 7 - .5f) * wide * .94f, foot - radius * .55f - height * .18f * swell, radius);
                }
                // Fills the hollows between the circles near the foot.
                p.AddRect(new(middle - wide * .4f, foot - height * .3f, middle + wide * .4f, foot));
            });
        }
    }

    /// <summary>Thin high cloud: three stacked lenses that fade to both ends.</summary>
    public void Streak(float x, float y, float width, float strength = .2f)
    {
        var colour = Light == Light.Night ? Colours.Glow : Ink.White;
        using var soft = SKImageFilter.CreateBlur(2, 2);
        using var layer = new SKPaint { ImageFilter = soft };
        _canvas.SaveLayer(layer);
        foreach (var (dx, dy, part, thick) in ((float, float, float, float)[])[(0, 0, 1, 11), (.13f, -15, .62f, 7), (-.17f, 13, .5f, 6)])
        {
            // Dx and part are shares of the width, while dy and thick are plain distances. At
            // width 400 the second lens has its middle at x + 52 and runs from x - 72 to x + 176.
            var (left, right, middle, at) = (x + dx * width - width * part / 2, x + dx * width + width * part / 2, x + dx * width, y + dy);
            Fill(Across(left, right, colour.Faded(0), colour.Faded(strength), colour.Faded(strength), colour.Faded(0)), p =>
            {
                p.MoveTo(left, at);
                // The upper curve bulges about twice as far as the lower, and both meet in points
                // at the two ends.
                p.CubicTo(middle - width * part * .2f, at - thick, middle + width * part * .15f, at - thick * 1.2f, right, at);
                p.CubicTo(middle + width * part * .1f, at + thick * .5f, middle - width * part * .2f, at + thick * .4f, left, at);
            });
        }
        _canvas.Restore();
    }

    /// <summary>Broad rays that fall from the sun through mist or leaves.</summary>
    public void Rays(float x, float y, float length, int count, float strength = .16f)
    {
        using var soft = SKImageFilter.CreateBlur(5, 5);
        using var layer = new SKPaint { ImageFilter = soft, BlendMode = SKBlendMode.Screen };
        _canvas.SaveLayer(layer);
        for (var i = 0; i < count; i++)
        {
            // Each ray has its own slot and stays within .2 to .8 of it, so rays keep their order.
            // The fan spans .16 to .84 of a half turn, and .5 points straight down. With count 0
            // the loop never runs, so nothing is divided by zero.
            var angle = MathF.PI * (.16f + .68f * (i + Pick(.2f, .8f)) / count);
            var half = Pick(.018f, .05f);
            // The light fades to clear at length, where the triangle also ends, so its far side
            // does not show.
            Fill(SKShader.CreateRadialGradient(new(x, y), length, [Colours.Sun.Faded(strength), Colours.Sun.Faded(strength * .6f), Colours.Sun.Faded(0)], SKShaderTileMode.Clamp), p =>
            {
                p.MoveTo(x, y);
                p.LineTo(x + MathF.Cos(angle - half) * length, y + MathF.Sin(angle - half) * length);
                p.LineTo(x + MathF.Cos(angle + half) * length, y + MathF.Sin(angle + half) * length);
                p.Close();
            });
        }
        _canvas.Restore();
    }

    /// <summary>Northern lights: a bright lower hem and long soft folds above it.</summary>
    public void Aurora(float y, float height, float swing, SKColor colour, float strength)
    {
        // Three separate noises, so that the course of the hem, the folds and the dark gaps do not
        // move in step.
        var (wave, fold, gaps) = (Noise(), Noise(), Noise());
        using var soft = SKImageFilter.CreateBlur(5, 3);
        using var layer = new SKPaint { ImageFilter = soft, BlendMode = SKBlendMode.Screen };
        _canvas.SaveLayer(layer);
        // Strips stand 4 apart but are 4.4 wide; the overlap hides the seams between them.
        for (var x = -12f; x < Width + 12; x += 4)
        {
            // A slow wave carries the hem and a faster one with a fifth of the swing roughens it.
            // The + 9 reads the same noise at another stretch.
            var hem = y + wave(x / Width * 1.7f) * swing + wave(x / Width * 5 + 9) * swing * .2f;
            var tall = height * (.7f + .3f * fold(x / 52));
            // A gaps value of -.9 or less puts the strip out, and .35 or more leaves it at full
            // brightness.
            var bright = strength * (.66f + .34f * fold(x / 70 + 7)) * Math.Clamp(.72f + .8f * gaps(x / Width * 2.1f), 0, 1);
            // With tall at 184 the strip is 200 long and brightest 188 down, which is 4 below the
            // hem; it then goes dark within 12. That short drop gives the sharp lower edge.
            Fill(Down(hem - tall, hem + 16, [colour.Faded(0), colour.Faded(bright * .5f), colour.Mix(Ink.White, .25f).Faded(bright), colour.Faded(0)], [0, .72f, .94f, 1]),
                p => p.AddRect(new(x, hem - tall, x + 4.4f, hem + 16)));
        }
        _canvas.Restore();
    }

    /// <summary>A small flock.</summary>
    public void Birds(float x, float y, int count, float size = 11)
    {
        for (var i = 0; i < count; i++)
        {
            var (at, up, wing) = (x + Pick(-70, 70), y + Pick(-32, 32), size * Pick(.6f, 1.1f));
            // The line's thickness follows the wing, so small birds look farther off and not
            // heavier. The two curves meet at the body, and the uneven wing tips make the bird
            // bank.
            Line(Air(1.3f).Faded(.55f), wing * .17f, p =>
            {
                p.MoveTo(at - wing, up - wing * .32f);
                p.QuadTo(at - wing * .4f, up - wing * .5f, at, up);
                p.QuadTo(at + wing * .5f, up - wing * .6f, at + wing, up - wing * .18f);
            });
        }
    }

    /// <summary>A hot-air balloon in broad stripes.</summary>
    public void Balloon(float x, float y, float size, SKColor first, SKColor second) => At(x, y, size, () =>
    {
        // Wide scales only the distances sideways, so narrower envelopes share top and mouth with
        // the full one.
        static void Envelope(SKPathBuilder p, float wide)
        {
            p.MoveTo(0, -1);
            p.CubicTo(.62f * wide, -1, .62f * wide, -.45f, .1f * wide, .02f);
            p.LineTo(-.1f * wide, .02f);
            p.CubicTo(-.62f * wide, -.45f, -.62f * wide, -1, 0, -1);
        }
        Fill(first, p => Envelope(p, 1));
        // Each narrower envelope covers the middle of the one before, which leaves stripes. The
        // order from wide to narrow is needed, and the light and shade must come after all three.
        Fill(second, p => Envelope(p, .68f));
        Fill(first, p => Envelope(p, .34f));
        Fill(Across(-.5f, .5f, Ink.White.Faded(.28f), Ink.White.Faded(0), Colours.Bottom.Faded(.3f)), p => Envelope(p, 1));
        // The ropes end at .16, just inside the basket, which starts at .15 and is painted over
        // them.
        Line(Air(1.6f), .014f, p => { p.MoveTo(-.08f, .02f); p.LineTo(-.06f, .16f); p.MoveTo(.08f, .02f); p.LineTo(.06f, .16f); });
        Fill(Air(1.6f), p => p.AddRoundRect(new(-.075f, .15f, .075f, .26f), .025f, .025f));
    });
}

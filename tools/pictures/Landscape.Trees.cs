/*
 * Draws trees and plants in two ways. Pine, Cypress and Leafy match the Tree delegate: they only
 * add an outline to a shape, and Plant calls one of them many times inside a single Fill to make a
 * wood in one colour. The others paint single plants directly with Fill and Line, stems before
 * crowns so that leaves hide the branch ends. Some of these draw in shares of their height through
 * At, with the foot near 0 and the top near -1; the rest multiply by height themselves.
 */
using SkiaSharp;

namespace Lumo.Pictures;

public sealed partial class Landscape
{
    /// <summary>Adds one tree to a shape: foot at (x, y), this high. Every outline runs clockwise, so that crowns join.</summary>
    public delegate void Tree(SKPathBuilder p, float x, float y, float height);

    /// <summary>Plants trees along an outline, in one silhouette.</summary>
    public void Plant(Func<float, float> outline, Tree tree, int count, float height, SKColor colour, float from = -20, float to = Width + 20) =>
        Fill(colour, p =>
        {
            // With a count of 0 the shape stays empty.
            for (var i = 0; i < count; i++)
            {
                // Each tree has a slot of its own but may stray .4 of a slot to either side, so
                // gaps and clumps arise. From 0 to 100 with 10 trees, the first stands between -4
                // and 14, so a tree can also fall slightly outside the range.
                var x = from + (to - from) * (i + Pick(-.4f, 1.4f)) / count;
                var tall = height * Pick(.62f, 1.2f);
                // The foot is sunk below the outline, deeper for taller trees, so that no trunk
                // hovers on a slope: at 60 high it is 2 + 4.2 = 6.2.
                tree(p, x, outline(x) + 2 + tall * .07f, tall);
            }
        });

    /// <summary>
    /// Walks the outline clockwise: from the tip down the right side, across the trunk and up the
    /// left side.
    /// </summary>
    public void Pine(SKPathBuilder p, float x, float y, float height)
    {
        const int tiers = 5;
        // Picked once for the whole tree, so both sides match.
        var half = height * Pick(.17f, .21f);
        // The half width at a tier: .392 of half at the first and all of it at the fifth.
        float Reach(int tier) => half * (.24f + .76f * tier / tiers);
        // The lower edge of a tier. On a tree 100 high the first is at y - 81.4 and the fifth at y
        // - 7, which leaves a short piece of bare trunk.
        float Level(int tier) => y - height + height * .93f * tier / tiers;
        p.MoveTo(x, y - height);
        for (var i = 1; i <= tiers; i++)
        {
            p.QuadTo(x + Reach(i) * .3f, Level(i) - height * .08f, x + Reach(i), Level(i));
            // After each branch tip the line cuts back to .42 of the reach, which makes the notch,
            // and after the last tier to .12, close to the trunk.
            p.LineTo(x + Reach(i) * (i < tiers ? .42f : .12f), Level(i) - height * .03f);
        }
        p.LineTo(x + height * .018f, y + 6);
        p.LineTo(x - height * .018f, y + 6);
        // The left side repeats the same points mirrored and in reverse order; a change to the
        // right side must be made here too.
        for (var i = tiers; i >= 1; i--)
        {
            p.LineTo(x - Reach(i) * (i < tiers ? .42f : .12f), Level(i) - height * .03f);
            p.LineTo(x - Reach(i), Level(i));
            // Ends at the notch of the tier above, which is where the next round starts. The first
            // tier has none above it, so it ends at the tip.
            p.QuadTo(x - Reach(i) * .3f, Level(i) - height * .08f, i > 1 ? x - Reach(i - 1) * .42f : x, i > 1 ? Level(i - 1) - height * .03f : y - height);
        }
        p.Close();
    }

    /// <summary>
    /// The sides bulge to about 1.1 of half, less than the control points suggest: a tree 100 high
    /// is about 19 wide. The foot goes 4 into the ground.
    /// </summary>
    public void Cypress(SKPathBuilder p, float x, float y, float height)
    {
        var half = height * .085f;
        p.MoveTo(x, y - height);
        p.CubicTo(x + half * 1.5f, y - height * .6f, x + half * 1.4f, y - height * .08f, x + half * .24f, y + 4);
        p.LineTo(x - half * .24f, y + 4);
        p.CubicTo(x - half * 1.4f, y - height * .08f, x - half * 1.5f, y - height * .6f, x, y - height);
        p.Close();
    }

    /// <summary>A round crown on a short trunk; far away, in rows, a wood.</summary>
    public void Leafy(SKPathBuilder p, float x, float y, float height)
    {
        // The trunk reaches up to half the height, while the crown starts at about .29, so its
        // upper end is hidden in the leaves.
        p.AddRect(new(x - height * .035f, y - height * .5f, x + height * .035f, y + 4));
        foreach (var (dx, dy, r) in Crown)
            p.AddCircle(x + dx * height, y + dy * height, r * height * Pick(.9f, 1.1f));
    }

    /// <summary>
    /// Circles in shares of the tree's height from its foot, with up as negative. The top one ends
    /// at .76 + .24 = 1, exactly the full height. Leafy and BigTree both use this table, so a
    /// change alters both.
    /// </summary>
    private static readonly (float X, float Y, float Radius)[] Crown =
        [(0, -.76f, .24f), (-.2f, -.62f, .2f), (.2f, -.63f, .2f), (-.1f, -.48f, .19f), (.12f, -.48f, .19f), (-.29f, -.5f, .13f), (.3f, -.5f, .13f)];

    /// <summary>A full round tree in three tones, lit from above left.</summary>
    public void BigTree(float x, float y, float height, SKColor light, SKColor shade, SKColor trunk)
    {
        Fill(trunk, p =>
        {
            p.MoveTo(x - height * .022f, y - height * .6f);
            p.LineTo(x + height * .03f, y - height * .6f);
            p.QuadTo(x + height * .03f, y - height * .1f, x + height * .075f, y + 4);
            p.LineTo(x - height * .065f, y + 4);
            p.QuadTo(x - height * .02f, y - height * .1f, x - height * .022f, y - height * .6f);
        });
        // Two boughs that start inside the trunk and end inside the crown, which is painted later
        // and covers their ends.
        Line(trunk, height * .024f, p =>
        {
            p.MoveTo(x, y - height * .3f);
            p.QuadTo(x + height * .08f, y - height * .42f, x + height * .2f, y - height * .5f);
            p.MoveTo(x, y - height * .26f);
            p.QuadTo(x - height * .09f, y - height * .36f, x - height * .2f, y - height * .48f);
        });
        // Each lighter pass is smaller and moved left and up, so the darker ones stay visible at
        // the lower right. At height 100 the last moves 7 left and 8.4 up, and its top circle
        // shrinks from about 25.9 to 15.6.
        foreach (var (shift, part, colour) in ((float, float, SKColor)[])[(0, 1, shade), (-.028f, .88f, shade.Mix(light, .55f)), (-.07f, .6f, light)])
            Fill(colour, p =>
            {
                foreach (var (dx, dy, r) in Crown)
                    p.AddCircle(x + (dx + shift) * height, y + (dy + shift * 1.2f) * height, r * part * height * 1.08f);
            });
    }

    /// <summary>
    /// Lean moves the top sideways, as a share of the height, while the foot stays in place. Trunk
    /// and fronds form one shape, and parts running in opposite directions could cancel where they
    /// overlap and leave holes.
    /// </summary>
    public void Palm(float x, float y, float height, float lean, SKColor colour) => At(x, y, height, () => Fill(colour, p =>
    {
        p.MoveTo(lean - .01f, -1);
        p.LineTo(lean + .012f, -1);
        p.QuadTo(lean * .15f + .022f, -.55f, .032f, .05f);
        p.LineTo(-.028f, .05f);
        p.QuadTo(lean * .15f - .014f, -.55f, lean - .01f, -1);
        var i = 0;
        foreach (var angle in (float[])[-2.95f, -2.45f, -1.95f, -1.3f, -.75f, -.22f, .2f])
        {
            // The remainder goes 0, 1, 2 and round again, so the lengths repeat as .4, .45, .5 and
            // neighbouring fronds differ.
            var length = .4f + .05f * (i++ * 7 % 3);
            // The tip: height is pressed to .52 and then lowered by .3 of the length, so that the
            // fronds hang.
            var (ex, ey) = (lean + MathF.Cos(angle) * length, -1 + MathF.Sin(angle) * length * .52f + length * .3f);
            var (mx, my) = (lean + MathF.Cos(angle) * length * .55f, -1 + MathF.Sin(angle) * length * .62f - length * .1f);
            var right = ex > lean;
            // Fronds to the right run out along their upper edge, those to the left along the lower: clockwise both.
            p.MoveTo(lean, -1);
            // The curves out and back share mx but bend at different heights, .23 of the length
            // apart, which gives the frond its breadth.
            p.QuadTo(mx, my + length * (right ? -.1f : .13f), ex, ey);
            p.QuadTo(mx, my + length * (right ? .13f : -.1f), lean, -.985f);
            p.Close();
        }
    }));

    /// <summary>The flat-topped tree of the savanna.</summary>
    public void Acacia(float x, float y, float height, SKColor colour) => At(x, y, height, () =>
    {
        // Both main limbs end inside the outer ovals of the crown, and the thinner twigs below
        // inside the middle one.
        Line(colour, .045f, p => { p.MoveTo(0, .03f); p.QuadTo(.02f, -.3f, -.05f, -.48f); p.QuadTo(-.14f, -.66f, -.34f, -.78f); p.MoveTo(-.03f, -.42f); p.QuadTo(.1f, -.64f, .32f, -.8f); });
        Line(colour, .026f, p => { p.MoveTo(-.08f, -.56f); p.QuadTo(-.06f, -.72f, -.02f, -.86f); p.MoveTo(.14f, -.66f); p.LineTo(.12f, -.86f); });
        Fill(colour, p =>
        {
            // The crown spans -.64 to .66 and is thus about 1.3 times as wide as the tree is high.
            foreach (var (dx, dy, wide, high) in ((float, float, float, float)[])[(0, -.9f, .5f, .08f), (-.34f, -.82f, .3f, .06f), (.36f, -.84f, .3f, .06f), (.06f, -.97f, .3f, .06f)])
                p.AddOval(new(dx - wide, dy - high, dx + wide, dy + high));
        });
    });

    /// <summary>A blossoming tree: dark stem, light clouds of flowers.</summary>
    public void Cherry(float x, float y, float height, SKColor light, SKColor shade, SKColor trunk)
    {
        Line(trunk, height * .085f, p => { p.MoveTo(x, y + 4); p.QuadTo(x + height * .07f, y - height * .3f, x, y - height * .62f); });
        Line(trunk, height * .045f, p => { p.MoveTo(x + height * .02f, y - height * .34f); p.LineTo(x + height * .25f, y - height * .66f); p.MoveTo(x + height * .03f, y - height * .26f); p.LineTo(x - height * .25f, y - height * .6f); });
        // Three passes from dark to light, each moved further left and up with smaller circles.
        // The flowers rise to about 1.29 of height, so the tree stands taller than the number
        // passed in.
        foreach (var (dx, dy, part, colour) in ((float, float, float, SKColor)[])[(0, 0, 1, shade), (-.03f, -.04f, .9f, shade.Mix(light, .6f)), (-.06f, -.1f, .62f, light)])
            Fill(colour, p =>
            {
                foreach (var (cx, cy, r) in ((float, float, float)[])[(0, -.98f, .3f), (-.3f, -.8f, .27f), (.3f, -.82f, .27f), (-.14f, -.72f, .28f), (.15f, -.7f, .28f), (-.46f, -.66f, .17f), (.47f, -.68f, .17f)])
                    p.AddCircle(x + (cx + dx) * height, y + (cy + dy) * height, r * part * height);
            });
    }

    /// <summary>Reeds or tall grass from the picture's foot or a shore.</summary>
    public void Reeds(float x, float y, float height, int count, float spread, SKColor colour)
    {
        for (var i = 0; i < count; i++)
        {
            // Bend is a share of the stem's own length: at .2 a stem 100 tall ends 20 to the side.
            var (at, tall, bend) = (x + Pick(-spread, spread), height * Pick(.5f, 1), Pick(-.25f, .25f));
            Line(colour, 2.4f, p => { p.MoveTo(at, y + 8); p.QuadTo(at, y - tall * .6f, at + bend * tall, y - tall); });
            // The first stem and each third one after it carry a thick head that goes on from the
            // tip; 7 stems give 3 heads.
            if (i % 3 == 0)
                Line(colour, 6, p => { p.MoveTo(at + bend * tall, y - tall); p.LineTo(at + bend * tall * 1.08f, y - tall - 16); });
        }
    }

    /// <summary>
    /// The arms start on the stem's middle line, so the joints are hidden in its thickness. They
    /// branch off at different heights, which keeps the plant uneven.
    /// </summary>
    public void Cactus(float x, float y, float height, SKColor colour) => At(x, y, height, () => Line(colour, .13f, p =>
    {
        p.MoveTo(0, 0); p.LineTo(0, -.94f);
        p.MoveTo(0, -.34f); p.QuadTo(-.26f, -.34f, -.26f, -.48f); p.LineTo(-.26f, -.68f);
        p.MoveTo(0, -.46f); p.QuadTo(.24f, -.46f, .24f, -.58f); p.LineTo(.24f, -.82f);
    }));

    /// <summary>A pine of the south: bare stem, flat round crown.</summary>
    public void Umbrella(float x, float y, float height, SKColor colour) => At(x, y, height, () =>
    {
        Line(colour, .035f, p => { p.MoveTo(0, .03f); p.QuadTo(.03f, -.4f, 0, -.74f); p.MoveTo(.01f, -.56f); p.LineTo(-.16f, -.74f); p.MoveTo(.01f, -.52f); p.LineTo(.18f, -.74f); });
        Fill(colour, p => { foreach (var (dx, dy, wide, high) in ((float, float, float, float)[])[(0, -.84f, .34f, .12f), (-.2f, -.78f, .17f, .08f), (.2f, -.78f, .17f, .08f), (.02f, -.91f, .22f, .09f)]) p.AddOval(new(dx - wide, dy - high, dx + wide, dy + high)); });
        // The light patch lies on the upper left of the crown and must come after it.
        Fill(colour.Mix(Colours.Glow, .2f), p => p.AddOval(new(-.24f, -.98f, .14f, -.86f)));
    });

    public void Baobab(float x, float y, float height, SKColor colour) => At(x, y, height, () =>
    {
        Fill(colour, p => { p.MoveTo(-.16f, .03f); p.CubicTo(-.1f, -.2f, -.14f, -.4f, -.08f, -.62f); p.LineTo(.09f, -.62f); p.CubicTo(.15f, -.4f, .1f, -.2f, .17f, .03f); p.Close(); });
        // The boughs start at -.58, below the trunk's upper edge at -.62, and are drawn together
        // there, since their feet use only .14 of the sideways distance.
        Line(colour, .04f, p => { foreach (var (dx, dy) in ((float, float)[])[(-.4f, -.76f), (-.24f, -.9f), (-.02f, -.94f), (.22f, -.92f), (.42f, -.78f)]) { p.MoveTo(dx * .14f, -.58f); p.QuadTo(dx * .4f, -.72f, dx, dy); } });
        // One oval for each bough, in the same order and just beyond its tip; the two lists have
        // to be changed together.
        Fill(colour, p => { foreach (var (dx, dy) in ((float, float)[])[(-.42f, -.8f), (-.25f, -.94f), (-.02f, -.98f), (.23f, -.95f), (.43f, -.82f)]) p.AddOval(new(dx - .13f, dy - .05f, dx + .13f, dy + .05f)); });
    });

    public void Birch(float x, float y, float height)
    {
        var (bark, leaves) = (Pale, Air(.75f).Mix(Colours.Stroke, .45f));
        Line(bark, height * .045f, p => { p.MoveTo(x, y + 4); p.QuadTo(x + height * .03f, y - height * .5f, x - height * .01f, y - height * .94f); });
        // Seven dark marks on the bark, from .06 to .66 of the height: at 100 high they lie 6, 16
        // and so on up to 66 above the foot.
        for (var i = 0; i < 7; i++)
        {
            var at = y - height * (.06f + i * .1f);
            Line(Air(1.8f).Faded(.7f), 1.6f, p => { p.MoveTo(x - height * .014f, at); p.LineTo(x + height * .01f, at + 1); });
        }
        // The darker leaves go first, moved right and down at full size. The lighter ones follow,
        // moved left and up at .82, so a dark rim stays at the lower right.
        foreach (var (shift, colour) in ((float, SKColor)[])[(.02f, leaves.Mix(Air(1.3f), .4f)), (-.02f, leaves)])
            Fill(colour, p =>
            {
                foreach (var (dx, dy, r) in ((float, float, float)[])[(0, -.96f, .09f), (-.09f, -.84f, .1f), (.1f, -.82f, .1f), (-.13f, -.68f, .1f), (.13f, -.66f, .1f), (0, -.74f, .12f), (-.06f, -.54f, .08f), (.09f, -.52f, .07f)])
                    p.AddCircle(x + (dx + shift) * height, y + (dy + shift) * height, r * height * (shift < 0 ? .82f : 1));
            });
    }
}

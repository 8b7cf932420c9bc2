/*
 * Draws buildings and other built things straight onto a canvas from coordinates given by the
 * caller. Y grows downwards, so y is normally a foot or base line and heights are subtracted from
 * it. Shapes are layered: a later Fill or Line covers an earlier one, which makes the order of
 * calls part of the picture. Simple pieces such as House, Tower, Spire, Dome, Posts, Panes and
 * Cable are combined into larger ones such as Church, Mill and StiltHut. Lamps, Light and the
 * shared colours decide how a thing looks by day or night, and Pick varies Blocks and Cube.
 */
using SkiaSharp;

namespace Lumo.Pictures;

public sealed partial class Landscape
{
    /// <summary>The colour of a window: lit in the evening, dark by day.</summary>
    private SKColor Window => Lamps ? Ink.Lamp : Air(1.4f).Faded(.75f);

    /// <summary>A house with its foot at (x, y) in the middle; gabled ones show their narrow side.</summary>
    public void House(float x, float y, float width, float height, SKColor wall, SKColor roof, bool gable = false)
    {
        // The walls span width around x, and the eaves lie above the foot because y shrinks
        // upwards.
        var (left, right, eaves) = (x - width / 2, x + width / 2, y - height);
        // Roof height above the eaves. A gable depends on width only, while a long roof is also
        // held down by the wall height: width 100 and height 60 give 52 for a gable, otherwise the
        // smaller of 42 and 40.
        var pitch = gable ? width * .52f : Math.Min(height * .7f, width * .4f);
        // The glow goes down before the walls, so they cover its middle and it shows only around
        // the house.
        if (Lamps)
            Shine(x, y - height / 2, width * 1.3f, Ink.Lamp, .3f);
        // Wall and gable triangle share one path. The wall runs 5 below the foot so that no gap
        // opens over uneven ground, and the triangle dips 1 into the wall to hide the seam.
        Fill(wall, p =>
        {
            p.AddRect(new(left, eaves, right, y + 5));
            if (gable)
                p.AddPoly([new(x, eaves - pitch), new(right, eaves + 1), new(left, eaves + 1)], true);
        });
        // The side away from the light.
        Fill(Air(1.2f).Faded(.16f), p => p.AddRect(new(x + width * .12f, eaves, right, y + 5)));
        if (gable)
            Line(roof, Math.Max(3, width * .09f), p => { p.MoveTo(left - width * .1f, eaves + width * .1f); p.LineTo(x, eaves - pitch); p.LineTo(right + width * .1f, eaves + width * .1f); });
        else
            Fill(roof, p => p.AddPoly([new(left + width * .17f, eaves - pitch), new(right - width * .17f, eaves - pitch), new(right + width * .1f, eaves + 2), new(left - width * .1f, eaves + 2)], true));
        // One column for each full 20 of width, but at least one, so a narrow hut still gets a
        // window.
        var count = Math.Max(1, (int)(width / 20));
        // A pane takes at most 40% of its column and 34% of the wall height. It must stay above
        // zero, because the row step below is a multiple of it.
        var pane = Math.Min(width / count * .4f, height * .34f);
        // Rows go down until a pane would come within 3 of the foot. For width 100, height 60 and
        // y 0 the pane is 8 and the rows start at -46.8 and -29.2; the next, at -11.6, would reach
        // -2 and is dropped. A low wall may get none.
        for (var row = eaves + height * .22f; row + pane * 1.2f < y - 3; row += pane * 2.2f)
            for (var i = 0; i < count; i++)
            {
                // The half centres each pane in its column: with five columns on a width of 100
                // they lie at 10, 30, 50, 70 and 90 from the left.
                var at = left + width * (i + .5f) / count;
                Fill(Window, p => p.AddRoundRect(new(at - pane / 2, row, at + pane / 2, row + pane * 1.25f), 1.5f, 1.5f));
            }
    }

    /// <summary>A tower that narrows upwards a little.</summary>
    public void Tower(float x, float y, float width, float height, SKColor wall, float taper = .1f) => Fill(wall, p =>
        p.AddPoly([new(x - width * (.5f - taper), y - height), new(x + width * (.5f - taper), y - height), new(x + width / 2, y + 5), new(x - width / 2, y + 5)], true));

    /// <summary>
    /// Here y is the base of the triangle, not the ground, so a caller passes the top of whatever
    /// carries it.
    /// </summary>
    public void Spire(float x, float y, float width, float height, SKColor roof) =>
        Fill(roof, p => p.AddPoly([new(x, y - height), new(x + width / 2, y), new(x - width / 2, y)], true));

    /// <summary>
    /// Here y is the base line, and the tip stands .78 of the width above it.
    /// </summary>
    public void Dome(float x, float y, float width, SKColor roof) => Fill(roof, p =>
    {
        p.MoveTo(x - width / 2, y);
        // The first handle lies slightly outside the base, so the dome swells before it closes in.
        // The second climbs at a slant to the tip, and with the mirrored curve below this makes a
        // point instead of a round crown.
        p.CubicTo(x - width * .52f, y - width * .5f, x - width * .16f, y - width * .62f, x, y - width * .78f);
        p.CubicTo(x + width * .16f, y - width * .62f, x + width * .52f, y - width * .5f, x + width / 2, y);
        p.Close();
    });

    /// <summary>A church: nave to the right of its tower.</summary>
    public void Church(float x, float y, float size, SKColor wall, SKColor roof)
    {
        // The nave reaches from .12 to .92 of size right of x, while the tower ends at .15. The
        // tower, drawn next, covers that overlap and leaves no gap between them.
        House(x + size * .52f, y, size * .8f, size * .4f, wall, roof);
        // A taper of 0 keeps the tower as wide at the top as at the foot, which the straight
        // shadow strip on its right side relies on.
        Tower(x, y, size * .3f, size * .86f, wall, 0);
        Fill(Air(1.2f).Faded(.16f), p => p.AddRect(new(x + size * .03f, y - size * .86f, x + size * .15f, y)));
        // The spire starts .02 of size below the tower's top, so the two overlap, and it is wider
        // than the tower to form eaves.
        Spire(x, y - size * .84f, size * .38f, size * .56f, roof);
        Fill(Window, p => p.AddRoundRect(new(x - size * .05f, y - size * .7f, x + size * .05f, y - size * .52f), size * .05f, size * .05f));
    }

    /// <summary>A striped lighthouse; its lamp shines, at night with a beam.</summary>
    public void Lighthouse(float x, float y, float height)
    {
        // half is the half width at the foot; lamp is the height from which the glow and the beams
        // start.
        var (half, lamp) = (height * .135f, y - height * .87f);
        Shine(x, lamp, height * 1.1f, Ink.Lamp, .5f);
        // One beam to each side, fading to nothing 420 away and tilted a little upwards. They are
        // drawn before the tower so that it covers their roots.
        if (Light == Light.Night)
            foreach (var side in (float[])[-1, 1])
                Fill(Across(x, x + side * 420, Ink.Lamp.Faded(.5f), Ink.Lamp.Faded(0)), p =>
                    p.AddPoly([new(x, lamp - 3), new(x + side * 420, lamp - 62), new(x + side * 420, lamp + 26), new(x, lamp + 3)], true));
        // Half width of the shaft at a part of its height, 0 at the foot and 1 at the top. For
        // height 100 it falls from 13.5 to 8.64.
        float Half(float part) => half * (1 - .36f * part);
        // Fills the shaft between two such parts, taking its edges from Half, so every stripe
        // follows the slope of the tower. One unit of part is .8 of the height.
        void Band(float from, float to, SKColor colour) => Fill(colour, p => p.AddPoly(
            [new(x - Half(to), y - height * .8f * to), new(x + Half(to), y - height * .8f * to), new(x + Half(from), y - height * .8f * from), new(x - Half(from), y - height * .8f * from)], true));
        // The whole shaft comes first and the stripes go over it. The start at -.05 sinks it .04
        // of the height below the foot.
        Band(-.05f, 1, Pale);
        Band(.18f, .36f, Colours.Stroke.Mix(Colours.Far, Light == Light.Night ? .4f : .05f));
        Band(.56f, .74f, Colours.Stroke.Mix(Colours.Far, Light == Light.Night ? .4f : .05f));
        Fill(Air(1.2f).Faded(.2f), p => p.AddPoly([new(x + 2, y - height * .8f), new(x + Half(1), y - height * .8f), new(x + half, y + 4), new(x + 3, y + 4)], true));
        // The lantern room is drawn before the gallery and the dome, which cover its lower and
        // upper edges.
        Fill(Ink.Lamp.Mix(Ink.White, .4f), p => p.AddRect(new(x - height * .06f, y - height * .94f, x + height * .06f, y - height * .8f)));
        Fill(Air(1.9f), p => { p.AddRect(new(x - height * .12f, y - height * .83f, x + height * .12f, y - height * .79f)); });
        Dome(x, y - height * .93f, height * .2f, Air(1.9f));
    }

    /// <summary>A windmill with four sails.</summary>
    public void Windmill(float x, float y, float height, SKColor wall, SKColor roof)
    {
        Tower(x, y, height * .4f, height * .7f, wall, .14f);
        // The right edge of this shadow follows the tower: its half width at the top is .4 * (.5 -
        // .14) = .144 of the height, and .2 at the foot. Change it together with the tower's width
        // or taper.
        Fill(Air(1.2f).Faded(.18f), p => p.AddPoly([new(x + height * .03f, y - height * .7f), new(x + height * .145f, y - height * .7f), new(x + height * .2f, y + 4), new(x + height * .05f, y + 4)], true));
        Dome(x, y - height * .69f, height * .33f, roof);
        Fill(Window, p => p.AddRoundRect(new(x - height * .05f, y - height * .5f, x + height * .03f, y - height * .38f), 2, 2));
        // The hub sits just above the tower's top, in front of the cap. An arm is shorter than the
        // hub is high, so no sail reaches the ground.
        var (hub, arm) = (y - height * .74f, height * .52f);
        for (var i = 0; i < 4; i++)
        {
            // Each sail is drawn upright in its own coordinates with the hub at (0, 0). Without
            // Save and Restore the shifts and turns of the four passes would add up.
            _canvas.Save();
            _canvas.Translate(x, hub);
            // The sails stand at 24, 114, 204 and 294 degrees, a cross that is slightly turned.
            _canvas.RotateDegrees(24 + 90 * i);
            Line(Air(1.5f), height * .02f, p => { p.MoveTo(0, 0); p.LineTo(0, -arm); });
            Fill(Pale, p => p.AddRect(new(height * .012f, -arm, height * .11f, -arm * .22f)));
            Line(Air(1.3f).Faded(.6f), height * .01f, p =>
            {
                // The cloth covers .22 to 1 of the arm, and .78 / 5 = .156, so the four bars split
                // it into five equal fields.
                for (var step = 1; step < 5; step++) { p.MoveTo(0, -arm * (.22f + .156f * step)); p.LineTo(height * .11f, -arm * (.22f + .156f * step)); }
            });
            _canvas.Restore();
        }
    }

    /// <summary>Roofs over roofs, each wider than the one above.</summary>
    public void Pagoda(float x, float y, float height, int floors, SKColor wall, SKColor roof)
    {
        // The floors share the lower .8 of the height and the rest is left for the spike. floors
        // must be at least one.
        var storey = height * .8f / floors;
        for (var i = 0; i < floors; i++)
        {
            // Goes from the ground up, each floor .028 of the height narrower per side. For height
            // 100 and four floors a storey is 20 and half runs 25, 22.2, 19.4, 16.6. It stays
            // positive for up to nine floors.
            var (foot, half) = (y - storey * i, height * (.25f - .028f * i));
            Fill(wall, p => p.AddRect(new(x - half * .62f, foot - storey * .64f, x + half * .62f, foot + 4)));
            for (var pane = -1; pane <= 1; pane++)
                Fill(Window, p => p.AddRect(new(x + pane * half * .36f - half * .1f, foot - storey * .46f, x + pane * half * .36f + half * .1f, foot - storey * .1f)));
            Fill(roof, p =>
            {
                // The roof's top lies slightly above the next floor's foot, and that floor's wall
                // is painted over it in the next pass, so the storeys join without a gap.
                var (edge, top) = (foot - storey * .56f, foot - storey * 1.02f);
                p.MoveTo(x - half * .5f, top);
                p.LineTo(x + half * .5f, top);
                // The curve sags inwards and then runs out to a tip beyond the wall, which gives
                // the eaves their upward sweep; the last two curves mirror it on the left.
                p.QuadTo(x + half * .7f, edge - storey * .12f, x + half * 1.16f, edge - storey * .1f);
                p.QuadTo(x + half * .9f, edge + storey * .05f, x, edge + storey * .03f);
                p.QuadTo(x - half * .9f, edge + storey * .05f, x - half * 1.16f, edge - storey * .1f);
                p.QuadTo(x - half * .7f, edge - storey * .12f, x - half * .5f, top);
            });
        }
        // The spike starts where the top storey ends, at .8 of the height, and goes up to the full
        // height.
        Line(roof, height * .018f, p => { p.MoveTo(x, y - storey * floors); p.LineTo(x, y - height); });
    }

    /// <summary>An arched bridge from shore to shore; its arches are open.</summary>
    public void StoneBridge(float left, float right, float y, float height, int arches, SKColor stone)
    {
        using var deck = new SKPathBuilder();
        deck.MoveTo(left, y - height * .72f);
        // A quadratic curve passes halfway between its ends and its handle at the middle, so the
        // deck peaks at (.72 + 1.3) / 2 = 1.01 of height, not at 1.3.
        deck.QuadTo((left + right) / 2, y - height * 1.3f, right, y - height * .72f);
        deck.LineTo(right, y);
        deck.LineTo(left, y);
        deck.Close();
        using var holes = new SKPathBuilder();
        var span = (right - left) / arches;
        for (var i = 0; i < arches; i++)
        {
            var middle = left + span * (i + .5f);
            // Arches rise towards the middle, as the deck does. With three of them the sine is .5,
            // 1 and .5, giving .72, .82 and .72 of height, each below the deck above it.
            var rise = height * (.62f + .2f * MathF.Sin((i + .5f) / arches * MathF.PI));
            // The oval is centred on the base line, so only its upper half cuts into the deck. It
            // takes .76 of the span and leaves the rest as pier.
            holes.AddOval(new(middle - span * .38f, y - rise, middle + span * .38f, y + rise));
        }
        using var solid = deck.Detach();
        using var open = holes.Detach();
        // The holes are cut out of the shape, not painted over it, so whatever was drawn earlier
        // stays visible through the arches.
        using var bridge = solid.Op(open, SKPathOp.Difference);
        using var paint = new SKPaint { Color = stone, IsAntialias = true };
        _canvas.DrawPath(bridge, paint);
        // Repeats the curve of the deck's upper edge to lighten it, so both must change together.
        Line(stone.Mix(Ink.White, .25f), 3, p => { p.MoveTo(left, y - height * .72f); p.QuadTo((left + right) / 2, y - height * 1.3f, right, y - height * .72f); });
    }

    public void Tent(float x, float y, float size, SKColor cloth)
    {
        if (Lamps)
            Shine(x, y - size * .3f, size * 2.2f, Ink.Lamp, .55f);
        Fill(cloth, p => p.AddPoly([new(x, y - size * .8f), new(x + size * .7f, y + 2), new(x - size * .7f, y + 2)], true));
        // The entrance is left of the middle at the ground and narrows towards the top. It glows
        // when lamps are on; otherwise it takes a tone mixed from the cloth.
        Fill(Lamps ? Ink.Lamp : cloth.Mix(Colours.Bottom, .5f), p => p.AddPoly([new(x - size * .06f, y - size * .74f), new(x + size * .16f, y + 2), new(x - size * .26f, y + 2)], true));
    }

    /// <summary>Four crossed posts, to stand something on.</summary>
    public void Posts(float x, float y, float half, float height)
    {
        Line(Air(1.7f), Math.Max(2.5f, half * .12f), p =>
        {
            p.MoveTo(x - half, y + 4); p.LineTo(x - half * .7f, y - height);
            p.MoveTo(x + half, y + 4); p.LineTo(x + half * .7f, y - height);
            p.MoveTo(x - half * .3f, y + 4); p.LineTo(x - half * .25f, y - height);
            p.MoveTo(x + half * .3f, y + 4); p.LineTo(x + half * .25f, y - height);
        });
        // Only posts taller than their full spread get cross braces. StiltHut's, with half .4 and
        // height .34 of its size, stay without. The brace ends are chosen to meet the leaning
        // outer posts.
        if (height > half * 2)
            Line(Air(1.7f), Math.Max(1.5f, half * .07f), p =>
            {
                p.MoveTo(x - half * .95f, y - height * .1f); p.LineTo(x + half * .8f, y - height * .62f);
                p.MoveTo(x + half * .95f, y - height * .1f); p.LineTo(x - half * .8f, y - height * .62f);
            });
    }

    /// <summary>A row of city blocks with some of their windows lit.</summary>
    public void Blocks(float y, float lowest, float highest, float narrowest, float widest, SKColor colour, float windows)
    {
        // Starts and ends outside the picture so that no gap shows at its sides. The step is at
        // the end of the body, because it depends on the width picked for this block.
        for (var x = -20f; x < Width + 20;)
        {
            var (width, rise, kind) = (Pick(narrowest, widest), Pick(0, 1), Pick(0, 1));
            // Squaring rise favours low blocks: with lowest 60 and highest 200, a rise of .5 gives
            // a height of 95 and not 130.
            var top = y - lowest - rise * rise * (highest - lowest);
            // The shading runs over the greatest possible height for each block, so blocks of
            // different heights have the same tone at the same level.
            Fill(Down(y - highest, y, colour, colour.Mix(Colours.Glow, .22f)), p =>
            {
                // kind selects the top: pointed below .16, round below .3, otherwise flat. Flat
                // ones get a mast above .82 or a box on the roof above .6.
                if (kind < .16f)
                    p.AddPoly([new(x + width / 2, top - 16), new(x + width, top + 18), new(x + width, y + 4), new(x, y + 4), new(x, top + 18)], true);
                else if (kind < .3f)
                {
                    p.AddRect(new(x, top + width / 2, x + width, y + 4));
                    p.AddCircle(x + width / 2, top + width / 2, width / 2);
                }
                else
                {
                    p.AddRoundRect(new(x, top, x + width, y + 4), 5, 5);
                    if (kind > .82f)
                        p.AddRect(new(x + width / 2 - 1.5f, top - 34, x + width / 2 + 1.5f, top + 2));
                    else if (kind > .6f)
                        p.AddRect(new(x + width * .2f, top - 12, x + width * .56f, top + 2));
                }
            });
            // Windows keep clear of roof, ground and side walls: a block 50 wide has columns at 9
            // and 24 only. With windows at 0 the loop ends at once and makes no Pick calls.
            for (var row = top + 28; windows > 0 && row < y - 16; row += 18)
                for (var at = x + 9; at < x + width - 13; at += 15)
                    if (Pick(0, 1) < windows)
                        Fill(Ink.Lamp.Faded(Pick(.3f, .9f)), p => p.AddRoundRect(new(at, row, at + 7, row + 9), 1.5f, 1.5f));
            x += width + (Pick(0, 1) < .3f ? 8 : 2);
        }
    }

    /// <summary>A television tower.</summary>
    public void Needle(float x, float y, float height, SKColor colour)
    {
        // A taper of .34 leaves .16 of the width on each side at the top, so the shaft becomes a
        // thin stem.
        Tower(x, y, height * .1f, height * .78f, colour, .34f);
        Fill(colour.Mix(Pale, .3f), p => { p.AddOval(new(x - height * .085f, y - height * .74f, x + height * .085f, y - height * .66f)); p.AddOval(new(x - height * .05f, y - height * .79f, x + height * .05f, y - height * .73f)); });
        Line(colour, 3, p => { p.MoveTo(x, y - height * .76f); p.LineTo(x, y - height); });
    }

    /// <summary>A fairground wheel with coloured cabins.</summary>
    public void BigWheel(float x, float y, float radius, SKColor steel, SKColor cabin)
    {
        // The hub stands 1.16 radii above the foot. The lowest cabins end about 1.115 radii below
        // it, so they stay off the ground.
        var hub = y - radius * 1.16f;
        if (Lamps)
            Shine(x, hub, radius * 1.7f, Ink.Lamp, .22f);
        Line(steel, radius * .045f, p => { p.MoveTo(x, hub); p.LineTo(x - radius * .5f, y + 4); p.MoveTo(x, hub); p.LineTo(x + radius * .5f, y + 4); });
        Line(steel, radius * .035f, p => { p.AddCircle(x, hub, radius); });
        Line(steel, radius * .02f, p => { p.AddCircle(x, hub, radius * .86f); });
        for (var i = 0; i < 14; i++)
        {
            var (dx, dy) = (MathF.Cos(i * MathF.Tau / 14) * radius, MathF.Sin(i * MathF.Tau / 14) * radius);
            Line(steel, radius * .014f, p => { p.MoveTo(x, hub); p.LineTo(x + dx, hub + dy); });
            // The cabin hangs from its rim point and is never turned. Colours alternate by index,
            // which needs an even number of cabins, or two equal ones would meet where the circle
            // closes.
            Fill(i % 2 == 0 ? cabin : Ink.Lamp, p => p.AddRoundRect(new(x + dx - radius * .075f, hub + dy, x + dx + radius * .075f, hub + dy + radius * .14f), radius * .04f, radius * .04f));
        }
    }

    /// <summary>A hanging line from one place to another, with its sag.</summary>
    public void Cable(SKColor colour, float width, float x, float y, float toX, float toY, float sag) =>
        Line(colour, width, p => { p.MoveTo(x, y); p.QuadTo((x + toX) / 2, sag, toX, toY); });

    /// <summary>A mountain house: stone below, wood above, a broad roof.</summary>
    public void Chalet(float x, float y, float width)
    {
        var (wood, height) = (new SKColor(0xA4, 0x62, 0x3C).Mix(Air(1.2f), Light == Light.Night ? .6f : .25f), width * .5f);
        if (Lamps)
            Shine(x, y - height / 2, width, Ink.Lamp, .35f);
        Fill(Pale, p => p.AddRect(new(x - width * .36f, y - height * .5f, x + width * .36f, y + 5)));
        // The wood reaches down to .42 of the height and the stone up to .5, so they overlap; the
        // strip drawn at the end hides most of that seam.
        Fill(wood, p => p.AddPoly([new(x, y - height * 1.3f), new(x + width * .4f, y - height * .82f), new(x + width * .4f, y - height * .42f), new(x - width * .4f, y - height * .42f), new(x - width * .4f, y - height * .82f)], true));
        Line(Air(1.6f), width * .05f, p => { p.MoveTo(x - width * .54f, y - height * .72f); p.LineTo(x, y - height * 1.36f); p.LineTo(x + width * .54f, y - height * .72f); });
        Line(Ink.White.Mix(Colours.Glow, .25f).Faded(.9f), width * .025f, p => { p.MoveTo(x - width * .53f, y - height * .78f); p.LineTo(x, y - height * 1.42f); p.LineTo(x + width * .53f, y - height * .78f); });
        Fill(Window, p =>
        {
            foreach (var dx in (float[])[-.26f, -.04f, .18f])
            {
                p.AddRect(new(x + dx * width, y - height * .76f, x + (dx + .09f) * width, y - height * .54f));
                p.AddRect(new(x + dx * width, y - height * .32f, x + (dx + .09f) * width, y - height * .08f));
            }
        });
        Fill(Colours.Stroke.Mix(Colours.Far, .1f), p => p.AddRect(new(x - width * .34f, y - height * .5f, x + width * .34f, y - height * .43f)));
    }

    /// <summary>A cable car's cabin, hung at (x, y).</summary>
    public void Cabin(float x, float y, float size, SKColor colour)
    {
        // (x, y) is the point on the cable. The hanger runs a little into the cabin, which is
        // drawn next and covers its end.
        Line(Air(1.7f), 2.5f, p => { p.MoveTo(x, y); p.LineTo(x, y + size * .4f); });
        Fill(colour, p => p.AddRoundRect(new(x - size * .5f, y + size * .36f, x + size * .5f, y + size), size * .16f, size * .16f));
        Fill(Lamps ? Ink.Lamp : Pale, p => { p.AddRoundRect(new(x - size * .4f, y + size * .46f, x - size * .05f, y + size * .72f), 3, 3); p.AddRoundRect(new(x + size * .05f, y + size * .46f, x + size * .4f, y + size * .72f), 3, 3); });
    }

    /// <summary>A wooden gate that stands in the water.</summary>
    public void Gate(float x, float y, float size, SKColor wood)
    {
        // The reflection of both posts starts at the water line y and fades out downwards.
        Fill(Down(y, y + size * .7f, wood.Faded(.4f), wood.Faded(0)), p => { p.AddRect(new(x - size * .38f, y, x - size * .29f, y + size * .7f)); p.AddRect(new(x + size * .29f, y, x + size * .38f, y + size * .7f)); });
        Tower(x - size * .34f, y, size * .1f, size * .86f, wood, .04f);
        Tower(x + size * .34f, y, size * .1f, size * .86f, wood, .04f);
        Fill(wood, p => p.AddRect(new(x - size * .46f, y - size * .72f, x + size * .46f, y - size * .64f)));
        Fill(wood, p => p.AddRect(new(x - size * .04f, y - size * .88f, x + size * .04f, y - size * .64f)));
        // The top beam is drawn last to cover the heads of the posts and the strut. Its handles
        // lie lower than its ends, so the ends sweep up.
        Fill(Air(1.7f), p =>
        {
            p.MoveTo(x - size * .62f, y - size * 1.02f);
            p.QuadTo(x, y - size * .92f, x + size * .62f, y - size * 1.02f);
            p.LineTo(x + size * .58f, y - size * .88f);
            p.QuadTo(x, y - size * .82f, x - size * .58f, y - size * .88f);
            p.Close();
        });
    }

    /// <summary>A string of paper lanterns.</summary>
    public void Lanterns(float x, float y, float toX, float toY, int count)
    {
        // The height of the curve's handle, not of its lowest point: with both ends at 100 it is
        // 146, and the line itself hangs down to 123.
        var sag = Math.Max(y, toY) + 46;
        Cable(Air(1.7f), 1.6f, x, y, toX, toY, sag);
        for (var i = 0; i < count; i++)
        {
            var t = (i + .5f) / count;
            // This is the curve that Cable draws, solved for t, so the lanterns hang on the line.
            // at may be linear because the handle lies midway between the ends. The half step in t
            // keeps lanterns off both ends.
            var (at, hang) = (x + (toX - x) * t, y * (1 - t) * (1 - t) + 2 * sag * t * (1 - t) + toY * t * t);
            Shine(at, hang + 11, 40, Ink.Lamp, .5f);
            Fill(Down(hang + 2, hang + 22, Ink.Lamp, Colours.Stroke.Mix(Ink.Lamp, .5f)), p => p.AddOval(new(at - 7.5f, hang + 2, at + 7.5f, hang + 21)));
        }
    }

    /// <summary>Windows in a row, the middle at (x, y).</summary>
    public void Panes(float x, float y, int count, float size, SKColor colour) => Fill(colour, p =>
    {
        for (var i = 0; i < count; i++)
        {
            // Centres the row on x, while y is the lower edge of the panes. Three panes of size 10
            // lie at -17, 0 and 17; dividing by 2f keeps the half step that an even count needs.
            var at = x + (i - (count - 1) / 2f) * size * 1.7f;
            p.AddRoundRect(new(at - size / 2, y - size, at + size / 2, y), 2, 2);
        }
    });

    /// <summary>A flat-roofed house, as they build them by the southern sea.</summary>
    public void Cube(float x, float y, float width, float height, SKColor wall)
    {
        var (left, right, top) = (x - width / 2, x + width / 2, y - height);
        Fill(wall, p => p.AddRect(new(left, top, right, y + 6)));
        Fill(Air(1.1f).Faded(.2f), p => p.AddRect(new(right - width * .26f, top, right, y + 6)));
        Fill(wall.Mix(Ink.White, .5f), p => p.AddRect(new(left - 1, top, right + 1, top + 3)));
        if (Lamps && Pick(0, 1) < .5f)
            Shine(x - width * .1f, y - height * .5f, 26, Ink.Lamp, .35f);
        // Without lamps the && skips the Pick, so a cube uses fewer picks by day than in the
        // evening. The result colours both openings.
        var lit = Lamps && Pick(0, 1) < .7f ? Ink.Lamp : Colours.Tile.Mix(wall, .3f);
        // A door is the second opening drawn down past the foot instead of ending level with the
        // window.
        var door = Pick(0, 1) < .4f;
        Fill(lit, p =>
        {
            p.AddRect(new(left + width * .16f, top + height * .34f, left + width * .28f, top + height * .6f));
            p.AddRoundRect(new(left + width * .46f, top + height * .34f, left + width * .6f, door ? y + 5 : top + height * .6f), 2, 2);
        });
    }

    public void Battlements(float x, float y, float width, SKColor stone) => Fill(stone, p =>
    {
        p.AddRect(new(x - width * .56f, y - width * .12f, x + width * .56f, y + width * .06f));
        // Four teeth .175 wide at steps of .315: the last starts at .385 and ends at .56, flush
        // with the right end of the course below.
        for (var i = 0; i < 4; i++)
            p.AddRect(new(x - width * .56f + i * width * .315f, y - width * .3f, x - width * .56f + i * width * .315f + width * .175f, y));
    });

    /// <summary>A thatched hut on stilts.</summary>
    public void StiltHut(float x, float y, float size)
    {
        var thatch = new SKColor(0xB8, 0x8A, 0x54).Mix(Air(1.3f), Light == Light.Night ? .65f : .35f);
        // The posts come first so that the floor board, at .28 to .34 of size, covers their heads.
        // The thatch comes last and hangs over the top of the wall.
        Posts(x, y, size * .4f, size * .34f);
        if (Lamps)
            Shine(x, y - size * .5f, size * 1.2f, Ink.Lamp, .45f);
        Fill(thatch.Mix(Pale, .4f), p => p.AddRect(new(x - size * .36f, y - size * .66f, x + size * .36f, y - size * .3f)));
        Fill(Air(1.6f), p => p.AddRect(new(x - size * .48f, y - size * .34f, x + size * .48f, y - size * .28f)));
        Panes(x, y - size * .38f, 3, size * .12f, Window);
        Fill(Down(y - size * 1.14f, y - size * .6f, thatch, thatch.Mix(Air(1.5f), .4f)), p =>
        {
            p.MoveTo(x - size * .14f, y - size * 1.12f);
            p.LineTo(x + size * .14f, y - size * 1.12f);
            p.QuadTo(x + size * .3f, y - size * .78f, x + size * .56f, y - size * .6f);
            p.QuadTo(x, y - size * .54f, x - size * .56f, y - size * .6f);
            p.QuadTo(x - size * .3f, y - size * .78f, x - size * .14f, y - size * 1.12f);
        });
    }

    public void Igloo(float x, float y, float width)
    {
        var snow = Haze.Mix(Ink.White, .55f);
        Shine(x, y - width * .2f, width * 1.3f, Ink.Lamp, .4f);
        // Both handles are .7 of the width up, but such a curve reaches only about three quarters
        // of that, near .52, which is where the shading starts.
        Fill(Down(y - width * .52f, y, snow, snow.Mix(Colours.Far, .35f)), p => { p.MoveTo(x - width / 2, y + 3); p.CubicTo(x - width * .48f, y - width * .7f, x + width * .48f, y - width * .7f, x + width / 2, y + 3); p.Close(); });
        Line(Colours.Far.Faded(.35f), 1.6f, p =>
        {
            // Each pair is the height and half width of a joint between snow blocks. The half
            // width shrinks with height to stay inside the dome.
            foreach (var (part, half) in ((float, float)[])[(.16f, .46f), (.31f, .38f), (.43f, .23f)]) { p.MoveTo(x - width * half, y - width * part); p.QuadTo(x, y - width * (part + .035f), x + width * half, y - width * part); }
        });
        Fill(snow.Mix(Colours.Far, .2f), p => { p.MoveTo(x - width * .2f, y + 4); p.CubicTo(x - width * .2f, y - width * .34f, x + width * .2f, y - width * .34f, x + width * .2f, y + 4); p.Close(); });
        Fill(Ink.Lamp, p => { p.MoveTo(x - width * .12f, y + 4); p.CubicTo(x - width * .12f, y - width * .22f, x + width * .12f, y - width * .22f, x + width * .12f, y + 4); p.Close(); });
    }

    /// <summary>A mill by the water, its wheel at the left.</summary>
    public void Mill(float x, float y, float size)
    {
        House(x, y, size, size * .52f, Pale, Air(1.5f), gable: true);
        // The wheel overlaps the house's left wall by .22 of size and dips .16 below the foot, so
        // it must be drawn after the house.
        var (hub, radius) = (new SKPoint(x - size * .64f, y - size * .2f), size * .36f);
        Line(Air(1.7f), size * .035f, p => { p.AddCircle(hub.X, hub.Y, radius); p.AddCircle(hub.X, hub.Y, radius * .74f); });
        Line(Air(1.7f), size * .025f, p =>
        {
            // The spokes run to 1.12 radii, and the ends beyond the rim serve as paddles.
            for (var i = 0; i < 10; i++) { p.MoveTo(hub.X, hub.Y); p.LineTo(hub.X + MathF.Cos(i * MathF.Tau / 10 + .2f) * radius * 1.12f, hub.Y + MathF.Sin(i * MathF.Tau / 10 + .2f) * radius * 1.12f); }
        });
    }

    public void RopeBridge(float x, float y, float toX, float toY)
    {
        var sag = Math.Max(y, toY) + 34;
        Cable(Air(1.7f), 3, x, y, toX, toY, sag);
        // The handrail is 20 above the deck at the ends, but its handle only 18 above the other,
        // so the gap narrows to 19 in the middle.
        Cable(Air(1.7f), 1.6f, x, y - 20, toX, toY - 20, sag - 18);
        for (var t = .06f; t < 1; t += .08f)
        {
            // The height at t on a curve as Cable draws it, so each rope ends exactly on deck and
            // handrail. Inside this loop the name hides the class's own At.
            float At(float from, float low, float to) => from * (1 - t) * (1 - t) + 2 * low * t * (1 - t) + to * t * t;
            Line(Air(1.7f), 1.3f, p => { p.MoveTo(x + (toX - x) * t, At(y, sag, toY)); p.LineTo(x + (toX - x) * t, At(y - 20, sag - 18, toY - 20)); });
        }
    }
}

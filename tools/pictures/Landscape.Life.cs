/*
 * Draws boats, beach things, outlines and drifting flakes for the landscape. Sailboat, Rowboat,
 * Figure, Moored, Parasol and Ship draw inside At, which places them at (x, y) and scales them, so
 * their numbers, line widths included, are fractions of size or, in Figure, units of a 100-unit
 * grid. Flakes and Jetty work in picture coordinates. Later layers cover earlier ones, and the
 * small boats share Hull.
 */
using SkiaSharp;

namespace Lumo.Pictures;

public sealed partial class Landscape
{
    /// <summary>
    /// Without a sail colour both sails are based on Pale; the smaller one on the left is mixed
    /// with the distance colour to set it apart.
    /// </summary>
    public void Sailboat(float x, float y, float size, SKColor? sail = null) => At(x, y, size, () =>
    {
        var cloth = sail ?? Pale;
        Fill(cloth, p => { p.MoveTo(.04f, -1); p.QuadTo(.55f, -.5f, .5f, -.14f); p.LineTo(.04f, -.14f); p.Close(); });
        Fill(cloth.Mix(Colours.Far, .22f), p => { p.MoveTo(-.04f, -.86f); p.LineTo(-.04f, -.14f); p.LineTo(-.34f, -.14f); p.QuadTo(-.32f, -.4f, -.04f, -.86f); });
        Hull(.5f);
    });

    public void Rowboat(float x, float y, float size) => At(x, y, size, () => Hull(.6f));

    /// <summary>
    /// Must run inside an At callback, since its numbers are fractions of size. half stretches the
    /// length only: Rowboat's .6 makes a longer hull than Sailboat's .5, with equal depth. The
    /// right end reaches further and higher, as a bow.
    /// </summary>
    private void Hull(float half)
    {
        Fill(Air(1.75f), p => { p.MoveTo(-half, -.1f); p.QuadTo(0, -.02f, half * 1.1f, -.12f); p.QuadTo(half * .8f, .1f, half * .5f, .1f); p.LineTo(-half * .5f, .1f); p.QuadTo(-half * .8f, .08f, -half, -.1f); });
        Fill(Colours.Bottom.Faded(.25f), p => p.AddOval(new(-half * .9f, .07f, half * .9f, .15f)));
    }

    /// <summary>A shape given as SVG path data on a 100-unit grid, foot at (0, 0).</summary>
    public void Figure(string outline, float x, float y, float size, SKColor colour, bool mirrored = false)
    {
        using var path = SKPath.ParseSvgPathData(outline);
        using var paint = new SKPaint { Color = colour, IsAntialias = true };
        // The callback has to run before At returns, because path and paint are disposed when this
        // method ends. Dividing by 100 makes 100 grid units as large as size.
        At(x, y, size / 100, () => _canvas.DrawPath(path, paint), mirrored);
    }

    /// <summary>Petals, leaves or fireflies in the air.</summary>
    public void Flakes(int count, float from, float to, SKColor colour, float size = 6)
    {
        for (var i = 0; i < count; i++)
        {
            // Each flake is shifted and turned on its own; Restore keeps that from carrying over
            // to the next.
            _canvas.Save();
            _canvas.Translate(Pick(0, Width), Pick(from, to));
            _canvas.RotateDegrees(Pick(0, 360));
            var (wide, strength) = (size * Pick(.6f, 1.3f), Pick(.3f, .75f));
            Fill(colour.Faded(strength), p => p.AddOval(new(-wide, -wide * .5f, wide, wide * .5f)));
            _canvas.Restore();
        }
    }

    /// <summary>A boat with bare masts, lying at a pier.</summary>
    public void Moored(float x, float y, float size) => At(x, y, size, () =>
    {
        Line(Pale, .018f, p => { p.MoveTo(0, -.1f); p.LineTo(0, -1.1f); });
        Line(Pale.Faded(.6f), .007f, p => { p.MoveTo(0, -1.08f); p.LineTo(-.42f, -.12f); p.MoveTo(0, -1.08f); p.LineTo(.46f, -.12f); });
        Line(Air(1.2f), .035f, p => { p.MoveTo(.02f, -.26f); p.LineTo(.36f, -.24f); });
        Fill(Pale, p => p.AddRoundRect(new(-.2f, -.2f, .2f, -.06f), .04f, .04f));
        // The hull comes last and covers the foot of the mast.
        Hull(.46f);
    });

    /// <summary>A wooden jetty on posts.</summary>
    public void Jetty(float left, float right, float y)
    {
        // Posts stand every 34 from 10 inside the left end, and the planks drawn afterwards cover
        // their tops.
        for (var x = left + 10; x < right; x += 34)
            Line(Air(1.7f), 5, p => { p.MoveTo(x, y); p.LineTo(x, y + 30); });
        Fill(Down(y - 3, y + 9, Air(1.1f), Air(1.6f)), p => p.AddRoundRect(new(left, y - 3, right, y + 8), 3, 3));
    }

    public void Parasol(float x, float y, float size, SKColor first, SKColor second) => At(x, y, size, () =>
    {
        Line(Pale, .035f, p => { p.MoveTo(0, .02f); p.LineTo(.05f, -.9f); });
        // Outlines the cloth from its tip; wide scales only the sideways reach. Laying widths 1,
        // .62 and .24 over each other in alternating colours leaves five stripes.
        void Cloth(SKPathBuilder p, float wide) { p.MoveTo(.05f, -1); p.CubicTo(.05f + .4f * wide, -.98f, .05f + .56f * wide, -.74f, .05f + .58f * wide, -.58f); p.QuadTo(.05f, -.7f, .05f - .58f * wide, -.58f); p.CubicTo(.05f - .56f * wide, -.74f, .05f - .4f * wide, -.98f, .05f, -1); }
        Fill(first, p => Cloth(p, 1));
        Fill(second, p => Cloth(p, .62f));
        Fill(first, p => Cloth(p, .24f));
    });

    /// <summary>A research ship with a light on its bridge.</summary>
    public void Ship(float x, float y, float size, SKColor hull) => At(x, y, size, () =>
    {
        Fill(Colours.Bottom.Faded(.3f), p => p.AddOval(new(-.5f, -.03f, .5f, .05f)));
        Fill(Pale, p => { p.AddRect(new(-.3f, -.3f, .1f, -.16f)); p.AddRect(new(-.24f, -.42f, .02f, -.3f)); });
        Fill(Ink.Lamp, p => { for (var i = 0; i < 5; i++) p.AddRect(new(-.27f + i * .07f, -.26f, -.235f + i * .07f, -.215f)); p.AddRect(new(-.21f, -.38f, -.01f, -.345f)); });
        Fill(hull, p => p.AddRect(new(-.17f, -.54f, -.07f, -.42f)));
        Line(Air(1.7f), .012f, p => { p.MoveTo(.2f, -.14f); p.LineTo(.24f, -.46f); p.MoveTo(.24f, -.44f); p.LineTo(.46f, -.2f); });
        // The hull is painted after the cabins and the crane, so its upper edge hides their feet.
        Fill(hull.Mix(Colours.Far, .15f), p => { p.MoveTo(-.48f, -.17f); p.LineTo(.52f, -.2f); p.QuadTo(.44f, -.04f, .36f, 0); p.LineTo(-.4f, 0); p.QuadTo(-.47f, -.06f, -.48f, -.17f); });
        Fill(Pale.Faded(.85f), p => p.AddRect(new(-.47f, -.1f, .44f, -.085f)));
    });
}

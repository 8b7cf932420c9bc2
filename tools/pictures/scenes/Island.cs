/*
 * Paints one of six numbered views of a warm sea. Paint sets sky, sun, clouds, a distant island or
 * cone, and water with its shine and glitter, then adds the motif of the chosen number and the
 * foreground. Numbers 2 and 6 share the palm beach that Shore builds. Palms get one dark tone,
 * worked out once in Paint and handed to Shore.
 */
namespace Lumo.Pictures.Scenes;

/// <summary>Warm shallow sea, white sand and palms.</summary>
public static class Island
{
    /// <summary>
    /// Horizon for sky and water; the glitter starts 4 below it.
    /// </summary>
    private const float Sea = 760;

    public static void Paint(Landscape land, int number)
    {
        land.Sky(Sea);
        // Shared by the disc and the glitter so that the reflection stays under the sun.
        var sun = number switch { 2 => 210f, 3 => 470f, 4 => 250f, 5 => 200f, 6 => 560f, _ => 230f };
        land.Sun(sun, number switch { 1 => 420, 3 => 640, 4 => 350, 5 => 600, 6 => 360, _ => 400 }, number is 3 or 5 ? 80 : 46);
        land.Clouds(1.3f);
        // Number 2 has a single cone on the horizon in place of the hills. For the others, the
        // sign of the hills' fourth argument changes between even and odd numbers.
        if (number == 2)
            land.Cone(560, 560, 520, 220);
        else
            land.Ground(land.Hills(752, 22, 1.8f, number % 2 == 0 ? 24 : -24, 3), .34f, 50);
        land.Water(Sea, .5f, 460);
        // Shallow water over sand.
        land.Shine(480, 900, 330, land.Colours.Glow.Mix(land.Colours.Mid, .7f), land.Light == Light.Night ? .12f : .3f);
        land.Glitter(sun, Sea + 4, 1080, 220, .6f);
        var dark = land.Air(1.55f);
        switch (number)
        {
            // The palms lie within the sandbank's 150 around x 566 and follow it, so that they
            // stand on the sand.
            case 1:
                land.Sandbank(566, 868, 150, 26);
                land.Palm(540, 856, 150, .14f, dark);
                land.Palm(596, 858, 116, -.12f, dark);
                land.Palm(616, 860, 84, .2f, dark);
                land.Sailboat(250, 810, 48);
                break;
            case 2:
                land.Sailboat(230, 818, 58, land.Colours.Stroke.Mix(Ink.White, .25f));
                land.Sailboat(330, 786, 26);
                Shore(land, dark);
                break;
            // Size and y grow together from 70 at 846 to 92 at 868, which makes the huts appear to
            // come nearer from left to right. The jetty follows and runs past them from 430 to
            // 770.
            case 3:
                land.StiltHut(480, 846, 70);
                land.StiltHut(566, 856, 80);
                land.StiltHut(662, 868, 92);
                land.Jetty(430, 770, 866);
                break;
            case 4:
                land.Sandbank(560, 872, 170, 26);
                land.Tent(540, 864, 40, land.Colours.Stroke.Mix(land.Colours.Far, .2f));
                land.Palm(470, 862, 128, -.14f, dark);
                land.Palm(624, 862, 156, .1f, dark);
                land.Lanterns(462, 794, 630, 780, 6);
                break;
            case 5:
                land.Sailboat(556, 846, 108);
                land.Sailboat(180, 800, 36);
                break;
            // The beach goes first because the parasol is set against its sand.
            case 6:
                Shore(land, dark);
                land.Parasol(520, 884, 70, land.Colours.Stroke, land.Pale);
                land.Sailboat(220, 806, 44);
                break;
        }
        land.Foreground(1200, -50);
    }

    private static void Shore(Landscape land, SkiaSharp.SKColor dark)
    {
        // The sand's edge stays at 946 up to x 400, then rises to about 880 at x 610 and 856 at x
        // 750. Without the clamp, x below 400 would raise a negative number to the power .6 and
        // give NaN.
        float Edge(float x) => 946 - MathF.Pow(Math.Max(0, (x - 400) / 350), .6f) * 90;
        land.Slope(400, Edge, land.Sand, land.Sand.Mix(land.Colours.Far, .4f));
        // Each palm takes its base from the edge at its own x, plus 6 to root it in the sand.
        // Moving a palm needs both x values changed together.
        land.Palm(610, Edge(610) + 6, 190, -.2f, dark);
        land.Palm(690, Edge(690) + 6, 230, -.12f, dark);
        land.Palm(660, Edge(660) + 6, 130, .16f, dark);
    }
}

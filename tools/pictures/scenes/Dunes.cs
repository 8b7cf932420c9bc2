/*
 * Paints one of five numbered desert views from overlapping dunes. Paint lays down sky, sun,
 * clouds, far peaks and mist, then five dunes of growing depth, with the motif of the chosen
 * number set between them. Dune derives the three tones of a crest from one depth, and Fort
 * assembles the desert fort for number 5. Call order decides which dune hides the foot of which
 * motif.
 */
using SkiaSharp;

namespace Lumo.Pictures.Scenes;

/// <summary>Sand in long crests, each with a lit and a shaded flank.</summary>
public static class Dunes
{
    private const string Camel = "M-34 0L-32-30C-40-36-42-48-38-56C-46-54-50-62-50-72L-62-70L-64-76L-52-84L-44-82L-42-62C-38-60-34-60-30-62C-24-66-22-86-12-86C-2-86 0-64 8-62C14-62 16-80 24-80C34-80 34-60 38-52C42-46 40-36 38-30L40 0L34 0L30-28L24-28L24 0L18 0L16-30C4-26-10-26-20-30L-22 0L-28 0L-28-24Z";

    public static void Paint(Landscape land, int number)
    {
        land.Sky(720);
        land.Sun(number switch { 2 => 480, 3 => 560, 4 => 200, 5 => 300, _ => 230 }, number switch { 2 => 640, 3 => 300, 4 => 360, 5 => 590, _ => 560 }, number switch { 2 => 110, 3 => 46, 4 => 42, _ => 82 });
        land.Clouds();
        land.Ground(land.Peaks(700, 56, 2.4f, 2), .3f, 110);
        land.Mist(742, 46, .5f);

        // Two far dunes come before the motifs and three nearer ones after, so palms, camels,
        // tents and fort stand in the middle of the sand.
        Dune(land, 600, 716, 820, 90, .34f);
        Dune(land, 120, 748, 760, 100, .46f);
        var dark = land.Air(1.6f);
        switch (number)
        {
            case 1:
                land.Palm(556, 846, 124, .12f, dark);
                land.Palm(598, 848, 90, -.12f, dark);
                break;
            case 2:
                // The cast gives the collection expression a type, which foreach needs, and turns
                // the whole numbers into floats.
                foreach (var (x, y) in ((float, float)[])[(470, 832), (530, 826), (594, 829), (656, 838)])
                    land.Figure(Camel, x, y, 48, dark);
                break;
            case 4:
                land.Tent(530, 836, 54, land.Colours.Stroke.Mix(land.Colours.Far, .3f));
                land.Tent(606, 842, 40, land.Pale);
                land.Palm(660, 846, 118, .1f, dark);
                break;
            case 5:
                Fort(land, 566, 838);
                break;
        }
        // This dune comes after the motifs so that it can overlap their feet.
        Dune(land, 520, 836, 980, 130, .72f);
        // Number 3 has no case above because its pool and palms lie on the third dune and must
        // follow it.
        if (number == 3)
        {
            land.Pool(540, 876, 150, 13);
            land.Palm(440, 880, 130, .1f, dark);
            land.Palm(630, 876, 150, -.1f, dark);
            land.Palm(664, 880, 108, .12f, dark);
        }
        Dune(land, 130, 946, 1000, 170, .92f);
        Dune(land, 640, 1084, 1100, 200, 1.3f);
    }

    /// <summary>
    /// One depth gives three tones, with caps of 2 and 1.9 for the near dunes. Depth .34 gives .34,
    /// .61 and .69; depth 1.3 gives 1.3, 2 instead of 2.05, and 1.65.
    /// </summary>
    private static void Dune(Landscape land, float x, float y, float width, float height, float depth) =>
        land.Crest(x, y, width, height, land.Air(depth), land.Air(Math.Min(2, depth * 1.5f + .1f)), land.Air(Math.Min(1.9f, depth + .35f)));

    /// <summary>
    /// Offsets are tied to the tower heights: the domes sit at 68, 60 and 100 above y, two units
    /// under the tower tops at 70, 62 and 40 + 62, so no gap shows. Change a tower's height and its
    /// dome must move too.
    /// </summary>
    private static void Fort(Landscape land, float x, float y)
    {
        SKColor wall = land.Air(.75f).Mix(land.Pale, .45f), side = land.Air(1.1f);
        land.Tower(x - 52, y, 40, 70, wall, .06f);
        land.Tower(x + 52, y, 40, 62, wall, .06f);
        land.House(x, y, 84, 40, wall, side);
        land.Tower(x + 8, y - 40, 30, 62, wall, .06f);
        land.Dome(x + 8, y - 100, 26, land.Colours.Stroke);
        land.Dome(x - 52, y - 68, 32, side);
        land.Dome(x + 52, y - 60, 32, side);
        land.Palm(x - 96, y + 6, 104, .1f, land.Air(1.6f));
    }
}

/*
 * Paints autumn woods from back to front: two far ridges, a middle hill that carries the subject,
 * a near hill, and falling leaves over everything. The number chooses the subject: a lake with a
 * jetty or a church, a stream under a bridge, a domed tower or one great tree. Trees plants the
 * coloured rows in each of these, and the ranges passed to it leave room for the subject. Its
 * random draws come from the landscape's single sequence, so an added or removed tree also changes
 * whatever is drawn at random after it.
 */
using SkiaSharp;

namespace Lumo.Pictures.Scenes;

/// <summary>Woods in red and gold.</summary>
public static class Autumn
{
    public static void Paint(Landscape land, int number)
    {
        land.Sky();
        land.Sun(number switch { 2 => 240, 3 => 470, 4 => 200, 5 => 320, _ => 500 }, number switch { 2 => 380, 3 => 600, 4 => 340, 5 => 480, _ => 520 }, number == 3 ? 84 : 52);
        land.Clouds();
        land.Ground(land.Hills(668, 64, 1.8f, 0, 3), .28f);
        var far = land.Hills(724, 44, 1.6f);
        land.Plant(far, land.Leafy, 44, 38, land.Air(.46f));
        land.Ground(far, .5f);
        land.Mist(800, 50, number == 5 ? .7f : .4f);

        var hill = land.Hills(800, 20, 1.4f, 24);
        // Mixed once here for the two subjects that need it, the house of number 4 and the crown
        // of the great tree in number 5.
        var red = land.Colours.Tile.Mix(land.Colours.Sun, .2f);
        land.Plant(hill, land.Leafy, 22, 58, land.Air(.72f));
        switch (number)
        {
            case 1 or 3:
                land.Ground(hill, .8f);
                if (number == 3)
                    land.Church(546, 846, 110, land.Pale, land.Air(1.5f));
                // The trees end at x 470 and begin again at 680, which leaves the gap for the
                // church at 546 or the jetty. Their line at 846 lies just below the water's top at
                // 842, so the water painted afterwards covers their feet.
                Trees(land, _ => 846, 8, 104, 20, 470);
                Trees(land, _ => 846, 2, 104, 680, 780);
                land.Water(842, .75f);
                if (number == 1)
                {
                    land.Jetty(500, 770, 884);
                    land.Rowboat(456, 890, 66);
                }
                break;
            case 2:
                land.Ground(hill, .82f, 200);
                land.Stream(hill, 560, 812, 150, 150);
                land.StoneBridge(466, 638, 886, 74, 1, land.Air(1.45f));
                Trees(land, _ => 866, 5, 120, 20, 380);
                Trees(land, _ => 872, 1, 120, 726, 740);
                break;
            case 4:
                land.Ground(hill, .82f, 200);
                land.House(560, 842, 100, 54, red.Mix(land.Colours.Far, .2f), land.Air(1.7f), gable: true);
                land.Tower(632, 842, 34, 92, land.Pale, .02f);
                // The tower's foot at 842 less its height of 92 puts its top at 750; the dome sits
                // at 752, overlapping by 2 so that no seam shows.
                land.Dome(632, 752, 36, land.Air(1.6f));
                Trees(land, _ => 850, 4, 120, 20, 320);
                break;
            case 5:
                land.Ground(hill, .82f, 200);
                Trees(land, _ => 856, 7, 132, 0, 460);
                land.BigTree(566, 858, 170, land.Colours.Stroke, red, land.Air(1.7f));
                Trees(land, _ => 856, 2, 120, 680, 780);
                break;
        }
        if (number is 4 or 5)
            land.Ground(land.Hills(868, 14, 1.3f, -20), 1.1f, 230);
        var near = land.Hills(1060, 46, 1.2f, number % 2 == 0 ? 90 : -90);
        land.Ground(near, 1.5f, 200);
        land.Flakes(30, 420, 1180, land.Colours.Stroke.Mix(land.Colours.Tile, .3f), 6.5f);
    }

    private static void Trees(Landscape land, Func<float, float> line, int count, float size, float from, float to)
    {
        SKColor[] crowns = [land.Colours.Stroke, land.Colours.Tile.Mix(land.Colours.Stroke, .45f), land.Colours.Sun.Mix(land.Colours.Stroke, .6f), land.Colours.Tile.Mix(land.Colours.Sun, .2f)];
        for (var i = 0; i < count; i++)
        {
            // Each tree gets a slot of the range and a random place in its middle part: 8 trees
            // from 20 to 470 have slots of 56.25, so the first stands between about 31 and 65, and
            // trees keep their order. Stepping by 3 through four crowns gives 0, 3, 2, 1 and
            // repeats, so neighbours differ. At night the crown goes .6 of the way to the air's
            // colour, against .16 otherwise, to keep it dim.
            var (x, crown) = (from + (to - from) * (i + land.Pick(.2f, .8f)) / count, crowns[i * 3 % crowns.Length].Mix(land.Air(.7f), land.Light == Light.Night ? .6f : .16f));
            land.BigTree(x, line(x) + 4, size * land.Pick(.75f, 1.2f), crown, crown.Mix(land.Air(1.5f), .42f), land.Air(1.7f));
        }
    }
}

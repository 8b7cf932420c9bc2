/*
 * Paints an alpine valley from back to front, each layer covering what was painted before it: sky,
 * sun, clouds, summits, mist, a far wood, then one of two foregrounds. Numbers 1, 4 and 5 end in a
 * lake with a wooded shore, while 2, 3 and 6 end in a meadow with chalets or a cable lift. Wood
 * and Lift paint on the same canvas, so the place of their calls in Paint decides what they hide.
 */
namespace Lumo.Pictures.Scenes;

/// <summary>Snowy summits over a valley.</summary>
public static class Alps
{
    public static void Paint(Landscape land, int number)
    {
        land.Sky(760);
        // Number 1 shows no sun. For the others x and y come from separate switches: number 5 gets
        // x 560 from its own arm and y 420 from the fallback.
        if (number != 1)
            land.Sun(number switch { 2 => 200, 3 => 520, 4 => 210, 5 => 560, _ => 180 }, number switch { 4 => 330, 3 => 380, _ => 420 }, 44);
        land.Clouds();
        switch (number)
        {
            case 3:
                land.Mountain(120, 600, 560, 240, .3f);
                land.Mountain(680, 590, 560, 240, .34f);
                land.Mountain(400, 400, 560, 440, .56f);
                break;
            case 2 or 6:
                land.Mountain(90, 500, 620, 330, .34f);
                land.Mountain(420, 560, 560, 270, .42f);
                land.Mountain(690, 450, 640, 370, .52f);
                break;
            // Numbers 1, 4 and 5 arrive here, the same three that get the lake further down.
            default:
                land.Mountain(640, 520, 600, 300, .34f);
                land.Mountain(80, 556, 560, 270, .4f);
                land.Mountain(356, 462, 700, 366, .54f);
                break;
        }
        land.Mist(812, 70, .6f);
        Wood(land, 808, 60, 60, .55f);
        if (number is 1 or 4 or 5)
        {
            Wood(land, 850, 64, 46, .78f);
            land.Water(896, .7f, reach: 330);
            if (number == 5)
            {
                land.Islet(566, 912, 110, 26);
                land.Church(546, 892, 66, land.Pale, land.Air(1.5f));
                // The line is a constant 896, the height also given to the water, so these trees
                // stand level with the lake's edge.
                land.Plant(_ => 896, land.Pine, 4, 60, land.Air(1.5f), 600, 650);
            }
            if (number == 4)
                land.Islet(100, 930, 150, 20);
            var shore = land.Hills(1130, 46, 1.2f, 80);
            land.Plant(shore, land.Pine, 12, 150, land.Air(1.6f));
            land.Ground(shore, 1.6f, 200);
            if (number == 4)
            {
                land.Plant(_ => 926, land.Pine, 6, 84, land.Air(1.5f), 20, 110);
                land.House(180, 926, 56, 26, land.Air(1.2f).Mix(land.Colours.Stroke, .3f), land.Pale, gable: true);
            }
        }
        else
        {
            var meadow = land.Hills(862, 24, 1.2f, 40);
            land.Ground(meadow, .95f, 260);
            land.Plant(meadow, land.Pine, 6, 96, land.Air(1.3f), 30, 200);
            if (number == 3)
                Lift(land);
            else
                land.Chalet(560, meadow(560) + 6, 112);
            // Y points down, so the 4 and 8 added to the meadow's line set the buildings slightly
            // into the slope instead of letting them float above it.
            if (number == 6)
            {
                land.Church(430, meadow(430) + 4, 70, land.Pale, land.Air(1.4f));
                land.Chalet(668, meadow(668) + 8, 76);
                land.Chalet(236, meadow(236) + 8, 66);
            }
            var near = land.Hills(1000, 40, 1.2f, -60);
            // Number 3 keeps its near trees to the left, from -20 to 200, because the lift's tower
            // stands at x 690, inside the range used by the others.
            land.Plant(near, land.Pine, 9, 130, land.Air(1.5f), number == 3 ? -20 : 600, number == 3 ? 200 : 780);
            land.Ground(near, 1.45f, 220);
            land.Foreground(1180);
        }
    }

    private static void Wood(Landscape land, float y, float tree, int count, float depth)
    {
        // Trees and ground share one line, and the ground is painted second so that it lies in
        // front of the trunks' feet.
        var line = land.Hills(y, 25, 1.8f);
        land.Plant(line, land.Pine, count, tree, land.Air(depth));
        land.Ground(line, depth);
    }

    private static void Lift(Landscape land)
    {
        land.Tower(690, 900, 18, 170, land.Air(1.5f), .2f);
        land.Cable(land.Air(1.6f), 3, -10, 560, 690, 734, 690);
        land.Cable(land.Air(1.6f), 3, 690, 734, 770, 760, 752);
        // The cabins' places are fixed by hand to follow the first cable. On a quadratic curve
        // from y 560 to 734 with its control at 690, x 546 lies at about y 712 and x 200 at about
        // 630, close to the 706 and 626 given here. Move the cable and the cabins must move too.
        land.Cabin(546, 706, 54, land.Colours.Stroke);
        land.Cabin(200, 626, 40, land.Colours.Stroke);
    }
}

/*
 * Paints a city across a river, with three rows of buildings that all stand on the line River. The
 * far and middle rows come first, then a landmark chosen by the number, then the nearest row, so
 * the landmark rises from between the buildings. Water follows, and a second switch adds a bridge
 * or a boat on top of it. Suspension builds number 1's bridge out of cables and towers whose
 * numbers depend on each other.
 */
namespace Lumo.Pictures.Scenes;

/// <summary>A skyline across the river, in three distances.</summary>
public static class City
{
    private const float River = 890;

    public static void Paint(Landscape land, int number)
    {
        land.Sky(820);
        if (land.Light == Light.Own)
            land.Stars(60, 420);
        land.Sun(number switch { 2 => 180, 3 => 300, 4 => 580, 5 => 240, _ => 560 }, number switch { 3 => 650, 5 => 600, 4 => 330, _ => 430 }, number is 3 ? 86 : 50);
        land.Clouds();

        // The darker the light, the more windows shine: .5 at night, .34 at dusk, .24 in the
        // landscape's own light and none in the rest. The middle row gets .6 of that, so .3 at
        // night, and the far row none.
        var windows = land.Light switch { Light.Night => .5f, Light.Dusk => .34f, Light.Own => .24f, _ => 0f };
        land.Blocks(River, 130, 330, 46, 92, land.Air(.3f), 0);
        land.Mist(850, 80, .4f);
        land.Blocks(River, 80, number == 5 ? 150 : 240, 48, 96, land.Air(.62f), windows * .6f);
        switch (number)
        {
            case 2:
                land.Needle(566, River, 300, land.Air(.95f));
                break;
            case 3:
                land.BigWheel(562, River - 8, 128, land.Air(1.3f), land.Colours.Stroke);
                break;
            case 5:
                land.Church(560, River, 150, land.Air(.8f).Mix(land.Pale, .3f), land.Air(1.2f));
                land.Tower(200, River, 90, 120, land.Air(.9f), .02f);
                land.Dome(200, River - 118, 96, land.Air(1.2f));
                break;
        }
        // Numbers 2 and 3 pass 70 instead of 130 to keep this row low, so that it does not hide
        // the needle or the wheel already painted behind it.
        land.Blocks(River, 30, number is 2 or 3 ? 70 : 130, 56, 110, land.Air(1.02f), windows);
        if (number == 2)
            land.Plant(_ => River, land.Leafy, 24, 44, land.Air(1.25f));

        land.Water(River, .7f, 330);
        switch (number)
        {
            case 1:
                Suspension(land);
                break;
            case 4:
                land.Sailboat(560, 950, 40, land.Air(.8f));
                break;
            case 5:
                land.StoneBridge(-10, 760, 960, 54, 6, land.Air(1.35f));
                break;
            case 3:
                land.Rowboat(250, 960, 50);
                break;
        }
        land.Foreground(1196, 20);
    }

    private static void Suspension(Landscape land)
    {
        var steel = land.Air(1.5f);
        land.Cable(steel, 9, -10, 958, 760, 958, 934);
        foreach (var x in (float[])[190, 560])
            land.Tower(x, 990, 18, 150, steel, .1f);
        // The main cable and the two side cables meet at y 846 on the towers at x 190 and 560. The
        // towers' feet at 990 less 150 put their tops at 840, just above that point.
        land.Cable(steel, 3, 190, 846, 560, 846, 1020);
        land.Cable(steel, 3, -60, 900, 190, 846, 940);
        land.Cable(steel, 3, 560, 846, 810, 900, 940);
        for (var x = 214f; x < 560; x += 24)
        {
            var t = (x - 190) / 370;
            // The upper end follows the main cable as a quadratic curve: both ends at 846 and the
            // control at 1020 give 846 + 2 × 174 × t(1 - t), hence 348. Halfway, at t = .5, that
            // is 933, still above the hanger's lower end at 946. Changing the cable's 846 or 1020,
            // or the towers' 190 and 560, means changing this formula too.
            land.Cable(steel, 1.6f, x, 846 + 348 * t * (1 - t), x, 946, 900);
        }
    }
}

/*
 * Paints one of five numbered views of snow and ice. Paint first decides from the light whether
 * the sky is dark, which chooses between aurora and clouds, then sets mountains, mist and water,
 * and adds the motif of the chosen number before a last strip of snow. Two Snow overloads work as
 * a pair: one makes a snow line, the other fills the ground below it. Hut builds the lit cabin for
 * number 1.
 */
namespace Lumo.Pictures.Scenes;

/// <summary>Snow and ice under northern lights.</summary>
public static class Polar
{
    public static void Paint(Landscape land, int number)
    {
        land.Sky(780);
        // Both Light.Own and Light.Night count as dark here, but only Light.Own adds stars.
        var dark = land.Light is Light.Own or Light.Night;
        if (land.Light == Light.Own)
            land.Stars(150, 640);
        // Dark pictures have no disc except number 4, which keeps one in any light, at size 34
        // instead of 60.
        if (!dark || number == 4)
            land.Sun(number switch { 2 => 250, 5 => 480, _ => 210 }, number switch { 2 => 650, 5 => 590, _ => 420 }, number == 4 ? 34 : 60);
        if (!dark)
            land.Clouds();
        if (dark)
        {
            land.Aurora(500, 320, 90, land.Colours.Stroke.Mix(Ink.White, .15f), .95f);
            land.Aurora(330, 250, 80, new(0x86, 0x9C, 0xF4), .8f);
        }
        land.Mountain(560, 610, 640, 260, .3f, 1.3f);
        land.Mountain(120, 640, 560, 230, .42f, 1.3f);
        // Number 3 leaves out the right-hand mountain, which opens the sky above its tents.
        if (number != 3)
            land.Mountain(720, 690, 420, 180, .6f, 1.3f);
        land.Mist(840, 70, .55f);
        land.Water(846, .7f);
        switch (number)
        {
            // The pines go before the snow so that it covers their feet, and the hut goes after
            // it. The two ranges, 20 to 480 and 650 to 760, leave a gap around the hut at 572.
            case 1:
                var bank = Snow(land, 884, 96);
                land.Plant(bank, land.Pine, 14, 66, land.Air(1.5f), 20, 480);
                land.Plant(bank, land.Pine, 4, 76, land.Air(1.5f), 650, 760);
                Snow(land, bank);
                Hut(land, 572, bank(572) + 6);
                break;
            case 2:
                land.Iceberg(560, 872, 250, 124);
                land.Iceberg(150, 858, 150, 60);
                land.Floe(330, 900, 90);
                break;
            // The snow is filled before the tents and pines here, so they stand on its surface.
            case 3:
                var camp = Snow(land, 880, 60);
                Snow(land, camp);
                land.Tent(540, camp(540) + 6, 52, land.Colours.Tile.Mix(land.Colours.Stroke, .1f));
                land.Tent(616, camp(616) + 6, 40, new(0xE8, 0x8A, 0x5A));
                land.Plant(camp, land.Pine, 7, 90, land.Air(1.4f), 20, 200);
                break;
            case 4:
                var village = Snow(land, 882, 40);
                Snow(land, village);
                land.Igloo(556, village(556) + 8, 92);
                land.Igloo(650, village(650) + 8, 58);
                break;
            case 5:
                // The floes follow the ship, so they can overlap its hull.
                land.Ship(560, 880, 150, new(0xC8, 0x4E, 0x44));
                foreach (var (x, y, wide) in ((float, float, float)[])[(120, 900, 120), (260, 940, 170), (420, 912, 80), (660, 960, 190), (60, 980, 150)])
                    land.Floe(x, y, wide);
                break;
        }
        land.Ground(land.Hills(1170, 40, 1.5f, 70), land.Colours.Far.Mix(land.Colours.Glow, .2f), land.Colours.Bottom, 190);
    }

    /// <summary>
    /// Only works out the line and draws nothing. The caller keeps it to place things on the snow,
    /// and must pass it to the other overload to have the ground filled.
    /// </summary>
    private static Func<float, float> Snow(Landscape land, float y, float slope) => land.Hills(y, 26, 1.3f, slope);

    private static void Snow(Landscape land, Func<float, float> line) =>
        land.Ground(line, land.Colours.Glow.Mix(Ink.White, .5f), land.Air(1.5f), 240);

    private static void Hut(Landscape land, float x, float y)
    {
        // The glow goes first so that it lies behind the house, and the panes go last so that they
        // lie on its wall. All three are offset from the same x and y, so the hut moves as one.
        land.Shine(x, y - 24, 130, Ink.Lamp, .5f);
        land.House(x, y, 68, 36, land.Colours.Bottom, land.Colours.Glow.Mix(Ink.White, .7f), gable: true);
        land.Panes(x, y - 8, 2, 16, Ink.Lamp);
    }
}

/*
 * Paints one of five numbered forest views as layers of fir ridges. Paint sets sky, sun, clouds,
 * peaks and two distant ridges, then the clearing, lake shore or hut of the chosen number, then
 * the foreground. Ridge does the repeated work of planting trees on a hill line, filling the
 * ground and adding mist, and its depth argument grows towards the viewer. Lookout builds the hut
 * on posts for number 5.
 */
namespace Lumo.Pictures.Scenes;

/// <summary>Ridge behind ridge of firs, with mist between them.</summary>
public static class Forest
{
    public static void Paint(Landscape land, int number)
    {
        // The x is kept because number 2 reuses it for the glitter and number 3 for the rays,
        // which must line up with the disc.
        var sun = number switch { 2 => 250f, 3 => 300f, 4 => 540f, 5 => 200f, _ => 470f };
        land.Sky(700);
        land.Sun(sun, number switch { 2 => 590, 4 => 360, _ => 470 }, number == 2 ? 70 : 50);
        land.Clouds();
        land.Ground(land.Peaks(630, 90, 2), .3f, 200);
        if (number is 2 or 5)
            land.Mountain(number == 2 ? 560 : 300, 520, 620, 300, .42f);
        land.Mist(730, 70, .35f);
        // Two far ridges shared by all numbers; the nearer one has taller but fewer trees.
        foreach (var (y, height, tree, count, depth) in ((float, float, float, int, float)[])[(716, 40, 56, 60, .46f), (782, 42, 84, 46, .66f)])
            Ridge(land, y, height, tree, count, depth);

        switch (number)
        {
            case 2:
                land.Water(838);
                land.Glitter(sun, 842, 1000, 150, .5f);
                // The same line function shapes the ground, plants the pines and gives the house
                // its height, so they agree at any x. The house comes after the ground and is set
                // 3 below the line so that it does not float.
                var bank = land.Hills(880, 10, 1.5f, 150);
                land.Ground(bank, 1.35f, 240);
                land.Plant(bank, land.Pine, 7, 150, land.Air(1.5f), 640, 780);
                land.House(566, bank(566) + 3, 62, 30, land.Air(1.25f).Mix(land.Colours.Stroke, .35f), land.Air(1.8f), gable: true);
                break;
            case 3:
                Ridge(land, 880, 40, 124, 30, .9f);
                land.Rays(sun, 470, 820, 9);
                break;
            case 4:
                var clearing = land.Hills(872, 16, 1.3f);
                land.Ground(clearing, 1.2f, 240);
                // Pines fill x -20 to 260 and 650 to 780, which leaves the middle open for the
                // tent at 566.
                land.Plant(clearing, land.Pine, 12, 150, land.Air(1.4f), -20, 260);
                land.Plant(clearing, land.Pine, 7, 170, land.Air(1.4f), 650, 780);
                land.Tent(566, clearing(566) + 8, 56, land.Colours.Stroke.Mix(land.Colours.Far, .2f));
                land.Flakes(30, 780, 1060, Ink.Lamp, 2.6f);
                break;
            case 5:
                Ridge(land, 872, 30, 118, 16, .95f);
                Lookout(land, 560, 868, 150);
                break;
            default:
                Ridge(land, 880, 46, 124, 34, .86f);
                break;
        }
        // Numbers 2 and 4 already have their own near ground, so this ridge is left out there.
        if (number is 1 or 3 or 5)
            Ridge(land, 1010, 50, 170, 22, 1.42f);
        land.Foreground(1190, 40);
    }

    private static void Ridge(Landscape land, float y, float height, float tree, int count, float depth)
    {
        // Trees and ground share one line, and the trees go first so that the ground can cover
        // their feet.
        var line = land.Hills(y, height, 1.9f);
        land.Plant(line, land.Pine, count, tree, land.Air(depth));
        land.Ground(line, depth);
        // Mist thins as depth grows: .46 gives about .22 and .95 about .09. The formula turns
        // negative beyond a depth of about 1.31, so the test also keeps the ridge at 1.42 from
        // asking for negative mist.
        if (depth < 1)
            land.Mist(y + 92, 60, .34f - .26f * depth);
    }

    /// <summary>A ranger's hut on stilts above the trees.</summary>
    private static void Lookout(Landscape land, float x, float y, float height)
    {
        // Posts rise to .68 of the height while the house starts at .64. At height 150 that is 102
        // against 96, so the post tops reach 6 units into the hut and no gap opens under its
        // floor.
        land.Posts(x, y, height * .26f, height * .68f);
        land.House(x, y - height * .64f, height * .34f, height * .18f, land.Air(1.1f).Mix(land.Colours.Stroke, .3f), land.Air(1.8f));
    }
}

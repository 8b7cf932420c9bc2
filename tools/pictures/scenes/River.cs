/*
 * Paints one of five numbered views of a river valley. Paint sets sky, sun, clouds, mountains or
 * hills, and mist, then builds the valley floor from a single line function that also guides the
 * trees, the stream and the scrub. The motif of the chosen number is placed on that floor, and
 * reeds and foreground close the picture.
 */
namespace Lumo.Pictures.Scenes;

/// <summary>A young river winding through its valley.</summary>
public static class River
{
    public static void Paint(Landscape land, int number)
    {
        land.Sky();
        land.Sun(number switch { 2 => 480, 3 => 230, 4 => 200, 5 => 540, _ => 300 }, number switch { 2 => 620, 4 => 350, 5 => 400, _ => 480 }, number == 2 ? 76 : 50);
        land.Clouds();
        // Numbers 3 and 5 have two mountains at the back, the others a line of hills.
        if (number is 3 or 5)
        {
            land.Mountain(150, 540, 560, 260, .32f);
            land.Mountain(600, 500, 640, 300, .38f);
        }
        else
            land.Ground(land.Hills(660, 70, 1.7f, 0, 3), .28f);
        land.Ground(land.Hills(726, 42, 1.5f, number % 2 == 0 ? 50 : -50), .48f);
        land.Mist(784, 46, .45f);
        // The trees are planted on this line before the ground is filled, so their feet are
        // covered. Stream and scrub come after the fill, because they lie on top of the valley
        // floor.
        var valley = land.Hills(786, 10, 1.4f);
        land.Plant(valley, number % 2 == 0 ? land.Leafy : land.Pine, 34, 40, land.Air(.7f));
        land.Ground(valley, land.Air(.72f), land.Air(1.5f), 360);
        // Number 1 passes 520 where the others pass 330; its bridge, from x 452 to 636, is placed
        // to suit. Change one and the other needs checking.
        land.Stream(valley, number == 1 ? 520 : 330, 792, 240, 210);
        land.Scrub(valley, 18, 980, land.Air(1.4f));
        var dark = land.Air(1.6f);
        switch (number)
        {
            case 1:
                land.StoneBridge(452, 636, 892, 80, 1, land.Air(1.5f));
                break;
            case 2:
                land.Mill(566, 868, 96);
                break;
            case 3:
                // The base drops by a tenth of the distance from x 520: 880 for the first birch,
                // 888 at x 600 and 894.4 at x 664. The trees therefore do not stand in a level
                // row.
                foreach (var (x, size) in ((float, float)[])[(520, 150), (556, 176), (600, 140), (664, 190)])
                    land.Birch(x, 880 + (x - 520) * .1f, size);
                break;
            case 4:
                land.Tent(570, 866, 50, land.Colours.Tile);
                // The line ignores x, so these pines stand level with the tent at 866, between x
                // 640 and 760 and clear of it.
                land.Plant(_ => 866, land.Pine, 5, 120, dark, 640, 760);
                land.Flakes(30, 800, 1080, Ink.Lamp, 2.4f);
                break;
            case 5:
                land.BigTree(566, 872, 150, land.Air(.85f).Mix(land.Colours.Stroke, .3f), land.Air(1.2f), dark);
                land.House(660, 866, 62, 28, land.Pale, land.Colours.Edge.Mix(land.Colours.Far, .3f));
                break;
        }
        land.Reeds(40, 1120, 130, 16, 80, land.Air(1.7f));
        land.Foreground(1130, 90);
    }
}

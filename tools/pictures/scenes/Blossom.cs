/*
 * Paints cherry trees in flower from back to front: a single cone or a row of peaks, a low hill
 * and mist, an orchard on the middle hill, then the subject and the foreground, with petals last.
 * Numbers 3 and 5 put water in front of the orchard, with a bridge or a gate; the others have a
 * near hill with larger trees instead. Orchard and the loop in Paint both place trees through
 * Tree, which fixes their colours.
 */
namespace Lumo.Pictures.Scenes;

/// <summary>Cherry trees in flower under a quiet mountain.</summary>
public static class Blossom
{
    public static void Paint(Landscape land, int number)
    {
        land.Sky();
        land.Sun(number switch { 2 => 540, 3 => 200, 4 => 520, 5 => 330, 6 => 500, _ => 430 }, number switch { 2 => 380, 4 => 340, 5 => 610, _ => 560 }, number switch { 2 => 46, 4 => 46, _ => 92 });
        land.Clouds();
        if (number is 1 or 4 or 6)
            land.Cone(number == 6 ? 250 : 292, 560, 740, 245);
        else
            land.Ground(land.Peaks(690, 70, 1.6f, 2), .32f);
        land.Ground(land.Hills(788, 34, 2), .46f, 110);
        land.Mist(830, 40, .4f);

        var hill = land.Hills(850, 26, 1.4f);
        switch (number)
        {
            case 3:
                // The orchard comes before the ground of the same hill, so the ground hides the
                // feet, which Orchard sets 4 units below the line.
                Orchard(land, hill, 8, 62);
                land.Ground(hill, .7f);
                land.Water(880, .6f);
                land.StoneBridge(420, 720, 904, 74, 3, land.Colours.Stroke.Mix(land.Colours.Tile, .3f));
                land.Islet(96, 930, 130, 30, 1.2f);
                Tree(land, 90, 908, 110);
                break;
            case 5:
                Orchard(land, hill, 9, 56);
                land.Ground(hill, .7f);
                land.Water(884, .6f);
                // X 330 is where number 5 has its sun, so the glitter falls straight below it; the
                // two must be moved together.
                land.Glitter(330, 890, 1060, 180, .5f);
                land.Gate(560, 912, 120, land.Colours.Tile);
                break;
            default:
                Orchard(land, hill, 9, 62);
                land.Ground(hill, .7f);
                if (number is 2 or 6)
                    land.Pagoda(566, hill(566) + 6, number == 6 ? 200 : 170, number == 6 ? 5 : 4, land.Pale, land.Air(1.5f));
                break;
        }
        if (number is not (3 or 5))
        {
            var near = land.Hills(964, 40, 1.2f, -50);
            // Number 1 has a full row at 40, 190, 340, 490 and 640. The others step through 20,
            // 190, 360, 530 and 700 but keep only 20, 190 and 700, which leaves the middle open
            // for the subject. The test uses x before the random shift of up to 20, so a tree can
            // stand slightly inside the gap.
            for (var x = number == 1 ? 40f : 20f; x < 760; x += number == 1 ? 150 : 170)
                if (number == 1 || x is < 200 or > 660)
                    Tree(land, x + land.Pick(-20, 20), near(x) + 4, land.Pick(104, 136));
            land.Ground(near, 1.1f, 220);
            if (number == 4)
                land.Lanterns(0, 880, 750, 905, 12);
        }
        land.Foreground(1150, 70);
        land.Flakes(34, 380, 1200, land.Colours.Glow.Mix(Ink.White, .5f));
    }

    private static void Tree(Landscape land, float x, float y, float size) =>
        land.Cherry(x, y, size, land.Colours.Glow.Mix(Ink.White, .35f), land.Colours.Mid.Mix(land.Colours.Far, .3f), land.Air(1.6f));

    private static void Orchard(Landscape land, Func<float, float> hill, int count, float size)
    {
        for (var i = 0; i < count; i++)
        {
            // Each tree keeps to the middle part of an equal slot, so the row looks uneven without
            // bunching: with 8 trees a slot is 93.75 wide and the first stands between about 19
            // and 75.
            var x = (i + land.Pick(.2f, .8f)) / count * Landscape.Width;
            Tree(land, x, hill(x) + 4, size * land.Pick(.75f, 1.2f));
        }
    }
}

/*
 * Paints one of five numbered views of a flowering meadow. Paint works from the far hills to the
 * near one, and places the trees, houses, windmill or balloons of the chosen number before it
 * fills the middle hill, so that the hill covers their feet. Sheep and flowers come after that
 * fill because they belong on the grass. The near hill with its own flowers, night flakes and the
 * foreground follow.
 */
namespace Lumo.Pictures.Scenes;

/// <summary>Spring hills full of flowers.</summary>
public static class Meadow
{
    /// <summary>
    /// Body outline, drawn in the same coordinates as Face. The two must be edited together, or the
    /// head no longer fits the body.
    /// </summary>
    private const string Sheep = "M-22 0L-21-12C-32-16-34-28-28-36C-30-46-18-52-10-48C-4-56 10-56 14-48C24-50 32-42 28-34C34-26 28-14 20-12L20 0L15 0L14-11L-14-11L-16 0Z";
    private const string Face = "M-26-26C-32-24-40-26-42-34C-44-42-36-48-30-46C-24-44-22-34-26-26Z";

    public static void Paint(Landscape land, int number)
    {
        land.Sky();
        land.Sun(number switch { 2 => 230, 3 => 520, 4 => 210, 5 => 480, _ => 240 }, number switch { 3 => 620, 4 => 350, _ => 430 }, number == 3 ? 80 : 50);
        land.Clouds(1.4f);
        land.Ground(land.Hills(690, 50, 1.7f, 0, 3), .32f);
        var far = land.Hills(738, 38, 1.4f, number % 2 == 0 ? 50 : -50);
        // Trees go before the ground of the same line, which then covers their feet.
        land.Plant(far, land.Leafy, 18, 26, land.Air(.62f));
        land.Ground(far, .55f);
        land.Mist(806, 40, .3f);
        // This line sets the base of the motifs, the fill, the sheep and the first flowers. Motifs
        // read it at their own x and add 6 to sink into the hill.
        var hill = land.Hills(826, 30, 1.1f, 30);
        var dark = land.Air(1.6f);
        switch (number)
        {
            case 1:
                land.BigTree(560, hill(560) + 6, 180, land.Air(.86f).Mix(land.Colours.Sun, .2f), land.Air(1.2f), dark);
                break;
            case 2:
                land.Windmill(560, hill(560) + 6, 140, land.Pale, land.Colours.Tile);
                land.House(640, hill(640) + 6, 60, 26, land.Pale, land.Colours.Tile);
                break;
            case 3:
                land.House(560, hill(560) + 6, 84, 44, land.Colours.Tile.Mix(land.Colours.Far, .2f), dark, gable: true);
                land.BigTree(650, hill(650) + 6, 130, land.Air(.9f), land.Air(1.2f), dark);
                break;
            case 4:
                land.House(566, hill(566) + 6, 70, 32, land.Pale, land.Air(1.5f));
                land.BigTree(500, hill(500) + 6, 120, land.Air(.9f), land.Air(1.2f), dark);
                break;
            // The balloons use fixed heights; only the trees between x 600 and 740 follow the
            // hill.
            case 5:
                land.Balloon(556, 700, 130, land.Colours.Stroke, land.Colours.Tile);
                land.Balloon(190, 580, 70, land.Colours.Tile, land.Pale);
                land.Plant(hill, land.Leafy, 5, 60, dark, 600, 740);
                break;
        }
        // Motifs must be in place before this fill, and sheep and flowers must wait until after
        // it.
        land.Ground(hill, .9f, 250);
        // Only numbers 1 and 3 have sheep. They stand 26 below the hill's edge, out on the grass
        // and not on the skyline. Body and face get the same x, y and size, which keeps them
        // aligned, and the darker face goes second to lie on top.
        if (number is 1 or 3)
            foreach (var (x, size) in ((float, float)[])[(170, 40), (226, 34), (660, 42)])
            {
                land.Figure(Sheep, x, hill(x) + 26, size, land.Pale);
                land.Figure(Face, x, hill(x) + 26, size, land.Air(1.7f));
            }
        land.Flowers(hill, 130, 980);
        // The near hill comes after the first flowers so that it can overlap them, then gets
        // flowers of its own along its own line.
        var near = land.Hills(1000, 40, 1.1f, -60);
        land.Ground(near, 1.35f, 230);
        land.Flowers(near, 90, 1230);
        if (land.Light == Light.Night)
            land.Flakes(34, 800, 1100, Ink.Lamp, 2.6f);
        land.Foreground(1210, 40);
    }
}

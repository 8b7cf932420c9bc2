/*
 * Paints one of five numbered views of a lavender field. Paint sets sky, sun, clouds, two hill
 * lines and mist, then places the buildings, trees or balloons of the chosen number along the
 * field's edge, and only afterwards fills the field and draws its rows. Cypresses plants single
 * trees at exact places for several numbers. Light.Night adds flakes at the end.
 */
namespace Lumo.Pictures.Scenes;

/// <summary>Rows of lavender that run to the hills.</summary>
public static class Lavender
{
    public static void Paint(Landscape land, int number)
    {
        var sun = number switch { 2 => 590f, 3 => 300f, 4 => 460f, 5 => 180f, _ => 250f };
        land.Sky();
        land.Sun(sun, number switch { 2 => 330, 3 => 640, 4 => 480, 5 => 380, _ => 520 }, number == 3 ? 78 : 54);
        land.Clouds();
        land.Ground(land.Hills(690, 60, 1.8f, 0, 3), .34f);
        var hills = land.Hills(738, 44, 1.5f);
        land.Ground(hills, .54f);
        land.Plant(hills, land.Leafy, 26, 17, land.Air(.66f));
        // Number 4, the one with balloons, has mist more than twice as strong as the others.
        land.Mist(800, 50, number == 4 ? .7f : .3f);

        // Edge of the field, read by the motifs, the ground fill and the rows. Motifs take their
        // base from it plus 2 or 4, and the field laid over them later hides that small overlap.
        var field = land.Hills(806, 22, 1.1f);
        switch (number)
        {
            case 1:
                Cypresses(land, field, 452, 478, 168, 194, 218);
                land.House(548, field(548) + 2, 70, 34, land.Pale, land.Colours.Stroke);
                break;
            case 2:
                land.BigTree(556, field(556) + 4, 150, land.Air(.8f).Mix(land.Colours.Sun, .25f), land.Air(1.2f), land.Air(1.7f));
                land.House(180, field(180) + 2, 54, 24, land.Pale, land.Colours.Stroke.Mix(land.Colours.Far, .2f));
                break;
            case 3:
                land.Windmill(566, field(566) + 4, 128, land.Pale, land.Air(1.4f));
                Cypresses(land, field, 150, 186);
                break;
            case 4:
                // The nearer balloon is larger and lower, 110 at y 690 against 58 at y 560.
                // Neither depends on the field line.
                land.Balloon(566, 690, 110, land.Colours.Stroke, land.Pale);
                land.Balloon(190, 560, 58, land.Colours.Tile, land.Colours.Sun);
                Cypresses(land, field, 452, 480, 640);
                break;
            case 5:
                land.Church(530, field(540) + 2, 84, land.Pale, land.Air(1.4f));
                Cypresses(land, field, 478, 640, 664);
                break;
        }
        // This must follow the switch, so that the field covers the feet of buildings and trees.
        land.Ground(field, land.Air(.82f), land.Air(1.9f), 500);
        land.On(x => field(x) + 5, () => land.Rows(number % 2 == 0 ? 420 : 300, 790, land.Air(.45f).Mix(land.Colours.Tile, .45f)));
        if (land.Light == Light.Night)
            land.Flakes(36, 830, 1120, Ink.Lamp, 2.6f);
    }

    private static void Cypresses(Landscape land, Func<float, float> field, params float[] places)
    {
        // Plant takes a count and a range of x, not a single position. A count of 1 with a range
        // only .1 wide, such as 452 to 452.1, pins the tree where it is wanted. With no places
        // given, nothing is planted.
        foreach (var x in places)
            land.Plant(field, land.Cypress, 1, 104, land.Air(1.55f), x, x + .1f);
    }
}

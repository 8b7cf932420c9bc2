/*
 * Paints one of five numbered sea views onto the Landscape it is given. Paint sets sky, sun,
 * clouds, far hills and water first, then adds the cliffs, buildings and boats of the chosen
 * number, then birds and foreground. Distant things come before near ones, so moving a call
 * changes what overlaps what. Beach adds the sand, huts and parasol for number 3 and is called
 * from there.
 */
namespace Lumo.Pictures.Scenes;

/// <summary>Chalk cliffs above a wide sea.</summary>
public static class Coast
{
    /// <summary>
    /// Horizon height shared by the sky, the water and, four units lower, the start of the glitter,
    /// so the three move together.
    /// </summary>
    private const float Sea = 756;

    public static void Paint(Landscape land, int number)
    {
        land.Sky(Sea);
        // The sun's x is kept because the glitter on the water must lie under the disc. Number 1
        // and numbers without a case take the default arm.
        var sun = number switch { 2 => 470f, 3 => 190f, 4 => 300f, 5 => 230f, _ => 210f };
        land.Sun(sun, number switch { 2 => 680, 3 => 340, 4 => 360, 5 => 640, _ => 500 }, number is 2 or 5 ? 74 : 46);
        land.Clouds();
        land.Ground(land.Hills(748, 26, 1.4f, number == 2 ? -30 : 30), .34f, 60);
        land.Water(Sea, .6f);
        land.Glitter(sun, Sea + 4, 1090, 240, .7f);
        switch (number)
        {
            case 1:
                land.Cliff(620, 640, 800, .55f);
                land.RockArch(520, 812, 130, .8f, .5f);
                land.Cliff(664, 690, 850, 1.05f);
                land.Sailboat(300, 800, 38);
                break;
            case 2:
                land.Cliff(650, 660, 800, .6f);
                land.Stack(600, 806, 46, 110, .75f);
                land.Stack(540, 826, 56, 138, .95f);
                land.Stack(486, 812, 30, 62, .85f);
                land.Sailboat(170, 806, 46);
                break;
            case 3:
                land.Cliff(640, 668, 806, .6f);
                Beach(land);
                land.Sailboat(250, 792, 46, land.Colours.Stroke.Mix(Ink.White, .3f));
                break;
            case 4:
                land.Cliff(500, 740, 880, 1.25f);
                land.Lighthouse(580, 742, 140);
                land.House(650, 734, 60, 26, land.Pale, land.Air(1.5f));
                break;
            case 5:
                land.Cliff(590, 600, 800, .5f);
                land.Cliff(530, 744, 860, .95f);
                land.House(600, 742, 56, 24, land.Pale, land.Colours.Stroke.Mix(land.Colours.Far, .2f));
                // The line function ignores x, so the three cypresses stand level at 738 between x
                // 650 and 700, beside the house at 742.
                land.Plant(_ => 738, land.Cypress, 3, 60, land.Air(1.5f), 650, 700);
                land.Sailboat(360, 816, 58);
                land.Sailboat(430, 784, 26);
                break;
        }
        land.Birds(360, 600, 6);
        land.Foreground(1200, 60);
    }

    private static void Beach(Landscape land)
    {
        // Up to x 330 the shore stays at 938, then it rises: about 879 at x 540 and 842 at x 750.
        // The clamp to 0 matters because a negative base with the power .7 would give NaN.
        float Shore(float x) => 938 - MathF.Pow(Math.Max(0, (x - 330) / 420), .7f) * 96;
        land.Slope(330, Shore, land.Sand, land.Sand.Mix(land.Colours.Far, .35f));
        var paints = new[] { land.Colours.Stroke, land.Colours.Sun, land.Colours.Tile.Mix(Ink.White, .25f) };
        // The huts stand at x 556, 618 and 680, each 5 below the shore line at its own x. The
        // count must not exceed the length of paints.
        for (var i = 0; i < 3; i++)
            land.House(556 + i * 62, Shore(556 + i * 62) + 5, 38, 30, paints[i].Mix(Ink.White, .15f), land.Pale, gable: true);
        land.Parasol(470, Shore(470) + 14, 60, land.Colours.Stroke, land.Pale);
    }
}

namespace Lumo.Pictures.Scenes;

/// <summary>White houses stacked on a hillside by the sea.</summary>
public static class Village
{
    private const float Sea = 800;

    public static void Paint(Landscape land, int number)
    {
        land.Sky(Sea);
        var sun = number switch { 2 => 220f, 3 => 260f, 4 => 200f, 5 => 330f, _ => 230f };
        land.Sun(sun, number switch { 2 => 400, 4 => 340, 5 => 470, _ => 620 }, number is 1 or 3 ? 76 : 46);
        land.Clouds();
        land.Ground(land.Hills(770, 34, 1.6f, -60, 3), .34f, 80);
        land.Water(Sea, .6f);
        land.Glitter(sun, Sea + 4, 1100, 210, .6f);
        land.Sailboat(number % 2 == 0 ? 250 : 190, 850, 46);
        land.Sailboat(320, 822, 22);

        // The hill climbs to the right; its streets are rows of houses.
        float Hill(float x) => 924 - MathF.Pow(Math.Clamp((x - 380) / 370, 0, 1), .72f) * (number == 5 ? 290 : 250);
        land.Slope(380, Hill, land.Air(1.05f), land.Air(1.6f));
        var blue = land.Colours.Tile;
        for (var row = 0; row < 5; row++)
            for (var x = 776f - row % 2 * 24; x > 440; x -= land.Pick(50, 66))
            {
                var y = Hill(x) + 10 + row * 52;
                if (y > 916)
                    continue;
                if (land.Pick(0, 1) < .16f)
                    land.Plant(_ => y, land.Cypress, 1, 54, land.Air(1.35f), x, x + .1f);
                else
                    land.Cube(x, y, land.Pick(44, 58), land.Pick(30, 44), land.Pale.Mix(row % 2 == 0 ? land.Colours.Sun : land.Colours.Mid, land.Pick(0, .25f)));
            }
        switch (number)
        {
            case 1 or 4:
                land.Cube(600, Hill(600) + 12, 66, 46, land.Pale);
                land.Dome(600, Hill(600) - 32, 58, blue);
                land.Tower(650, Hill(650) + 6, 22, 80, land.Pale, 0);
                land.Dome(650, Hill(650) - 70, 22, blue);
                break;
            case 2:
                land.Windmill(570, Hill(570) + 10, 104, land.Pale, land.Air(1.3f));
                land.Windmill(668, Hill(668) + 10, 92, land.Pale, land.Air(1.3f));
                break;
            case 3:
                land.Church(590, Hill(590) + 10, 96, land.Pale, land.Colours.Stroke);
                break;
            case 5:
                land.Tower(610, Hill(610) + 8, 40, 130, land.Pale, 0);
                land.Dome(610, Hill(610) - 118, 44, land.Colours.Stroke);
                land.Plant(Hill, land.Cypress, 3, 90, land.Air(1.5f), 500, 570);
                break;
        }
        land.Foreground(1130, -80);
    }
}

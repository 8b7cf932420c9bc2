namespace Lumo.Pictures.Scenes;

/// <summary>Round hills striped with vines.</summary>
public static class Vineyard
{
    public static void Paint(Landscape land, int number)
    {
        land.Sky();
        land.Sun(number switch { 2 => 200, 3 => 540, 4 => 240, 5 => 330, _ => 230 }, number switch { 2 => 380, 3 => 640, 4 => 620, 5 => 460, _ => 530 }, number is 3 or 4 ? 84 : 52);
        land.Clouds();
        land.Ground(land.Hills(680, 54, 1.8f, 0, 3), .3f);
        var far = land.Hills(720, 40, 1.5f, number % 2 == 0 ? 50 : -50);
        if (number == 5)
            Town(land, far);
        land.Ground(far, .48f);
        land.Vines(far, .6f, 15, 60);
        land.Plant(far, land.Leafy, 9, 20, land.Air(.8f));
        land.Mist(790, 46, .34f);

        var hill = land.Hills(806, 34, 1.2f, 60);
        var stone = land.Air(.7f).Mix(land.Pale, .62f);
        var dark = land.Air(1.5f);
        switch (number)
        {
            case 1:
                land.House(556, hill(556) + 5, 92, 44, land.Pale, land.Colours.Tile.Mix(land.Colours.Sun, .4f));
                land.Tower(520, hill(520), 30, 74, land.Pale, .02f);
                land.Spire(520, hill(520) - 72, 40, 18, land.Colours.Tile.Mix(land.Colours.Sun, .3f));
                Cypresses(land, hill, 460, 484, 622, 646, 670);
                break;
            case 2:
                land.Tower(546, hill(546) + 4, 52, 116, stone, .02f);
                land.Battlements(546, hill(546) - 110, 56, stone);
                land.House(604, hill(604) + 4, 74, 46, stone, dark);
                land.Tower(650, hill(650) + 4, 34, 78, stone, .02f);
                land.Spire(650, hill(650) - 72, 44, 40, dark);
                break;
            case 3:
                land.Umbrella(560, hill(560) + 4, 150, dark);
                land.Umbrella(640, hill(640) + 4, 104, dark);
                break;
            case 4:
                land.House(560, hill(560) + 5, 84, 46, land.Colours.Tile.Mix(land.Colours.Far, .3f), land.Air(1.7f), gable: true);
                land.Tower(628, hill(628), 30, 84, stone, .02f);
                land.Dome(628, hill(628) - 82, 32, dark);
                Cypresses(land, hill, 190, 216);
                break;
            case 5:
                Cypresses(land, hill, 540, 566, 592, 150);
                break;
        }
        land.Ground(hill, .82f, 240);
        land.Vines(hill, 1.1f, 21, 96);
        var near = land.Hills(950, 44, 1.1f, -80);
        land.Ground(near, 1.25f, 260);
        land.Vines(near, 1.55f, 34, 180);
        land.Foreground(1180, 60);
    }

    private static void Cypresses(Landscape land, Func<float, float> hill, params float[] places)
    {
        foreach (var x in places)
            land.Plant(hill, land.Cypress, 1, 92, land.Air(1.5f), x, x + .1f);
    }

    private static void Town(Landscape land, Func<float, float> hill)
    {
        for (var x = 470f; x < 680; x += land.Pick(18, 28))
            land.House(x, hill(x) + 8 - MathF.Sin((x - 470) / 210 * MathF.PI) * land.Pick(4, 24), land.Pick(22, 34), land.Pick(18, 30), land.Pale.Mix(land.Air(.5f), .3f), land.Colours.Tile.Mix(land.Colours.Glow, .4f));
        land.Tower(580, hill(580), 20, 92, land.Pale.Mix(land.Air(.5f), .3f), 0);
        land.Spire(580, hill(580) - 90, 26, 26, land.Air(.8f));
    }
}

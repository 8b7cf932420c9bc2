namespace Lumo.Pictures.Scenes;

/// <summary>White water over dark rock, at the journey's end.</summary>
public static class Waterfall
{
    public static void Paint(Landscape land, int number)
    {
        land.Sky(700);
        land.Sun(number switch { 2 => 230, 3 => 200, 4 => 240, 5 => 300, _ => 260 }, number switch { 2 => 540, 4 => 340, 5 => 560, _ => 430 }, number is 2 or 5 ? 72 : 48);
        land.Clouds();
        land.Ground(land.Peaks(600, 90, 1.8f), .28f, 220);
        land.Mist(690, 60, .5f);
        // Each wall stands before the next; the water falls between them.
        switch (number)
        {
            case 1:
                land.Wall(180, 760, 560, 880, .62f);
                land.Falls(566, 568, 884, 86);
                break;
            case 2:
                land.Wall(60, 760, 600, 880, .58f);
                land.Falls(540, 606, 884, 56);
                land.Falls(640, 612, 884, 40);
                land.Falls(200, 608, 884, 34);
                break;
            case 3:
                land.Wall(330, 760, 530, 880, .6f);
                land.Falls(580, 540, 884, 104);
                land.Rainbow(430, 900, 240);
                break;
            case 4:
                land.Wall(240, 760, 590, 880, .64f);
                land.Falls(560, 598, 884, 72);
                break;
            case 5:
                land.Wall(-10, 330, 610, 880, .6f);
                land.Wall(400, 760, 570, 880, .66f);
                land.Falls(570, 578, 884, 76);
                land.RopeBridge(318, 626, 418, 596);
                break;
        }
        land.Water(880, .6f, 360);
        land.Mist(878, 46, .75f);
        var dark = land.Air(1.5f);
        var bank = land.Hills(1010, 30, 1.4f, number % 2 == 0 ? 90 : -90);
        land.Plant(bank, land.Pine, 5, 170, dark, -10, 130);
        land.Plant(bank, land.Pine, 4, 150, dark, 670, 770);
        land.Ground(bank, 1.5f, 220);
        if (number == 4)
            land.Flakes(30, 780, 1080, Ink.Lamp, 2.5f);
        land.Birds(140, 500, 5);
        land.Foreground(1190, 40);
    }
}

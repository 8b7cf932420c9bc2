/*
 * Paints table mountains from back to front: far mesas, mist, the number's own rocks, a plain with
 * scrub, figures or plants, and a dark near hill. Two switches on the number are needed because
 * the rocks must be behind the plain and the tent, cactus or kangaroos in front of it. Number 6 is
 * the odd one: a single monolith without far mesas, and no cactus on the near hill.
 */
namespace Lumo.Pictures.Scenes;

/// <summary>Red table mountains in bands of stone.</summary>
public static class Canyon
{
    /// <summary>
    /// SVG path data in absolute coordinates, with y down. The outline stands on y 0 and rises to y
    /// -108, so the figure's foot is at its origin; a replacement needs the same foot and a similar
    /// height to suit the sizes used below.
    /// </summary>
    private const string Kangaroo = "M-6 0L-4-10C-18-14-24-26-20-40C-16-54-6-60 0-72L-2-84L-10-90L-10-95L0-96L0-108L5-97L10-106L9-92C12-84 10-78 10-70C16-50 22-40 20-26C18-16 12-8 12-4L24-3L24 0ZM14-18C30-22 40-14 60-12C40-4 26-6 12-8Z";

    public static void Paint(Landscape land, int number)
    {
        land.Sky();
        land.Sun(number switch { 2 => 500, 3 => 375, 4 => 540, 5 => 210, 6 => 560, _ => 240 }, number switch { 2 => 660, 3 => 560, 4 => 350, 5 => 420, _ => 540 }, number is 1 or 3 or 6 ? 80 : 50);
        land.Clouds();
        if (number != 6)
        {
            land.Mesa(150, 640, 360, 130, .26f);
            land.Mesa(560, 660, 420, 110, .3f);
        }
        land.Mist(760, 46, .4f);
        land.Ground(land.Hills(796, 8), .46f, 50);
        switch (number)
        {
            case 1:
                // In each mesa of this switch the second and fourth numbers add up to between 820
                // and 840, here 590 + 230 = 820. That is about the height of the plain at 826,
                // which is painted over them next, so keep the sum when moving one.
                land.Mesa(600, 590, 210, 230, .62f);
                land.Mesa(130, 660, 250, 160, .56f);
                land.Mesa(468, 690, 74, 136, .7f);
                break;
            case 2:
                land.Mesa(140, 640, 300, 190, .58f);
                land.RockArch(570, 830, 230, .82f);
                break;
            case 3:
                land.Mesa(60, 560, 330, 280, .55f);
                land.Mesa(700, 540, 330, 300, .6f);
                break;
            case 4:
                land.Mesa(170, 610, 240, 220, .6f);
                land.Mesa(690, 660, 220, 160, .66f);
                break;
            case 5:
                land.Mesa(640, 640, 230, 190, .58f);
                land.Mesa(90, 680, 260, 150, .64f);
                land.Balloon(540, 690, 120, land.Colours.Stroke, land.Colours.Sun);
                land.Balloon(210, 560, 74, land.Colours.Tile, land.Pale);
                land.Balloon(400, 470, 44, land.Colours.Sun, land.Colours.Tile);
                break;
            case 6:
                land.Monolith(420, 668, 640, 140, .8f);
                break;
        }
        var plain = land.Hills(826, 12, 1.3f);
        land.Ground(plain, .74f, 170);
        land.Scrub(plain, 26, 900, land.Air(1.35f));
        if (number == 3)
            land.Stream(plain, 420, 828, 170, 120);
        var dark = land.Air(1.65f);
        // Only the line is worked out here; its ground is painted after the switch, so the near
        // hill comes in front of the tent, the kangaroos and the first cactus. Number 3 sets it
        // lower, at 1010 instead of 902, which leaves more of the plain open for the stream.
        var near = land.Hills(number == 3 ? 1010 : 902, 22, 1.2f, -40);
        switch (number)
        {
            case 1:
                land.Cactus(560, 872, 66, dark);
                break;
            case 4:
                land.Tent(566, 866, 52, land.Colours.Sun.Mix(land.Colours.Tile, .4f));
                land.Cactus(650, 876, 84, dark);
                break;
            case 6:
                land.Figure(Kangaroo, 566, 872, 44, dark);
                land.Figure(Kangaroo, 520, 866, 32, dark, mirrored: true);
                land.BigTree(680, 880, 130, land.Air(1.05f), land.Air(1.3f), dark);
                break;
        }
        land.Ground(near, 1.12f, 220);
        // Painted after the near ground, so this cactus stands on the hill instead of behind it.
        // Both calls must use the same x, since the second reads the hill's height at that place.
        if (number != 6)
            land.Cactus(number == 2 ? 640 : 90, near(number == 2 ? 640 : 90) + 6, 100, dark);
        land.Foreground(1120, 60);
    }
}

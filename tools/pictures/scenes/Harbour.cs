/*
 * Paints one of five numbered harbour views. Paint works in two passes around the water: buildings
 * on the far shore go down before it, and boats, pier and headland after it, which is why the
 * number is switched on twice. Quay, Pier and Headland build the larger motifs and are called from
 * those switches. Birds and foreground close the picture.
 */
namespace Lumo.Pictures.Scenes;

/// <summary>A bay at evening: sails, quays and a lighthouse.</summary>
public static class Harbour
{
    /// <summary>
    /// Waterline shared by sky, water and glitter, and also the base on which Quay stands its
    /// houses.
    /// </summary>
    private const float Sea = 752;

    public static void Paint(Landscape land, int number)
    {
        var sun = number switch { 2 => 560f, 3 => 170f, 4 => 190f, 5 => 300f, _ => 236f };
        land.Sky(Sea);
        land.Sun(sun, number switch { 1 => 668, 3 => 620, 4 => 430, _ => 400 }, number == 4 ? 40 : 58);
        land.Clouds();
        land.Ground(land.Hills(722, 44, 2.2f, 0, 3), .4f, 60);
        // Kept as a function because the village houses and church of number 5 read their base
        // height from it.
        var shore = land.Hills(738, 36, 1.5f, 46, 3);
        land.Ground(shore, .72f, 60);
        switch (number)
        {
            case 2:
                Quay(land);
                break;
            case 5:
                // The village runs from x 380 to 760 in picked steps, which must stay positive for
                // the loop to end. Gables depend on the remainder of x by 2: 380 gives 0 and no
                // gable, 413.5 would give 1.5 and a gable.
                for (var x = 380f; x < 760; x += land.Pick(26, 40))
                    land.House(x, shore(x) + 12, land.Pick(20, 30), land.Pick(12, 22), land.Pale, land.Colours.Stroke.Mix(land.Colours.Far, .35f), gable: x % 2 > 1);
                land.Church(560, shore(560) + 8, 62, land.Pale, land.Air(1));
                break;
        }
        land.Water(Sea);
        // Number 2 gets no glitter: its sun is at x 560, behind the row of houses that Quay builds
        // from 300 onwards.
        if (number != 2)
            land.Glitter(sun, Sea + 4, 1090, 230);
        switch (number)
        {
            case 1:
                land.Sailboat(446, 796, 46);
                land.Sailboat(512, 772, 24);
                Headland(land);
                break;
            case 2:
                land.Sailboat(190, 812, 62, land.Colours.Stroke.Mix(Ink.White, .35f));
                land.Sailboat(250, 786, 34);
                break;
            case 3:
                Pier(land);
                land.Sailboat(150, 800, 44);
                break;
            case 4:
                land.Sailboat(430, 790, 34);
                Headland(land);
                break;
            case 5:
                land.Sailboat(214, 830, 74);
                land.Sailboat(560, 800, 40, land.Colours.Stroke.Mix(Ink.White, .3f));
                land.Sailboat(470, 776, 22);
                break;
        }
        land.Birds(number % 2 == 0 ? 420 : 380, 620, 5);
        land.Foreground(1210, -60);
    }

    private static void Headland(Landscape land)
    {
        // The slope stays near 902 up to x 470 and climbs to about 780 at x 750, with a sine
        // ripple of at most 3 either way. The clamp keeps the power from a negative base, which
        // would give NaN. Lighthouse and house read their height from this same curve.
        float Edge(float x) => 902 - MathF.Pow(Math.Max(0, (x - 470) / 280), .62f) * 122 + MathF.Sin(x / 34) * 3;
        land.Slope(470, Edge, land.Air(1.3f), land.Air(1.8f));
        land.Lighthouse(592, Edge(592) + 6, 152);
        land.House(650, Edge(650) + 6, 46, 22, land.Pale, land.Air(1.3f));
    }

    /// <summary>Tall narrow houses in a row, as every old port has them.</summary>
    private static void Quay(Landscape land)
    {
        var paints = new[] { land.Colours.Stroke, land.Pale, land.Colours.Sun, land.Colours.Tile.Mix(Ink.White, .35f), land.Colours.Cell, land.Colours.Mid };
        var i = 0;
        // The body advances x by the width just picked, while the loop header only counts houses.
        // A width of 40 at x 300 gives a centre of 320, a house 39 wide and the next start at 340,
        // so one unit stays open between neighbours. The last house starts before 790 but may end
        // past it.
        for (var x = 300f; x < 790; i++)
        {
            var width = land.Pick(36, 50);
            // The house count cycles through paints by remainder, alternates two roof tones and
            // leaves out the gable on houses 1, 4, 7 and so on.
            land.House(x + width / 2, Sea, width - 1, land.Pick(52, 92), paints[i % paints.Length].Mix(land.Colours.Glow, .25f), land.Air(i % 2 == 0 ? 1.1f : .85f), gable: i % 3 != 1);
            x += width;
        }
    }

    private static void Pier(Landscape land)
    {
        // The jetty comes first so that the boats and the house, whose x values all lie within its
        // 430 to 760, are set against it.
        land.Jetty(430, 760, 838);
        foreach (var (x, y, size) in ((float, float, float)[])[(520, 822, 78), (600, 816, 92), (690, 820, 84)])
            land.Moored(x, y, size);
        land.House(700, 836, 76, 40, land.Pale, land.Colours.Stroke.Mix(land.Colours.Far, .3f));
    }
}

/*
 * Paints one of five numbered lake views. Paint builds the far side first, with sky, sun, hills,
 * mist and a wooded bank, then lays the water from 794 down, and only then adds the boats, huts,
 * trees, swans or reeds of the chosen number. The foreground closes the picture. Anything meant to
 * stand on the far bank belongs before the water, anything on the lake after it.
 */
namespace Lumo.Pictures.Scenes;

/// <summary>Still water that doubles the hills.</summary>
public static class Lake
{
    private const string Swan = "M-36-12C-30 4 30 4 44-10C52-18 56-28 54-38C44-30 36-36 22-36C8-36-4-30-14-22C-24-30-14-44-14-60C-14-76-32-82-38-68L-52-60L-38-60C-30-62-26-58-28-48C-32-36-42-26-36-12Z";

    public static void Paint(Landscape land, int number)
    {
        land.Sky();
        // Kept for the glitter below, which must share the sun's x.
        var sun = number switch { 2 => 520f, 3 => 200f, 4 => 470f, 5 => 300f, _ => 250f };
        land.Sun(sun, number switch { 3 => 350, 4 => 340, 5 => 470, 2 => 600, _ => 560 }, number is 1 or 2 ? 70 : 46);
        land.Clouds();
        // Numbers 1 and 4 have sharp peaks at the back; the others have rounded hills.
        if (number is 1 or 4)
            land.Ground(land.Peaks(640, 90, 1.8f), .28f, 200);
        else
            land.Ground(land.Hills(650, 70, 1.8f, 0, 3), .28f, 160);
        land.Ground(land.Hills(704, 46, 1.6f, number == 3 ? 60 : -60, 3), .46f);
        land.Mist(780, 50, .5f);
        // The trees and the bank share this line, and the trees go first so that the bank can
        // cover their feet. Odd numbers from 1 up get pines of size 52, even ones leafy trees of
        // size 34.
        var wood = land.Hills(772, 14, 1.8f);
        land.Plant(wood, number % 2 == 1 ? land.Pine : land.Leafy, 56, number % 2 == 1 ? 52 : 34, land.Air(.72f));
        land.Ground(wood, .72f);
        // The house base at 788 lies just above the waterline at 794, so it must be in place
        // before the water is laid.
        if (number == 2)
            land.House(210, 788, 46, 20, land.Pale, land.Colours.Stroke.Mix(land.Colours.Far, .2f));
        land.Water(794, .85f, 460);
        land.Glitter(sun, 800, 1080, 190, .55f);
        switch (number)
        {
            case 1:
                land.Jetty(480, 770, 876);
                land.Rowboat(426, 880, 74);
                land.Reeds(690, 930, 76, 14, 60, land.Air(1.6f));
                break;
            case 2:
                land.Islet(566, 872, 104, 26, 1.25f);
                land.BigTree(548, 856, 120, land.Air(.95f), land.Air(1.25f), land.Air(1.7f));
                land.BigTree(606, 860, 78, land.Air(1), land.Air(1.3f), land.Air(1.7f));
                land.Rowboat(300, 850, 40);
                break;
            case 3:
                // The posts reach 40 up from 874, to 834, while the house stands at 838. The
                // overlap of 4 keeps the boathouse joined to its posts.
                land.Posts(580, 874, 46, 40);
                land.House(580, 838, 108, 42, land.Air(1.1f).Mix(land.Colours.Stroke, .4f), land.Air(1.6f), gable: true);
                land.Jetty(470, 640, 846);
                land.Sailboat(200, 846, 58);
                break;
            case 4:
                // The cable and the lamp glow have fixed positions chosen for a boat at 560, 862;
                // the glow sits 32 to its left and 36 above. Moving the boat means moving these as
                // well.
                land.Rowboat(560, 862, 70);
                land.Cable(land.Air(1.7f), 2, 548, 856, 530, 820, 830);
                land.Shine(528, 826, 44, Ink.Lamp, .8f);
                land.Reeds(60, 960, 110, 22, 90, land.Air(1.75f));
                land.Flakes(24, 820, 1080, Ink.Lamp, 2.4f);
                break;
            case 5:
                // The second swan is smaller, higher up and mixed with more of the glow colour, .2
                // against .1, so it appears farther off. It is also mirrored, so the two face
                // opposite ways.
                land.Figure(Swan, 556, 856, 54, Ink.White.Mix(land.Colours.Glow, .1f));
                land.Figure(Swan, 486, 838, 36, Ink.White.Mix(land.Colours.Glow, .2f), mirrored: true);
                land.Reeds(680, 920, 100, 22, 70, land.Air(1.5f));
                break;
        }
        land.Foreground(1170, number % 2 == 0 ? -70 : 70);
    }
}

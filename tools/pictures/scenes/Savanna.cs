/*
 * Paints one of five numbered views of open grassland. Paint goes from sky and sun through far
 * hills, a row of small acacias and mist to the plain, where the animals, trees or pool of the
 * chosen number are placed. Two strips of grass then close the front. Depth rises from .34 at the
 * hills to 1.66 at the last strip, and animals and trees on the plain get tones near the dark end
 * of that range.
 */
namespace Lumo.Pictures.Scenes;

/// <summary>Open grassland with a great low sun.</summary>
public static class Savanna
{
    /// <summary>
    /// The three animal outlines have their feet at y 0 and their bodies at negative y. Keep that
    /// baseline when editing, because the Figure calls give only one y for the whole animal.
    /// </summary>
    private const string Giraffe = "M-20 0L-17-38C-20-44-20-50-17-56L-26-100L-40-98L-42-103L-30-112L-29-118L-26-113L-23-118L-21-112L-8-66C2-64 14-60 20-54C23-48 22-42 20-36L22 0L17 0L14-32L11-32L11 0L6 0L4-34C-2-32-8-32-11-34L-12 0L-16 0L-16-30L-15-30L-15 0Z";
    private const string Elephant = "M-42 0L-42-34C-46-38-48-46-47-54C-52-44-50-26-54-10L-60-12C-62-30-62-58-54-68C-46-78-34-78-26-74C-8-82 24-82 38-68C48-58 48-40 46-28L47-12L43-26L42 0L28 0L27-24C14-20 0-20-12-24L-13 0L-27 0L-28-28L-30 0Z";
    private const string Zebra = "M-28 0L-26-28C-30-34-30-42-27-48L-36-62L-48-56L-52-62L-38-74L-35-80L-32-74C-24-70-20-60-14-54C0-50 18-54 28-50C34-44 32-34 30-28L32 0L27 0L24-24L21 0L16 0L17-26C4-22-8-22-17-26L-18 0L-23 0L-22-22Z";

    public static void Paint(Landscape land, int number)
    {
        land.Sky();
        // Three switches give x, y and size. Numbers 1 and 2 have the great low sun, 128 and 96;
        // the others stay at 54 or less.
        land.Sun(number switch { 2 => 500, 3 => 220, 4 => 480, 5 => 200, _ => 300 }, number switch { 1 => 620, 2 => 560, 3 => 380, 4 => 350, _ => 430 }, number switch { 1 => 128, 2 => 96, 4 => 44, _ => 54 });
        land.Clouds();
        // Numbers 3 and 5 share one wide cone on the horizon, moved sideways from x 470 to 300.
        if (number is 3 or 5)
            land.Cone(number == 3 ? 470 : 300, 590, 900, 190);
        land.Ground(land.Hills(742, 26, 1.6f, 0, 3), .34f, 90);
        var far = land.Hills(778, 10, 1.3f);
        // Steps and sizes are picked, so the spacing is uneven. Each acacia reads its base from
        // the far line at its own x, plus 3, and the ground filled next covers that overlap. The
        // step must stay positive for the loop to end.
        for (var x = 30f; x < 760; x += land.Pick(60, 150))
            land.Acacia(x, far(x) + 3, land.Pick(26, 44), land.Air(.8f));
        land.Ground(far, .62f, 110);
        land.Mist(826, 30, .35f);
        var plain = land.Hills(846, 10, 1.2f);
        // The plain is filled before the switch, so the animals and trees stand on it with fixed
        // heights and do not follow its line.
        land.Ground(plain, .86f, 200);
        var dark = land.Air(1.75f);
        switch (number)
        {
            case 1:
                land.Acacia(560, 872, 176, dark);
                // Same outline at 54 and 34, on the same base, makes an adult and a calf.
                land.Figure(Elephant, 200, 862, 54, dark);
                land.Figure(Elephant, 262, 862, 34, dark);
                break;
            case 2:
                land.Figure(Giraffe, 530, 872, 100, dark);
                land.Figure(Giraffe, 610, 876, 76, dark, mirrored: true);
                land.Acacia(690, 876, 160, dark);
                break;
            case 3:
                land.Baobab(570, 872, 170, dark);
                // The zebras take a slightly lower depth, 1.6 against 1.75, than the baobab beside
                // them.
                foreach (var (x, size) in ((float, float)[])[(170, 44), (226, 40), (270, 46)])
                    land.Figure(Zebra, x, 866, size, land.Air(1.6f));
                break;
            case 4:
                // The pool goes first so that the elephants and the acacia can overlap it.
                land.Pool(520, 884, 170, 18);
                land.Figure(Elephant, 610, 872, 78, dark);
                land.Figure(Elephant, 520, 868, 46, dark);
                land.Acacia(700, 872, 150, dark);
                break;
            case 5:
                land.Acacia(550, 870, 150, dark);
                land.Acacia(650, 874, 104, dark);
                land.Figure(Giraffe, 230, 864, 74, dark);
                break;
        }
        // Blades and ground share one line and one depth, 1.28, so the grass seems to grow out of
        // the strip. The blades go first and the fill then covers their roots.
        var grass = land.Hills(905, 14, 1.3f);
        land.Grass(grass, 26, land.Air(1.28f));
        land.Ground(grass, 1.28f, 220);
        // The nearest strip repeats the pattern at depth 1.66 and must stay last to lie in front
        // of everything else.
        var near = land.Hills(1110, 26, 1.3f, 60);
        land.Grass(near, 40, land.Air(1.66f));
        land.Ground(near, 1.66f, 200);
    }
}

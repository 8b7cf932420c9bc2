namespace Lumo.Pictures.Scenes;

/// <summary>Rice fields in steps, each a strip of sky.</summary>
public static class Terraces
{
    public static void Paint(Landscape land, int number)
    {
        land.Sky();
        land.Sun(number switch { 2 => 470, 3 => 230, 4 => 520, 5 => 300, _ => 250 }, number switch { 2 => 600, 3 => 380, 4 => 350, 5 => 500, _ => 520 }, number == 2 ? 80 : 50);
        land.Clouds();
        land.Ground(number % 2 == 0 ? land.Peaks(640, 90, 1.7f, 2) : land.Hills(650, 80, 1.7f, 0, 3), .3f, 180);
        var wood = land.Hills(716, 40, 1.5f, number % 2 == 0 ? 60 : -60);
        land.Plant(wood, land.Leafy, 40, 30, land.Air(.5f));
        land.Ground(wood, .52f);
        land.Mist(790, 60, number == 5 ? .8f : .5f);

        var dark = land.Air(1.5f);
        var bend = land.Noise();
        Func<float, float> above = _ => 0;
        for (var step = 0; step < 9; step++)
        {
            var (t, lift) = (step / 8f, 1 + step * .12f);
            var y = 776 + 380 * MathF.Pow(t, 1.35f);
            var (before, shift) = (above, step * .13f);
            // No step may cross the one above it.
            float Line(float x) => Math.Max(before(x) + 20 + 30 * t, y - bend(x / 330 + shift) * (16 + 30 * t) - (x / 750 - .5f) * (number % 2 == 0 ? -70 : 70) * lift);
            above = Line;
            if (step == 3)
                Subject(land, number, Line, dark);
            land.Terrace(Line, .62f + 1.05f * t, 9 + 26 * t, 1 - t);
        }
        land.Foreground(1190, 50);
    }

    private static void Subject(Landscape land, int number, Func<float, float> line, SkiaSharp.SKColor dark)
    {
        switch (number)
        {
            case 1:
                land.StiltHut(566, line(566) + 4, 84);
                land.Palm(640, line(640) + 4, 130, -.1f, dark);
                land.Palm(668, line(668) + 4, 96, .12f, dark);
                break;
            case 2:
                land.Pagoda(570, line(570) + 4, 150, 3, land.Pale, dark);
                break;
            case 3:
                land.Palm(510, line(510) + 4, 140, .12f, dark);
                land.Palm(560, line(560) + 4, 176, -.1f, dark);
                land.Palm(600, line(600) + 4, 120, .14f, dark);
                break;
            case 4:
                land.StiltHut(520, line(520) + 4, 66);
                land.StiltHut(610, line(610) + 4, 84);
                land.Lanterns(520, line(520) - 60, 690, line(690) - 60, 6);
                break;
            case 5:
                land.BigTree(570, line(570) + 4, 160, land.Air(.9f), land.Air(1.25f), dark);
                land.StiltHut(650, line(650) + 4, 60);
                break;
        }
    }
}

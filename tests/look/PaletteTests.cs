/*
 * Measures the contrast of each pair of colours that the game lays on one another, once for every
 * scene in palettes.json. Contrast builds on Luminance, and each pair carries the least ratio it
 * must reach.
 */
using Lumo;
using SkiaSharp;
using Xunit;

namespace Tests.Look;

/// <summary>Every landscape's colours keep the game's texts and lines readable.</summary>
public class PaletteTests
{
    private static readonly IReadOnlyDictionary<string, Palette> All =
        Palette.ReadAll(File.ReadAllText(Path.Combine(Resource.Folder, "palettes.json")));

    public static TheoryData<string> Scenes => [.. All.Keys];

    [Theory]
    [MemberData(nameof(Scenes))]
    public void Texts_and_lines_stand_out(string scene)
    {
        // Assert.All goes through every pair before it fails, so one run names all the weak pairs
        // of a scene.
        var p = All[scene];
        // White on a face is measured where the letter's upper half stands: a quarter down from its lighter top.
        SKColor Face(SKColor colour) => colour.Lit().Mix(colour, .25f);
        (string What, SKColor Front, SKColor Back, double Least)[] pairs =
        [
            ("white on a found tile", SKColors.White, Face(p.Tile), 4.5),
            ("white on the header", SKColors.White, p.Header, 4.5),
            ("letter on the wheel", p.Letter, p.Wheel, 4.5),
            ("letter on the current clue's cell", p.Letter, p.Cell, 4.5),
            ("letter on a filled tile", p.Letter, p.Tile.Mix(SKColors.White, .7f), 4.5),
            ("tile colour on an empty tile", p.Tile, new SKColor(0xFF, 0xF6, 0xEA), 4.5),
            ("selected letter on the stroke", p.Selected, Face(p.Stroke), 4.5),
            ("line edge on the wheel", p.Edge, p.Wheel, 4),
        ];
        Assert.All(pairs, pair =>
        {
            var contrast = Contrast(pair.Front, pair.Back);
            Assert.True(contrast >= pair.Least, $"{scene}: {pair.What} has only {contrast:0.00}");
        });
    }

    private static double Contrast(SKColor a, SKColor b)
    {
        var (light, dark) = (Luminance(a), Luminance(b));
        // The lighter colour goes on top whichever way round they come, so the ratio runs from 1
        // for equal colours to 1.05 / .05 = 21 for white and black.
        return (Math.Max(light, dark) + .05) / (Math.Min(light, dark) + .05);
    }

    private static double Luminance(SKColor colour)
    {
        // Dark values follow a straight line and the rest a curve; 10 / 255 is about .039 and 11 /
        // 255 about .043, on either side of the sRGB limit of .04045.
        static double Linear(byte part) => part <= 10 ? part / 255d / 12.92 : Math.Pow((part / 255d + .055) / 1.055, 2.4);
        return .2126 * Linear(colour.Red) + .7152 * Linear(colour.Green) + .0722 * Linear(colour.Blue);
    }
}

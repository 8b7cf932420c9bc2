/*
 * Checks the landscape files against the scenes named in palettes.json, then measures the pictures
 * themselves. Small shrinks each to 18 × 40 colours, so that broad areas count and fine detail
 * doesn't. Neighbours in Journey are compared by Distance, and the part under the wheel is judged
 * by Lightness.
 */
using Lumo;
using SkiaSharp;
using Xunit;

namespace Tests.Look;

/// <summary>The landscapes are complete, light to ship, each unlike the next, and calm where the game is played on them.</summary>
public class LandscapeTests
{
    private static readonly string Folder = Path.Combine(Resource.Folder, "BGImages");

    /// <summary>
    /// Five names for each scene, "_01" to "_05", in the order of the palettes; that order decides
    /// which pictures are compared as neighbours.
    /// </summary>
    private static readonly string[] Journey =
    [
        .. from scene in Palette.ReadAll(File.ReadAllText(Path.Combine(Resource.Folder, "palettes.json"))).Keys
           from number in Enumerable.Range(1, 5)
           select $"{scene}_{number:00}",
    ];

    private static readonly string[] Named = ["australia_04", "dominicanrepublic_02", "japan_04", "switzerland_01"];

    [Fact]
    public void All_pictures_ship_in_under_twelve_megabytes()
    {
        var files = new DirectoryInfo(Folder).GetFiles();
        // Both lists are sorted and compared whole, so a missing picture fails as surely as a
        // surplus one.
        Assert.Equal(Journey.Concat(Named).Order(), files.Select(file => Path.GetFileNameWithoutExtension(file.Name)).Order());
        Assert.InRange(files.Sum(file => file.Length), 1, 12_000_000);
    }

    [Fact]
    public void Each_picture_differs_from_the_next_and_is_quiet_under_the_wheel()
    {
        SKColor[]? before = null;
        foreach (var name in Journey)
        {
            var small = Small(name);
            if (before != null)
                Assert.True(small.Zip(before, Distance).Average() > 14, $"{name} looks like the picture before it");
            before = small;

            // The wheel's ground: rows from y 960 to the foot of the reference screen.
            var ground = small.Skip(27 * 18).Take(9 * 18).ToArray();
            var lights = ground.Select(Lightness).ToArray();
            Assert.True(lights.Average() < 100, $"{name} is bright under the wheel: {lights.Average():0}");
            // The last column is left out because its next index begins another row: 17 is at the
            // right edge, 18 at the left.
            var jumps = Enumerable.Range(0, 9 * 18 - 1).Where(i => i % 18 != 17).Average(i => Math.Abs(lights[i] - lights[i + 1]));
            Assert.True(jumps < 8, $"{name} is restless under the wheel: {jumps:0.0}");
        }
    }

    /// <summary>The picture in 18 × 40 colours.</summary>
    private static SKColor[] Small(string name)
    {
        using var whole = SKBitmap.Decode(Path.Combine(Folder, name + ".jpg"));
        Assert.Equal((900, 2000), (whole.Width, whole.Height));
        using var small = whole.Resize(new SKImageInfo(18, 40), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return small.Pixels;
    }

    private static double Distance(SKColor a, SKColor b) =>
        (Math.Abs(a.Red - b.Red) + Math.Abs(a.Green - b.Green) + Math.Abs(a.Blue - b.Blue)) / 3d;

    /// <summary>
    /// The weights add up to 1, so lightness runs from 0 to 255 like the channels.
    /// </summary>
    private static double Lightness(SKColor colour) => .3 * colour.Red + .59 * colour.Green + .11 * colour.Blue;
}

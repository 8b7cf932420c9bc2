/*
 * Builds the list of pictures to paint, five of each kind plus the specially named ones, and keeps
 * those that the arguments select. Up to four at a time are painted in parallel, each on a
 * Landscape with its own canvas and random numbers, and saved as JPEG; the icon follows when they
 * are done. Scenery supplies the painter, the light and the extra names.
 */
namespace Lumo.Pictures;

/// <summary>The "pictures" command: paints the landscapes behind the game, and its icon.</summary>
public static class PictureTool
{
    private const int PerKind = 5;

    /// <summary>Paints everything, or what the arguments name: "icon", or the first letters of landscapes.</summary>
    public static int Run(string[] wanted)
    {
        var palettes = Palette.ReadAll(File.ReadAllText(Path.Combine(Resource.Folder, "palettes.json")));
        var folder = Directory.CreateDirectory(Path.Combine(Resource.Folder, "BGImages")).FullName;
        var pictures =
            from kind in Scenery.Kinds.Keys
            from number in Enumerable.Range(1, PerKind)
            select (Name: $"{kind}_{number:00}", Kind: kind, Number: number);
        pictures = pictures.Concat(Scenery.Named.Select(p => (Name: p.Key, p.Value.Kind, p.Value.Number)))
            .Where(p => wanted.Length == 0 || wanted.Any(p.Name.StartsWith));

        Parallel.ForEach(pictures, new ParallelOptions { MaxDegreeOfParallelism = 4 }, picture =>
        {
            var (name, kind, number) = picture;
            var (paint, lights) = Scenery.Kinds[kind];
            // The seed comes only from the kind's place among the palettes and the number, so a
            // rerun draws the same random values: place 2, number 4 gives 204. Reordering the
            // palettes changes the pictures.
            var seed = palettes.Keys.ToList().IndexOf(kind) * 100 + number;
            using var land = new Landscape(palettes[kind], lights[number - 1], seed);
            paint(land, number);
            // Even numbers are flipped on saving, so a subject painted at x 560 ends up at 750 -
            // 560 = 190.
            land.Save(Path.Combine(folder, name + ".jpg"), mirrored: number % 2 == 0);
            Console.WriteLine(name);
        });
        if (wanted.Length == 0 || wanted.Contains("icon"))
        {
            var icon = new AppIcon(palettes["lavender"], Path.Combine(Resource.Folder, "fonts", "Rubik-700.ttf"));
            icon.Save(Path.Combine(Resource.Folder, "icon.png"));
            icon.SaveForWindows(Path.Combine(Resource.Folder, "..", "app", "icon.ico"));
        }
        return 0;
    }
}

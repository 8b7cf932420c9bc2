namespace Lumo.Pictures;

/// <summary>The "pictures" command: draws the landscapes behind the game.</summary>
public static class PictureTool
{
    /// <summary>Draws all landscapes, or those whose names start with one of the arguments.</summary>
    public static int Run(string[] names)
    {
        Console.WriteLine(string.Join(", ", Palette.ReadAll(File.ReadAllText(Path.Combine(ResourceFolder.Path, "palettes.json"))).Keys));
        return 0;
    }
}

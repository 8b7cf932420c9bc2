namespace Lumo;

/// <summary>
/// The files that the game is shipped with, by their path without extension and without regard to letter case:
/// "LangFiles/English" finds "resources/LangFiles/english.json".
/// </summary>
public static class Resource
{
    private static readonly Lazy<Dictionary<string, string>> Files = new(Index);

    /// <summary>The folder that holds them.</summary>
    public static string Folder { get; } = FindFolder();

    /// <summary>The file's full path, or none.</summary>
    public static string? File(string path) => Files.Value.GetValueOrDefault(path.ToLowerInvariant());

    public static bool Has(string path) => File(path) is not null;

    /// <summary>The file's text, or none if it is missing or can't be read.</summary>
    public static string? Text(string path) => Read(path, System.IO.File.ReadAllText);

    /// <summary>The file's bytes, or none if it is missing or can't be read.</summary>
    public static byte[]? Bytes(string path) => Read(path, System.IO.File.ReadAllBytes);

    /// <summary>The paths of all files in a folder, without extensions, in lower case and alphabetical order.</summary>
    public static IEnumerable<string> In(string folder) =>
        Files.Value.Keys.Where(path => path.StartsWith(folder.ToLowerInvariant() + "/", StringComparison.Ordinal)).Order(StringComparer.Ordinal);

    private static T? Read<T>(string path, Func<string, T> read) where T : class
    {
        if (File(path) is not { } file) return null;
        try
        {
            return read(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Journal.Error($"Resource {path}", error);
            return null;
        }
    }

    private static Dictionary<string, string> Index()
    {
        var files = new Dictionary<string, string>();
        if (!Directory.Exists(Folder)) return files;
        foreach (var file in Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories))
            files[Path.ChangeExtension(Path.GetRelativePath(Folder, file), null).Replace('\\', '/').ToLowerInvariant()] = file;
        return files;
    }

    // Beside the program when it is installed, in the project's root when it runs from there.
    private static string FindFolder()
    {
        for (var folder = AppContext.BaseDirectory; folder is not null; folder = Path.GetDirectoryName(folder))
            if (Path.Combine(folder, "resources") is var found && Directory.Exists(found)
                && System.IO.File.Exists(Path.Combine(found, "TavikRemoteDefaults.txt")))
                return found;
        return Path.Combine(AppContext.BaseDirectory, "resources");
    }
}

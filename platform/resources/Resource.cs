namespace Lumo;

/// <summary>
/// The game's read-only files by their path without extension, such as "LangFiles/english". Upper and lower case are
/// the same; a missing one answers none.
/// </summary>
public static class Resource
{
    private static readonly Lazy<Dictionary<string, string>> Files = new(List);

    /// <summary>The folder of all resources; beside the program, or in the project while it is built.</summary>
    public static string Folder { get; set; } = Find();

    public static bool Has(string path) => File(path) is not null;

    /// <summary>Where a resource lies on disk. With an extension in the path, only a file of that kind will do.</summary>
    public static string? File(string path) => Files.Value.GetValueOrDefault(path);

    public static byte[]? Bytes(string path) => File(path) is { } file ? Read(file, System.IO.File.ReadAllBytes) : null;

    public static string? Text(string path) => File(path) is { } file ? Read(file, System.IO.File.ReadAllText) : null;

    /// <summary>Keeps a downloaded file among the player's data and makes it a resource of this run; false if it can't be kept.</summary>
    public static bool Add(string path, byte[] data)
    {
        if (DataFolder.File("resources/" + path) is not { } file || !DataFolder.Write("resources/" + path, data)) return false;
        Files.Value[path] = file;
        return true;
    }

    /// <summary>The paths, with extensions, of all files below a folder, in order.</summary>
    public static IEnumerable<string> In(string folder) => Files.Value.Keys
        .Where(path => path.StartsWith(folder + "/", StringComparison.OrdinalIgnoreCase) && System.IO.Path.HasExtension(path))
        .Order(StringComparer.Ordinal);

    private static T? Read<T>(string file, Func<string, T> read) where T : class
    {
        try
        {
            return read(file);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Journal.Error($"The resource {file} can't be read: {error.Message}");
            return null;
        }
    }

    private static Dictionary<string, string> List()
    {
        var files = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        if (!Directory.Exists(Folder))
        {
            Journal.Error($"There is no folder {Folder}: the game's texts and pictures are missing");
            return files;
        }
        foreach (var file in Directory.EnumerateFiles(Folder, "*", SearchOption.AllDirectories).Order(StringComparer.Ordinal))
        {
            var path = System.IO.Path.GetRelativePath(Folder, file).Replace('\\', '/');
            files[path] = file;
            files.TryAdd(path[..^System.IO.Path.GetExtension(path).Length], file);
        }
        return files;
    }

    private static string Find()
    {
        var beside = System.IO.Path.Combine(AppContext.BaseDirectory, "resources");
        if (Directory.Exists(beside)) return beside;
        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
            if (System.IO.File.Exists(System.IO.Path.Combine(folder.FullName, "LumoZelta.slnx")))
                return System.IO.Path.Combine(folder.FullName, "resources");
        return beside;
    }
}

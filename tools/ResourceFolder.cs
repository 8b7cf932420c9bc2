/// <summary>Finds the project's resources/ folder, from wherever in the project a tool or test is started.</summary>
public static class ResourceFolder
{
    /// <summary>The folder's full path.</summary>
    public static string Path { get; } = Find(Environment.CurrentDirectory) ?? Find(AppContext.BaseDirectory)
        ?? throw new DirectoryNotFoundException("start this inside the project: no resources folder found above");

    private static string? Find(string start)
    {
        for (var folder = new DirectoryInfo(start); folder != null; folder = folder.Parent)
            if (File.Exists(System.IO.Path.Combine(folder.FullName, "LumoZelta.slnx")))
                return System.IO.Path.Combine(folder.FullName, "resources");
        return null;
    }
}

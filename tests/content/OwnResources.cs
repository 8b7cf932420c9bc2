/*
 * Writes the given texts as .json files to a temporary folder and points Resource.Folder there;
 * Dispose deletes the folder but doesn't set Resource.Folder back, so use it inside a fresh run.
 */
using Lumo;

/// <summary>Resource files that a test writes itself, in place of the game's.</summary>
public sealed class OwnResources : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("lumo-").FullName;

    public OwnResources(params (string Path, string Text)[] files)
    {
        foreach (var (path, text) in files)
        {
            var file = Path.Combine(_folder, path + ".json");
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, text);
        }
        Resource.Folder = _folder;
    }

    public void Dispose() => Directory.Delete(_folder, recursive: true);
}

using System.Diagnostics;

namespace Lumo;

/// <summary>The player's data folder. Without one, as in most tests, nothing outlives the run.</summary>
public static class DataFolder
{
    private static readonly Lock Writing = new();

    /// <summary>The folder's full path, or none.</summary>
    public static string? Path { get; private set; }

    /// <summary>The folder that the system gives a program of this name.</summary>
    public static string Standard => System.IO.Path.Combine(
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify), "lumo-zelta");

    /// <summary>Uses a folder from here on; it is made if it can be.</summary>
    public static void Use(string path)
    {
        Path = System.IO.Path.TrimEndingDirectorySeparator(System.IO.Path.GetFullPath(path));
        Attempt("The data folder can't be made", () => Directory.CreateDirectory(Path));
    }

    /// <summary>A path below the folder, or none if there is no folder.</summary>
    public static string? File(string name) => Path is null ? null : System.IO.Path.Combine(Path, name);

    /// <summary>A small file's text, or none if it is missing or can't be read.</summary>
    public static string? Read(string name) => ReadBytes(name) is { } data ? System.Text.Encoding.UTF8.GetString(data).TrimStart('\uFEFF') : null;

    public static byte[]? ReadBytes(string name)
    {
        byte[]? data = null;
        if (File(name) is { } path && System.IO.File.Exists(path)) Attempt($"{name} can't be read", () => data = System.IO.File.ReadAllBytes(path));
        return data;
    }

    /// <summary>Writes a small file whole or not at all.</summary>
    public static bool Write(string name, string text) => Write(name, System.Text.Encoding.UTF8.GetBytes(text));

    public static bool Write(string name, byte[] data)
    {
        if (File(name) is not { } path) return false;
        return Attempt($"{name} can't be written", () =>
        {
            Directory.CreateDirectory(System.IO.Path.GetDirectoryName(path)!);
            // Two threads may fetch the same bundle.
            lock (Writing)
            {
                using (var file = System.IO.File.Create(path + ".new"))
                {
                    file.Write(data);
                    // Else a power cut may keep the new name and lose what is in it.
                    file.Flush(flushToDisk: true);
                }
                Move(path + ".new", path);
            }
        });
    }

    /// <summary>Moves a file, over another one if need be. On Windows a virus scanner may hold either for a moment, so it is tried for a second.</summary>
    internal static void Move(string from, string to)
    {
        var watch = Stopwatch.StartNew();
        while (true)
        {
            try
            {
                System.IO.File.Move(from, to, overwrite: true);
                return;
            }
            catch (Exception error) when (error is IOException or UnauthorizedAccessException && watch.Elapsed.TotalSeconds < 1)
            {
                Thread.Sleep(20);
            }
        }
    }

    // A full disk or a folder without rights costs what should have been written, never the game.
    internal static bool Attempt(string complaint, Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Journal.Warning($"{complaint}: {error.Message}");
            return false;
        }
    }
}

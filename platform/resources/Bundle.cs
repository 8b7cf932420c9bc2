using System.IO.Compression;
using System.Text;

namespace Lumo;

/// <summary>A downloaded package of files: a zip archive, its files found by name without folder and extension.</summary>
public sealed class Bundle
{
    private readonly Dictionary<string, ZipArchiveEntry> _assets = new(StringComparer.OrdinalIgnoreCase);
    private readonly Lock _reading = new();

    /// <summary>Throws <see cref="InvalidDataException"/> if the data are no archive.</summary>
    internal Bundle(byte[] data)
    {
        foreach (var entry in new ZipArchive(new MemoryStream(data)).Entries)
            if (entry.Name.Length > 0) _assets.TryAdd(Path.GetFileNameWithoutExtension(entry.Name), entry);
    }

    /// <summary>A file's content, or none if the bundle lacks it.</summary>
    public byte[]? Bytes(string name)
    {
        if (!_assets.TryGetValue(name, out var entry)) return null;
        lock (_reading)
        {
            using var content = entry.Open();
            using var data = new MemoryStream();
            content.CopyTo(data);
            return data.ToArray();
        }
    }

    /// <summary>A file as its text for a string, else as its bytes; none if the bundle lacks it.</summary>
    public T? Asset<T>(string name) where T : class => (typeof(T) == typeof(string) ? Text(name) : (object?)Bytes(name)) as T;

    public string? Text(string name) => Bytes(name) is { } data ? Encoding.UTF8.GetString(data).TrimStart('\uFEFF') : null;
}

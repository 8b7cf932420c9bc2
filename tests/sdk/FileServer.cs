using System.IO.Compression;
using System.Net;
using System.Text;

/// <summary>A web server for tests that gives out files from memory and counts how often each was asked for.</summary>
public sealed class FileServer : IDisposable
{
    private readonly WebServer _web;

    public FileServer() => _web = new(Answer);

    public string Address => _web.Address.TrimEnd('/');

    /// <summary>Files by path, such as "/desktop/level".</summary>
    public Dictionary<string, byte[]> Files { get; } = [];

    public List<string> Asked { get; } = [];

    /// <summary>Puts a bundle with one text on the server, and the manifest that names its version.</summary>
    public void Publish(string path, string text, char version)
    {
        Files[path] = Bundle("text.txt", text);
        Files[path + ".manifest"] = Encoding.UTF8.GetBytes($"Hashes:\n  AssetFileHash:\n    Hash: {new string(version, 32)}\n  TypeTreeHash:\n    Hash: 0");
    }

    /// <summary>A bundle with one file.</summary>
    public static byte[] Bundle(string name, string text)
    {
        using var data = new MemoryStream();
        using (var zip = new ZipArchive(data, ZipArchiveMode.Create))
        using (var file = zip.CreateEntry(name).Open())
            file.Write(Encoding.UTF8.GetBytes(text));
        return data.ToArray();
    }

    public void Dispose() => _web.Dispose();

    private void Answer(HttpListenerContext context)
    {
        var path = context.Request.Url!.AbsolutePath;
        lock (Asked) Asked.Add(path);
        if (!Files.TryGetValue(path, out var file)) context.Response.StatusCode = 404;
        context.Response.Close(file ?? [], willBlock: false);
    }
}

using System.IO.Compression;
using System.Net;
using System.Net.Sockets;
using System.Text;

/// <summary>A web server for tests that gives out files from memory and counts how often each was asked for.</summary>
public sealed class FileServer : IDisposable
{
    private readonly HttpListener _listener = new();

    public FileServer()
    {
        using (var socket = new TcpListener(IPAddress.Loopback, 0))
        {
            socket.Start();
            Address = $"http://127.0.0.1:{((IPEndPoint)socket.LocalEndpoint).Port}";
        }
        _listener.Prefixes.Add(Address + "/");
        _listener.Start();
        _ = Serve();
    }

    public string Address { get; }

    /// <summary>Files by path, such as "/desktop/level".</summary>
    public Dictionary<string, byte[]> Files { get; } = [];

    public List<string> Asked { get; } = [];

    /// <summary>Puts a bundle with one text on the server, and the manifest that names its version.</summary>
    public void Publish(string path, string text, char version)
    {
        using var data = new MemoryStream();
        using (var zip = new ZipArchive(data, ZipArchiveMode.Create))
        using (var file = zip.CreateEntry("text.txt").Open())
            file.Write(Encoding.UTF8.GetBytes(text));
        Files[path] = data.ToArray();
        Files[path + ".manifest"] = Encoding.UTF8.GetBytes($"Hashes:\n  AssetFileHash:\n    Hash: {new string(version, 32)}\n  TypeTreeHash:\n    Hash: 0");
    }

    public void Dispose() => _listener.Close();

    private async Task Serve()
    {
        while (_listener.IsListening)
            try
            {
                var context = await _listener.GetContextAsync();
                var path = context.Request.Url!.AbsolutePath;
                lock (Asked) Asked.Add(path);
                if (!Files.TryGetValue(path, out var file)) context.Response.StatusCode = 404;
                context.Response.Close(file ?? [], willBlock: false);
            }
            catch (Exception error) when (error is HttpListenerException or ObjectDisposedException)
            {
                return;
            }
    }
}

using System.Text;

namespace Lumo;

/// <summary>A file in the data folder that only grows, line by line: logs and events. Past its limit it starts anew; the old part is kept once.</summary>
public sealed class LineFile(string name, long limit = 8 << 20)
{
    private readonly Lock _writing = new();
    private FileStream? _stream;
    private bool _failed;

    /// <summary>Adds a line; other programs see it at once. A file that can't be written is complained of once.</summary>
    public void Add(string line)
    {
        if (_failed || DataFolder.File(name) is not { } path) return;
        try
        {
            // The log's lines come from all threads.
            lock (_writing)
            {
                if (_stream is null || _stream.Length > limit) Open(path);
                _stream!.Write(Encoding.UTF8.GetBytes(line + "\n"));
                _stream.Flush();
            }
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            _failed = true;
            Journal.Warning($"{name} can't be written: {error.Message}");
        }
    }

    private void Open(string path)
    {
        _stream?.Dispose();
        _stream = null;
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        if (new FileInfo(path) is { Exists: true } file && file.Length > limit) DataFolder.Move(path, path + ".old");
        _stream = new FileStream(path, FileMode.Append, FileAccess.Write, FileShare.ReadWrite | FileShare.Delete, bufferSize: 4096);
    }
}

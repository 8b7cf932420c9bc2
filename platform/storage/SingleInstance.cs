using System.IO.Pipes;
using System.Security.Cryptography;
using System.Text;

namespace Lumo;

/// <summary>
/// Keeps a data folder to one running copy of the program. A second start sends the first one the link that it was
/// opened with, and ends.
/// </summary>
public sealed class SingleInstance : IDisposable
{
    private const byte Ack = 1;
    private const int TimeoutMilliseconds = 2000;

    // How each system says that another process holds a file. A read-only file system throws the same exception.
    private const int LockedOnLinux = 11, LockedOnMac = 35, LockedOnWindows = unchecked((int)0x80070020);

    private readonly FileStream? _lock;
    private readonly CancellationTokenSource _closing = new();

    private SingleInstance(FileStream? held) => _lock = held;

    /// <summary>Where copies of the program that use this data folder find each other.</summary>
    public static string Name =>
        "lumo-zelta-" + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(DataFolder.Path ?? "")))[..16];

    /// <summary>Takes the data folder, or returns null if another copy has it.</summary>
    public static SingleInstance? TryAcquire()
    {
        if (DataFolder.File("lock") is not { } path) return new SingleInstance(null);
        try
        {
            return new SingleInstance(new FileStream(path, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None));
        }
        catch (IOException error) when (error.HResult is LockedOnLinux or LockedOnMac or LockedOnWindows)
        {
            return null;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            Journal.Warning($"The data folder can't be kept to this copy of the game: {error.Message}");
            return new SingleInstance(null);
        }
    }

    /// <summary>Tells the copy that has the folder, in one line; false if it doesn't answer.</summary>
    public static bool SendToRunning(string message)
    {
        // A message that comes while the last one is still being read can go unnoticed.
        for (var attempt = 0; attempt < 3; attempt++)
        {
            try
            {
                using var pipe = new NamedPipeClientStream(".", Name, PipeDirection.InOut, PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous);
                pipe.Connect(TimeoutMilliseconds);
                pipe.Write(Encoding.UTF8.GetBytes(message + "\n"));
                // A copy that is frozen still accepts the connection.
                using var timeout = new CancellationTokenSource(TimeoutMilliseconds);
                var reply = new byte[1];
                pipe.ReadAsync(reply, timeout.Token).AsTask().GetAwaiter().GetResult();
                if (reply[0] == Ack) return true;
            }
            catch (Exception error) when (error is IOException or TimeoutException or OperationCanceledException or UnauthorizedAccessException)
            {
                Thread.Sleep(100);
            }
        }
        return false;
    }

    /// <summary>Passes on every message from here on, on the main thread.</summary>
    public void Listen(Action<string> received) => _ = Task.Run(async () =>
    {
        try
        {
            while (!_closing.IsCancellationRequested)
            {
                await using var pipe = new NamedPipeServerStream(Name, PipeDirection.InOut, 1, PipeTransmissionMode.Byte, PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous);
                await pipe.WaitForConnectionAsync(_closing.Token);
                await Receive(pipe, received);
            }
        }
        catch (Exception error) when (error is OperationCanceledException or IOException or UnauthorizedAccessException)
        {
            if (!_closing.IsCancellationRequested) Journal.Warning($"A second start won't be heard: {error.Message}");
        }
    });

    private async Task Receive(Stream caller, Action<string> received)
    {
        try
        {
            using var reader = new StreamReader(caller);
            if (await reader.ReadLineAsync(_closing.Token) is not { } message) return;
            Stage.Post(() => received(message));
            caller.WriteByte(Ack);
        }
        catch (IOException)
        {
            // That start has ended in between; the next one is heard all the same.
        }
    }

    public void Dispose()
    {
        _closing.Cancel();
        _lock?.Dispose();
    }
}

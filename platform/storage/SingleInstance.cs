using System.IO.Pipes;
using System.Runtime.InteropServices;
using System.Security.Cryptography;
using System.Text;

namespace Lumo;

/// <summary>
/// Keeps a data folder to one running copy of the program. A second start sends the first one the link that it was
/// opened with, and ends.
/// </summary>
public sealed partial class SingleInstance : IDisposable
{
    private const byte Ack = 1;
    private const int ConnectMilliseconds = 500;
    private const int AnyProcess = -1;

    // How each system says that another process holds a file. A read-only file system throws the same exception.
    private const int LockedOnLinux = 11, LockedOnMac = 35, LockedOnWindows = unchecked((int)0x80070020);

    private readonly FileStream? _lock;
    private readonly CancellationTokenSource _closing = new();

    private SingleInstance(FileStream? held) => _lock = held;

    /// <summary>Where copies of the program that use this data folder find each other.</summary>
    public static string Name
    {
        get
        {
            var folder = DataFolder.Path ?? "";
            // To Windows and macOS "C:\Case" and "c:\case" are one folder.
            if (!OperatingSystem.IsLinux()) folder = folder.ToUpperInvariant();
            return "lumo-zelta-" + Convert.ToHexStringLower(SHA256.HashData(Encoding.UTF8.GetBytes(folder)))[..16];
        }
    }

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

    /// <summary>
    /// Takes the data folder, or returns null if another copy has it and has heard the message, which is one line.
    /// Throws a <see cref="TimeoutException"/> if that copy doesn't answer for so many seconds; on a slow computer it
    /// may still be loading.
    /// </summary>
    public static SingleInstance? AcquireOrSend(string message, int seconds = 20)
    {
        using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(seconds));
        while (true)
        {
            // A copy that is just closing has let go of the folder in a moment.
            if (TryAcquire() is { } free) return free;
            try
            {
                if (Send(message, patience.Token).GetAwaiter().GetResult()) return null;
            }
            catch (Exception error) when (error is IOException or TimeoutException or OperationCanceledException or UnauthorizedAccessException)
            {
                if (patience.IsCancellationRequested) throw new TimeoutException("The copy that has the data folder doesn't answer", error);
            }
            Thread.Sleep(100);
        }
    }

    private static async Task<bool> Send(string message, CancellationToken patience)
    {
        await using var pipe = new NamedPipeClientStream(".", Name, PipeDirection.InOut, PipeOptions.CurrentUserOnly | PipeOptions.Asynchronous);
        await pipe.ConnectAsync(ConnectMilliseconds, patience);
        // Windows lets a window come to the front only if the program that the player has just used allows it: this one.
        if (OperatingSystem.IsWindows()) AllowSetForegroundWindow(AnyProcess);
        // A copy that is frozen still accepts the connection, and on Windows it even keeps the writer waiting.
        await pipe.WriteAsync(Encoding.UTF8.GetBytes(message + "\n"), patience);
        var reply = new byte[1];
        return await pipe.ReadAsync(reply, patience) == 1 && reply[0] == Ack;
    }

    [LibraryImport("user32")]
    private static partial int AllowSetForegroundWindow(int process);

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
            var taken = new TaskCompletionSource(TaskCreationOptions.RunContinuationsAsynchronously);
            Stage.Post(() =>
            {
                taken.SetResult();
                received(message);
            });
            await taken.Task.WaitAsync(_closing.Token);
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

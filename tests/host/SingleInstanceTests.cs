using System.Diagnostics;
using System.IO.Pipes;
using Lumo;
using Xunit;

/// <summary>Two copies of the program never write one player's progress.</summary>
public sealed class SingleInstanceTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("lumo-test-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void A_second_start_hands_its_link_to_the_first() => FreshRun.Of(StartTwice, _folder);

    private static void StartTwice(string folder)
    {
        DataFolder.Use(folder);
        var heard = new List<string>();
        using (var first = SingleInstance.TryAcquire())
        {
            Assert.NotNull(first);
            first.Listen(heard.Add);
            Assert.Null(Second("lumo://gift?coin=5"));
            // The same folder, as a shell completes it.
            DataFolder.Use(folder + Path.DirectorySeparatorChar);
            Assert.Null(Second(""));
            Assert.Equal(["lumo://gift?coin=5", ""], heard);
        }
        using var later = Second("");
        Assert.NotNull(later);
    }

    /// <summary>Another start, while the first copy goes on.</summary>
    private static SingleInstance? Second(string message)
    {
        var second = Task.Run(() => SingleInstance.AcquireOrSend(message));
        RealTime.Until(() => second.IsCompleted);
        return second.GetAwaiter().GetResult();
    }

    [Fact]
    public void A_start_while_the_first_copy_closes_waits_for_its_end() => FreshRun.Of(StartWhileClosing, _folder);

    private static void StartWhileClosing(string folder)
    {
        DataFolder.Use(folder);
        var first = SingleInstance.TryAcquire()!;
        first.Listen(static _ => { });
        var second = Task.Run(static () => SingleInstance.AcquireOrSend(""));
        Thread.Sleep(1000);
        Assert.False(second.IsCompleted);
        first.Dispose();
        using var own = second.Result;
        Assert.NotNull(own);
    }

    [Fact]
    public void A_lock_that_cannot_be_opened_is_no_running_copy() => FreshRun.Of(StartWithoutLock, _folder);

    private static void StartWithoutLock(string folder)
    {
        // As on a read-only file system: the file is there, and opening it fails for another reason than rights.
        File.CreateSymbolicLink(Path.Combine(folder, "lock"), "lock");
        DataFolder.Use(folder);
        using var only = SingleInstance.TryAcquire();
        Assert.NotNull(only);
    }

    [Fact]
    public void A_second_start_that_breaks_off_leaves_the_door_open() => FreshRun.Of(BreakOff, _folder);

    private static void BreakOff(string folder)
    {
        DataFolder.Use(folder);
        using var first = SingleInstance.TryAcquire();
        first!.Listen(static _ => { });
        for (var i = 0; i < 3; i++)
            using (var pipe = new NamedPipeClientStream(".", SingleInstance.Name, PipeDirection.InOut, PipeOptions.CurrentUserOnly))
            {
                pipe.Connect(5000);
                pipe.Write("lumo://\n"u8);
            }
        Assert.Null(Second(""));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_frozen_first_copy_is_reported(bool whole) => FreshRun.Of(Frozen, _folder, whole);

    /// <param name="whole">All of it is frozen; else only its main thread.</param>
    private static void Frozen(string folder, bool whole)
    {
        DataFolder.Use(folder);
        using var first = SingleInstance.TryAcquire()!;
        using var deaf = whole ? new NamedPipeServerStream(SingleInstance.Name, PipeDirection.InOut, 1, PipeTransmissionMode.Byte, PipeOptions.CurrentUserOnly) : null;
        if (!whole) first.Listen(static _ => { });
        var watch = Stopwatch.StartNew();
        Assert.Throws<TimeoutException>(static () => SingleInstance.AcquireOrSend("", 2));
        Assert.InRange(watch.Elapsed.TotalSeconds, 1, 4);
    }
}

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
            Assert.Null(SingleInstance.TryAcquire());
            first.Listen(heard.Add);
            Assert.True(SingleInstance.SendToRunning("lumo://gift?coin=5"));
            Assert.True(SingleInstance.SendToRunning(""));
            RealTime.Until(() => heard.Count >= 2);
            Assert.Equal(["lumo://gift?coin=5", ""], heard);
        }
        using var later = SingleInstance.TryAcquire();
        Assert.NotNull(later);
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
        Assert.True(SingleInstance.SendToRunning(""));
    }

    [Fact]
    public void A_frozen_first_copy_does_not_hang_the_second() => FreshRun.Of(Frozen);

    private static void Frozen()
    {
        var folder = Directory.CreateTempSubdirectory("lumo-");
        DataFolder.Use(folder.FullName);
        using var deaf = new NamedPipeServerStream(SingleInstance.Name, PipeDirection.InOut, 1, PipeTransmissionMode.Byte, PipeOptions.CurrentUserOnly);
        var second = Task.Run(static () => SingleInstance.SendToRunning(""));
        RealTime.Until(() => second.IsCompleted);
        Assert.False(second.Result);
        folder.Delete();
    }
}

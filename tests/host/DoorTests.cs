/*
 * Checks that one process at a time holds the door of a data folder, and that a later start can
 * pass its link to the holder. Each body runs in a child process and gets the folder as an
 * argument, because a static method can't read the field. DataFolder.Use comes before the first
 * Door.Take.
 */
using System.IO.Pipes;
using Lumo;
using Xunit;

/// <summary>Two copies of the program never write one player's progress.</summary>
public sealed class DoorTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("lumo-test-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void A_second_start_hands_its_link_to_the_first() => FreshRun.Of(StartTwice, _folder);

    private static void StartTwice(string folder)
    {
        DataFolder.Use(folder);
        var heard = new List<string>();
        using (var first = Door.Take())
        {
            Assert.NotNull(first);
            Assert.Null(Door.Take());
            first.Listen(heard.Add);
            Assert.True(Door.Ring("lumo://gift?coin=5"));
            Assert.True(Door.Ring(""));
            // Gives both links up to 500 rounds of 10 ms, about 5 seconds, and runs a frame in
            // each round.
            for (var i = 0; i < 500 && heard.Count < 2; i++)
            {
                Thread.Sleep(10);
                Stage.Frame(0.01f);
            }
            Assert.Equal(["lumo://gift?coin=5", ""], heard);
        }
        // The first door is disposed at the end of the block above, so it can be taken again.
        using var later = Door.Take();
        Assert.NotNull(later);
    }

    [Fact]
    public void A_second_start_that_breaks_off_leaves_the_door_open() => FreshRun.Of(BreakOff, _folder);

    private static void BreakOff(string folder)
    {
        DataFolder.Use(folder);
        using var first = Door.Take();
        first!.Listen(static _ => { });
        for (var i = 0; i < 3; i++)
            using (var pipe = new NamedPipeClientStream(".", Door.Name, PipeDirection.InOut, PipeOptions.CurrentUserOnly))
            {
                pipe.Connect(5000);
                // Sends a line and closes the pipe without reading an answer; after three such
                // callers a proper ring must still succeed.
                pipe.Write("lumo://\n"u8);
            }
        Assert.True(Door.Ring(""));
    }
}

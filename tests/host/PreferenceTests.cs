using System.Diagnostics;
using System.Runtime.InteropServices;
using Lumo;
using Microsoft.Data.Sqlite;
using Xunit;

/// <summary>The player's progress outlives everything that can happen to a program.</summary>
public sealed class PreferenceTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("lumo-test-").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    private static void Open(string folder)
    {
        // The tests count these.
        FreshRun.ExpectErrors("preferences are damaged", "can't be stored now");
        DataFolder.Use(folder);
        Preferences.Open();
    }

    [Fact]
    public void Values_come_back_with_their_types()
    {
        FreshRun.Of(Store, _folder);
        FreshRun.Of(Check, _folder);

        static void Store(string folder)
        {
            Open(folder);
            Preferences.SetInt("int", int.MinValue);
            Preferences.SetFloat("float", 0.1f);
            Preferences.SetFloat("whole", 2);
            Preferences.SetString("text", "٣ ؟ \"' \0 \n€");
            Preferences.SetString("none", null);
            Preferences.SetInt("gone", 1);
            Stage.Frame(0.016f);
            Preferences.Delete("gone");
            Stage.Frame(0.016f);
            Preferences.Close();
        }

        static void Check(string folder)
        {
            Open(folder);
            Assert.Equal(int.MinValue, Preferences.GetInt("int"));
            Assert.Equal(0.1f, Preferences.GetFloat("float"));
            Assert.Equal(2, Preferences.GetFloat("whole"));
            Assert.Equal("٣ ؟ \"' \0 \n€", Preferences.GetString("text"));
            Assert.True(Preferences.Has("none"));
            Assert.False(Preferences.Has("gone"));
            Assert.Equal(7, Preferences.GetInt("text", 7));
            Preferences.Close();
        }
    }

    [Fact]
    public void A_killed_program_loses_at_most_one_frame_and_never_half_of_one()
    {
        var dice = new Random(5);
        var known = 0;
        for (var round = 0; round < 6; round++)
        {
            var start = ChildRun.Command("write-preferences", _folder);
            start.RedirectStandardOutput = true;
            var until = known + dice.Next(1, 3000);
            (_, known) = ChildRun.ToEnd("The writer", start, writer => KillAt(until, writer));
            FreshRun.Of(Check, _folder, known);
        }

        // Answers the last number of which the writer has said that it is stored.
        static int KillAt(int until, Process writer)
        {
            var told = ChildRun.Lines(writer).Select(int.Parse).FirstOrDefault(number => number >= until);
            writer.Kill();
            Assert.True(told >= until, "The writer has ended by itself");
            foreach (var line in ChildRun.Lines(writer))
                if (int.TryParse(line, out var last) && line.Length == told.ToString().Length) told = Math.Max(told, last);
            return told;
        }

        static void Check(string folder, int known)
        {
            Open(folder);
            Assert.InRange(Preferences.GetInt("first"), known, known + 1);
            Assert.Equal(Preferences.GetInt("first").ToString(), Preferences.GetString("second"));
            Preferences.Close();
        }
    }

    /// <summary>The victim: counts on in every frame and says what must be stored.</summary>
    internal static void WriteForever(string folder)
    {
        Open(folder);
        for (var i = Preferences.GetInt("first") + 1; ; i++)
        {
            Preferences.SetInt("first", i);
            Preferences.SetString("second", i.ToString());
            Stage.Frame(0.016f);
            Console.WriteLine(i);
        }
    }

    [Theory]
    [InlineData("preferences.db", 0)]
    [InlineData("preferences.db", 5000)]
    public void A_damaged_file_is_kept_and_the_last_copy_goes_on(string name, int place)
    {
        FreshRun.Of(Store, _folder);
        FreshRun.Of(Store, _folder);
        var file = Path.Combine(_folder, name);
        using (var stream = File.OpenWrite(file))
        {
            stream.Position = place;
            stream.Write(new byte[3000]);
        }
        FreshRun.Of(Check, _folder);
        Assert.Single(Directory.GetFiles(_folder, "preferences.damaged-*.db"));
        FreshRun.Of(Store, _folder);

        static void Store(string folder)
        {
            Open(folder);
            for (var i = 0; i < 300; i++) Preferences.SetString("key " + i, new string('x', 50) + Preferences.GetInt("runs"));
            Preferences.SetInt("runs", Preferences.GetInt("runs") + 1);
            Stage.Frame(0.016f);
            Preferences.Close();
            Assert.Equal(0, Journal.Errors);
        }

        static void Check(string folder)
        {
            Open(folder);
            Assert.Equal(1, Journal.Errors);
            // The copy is made beside the game, so that it may hold the first changes of that start.
            Assert.InRange(Preferences.GetInt("runs"), 1, 2);
            Assert.Equal(51, Preferences.GetString("key 299").Length);
            Preferences.Close();
        }
    }

    public enum Loss { Missing, Emptied, WithoutRows, Damaged, MissingBesideItsLog }

    [Theory]
    [InlineData(Loss.Missing)]
    [InlineData(Loss.Emptied)]
    [InlineData(Loss.WithoutRows)]
    [InlineData(Loss.MissingBesideItsLog)]
    public void A_lost_file_is_no_new_player(Loss loss)
    {
        Lose(loss);
        FreshRun.Of(GoOn, _folder, 0);
        FreshRun.Of(GoOn, _folder, 1);
    }

    [Theory]
    [InlineData(Loss.Damaged, "preferences.db-journal")] // no room beside the file
    [InlineData(Loss.Damaged, "preferences.damaged-20240115-100000.db")] // it can't be moved
    [InlineData(Loss.Emptied, "preferences.damaged-20240115-100000.db")]
    public void The_copy_goes_on_also_while_nothing_can_be_written(Loss loss, string obstacle)
    {
        Lose(loss);
        FreshRun.Of(StartWithObstacle, _folder, obstacle);
        FreshRun.Of(GoOn, _folder, 1);

        static void StartWithObstacle(string folder, string obstacle)
        {
            Clock.Set(FreshRun.Monday);
            var taken = Directory.CreateDirectory(Path.Combine(folder, obstacle));
            Open(folder);
            Assert.Equal(170, Preferences.GetInt("level"));
            Preferences.SetInt("runs", 1);
            Stage.Frame(0.016f);
            Assert.NotNull(Preferences.Trouble);
            taken.Delete();
            Stage.Frame(6);
            Assert.Null(Preferences.Trouble);
            Preferences.Close();
        }
    }

    [Fact]
    public void With_a_damaged_copy_too_both_are_kept_and_a_new_player_can_store()
    {
        Lose(Loss.Damaged);
        File.WriteAllText(Path.Combine(_folder, "preferences.copy.db"), new string('y', 5000));
        FreshRun.Of(StoreProgress, _folder);
        FreshRun.Of(GoOn, _folder, 0);
        Assert.Equal(['x', 'y'], Directory.GetFiles(_folder, "preferences.damaged-*.db").Select(static file => File.ReadAllText(file)[0]).Order());
    }

    /// <summary>Leaves a copy at level 170, and the file itself lost.</summary>
    private void Lose(Loss loss)
    {
        var file = Path.Combine(_folder, "preferences.db");
        FreshRun.Of(StoreProgress, _folder);
        FreshRun.Of(StoreProgress, _folder);
        if (loss == Loss.MissingBesideItsLog) FreshRun.Of(StoreAndDie, _folder);
        if (loss == Loss.WithoutRows) FreshRun.Of(DeleteRows, file);
        else if (loss is Loss.Emptied or Loss.Damaged) File.WriteAllText(file, new string('x', loss == Loss.Emptied ? 0 : 5000));
        else File.Delete(file);

        static void StoreAndDie(string folder)
        {
            Open(folder);
            for (var i = 0; i < 300; i++) Preferences.SetString("key " + i, new string('x', 50));
            Stage.Frame(0.016f);
        }

        static void DeleteRows(string file)
        {
            using var connection = new SqliteConnection($"Data Source={file};Pooling=False");
            connection.Open();
            using var delete = new SqliteCommand("DELETE FROM preferences", connection);
            delete.ExecuteNonQuery();
        }
    }

    private static void GoOn(string folder, int runs)
    {
        Open(folder);
        Assert.Equal((170, runs), (Preferences.GetInt("level"), Preferences.GetInt("runs")));
        Preferences.SetInt("runs", runs + 1);
        Preferences.Close();
    }

    [Fact]
    public void What_cannot_be_stored_now_is_stored_later() => FreshRun.Of(Refuse, _folder);

    private static void Refuse(string folder)
    {
        // A folder in the file's place: root may write everywhere else.
        Directory.CreateDirectory(Path.Combine(folder, "preferences.db"));
        Open(folder);
        Preferences.SetInt("level", 12);
        for (var i = 0; i < 100; i++) Stage.Frame(0.016f);
        Assert.NotNull(Preferences.Trouble);
        Assert.Equal(12, Preferences.GetInt("level"));
        Assert.Equal(1, Journal.Errors);
        Directory.Delete(Path.Combine(folder, "preferences.db"));
        Stage.Frame(6);
        Assert.Null(Preferences.Trouble);
        Preferences.Close();
        Preferences.SetInt("level", 0);
        Preferences.Open();
        Assert.Equal(12, Preferences.GetInt("level"));
        Preferences.Close();
    }

    [Fact]
    public void The_last_changes_are_stored_even_if_nothing_could_be_a_moment_before() => FreshRun.Of(CloseInTime, _folder);

    private static void CloseInTime(string folder)
    {
        Directory.CreateDirectory(Path.Combine(folder, "preferences.db"));
        Open(folder);
        Preferences.SetInt("level", 12);
        Stage.Frame(0.016f);
        Assert.NotNull(Preferences.Trouble);
        Directory.Delete(Path.Combine(folder, "preferences.db"));
        Preferences.Close();
        Preferences.SetInt("level", 0);
        Preferences.Open();
        Assert.Equal(12, Preferences.GetInt("level"));
        Preferences.Close();
    }

    private static void StoreProgress(string folder)
    {
        Open(folder);
        Preferences.SetInt("level", 170);
        Preferences.Close();
    }

    [Fact]
    public void A_start_on_a_full_disk_still_knows_the_progress()
    {
        FreshRun.Of(StoreProgress, _folder);
        FreshRun.Of(StartWithoutRoom, _folder);
        FreshRun.Of(Check, _folder);

        static void StartWithoutRoom(string folder)
        {
            // The file is there, but nothing can be made beside it.
            var taken = Directory.CreateDirectory(Path.Combine(folder, "preferences.db-wal"));
            Open(folder);
            Assert.NotNull(Preferences.Trouble);
            Assert.Equal(170, Preferences.GetInt("level"));
            Preferences.SetInt("coin", 250);
            Stage.Frame(0.016f);
            taken.Delete();
            Stage.Frame(6);
            Assert.Null(Preferences.Trouble);
            Preferences.Close();
        }

        static void Check(string folder)
        {
            Open(folder);
            Assert.Equal((170, 250), (Preferences.GetInt("level"), Preferences.GetInt("coin")));
            Preferences.Close();
        }
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_file_that_was_read_only_for_one_start_is_written_again(bool closedMeanwhile)
    {
        if (!OperatingSystem.IsWindows()) File.SetUnixFileMode(_folder, (UnixFileMode)0b111_111_111);
        FreshRun.Of(StartReadOnly, _folder, closedMeanwhile);
        FreshRun.Of(Check, _folder, closedMeanwhile ? 0 : 250);
        FreshRun.Of(Check, _folder, 251);

        static void StartReadOnly(string folder, bool closedMeanwhile)
        {
            // Root may write everything.
            if (!OperatingSystem.IsWindows()) _ = seteuid(65534);
            StoreProgress(folder);
            var file = new FileInfo(Path.Combine(folder, "preferences.db")) { IsReadOnly = true };
            Preferences.Open();
            Preferences.SetInt("coin", 250);
            Stage.Frame(0.016f);
            Assert.NotNull(Preferences.Trouble);
            if (closedMeanwhile) Preferences.Close();
            file.IsReadOnly = false;
            if (closedMeanwhile) return;
            Stage.Frame(6);
            Assert.Null(Preferences.Trouble);
            Preferences.Close();
        }

        static void Check(string folder, int coins)
        {
            if (!OperatingSystem.IsWindows()) _ = seteuid(65534);
            Open(folder);
            Assert.Equal((170, coins), (Preferences.GetInt("level"), Preferences.GetInt("coin")));
            Preferences.SetInt("coin", 251);
            Stage.Frame(0.016f);
            Assert.Null(Preferences.Trouble);
            Preferences.Close();
        }
    }

    [DllImport("libc")]
    private static extern int seteuid(uint user);

    [Fact]
    public void Progress_that_could_not_be_read_is_never_written_over()
    {
        FreshRun.Of(StoreProgress, _folder);
        FreshRun.Of(StartWithoutIt, _folder);
        FreshRun.Of(Check, _folder);

        // Another program, such as one for backups, has the file while the game starts.
        static void StartWithoutIt(string folder)
        {
            using (var other = new SqliteConnection($"Data Source={Path.Combine(folder, "preferences.db")};Pooling=False"))
            {
                other.Open();
                using var hold = other.CreateCommand();
                hold.CommandText = "PRAGMA locking_mode=EXCLUSIVE; BEGIN EXCLUSIVE; CREATE TABLE held(x)";
                hold.ExecuteNonQuery();
                Open(folder);
                Assert.NotNull(Preferences.Trouble);
                hold.CommandText = "ROLLBACK";
                hold.ExecuteNonQuery();
            }
            Preferences.SetInt("level", 1);
            Stage.Frame(6);
            Preferences.SetInt("coin", 250);
            Stage.Frame(6);
            Preferences.Close();
            Assert.Equal(1, Journal.Errors);
        }

        static void Check(string folder)
        {
            Open(folder);
            Assert.Equal(170, Preferences.GetInt("level"));
            Assert.False(Preferences.Has("coin"));
            Preferences.Close();
        }
    }
}

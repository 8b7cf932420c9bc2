using Brio.Tavik.Admin;
using Brio.Tavik.GameData;
using Lumo;
using Xunit;

/// <summary>Whoever has come further wins, and a better copy in the cloud is never written over.</summary>
public class CloudSaveTests : SdkTest
{
    private static string Cloud(string folder) => Path.Combine(folder, "services", "cloud", "me", PlayGamesPlugin.FILE_SAVE_NAME);

    private static void Store(string folder, string save)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(Cloud(folder))!);
        File.WriteAllText(Cloud(folder), save);
    }

    private static void Start(string folder, int level, int loops = 0, string services = "{}")
    {
        Preferences.SetInt("level", level);
        Preferences.SetInt("infinite_level_loop_count", loops);
        SdkRun.Begin(folder, FreshRun.Monday, services);
        BrioPrefs.Init();
        SdkRun.Wait(1);
    }

    [Fact]
    public void A_new_player_s_progress_reaches_the_cloud_and_another_device()
    {
        FreshRun.Of(FirstDevice, Folder);
        FreshRun.Of(SecondDevice, Folder);

        static void FirstDevice(string folder)
        {
            Start(folder, 57);
            Assert.Contains("\"level\":57", File.ReadAllText(Cloud(folder)));
            BrioPrefs.SetInt("level", 58, true);
            BrioPrefs.SetString("language", "Türkçe", true);
            PlayGamesPlugin.SaveToCloud();
            SdkRun.Wait(1);
            SdkRun.End();
        }

        static void SecondDevice(string folder)
        {
            File.Delete(Path.Combine(folder, "preferences.db"));
            Preferences.SetString("found_words", "old");
            Start(folder, 1);
            Assert.Equal((58, "Türkçe", 1, false), (Preferences.GetInt("level"), Preferences.GetString("language"), Preferences.GetInt("firstrun"), Preferences.Has("found_words")));
            Assert.Equal("Menu", Scenes.Active);
        }
    }

    [Fact]
    public void Rounds_through_the_catalogue_count_first() => FreshRun.Of(Rounds, Folder);

    private static void Rounds(string folder)
    {
        Store(folder, "{\"level\":1500,\"infinite_level_loop_count\":0,\"coin\":9000,\"other\":\"kept\"}");
        Preferences.SetInt("coin", 20);
        Start(folder, 170, 1);
        Assert.Equal((170, 20), (Preferences.GetInt("level"), Preferences.GetInt("coin")));
        var saved = File.ReadAllText(Cloud(folder));
        Assert.Contains("\"level\":170", saved);
        Assert.Contains("\"coin\":20", saved);
        Assert.Contains("\"other\":\"kept\"", saved);
    }

    [Fact]
    public void Nothing_is_written_before_the_copy_there_was_read()
    {
        Store(Folder, "{\"level\":300,\"infinite_level_loop_count\":0}");
        FreshRun.Of(SlowCloud, Folder);

        static void SlowCloud(string folder)
        {
            Start(folder, 5, 0, "{\"faults\":{\"cloud\":{\"delay\":2}}}");
            SdkRun.Wait(3);
            ServiceSettings.Use("{\"faults\":{\"cloud\":{\"fail\":true}}}");
            SdkRun.Wait(3);
            PlayGamesPlugin.SaveToCloud();
            SdkRun.Wait(1);
            Assert.Equal(5, Preferences.GetInt("level"));
            Assert.Contains("\"level\":300", File.ReadAllText(Cloud(folder)));
            ServiceSettings.Use("{}");
            PlayGamesPlugin.SaveToCloud();
            SdkRun.Wait(1);
            Assert.Equal(300, Preferences.GetInt("level"));
        }
    }

    [Theory]
    [InlineData("{\"level\":300,\"infinite_lev")]
    [InlineData("[1,2 ")]
    [InlineData("?")]
    public void A_damaged_copy_is_kept_aside(string save)
    {
        Store(Folder, save);
        FreshRun.Of(Damaged, Folder);
        Assert.Equal(save, File.ReadAllText(Path.Combine(Folder, "damaged-cloud-save.json")));
        Assert.Contains("\"level\":6", File.ReadAllText(Cloud(Folder)));

        static void Damaged(string folder)
        {
            var save = File.ReadAllText(Cloud(folder));
            Start(folder, 5);
            Assert.Equal(save, File.ReadAllText(Cloud(folder)));
            BrioPrefs.SetInt("level", 6, true);
            PlayGamesPlugin.SaveToCloud();
            SdkRun.Wait(1);
        }
    }

    [Fact]
    public void A_copy_that_is_locked_for_a_moment_is_not_taken_for_empty() => FreshRun.Of(Locked, Folder);

    private static void Locked(string folder)
    {
        Store(folder, "{\"level\":200,\"infinite_level_loop_count\":0}");
        using (File.Open(Cloud(folder), FileMode.Open, FileAccess.Read, FileShare.None)) Start(folder, 1);
        Assert.Contains("\"level\":200", File.ReadAllText(Cloud(folder)));
        PlayGamesPlugin.SaveToCloud();
        SdkRun.Wait(1);
        Assert.Equal(200, Preferences.GetInt("level"));
    }

    [Fact]
    public void The_backup_stands_in_for_a_damaged_copy_and_no_commit_goes_without_one() => FreshRun.Of(Backup, Folder);

    private static void Backup(string folder)
    {
        var backup = Cloud(folder) + ".old";
        Store(folder, "{\"level\":200,\"infin");
        File.WriteAllText(backup, "{\"level\":199,\"infinite_level_loop_count\":0}");
        Start(folder, 1);
        Assert.Equal(199, Preferences.GetInt("level"));
        Save(level: 200);
        Assert.Contains("\"level\":199", File.ReadAllText(backup));

        // Now the backup can't be written.
        Directory.CreateDirectory(backup + ".new");
        Save(level: 201);
        Assert.Contains("\"level\":200", File.ReadAllText(Cloud(folder)));

        static void Save(int level)
        {
            BrioPrefs.SetInt("level", level, true);
            PlayGamesPlugin.SaveToCloud();
            SdkRun.Wait(1);
        }
    }
}

using System.Text.Json;
using System.Text.Json.Nodes;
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
            Start(folder, 1);
            Assert.Equal((58, "Türkçe", 1), (Preferences.GetInt("level"), Preferences.GetString("language"), Preferences.GetInt("firstrun")));
            Assert.Equal("Menu", Scenes.Active);
        }
    }

    /// <summary>As version 1.0 wrote it, with a value of its own for each key.</summary>
    private const string EarlierSave = """
        {
        "language":"t101","total_played_level_count":102,"infinite_level_loop_count":0,"level":104,"starterpack_popup_opened":105,
        "invite_friend_popup_opened":106,"daily":107,"level_persistent_status":"t108","remaining_golden_spincount":109,
        "invite_install_event_sent":110,"invite_target_reached_event_name":"t111","invite_target_reached_event_sent":112,
        "invite_friend_successful_invite":113,"bonus_tutorial":114,"last_active_time":"t115","butterflt_interstitial_time":"t116",
        "butterflt_interstitial_endtime":"t117","butterfly_interstitial_bonus":118,"last_bonus_word_level":119,
        "backend_user_properties":"t120","rocket_daily":121,"coin_diff":122,"coin":123,"hint_value":124,"hint_diff":125,
        "rocket_tutorial_value":126,"rocket_value":127,"rocket_diff":128,"latest_level":129,"brilliance":130,"pro_hints":131,
        "earnedstar":132,"extra_word":133,"extra_word_daily":134,"default_language":"t135","dailymeta_calendar_tutorial":136,
        "new_dailymeta_menu_tutorial":137,"first_open_date":138,"hint_tutorial_time":139,"remaining_spincount":140,
        "free_spincount":141,"daily_introduction_popup_opened":142,"notification_popup_opened":143,"language_popup_first_open":144,
        "last_no_ads_popup_level":145,"last_interstitial_level":146,"daily_solved_puzzles":"t147","coin_refill_count":148,
        "welcome_gift_count":149,"fortune_wheel_v2_data":"t150","zelta_level_tracker_levelid":151
        }
        """;

    [Fact]
    public void A_save_of_an_earlier_version_is_taken_over_whole_and_written_again() => FreshRun.Of(Earlier, Folder);

    private static void Earlier(string folder)
    {
        Store(folder, EarlierSave);
        Start(folder, 1);
        PlayGamesPlugin.SaveToCloud();
        SdkRun.Wait(1);
        var written = JsonNode.Parse(File.ReadAllText(Cloud(folder)))!.AsObject();
        foreach (var (key, value) in JsonNode.Parse(EarlierSave)!.AsObject())
        {
            Assert.Equal($"{key}: {value}", $"{key}: {(value!.GetValueKind() == JsonValueKind.Number ? Preferences.GetInt(key) : Preferences.GetString(key))}");
            Assert.Equal($"{key}: {value}", $"{key}: {written[key]}");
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

    [Theory]
    [InlineData("\"level\":1e300")]
    [InlineData("\"level\":\"500\"")]
    [InlineData("\"level\":99999999999")]
    [InlineData("\"level\":0")]
    [InlineData("\"level\":-5,\"infinite_level_loop_count\":1")]
    [InlineData("\"level\":80.5")]
    [InlineData("\"level\":80,\"infinite_level_loop_count\":\"1\"")]
    public void Only_a_whole_level_can_be_ahead(string entries)
    {
        Store(Folder, $$"""{"infinite_level_loop_count":0,{{entries}},"coin":9000}""");
        FreshRun.Of(Odd, Folder);

        static void Odd(string folder)
        {
            Preferences.SetInt("coin", 20);
            Start(folder, 5);
            Assert.Equal((5, 20), (Preferences.GetInt("level"), Preferences.GetInt("coin")));
            Assert.Contains("\"level\":5,", File.ReadAllText(Cloud(folder)));
        }
    }

    [Fact]
    public void Only_known_entries_of_the_right_kind_are_taken_over() => FreshRun.Of(OddEntries, Folder);

    private static void OddEntries(string folder)
    {
        Store(folder, """
            {"level":80,"infinite_level_loop_count":0,"coin":"9000","hint_value":1e12,"rocket_value":3,"language":7,"default_language":"Arabic",
            "hiddenlevellevel":"x","soundfx":0,"free_spincount":-2,"coin_diff":-40,"latest_level":-1}
            """);
        Preferences.SetInt("coin", 20);
        Start(folder, 5);
        Assert.Equal((80, 20, 0, 3), (Preferences.GetInt("level"), Preferences.GetInt("coin"), Preferences.GetInt("hint_value"), Preferences.GetInt("rocket_value")));
        Assert.Equal(("", "Arabic"), (Preferences.GetString("language"), Preferences.GetString("default_language")));
        Assert.Equal((0, -40, -1), (Preferences.GetInt("free_spincount"), Preferences.GetInt("coin_diff"), Preferences.GetInt("latest_level")));
        Assert.False(Preferences.Has("hiddenlevellevel") || Preferences.Has("soundfx"));
    }

    [Theory]
    [InlineData(5, 3, 80, 1)]
    [InlineData(80, 0, 5, 3)]
    public void Friends_whose_reward_was_taken_on_one_computer_bring_none_on_another(int level, int claimed, int cloudLevel, int cloudClaimed)
    {
        Store(Folder, $$"""{"level":{{cloudLevel}},"infinite_level_loop_count":0,"invite_friend_claimed_count":{{cloudClaimed}}}""");
        FreshRun.Of(Claimed, Folder, level, claimed);

        static void Claimed(string folder, int level, int claimed)
        {
            Preferences.SetInt("invite_friend_claimed_count", claimed);
            Start(folder, level);
            Assert.Equal(3, Preferences.GetInt("invite_friend_claimed_count"));
        }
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

    /// <param name="there">The level of another computer's save, which comes while the game runs at level 5.</param>
    /// <param name="coins">What the running game has after its next level.</param>
    [Theory]
    [InlineData(151, 250)]
    [InlineData(4, 6240)]
    public void A_save_that_comes_while_the_game_runs_is_not_lost(int there, int coins)
    {
        FreshRun.Of(Delivered, Folder, there, coins);
        FreshRun.Of(NextStart, Folder, Math.Max(there, 6));

        static void Delivered(string folder, int there, int coins)
        {
            Start(folder, 5);
            Store(folder, $$"""
                {"level":{{there}},"infinite_level_loop_count":0,"coin":6240,"QEL.IAP.Transactions":"t1","QEL.IAP.Goods.t1":"{\"coin\":5990}"}
                """);
            BrioPrefs.SetInt("level", 6, true);
            PlayGamesPlugin.SaveToCloud();
            SdkRun.Wait(1);
            Assert.Equal((6, coins), (Preferences.GetInt("level"), Preferences.GetInt("coin")));
            SdkRun.End();
        }

        static void NextStart(string folder, int level)
        {
            SdkRun.Begin(folder, FreshRun.Monday);
            BrioPrefs.Init();
            SdkRun.Wait(1);
            Assert.Equal((level, 6240), (Preferences.GetInt("level"), Preferences.GetInt("coin")));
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
            // It stands in the save as "True", which strict readers refuse.
            BrioPrefs.SetBool("yes", true, true);
            PlayGamesPlugin.SaveToCloud();
            SdkRun.Wait(1);
        }
    }
}

/*
 * Checks that a tester who begins anew ends up with the same stored state as someone who has just
 * installed the game, and that older copies on the cloud and the level server don't bring the old
 * level back. In the first test one folder is installed and the other is played, reset and started
 * over. Both then play the same first levels and start again a day later. Note writes a text file
 * at three moments in each folder, and the test compares these files line by line. The second test
 * resets while the cloud fails, deletes the preferences and starts again.
 */
using System.Text.RegularExpressions;
using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Brio.Tavik.Monetization;
using Lumo;
using Microsoft.Data.Sqlite;
using v2Gameplay;
using Xunit;

/// <summary>Testers can begin anew, in two places and with one result: the player is as new as after an installation.</summary>
public class NewPlayerTests : SdkTest
{
    private const string Admin = """{"developmentBuild": true}""";

    /// <summary>
    /// The reset happens at this same moment, so dates and reminder times that are stored from here
    /// on can be compared between the two folders.
    /// </summary>
    private static readonly DateTime Beginning = FreshRun.Monday.AddDays(7);

    [Theory]
    [InlineData("Clear preferences")]
    [InlineData("Reset everything")]
    public void Who_begins_anew_has_what_a_new_player_has(string way)
    {
        var (installed, begun) = (Path.Combine(Folder, "installed"), Path.Combine(Folder, "begun"));
        FreshRun.Of(Install, installed);
        FreshRun.Of(BeginAnew, begun, way);
        foreach (var folder in new[] { installed, begun }) FreshRun.Of(NextStart, folder);
        // These are the file names that Note was given. A differing line shows the key or reminder
        // that the reset left behind or failed to set.
        foreach (var moment in new[] { "language", "levels", "next start" })
            Assert.Equal(File.ReadAllLines(Path.Combine(installed, moment)), File.ReadAllLines(Path.Combine(begun, moment)));
    }

    private static void Install(string folder)
    {
        Services.Notifications = new NotificationsFake { Allowed = true };
        ShellRun.Start(folder, utc: Beginning, services: Admin);
        PlayFirstLevels(folder);
    }

    private static void BeginAnew(string folder, string way)
    {
        Services.Notifications = new NotificationsFake { Allowed = true };
        ShellRun.StartAtMenu(folder, level: 47, utc: GoalRun.Saturday, services: Admin);
        AdminRun.MoveButtonAside();
        // Plays on from level 47 with many strays, so that there is plenty to clear away before
        // the reset.
        var player = new Wanderer(new Random(1), strays: 30);
        while (Clock.Time < 400) player.Act();
        if (way == "Reset everything") OpenTools();
        else AdminRun.Open();
        // The clock is moved after the tools are open and just before the press, so that the new
        // player's first values carry the date an installation would give.
        Clock.Set(Beginning);
        if (way == "Reset everything") Hub.Press(way);
        else AdminRun.Tap(way);
        PlayFirstLevels(folder);
    }

    private static void OpenTools()
    {
        Hub.NewMenu();
        while (!LevelRun.Until(static () => Newcomer.MenuIsFree, 2)) ShellRun.Back();
        Finger.Tap(LumoMainMenuComponentHolder.instance!.settingsButton.Node);
        // Settings that are still opening can miss a tap, so the run goes on for a moment before
        // the tools button is tapped.
        LevelRun.Run(1);
        Finger.Tap(LumoMainMenuComponentHolder.instance!.settings.toolsButton.Node);
        Hub.Await<HiddenMenuScript>();
    }

    private static void PlayFirstLevels(string folder)
    {
        ShellRun.AwaitLanguages();
        Note(folder, "language");
        // Dice and player both start from 1 here, whatever was drawn before the reset, so the two
        // folders meet the same choices.
        Dice.Repeat(1);
        var player = new Wanderer(new Random(1), strays: 0);
        // Time is counted from began because a tester who began anew has played before. If level
        // 15 isn't reached within 900, the message says what the player waits for.
        for (var began = Clock.Time; PlayerPrefsManager.GetLevel() < 15; player.Act()) Assert.True(Clock.Time - began < 900, $"Stuck in {Player.Waiting()}");
        Note(folder, "levels");
        ShellRun.End();
    }

    private static void NextStart(string folder)
    {
        ShellRun.Start(folder, utc: Beginning.AddDays(1), services: Admin);
        Assert.True(LevelRun.Until(static () => ShellRun.MenuReady, 20));
        LevelRun.Run(5);
        Note(folder, "next start");
        ShellRun.End();
    }

    /// <summary>Writes down what is stored of the game, which reminders are set, and whether there are ads.</summary>
    private static void Note(string folder, string moment)
    {
        // Drawn for each installation, or counted on through all that a tester does.
        string[] differ = ["lograte_random", "install_id", "fortune_wheel_first_session_of_day", "fortune_wheel_last_session_opened"];
        // Without pooling, disposing of the connection really closes the database file instead of
        // keeping it open for reuse.
        using var file = new SqliteConnection($"Data Source={Path.Combine(folder, "preferences.db")};Pooling=False");
        file.Open();
        using var select = file.CreateCommand();
        select.CommandText = "SELECT key, value FROM preferences WHERE key NOT LIKE 'QE%' ORDER BY key";
        using var rows = select.ExecuteReader();
        // For the keys in differ just the name is written: a missing key is still noticed, a
        // different value is not.
        List<string> lines = [];
        while (rows.Read()) lines.Add(differ.Contains(rows.GetString(0)) ? rows.GetString(0) : $"{rows.GetString(0)}: {rows.GetValue(1)}");
        // Sorted, because the order in the dictionary depends on how reminders were set and
        // cancelled.
        if (Services.Notifications is NotificationsFake reminders)
            lines.AddRange(reminders.Set.Values.Select(static reminder => $"{reminder.LocalTime} {reminder.Title} {reminder.Text}").Order());
        // When the lines are written, a time at the end loses its minutes and seconds:
        // 20260309081530Z becomes 2026030908. Line breaks inside a value become spaces, so each
        // value stays on one line.
        lines.Add("A banner is seen: " + Ads.Banner.OnScreen);
        // The way to the choice of a language takes some seconds more or less.
        File.WriteAllLines(Path.Combine(folder, moment), lines.Select(static line => Regex.Replace(line, @"\b(\d{10})\d{4}Z$", "$1").ReplaceLineEndings(" ")));
    }

    [Fact]
    public void No_copy_brings_the_old_player_back()
    {
        using var server = new LevelServer();
        var online = $$"""{"developmentBuild": true, "levelServer": "{{server.Address}}"}""";
        FreshRun.Of(BeginAnewOffline, Folder, online);
        Assert.Equal("50", server.State["level"]);
        // With the preferences gone, the next start has nothing local to hold against the copies
        // that still say level 50.
        File.Delete(Path.Combine(Folder, "preferences.db"));
        FreshRun.Of(StillNew, Folder, online);
        Assert.Equal("1", server.State["level"]);
    }

    private static void BeginAnewOffline(string folder, string services)
    {
        ShellRun.StartAtMenu(folder, level: 50, services: services);
        UserData.SetFBID("me");
        // The level server's answer takes it away.
        PlayerPrefsManager.AddCoinDiff(1);
        LevelJump.ReplaceCopies();
        // Both copies must exist before the reset. The cloud's is read from its file; the server's
        // answer shows in the coin difference going back to 0.
        RealTime.Until(() => CloudLevel() == 50 && PlayerPrefsManager.GetCoinDiff() == 0, 0.1f);
        LevelRun.Run(1);
        // From here on the cloud fails, so the reset can't replace its copy. That it still says 50
        // is checked before the run ends.
        ServiceSettings.Use("""{"developmentBuild": true, "faults": {"cloud": {"fail": true}}}""");
        AdminRun.Open();
        AdminRun.Tap("Clear preferences");
        ShellRun.AwaitLanguages();
        Assert.Equal(50, CloudLevel());
        ShellRun.End();
    }

    private static void StillNew(string folder, string services)
    {
        FreshRun.ExpectErrors("preferences are damaged or missing");
        ShellRun.Start(folder, services: services);
        ShellRun.AwaitLanguages().PlayButtonOnClicked();
        Assert.True(LevelRun.Until(static () => GameController.instance is not null, 20));
        // Waits for both, the new level in the cloud and the end of the mark, and then runs on a
        // little, so that a late restore would still be caught by the check.
        RealTime.Until(static () => CloudLevel() == 1 && !Preferences.Has("log4_copy_discarded"), 0.1f);
        LevelRun.Run(3);
        Assert.Equal((1, 0), (PlayerPrefsManager.GetLevel(), PlayerPrefsManager.GetTotalPlayedLevelCount()));
        ShellRun.End();
    }

    /// <summary>
    /// Gives 0 if there is no save or no level in it, which can't be mistaken for the levels 1 and
    /// 50 waited for. The quotes in the pattern keep "infinite_level_loop_count" from matching.
    /// </summary>
    private static int CloudLevel() => Regex.Match(DataFolder.Read("services/cloud/me/" + PlayGamesPlugin.FILE_SAVE_NAME) ?? "", "\"level\":(\\d+)") is { Success: true } found
        ? int.Parse(found.Groups[1].Value) : 0;
}

/*
 * Drives the makers' tools through their own buttons, as a maker would, and then reads the stored
 * values. Open leads from the menu to the tools, which need the development build in the services,
 * and PressAndReload handles the buttons that load the menu anew. The cheats are tested in three
 * runs on one folder, since their point is what survives a restart and the cloud. The level
 * browser and the screenshot run each have a run of their own.
 */
using Brio.Tavik.Core;
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>The makers' cheats, level browser and screenshot run.</summary>
public class MakersTests : SdkTest
{
    private const string Admin = """{"developmentBuild": true}""";

    private static HiddenMenuScript Open()
    {
        AdminRun.MoveButtonAside();
        MenuController.instance!.SettingsButtonClicked();
        LevelRun.Run(1);
        Finger.Tap(LumoMainMenuComponentHolder.instance!.settings.toolsButton.Node);
        return Hub.Await<HiddenMenuScript>();
    }

    private static void PressAndReload(string button)
    {
        // Taken before the press, because the wait ends when the menu is another one than this.
        var menu = MenuController.instance;
        Hub.Press(button);
        Hub.AwaitMenuAfter(menu);
    }

    /// <summary>
    /// A match alone is not enough: with 0 on both sides, which is a setting without a number, the
    /// tools stay shut.
    /// </summary>
    [Theory]
    [InlineData(58, 58, true)]
    [InlineData(58, 57, false)]
    [InlineData(0, 0, false)]
    public void The_stored_number_has_to_be_the_settings(int setting, int stored, bool opens) => FreshRun.Of(Code, setting, stored, opens);

    private static void Code(int setting, int stored, bool opens)
    {
        TavikData.Instance.HiddenMenuCode = setting;
        PlayerPrefsManager.SetHiddenMenu(stored);
        Assert.Equal(opens, HiddenMenuScript.IsAvailable);
    }

    /// <summary>
    /// The order matters: the first run ends at level 20 after a much higher one, the second has to
    /// find 20 again and resets everything, and the third has to find level 1.
    /// </summary>
    [Fact]
    public void Cheats_store_their_values_and_a_lower_level_outlasts_the_cloud()
    {
        FreshRun.Of(Cheat, Folder);
        FreshRun.Of(ResetAfterRestart, Folder);
        FreshRun.Of(NextStart, Folder, 1);
    }

    private static void Cheat(string folder)
    {
        ShellRun.StartAtMenu(folder, 10, services: Admin);
        var tools = Open();
        (tools.gold.Text, tools.level.Text, tools.dailyLevel.Text) = ("100", $"{PlayerPrefsManager.CountLevels() + 2}", "7");
        (tools.rocketCount.Text, tools.spinCount.Text, tools.bonusCount.Text) = ("4", "5", "6");
        Hub.Press("Blue mode: off");
        PressAndReload("Set these values");
        var cheated = Values();
        // The catalogue has 160 levels here, so 162 shows that a level beyond its end is accepted.
        Assert.Equal((100, 162, "7", 4, 5, 6), cheated);
        Assert.True(PlayerPrefsManager.IsBlueMode());

        // Each entry is invalid in its own way: a word, a level below 1, a negative count, a
        // fraction. Every field then has to keep its former value.
        tools = Open();
        (tools.gold.Text, tools.level.Text, tools.dailyLevel.Text, tools.rocketCount.Text, tools.spinCount.Text) = ("many", "0", "x", "-1", "1.5");
        PressAndReload("Set these values");
        Assert.Equal(cheated, Values());

        Open();
        foreach (var panel in new[] { "Calendar", "Daily quest", "Weekend event" })
        {
            Hub.Press(panel);
            LevelRun.Run(1);
            Assert.False(Hub.Top is HiddenMenuScript, panel);
            // The panels open over the tools, so the back key has to lead to the tools again and
            // not to the menu.
            ShellRun.Back();
            Hub.Await<HiddenMenuScript>();
        }
        PressAndReload("Fill daily gallery");
        Assert.Equal(24, PlayerPrefsManager.GetGalleryString().Length);

        Open().level.Text = "20";
        PressAndReload("Set these values");
        // Level 20 means 19 levels played. It is lower than the 162 set before, which makes it the
        // case in which an older cloud save could win.
        Assert.Equal((19, 20), (PlayerPrefsManager.GetTotalPlayedLevelCount(), UserData.GetProgress()));
        // As every player is who has begun with the first level.
        TestMode.SetABTestEnabled(true);
        Open();
        Hub.Press("Uncrossed, then quit");
        ShellRun.End();

        static (int, int, string, int, int, int) Values() => (PlayerPrefsManager.GetCoin(), PlayerPrefsManager.GetLevel(), PlayerPrefsManager.GetCheatDailyLevel(),
            PlayerPrefsManager.GetRocketValue(), PlayerPrefsManager.GetFreeSpinCount(), PlayerPrefsManager.GetCurrentBonusProgress());
    }

    private static void NextStart(string folder, int level)
    {
        ShellRun.Start(folder, services: Admin);
        Assert.True(LevelRun.Until(static () => Scenes.Active != LoaderScene.Name, 15));
        // Gives the cloud save time to arrive. The sign-in is asserted as well, since without it
        // the level would prove nothing about the cloud.
        LevelRun.Run(4);
        Assert.Equal((true, level), (Services.CloudSaves.IsSignedIn, PlayerPrefsManager.GetTotalPlayedLevelCount() + 1));
    }

    private static void ResetAfterRestart(string folder)
    {
        NextStart(folder, 20);
        Assert.Equal(TestModeTypes.UNCROSSED, TestMode.RemoteModeType);
        PlayerPrefsManager.SetInGameRewardedDailyProgressCount(3);
        Open();
        PressAndReload("Reset daily gift");
        Assert.Equal(0, PlayerPrefsManager.GetInGameRewardedDailyProgressCount());

        UserData.SetFBID("someone");
        LevelRun.KnowEverything();
        Hub.NewMenu();
        Open();
        Hub.Press("Reset everything");
        LevelRun.Run(4);
        // The reset takes level and rockets back to the start but leaves the player's account id.
        Assert.Equal((1, 0, "someone"), (PlayerPrefsManager.GetLevel(), PlayerPrefsManager.GetRocketValue(), UserData.GetFBID()));
        ShellRun.End();
    }

    [Fact]
    public void The_browser_pages_through_the_whole_catalogue() => FreshRun.Of(Browse, Folder);

    private static void Browse(string folder)
    {
        ShellRun.StartAtMenu(folder, 10, services: Admin);
        Open();
        Hub.Press("Level browser");
        LevelRun.Run(0.2f);
        var browser = Stage.Find<LevelEditorScript>()!;
        // Going back from the first page must change nothing, or the titles below would not begin
        // with level 1.
        browser.BackButton();
        List<string> titles = [];
        // NextButton leaves endIndex as it is on the last page, and that ends the loop. Until then
        // each page adds its titles once.
        for (var last = 0; last != browser.endIndex; browser.NextButton())
        {
            LevelRun.Run(0.05f);
            titles.AddRange(browser.parent.Children.Select(static card => card.Find("Title")!.Get<Label>()!.Text));
            last = browser.endIndex;
        }
        Assert.Equal(Enumerable.Range(1, PlayerPrefsManager.CountLevels()), titles.Select(static title => int.Parse(title.Split(' ')[^1])));
        var set = Games.sections![1].sets[0];
        // The third level of a set is FirstLevel + 2, and the list counts from 0. With a first
        // level of 9, level 11 stands at index 10.
        Assert.Equal($"Section: {Games.sections[1].Title} Set: {set.SetFullName} Level: 3 LevelID: {set.FirstLevel + 2}", titles[set.FirstLevel + 1]);
        ShellRun.Back();
        // The browser has taken the menu's place, so there is no old one to compare with and any
        // menu that is ready will do.
        Hub.AwaitMenuAfter(old: null);
    }

    [Fact]
    public void The_screenshot_run_takes_each_set_and_leaves_the_progress() => FreshRun.Of(Screenshots, Folder);

    private static void Screenshots(string folder)
    {
        // The player stands at a set's first level, has found a word there, and has seen no tutorial.
        ShellRun.StartAtMenu(folder, 1, services: Admin);
        var sections = Games.sections!;
        PlayerPrefsManager.SetLevelNumber(sections[0].sets[1].FirstLevel);
        ShellRun.PlayLevel();
        LevelRun.Swipe(GameController.game!.currentSelectedWord!.word);
        LevelRun.Run(2);
        Hub.NewMenu();
        Preferences.Delete("tutorial_20");
        // Two sections are enough and keep the run short. The set's name below holds path
        // characters, and its picture still has to land directly in the screenshots folder.
        sections.RemoveRange(2, sections.Count - 2);
        sections[0].sets[0].SetName = "../up: there";
        var before = Progress();
        Assert.NotEmpty(before.Item4);

        List<(string Path, string Set)> pictures = [];
        // Records the picture instead of saving it. With a popup on top or no level loaded it
        // notes "hidden", which matches no set and fails the comparison.
        BGScreenshooter.instance.SavePicture = path => pictures.Add((path, Hub.Top is null && GameController.instance is not null ? GameController.set!.SetID : "hidden"));
        Open();
        Hub.Press("Screenshots");
        RealTime.Until(static () => !BGScreenshooter.IsRunning && ShellRun.MenuReady, step: 0.1f);
        // The same path may be reported more than once; the first report of each counts, and their
        // order has to be that of the sets.
        Assert.Equal(sections.SelectMany(static section => section.sets).Select(static set => set.SetID), pictures.DistinctBy(static picture => picture.Path).Select(static picture => picture.Set));
        Assert.All(pictures, picture => Assert.Equal(Path.Combine(folder, "screenshots"), Path.GetDirectoryName(picture.Path)));
        // The run plays through other levels, so level, progress, coins, found words and the
        // unseen tutorial must all be as before.
        Assert.Equal(before, Progress());

        static (int, int, int, string, bool) Progress() => (PlayerPrefsManager.GetLevel(), UserData.GetProgress(), PlayerPrefsManager.GetCoin(),
            string.Concat(PlayerPrefsManager.getFoundWords()), PlayerPrefsManager.GetTutorialDone(20));
    }
}

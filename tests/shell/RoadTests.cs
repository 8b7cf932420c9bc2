using Brio.Tavik.Privacy.Internal;
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>The road from the start of the program into the puzzle and back, as players walk it.</summary>
public class RoadTests : SdkTest
{
    [Fact]
    public void Damaged_texts_do_not_keep_the_player_out() => FreshRun.Of(DamagedTexts, Folder);

    private static void DamagedTexts(string folder)
    {
        FreshRun.ExpectErrors("Parse strings 1 error");
        DataFolder.Use(folder);
        Assert.True(Resource.Add("LangFiles/english", "[{\"Key\":\"Pl"u8.ToArray()));
        ShellRun.StartAtMenu(folder);
        Assert.True(Journal.Errors > 0);
    }

    [Theory]
    [InlineData("en-US", "English")]
    [InlineData("ar-EG", "Arabic")]
    [InlineData("de-DE", "English")]
    public void Newcomers_play_within_seconds_and_never_see_the_menu(string place, string language) => FreshRun.Of(Newcomer, Folder, place, language);

    private static void Newcomer(string folder, string place, string language)
    {
        ShellRun.Start(folder, place);
        if (place == "de-DE")
        {
            Assert.True(LevelRun.Until(static () => BasePrivacyManager.PrivacyPanel.Alive(), 8));
            Finger.Wait(1);
            Finger.Tap(BasePrivacyManager.PrivacyPanel!.All<Button>().First(static button => button.Style == Look.Primary && button.Node.ActiveInHierarchy).Node);
        }
        Assert.True(LevelRun.Until(static () => Scenes.Active == "Menu", 10));
        for (var time = 0f; time < 1.5f; time += LevelRun.Step)
        {
            Stage.Frame(LevelRun.Step);
            Assert.False(LumoMainMenuComponentHolder.instance!.heightCanvasGroup.Active, "The menu shows through");
        }
        Assert.True(MenuController.instance!.newLanguagePanel.Node.Active);
        Finger.Tap(MenuController.instance!.newLanguagePanel.Node.Find("Play")!);

        var waited = 0f;
        for (; !(Scenes.Active == GameScene.Name && LevelRun.MaySwipe); waited += LevelRun.Step)
        {
            Assert.True(waited < 5, "The first level takes too long");
            Stage.Frame(LevelRun.Step);
            if (Scenes.Active == "Menu") Assert.True(MenuController.instance!.newLanguagePanel.Node.Active || PopupManager.instance.LoadingPanelActive(), "The menu shows through");
        }
        Assert.Equal((language, 1, 1), (PlayerPrefsManager.GetLang(), PlayerPrefsManager.GetLevel(), int.Parse(GameController.game!.id)));
        ShellRun.End();
        Assert.Equal(0, Journal.Errors);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_newcomer_who_leaves_without_Play_is_asked_for_a_language_again(bool touches)
    {
        FreshRun.Of(LeaveWithoutPlay, Folder, touches);
        FreshRun.Of(AskedAgain, Folder);
    }

    private static void LeaveWithoutPlay(string folder, bool touches)
    {
        ShellRun.Start(folder, "ar-EG");
        ShellRun.AwaitLanguages();
        if (touches) Wanderer.TouchOtherLanguage();
        Assert.Equal(touches ? "English" : "Arabic", PlayerPrefsManager.GetLang());
        ShellRun.End();
    }

    private static void AskedAgain(string folder)
    {
        // The new day has a wheel, which waits until there is a menu.
        ShellRun.Start(folder, "ar-EG", FreshRun.Monday.AddDays(1));
        var panel = ShellRun.AwaitLanguages();
        // There is no menu yet to go back to.
        Assert.False(panel.Node.Find("Close")!.Active);
        Wanderer.TouchOtherLanguage();
        Finger.Tap(panel.Node.Find("Play")!);
        Assert.True(LevelRun.Until(static () => Scenes.Active == GameScene.Name, 5));
        Assert.Equal("English", Preferences.GetString("language"));
    }

    [Fact]
    public void The_menu_leads_into_the_puzzle_and_the_back_key_out_again() => FreshRun.Of(ThereAndBack, Folder);

    private static void ThereAndBack(string folder)
    {
        ShellRun.StartAtMenu(folder, 30);
        Assert.Equal("LEVEL 30", LumoMainMenuComponentHolder.instance!.playButton.text.Text);
        Finger.Tap(LumoMainMenuComponentHolder.instance.playButton.Node);
        Assert.True(LevelRun.Until(static () => Scenes.Active == GameScene.Name, 1));
        var colour = GameController.SelectedLetterBGColor;

        // The key is deaf at first, so that a hasty one doesn't lead out again.
        ShellRun.Back();
        Finger.Wait(2);
        Assert.Equal(GameScene.Name, Scenes.Active);
        Finger.Wait(1);
        ShellRun.Back();
        Assert.True(LevelRun.Until(static () => Scenes.Active == "Menu", 3));
        Assert.True(PopupManager.instance.LoadingPanelActive());
        Assert.Equal($"{colour.Red:x2}{colour.Green:x2}{colour.Blue:x2}", PlayerPrefsManager.GetLoadingPanelColor());
        Assert.True(LevelRun.Until(static () => ShellRun.MenuReady && !PopupManager.instance.LoadingPanelActive(), 3));
        Assert.False(MenuController.fromGame);
        Assert.Equal(0, Journal.Errors);
    }

    [Fact]
    public void The_back_key_closes_one_thing_after_another_and_asks_before_the_end() => FreshRun.Of(BackKey, Folder);

    private static void BackKey(string folder)
    {
        ShellRun.StartAtMenu(folder, 30);
        var menu = LumoMainMenuComponentHolder.instance!;
        Finger.Tap(menu.settingsButton.Node);
        Finger.Wait(1);
        Assert.True(menu.settings.Node.Active);
        ShellRun.Back();
        Finger.Wait(1.5f);
        Assert.False(menu.settings.Node.Active || MenuController.instance!.isPopupOpened);
        Assert.Equal(1, menu.heightCanvasGroup.Alpha);

        ShellRun.Back();
        Finger.Wait(0.5f);
        var question = PopupManager.instance.scaleHelper!.GetInChildren<AndroidExitPopupScript>();
        Assert.True(question is { Live: true, Closing: false });
        Assert.True(MenuController.instance.isPopupOpened);
        ShellRun.Back();
        Finger.Wait(1);
        Assert.False(question.Alive() || MenuController.instance.isPopupOpened || PopupManager.instance.fadePanel!.Active);
    }

    [Theory]
    [InlineData(30)]
    [InlineData(270)]
    public void The_end_of_a_level_leads_to_the_map_without_the_menu_in_between(int level) => FreshRun.Of(ToTheMap, Folder, level);

    private static void ToTheMap(string folder, int level)
    {
        ShellRun.StartAtMenu(folder, level);
        MenuController.fromGameToSections = true;
        Scenes.Load("Menu");
        Finger.Wait(0.2f);
        Assert.Equal((true, false), (MenuController.instance!.newSectionPanel!.Live, MenuController.instance.animating));
        Finger.Wait(1);
        Assert.False(MenuController.fromGameToSections);
        ShellRun.Back();
        Assert.True(LevelRun.Until(static () => ShellRun.MenuReady, 3));
    }

    [Theory]
    [InlineData("279 > 279, 0 loops, level 279")]
    [InlineData("280 > 280, 0 loops, level 280")]
    [InlineData("281 > 161, 1 loops, level 281")]
    public void After_the_last_level_play_goes_round(string expected) => FreshRun.Of(Round, expected);

    private static void Round(string expected)
    {
        var level = int.Parse(expected.Split(' ')[0]);
        Games.sections = null;
        PlayerPrefsManager.SetLang("English");
        Games.ParseGameThread();
        PlayerPrefsManager.SetLevel(level - 1, level - 2);
        PlayerPrefsManager.SetLevel(level, -1);
        MenuController.PrepareNextLevel();
        Assert.Equal(expected, $"{level} > {PlayerPrefsManager.GetLevel()}, {PlayerPrefsManager.GetCurrentInfiniteLevelLoopCount()} loops, level {PlayerPrefsManager.GetTotalPlayedLevelCount() + 1}");
    }

    [Fact]
    public void A_new_version_forgets_the_last_mode_and_the_first_start_is_counted_once() => FreshRun.Of(Versions, Folder);

    private static void Versions(string folder)
    {
        ShellRun.Start(folder);
        PlayerPrefsManager.SetLang("English");
        PlayerPrefsManager.SetLastPlayedMode(GameMode.HIDDEN);
        Assert.Equal(-1, PlayerPrefsManager.GetFirstOpen());
        Assert.True(LevelRun.Until(static () => Scenes.Active == GameScene.Name, 15));
        Assert.Equal((GameMode.NORMAL, 1, 1), (PlayerPrefsManager.GetLastPlayedMode(), PlayerPrefsManager.GetFirstOpen(), PlayerPrefsManager.IsFirstRun()));
        PlayerPrefsManager.SetLastPlayedMode(GameMode.HIDDEN);
        Scenes.Load("Menu");
        Finger.Wait(0.1f);
        Assert.Equal((GameMode.HIDDEN, 0), (PlayerPrefsManager.GetLastPlayedMode(), PlayerPrefsManager.GetFirstOpen()));
    }
}

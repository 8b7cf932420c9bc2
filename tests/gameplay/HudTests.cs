/*
 * Checks the ways out of a level, by the back key, the menu button and the next button, and the
 * parts round the board: coins, title, bar and the list of solved clues. Each fact passes a
 * private method to FreshRun.Of, which starts its level through LevelRun and lets time run between
 * steps so that windows and scenes can change. Settings that shape a level, such as levelToOpen or
 * a remote parameter, are set before LevelRun.Start. Back serves the tests that close windows.
 */
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>The ways out of a level, and what stands round it.</summary>
public class HudTests
{
    /// <summary>
    /// Releases the key and lets a second pass, so that what it closes is gone when the caller
    /// looks.
    /// </summary>
    private static void Back()
    {
        Keyboard.Release(Keyboard.Key.Back);
        LevelRun.Run(1);
    }

    [Fact]
    public void The_coins_return_to_their_place_however_often_they_shake() => FreshRun.Of(ShakeCoins);

    private static void ShakeCoins()
    {
        LevelRun.Start("English", 4);
        PlayerPrefsManager.SetCoin(0);
        LevelRun.Run(4);
        var (coins, hint) = (GameplayComponentHolder.instance!.shopButton.Node, GameplayComponentHolder.instance.hintButton.Node);
        var (place, shakes) = (coins.AnchoredPosition, false);
        // The taps follow closely on each other, so a new shake can begin while the coins are
        // still off their place. If it took that spot for their home, they would drift.
        for (var i = 0; i < 3; i++)
        {
            // The shop isn't open yet, and a hint costs more than nothing.
            Finger.Tap(coins);
            Finger.Tap(hint);
            // One tap that finds the coins moved is enough; without any, the check of their final
            // place would prove nothing.
            shakes |= coins.AnchoredPosition != place;
        }
        Assert.True(shakes);
        Stage.Resize(1000, 1336);
        LevelRun.Run(1);
        // The place is compared after a change of window size too, so neither the shakes nor the
        // new layout may have moved it.
        Assert.Equal(place, coins.AnchoredPosition);
    }

    [Fact]
    public void The_back_key_closes_what_is_open_before_it_leaves_the_level() => FreshRun.Of(BackKey);

    private static void BackKey()
    {
        LevelRun.Start("English", 12);
        LevelRun.Run(1);
        // Too early: the level has only just come.
        Back();
        LevelRun.Run(1.5f);
        LevelRun.Swipe(GameController.game!.currentSelectedWord!.word);
        LevelRun.Run(1);
        Finger.Tap(ObjectHolder.instance!.questionViewerButton!);
        LevelRun.Run(0.5f);
        // One word has been solved so far, so the list has exactly one row.
        Assert.Single(Stage.Find<QuestionViewer>()!.Node.All<QuestionViewerItem>());
        Back();
        Assert.Null(Stage.Find<QuestionViewer>());
        Finger.Tap(GameplayComponentHolder.instance!.menuButton.Node);
        LevelRun.Run(0.5f);
        Back();
        // The key closed the menu and nothing more: the scene is the same and the game is no
        // longer held by tutorialControl. Only the next press leaves the level.
        Assert.Equal((GameScene.Name, false), (Scenes.Active, GameController.instance!.tutorialControl));
        Back();
        Assert.True(LevelRun.Until(static () => Scenes.Active == "Menu", 4));
        Assert.True(MenuController.fromGame);
    }

    [Fact]
    public void Once_the_next_level_is_on_its_way_nothing_else_happens() => FreshRun.Of(NextAndBack);

    private static void NextAndBack()
    {
        LevelRun.Start("English", 1);
        LevelRun.Run(3);
        v2Gameplay.BoardController.instance!.finishGame();
        LevelRun.Run(4);
        // All solved clues can be read once more.
        Assert.True(LevelRun.Until(static () => GameplayComponentHolder.instance!.endgame!.ButtonsShown));
        Finger.Wait(0.1f);
        Finger.Tap(Stage.Find("Canvas/Enviroment/EndGame/Buttons/Links/Words")!);
        LevelRun.Run(0.5f);
        Assert.Equal(GameController.game!.words.Count, Stage.Find<QuestionViewer>()!.Node.All<QuestionViewerItem>().Count());
        Back();
        Assert.Null(Stage.Find<QuestionViewer>());
        // The first call starts the way to the next level and returns true. The second returns
        // false and the back click has no effect, so the scene reached is level 2 and not the menu
        // or level 3.
        Assert.True(GameMenuController.instance!.NextLevelButtonOnClick());
        Assert.False(GameMenuController.instance.NextLevelButtonOnClick());
        GameMenuController.instance.onBackClicked();
        LevelRun.Run(3);
        Assert.Equal((GameScene.Name, "2"), (Scenes.Active, GameController.game!.id));
    }

    [Fact]
    public void A_level_that_is_solved_again_keeps_its_number() => FreshRun.Of(Again);

    private static void Again()
    {
        // Set before the start, this opens level 14 although the player has reached 30.
        GameController.levelToOpen = 14;
        LevelRun.Start("English", 30);
        LevelRun.Run(3);
        Assert.Equal("Level 14", GameplayComponentHolder.instance!.levelTitle.titleText.Text);
        LevelRun.Solve(rest: 6);
        var texts = Stage.Find("Canvas/Enviroment/EndGame")!.All<Label>().Select(static label => label.Text).ToList();
        Assert.Contains("Level 14 completed", texts);
        Assert.Contains("LEVEL 15", texts);
        // The end screen counts on from the level played, 14 to 15, while the player's own
        // progress stays at 30.
        Assert.Equal(30, PlayerPrefsManager.GetLevel());
    }

    [Fact]
    public void A_level_can_be_played_without_its_bar() => FreshRun.Of(NoBar);

    private static void NoBar()
    {
        Brio.Tavik.Admin.RemoteConfigPanel.ModifiedParametersDict["gameplay_menu_variant"] = "3";
        LevelRun.Start("English", 14);
        LevelRun.Solve(rest: 6);
        Assert.False(GameplayComponentHolder.instance!.shopButton.Node.ActiveInHierarchy || GameplayComponentHolder.instance.backButton.Node.ActiveInHierarchy);
        // With the bar and its buttons hidden, the level must still lead on from 14 to 15.
        Assert.True(GameMenuController.instance!.NextLevelButtonOnClick());
        Assert.True(LevelRun.Until(static () => GameController.game!.id == "15", 4));
    }

    [Fact]
    public void Bonus_words_lead_the_list_of_solved_clues() => FreshRun.Of(Solved);

    private static void Solved()
    {
        LevelRun.Start("English", 30);
        LevelRun.Run(3);
        var words = GameController.game!.words;
        // Sets the state directly instead of playing: all words are found but words[1], and
        // words[2] and words[3] are bonus words.
        foreach (var word in words) (word.found, word.bonus) = (word != words[1], word == words[2] || word == words[3]);
        LevelRun.Run(0.1f);
        new QuestionViewerController(new()).InitQuestionViewer();
        LevelRun.Run(0.5f);
        var rows = Stage.Find<QuestionViewer>()!.Node.All<QuestionViewerItem>().Select(static row => row.word.word);
        // Bonus words come first, the later one ahead, then the others in their order; the
        // unsolved words[1] is left out. Five words would give 3, 2, 0, 4.
        Assert.Equal([words[3].word, words[2].word, words[0].word, .. words.Skip(4).Select(static word => word.word)], rows);
    }
}

/*
 * Follows the tutorials through a newcomer's levels: when an explanation appears, what ends it,
 * and what it leaves in the player's stock. The tests read two signs, the active tutorial popup
 * and the dimming panel, and use the saved done flags to choose which tutorial is still open.
 * Explain carries one tutorial from loading its level to the tap that closes it. Two tests replace
 * the hint tutorial's remote setting, which must be stored before the level starts, so that it
 * waits for an idle player.
 */
using Lumo;
using v2Gameplay;
using Xunit;
using static MainTutorialController;

/// <summary>What newcomers are told, when, and how it ends.</summary>
public class TutorialTests
{
    private static bool Explaining => PopupManager.instance.IsTutorialActive();

    /// <summary>
    /// The pattern is also false when there is no panel at all, so a missing panel counts as not
    /// dimmed.
    /// </summary>
    private static bool Dimmed => PopupManager.instance.fadePanel is { Active: true };

    private static GameplayComponentHolder Buttons => GameplayComponentHolder.instance!;

    private static void Tap(Node node)
    {
        // A node's local origin lies at its pivot, so this step leads to its middle: with a size
        // of 100 by 40 and a pivot of (0, 1) it is (50, -20).
        var place = Pointer.ToPixels(node.ToWorld(node.Size * (new System.Numerics.Vector2(0.5f) - node.Pivot)));
        Pointer.Down(place.X, place.Y);
        // Time passes between press and release, so the game gets to handle them one after the
        // other.
        LevelRun.Run(0.05f);
        Pointer.Up(place.X, place.Y);
        LevelRun.Run(0.05f);
    }

    [Fact]
    public void The_first_level_shows_how_a_word_is_swiped() => FreshRun.Of(FirstWord);

    private static void FirstWord()
    {
        LevelRun.Start("English", 1, newcomer: true);
        LevelRun.Run(0.4f);
        Assert.False(Explaining);
        Assert.True(LevelRun.Until(static () => Explaining, 2));
        // The tutorial is marked as done as soon as it shows, not when the player completes it.
        Assert.True(Done(Tutorials.BasicTutorial));
        var wheel = v2Gameplay.WheelController.instance!;
        Assert.False(wheel.shuffleEnabled);

        // The hand visits the word's letters in their order.
        var word = GameController.game!.currentSelectedWord!.word;
        var hand = wheel.Node.Find("TutorialHand")!;
        foreach (var letter in word)
            Assert.True(LevelRun.Until(() => wheel.letters.Any(one => one.l == letter.ToString() && System.Numerics.Vector2.Distance(one.Position, hand.Position) < 0.01f), 5), $"{letter} of {word}");

        // A wrong word changes nothing, the right one ends it.
        LevelRun.Swipe(word[..2]);
        LevelRun.Run(1);
        Assert.True(Explaining && Dimmed);
        LevelRun.Swipe(word);
        LevelRun.Run(1.5f);
        Assert.False(Explaining || Dimmed || GameController.instance!.tutorialControl);
        Assert.True(wheel.shuffleEnabled);
        // No cell may keep a layer of its own once the dimming has gone.
        Assert.All(v2Gameplay.BoardController.instance!.cellHolder.Children, static cell => Assert.Null(cell.Layer));
    }

    [Fact]
    public void Each_thing_is_explained_once_when_it_is_first_needed() => FreshRun.Of(Others);

    private static void Others()
    {
        LevelRun.Start("English", 2, newcomer: true);
        SetDone(Tutorials.BasicTutorial);
        LevelRun.Run(3);
        Assert.False(Explaining || Dimmed || Buttons.hintButton.Node.Active || Buttons.hammerButton.Node.Active);

        // Shuffling ends its own tutorial, the label under the text ends any.
        Explain(3, Tutorials.ShuffleTutorial, static () => ObjectHolder.instance!.newShuffleButton!);

        Explain(5, Tutorials.HintTutorial, static () => Stage.Find("MenuCanvas/PopupHolder/ScaleHelper/TutorialPopupScript/Table/GotIt")!);
        // The explanation leaves two hints in store. The tap below spends one, which shows that
        // the button works after the popup has closed.
        Assert.Equal(2, PlayerPrefsManager.GetHintValue());
        LevelRun.Run(2);
        Tap(Buttons.hintButton.Node);
        Assert.Equal(1, PlayerPrefsManager.GetHintValue());

        // Level 25 lies beyond the level of the first rockets, so their tutorial is marked as done
        // to leave the hammer's as the one to come.
        SetDone(Tutorials.FreeRocketTutorial);
        Explain(25, Tutorials.HammerTutorial, static () => GameplayComponentHolder.instance!.hammerButton.Node);
        // Tapping the hammer only opens the choice of a cell; the hammer itself isn't spent yet.
        Assert.Equal(1, PlayerPrefsManager.GetHammerValue());
        // The tap has opened the hammer's choice.
        Assert.True(ObjectHolder.instance!.hintFadePanel!.Active);
        Assert.Equal(0, Journal.Errors);
    }

    /// <summary>
    /// The node to tap comes as a function because it belongs to the scene loaded here and can be
    /// looked up only after that.
    /// </summary>
    private static void Explain(int level, MainTutorialController.Tutorials tutorial, Func<Node> end)
    {
        PlayerPrefsManager.SetLevel(level, level - 1);
        Scenes.Load(GameScene.Name);
        Assert.True(LevelRun.Until(static () => Explaining, 4), $"{tutorial}");
        Assert.True(Done(tutorial) && Dimmed);
        LevelRun.Run(2);
        Tap(end());
        LevelRun.Run(1);
        Assert.False(Explaining || Dimmed);
    }

    [Fact]
    public void The_first_rockets_are_given_once_and_fly_at_once() => FreshRun.Of(FirstRockets);

    private static void FirstRockets()
    {
        LevelRun.Start("English", 7);
        // Clearing the flag and loading again makes the tutorial hand out the three rockets, so
        // they don't come from an earlier stock.
        Preferences.SetInt("tutorial_41", 0);
        Scenes.Load(GameScene.Name);
        LevelRun.Run(1);
        Assert.Equal((3, true), (PlayerPrefsManager.GetRocketValue(), Done(Tutorials.FreeRocketTutorial)));
        Tap(Stage.Find("MenuCanvas/PopupHolder/ScaleHelper/RocketTutorialPopupScript/Panel")!.Children[^1]);
        Assert.True(LevelRun.Until(static () => RocketController.animating, 4));
        LevelRun.Run(6);
        Assert.Equal(0, PlayerPrefsManager.GetRocketValue());
        Assert.False(Dimmed);
    }

    [Fact]
    public void The_hint_may_wait_until_the_player_finds_nothing() => FreshRun.Of(IdleHint);

    private static void IdleHint()
    {
        Preferences.SetString("QEL.RemoteConfig.LastFetched", "hint_tutorial_type∫1,30-20,1");
        SetDone(Tutorials.ShuffleTutorial);
        LevelRun.Start("English", 4, newcomer: true);
        // At level 4 the wait is 30 - 4 = 26 seconds. If the find below didn't restart the count,
        // these 20 seconds would bring the explanation about 6 seconds after it, well before the
        // check at 25.5.
        LevelRun.Run(20);
        LevelRun.Swipe(GameController.game!.currentSelectedWord!.word);
        // 30 seconds, one less for each level, from the last find on.
        LevelRun.Run(25.5f);
        Assert.False(Explaining);
        Assert.True(LevelRun.Until(static () => Explaining, 1));

        // It holds nothing else up: the first rockets come all the same.
        Preferences.SetInt("tutorial_3", 0);
        PlayerPrefsManager.SetLevel(7, 6);
        Scenes.Load(GameScene.Name);
        Assert.True(LevelRun.Until(static () => Done(Tutorials.FreeRocketTutorial), 2));
    }

    [Fact]
    public void A_word_that_is_spelled_when_the_hint_is_due_doesnt_bring_it_twice() => FreshRun.Of(IdleHintOnce);

    private static void IdleHintOnce()
    {
        Preferences.SetString("QEL.RemoteConfig.LastFetched", "hint_tutorial_type∫1,10-10,1");
        SetDone(Tutorials.ShuffleTutorial);
        LevelRun.Start("English", 4, newcomer: true);
        LevelRun.Run(9);
        var way = LevelRun.Way(GameController.game!.currentSelectedWord!.word);
        Pointer.Down(way[0].X, way[0].Y);
        // Nine seconds have passed freely and two more pass with the finger down, so the ten
        // seconds of the setting run out during the press. The explanation must wait for the
        // release.
        LevelRun.Run(2);
        Assert.False(Explaining);
        LevelRun.Drag(way);
        Assert.True(LevelRun.Until(static () => Explaining, 5));
        LevelRun.Run(1);
        ShellRun.Back();
        // Fifteen seconds are more than the whole wait, so a second explanation would show by now.
        // Two hints in store mean that the gift came once.
        LevelRun.Run(15);
        Assert.Equal((false, 2), (Explaining, PlayerPrefsManager.GetHintValue()));
    }
}

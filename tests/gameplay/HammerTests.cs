/*
 * Tests the hammer by touches on its button and on cells of level 26. Open sets the stock of
 * hammers and coins, waits, and starts a choice, which Choosing recognises by the dim panel. From
 * there a touch on a cell strikes, the back key cancels, and the end of the level breaks the
 * choice off. The tests compare hammers, coins and opened letters afterwards, since only a
 * completed strike may cost anything.
 */
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>The hammer opens the letter that the player chooses.</summary>
public class HammerTests
{
    private static bool Choosing => ObjectHolder.instance!.hintFadePanel!.Active;

    /// <summary>
    /// Both indices count from 0, so (1, 0) is the first letter of the second word.
    /// </summary>
    private static Cell Cell(int word, int letter) => GameController.game!.words[word].cells[letter];

    private static void Press(Node node)
    {
        var place = Pointer.ToPixels(node.Position);
        Pointer.Down(place.X, place.Y);
        LevelRun.Run(0.05f);
        Pointer.Up(place.X, place.Y);
        LevelRun.Run(0.05f);
    }

    /// <param name="strikes">How many the player's coins are enough for.</param>
    private static void Open(int hammers, float strikes)
    {
        LevelRun.Start("English", 26);
        PlayerPrefsManager.SetHammerValue(hammers);
        // The cast drops the fraction. With a price of 100, 1.9 strikes make 190 coins: enough for
        // one paid strike, with 90 left that don't reach for another.
        PlayerPrefsManager.SetCoin((int)(strikes * MegaHintController.GetHintPrice()));
        LevelRun.Run(4);
        Press(GameplayComponentHolder.instance!.hammerButton.Node);
        Assert.True(Choosing);
    }

    [Fact]
    public void A_strike_takes_a_hammer_before_it_takes_coins() => FreshRun.Of(Strikes);

    private static void Strikes()
    {
        Open(hammers: 1, strikes: 1.9f);
        var (price, coins) = (MegaHintController.GetHintPrice(), PlayerPrefsManager.GetCoin());
        Press(Cell(1, 0).bg);
        // Another touch while the hammer swings does nothing.
        Press(Cell(2, 0).bg);
        LevelRun.Run(4);
        Assert.False(Choosing);
        Assert.True(Cell(1, 0).hinted && !Cell(2, 0).TextShown);
        // The hammer in stock paid for this strike, so the coins are as before.
        Assert.Equal((0, coins), (PlayerPrefsManager.GetHammerValue(), PlayerPrefsManager.GetCoin()));

        Press(GameplayComponentHolder.instance!.hammerButton.Node);
        Press(Cell(2, 0).bg);
        LevelRun.Run(4);
        // No hammer is left, so this strike takes its full price in coins.
        Assert.Equal(coins - price, PlayerPrefsManager.GetCoin());

        // Too few coins for a third one: nothing opens.
        Press(GameplayComponentHolder.instance.hammerButton.Node);
        Assert.False(Choosing);

        Scenes.Load(GameScene.Name);
        LevelRun.Run(1);
        // Opened letters outlast loading the scene again: the two are the first letters of the
        // words struck above.
        Assert.Equal(2, GameController.game!.words.Count(static word => word.cells[0].TextShown));
    }

    [Fact]
    public void Thinking_better_of_it_costs_nothing_and_gives_the_wheel_back() => FreshRun.Of(Cancel);

    private static void Cancel()
    {
        Open(hammers: 1, strikes: 0);
        Keyboard.Release(Keyboard.Key.Back);
        LevelRun.Run(1);
        Assert.False(Choosing);
        // The back key ends only the choice; it doesn't leave the level as well.
        Assert.Equal(GameScene.Name, Scenes.Active);
        Assert.Equal(1, PlayerPrefsManager.GetHammerValue());
        // A word that can be swiped and found shows that the wheel takes touches again.
        LevelRun.Swipe(GameController.game!.currentSelectedWord!.word);
        Assert.Equal(1, GameController.game.words.Count(static word => word.found));
    }

    [Theory]
    [InlineData("choosing")]
    [InlineData("striking")]
    public void It_goes_with_a_level_that_a_video_s_letter_ends_and_costs_nothing(string moment) => FreshRun.Of(LevelEnds, moment);

    private static void LevelEnds(string moment)
    {
        RewardRun.Remote("found_word_byhint", "1");
        LevelRun.Start("English", 26);
        PlayerPrefsManager.SetHammerValue(1);
        while (GameController.instance!.LeftWordCount() > 1) RewardRun.SwipeAnswer();
        LevelRun.Run(3);
        // One word is left by now. Free hints open its letters until a single one is closed, so
        // the video's letter ends the level.
        var word = GameController.game!.currentSelectedWord!;
        while (word.cells.Count(static cell => cell.isItHintable()) > 1) v2Gameplay.BoardController.instance!.getHint(isFree: true);
        Press(GameplayComponentHolder.instance!.hammerButton.Node);
        Assert.True(Choosing);
        GameMenuController.instance!.GetRewardedHint();
        LevelRun.Run(0.5f);
        // Aims at the same last letter that the video is about to open, so the level ends while
        // the hammer is under way.
        if (moment == "striking") Press(word.cells.Single(static cell => cell.isItHintable()).bg);
        Assert.True(LevelRun.Until(static () => GameController.instance!.levelFinished, 1));
        LevelRun.Run(0.8f);
        // Nothing of the choice may remain: the dim is off, the board has no layer of its own and
        // the node with the choice's words is gone.
        Assert.Equal((false, null, null), (Choosing, ObjectHolder.instance!.board!.Layer, MegaHintController.instance!.Node.Find("HammerChoice")));
        Assert.True(LevelRun.Until(static () => GoalRun.EndScreen.ButtonsShown));
        // Checked again at the end screen, so that a late strike would be noticed; the one hammer
        // is still there.
        Assert.Equal((false, 1), (Choosing, PlayerPrefsManager.GetHammerValue()));
    }

    [Fact]
    public void Its_words_leave_the_board_free_after_the_window_has_become_wider() => FreshRun.Of(WiderWindow);

    private static void WiderWindow()
    {
        Open(hammers: 1, strikes: 0);
        // Open has already begun a choice. It is closed here so that the one checked below begins
        // in the wider window.
        Keyboard.Release(Keyboard.Key.Back);
        LevelRun.Run(1);
        Stage.Resize(750, 1000);
        LevelRun.Run(1);
        Press(GameplayComponentHolder.instance!.hammerButton.Node);
        var words = MegaHintController.instance!.Node.Find("HammerChoice/Words")!;
        LevelRun.Run(1);
        var board = Finger.BoxOf(ObjectHolder.instance!.board!);
        Assert.All(words.Children, part => Assert.False(board.IntersectsWith(Finger.BoxOf(part)), $"{part} covers the board"));
    }
}

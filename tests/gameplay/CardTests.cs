/*
 * Plays levels by simulated touches and frames, and checks that the clue cards, the selected word,
 * the wheel's letters and the lit cells agree. Each fact passes a private method to FreshRun.Of,
 * and that method starts a level through LevelRun. Cards and Stack read static game state anew at
 * each use, so they follow the board that is loaded. Card changes need a wait for
 * nextQuestionAvailable first, and CheckAsked waits for MaySwipe before it looks at the wheel.
 */
using System.Numerics;
using Lumo;
using v2Gameplay;
using Xunit;
using Zelta;

/// <summary>The clue cards: which one lies on top, and what the wheel and the board make of it.</summary>
public class CardTests
{
    private static BaseQuestionManager Cards => v2Gameplay.BoardController.questionManager!;

    /// <summary>
    /// The last element is the card on top. Each read builds a new array, so one kept in a variable
    /// stays as it was while the cards move.
    /// </summary>
    private static string[] Stack => [.. Cards.questionCards.Select(static card => card.questionData.releatedWord.word)];

    [Fact]
    public void The_player_may_choose_another_clue() => FreshRun.Of(Choose);

    private static void Choose()
    {
        LevelRun.Start("English", 12);
        Assert.True(LevelRun.Until(static () => Cards is { nextQuestionAvailable: true }));
        var before = Stack;
        // From three cards on, sending the top one to the back gives another order than swapping
        // the top two or reversing the stack.
        Assert.True(before.Length > 2);

        // The arrow sends the top card to the back.
        Press(Cards.Node.Find("NextButton")!);
        CheckAsked(before[^2]);
        // With [a, b, c] the top card c goes to index 0 and leaves [c, a, b], so b is asked.
        Assert.Equal([before[^1], .. before[..^1]], Stack);

        // A cell brings its own clue, a crossing by turns both.
        Assert.True(LevelRun.Until(static () => Cards.nextQuestionAvailable));
        // Neither of its words may be selected yet: a press on a crossing of the selected word
        // turns to the other word, and the order checked below would not hold.
        var crossing = GameController.game!.words.SelectMany(static word => word.cells).First(static cell => cell.IsCrossing() && cell.parentWords.TrueForAll(word => word != Cards.GetSelectedWord()));
        Press(crossing.Node);
        CheckAsked(crossing.parentWords[0].word);
        Assert.True(LevelRun.Until(static () => Cards.nextQuestionAvailable));
        Press(crossing.Node);
        CheckAsked(crossing.parentWords[1].word);
    }

    private static void CheckAsked(string word)
    {
        Assert.Equal(word, Cards.GetSelectedWord().word);
        Assert.Equal(word, GameController.game!.currentSelectedWord!.word);
        Assert.True(LevelRun.Until(static () => LevelRun.MaySwipe));
        // The wheel may hold more letters than the word needs. Sets drop repeats, so this doesn't
        // check that a double letter is there twice.
        Assert.Superset(word.ToHashSet(), v2Gameplay.WheelController.instance!.letters.Select(static letter => letter.l[0]).ToHashSet());
        // The cells light up one after the other.
        LevelRun.Run(1);
        // Holds both ways: the selected word is lit throughout, and any other word has at least
        // one dark cell, though its crossing with the selected word may be lit.
        Assert.All(GameController.game.words, static one => Assert.Equal(one == Cards.GetSelectedWord(), Array.TrueForAll(one.cells, static cell => cell.Lit)));
    }

    private static void Press(Node node)
    {
        // The touch goes to the node's centre wherever its pivot lies: size (100, 40) with pivot
        // (0, 1) gives (50, -20) in the node's own space.
        var place = Pointer.ToPixels(node.ToWorld(node.Size * (new Vector2(0.5f) - node.Pivot)));
        Pointer.Down(place.X, place.Y);
        Stage.Frame(LevelRun.Step);
        Pointer.Up(place.X, place.Y);
        Stage.Frame(LevelRun.Step);
    }

    [Fact]
    public void A_crossing_that_a_hint_has_shown_still_leads_to_both_its_words() => FreshRun.Of(HintedCrossing);

    private static void HintedCrossing()
    {
        LevelRun.Start("English", 12);
        Assert.True(LevelRun.Until(static () => Cards is { nextQuestionAvailable: true }));
        var word = GameController.game!.words.First(static word => word.cells[0].IsCrossing());
        var crossing = word.cells[0];
        // A cell with a single parent word selects that word for certain, which a crossing would
        // not.
        Press(word.cells.First(static cell => !cell.IsCrossing()).Node);
        Assert.True(LevelRun.Until(static () => Cards.nextQuestionAvailable));
        Assert.True(v2Gameplay.BoardController.instance!.getHint(isFree: true) && crossing.hinted);
        var other = crossing.parentWords.Single(one => one != word);
        // The hinted word is selected at this point, so the presses have to alternate, beginning
        // with the other one.
        foreach (var asked in new[] { other, word, other })
        {
            Press(crossing.Node);
            Assert.Equal(asked.word, Cards.GetSelectedWord().word);
            Assert.True(LevelRun.Until(static () => Cards.nextQuestionAvailable));
        }
    }

    [Fact]
    public void With_one_card_left_there_is_no_next_one() => FreshRun.Of(OneLeft);

    private static void OneLeft()
    {
        LevelRun.Start("English", 12);
        LevelRun.Run(1);
        var words = GameController.game!.words;
        var asked = words.First(word => word != words[^1] && word.cells.Any(static cell => cell.IsCrossing()));
        var completed = words.First(word => word != asked && word.cells.Intersect(asked.cells).Any());
        var last = words.First(word => word != asked && word != completed);
        // All words but three are stored as found, so loading the scene again leaves three cards:
        // with ten words, seven are written here.
        Preferences.SetString("found_words", string.Join('|', words.Except([asked, completed, last]).Select(static word => word.word)));
        Preferences.SetString("last_selected_word", asked.word);
        Scenes.Load(GameScene.Name);
        // The first word is found just before the cards could be changed for the first time.
        Assert.True(LevelRun.Until(() => Cards.questionCards.Count == 3 && LevelRun.MaySwipe));
        (asked, completed) = (Find(asked), Find(completed));
        // Only the cells shared with the asked word stay closed, so one swipe completes both words
        // and takes two of the three cards away.
        foreach (var cell in completed.cells.Except(asked.cells)) cell.setFound();
        LevelRun.Run(0.7f);
        LevelRun.Swipe(asked.word);
        Assert.True(completed.found && !Cards.nextQuestionAvailable);
        LevelRun.Run(0.8f);
        Assert.Equal([last.word], Stack);
        Finger.Tap(Cards.Node);
        Assert.Equal((true, false), (Cards.useHintAvailable, Cards.Node.Find("NextButton")!.Active));

        // Loading the scene sets up the game again, so words picked earlier are looked up by their
        // spelling. Single throws if two words were spelled alike.
        static Word Find(Word word) => GameController.game!.words.Single(one => one.word == word.word);
    }

    [Fact]
    public void A_word_that_others_complete_is_not_asked_for_again() => FreshRun.Of(CompletedByOthers);

    private static void CompletedByOthers()
    {
        LevelRun.Start("English", 12);
        Assert.True(LevelRun.Until(static () => LevelRun.MaySwipe));
        // Every letter of the next word but the one that it shares is known already.
        var asked = Cards.GetSelectedWord();
        var other = GameController.game!.words.First(word => word != asked && word.cells.Intersect(asked.cells).Any());
        foreach (var cell in other.cells.Except(asked.cells)) cell.setFound();
        LevelRun.Swipe(asked.word);
        Assert.True(other.found);
        LevelRun.Run(1);
        Assert.DoesNotContain(other.word, Stack);
        Assert.DoesNotContain(asked.word, Stack);
    }
}

using Lumo;
using Xunit;
using static RewardRun;

/// <summary>Oysters, which only a test places.</summary>
public class OysterTests
{
    [Fact]
    public void Oysters_turn_with_each_word_and_only_an_open_one_pays() => FreshRun.Of(Play);

    private static void Play()
    {
        LevelRun.Start("English", 12);
        LevelRun.Run(2);
        var oysters = OysterController.instance!;
        Assert.Empty(oysters.oysters);
        var words = v2Gameplay.BoardController.questionManager!.questionCards.Select(static card => card.questionData.releatedWord).Reverse().ToArray();
        var (first, second, third) = (PlaceOyster(words[0], open: true), PlaceOyster(words[1], open: true), PlaceOyster(words[2], open: true));
        Assert.False(first.cell.isItHintable());
        var coins = Coins;

        SwipeAnswer();
        Assert.Equal((coins + 2, false, false, false), (Coins, first.word.isOysterActive, second.isOpen, second.word.oysterState));
        SwipeAnswer();
        Assert.Equal((coins + 2, true), (Coins, third.isOpen));
        oysters.CellHammered(third.cell);
        oysters.CellHammered(third.cell);
        LevelRun.Solve(rest: 4);
        Assert.Equal((BrioUtils.SeperateThausand(Coins), null), (Counter, Stage.Find<OysterScript>()));
        Assert.Equal(coins + 4, Coins);
    }
}

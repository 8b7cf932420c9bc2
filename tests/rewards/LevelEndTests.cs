using codesubmodule;
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>From the last word of a level to the first of the next: what the player sees, gets and taps.</summary>
public class LevelEndTests
{
    private static Node? Button(string name) => Stage.Find("Canvas/Enviroment/EndGame/" + name) is { ActiveInHierarchy: true } button ? button : null;

    /// <summary>Solves the level that starts now and waits for a button of the screen that follows.</summary>
    private static void EndLevel(string button)
    {
        LevelRun.Run(2);
        v2Gameplay.BoardController.instance!.finishGame();
        Assert.True(LevelRun.Until(() => Button(button) is not null, 8), button);
        LevelRun.Run(0.3f);
    }

    [Fact]
    public void Next_leads_to_the_next_level() => FreshRun.Of(Next);

    private static void Next()
    {
        LevelRun.Start("English", 1);
        for (var level = 1; level <= 3; level++)
        {
            EndLevel("Next");
            Finger.Tap(Button("Next")!);
            Assert.True(LevelRun.Until(() => GameController.instance is { levelFinished: false }, 1.5f));
        }
        Assert.Equal((4, 0), (PlayerPrefsManager.GetLevel(), Journal.Errors));
    }

    [Fact]
    public void A_gift_pays_once_and_at_once() => FreshRun.Of(Gift);

    private static void Gift()
    {
        LevelRun.Start("English", 8);
        var (coins, rockets) = (PlayerPrefsManager.GetCoin(), PlayerPrefsManager.GetRocketValue());
        EndLevel("Claim");
        Assert.Equal(coins, PlayerPrefsManager.GetCoin());
        var claim = Button("Claim")!;
        Finger.Tap(claim);
        var paid = PlayerPrefsManager.GetCoin() - coins;
        Assert.InRange(paid, 60, 100);
        Finger.Tap(claim);
        // The next level waits behind the coins that still fly, and the counter ends on the balance.
        Assert.True(LevelRun.Until(() => Button("Next") is not null, 1));
        LevelRun.Run(4);
        Assert.Equal((coins + paid, rockets + 1), (PlayerPrefsManager.GetCoin(), PlayerPrefsManager.GetRocketValue()));
        Assert.Equal(BrioUtils.SeperateThausand(coins + paid), GameplayComponentHolder.instance!.shopButton.text.Text);
        Assert.Equal(0, Journal.Errors);
    }
}

/*
 * Enters levels with chosen coin balances and checks which gift opens, what it adds and when the
 * counter follows. The steps build on each other, because the stored gift counts carry over from
 * one to the next.
 */
using Lumo;
using v2Gameplay;
using Xunit;
using static RewardRun;

/// <summary>The welcome gift and the refill at a level's start.</summary>
public class CoinGiftTests
{
    private static Popup? Top => PopupManager.instance.TopPopup;

    [Fact]
    public void The_welcome_gift_comes_once_and_the_refill_twice() => FreshRun.Of(Gifts);

    private static void Gifts()
    {
        LevelRun.Start("English", 5);
        Preferences.Delete("welcome_gift_count");
        Preferences.Delete("coin_refill_count");
        LevelRun.Run(1);
        Assert.Null(Top);

        // Short of coins too, but one gift a start is enough.
        PlayerPrefsManager.SetCoin(10);
        Enter(6);
        Assert.IsType<WelcomeGiftPopupScript>(Top);
        // The 50 coins are stored when the popup opens, while the counter waits for the tap.
        Assert.Equal((60, "10"), (Coins, Counter));
        var collect = PopupButton("Panel/Collect");
        Finger.Tap(collect);
        Finger.Tap(collect);
        // The coins are on their way: the back key doesn't leave the level.
        GameMenuController.instance!.onBackClicked();
        LevelRun.Run(4);
        Assert.Equal((60, "60", false), (Coins, Counter, GameController.instance!.tutorialControl));
        Assert.False(GameMenuController.instance.Leaving);

        Replay(3);
        Assert.Null(Top);
        Enter(6);
        Assert.IsType<CoinRefillPopupScript>(Top);
        Finger.Tap(PopupButton("Panel/Close"));
        LevelRun.Run(1);
        Assert.Equal((160, "160", false), (Coins, Counter, GameController.instance.tutorialControl));

        (int Level, int Before, int After)[] starts = [(7, 100, 100), (31, 0, 0), (30, 99, 199), (7, 0, 0)];
        // 99 coins at level 30 bring the second refill; 100 coins or level 31 bring none. The last
        // case is poor enough, but both refills are used up.
        foreach (var (level, before, after) in starts)
        {
            PlayerPrefsManager.SetCoin(before);
            Enter(level);
            Assert.Equal((level, after, after > before), (level, Coins, Top is CoinRefillPopupScript));
        }

        Preferences.Delete("coin_refill_count");
        // Refills are available again, yet money spent rules them out.
        Preferences.SetFloat("QEL.TotalMoneySpent", 1.99f);
        Enter(7);
        Assert.Equal(0, Coins);
    }
}

/*
 * Plays 300 levels in a row and prints sums for every 20 of them. Play waits for the board, asks
 * for a hint on every fifth level and leaves the rest to Finish, which ends the level outright and
 * taps through the end screen until another GameController is there. Coins and rockets won are
 * differences between balances read before and after Finish.
 */
using Lumo;
using v2Gameplay;

/// <summary>Plays on for hundreds of levels with a hint now and then, and tells what the player wins and what hints cost.</summary>
public static class Economy
{
    private const int Levels = 300, Step = 20;

    /// <summary>A player who is stuck this often.</summary>
    private const int LevelsForHint = 5;

    /// <summary>
    /// Errors in the journal are printed and don't change the result; a level that leads nowhere
    /// throws instead.
    /// </summary>
    public static int Print()
    {
        FreshRun.Of(Play);
        return 0;
    }

    private static void Play()
    {
        LevelRun.Start("English", 1);
        Console.WriteLine($"A hint costs {PlayerPrefsManager.GetHintPrice()} coins, a strike of the hammer {MegaHintController.GetHintPrice()}; the player begins with {PlayerPrefsManager.GetCoin()}.");
        Console.WriteLine("levels     won  rockets  hints  too dear  coins left");
        var (won, rockets, hints, dear) = (0, 0, 0, 0);
        for (var level = 1; level <= Levels; level++)
        {
            LevelRun.Until(static () => v2Gameplay.BoardController.instance!.inited && v2Gameplay.BoardController.questionManager!.lastSelectedWord is not null);
            var coins = PlayerPrefsManager.GetCoin();
            if (level % LevelsForHint == 0)
            {
                // Has to be counted before the click, which may use up the very coins or hint that
                // are looked at. Each row covers four such levels, so hints and too dear add up to
                // 4.
                if (coins >= PlayerPrefsManager.GetHintPrice() || PlayerPrefsManager.GetHintValue() > 0) hints++;
                else dear++;
                GameMenuController.instance!.onHintClicked();
                // Read again so that the hint's price doesn't count against the winnings: from 500
                // coins to 400 by a hint and then to 430 is 30 won, not 70 lost.
                coins = PlayerPrefsManager.GetCoin();
            }
            var before = PlayerPrefsManager.GetRocketValue();
            Finish();
            won += PlayerPrefsManager.GetCoin() - coins;
            rockets += PlayerPrefsManager.GetRocketValue() - before;
            if (level % Step > 0) continue;
            // Level 40 ends the row 21–40, as 40 - 20 + 1 = 21. The sums start again from zero,
            // while the last column is the balance itself.
            Console.WriteLine($"{level - Step + 1,3}–{level,-3} {won,6} {rockets,8} {hints,6} {dear,9} {PlayerPrefsManager.GetCoin(),11}");
            (won, rockets, hints, dear) = (0, 0, 0, 0);
        }
        Console.WriteLine($"{Journal.Errors} errors");
    }

    /// <summary>To the next level, with whatever this one gives.</summary>
    private static void Finish()
    {
        var level = GameController.instance;
        v2Gameplay.BoardController.instance!.finishGame();
        // The next level has come once the static instance is no longer the one remembered above.
        // Until then each check taps whichever of the two buttons is active, and neither has to
        // be.
        if (!LevelRun.Until(() =>
            {
                foreach (var name in new[] { "Claim", "Next" })
                    if (Stage.Find("Canvas/Enviroment/EndGame/" + name) is { ActiveInHierarchy: true } button) Finger.Tap(button);
                return GameController.instance != level;
            }, 60)) throw new InvalidOperationException($"Level {GameController.game!.id} leads nowhere");
    }
}

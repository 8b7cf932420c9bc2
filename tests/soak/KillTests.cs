using System.Diagnostics;
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>Whenever the program is killed or closed, its next start gives back what the player had, exactly once.</summary>
public class KillTests
{
    /// <summary>Game seconds in which the player comes to every moment.</summary>
    private const double TimeoutSeconds = 10_000;

    /// <summary>Frames within which the program dies once its moment has come.</summary>
    private const int Frames = 90;

    /// <summary>What the system says of a program that was killed.</summary>
    private const int Killed = 137;

    private static readonly (string Name, Func<bool> Now)[] Moments =
    [
        ("a word", static () => InLevel && Words.Any(static word => word.found)),
        ("a letter on its way", static () => InLevel && Words.Any(static word => Array.Exists(word.cells, static cell => cell is { hinted: true, TextShown: false }))),
        ("the last word", static () => InLevel && GameController.instance!.levelFinished),
        ("a gift", static () => EndGameDPController is { giftReady: true, claimControl: false }),
        ("coins on their way", static () => EndGameDPController is { giftReady: true, claimControl: true }),
        ("the film", static () => Player.Waiting() == "Film"),
        ("a solved level", static () => InLevel && GameController.levelToOpen != -1),
        ("the menu", static () => ShellRun.MenuReady),
        ("the settings", static () => Scenes.Active == "Menu" && LumoMainMenuComponentHolder.instance!.settings.Node.Active),
        ("the map", static () => Scenes.Active == "Menu" && MenuController.instance!.newSectionPanel!.Node.Active),
        ("another language", static () => Scenes.Active == "Menu" && MenuController.instance!.newLanguagePanel.Node.Active),
    ];

    /// <summary>Of a board without a word or a letter.</summary>
    private const string Nothing = "|";

    /// <summary>A level's board is there; the player may be about to leave, but has not taken it away yet.</summary>
    private static bool InLevel => Scenes.Active == GameScene.Name && v2Gameplay.BoardController.instance is { inited: true, cellHolder.Children.Count: > 0 };

    private static List<Word> Words => GameController.game!.words;

    private static codesubmodule.EndGameDPController? EndGameDPController => codesubmodule.EndGameDPController.instance;

    [Fact]
    public void Words_letters_and_goods_come_back_exactly_once() => Assert.Equal("", Kill(Moments.Length));

    /// <summary>Lets one player after the other go on in the same folder and die there.</summary>
    /// <returns>What went wrong, if anything.</returns>
    internal static string Kill(int players)
    {
        var folder = Directory.CreateTempSubdirectory("kill-").FullName;
        try
        {
            List<string> had = [];
            for (var number = 0; number < players; number++)
            {
                var start = ChildRun.Command("die", folder, $"{number}");
                start.RedirectStandardOutput = true;
                var (exitCode, told) = ChildRun.ToEnd($"Player {number}", start, static player => ChildRun.Lines(player).ToList());
                if (exitCode != Killed) return $"Player {number} ended with {exitCode}\n{string.Join('\n', told.TakeLast(20))}";
                // The last frame may have been stored or not.
                if (had.Count > 0 && !had.Contains(told[0])) return $"Before player {number}:\n{string.Join('\n', had)}\nand after the next start:\n{told[0]}";
                had = [.. told.TakeLast(2)];
            }
            return "";
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>Plays on from where the folder's player was, tells before each frame is stored what the player has, and dies at a moment.</summary>
    internal static int Die(string folder, int number)
    {
        var chance = new Random(number);
        var (name, now) = Moments[number % Moments.Length];
        var (told, board, language) = ("", "", "");
        var (due, closes, frames) = (false, number % 5 == 0, chance.Next(Frames));
        Wanderer? wanderer = null;
        Stage.FrameEnded += Tell;
        Dice.Repeat(number);
        ShellRun.Start(folder);
        if (PlayerPrefsManager.GetLevel() == 1) PlayerPrefsManager.SetLevel(5, 4);
        // No new day's wheel on the way to the first look: its prizes would count as given back.
        PlayerPrefsManager.SetDaily(Clock.Now.Day);
        WheelSave.OpeningOwed = false;
        // Straight to the level first: it shows what has come back.
        var first = new Wanderer(chance, strays: 0);
        while (told.Length == 0) first.Act();
        for (wanderer = new(chance, strays: 70); Clock.Time < TimeoutSeconds && !(due && closes);) wanderer.Act();
        if (due)
        {
            // This one closes the window.
            ShellRun.End();
            return Killed;
        }
        Console.WriteLine($"Never came to {name}");
        return 1;

        void Tell()
        {
            if (InLevel && GameController.OwnProgress) (board, language) = (GameController.instance!.levelFinished ? Nothing : Board(), PlayerPrefsManager.GetLang());
            else if (told.Length == 0) return;
            var state = $"{PlayerPrefsManager.GetTotalPlayedLevelCount()} {(language == PlayerPrefsManager.GetLang() ? board : Nothing)} {Goods()}";
            if (state != told) Console.WriteLine(told = state);
            due |= wanderer is not null && now();
            if (!due || closes || frames-- != 0) return;
            // At any point of what follows.
            new Thread(() =>
            {
                Thread.SpinWait(chance.Next(100_000));
                Process.GetCurrentProcess().Kill();
            }).Start();
        }
    }

    private static string Board()
    {
        var stored = SaveLoad.instance!.GetHints(GameController.game!);
        var found = Words.Where(static word => word.found).Select(static word => word.word).Order();
        // A rocket's letter is the player's when it lands.
        var shown = Words.SelectMany(static word => word.cells).Where(cell => cell.hinted && (cell.TextShown || stored.Contains(cell.square))).Select(static cell => $"{cell.x}:{cell.y}").Distinct().Order();
        return $"{string.Join(',', found)}{Nothing}{string.Join(',', shown)}";
    }

    /// <summary>The next start may bring one of these. They are left out by their counts, which must have been stored with the coins.</summary>
    private static int StartGifts => 50 * WelcomeGiftController.GetWelcomeGiftCount() + 100 * CoinRefillController.GetCoinRefillCount();

    private static string Goods() => string.Join(' ', PlayerPrefsManager.GetLang(), PlayerPrefsManager.GetCoin() - StartGifts, PlayerPrefsManager.GetHintValue(), PlayerPrefsManager.GetHammerValue(),
        PlayerPrefsManager.GetRocketValue(), PlayerPrefsManager.GetSoundEffects(), PlayerPrefsManager.GetMusic());
}

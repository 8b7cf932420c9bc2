using System.Diagnostics;
using Lumo;
using v2Gameplay;
using Xunit;

/// <summary>A level goes on where it was, whenever the program is killed.</summary>
public sealed class KillTests : IDisposable
{
    private const int Rounds = 12;

    private readonly string _folder = Directory.CreateTempSubdirectory("kill").FullName;

    public void Dispose() => Directory.Delete(_folder, recursive: true);

    [Fact]
    public void Words_letters_and_coins_come_back_exactly_once()
    {
        var dice = new Random(3);
        for (var round = 0; round < Rounds; round++)
        {
            var start = new ProcessStartInfo("dotnet") { ArgumentList = { typeof(KillTests).Assembly.Location, "play-levels", _folder }, RedirectStandardOutput = true };
            using var child = Process.Start(start)!;
            List<string> told = [];
            for (var i = dice.Next(1, 200); i > 0; i--) told.Add(child.StandardOutput.ReadLine()!);
            child.Kill();
            while (child.StandardOutput.ReadLine() is { } line) told.Add(line);
            child.WaitForExit();
            // The last frame may have been stored or not, and its line may be cut.
            FreshRun.Of(Check, string.Join('\n', [_folder, .. told.TakeLast(3)]));
        }
    }

    private static void Check(string argument)
    {
        var lines = argument.Split('\n');
        Begin(lines[0]);
        LevelRun.Run(2);
        var state = State();
        Preferences.Close();
        Assert.Contains(state, lines[1..]);
    }

    /// <summary>The victim: plays on and on, with hints, and tells in each frame what is about to be stored.</summary>
    internal static void PlayForever(string folder)
    {
        Begin(folder);
        var last = "";
        Stage.Keep(new Node("Teller") { new Teller(() =>
        {
            if (State() is var state && state != last) Console.WriteLine(last = state);
        }) });
        while (true)
        {
            PlayerPrefsManager.SetCoin(Math.Max(PlayerPrefsManager.GetCoin(), 100));
            LevelRun.Solve(each: static () => v2Gameplay.BoardController.instance!.getHint(false));
            Scenes.Load(GameScene.Name);
        }
    }

    private static void Begin(string folder)
    {
        DataFolder.Use(folder);
        Preferences.Open();
        LevelRun.Start("English", PlayerPrefsManager.GetLevel());
    }

    /// <summary>The next level, what is known of it on the board, and what the player owns.</summary>
    private static string State()
    {
        var words = GameController.instance is { levelFinished: false } && v2Gameplay.BoardController.instance is { inited: true, game: { } game } ? game.words : [];
        var found = words.Where(static word => word.found).Select(static word => word.word).Order();
        var shown = words.SelectMany(static word => word.cells).Where(static cell => cell.hinted).Select(static cell => $"{cell.x}:{cell.y}").Distinct().Order();
        return $"{PlayerPrefsManager.GetLevel()} {string.Join(',', found)} {string.Join(',', shown)} {PlayerPrefsManager.GetCoin()} {PlayerPrefsManager.GetHintValue()}";
    }

    private sealed class Teller(Action tell) : Component
    {
        protected override void OnLateUpdate() => tell();
    }
}

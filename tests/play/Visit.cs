using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Lumo;
using v2Gameplay;

/// <summary>
/// A prepared player visits one feature in the real window with the real mouse and keeps pictures of it in artifacts/play.
/// Derive a class whose name ends in "Visit"; <see cref="Go"/> runs on the player's own thread and reads the game only
/// through <see cref="Ask"/> and the methods below.
/// </summary>
internal abstract class Visit
{
    private const float TimeoutSeconds = 60;

    private const string Variable = "LUMO_VISIT", DoneFile = "visited";

    private static readonly TimeSpan Longest = TimeSpan.FromMinutes(6);

    private Mouse? _mouse;
    private string _language = "";

    protected virtual int Level => 30;

    /// <summary>The UTC time at the start, which is also the local one.</summary>
    protected virtual DateTime Time => FreshRun.Monday;

    protected Mouse Mouse => _mouse ??= new();

    private string Name => GetType().Name[..^nameof(Visit).Length].ToLowerInvariant();

    private static IEnumerable<Visit> All => typeof(Visit).Assembly.GetTypes()
        .Where(static type => type.IsSubclassOf(typeof(Visit))).Select(static type => (Visit)Activator.CreateInstance(type)!);

    /// <summary>Stores what else the player has, and writes files into the data folder. The preferences are open.</summary>
    protected virtual void Prepare(string folder) { }

    /// <summary>What the player does; it throws if something isn't as it should be.</summary>
    protected abstract void Go();

    public static int List()
    {
        foreach (var visit in All) Console.WriteLine(visit.Name);
        return 0;
    }

    /// <summary>Starts the game with the visitor inside it: the build beside the tests, or the one that LUMO_GAME names.</summary>
    public static int Run(string name, string language)
    {
        var data = Directory.CreateTempSubdirectory("visit-");
        var game = Environment.GetEnvironmentVariable("LUMO_GAME") ?? Path.Combine(AppContext.BaseDirectory, "LumoZelta");
        var time = Named(name).Time.ToString("s", CultureInfo.InvariantCulture);
        var start = new ProcessStartInfo(game, ["--data", data.FullName, "--size", "540x960", "--clock", time]) { WorkingDirectory = data.FullName };
        start.Environment["DOTNET_STARTUP_HOOKS"] = typeof(Visit).Assembly.Location;
        start.Environment[Variable] = string.Join('\n', name, language, data.FullName, Gallery.Folder);
        using var process = Process.Start(start)!;
        if (!process.WaitForExit(Longest)) process.Kill();
        process.WaitForExit();
        var fine = process.ExitCode == 0 && File.Exists(Path.Combine(data.FullName, DoneFile))
            && !File.ReadAllText(Path.Combine(data.FullName, "log.txt")).Contains(" Error: ");
        data.Delete(recursive: true);
        Console.WriteLine($"{name} ({language}): {(fine ? "ok" : "FAILED")}");
        return fine ? 0 : 1;
    }

    /// <summary>Runs in the game's process, before its first line.</summary>
    public static void Enter()
    {
        if (Environment.GetEnvironmentVariable(Variable)?.Split('\n') is not [var name, var language, var folder, var pictures]) return;
        // What the game starts in its turn has no visitor.
        Environment.SetEnvironmentVariable("DOTNET_STARTUP_HOOKS", null);
        Gallery.Folder = pictures;
        var visit = Named(name);
        visit.Begin(folder, language);
        new Thread(() => visit.TryGo(folder)) { IsBackground = true }.Start();
    }

    private static Visit Named(string name) => All.First(one => one.Name == name);

    private void Begin(string folder, string language)
    {
        _language = language;
        Clock.Zone = TimeZoneInfo.Utc;
        FreshRun.Repeatable(Time);
        FreshRun.LogSdkErrors();
        DataFolder.Use(folder);
        Preferences.Open();
        PlayerPrefsManager.SetLang(language);
        PlayerPrefsManager.SetFirstRun();
        PlayerPrefsManager.SetLevel(Level, Level - 1);
        LevelRun.KnowEverything();
        Prepare(folder);
        Preferences.Close();
        // The program says itself what has gone wrong.
        Journal.ToConsole = true;
    }

    private void TryGo(string folder)
    {
        try
        {
            Until(static () => ShellRun.MenuReady, "the menu");
            Go();
            File.WriteAllText(Path.Combine(folder, DoneFile), "");
        }
        catch (Exception error)
        {
            Console.Error.WriteLine(error);
            Photograph("failed");
        }
        finally
        {
            Ask(static () => Window.Current)?.Close();
        }
    }

    // ---- for visits --------------------------------------------------------------------------------------------

    protected static T Ask<T>(Func<T> question) => Playing.Ask(question);

    protected static void Pause(float seconds) => Thread.Sleep(TimeSpan.FromSeconds(seconds));

    protected static void Until(Func<bool> condition, string what)
    {
        var watch = Stopwatch.StartNew();
        while (!Ask(condition))
        {
            if (watch.Elapsed.TotalSeconds > TimeoutSeconds) throw new TimeoutException($"Waited in vain for {what}");
            Thread.Sleep(50);
        }
    }

    /// <summary>Waits until a node can be touched and stands still, and clicks it.</summary>
    protected void Tap(Func<Node?> find, string what)
    {
        Vector2? before = null, place = null;
        Until(() =>
        {
            before = place;
            place = find() is { ActiveInHierarchy: true } node && Player.OnTop(node) && node.Get<BrioButton>() is not { interactable: false } ? Player.Middle(node) : null;
            return place is { } now && before is { } then && Vector2.Distance(now, then) < 2;
        }, what);
        Mouse.Tap(place!.Value);
    }

    /// <summary>From the menu into the next level.</summary>
    protected void Play() => Tap(static () => LumoMainMenuComponentHolder.instance?.playButton.Node, "Play");

    /// <summary>Swipes the answer to the clue on top.</summary>
    protected void SwipeAnswer()
    {
        Until(static () => LevelRun.MaySwipe, "the letter wheel");
        var word = Ask(static () => GameController.game!.currentSelectedWord!);
        Mouse.Drag(Ask(() => LevelRun.Way(word.word)), step: 0.1f);
        Until(() => word.found, word.word);
    }

    protected void SolveLevel()
    {
        do
        {
            SwipeAnswer();
            Until(static () => LevelRun.MaySwipe || GameController.instance is not { levelFinished: false }, "the next clue");
        }
        while (Ask(static () => GameController.instance is { levelFinished: false }));
    }

    protected void Photograph(string what) => Playing.SavePicture($"{Name} {what}{(_language == "Arabic" ? " rtl" : "")}");
}

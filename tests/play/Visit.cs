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
    private const float StillSeconds = 0.25f, StillPixels = 6;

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

    /// <summary>
    /// Starts the game with the visitor inside it: the build beside the tests, or the one that LUMO_GAME names. A program for Windows
    /// runs under Wine.
    /// </summary>
    /// <returns>0: done. 1: the visitor didn't get through. 2: the game has logged an error or crashed.</returns>
    public static int Run(string name, string language)
    {
        var data = Directory.CreateTempSubdirectory("visit-");
        var game = Environment.GetEnvironmentVariable("LUMO_GAME") ?? Path.Combine(AppContext.BaseDirectory, "LumoZelta");
        var time = Named(name).Time.ToString("s", CultureInfo.InvariantCulture);
        var underWine = game.EndsWith(".exe", StringComparison.Ordinal) && !OperatingSystem.IsWindows();
        using var hand = underWine ? new MouseServer() : null;
        string[] options = ["--data", Seen(data.FullName), "--size", "540x960", "--clock", time];
        var start = new ProcessStartInfo(underWine ? "wine" : game, underWine ? [game, .. options] : options) { WorkingDirectory = data.FullName };
        start.Environment["DOTNET_STARTUP_HOOKS"] = Seen(typeof(Visit).Assembly.Location);
        start.Environment[Variable] = string.Join('\n', name, language, Seen(data.FullName), Seen(Gallery.Folder));
        using var process = Process.Start(start)!;
        if (!process.WaitForExit(Longest)) process.Kill();
        process.WaitForExit();
        var broken = process.ExitCode != 0 || LogsError(Path.Combine(data.FullName, "log.txt"));
        var done = File.Exists(Path.Combine(data.FullName, DoneFile));
        data.Delete(recursive: true);
        Console.WriteLine($"{name} ({language}): {(broken ? "FAILED with an error" : done ? "ok" : "FAILED to get through")}");
        return broken ? 2 : done ? 0 : 1;

        // Wine shows the whole disk as drive Z.
        string Seen(string path) => underWine ? "Z:" + path : path;

        static bool LogsError(string log) => File.ReadAllText(log).Contains(" Error: ");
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
            // Without its font a text is a row of equal boxes.
            if (Ask(static () => WidthOf("W") == WidthOf("i"))) throw new InvalidOperationException("All texts are boxes");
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

    private static float WidthOf(string text)
    {
        var label = new Label(Look.Body, text);
        _ = new Node("Text", Rect.Fill) { label };
        return label.Measure().X;
    }

    // ---- for visits --------------------------------------------------------------------------------------------

    protected static T Ask<T>(Func<T> question) => Playing.Ask(question);

    protected static void Pause(float seconds) => Thread.Sleep(TimeSpan.FromSeconds(seconds));

    protected static void Until(Func<bool> condition, string what)
    {
        if (!Comes(condition, TimeoutSeconds)) throw new TimeoutException($"Waited in vain for {what}");
    }

    private static bool Comes(Func<bool> condition, float seconds)
    {
        var watch = Stopwatch.StartNew();
        while (!Ask(condition))
        {
            if (watch.Elapsed.TotalSeconds > seconds) return false;
            Thread.Sleep(50);
        }
        return true;
    }

    /// <summary>Waits until a node can be touched and has stood still for a moment, and clicks it.</summary>
    protected void Tap(Func<Node?> find, string what)
    {
        var (place, since) = (Vector2.Zero, 0d);
        Until(() =>
        {
            var now = find() is { } node && CanBeTouched(node) ? Player.Middle(node) : (Vector2?)null;
            if (now is null || since == 0 || Vector2.Distance(now.Value, place) > StillPixels) (place, since) = (now ?? default, Clock.Real);
            return now is not null && Clock.Real - since > StillSeconds;
        }, what);
        Mouse.Tap(place);
    }

    // What slides in waits beside the screen first.
    private static bool CanBeTouched(Node node) => node.ActiveInHierarchy && Player.OnTop(node) && node.Get<BrioButton>() is not { interactable: false }
        && Player.Middle(node) is var place && place == Vector2.Clamp(place, Vector2.Zero, Stage.Pixels);

    /// <summary>From the menu into the next level.</summary>
    protected void Play() => Tap(static () => LumoMainMenuComponentHolder.instance?.playButton.Node, "Play");

    /// <summary>Swipes the answer to the clue on top.</summary>
    protected void SwipeAnswer()
    {
        Until(static () => LevelRun.MaySwipe, "the letter wheel");
        var word = Ask(static () => GameController.game!.currentSelectedWord!);
        // On a busy machine a quick hand is past a letter before the game has looked.
        for (var step = 0.1f; step < 1; step *= 2)
        {
            Mouse.Drag(Ask(() => LevelRun.Way(word.word)), step);
            if (Comes(() => word.found, seconds: 5)) return;
        }
        throw new TimeoutException($"Swiped {word.word} in vain");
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

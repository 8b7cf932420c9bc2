using System.Diagnostics;
using System.Globalization;
using Lumo;

/// <summary>
/// Plays the real program in its own window with the real mouse, from a newcomer's first start on, and takes a picture of
/// each kind of screen.
/// </summary>
internal sealed class Playing
{
    /// <summary>Seconds in which something has to go on, or else the player is stuck.</summary>
    private const float TimeoutSeconds = 40;

    /// <summary>Seconds that someone takes to see what there is to do.</summary>
    private const float Reaction = 0.25f;

    /// <summary>How far the finger misses the letters, as a share of their size.</summary>
    private const float Miss = 0.08f;

    private static readonly string Folder = Path.Combine(Path.GetDirectoryName(Gallery.Folder)!, "play");

    private readonly HashSet<string> _seen = [];
    private readonly Player _player = new();
    private readonly Hand _hand = new(new(7));
    private readonly string _name;
    private readonly int _levels;

    /// <summary>The longest waits, by what came before and after them.</summary>
    private readonly Dictionary<string, double> _waits = [];

    /// <summary>What goes on while the player can do nothing, or none.</summary>
    private volatile string? _idle = "the start";

    private int _last;
    private (float Seconds, string Where) _stillness;
    private float _still;
    private int _result = 1;

    private Playing(int levels, string name) => (_levels, _name) = (levels, name);

    /// <param name="arguments">How many levels, then "--from" with the first one, then options of the program itself.</param>
    public static int Run(string[] arguments)
    {
        var options = arguments.Skip(1).ToList();
        var from = 1;
        if (options.IndexOf("--from") is >= 0 and var place)
        {
            from = int.Parse(options[place + 1], CultureInfo.InvariantCulture);
            options.RemoveRange(place, 2);
        }
        var own = options.Contains("--data") ? null : Directory.CreateTempSubdirectory("play");
        if (own is not null) options.AddRange(["--data", own.FullName]);
        var data = options[options.IndexOf("--data") + 1];
        if (from > 1) Begin(data, from);
        var name = string.Join('-', options.Where(static option => !option.StartsWith('-') && !option.Contains('/')));
        TestValues.UseShipped();
        Journal.ToConsole = false;
        FreshRun.LogSdkErrors();
        Journal.Written += static (level, text) =>
        {
            if (level == Journal.Level.Error) Console.Error.WriteLine(text);
        };
        Directory.CreateDirectory(Folder);
        foreach (var old in Directory.GetFiles(Folder, name + "-*")) File.Delete(old);
        try
        {
            var playing = new Playing(int.Parse(arguments[0], CultureInfo.InvariantCulture), name);
            new Thread(playing.Play) { IsBackground = true }.Start();
            var ended = (int)typeof(Launch).Assembly.EntryPoint!.Invoke(null, [options.ToArray()])!;
            return ended == 0 && Journal.Errors == 0 ? playing._result : 1;
        }
        finally
        {
            own?.Delete(recursive: true);
        }
    }

    /// <summary>Stores the progress of someone who has come so far.</summary>
    private static void Begin(string data, int level)
    {
        DataFolder.Use(data);
        Preferences.Open();
        PlayerPrefsManager.SetLevel(level, level - 1);
        Preferences.Close();
    }

    // ---- the player's own thread -------------------------------------------------------------------------------

    private void Play()
    {
        try
        {
            while (Ask(static () => Scenes.Active.Length > 0) is false) Thread.Sleep(50);
            var first = Ask(PlayerPrefsManager.GetLevel);
            Stage.FrameEnded += Watch;
            var mouse = new Mouse();
            _last = first;
            _result = GoOn(mouse, first) ? 0 : 1;
            foreach (var (place, seconds) in _waits.OrderByDescending(static wait => wait.Value).Take(8)) Console.WriteLine($"{seconds,5:0.0} s  {place}");
            Console.WriteLine($"{_last - first} levels, {Journal.Errors} errors, {_stillness.Seconds:0.0} s at most without anything happening ({_stillness.Where})");
        }
        catch (Exception error)
        {
            Console.Error.WriteLine(error);
        }
        Window.Current?.Close();
    }

    /// <summary>Plays until the levels are solved and the next one can be played; false if there is no way on.</summary>
    private bool GoOn(Mouse mouse, int first)
    {
        var (waiting, going) = (Stopwatch.StartNew(), Stopwatch.StartNew());
        Player.Step? before = null, done = null;
        while (true)
        {
            var step = Ask(_player.Next);
            if (step is null || !step.Same(before))
            {
                before = step;
                if (step is null)
                {
                    _idle = Ask(Player.Waiting);
                    // What goes by without the player is looked at in its middle.
                    if (waiting.Elapsed.TotalSeconds > 2) Photograph(_idle);
                }
                if (going.Elapsed.TotalSeconds > TimeoutSeconds) return Stuck(step);
                Thread.Sleep(50);
                continue;
            }
            var pause = $"{done?.Screen ?? "Start"} > {step.Screen}";
            _waits[pause] = Math.Max(_waits.GetValueOrDefault(pause), waiting.Elapsed.TotalSeconds);
            _idle = null;
            if (!step.Same(done)) going.Restart();
            else if (going.Elapsed.TotalSeconds > TimeoutSeconds) return Stuck(step);
            _last = Ask(PlayerPrefsManager.GetLevel);
            if (_last >= first + _levels && step.Places.Length > 1) return true;
            Thread.Sleep(TimeSpan.FromSeconds(Reaction));
            Photograph(step.Screen);
            if (step.Places.Length == 1) mouse.Tap(step.Places[0]);
            else mouse.Drag(_hand.Way(step.Places, Miss * Ask(static () => v2Gameplay.WheelController.instance!.letters[0].Node.Size.X) * Stage.PixelScale, out var pace), pace);
            _player.Did(done = step);
            before = null;
            _idle = step.Screen;
            waiting.Restart();
        }
    }

    private bool Stuck(Player.Step? step)
    {
        Photograph("Stuck");
        Console.Error.WriteLine($"There is no way on: {step?.Screen ?? _idle}");
        return false;
    }

    private void Photograph(string screen)
    {
        if (_seen.Add(screen)) SavePicture($"{_name} {screen}");
    }

    internal static void SavePicture(string name)
    {
        var file = Path.Combine(Directory.CreateDirectory(Folder).FullName, $"{name}.png".Trim().Replace(' ', '-').ToLowerInvariant());
        File.Delete(file);
        Ask(() =>
        {
            Window.Current!.SavePicture(file);
            return true;
        });
        while (!Ask(() => File.Exists(file))) Thread.Sleep(10);
    }

    /// <summary>Asks the game between two frames.</summary>
    internal static T Ask<T>(Func<T> question)
    {
        var answer = new TaskCompletionSource<T>();
        Stage.Post(() =>
        {
            try
            {
                answer.SetResult(question());
            }
            catch (Exception error)
            {
                answer.SetException(error);
            }
        });
        return answer.Task.Result;
    }

    // ---- the game's thread -------------------------------------------------------------------------------------

    /// <summary>Measures how long nothing moves while the player can do nothing.</summary>
    private void Watch()
    {
        _still = _idle is null || Stage.NeedsDrawing ? 0 : _still + Clock.RealDelta;
        if (_still > _stillness.Seconds && _idle is { } where) _stillness = (_still, where);
    }
}

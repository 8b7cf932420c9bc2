/*
 * Measures frames in two stages. Run starts the test program three times as a child through
 * OneRound, reads one Frame from each line of its output, takes the quickest of the three for each
 * position and prints the results by place. In the child, Play opens a window through InWindow and
 * lets the pointer play levels, the wheel, the calendar or the shop; LevelRun.Frame is Measure
 * there, so each frame run through it is also printed. _place and _playable label these lines and
 * must be set before the frames they describe.
 */
using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using System.Runtime;
using System.Runtime.InteropServices;
using codesubmodule;
using Lumo;
using SDL;
using v2Gameplay;

/// <summary>
/// Plays levels in the program's own window by the pointer and measures every frame, the end of each level included. The
/// first level warms up. Software OpenGL draws on the game's own thread, and that thread's processor time counts: on a machine
/// with several cores a frame is there sooner.
/// </summary>
internal static class LevelBenchmark
{
    /// <summary>Frames from letter to letter.</summary>
    private const int LetterFrames = 9;

    /// <summary>Each frame comes once in each round, and its quickest time counts: other programs disturb all of them.</summary>
    private const int Rounds = 3;

    /// <summary>From this level on a Saturday there are a banner, clovers, a quest and bonus words.</summary>
    private const int Everything = 43;

    private const double Wanted = 16, Most = 50;

    /// <summary>One frame, as the rounds hand it on in a line.</summary>
    /// <param name="Playable">A word can be spelled.</param>
    private sealed record Frame(string Place, double Time, bool Drawn, bool Playable, string Work)
    {
        /// <summary>
        /// Tabs part the fields and lines part the frames, so neither may occur in a place or in
        /// the work. The invariant culture keeps the decimal point the same for writer and reader.
        /// </summary>
        public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"{Place}\t{Time:0.00}\t{Drawn}\t{Playable}\t{Work}");

        /// <summary>
        /// The pattern always matches and only names the array within the expression.
        /// </summary>
        public static Frame Read(string line) => line.Split('\t') is var parts
            ? new(parts[0], double.Parse(parts[1], CultureInfo.InvariantCulture), bool.Parse(parts[2]), bool.Parse(parts[3]), parts[4]) : null!;
    }

    /// <summary>
    /// What Cost reported within the present frame, summed by name; Measure empties it before each
    /// frame.
    /// </summary>
    private static readonly Dictionary<string, (double Time, int Count)> Work = [];

    /// <summary>What has not yet been seen of all that the levels shall be measured with.</summary>
    private static readonly List<(string Name, Func<bool> IsOn)> Missing =
    [
        ("banner", static () => Stage.BottomRoom > 0),
        ("butterfly", static () => Stage.Find<ButterflyController>()?.createdButterfly is not null),
        ("clovers", static () => GameController.game!.words.Any(static word => word.cells.Any(static cell => cell.clovered))),
        ("quest", DailyQuestUtils.IsUnderWay),
    ];

    private static Window _window = null!;
    private static string _place = "menu";
    /// <summary>
    /// Also true for the wheel, the calendar and the shop, because Run leaves out places without a
    /// playable frame.
    /// </summary>
    private static bool _playable;

    /// <param name="arguments">The first level, how many (4) and the language (English); or "wheel", "calendar" or "shop".</param>
    public static int Run(string[] arguments)
    {
        var rounds = Enumerable.Range(0, Rounds).Select(_ => OneRound(arguments)).ToArray();
        // Joins the rounds by position, up to the length of the shortest. That needs rounds that
        // play alike, which the fixed seed, date and time step help with. Of 9.1, 8.7 and 12.0 ms
        // the frame with 8.7 stays, together with its list of work.
        var frames = rounds.MinBy(static round => round.Length)!.Select((_, i) => rounds.Select(round => round[i]).MinBy(static frame => frame.Time)!).ToArray();
        // Places where nothing could be played fall away, such as the menu and the level that is
        // only begun after the last one.
        var levels = frames.GroupBy(static frame => frame.Place).Where(static place => place.Any(static frame => frame.Playable)).ToArray();
        foreach (var level in levels)
        {
            // Sorted for the median and the 99 % mark: with 1000 frames these are entries 500 and
            // 990.
            var times = level.Select(static frame => frame.Time).Order().ToArray();
            Console.WriteLine($"{level.Key}: {times.Length} frames, {level.Count(static frame => frame.Drawn)} drawn; half in {times[times.Length / 2]:0.0} ms, 99 % in {times[times.Length * 99 / 100]:0.0} ms, "
                + $"{100.0 * times.Count(static time => time < Wanted) / times.Length:0.0} % under {Wanted} ms, {times.Count(static time => time > Most)} over {Most} ms{(level == levels[0] ? " (warming up)" : "")}");
            // A frame quicker than the step still stands for a whole step, so the larger of the
            // two is added up until a word can be spelled.
            Console.WriteLine($"  playable {level.TakeWhile(static frame => !frame.Playable).Sum(static frame => Math.Max(frame.Time / 1000, LevelRun.Step)):0.00} s after the button");
        }
        Console.WriteLine("The slowest after the first level:");
        foreach (var (frame, number) in levels.Skip(1).SelectMany(static level => level.Select(static (frame, i) => (frame, i))).OrderByDescending(static entry => entry.frame.Time).Take(12))
            Console.WriteLine($"{frame.Time,6:0.0} ms  {frame.Place}, frame {number}: {frame.Work}");
        return 0;
    }

    private static Frame[] OneRound(string[] arguments)
    {
        var start = new ProcessStartInfo(Path.Combine(AppContext.BaseDirectory, "Lumo.Tests"), ["benchmark", "level-round", .. arguments]) { RedirectStandardOutput = true };
        using var process = Process.Start(start)!;
        // Read to the end before waiting: a child whose pipe is full would stop writing, and both
        // would wait for each other.
        var lines = process.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries);
        process.WaitForExit();
        return process.ExitCode == 0 ? [.. lines.Select(Frame.Read)] : throw new InvalidOperationException(string.Join('\n', lines));
    }

    /// <summary>Plays once and prints each frame.</summary>
    public static int Play(string[] arguments)
    {
        if (arguments is ["wheel"]) return InWindow(WheelRun.PlayerLevel, SpinWheels);
        if (arguments is ["calendar"]) return InWindow(Everything, TurnMonths);
        if (arguments is ["shop"]) return InWindow(Everything, ScrollShop);
        var (first, count, language) = (int.Parse(arguments.ElementAtOrDefault(0) ?? $"{Everything}"), int.Parse(arguments.ElementAtOrDefault(1) ?? "4"), arguments.ElementAtOrDefault(2) ?? "English");
        return InWindow(first, () =>
        {
            PlayerPrefsManager.SetLang(language);
            Go(LumoMainMenuComponentHolder.instance!.playButton.Node);
            for (var i = 0; i < count; i++) PlayLevel();
            // Only the default levels are held to showing all of these; Spell strikes out each one
            // it has seen.
            if (arguments is [] && Missing.Count > 0)
                throw new InvalidOperationException($"Measured without {string.Join(", ", Missing.Select(static feature => feature.Name))}");
        });
    }

    private static int InWindow(int level, Action play)
    {
        // Makes Mesa's software renderer draw on the calling thread, so that ThreadTime includes
        // it. It must be set before the window creates its context.
        SDL3.SDL_setenv_unsafe("LP_NUM_THREADS", "0", 1);
        var folder = Directory.CreateTempSubdirectory().FullName;
        using (_window = new Window("Benchmark", (Window.UsualWidth, Window.UsualHeight)))
        {
            LevelRun.Frame = Measure;
            Cost.Measured = static (work, time) =>
            {
                var name = work as string ?? work.GetType().Name;
                var (all, times) = Work.GetValueOrDefault(name);
                Work[name] = (all + time, times + 1);
            };
            // Seeded before the game starts, so that the rounds draw the same chances and their
            // frames match.
            Dice.Seed(1);
            RewardRun.Remote("level_bonus_events", "0-B");
            RewardRun.Remote("butterfly_parameters", """{"creationTimeTreshold":1}""");
            ShellRun.StartAtMenu(folder, level, utc: GoalRun.Saturday);
            play();
        }
        ShellRun.End();
        Directory.Delete(folder, recursive: true);
        return 0;
    }

    /// <summary>A golden spin and two standard ones, each to the end of its show.</summary>
    private static void SpinWheels()
    {
        WheelRun.Rig(FortuneWheelSliceType.COIN);
        // With the day's own free spin this makes the three spins below.
        WheelSave.GoldenSpins = 1;
        PlayerPrefsManager.SetFreeSpinCount(1);
        (_place, _playable) = ("opening", true);
        WheelRun.NextDay();
        foreach (var spin in new[] { "golden spin", "free spin", "stored spin" })
        {
            _place = spin;
            Tap(WheelRun.SpinButton);
            WheelRun.AwaitIdle();
        }
    }

    private static void TurnMonths()
    {
        (_place, _playable) = ("opening", true);
        Tap(LumoMainMenuComponentHolder.instance!.dailyButton.Node);
        Wait(static () => CalendarRun.AtRest);
        for (var turn = 0; turn < 8; turn++)
        {
            if (turn == 2) _place = "turning the months";
            // Two to the left, two to the right, and the same again. The first two count as
            // opening, so the later ones don't pay for what happens only once.
            Tap(turn % 4 < 2 ? CalendarRun.Month.leftButton : CalendarRun.Month.rightButton);
            Wait(static () => CalendarRun.AtRest);
        }
    }

    private static void ScrollShop()
    {
        (_place, _playable) = ("opening", true);
        Tap(LumoMainMenuComponentHolder.instance!.shopButton.Node);
        LevelRun.Run(2);
        for (var turn = 0; turn < 48; turn++)
        {
            if (turn == 16) _place = "scrolling the shop";
            // Eight steps one way and eight back; the first such round of 16 belongs to the
            // opening.
            Pointer.Scroll(Stage.Pixels.X / 2, Stage.Pixels.Y / 2, turn % 16 < 8 ? -3 : 3);
            LevelRun.Run(0.2f);
        }
    }

    private static void PlayLevel()
    {
        Wait(static () => Scenes.Active == GameScene.Name && GameController.instance is { levelFinished: false });
        // The condition sets the field too, so frames count as playable from the moment a swipe is
        // allowed.
        Wait(static () => _playable = LevelRun.MaySwipe);
        var running = GameController.instance!;
        LevelRun.Solve(each: Spell);
        // A gift or a card may come before the next level.
        Wait(() => GameController.instance != running, static () =>
        {
            // Tried again after each half second without a new level, as more than one button may
            // have to be tapped.
            if (EndGameDPController.instance is { Live: true } end && end.Node.All<BrioButton>().LastOrDefault(static button => button is { Live: true, interactable: true } && button.Style == Look.Primary) is { } next)
                Go(next.Node);
        });
    }

    /// <summary>On to the player's next level.</summary>
    private static void Go(Node button)
    {
        (_place, _playable) = ($"level {PlayerPrefsManager.GetLevel()}", false);
        Tap(button);
    }

    private static void Wait(Func<bool> condition, Action? meanwhile = null)
    {
        // Up to 60 tries of half a second. What meanwhile does comes after each failed try, and
        // the final check throws only if the condition still doesn't hold.
        for (var i = 0; i < 60 && !LevelRun.Until(condition, 0.5f); i++) meanwhile?.Invoke();
        if (!condition()) throw new TimeoutException($"Nothing goes on after {_place}");
    }

    private static void Spell()
    {
        LevelRun.Run(0.4f);
        Missing.RemoveAll(static feature => feature.IsOn());
        var places = LevelRun.Way(GameController.game!.currentSelectedWord!.word);
        Pointer.Down(places[0].X, places[0].Y);
        for (var i = 0; i < (places.Length - 1) * LetterFrames; i++)
        {
            LevelRun.Frame();
            // With 9 frames to a letter, i = 0 lies a ninth of the way to the second letter, i = 8
            // on it, and i = 9 a ninth of the way to the third.
            var place = Vector2.Lerp(places[i / LetterFrames], places[i / LetterFrames + 1], (i % LetterFrames + 1f) / LetterFrames);
            Pointer.Move(place.X, place.Y);
        }
        LevelRun.Frame();
        Pointer.Up(places[^1].X, places[^1].Y);
        LevelRun.Frame();
    }

    private static void Tap(Node node)
    {
        // From the pivot to the middle: with a size of 100 × 40 and a pivot of (0, 0) that is (50,
        // 20).
        var place = Pointer.ToPixels(node.ToWorld(node.Size * (new Vector2(0.5f) - node.Pivot)));
        Pointer.Down(place.X, place.Y);
        LevelRun.Run(0.1f);
        Pointer.Up(place.X, place.Y);
        LevelRun.Frame();
    }

    // ---- measuring ---------------------------------------------------------------------------------------------

    private static void Measure()
    {
        Work.Clear();
        var (methods, compiling) = (JitInfo.GetCompiledMethodCount(true), JitInfo.GetCompilationTime(true));
        var (collections, pause, bytes) = (GC.CollectionCount(0), GC.GetTotalPauseDuration(), GC.GetAllocatedBytesForCurrentThread());
        var start = ThreadTime;
        Stage.Frame(LevelRun.Step);
        var drawn = Stage.NeedsDrawing;
        if (drawn) _window.Draw();
        // Taken before the list of work is made and printed, so that measuring doesn't count
        // itself.
        var time = ThreadTime - start;
        bytes = GC.GetAllocatedBytesForCurrentThread() - bytes;
        var work = Work.OrderByDescending(static entry => entry.Value.Time).Take(4).Where(static entry => entry.Value.Time > 0.3)
            .Select(static entry => $"{entry.Key}{(entry.Value.Count > 1 ? $" × {entry.Value.Count}" : "")} {entry.Value.Time:0.0}").ToList();
        if (JitInfo.GetCompiledMethodCount(true) - methods is > 0 and var compiled) work.Add($"compiling {compiled} methods {(JitInfo.GetCompilationTime(true) - compiling).TotalMilliseconds:0.0}");
        if (GC.CollectionCount(0) > collections) work.Add($"collecting garbage {(GC.GetTotalPauseDuration() - pause).TotalMilliseconds:0.0}");
        if (bytes > 100_000) work.Add($"{bytes >> 10} KB new");
        Console.WriteLine(new Frame(_place, time, drawn, _playable, string.Join(", ", work)));
    }

    /// <summary>Milliseconds for which the processor has worked for this thread.</summary>
    private static double ThreadTime
    {
        get
        {
            const int OfThread = 3;
            _ = clock_gettime(OfThread, out var time);
            // 2 s and 500,000 ns make 2000.5; only the difference between two readings is used.
            return time.Seconds * 1e3 + time.Nanoseconds / 1e6;
        }
    }

    [DllImport("libc")]
    private static extern int clock_gettime(int clock, out TimeSpec time);

    /// <summary>
    /// Laid out like the C struct that the call fills: two fields of 64 bits, seconds first.
    /// </summary>
    private readonly record struct TimeSpec(long Seconds, long Nanoseconds);
}

/*
 * Runs four levels in a hidden OpenGL window and prints how long their frames took. LevelRun.Frame
 * is replaced by Measure, so each frame run through it is updated, drawn if needed and added to
 * Frames. Do names what is going on for the frames that follow, and after each level but the first
 * Tell sums the list up before it is cleared.
 */
using System.Diagnostics;
using Lumo;
using SkiaSharp;
using v2Gameplay;

/// <summary>
/// Plays levels in OpenGL and measures every frame, the end of the level included. The first level warms up. Wall time
/// counts the machine's other work too; the processor's time is beside it.
/// </summary>
internal static class FrameBenchmark
{
    private const int FirstLevel = 12;
    private const int Levels = 3;
    private const double Wanted = 16;

    private readonly record struct Frame(string Doing, double Update, double Draw, double Processor)
    {
        public double Wall => Update + Draw;
    }

    private static readonly List<Frame> Frames = [];
    private static string _doing = "";
    private static double _since;

    public static int Run()
    {
        Stage.Resize(540, 960);
        HiddenWindow.Draw(540, 960, static (surface, finish) =>
        {
            LevelRun.Start("English", FirstLevel);
            LevelRun.Frame = () => Measure(surface, finish);
            // Pass 0 only warms up and its frames are thrown away; passes 1 to 3 are told as
            // levels 13 to 15.
            for (var i = 0; i <= Levels; i++)
            {
                if (i > 0) Scenes.Load(GameScene.Name);
                Do("start");
                LevelRun.Solve(each: static () => Do("spell " + GameController.game!.currentSelectedWord!.word), rest: 0);
                Do("end");
                LevelRun.Run(6);
                if (i > 0) Tell($"level {FirstLevel + i}");
                Frames.Clear();
            }
        });
        return 0;
    }

    /// <summary>
    /// Keeps the game's time as well, so each entry tells how far into a word or an end it lies.
    /// </summary>
    private static void Do(string what) => (_doing, _since) = (what, Clock.Time);

    private static void Measure(SKSurface surface, Action finish)
    {
        var processor = Environment.CpuUsage.TotalTime;
        var start = Stopwatch.GetTimestamp();
        Stage.Frame(LevelRun.Step);
        var updated = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        if (Stage.NeedsDrawing)
        {
            Stage.Draw(surface.Canvas);
            finish();
        }
        // Minus the update this leaves the drawing, close to zero if nothing needed it.
        var all = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        Frames.Add(new($"{_doing} + {Clock.Time - _since:0.00} s", updated, all - updated, (Environment.CpuUsage.TotalTime - processor).TotalMilliseconds));
    }

    private static void Tell(string level)
    {
        // Sorted, so that the middle entry is the median and the last the slowest. An empty list
        // would throw below, so at least one frame must have been measured.
        var wall = Frames.Select(static frame => frame.Wall).Order().ToList();
        var quick = Frames.Count(static frame => frame.Wall < Wanted) / (double)Frames.Count;
        Console.WriteLine($"{level}: {Frames.Count} frames, {quick:P1} under {Wanted} ms, half under {wall[wall.Count / 2]:0.0}, slowest {wall[^1]:0.0}");
        foreach (var frame in Frames.OrderByDescending(static frame => frame.Wall).Take(8))
            Console.WriteLine($"  {frame.Wall,5:0.0} ms (update {frame.Update:0.0}, draw {frame.Draw:0.0}; processor {frame.Processor:0.0})  {frame.Doing}");
    }
}

/*
 * Measures the scene tree and prints ratios, bytes and milliseconds. Run registers two scenes and
 * starts one; Compare then draws it through Stage.Draw and through LevelScene.DrawBare on the same
 * surface, in memory and in OpenGL. Still counts the bytes that single frames allocate, and Load
 * times a large scene. Load comes last, since it replaces the level that the others need.
 */
using System.Diagnostics;
using Lumo;
using SkiaSharp;

/// <summary>
/// How much the tree of objects costs, as ratios to the same picture drawn with bare Skia calls in the same run. Run it in
/// the Release configuration.
/// </summary>
public static class Benchmark
{
    private const int Width = 540;
    private const int Height = 960;
    private const int Rounds = 15;
    private const int Frames = 12;

    public static int Run()
    {
        Stage.Resize(Width, Height);
        LevelScene level = null!;
        Scenes.Add("Level", scene => scene.Add((level = new LevelScene()).Tree));
        Scenes.Add("Many", static scene =>
        {
            for (var i = 0; i < 500; i++) scene.Add(new Node("Object", Rect.At(i, i, 60, 60)) { new Shape(Look.Paper, 20), new Label(Look.Body, "Text " + i) });
        });
        // The scene is built here, which sets level; before this call it is null and Compare can't
        // use it.
        Stage.Start("Level");

        using (var memory = SKSurface.Create(new SKImageInfo(Width, Height)))
        {
            Compare("in memory", level, memory, static () => { });
            Still(memory);
        }
        HiddenWindow.Draw(Width, Height, (surface, finish) => Compare("in OpenGL", level, surface, finish));
        Load();
        return 0;
    }

    private static void Compare(string where, LevelScene level, SKSurface surface, Action finish)
    {
        double Time(Action<SKCanvas> draw)
        {
            // The processor's time, so that other programs don't count.
            var start = Environment.CpuUsage.TotalTime;
            for (var i = 0; i < Frames; i++)
            {
                draw(surface.Canvas);
                // In OpenGL this waits for the drawing to be done, so that it falls within the
                // time.
                finish();
            }
            return (Environment.CpuUsage.TotalTime - start).TotalMilliseconds / Frames;
        }
        // By turns, so that whatever else the machine does meets both; the best of each counts.
        var (tree, bare) = (double.MaxValue, double.MaxValue);
        for (var i = 0; i < Rounds; i++)
        {
            tree = Math.Min(tree, Time(Stage.Draw));
            bare = Math.Min(bare, Time(level.DrawBare));
        }
        Console.WriteLine($"frame {where}: {tree / bare:0.00} × bare Skia ({tree:0.0} ms, {bare:0.0} ms)");
    }

    private static void Still(SKSurface surface)
    {
        // Sixty steps run first, so that what is allocated once doesn't count. The division is of
        // whole numbers: fewer than 600 bytes in 600 frames show as 0.
        long Allocated(int frames, Action<int> each)
        {
            for (var i = 0; i < 60; i++) Step(i);
            var before = GC.GetAllocatedBytesForCurrentThread();
            for (var i = 0; i < frames; i++) Step(i);
            return (GC.GetAllocatedBytesForCurrentThread() - before) / frames;
            void Step(int i)
            {
                each(i);
                Stage.Frame(1 / 60f);
                // As the window does.
                if (Stage.NeedsDrawing) Stage.Renew(surface.Canvas, all: false);
            }
        }
        Console.WriteLine($"still frame: {Allocated(600, static _ => { })} bytes, {(Stage.NeedsDrawing ? "drawn" : "not drawn")}");
        var tile = Scenes.Root!.Children[0].Children[30];
        // One step right, one step left: after an even number of frames the tile is back where it
        // began.
        Console.WriteLine($"moving frame: {Allocated(600, i => tile.AnchoredPosition += new System.Numerics.Vector2(i % 2 == 0 ? 1 : -1, 0))} bytes");
        // Must outlast the measurement: 60 + 600 frames at 1/60 s take 11 seconds of its 60.
        tile.MoveAnchoredTo(tile.AnchoredPosition + new System.Numerics.Vector2(50, 0), 60);
        Console.WriteLine($"frame with a running movement: {Allocated(600, static _ => { })} bytes");
    }

    private static void Load()
    {
        var best = double.MaxValue;
        for (var i = 0; i < 5; i++)
        {
            Scenes.Load("Many");
            var start = Stopwatch.GetTimestamp();
            // The clock starts after the call to Load, so what counts is this frame, which brings
            // the scene up.
            Stage.Frame(1 / 60f);
            best = Math.Min(best, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        Console.WriteLine($"scene of 500 objects: {best:0} ms");
    }
}

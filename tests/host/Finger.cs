using System.Numerics;
using Lumo;
using SkiaSharp;

/// <summary>Plays the program without a window: opens objects on a scene, lets time pass and touches what is seen.</summary>
public static class Finger
{
    /// <summary>Starts the program on a scene with these objects.</summary>
    public static void Open(params Node[] nodes)
    {
        Journal.ToConsole = false;
        Scenes.Add("Test", scene =>
        {
            foreach (var node in nodes) scene.Add(node);
        });
        Stage.Start("Test");
        Wait(1 / 60f);
    }

    /// <summary>Frames of a length, until so many seconds have passed; the last one is drawn, so that layouts stand.</summary>
    public static void Wait(float seconds, float frame = 1 / 60f)
    {
        for (var left = seconds; left > 1e-4f; left -= frame) Stage.Frame(Math.Min(frame, left));
        using var surface = SKSurface.Create(new SKImageInfo(8, 8));
        Stage.Draw(surface.Canvas);
    }

    /// <summary>Draws until no picture is being read or scaled any more: each would ask for one more drawing when it arrives.</summary>
    public static void Settle()
    {
        do
        {
            // A picture is scaled once it has been drawn twice in the same size.
            Wait(0);
            Wait(0);
        }
        while (Picture.FinishLoading());
    }

    /// <summary>How many frames of the next two seconds change the picture, of 60.</summary>
    public static int FramesDrawn()
    {
        using var surface = SKSurface.Create(new SKImageInfo(8, 8));
        Settle();
        do Stage.Renew(surface.Canvas, all: true);
        while (Picture.FinishLoading());
        return Enumerable.Range(0, 60).Count(_ =>
        {
            Stage.Frame(1 / 30f);
            return Stage.Renew(surface.Canvas, all: false);
        });
    }

    /// <summary>A full press of the primary pointer on a node, with a hand that shakes a little.</summary>
    public static void Tap(Node node) => Tap(Player.Middle(node));

    /// <summary>Two presses at a node's place; the second lands on whatever is there by then.</summary>
    public static void DoubleTap(Node node) => DoubleTap(Player.Middle(node));

    /// <param name="pause">Seconds between the two.</param>
    public static void DoubleTap(Vector2 place, float pause = 0.1f)
    {
        Tap(place);
        Wait(pause);
        Tap(place);
    }

    public static void Tap(Vector2 place)
    {
        Pointer.Down(place.X, place.Y);
        Wait(0.05f);
        Pointer.Move(place.X + 2, place.Y - 2);
        Wait(0.05f);
        Pointer.Up(place.X + 2, place.Y - 2);
        Wait(0.02f);
    }

    /// <summary>A node's rectangle in layout units from the screen's middle.</summary>
    public static SKRect BoxOf(Node node)
    {
        var one = node.ToWorld(-node.Size * node.Pivot) * Stage.UnitsPerWorld;
        var other = node.ToWorld(node.Size * (Vector2.One - node.Pivot)) * Stage.UnitsPerWorld;
        return new SKRect(one.X, one.Y, other.X, other.Y).Standardized;
    }
}

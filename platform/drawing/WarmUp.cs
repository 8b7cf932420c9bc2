using SkiaSharp;

namespace Lumo;

/// <summary>Makes fonts, text shaping and drawing ready on another thread, while the system opens the window: the first picture comes sooner.</summary>
internal static class WarmUp
{
    public static void Run()
    {
        using var surface = SKSurface.Create(new SKImageInfo(64, 64));
        Visual[] usual = [new Shape(Look.Card), new Label(Look.Heading, "Aa"), new Label(Look.Body, "Aa")];
        foreach (var visual in usual)
        {
            _ = new Node("Warm", Rect.Centre(64, 64)) { visual };
            visual.Draw(surface.Canvas, 64, 64, 1);
        }
    }
}

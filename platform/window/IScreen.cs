using SkiaSharp;

namespace Lumo;

/// <summary>Where the window's pictures are drawn.</summary>
internal interface IScreen : IDisposable
{
    /// <summary>The surface for the next picture, in the window's pixels. It still holds the last one.</summary>
    /// <param name="empty">It is new and holds nothing.</param>
    SKSurface Begin(int width, int height, out bool empty);

    /// <summary>Shows the picture.</summary>
    void End();
}

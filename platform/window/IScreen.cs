using SkiaSharp;

namespace Lumo;

/// <summary>Where the window's pictures are drawn.</summary>
internal interface IScreen : IDisposable
{
    /// <summary>The surface for the next picture, in the window's pixels.</summary>
    SKSurface Begin(int width, int height);

    /// <summary>Shows the picture.</summary>
    void End();
}

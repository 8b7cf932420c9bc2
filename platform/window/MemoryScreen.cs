using SDL;
using SkiaSharp;

namespace Lumo;

/// <summary>Draws with the processor, where there is no OpenGL.</summary>
internal sealed unsafe class MemoryScreen(SDL_Window* window) : IScreen
{
    private SKSurface? _surface;
    private nint _pixels;

    public SKSurface Begin(int width, int height, out bool empty)
    {
        // The system gives a new surface after every change of size.
        var pixels = SDL3.SDL_GetWindowSurface(window);
        if (pixels is null) throw new InvalidOperationException($"The window has no surface to draw on: {SDL3.SDL_GetError()}");
        empty = false;
        if (_surface is not null && _pixels == pixels->pixels && _surface.Canvas.DeviceClipBounds is { } old && old.Width == pixels->w && old.Height == pixels->h) return _surface;
        empty = true;
        _surface?.Dispose();
        _pixels = pixels->pixels;
        return _surface = SKSurface.Create(new SKImageInfo(pixels->w, pixels->h, SKColorType.Bgra8888, SKAlphaType.Opaque), _pixels, pixels->pitch)
            ?? throw new InvalidOperationException("The window has no surface to draw on");
    }

    public void End() => SDL3.SDL_UpdateWindowSurface(window);

    public void Dispose() => _surface?.Dispose();
}

using SDL;
using SkiaSharp;

/// <summary>OpenGL without a window to be seen, for measurements.</summary>
internal static unsafe class HiddenWindow
{
    /// <param name="draw">Gets the surface, and what waits until all that was drawn on it is there.</param>
    public static void Draw(int width, int height, Action<SKSurface, Action> draw)
    {
        SDL_Window* window = null;
        if (SDL3.SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO))
            window = SDL3.SDL_CreateWindow("Benchmark", width, height, SDL_WindowFlags.SDL_WINDOW_OPENGL | SDL_WindowFlags.SDL_WINDOW_HIDDEN);
        var context = window is null ? null : SDL3.SDL_GL_CreateContext(window);
        using var functions = context is null ? null : GRGlInterface.Create();
        using var skia = functions is null ? null : GRContext.CreateGl(functions);
        if (skia is null)
        {
            Console.WriteLine("There is no OpenGL here (xvfb-run helps)");
            return;
        }
        skia.SetResourceCacheLimit(256 << 20);
        using (var surface = SKSurface.Create(skia, false, new SKImageInfo(width, height))) draw(surface, () => skia.Flush(true, true));
        SDL3.SDL_GL_DestroyContext(context);
        SDL3.SDL_DestroyWindow(window);
    }
}

using SDL;
using SkiaSharp;

namespace Lumo;

/// <summary>Draws with the graphics card.</summary>
internal sealed unsafe class OpenGlScreen : IScreen
{
    /// <summary>Room for all pictures and texts of a screen, so that none is sent to the card again and again.</summary>
    private const long Cache = 256 << 20;

    private readonly SDL_Window* _window;
    private readonly SDL_GLContextState* _context;
    private readonly GRContext _skia;
    private GRBackendRenderTarget? _target;
    private SKSurface? _surface;

    private OpenGlScreen(SDL_Window* window, SDL_GLContextState* context, GRContext skia)
    {
        _window = window;
        _context = context;
        _skia = skia;
        skia.SetResourceCacheLimit(Cache);
    }

    /// <summary>To be called before the window is made.</summary>
    public static void Ask()
    {
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_STENCIL_SIZE, 8);
        SDL3.SDL_GL_SetAttribute(SDL_GLAttr.SDL_GL_DEPTH_SIZE, 0);
    }

    /// <summary>None where there is no usable OpenGL.</summary>
    public static OpenGlScreen? Open(SDL_Window* window)
    {
        var context = SDL3.SDL_GL_CreateContext(window);
        if (context is null) return null;
        // Skia finds the functions of an X11 context itself, and crashes if it is helped; any other (Wayland) needs the help.
        var known = GRGlInterface.Create() ?? GRGlInterface.Create(static name => SDL3.SDL_GL_GetProcAddress(name));
        if (known is { } functions && GRContext.CreateGl(functions) is { } skia)
        {
            SDL3.SDL_GL_SetSwapInterval(1);
            return new OpenGlScreen(window, context, skia);
        }
        SDL3.SDL_GL_DestroyContext(context);
        return null;
    }

    public SKSurface Begin(int width, int height)
    {
        if (_surface is not null && _target!.Width == width && _target.Height == height) return _surface;
        _surface?.Dispose();
        _target?.Dispose();
        const uint eightBits = 0x8058;
        _target = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(0, eightBits));
        return _surface = SKSurface.Create(_skia, _target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888)
            ?? throw new InvalidOperationException("The window has no surface to draw on");
    }

    public void End()
    {
        _skia.Flush();
        SDL3.SDL_GL_SwapWindow(_window);
    }

    public void Dispose()
    {
        _surface?.Dispose();
        _target?.Dispose();
        _skia.Dispose();
        SDL3.SDL_GL_DestroyContext(_context);
    }
}

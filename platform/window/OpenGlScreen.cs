using SDL;
using SkiaSharp;

namespace Lumo;

/// <summary>Draws with the graphics card.</summary>
internal sealed unsafe class OpenGlScreen : IScreen
{
    /// <summary>Room for all pictures and texts of a screen, so that none is sent to the card again and again.</summary>
    private const long Cache = 256 << 20;

    private static readonly SKPaint Copying = new() { BlendMode = SKBlendMode.Src };

    private readonly SDL_Window* _window;
    private readonly SDL_GLContextState* _context;
    private readonly GRContext _skia;
    private GRBackendRenderTarget? _target;

    /// <summary>The window's own picture; it is lost each time that it is shown.</summary>
    private SKSurface? _front;

    /// <summary>The picture that is kept and brought up to date.</summary>
    private SKSurface? _picture;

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

    public SKSurface Begin(int width, int height, out bool empty)
    {
        empty = _picture is null || _target!.Width != width || _target.Height != height;
        if (!empty) return _picture!;
        Free();
        const uint eightBits = 0x8058;
        _target = new GRBackendRenderTarget(width, height, 0, 8, new GRGlFramebufferInfo(0, eightBits));
        _front = SKSurface.Create(_skia, _target, GRSurfaceOrigin.BottomLeft, SKColorType.Rgba8888);
        _picture = SKSurface.Create(_skia, true, new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Opaque));
        return _front is null || _picture is null ? throw new InvalidOperationException("The window has no surface to draw on") : _picture;
    }

    public void End()
    {
        _picture!.Draw(_front!.Canvas, 0, 0, Copying);
        _skia.Flush();
        SDL3.SDL_GL_SwapWindow(_window);
    }

    private void Free()
    {
        _picture?.Dispose();
        _front?.Dispose();
        _target?.Dispose();
    }

    public void Dispose()
    {
        Free();
        _skia.Dispose();
        SDL3.SDL_GL_DestroyContext(_context);
    }
}

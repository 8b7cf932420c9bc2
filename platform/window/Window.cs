using System.Diagnostics;
using System.Globalization;
using System.Runtime.CompilerServices;
using System.Runtime.ExceptionServices;
using System.Runtime.InteropServices;
using SDL;
using SkiaSharp;
using static SDL.SDL3;

namespace Lumo;

/// <summary>
/// The program's window: runs the stage sixty times a second, draws it when something has changed, and hands on what
/// the player does. While it is minimised the game rests.
/// </summary>
public sealed unsafe class Window : IDisposable
{
    /// <summary>The usual size in the system's units.</summary>
    public const int UsualWidth = 540, UsualHeight = 960;

    /// <summary>Width by height at most; a wider window shows more of the landscape beside the game.</summary>
    private const float Widest = 0.75f;

    private const string SizeFile = "window";

    /// <summary>Seconds without a touch after which nobody plays any more.</summary>
    private const double LongestThought = 600;

    /// <summary>What the system says of a window that it wants drawn while the player moves or sizes it.</summary>
    private const int Moving = 1;

    private static readonly long Started = Stopwatch.GetTimestamp();

    private readonly string _title;
    private readonly SDL_Window* _window;
    private readonly IScreen _screen;
    private readonly Pace _pace;
    private readonly SleepWatch _sleep;
    private readonly Surroundings _surroundings = new();
    private SKRectI _game;
    private bool _shown;
    private bool _quiet;
    private bool _paused;
    private bool _typing;
    private bool _lit = true;
    private double _touched;
    private volatile bool _closing;
    private ExceptionDispatchInfo? _failure;
    private string? _picture;
    private string? _trouble;

    /// <summary>Opens the window, in the size that it had last if none is given. Throws if the system has no place for one.</summary>
    public Window(string title, (int Width, int Height)? size = null, bool openGl = true)
    {
        _title = title;
        SDL_SetAppMetadata(title, Services.Device.AppVersion, Services.Device.AppId);
        var warming = Task.Run(WarmUp.Run);
        // The game's own clicks count from the first one; a click that only wakes the window shall press too.
        SDL_SetHint(SDL_HINT_MOUSE_FOCUS_CLICKTHROUGH, "1");
        if (!SDL_Init(SDL_InitFlags.SDL_INIT_VIDEO)) throw new InvalidOperationException($"There is no screen to open a window on: {SDL_GetError()}");
        var (width, height) = size ?? LastSize() ?? FittingSize();
        var flags = SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY;
        IScreen? screen = null;
        if (openGl)
        {
            OpenGlScreen.Ask();
            _window = SDL_CreateWindow(title, width, height, flags | SDL_WindowFlags.SDL_WINDOW_OPENGL);
            screen = _window is null ? null : OpenGlScreen.Open(_window);
            if (screen is null) Journal.Info("There is no usable OpenGL; the game is drawn by the processor");
        }
        if (screen is null)
        {
            if (_window is not null) SDL_DestroyWindow(_window);
            _window = SDL_CreateWindow(title, width, height, flags);
            if (_window is null) throw new InvalidOperationException($"No window can be opened: {SDL_GetError()}");
            screen = new MemoryScreen(_window);
        }
        _screen = screen;
        SDL_SetWindowMinimumSize(_window, UsualWidth / 2, UsualHeight / 2);
        ShowTitleBar();
        var mode = SDL_GetDesktopDisplayMode(SDL_GetDisplayForWindow(_window));
        _pace = new Pace(Now, mode is null ? 0 : mode->refresh_rate);
        _sleep = new SleepWatch(DateTime.UtcNow, Now);
        Fit();
        warming.Wait();
        Current = this;
    }

    /// <summary>The open window, or none as in most tests.</summary>
    public static Window? Current { get; private set; }

    /// <summary>Once a second while the window is minimised and the game rests.</summary>
    public static event Action? Resting;

    /// <summary>The system's colours are dark.</summary>
    public bool DarkMode => SDL_GetSystemTheme() == SDL_SystemTheme.SDL_SYSTEM_THEME_DARK;

    private static double Now => Stopwatch.GetElapsedTime(Started).TotalSeconds;

    private bool Is(SDL_WindowFlags any) => (SDL_GetWindowFlags(_window) & any) != 0;

    /// <summary>Runs the program until the window is closed.</summary>
    public void Run()
    {
        SDL_AddEventWatch(&GoOn, 0);
        while (!_closing)
        {
            Listen(_paused ? 1000 : _quiet ? _pace.Doze(Now) : _pace.Wait(Now));
            Round();
        }
        SDL_RemoveEventWatch(&GoOn, 0);
        _failure?.Throw();
        // While the game stores what is left, its sounds fade instead of breaking off.
        Sound.Suspended = true;
        Stage.Quit();
        Sound.Stop();
        KeepSize();
    }

    /// <summary>One round of the loop: the updates that are due, and a picture if something has changed.</summary>
    private void Round()
    {
        if (_closing) return;
        // While the window is minimised, the stopwatch's part is added at the end.
        if (_sleep.HasSlept(DateTime.UtcNow, Now, out var missed)) Stage.WakeUp(_paused ? missed : missed + _pace.Rest(Now));
        if (_paused)
        {
            Resting?.Invoke();
            // A second start asks for the window also while it is minimised.
            Stage.RunPosted();
        }
        else if (_pace.Wait(Now) == 0) Play();
        FollowPlayer();
    }

    private void Play()
    {
        var (count, seconds) = _pace.Take(Now);
        for (var i = 0; i < count; i++) Stage.Frame(seconds);
        FollowTyping();
        FollowTrouble();
        _quiet = Pointer.Rests && !Stage.NeedsDrawing;
        if (Stage.NeedsDrawing || _picture is not null) Draw();
        if (_shown) return;
        _shown = true;
        Journal.Info($"First picture {(DateTime.Now - Process.GetCurrentProcess().StartTime).TotalMilliseconds:0} ms after the start");
        SetIcon();
        Sound.Start();
    }

    /// <summary>While the player moves or sizes the window, Windows and macOS keep the loop waiting, and call here instead.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    private static SDLBool GoOn(nint user, SDL_Event* report)
    {
        if (report->Type == SDL_EventType.SDL_EVENT_WINDOW_EXPOSED && report->window.data1 == Moving) Current?.RoundWithinTheSystemsLoop();
        return true;
    }

    private void RoundWithinTheSystemsLoop()
    {
        try
        {
            SDL_Event report;
            while (SDL_PeepEvents(&report, 1, SDL_EventAction.SDL_GETEVENT, (uint)SDL_EventType.SDL_EVENT_FIRST, (uint)SDL_EventType.SDL_EVENT_LAST) == 1) Hear(report);
            Round();
        }
        catch (Exception error)
        {
            // The system can't pass it on to the program.
            _failure = ExceptionDispatchInfo.Capture(error);
            Close();
        }
    }

    /// <summary>Ends the program after this frame; any thread may ask for it.</summary>
    public void Close() => _closing = true;

    /// <summary>Brings the window before the others.</summary>
    public void Raise()
    {
        // Restoring would shrink a maximised window.
        if (Is(SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) SDL_RestoreWindow(_window);
        if (OperatingSystem.IsWindows())
        {
            // Where the system refuses the keyboard, the window is seen all the same.
            SDL_SetWindowAlwaysOnTop(_window, true);
            SDL_SetWindowAlwaysOnTop(_window, false);
        }
        SDL_RaiseWindow(_window);
    }

    /// <summary>Saves the next picture as a PNG file.</summary>
    public void SavePicture(string path) => _picture = path;

    public void OpenLink(string address)
    {
        if (!SDL_OpenURL(address)) Journal.Warning($"The link can't be opened: {SDL_GetError()}");
    }

    /// <summary>Puts a text on the clipboard.</summary>
    public void Copy(string text) => SDL_SetClipboardText(text);

    /// <summary>Says in a small window of the system why the game can't start.</summary>
    public static void Complain(string title, string text) =>
        SDL_ShowSimpleMessageBox(SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);

    public void Dispose()
    {
        Current = null;
        _screen.Dispose();
        SDL_DestroyWindow(_window);
        SDL_Quit();
    }

    // ---- picture -----------------------------------------------------------------------------------------------

    /// <summary>Draws the stage now; while the window runs, it does so by itself.</summary>
    public void Draw()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        if (width < 1 || height < 1) return;
        var surface = _screen.Begin(width, height, out var empty);
        var canvas = surface.Canvas;
        canvas.RestoreToCount(1);
        canvas.Save();
        canvas.ClipRect(_game);
        canvas.Translate(_game.Left, 0);
        var changed = Stage.Renew(canvas, empty);
        canvas.Restore();
        changed |= _surroundings.Renew(canvas, width, _game, empty);
        if (_picture is not null) Save(surface);
        if (!changed) return;
        using var _ = Cost.Of(this);
        _screen.End();
    }

    private void Save(SKSurface surface)
    {
        using var picture = surface.Snapshot(_game);
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var file = File.Create(_picture!);
        data.SaveTo(file);
        _picture = null;
    }

    /// <summary>Fits the stage into the window: all of it, or a column in the middle of a wide one.</summary>
    private void Fit()
    {
        int width, height;
        SDL_GetWindowSizeInPixels(_window, &width, &height);
        var used = Math.Min(width, (int)(height * Widest));
        _game = SKRectI.Create((width - used) / 2, 0, used, height);
        Stage.Resize(used, height);
        Stage.InvalidateAll();
    }

    private void SetIcon()
    {
        // Windows shows that of the program's file, in which each size is drawn for itself.
        if (OperatingSystem.IsWindows() || Resource.Bytes("icon") is not { } file) return;
        using var drawn = SKBitmap.Decode(file, SKBitmap.DecodeBounds(file).WithColorType(SKColorType.Rgba8888).WithAlphaType(SKAlphaType.Unpremul));
        using var icon = drawn?.Resize(new SKSizeI(128, 128), Images.Smooth);
        if (icon is null) return;
        var surface = SDL_CreateSurfaceFrom(icon.Width, icon.Height, SDL_PixelFormat.SDL_PIXELFORMAT_ABGR8888, icon.GetPixels(), icon.RowBytes);
        SDL_SetWindowIcon(_window, surface);
        SDL_DestroySurface(surface);
    }

    // ---- size --------------------------------------------------------------------------------------------------

    /// <summary>None too if the screen has become smaller since.</summary>
    private static (int Width, int Height)? LastSize()
    {
        if (ReadSize(DataFolder.Read(SizeFile)) is not { } size) return null;
        SDL_Rect room;
        return SDL_GetDisplayUsableBounds(SDL_GetPrimaryDisplay(), &room) && (size.Width > room.w || size.Height > room.h) ? null : size;
    }

    /// <summary>A size such as "540x960", or none if the text is no size of a window.</summary>
    public static (int Width, int Height)? ReadSize(string? text)
    {
        if (text?.Split('x') is not [var left, var right]) return null;
        return int.TryParse(left, NumberStyles.None, CultureInfo.InvariantCulture, out var width)
            && int.TryParse(right, NumberStyles.None, CultureInfo.InvariantCulture, out var height)
            && width is >= 100 and < 10000 && height is >= 100 and < 10000
            ? (width, height) : null;
    }

    /// <summary>The usual size, larger on a screen with fine pixels and smaller on a low one.</summary>
    private static (int Width, int Height) FittingSize()
    {
        var display = SDL_GetPrimaryDisplay();
        SDL_Rect room;
        var height = UsualHeight * Math.Max(1, SDL_GetDisplayContentScale(display));
        if (SDL_GetDisplayUsableBounds(display, &room)) height = Math.Min(height, room.h * 0.92f);
        return ((int)(height * UsualWidth / UsualHeight), (int)height);
    }

    /// <summary>Windows centres the window without its frame, so the title bar of a high one would lie above the screen's edge.</summary>
    private void ShowTitleBar()
    {
        int top, left, bottom, right, x, y, width, height;
        SDL_Rect room;
        if (!SDL_GetWindowBordersSize(_window, &top, &left, &bottom, &right)) return;
        if (!SDL_GetDisplayUsableBounds(SDL_GetDisplayForWindow(_window), &room)) return;
        SDL_GetWindowPosition(_window, &x, &y);
        if (y - top >= room.y) return;
        SDL_GetWindowSize(_window, &width, &height);
        SDL_SetWindowSize(_window, width, Math.Min(height, room.h - top - bottom));
        SDL_SetWindowPosition(_window, x, room.y + top);
    }

    private void KeepSize()
    {
        if (Is(SDL_WindowFlags.SDL_WINDOW_MAXIMIZED | SDL_WindowFlags.SDL_WINDOW_FULLSCREEN | SDL_WindowFlags.SDL_WINDOW_MINIMIZED)) return;
        int width, height;
        SDL_GetWindowSize(_window, &width, &height);
        DataFolder.Write(SizeFile, $"{width}x{height}");
    }

    // ---- what the player does ----------------------------------------------------------------------------------

    /// <summary>Waits at most so long for something to happen, then hears all of it.</summary>
    private void Listen(int milliseconds)
    {
        SDL_Event report = default;
        if (milliseconds > 0 && !SDL_WaitEventTimeout(&report, milliseconds)) return;
        if (milliseconds > 0) Hear(report);
        while (SDL_PollEvent(&report)) Hear(report);
    }

    private void Hear(in SDL_Event report)
    {
        if (report.Type is >= SDL_EventType.SDL_EVENT_KEY_DOWN and <= SDL_EventType.SDL_EVENT_MOUSE_WHEEL) _touched = Now;
        switch (report.Type)
        {
            case SDL_EventType.SDL_EVENT_QUIT:
            case SDL_EventType.SDL_EVENT_WINDOW_CLOSE_REQUESTED:
                Close();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_PIXEL_SIZE_CHANGED:
                Fit();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_EXPOSED when report.window.data1 != Moving:
                Stage.InvalidateAll();
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MINIMIZED:
            case SDL_EventType.SDL_EVENT_WINDOW_HIDDEN:
                Pause(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_RESTORED:
            case SDL_EventType.SDL_EVENT_WINDOW_SHOWN:
                Pause(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_GAINED:
                _touched = Now;
                Stage.Focus(true);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_FOCUS_LOST:
                Stage.Focus(false);
                break;
            case SDL_EventType.SDL_EVENT_WINDOW_MOUSE_LEAVE when !Pointer.Held:
                Pointer.Move(-1, -1);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_MOTION:
                At(report.motion.x, report.motion.y, Pointer.Move);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_DOWN when report.button.Button == SDLButton.SDL_BUTTON_LEFT:
                At(report.button.x, report.button.y, Pointer.Down);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_BUTTON_UP when report.button.Button == SDLButton.SDL_BUTTON_LEFT:
                At(report.button.x, report.button.y, Pointer.Up);
                break;
            case SDL_EventType.SDL_EVENT_MOUSE_WHEEL:
                var lines = report.wheel.direction == SDL_MouseWheelDirection.SDL_MOUSEWHEEL_FLIPPED ? -report.wheel.y : report.wheel.y;
                At(report.wheel.mouse_x, report.wheel.mouse_y, (x, y) => Pointer.Scroll(x, y, lines));
                break;
            case SDL_EventType.SDL_EVENT_TEXT_INPUT:
                Keyboard.Type(report.text.GetText() ?? "");
                break;
            case SDL_EventType.SDL_EVENT_KEY_DOWN:
                Press(report.key);
                break;
            case SDL_EventType.SDL_EVENT_KEY_UP when report.key.key == SDL_Keycode.SDLK_ESCAPE:
                Keyboard.Release(Keyboard.Key.Back);
                break;
        }
    }

    /// <summary>From the window's own units to the game's pixels.</summary>
    private void At(float x, float y, Action<float, float> report)
    {
        var density = SDL_GetWindowPixelDensity(_window);
        report(x * density - _game.Left, y * density);
    }

    private static void Press(in SDL_KeyboardEvent press)
    {
        if (press.key == SDL_Keycode.SDLK_V && (press.mod & (SDL_Keymod.SDL_KMOD_CTRL | SDL_Keymod.SDL_KMOD_GUI)) != 0)
        {
            Keyboard.Type(SDL_GetClipboardText()?.ReplaceLineEndings(" ").Trim() ?? "");
            return;
        }
        Keyboard.Key? key = press.key switch
        {
            SDL_Keycode.SDLK_ESCAPE when !press.repeat => Keyboard.Key.Back,
            SDL_Keycode.SDLK_BACKSPACE => Keyboard.Key.Backspace,
            SDL_Keycode.SDLK_DELETE => Keyboard.Key.Delete,
            SDL_Keycode.SDLK_LEFT => Keyboard.Key.Left,
            SDL_Keycode.SDLK_RIGHT => Keyboard.Key.Right,
            SDL_Keycode.SDLK_HOME => Keyboard.Key.Home,
            SDL_Keycode.SDLK_END => Keyboard.Key.End,
            SDL_Keycode.SDLK_RETURN or SDL_Keycode.SDLK_KP_ENTER => Keyboard.Key.Enter,
            _ => null,
        };
        if (key is { } known) Keyboard.Press(known);
    }

    private void FollowTyping()
    {
        var wanted = Keyboard.Target is not null;
        if (wanted == _typing) return;
        _typing = wanted;
        if (wanted) SDL_StartTextInput(_window);
        else SDL_StopTextInput(_window);
    }

    /// <summary>A player whose progress can't be stored must know it before closing the window.</summary>
    private void FollowTrouble()
    {
        if (Preferences.Trouble == _trouble) return;
        _trouble = Preferences.Trouble;
        SDL_SetWindowTitle(_window, _trouble is null ? _title : $"{_title}: progress can't be saved ({_trouble})");
    }

    private void Pause(bool paused)
    {
        if (paused == _paused) return;
        _paused = paused;
        if (!paused) Clock.Rest(_pace.Rest(Now));
        Sound.Suspended = paused;
        Stage.Pause(paused);
    }

    /// <summary>A lit screen and an open sound device keep the computer awake: both are for somebody who plays.</summary>
    private void FollowPlayer()
    {
        var plays = !_paused && Now - _touched < LongestThought;
        Sound.Suspended = !plays;
        Sound.Follow();
        if (_lit == (plays && Is(SDL_WindowFlags.SDL_WINDOW_INPUT_FOCUS))) return;
        _lit = !_lit;
        if (_lit) SDL_DisableScreenSaver();
        else SDL_EnableScreenSaver();
    }
}

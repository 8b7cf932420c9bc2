using System.Numerics;
using System.Reflection;
using SkiaSharp;

namespace Lumo;

/// <summary>
/// The running program: its tree of objects, its frames and its picture. The window calls <see cref="Frame"/> sixty
/// times a second and draws when <see cref="NeedsDrawing"/> says so; tests do the same without a window.
/// </summary>
public static class Stage
{
    /// <summary>Layout units in one world unit: the view is 10 world units high.</summary>
    public const float UnitsPerWorld = 133.6f;

    /// <summary>Height by width of the screens that show the design without a rest.</summary>
    private const float Usual = 16f / 9;

    private static readonly List<Component> Listed = [];
    private static readonly List<Component> Starting = [];
    private static readonly List<object> Doomed = [];
    private static readonly Dictionary<Type, Steps> StepsOf = [];
    private static readonly List<Action> Posted = [];
    private static readonly Lock PostLock = new();
    private static Node? _root;
    private static bool _anyLeft;
    private static bool _paused;
    private static bool _allChanged;

    internal sealed record Steps(int StartOrder, bool Updates, bool LateUpdates);

    /// <summary>
    /// The screen above <see cref="BottomRoom"/> in layout units: as wide as the design on a tall screen, as high as 9:16 makes it
    /// on a wide one.
    /// </summary>
    public static Vector2 Size { get; private set; } = Rect.Design;

    /// <summary>The screen in pixels.</summary>
    public static Vector2 Pixels { get; private set; } = Rect.Design;

    /// <summary>Pixels in one layout unit.</summary>
    public static float PixelScale { get; private set; } = 1;

    /// <summary>
    /// The share of the screen's height, at its lower edge, that the stage leaves free until the scene ends. To all that stands on
    /// the stage it is as if the window had been resized; only an <see cref="Overlay"/> reaches into it.
    /// </summary>
    public static float BottomRoom
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Fit();
        }
    }

    /// <summary>Something has changed since the last picture.</summary>
    public static bool NeedsDrawing { get; private set; } = true;

    /// <summary>
    /// Something outside the game has the screen, such as an ad: game time and sound stand still, and who polls the pointer
    /// sees no press. Real time runs on, and it is no pause.
    /// </summary>
    public static bool Held
    {
        get;
        internal set => Sound.Mixer.Held = field = value;
    }

    /// <summary>Called when the screen's size has changed.</summary>
    public static event Action? Resized;

    /// <summary>Called after a frame's updates, before its picture: for what must be stored in one go.</summary>
    public static event Action? FrameEnded;

    /// <summary>The running scene's place; objects that outlive scenes stand beside it.</summary>
    internal static Node SceneHolder { get; private set; } = null!;

    private static Node KeptHolder { get; set; } = null!;

    private static Node OverlayHolder { get; set; } = null!;

    private static Node Root
    {
        get
        {
            if (_root is not null) return _root;
            _root = new Node("Stage", Rect.Centre(Size.X, Size.Y));
            SceneHolder = new Node("Scene", Rect.Fill);
            KeptHolder = new Node("Kept", Rect.Fill);
            OverlayHolder = new Node("Overlay", Rect.Fill);
            KeptHolder.Add(OverlayHolder);
            _root.Add(SceneHolder);
            _root.Add(KeptHolder);
            _root.WakeRoot();
            return _root;
        }
    }

    /// <summary>
    /// Starts the program: steps before the splash, steps before the first scene, the first scene's objects, then the
    /// steps that run before their first frame.
    /// </summary>
    public static void Start(string firstScene, Action? beforeSplash = null, Action? beforeFirstScene = null, Action? afterFirstScene = null)
    {
        _ = Root;
        if (beforeSplash is not null) Guard("Before the splash", beforeSplash);
        if (beforeFirstScene is not null) Guard("Before the first scene", beforeFirstScene);
        Scenes.Load(firstScene);
        Scenes.LoadWaiting();
        if (afterFirstScene is not null) Guard("After the first scene", afterFirstScene);
    }

    /// <summary>Keeps a top object across scenes.</summary>
    public static void Keep(Node node)
    {
        _ = Root;
        node.SetParent(KeptHolder, false);
    }

    /// <summary>Keeps a top object across scenes, on the whole screen: <see cref="BottomRoom"/> neither moves nor shrinks it.</summary>
    public static void Overlay(Node node)
    {
        _ = Root;
        node.SetParent(OverlayHolder, false);
    }

    /// <summary>An active or inactive object by its path from the scene's top, such as "Canvas/PopupHolder"; kept objects are looked through last.</summary>
    public static Node? Find(string path) => Scenes.Root?.Find(path) ?? KeptHolder.Find(path) ?? OverlayHolder.Find(path);

    /// <summary>The first live or sleeping component of a type in the scene, then among the kept objects.</summary>
    public static T? Find<T>() where T : class => Scenes.Root?.GetInChildren<T>() ?? KeptHolder.GetInChildren<T>();

    /// <summary>Something may look different: the next picture finds out what.</summary>
    public static void Invalidate() => NeedsDrawing = true;

    /// <summary>Everything has to be drawn anew.</summary>
    internal static void InvalidateAll() => NeedsDrawing = _allChanged = true;

    /// <summary>Runs an action on the main thread at the next frame's start; for answers from other threads.</summary>
    public static void Post(Action action)
    {
        lock (PostLock) Posted.Add(action);
    }

    /// <summary>Fits the layout to a screen: what is not 9:16 shows more room, never other sizes.</summary>
    public static void Resize(float width, float height)
    {
        if (width < 1 || height < 1 || Pixels == new Vector2(width, height)) return;
        Pixels = new(width, height);
        Fit();
    }

    private static void Fit()
    {
        var free = Pixels with { Y = Pixels.Y * (1 - BottomRoom) };
        PixelScale = ScaleFor(free);
        Size = free / PixelScale;
        Root.Rect = Rect.Centre(Size.X, Size.Y);
        var whole = ScaleFor(Pixels);
        OverlayHolder.Rect = Rect.Centre(Pixels.X / whole, Pixels.Y / whole, 0, (free.Y - Pixels.Y) / 2 / PixelScale);
        OverlayHolder.Scale = new(whole / PixelScale);
        InvalidateAll();
        Resized?.Invoke();

        static float ScaleFor(Vector2 pixels) => Math.Min(pixels.X / Rect.Design.X, pixels.Y / (Rect.Design.X * Usual));
    }

    /// <summary>One step of the program, lasting so many real seconds.</summary>
    public static void Frame(float seconds)
    {
        Clock.Advance(seconds);
        RunPosted();
        Scenes.LoadWaiting();
        StartNew();
        Keyboard.Deliver();
        Pointer.Deliver();
        StartNew();
        for (var i = 0; i < Listed.Count; i++)
            if (Listed[i] is { Live: true, Started: true } component && component.Steps.Updates)
                Guard(component, static c => c.Update());
        Motion.Update();
        Routines.Update();
        for (var i = 0; i < Listed.Count; i++)
            if (Listed[i] is { Live: true, Started: true } component && component.Steps.LateUpdates)
                Guard(component, static c => c.LateUpdate());
        Routines.EndFrame();
        DestroyDoomed();
        if (_anyLeft) Unlist();
        FrameEnded?.Invoke();
    }

    /// <summary>Draws the whole screen.</summary>
    public static void Draw(SKCanvas canvas)
    {
        Arrange();
        NeedsDrawing = false;
        Painter.Paint(canvas, Root);
    }

    /// <summary>Brings the picture that was drawn by the last call up to date; false if it was.</summary>
    /// <param name="all">The canvas doesn't hold that picture.</param>
    public static bool Renew(SKCanvas canvas, bool all)
    {
        Arrange();
        all |= _allChanged;
        NeedsDrawing = _allChanged = false;
        return Painter.Renew(canvas, Root, all);
    }

    /// <summary>Draws a node that need not be in any scene, from the canvas's upper left corner on, in layout units.</summary>
    public static void DrawAlone(SKCanvas canvas, Node node)
    {
        Layout.Settle(node);
        Painter.PaintAlone(canvas, node);
    }

    /// <summary>The colour that the screen has now, so many pixels from its upper left corner.</summary>
    public static SKColor ColourAt(int x, int y)
    {
        using var surface = SKSurface.Create(new SKImageInfo(1, 1));
        surface.Canvas.Translate(-x, -y);
        Arrange();
        Painter.Paint(surface.Canvas, Root);
        return surface.PeekPixels().GetPixelColor(0, 0);
    }

    /// <summary>Draws only what lies behind a node.</summary>
    internal static void DrawBehind(SKCanvas canvas, Node node)
    {
        Arrange();
        Painter.Paint(canvas, Root, node);
    }

    /// <summary>Lets all layouts work until nothing moves any more.</summary>
    internal static void Arrange()
    {
        var needed = NeedsDrawing;
        for (var pass = 0; pass < 6; pass++)
        {
            NeedsDrawing = false;
            Layout.Now(Root);
            if (!NeedsDrawing) break;
            needed = true;
        }
        NeedsDrawing = needed;
    }

    internal static Node Top => Root;

    /// <summary>The window was minimised, hidden or shown again; also called with true before closing. Nobody hears the same twice in a row.</summary>
    public static void Pause(bool paused)
    {
        if (paused == _paused) return;
        _paused = paused;
        TellAll(component => component.Pause(paused));
        if (paused) FrameEnded?.Invoke();
    }

    public static void Focus(bool focused)
    {
        if (focused) Clock.ReadZone();
        TellAll(component => component.Focus(focused));
    }

    /// <summary>The computer has slept for so many seconds: to the game it is as if the window had been minimised that long.</summary>
    public static void WakeUp(float seconds)
    {
        var minimised = _paused;
        Clock.AddSleep(seconds, fallAsleep: minimised ? null : static () => Pause(true));
        if (minimised) return;
        Pause(false);
        Focus(true);
    }

    /// <summary>Pauses, says goodbye and stores what is left.</summary>
    public static void Quit()
    {
        Pause(true);
        TellAll(static component => component.Quit());
        FrameEnded?.Invoke();
    }

    // ---- steps of components -----------------------------------------------------------------------------------

    internal static void Enlist(Component component)
    {
        if (!component.Listed) Listed.Add(component);
        component.Listed = true;
        if (!component.Started) Starting.Add(component);
    }

    /// <summary>A component is no longer live; it leaves the list at the end of the frame.</summary>
    internal static void Delist() => _anyLeft = true;

    private static void Unlist()
    {
        _anyLeft = false;
        Listed.RemoveAll(static component => !(component.Listed = component.Live));
    }

    internal static void DestroyLater(object thing)
    {
        if (!Doomed.Contains(thing)) Doomed.Add(thing);
    }

    internal static void Guard(Component component, Action<Component> step)
    {
        try
        {
            using var _ = Cost.Of(component);
            step(component);
        }
        catch (Exception error)
        {
            Journal.Error($"{component.GetType().Name} on {component.Node}", error);
        }
    }

    internal static void Guard(string place, Action step)
    {
        try
        {
            using var _ = Cost.Of(place);
            step();
        }
        catch (Exception error)
        {
            Journal.Error(place, error);
        }
    }

    private static void StartNew()
    {
        while (Starting.Count > 0)
        {
            var batch = Starting.OrderBy(static component => component.Steps.StartOrder).ToArray();
            Starting.Clear();
            foreach (var component in batch)
                if (component is { Live: true, Started: false }) component.Start();
        }
    }

    private static void DestroyDoomed()
    {
        for (var i = 0; i < Doomed.Count; i++)
            if (Doomed[i] is Node node) node.DestroyNow();
            else ((Component)Doomed[i]).End();
        Doomed.Clear();
    }

    internal static void RunPosted()
    {
        Action[] actions;
        lock (PostLock)
        {
            if (Posted.Count == 0) return;
            actions = [.. Posted];
            Posted.Clear();
        }
        foreach (var action in actions) Guard("Posted call", action);
    }

    private static void TellAll(Action<Component> notice)
    {
        foreach (var component in Listed.ToArray())
            if (component.Live) Guard(component, notice);
    }

    internal static Steps StepsFor(Type type)
    {
        if (StepsOf.TryGetValue(type, out var steps)) return steps;
        return StepsOf[type] = new(
            type.GetCustomAttribute<StartOrderAttribute>()?.Order ?? 0, Overrides(type, "OnUpdate"), Overrides(type, "OnLateUpdate"));
    }

    private static bool Overrides(Type type, string step) =>
        type.GetMethod(step, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);
}

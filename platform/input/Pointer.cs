using System.Numerics;

namespace Lumo;

/// <summary>
/// The primary pointer: its state in this frame, and its events to the topmost object that takes touches. All reports
/// since the last frame are delivered in their order, before the frame's updates. Beside the screen, as on the bars of a
/// wide window, nothing can be pressed; a press that began on the screen is followed there.
/// The second half of a double click belongs to what took the first: if something else lies there by then, it presses nothing.
/// </summary>
public static class Pointer
{
    /// <summary>World units that a press may move before a scroll area takes it from a button.</summary>
    public const float DragStart = 0.12f;

    /// <summary>Real seconds without a report after which nobody seems to be there.</summary>
    private const double IdleAfter = 15;

    /// <summary>Real seconds that a frame adds to the time since the last click at most: a scene that is being built must not use it up.</summary>
    private const float LongFrame = 0.1f;

    private enum Kind { Move, Down, Up, Scroll }

    private static readonly List<(Kind Kind, Vector2 Place, float Lines)> Reports = [];
    private static (Node Node, bool IsQuick, Vector2 Place) _lastClick;
    private static float _sinceClick = float.PositiveInfinity;
    private static Touch? _touch;
    private static Component? _clicked;
    private static Component? _dragged;
    private static bool _dragging;
    private static Node? _over;
    private static double _lastReport;
    private static bool _onScreen;

    /// <summary>World units.</summary>
    public static Vector2 Position { get; private set; }

    /// <summary>From the lower left (0, 0) to the upper right (1, 1) of the screen.</summary>
    public static Vector2 Share => ToPixels(Position) / Stage.Pixels * new Vector2(1, -1) + Vector2.UnitY;

    public static bool Held => _touch is not null && !Stage.Held;

    /// <summary>Went down in this frame.</summary>
    public static bool Pressed { get; private set; }

    /// <summary>Went up in this frame.</summary>
    public static bool Released { get; private set; }

    /// <summary>The player has let the pointer lie for a while: what only draws the eye may rest, so that an unused screen costs nothing.</summary>
    public static bool Rests => Clock.Real - _lastReport > IdleAfter;

    private static Node? Topmost => _onScreen ? TouchMap.Topmost(Position) : null;

    // Reports come from the window or a test, in pixels from the upper left corner.
    public static void Move(float x, float y) => Reports.Add((Kind.Move, new(x, y), 0));

    public static void Down(float x, float y) => Reports.Add((Kind.Down, new(x, y), 0));

    public static void Up(float x, float y) => Reports.Add((Kind.Up, new(x, y), 0));

    public static void Scroll(float x, float y, float lines) => Reports.Add((Kind.Scroll, new(x, y), lines));

    /// <summary>The pixel that shows a world point.</summary>
    public static Vector2 ToPixels(Vector2 world) =>
        (new Vector2(world.X, -world.Y) * Stage.UnitsPerWorld + Stage.Size / 2) * Stage.PixelScale;

    internal static void Deliver()
    {
        Pressed = Released = false;
        _sinceClick += Math.Min(Clock.RealDelta, LongFrame);
        if (Reports.Count == 0) return;
        _lastReport = Clock.Real;
        // A handler may cause further reports; they wait for the next frame.
        var count = Reports.Count;
        for (var i = 0; i < count; i++)
        {
            var (kind, place, lines) = Reports[i];
            var world = (place / Stage.PixelScale - Stage.Size / 2) * new Vector2(1, -1) / Stage.UnitsPerWorld;
            var delta = world - Position;
            Position = world;
            _onScreen = place.X >= 0 && place.Y >= 0 && place.X < Stage.Pixels.X && place.Y < Stage.Pixels.Y;
            if (kind == Kind.Down) Press();
            else if (kind == Kind.Up) Release();
            else if (kind == Kind.Scroll) Send<IPointerScroll>(Target<IPointerScroll>(Topmost), target => target.OnScroll(lines));
            else Moved(delta);
        }
        Reports.RemoveRange(0, count);
    }

    private static void Press()
    {
        Release();
        if (!_onScreen) return;
        Pressed = !Stage.Held;
        var node = Topmost;
        Hover(node);
        _touch = new Touch { Position = Position, Start = Position, Node = node };
        var pressed = Target<IPointerDown>(node);
        _clicked = Target<IPointerClick>(node);
        _dragged = Target<IPointerDrag>(node);
        _dragging = false;
        var touch = _touch;
        if (IsStrayHalf(node))
        {
            // It may still become a swipe.
            if (pressed != _dragged) pressed = null;
            touch.Node = null;
            _clicked = null;
        }
        Send<IPointerDown>(pressed, target => target.OnPointerDown(touch));
        if (_dragged is not null && _dragged == pressed) StartDrag();
    }

    /// <summary>This press is the second half of a double click, and what took the first isn't there any more.</summary>
    private static bool IsStrayHalf(Node? node) =>
        _sinceClick < Look.DoubleClickTime && Vector2.Distance(_lastClick.Place, Position) < DragStart
        && node != _lastClick.Node && !(_lastClick.IsQuick && IsQuick(_clicked));

    private static bool IsQuick(Component? clicked) => clicked is IPointerClick { EveryClickCounts: true };

    private static void Moved(Vector2 delta)
    {
        Hover(Topmost);
        if (_touch is not { } touch) return;
        touch.Position = Position;
        touch.Delta = delta;
        if (_dragged is null) return;
        if (!_dragging && Vector2.Distance(touch.Start, Position) >= DragStart)
        {
            // The press now belongs to what is dragged.
            Send<IPointerUp>(Target<IPointerUp>(touch.Node), target => target.OnPointerUp(touch));
            touch.Node = null;
            _clicked = null;
            StartDrag();
        }
        if (_dragging) Send<IPointerDrag>(_dragged, target => target.OnDrag(touch));
    }

    private static void StartDrag()
    {
        _dragging = true;
        var touch = _touch!;
        Send<IPointerDrag>(_dragged, target => target.OnDragStart(touch));
    }

    private static void Release()
    {
        if (_touch is not { } touch) return;
        Released = !Stage.Held;
        touch.Position = Position;
        touch.Delta = Vector2.Zero;
        var node = Topmost;
        var (clicked, dragged, dragging) = (_clicked, _dragged, _dragging);
        if (touch.Node is { } taker && !dragging) (_sinceClick, _lastClick) = (0, (taker, IsQuick(clicked), Position));
        _touch = null;
        _clicked = _dragged = null;
        _dragging = false;
        Send<IPointerUp>(Target<IPointerUp>(touch.Node), target => target.OnPointerUp(touch));
        if (dragging) Send<IPointerDrag>(dragged, target => target.OnDragEnd(touch));
        if (clicked is not null && clicked == Target<IPointerClick>(node)) Send<IPointerClick>(clicked, target => target.OnPointerClick(touch));
        Hover(node);
    }

    private static void Hover(Node? node)
    {
        if (node == _over) return;
        var old = _over;
        _over = node;
        if (old.Alive()) Send<IPointerExit>(Target<IPointerExit>(old), static target => target.OnPointerExit());
        Send<IPointerEnter>(Target<IPointerEnter>(node), static target => target.OnPointerEnter());
    }

    private static Component? Target<T>(Node? node) where T : class
    {
        for (; node is not null; node = node.Parent)
            foreach (var component in node.Components)
                if (component is T && component.Live) return component;
        return null;
    }

    private static void Send<T>(Component? target, Action<T> notice) where T : class
    {
        if (target is { Live: true }) Stage.Guard(target, component => notice((T)(object)component));
    }
}

/*
 * Turns touches on one node into three actions: switching the admin panel, moving the button and
 * swapping its two shapes. OnPointerDown records time and place, OnDrag notes whether the touch
 * became a drag, and OnPointerUp decides from both and stores the position. Which shape is in
 * force is held only in the face's Active flag.
 */
using System.Globalization;
using System.Numerics;
using Brio.Tavik.Core.Internal;
using Lumo;

namespace Brio.Tavik.Admin;

/// <summary>
/// Floats over every screen in admin mode. A tap opens or closes the panel and a drag moves it. A long press turns it into an
/// invisible strip along the top edge, and back.
/// </summary>
public sealed class AdminPanelButton : Component, IPointerDown, IPointerUp, IPointerDrag
{
    private const string POSITION_KEY = "QEL.SuperUser.ButtonPosition";
    private const float Side = 120;
    private const float StripHeight = 40;
    private const float LongPressSeconds = 1;

    private Node _face = null!;
    private Vector2 _startingPoint;
    private double _downInitTime;
    private bool _isDragging;

    private bool Invisible => !_face.Active;

    public void OnPointerDown(Touch touch)
    {
        _downInitTime = Clock.Real;
        _startingPoint = Node.AnchoredPosition;
    }

    public void OnDragStart(Touch touch) { }

    public void OnDrag(Touch touch)
    {
        // A hand that shakes still taps.
        _isDragging |= Vector2.Distance(touch.Start, touch.Position) >= Pointer.DragStart;
        // The finger's way is added to the position at the press, not to the last one, so clamping
        // at an edge doesn't build up an offset.
        if (_isDragging && !Invisible) MoveTo(_startingPoint + Node.Parent!.ToLocal(touch.Position) - Node.Parent.ToLocal(touch.Start));
    }

    public void OnDragEnd(Touch touch) { }

    public void OnPointerUp(Touch touch)
    {
        // Decided on release: 1.2 seconds without a drag swap the shape, 0.3 seconds switch the
        // panel. The strip can't be moved, so even a drag on it switches the panel.
        if (!_isDragging && Clock.Real - _downInitTime > LongPressSeconds)
        {
            if (Invisible) MakeDraggable();
            else MakeInvisible();
        }
        else if (Invisible || !_isDragging) UIElements.AdminPanel.Active = !UIElements.AdminPanel.Active;
        _isDragging = false;
        // The invariant culture keeps the comma free as the separator; "12,5" for a number would
        // give OnStart too many parts.
        Preferences.SetString(POSITION_KEY, FormattableString.Invariant($"{Node.AnchoredPosition.X},{Node.AnchoredPosition.Y}"));
    }

    protected override void OnBuild()
    {
        Node.Add(_face = new Node("Face", Rect.Fill)
        {
            new Shape(Look.Card, Shape.Pill),
            new Node("Icon", Rect.Centre(72, 72)) { new Picture("icons/colour/key") },
        });
        _face.Alpha = 0.75f;
        MakeDraggable();
    }

    protected override void OnStart()
    {
        if (Preferences.GetString(POSITION_KEY, "0,0").Split(',') is [var x, var y]) MoveTo(new(Read(x), Read(y)));

        static float Read(string text) => float.TryParse(text, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) ? number : 0;
    }

    protected override void OnEnable() => Stage.Resized += StayOnScreen;

    protected override void OnDisable() => Stage.Resized -= StayOnScreen;

    private void StayOnScreen()
    {
        if (!Invisible) MoveTo(Node.AnchoredPosition);
    }

    private void MoveTo(Vector2 position)
    {
        // Positions count from the parent's centre: a parent 750 wide allows (750 - 120) / 2 = 315
        // to either side.
        var limit = (Node.Parent!.Size - new Vector2(Side)) / 2;
        Node.AnchoredPosition = Vector2.Clamp(position, -limit, limit);
    }

    private void MakeDraggable()
    {
        _face.Active = true;
        Node.Rect = Rect.Centre(Side, Side);
    }

    private void MakeInvisible()
    {
        _face.Active = false;
        Node.Rect = Rect.Top(StripHeight);
    }
}

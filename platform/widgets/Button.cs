using System.Numerics;
using SkiaSharp;

namespace Lumo;

/// <summary>
/// A button that goes down under the finger. It fills its node and arranges an icon and a text in its middle; one with an
/// icon alone on a square node has square corners. Without a style it draws nothing and only answers the finger.
/// </summary>
public class Button : Layout, IPointerDown, IPointerUp, IPointerClick
{
    private const float Gap = 14;

    /// <summary>How far the face sinks, and how thick its lip stays then.</summary>
    private const float Sink = 5;
    private const float PressedLip = 2;

    private readonly Shape _face;
    private readonly Label _label;
    private Node _body = null!;
    private Node? _icon;
    private ButtonStyle? _style;
    private bool _usable = true;
    private float _pressed;
    private double _deafUntil;
    private Tween? _motion;

    public Button(ButtonStyle style, Action? click = null) : this(style, click, new(Look.Heading)) { }

    /// <param name="label">The element that will show the text.</param>
    protected Button(ButtonStyle? style, Action? click, Label label)
    {
        _style = style;
        Click = click;
        _face = new(style?.Face ?? Look.White, Shape.Pill);
        _label = label;
        _label.Wrap = false;
    }

    /// <summary>Told of every click on any button, for its sound.</summary>
    public static event Action<Button>? AnyClicked;

    /// <summary>What it does.</summary>
    public Action? Click { get; set; }

    public ButtonStyle? Style
    {
        get => _style;
        set
        {
            _style = value;
            Dress();
        }
    }

    public string Text { get => _label.Text; set => _label.Text = value; }

    /// <summary>The text's own element.</summary>
    public Label Label => _label;

    /// <summary>A colour icon by its name, such as "coin".</summary>
    public string? Icon { get; init; }

    /// <summary>A line icon by its name, such as "play".</summary>
    public string? LineIcon { get; init; }

    /// <summary>The icon stands after the text.</summary>
    public bool IconLast { get; init; }

    /// <summary>None: it follows the button's height.</summary>
    public float? IconSize { get; set; }

    /// <summary>None: it follows the button's height.</summary>
    public float? TextSize { get; set; }

    /// <summary>None: round ends, or square corners for an icon alone.</summary>
    public float? Radius { get; set; }

    /// <summary>False: it looks switched off and does nothing.</summary>
    public bool Usable
    {
        get => _usable;
        set
        {
            if (_usable == value) return;
            _usable = value;
            Dress();
        }
    }

    /// <summary>Real seconds in which a second tap does nothing.</summary>
    public float Rest { get; set; } = 0.3f;

    /// <summary>How far it is down, from 0 to 1.</summary>
    public float Pressed
    {
        get => _pressed;
        set
        {
            _pressed = value;
            Dress();
        }
    }

    protected override void OnBuild()
    {
        if (_style is null) return;
        _body = new Node("Face", Rect.Fill) { _face };
        if (Icon is not null) _icon = new Node("Icon") { new Picture("icons/colour/" + Icon) };
        else if (LineIcon is not null) _icon = new Node("Icon") { new LineIcon(LineIcon, _style.Ink) };
        if (_icon is not null) _body.Add(_icon);
        _body.Add(new Node("Text") { _label });
        Node.Add(_body);
        Dress();
    }

    protected internal override void Arrange()
    {
        if (_body is null) return;
        var size = Node.Size;
        var alone = _icon is not null && Text.Length == 0;
        var square = alone && size.X < size.Y * 1.3f;
        _face.Radius = Radius ?? (square ? size.Y * Look.SquareRadius : Shape.Pill);
        _label.Size = TextSize ?? MathF.Round(size.Y > 100 ? size.Y * 0.42f : Math.Min(size.Y * 0.4f, Look.Heading.Size));
        var icon = _icon is null ? 0 : IconSize ?? (alone ? size.Y * (LineIcon is null ? 0.66f : 0.56f) : _label.Size * 1.25f);
        var gap = alone || _icon is null ? 0 : Gap;
        var room = size.X - icon - gap - 2 * (alone ? 0 : Math.Min(size.Y * 0.3f, 32));
        var text = alone ? 0 : Math.Min(room, _label.Measure().X + 2);
        var left = -(icon + gap + text) / 2;
        if (_icon is not null) _icon.Rect = Rect.Centre(icon, icon, IconLast ? -left - icon / 2 : left + icon / 2);
        _label.Node.Rect = Rect.Centre(text, size.Y, (icon + gap) / (IconLast ? -2 : 2));
        InkIcon();
    }

    public virtual void OnPointerDown(Touch touch)
    {
        if (_usable) Move(Tweens.Number(Node, _pressed, 1, Look.PressTime, value => Pressed = value).RealTime());
    }

    public virtual void OnPointerUp(Touch touch)
    {
        // A quick tap is seen too.
        if (_usable || _pressed > 0) Move(Tweens.Number(Node, Math.Max(_pressed, 0.6f), 0, Look.ReleaseTime, value => Pressed = value).Ease(Ease.OutBack).RealTime());
    }

    public virtual void OnPointerClick(Touch touch)
    {
        if (!_usable || Clock.Real < _deafUntil) return;
        _deafUntil = Clock.Real + Rest;
        Act();
    }

    /// <summary>Does what a click does.</summary>
    protected void Act()
    {
        AnyClicked?.Invoke(this);
        Click?.Invoke();
    }

    protected override void OnDisable()
    {
        _motion?.Stop();
        Pressed = 0;
    }

    private void Move(Tween motion)
    {
        _motion?.Stop();
        _motion = motion;
    }

    private void Dress()
    {
        if (_body is null || _style is null) return;
        var style = _usable ? _style : Look.SwitchedOff;
        var surface = style.Face;
        var down = Math.Clamp(_pressed, 0, 1);
        _face.Take(surface);
        if (down > 0)
        {
            _face.Colour = SKColors.White.Mix(new SKColor(0xFFF4F4F4), down);
            _face.Lip = surface.Lip with { Width = surface.Lip.Width + (Math.Min(PressedLip, surface.Lip.Width) - surface.Lip.Width) * down };
            if (surface.Shadow is { } shadow) _face.Shadow = shadow with { Down = shadow.Down * (1 - 0.55f * down), Blur = shadow.Blur * (1 - 0.5f * down) };
        }
        else _face.Colour = SKColors.White;
        _body.AnchoredPosition = new(0, -Sink * _pressed);
        _body.Scale = new Vector2(1 - 0.03f * _pressed);
        _label.Colour = style.Ink;
        InkIcon();
    }

    /// <summary>Beside a text a line icon may have a colour of its own.</summary>
    private void InkIcon()
    {
        if (_icon?.Get<LineIcon>() is not { } line) return;
        line.Colour = !_usable ? Look.SwitchedOff.Ink : Text.Length > 0 ? _style!.IconInk ?? _style.Ink : _style!.Ink;
    }
}

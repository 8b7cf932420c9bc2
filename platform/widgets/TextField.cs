namespace Lumo;

/// <summary>One line of text to type in; drawn for a height of 88.</summary>
public class TextField : Component, IPointerClick
{
    private const float Side = 28;
    private const float CaretGap = 2;
    private const double Blink = 0.55;

    private readonly Shape _box = new(Look.White, 30);
    private readonly Label _label = new(Look.Body.At(32)) { Align = Align.Start, Wrap = false, Shrink = 1, Markup = false };
    private readonly Label _hint;
    private readonly BackKeyCatcher _backKey;
    private Node _line = null!;
    private Node _caret = null!;
    private int _place;
    private double _typed;
    private long _focusedInFrame;

    public TextField(string hint = "", Action<string>? entered = null)
    {
        _hint = new(Look.Body.At(32).In(Look.SecondInk), hint) { Align = Align.Start, MaxLines = 1 };
        _backKey = new(Escape) { Enabled = false };
        Entered = entered;
    }

    /// <summary>Called when the player presses Enter.</summary>
    public Action<string>? Entered { get; set; }

    /// <summary>Called when the player presses the back key in it, which nobody else hears.</summary>
    public Action? Escaped { get; set; }

    /// <summary>Outline and text are red.</summary>
    public bool IsWrong
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            Dress();
        }
    }

    /// <summary>Called after every change by the player.</summary>
    public Action<string>? Changed { get; set; }

    /// <summary>Says for a typed character what is put in; '\0' refuses it.</summary>
    public Func<char, char> Filter { get; set; } = static c => char.IsControl(c) ? '\0' : c;

    public int MaxLength { get; set; } = 100;

    public string Text
    {
        get => _label.Text;
        set
        {
            _label.Text = value;
            _place = value.Length;
            Dress();
        }
    }

    public bool Focused => Keyboard.Target == this;

    public void Focus()
    {
        _backKey.Enabled = true;
        Keyboard.Target = this;
        _focusedInFrame = Clock.Frame;
        _typed = Clock.Real;
        Dress();
    }

    public void Leave()
    {
        if (!Focused) return;
        _backKey.Enabled = false;
        Keyboard.Target = null;
        Dress();
    }

    protected override void OnBuild()
    {
        Node.Add(_box);
        Node.Add(_backKey);
        Node.Add(new Node("Window", Rect.Fill with { SizeDelta = new(-2 * Side, 0) })
        {
            new Node("Hint", Rect.Fill) { _hint },
            new Node("Line", Rect.Fill.PivotedAt(0, 0.5f))
            {
                _label,
                new Node("Caret", new(new(0, 0.5f), new(0, 0.5f), new(0.5f), default, new(3, 40))) { new Shape(Look.Set.Tile, 1.5f) }.Out(out _caret),
            }.Out(out _line),
        }.With(static window => window.Clip = 0));
        Dress();
    }

    public void OnPointerClick(Touch touch)
    {
        var x = _line.ToLocal(touch.Position).X + _line.Size.X * _line.Pivot.X;
        if (_line.Mirrored) x = _line.Size.X - x;
        _place = Enumerable.Range(0, Text.Length + 1).MinBy(place => Math.Abs(_label.EdgeBefore(place) - x));
        Focus();
    }

    public void OnText(string text)
    {
        foreach (var typed in text)
            if (Text.Length < MaxLength && Filter(typed) is var c and not '\0')
                _label.Text = Text.Insert(_place++, c.ToString());
        Edited();
    }

    public void OnKey(Keyboard.Key key)
    {
        switch (key)
        {
            case Keyboard.Key.Backspace when _place > 0:
                _label.Text = Text.Remove(--_place, 1);
                Edited();
                return;
            case Keyboard.Key.Delete when _place < Text.Length:
                _label.Text = Text.Remove(_place, 1);
                Edited();
                return;
            // The keys follow what is seen: in right-to-left text the next character stands on the left.
            case Keyboard.Key.Left or Keyboard.Key.Right:
                _place = Math.Clamp(_place + (key == Keyboard.Key.Right == _label.RunsLeft ? -1 : 1), 0, Text.Length);
                break;
            case Keyboard.Key.Home:
                _place = 0;
                break;
            case Keyboard.Key.End:
                _place = Text.Length;
                break;
            case Keyboard.Key.Enter:
                Leave();
                Entered?.Invoke(Text);
                return;
        }
        _typed = Clock.Real;
        Dress();
    }

    protected override void OnUpdate()
    {
        if (!Focused) return;
        // A tap so quick that it ends in its own frame may be the one that has given the focus.
        if (Pointer.Pressed && Clock.Frame > _focusedInFrame && !Node.Contains(Pointer.Position)) Leave();
        else _caret.Alpha = (Clock.Real - _typed) % (2 * Blink) < Blink ? 1 : 0;
    }

    protected override void OnStart() => Dress();

    protected override void OnDisable() => Leave();

    private void Escape()
    {
        Leave();
        Escaped?.Invoke();
    }

    private void Edited()
    {
        _typed = Clock.Real;
        Dress();
        Changed?.Invoke(Text);
    }

    private void Dress()
    {
        if (!HasParts) return;
        _label.Colour = IsWrong ? Look.News : Look.Ink;
        _box.Outline = new(IsWrong ? Look.News : Focused ? Look.Set.Tile : Look.BoxLine, 3);
        _box.Hollow = new(Look.Umber.Faded(0.08f), 5);
        _hint.Node.Active = Text.Length == 0;
        _caret.Active = Focused;
        if (!Node.ActiveInHierarchy) return;
        // The line is as long as its text: what stands outside its node isn't drawn.
        var width = _line.Parent!.Size.X;
        _line.SizeDelta = new(Math.Max(0, _label.Measure().X - width), 0);
        var edge = _label.EdgeBefore(_place);
        if (_line.Mirrored) edge = _line.Size.X - edge;
        _caret.AnchoredPosition = new(edge + CaretGap, 0);
        // A long text moves so that the caret stays in sight.
        var moved = _line.AnchoredPosition.X;
        _line.AnchoredPosition = new(edge + moved > width ? width - edge : edge + moved < 0 ? -edge : _label.Measure().X <= width ? 0 : moved, 0);
    }
}

using System.Numerics;
using SkiaSharp;

namespace Lumo;

/// <summary>
/// A text. It keeps what it was given in reading order; shaping, direction, line breaks and fitting are its own
/// business and never flow back. In a mirrored parent it turns itself round and stays readable.
/// </summary>
public class Label : Visual, IContent
{
    private string _text;
    private float _size;
    private bool _bold;
    private bool _markup = true;
    private Align _align;
    private float _vertical = 0.5f;
    private float _lineHeight = 1.25f;
    private float _spacing;
    private bool _wrap = true;
    private int _maxLines = int.MaxValue;
    private float _shrink = 0.7f;
    private float _arc;
    private Edge _outline;
    private Edge _drop;
    private ShapedText? _shaped;
    private TextLayout? _layout;
    private TextFrame _frame;
    private (TextFrame Frame, Vector2 Size) _measured;

    public Label(TextStyle style, string text = "")
    {
        _text = text;
        _size = style.Size;
        _bold = style.Bold;
        Colour = style.Colour;
    }

    public Label() : this(Look.Body) { }

    /// <summary>The text in reading order, tags included.</summary>
    public virtual string Text
    {
        get => _text;
        set
        {
            if (_text == (value ??= "")) return;
            _text = value;
            Reshape();
        }
    }

    /// <summary>The wanted size of the letters; <see cref="FittedSize"/> may be smaller.</summary>
    public float Size { get => _size; set => Set(ref _size, value); }

    public bool Bold
    {
        get => _bold;
        set
        {
            if (_bold == value) return;
            _bold = value;
            Reshape();
        }
    }

    /// <summary>Tags in the text are obeyed; off for what players have typed.</summary>
    public bool Markup
    {
        get => _markup;
        set
        {
            if (_markup == value) return;
            _markup = value;
            Reshape();
        }
    }

    /// <summary>Size, weight and colour at once.</summary>
    public TextStyle Style
    {
        get => new(_size, _bold, Colour);
        set => (Size, Bold, Colour) = value;
    }

    public Align Align { get => _align; set => Set(ref _align, value); }

    /// <summary>0: at the top, 0.5: in the middle, 1: at the bottom.</summary>
    public float Vertical { get => _vertical; set => Set(ref _vertical, value); }

    /// <summary>Distance of two lines as a share of the size.</summary>
    public float LineHeight { get => _lineHeight; set => Set(ref _lineHeight, value); }

    /// <summary>Room between letters in layout units; scripts whose letters are joined have none.</summary>
    public float Spacing { get => _spacing; set => Set(ref _spacing, value); }

    public bool Wrap { get => _wrap; set => Set(ref _wrap, value); }

    /// <summary>The text shrinks rather than take more lines.</summary>
    public int MaxLines { get => _maxLines; set => Set(ref _maxLines, value); }

    /// <summary>How small a text that does not fit may become, as a share of its size; 1 keeps the size.</summary>
    public float Shrink { get => _shrink; set => Set(ref _shrink, value); }

    /// <summary>Bends the line upwards round a circle of this radius; 0 leaves it straight.</summary>
    public float Arc { get => _arc; set => Set(ref _arc, value); }

    /// <summary>A line round the letters.</summary>
    public Edge Outline { get => _outline; set => Set(ref _outline, value); }

    /// <summary>The same letters a little lower, behind.</summary>
    public Edge Drop { get => _drop; set => Set(ref _drop, value); }

    /// <summary>The size that was chosen for the letters.</summary>
    public float FittedSize => Laid(Node.Size).Size;

    /// <summary>The lines as they stand in the node.</summary>
    public IReadOnlyList<TextLine> Lines => Laid(Node.Size).Lines;

    /// <summary>The text reads from right to left.</summary>
    public bool RunsLeft => Shaped.RunsLeft;

    /// <summary>Even at its smallest the text is larger than its node.</summary>
    public bool Overflows
    {
        get
        {
            var size = Node.Size;
            var layout = Laid(size);
            return layout.Lines.Exists(line => line.Width > size.X + 1) || layout.Lines.Count > 1 && layout.Height > size.Y + layout.Size * 0.3f;
        }
    }

    private ShapedText Shaped => _shaped ??= new(Text, _bold, _markup);

    /// <summary>The room that the text takes at its full size, in lines no wider than this.</summary>
    public Vector2 Measure(float maxWidth = 100_000)
    {
        var frame = FrameFor(new(maxWidth, 100_000));
        if (_measured.Frame != frame) _measured = (frame, TextLayout.Measure(Shaped, frame));
        return _measured.Size;
    }

    /// <summary>From where to where a character of the text without tags reaches, from the label's left edge as it is read.</summary>
    public (float Left, float Right)? SpanOf(int character) => Laid(Node.Size).SpanOf(character);

    /// <summary>Where a caret before a character stands.</summary>
    public float EdgeBefore(int character)
    {
        if (SpanOf(character) is { } next) return RunsLeft ? next.Right : next.Left;
        if (character > 0 && SpanOf(character - 1) is { } last) return RunsLeft ? last.Left : last.Right;
        return Lines[0].Left;
    }

    protected internal override float Reach(float width, float height) =>
        Text.Length == 0 ? 0 : Laid(new(width, height)).Overhang + _outline.Width + Math.Abs(_drop.Width);

    protected internal override void Draw(SKCanvas canvas, float width, float height, float alpha)
    {
        if (Text.Length == 0) return;
        var layout = Laid(new(width, height));
        var turned = TurnBack(canvas, width);
        var ink = Colour.WithAlpha(255);
        alpha *= Colour.Alpha / 255f;
        if (_drop.Width != 0)
        {
            if (_outline.Width > 0) layout.Draw(canvas, _drop.Width, Brush.Stroke(_drop.Colour, 2 * _outline.Width), _drop.Colour, alpha, false);
            layout.Draw(canvas, _drop.Width, Brush.Fill(_drop.Colour), _drop.Colour, alpha, false);
        }
        if (_outline.Width > 0) layout.Draw(canvas, 0, Brush.Stroke(_outline.Colour, 2 * _outline.Width), _outline.Colour, alpha, false);
        layout.Draw(canvas, 0, Brush.Fill(ink), ink, alpha, true);
        if (turned) canvas.Restore();
    }

    private TextLayout Laid(Vector2 size)
    {
        var frame = FrameFor(size);
        if (_layout is not null && _frame == frame) return _layout;
        _layout?.Dispose();
        _frame = frame;
        return _layout = new(Shaped, frame);
    }

    private TextFrame FrameFor(Vector2 size) => new(size.X, size.Y)
    {
        Size = _size, Align = Node.Mirrored ? Mirrored(_align) : _align, Vertical = _vertical, LineHeight = _lineHeight, Spacing = _spacing,
        Wrap = _wrap, MaxLines = _maxLines, Shrink = _shrink, Arc = _arc,
    };

    // In a mirrored parent the sides that the view names are exchanged, and every text starts at the right.
    private static Align Mirrored(Align align) => align switch
    {
        Align.Left or Align.Start => Align.Right,
        Align.Right or Align.End => Align.Left,
        _ => align,
    };

    private void Reshape()
    {
        _shaped = null;
        _layout?.Dispose();
        _layout = null;
        _measured = default;
        Changed();
    }

    // What was laid out belongs to the original.
    protected override void OnCopied() => _layout = null;

    protected override void OnDestroy()
    {
        _layout?.Dispose();
        _layout = null;
    }
}

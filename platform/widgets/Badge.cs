using SkiaSharp;

namespace Lumo;

/// <summary>A small round sign on a corner: a number, a tick or a plus. It is as wide as its number; drawn for a height of 40.</summary>
public class Badge : Layout
{
    private readonly Label _label;
    private readonly string? _icon;
    private readonly Fill _fill;
    private readonly SKColor _ink;

    private Badge(Fill fill, SKColor ink, string text, string? icon, Label? label = null)
    {
        (_fill, _ink, _icon) = (fill, ink, icon);
        _label = label ?? new();
        _label.Style = new(24, true, ink);
        _label.Wrap = false;
        _label.Text = text;
    }

    /// <summary>Something new waits.</summary>
    /// <param name="label">The element that will show it; none: one of its own.</param>
    public static Badge News(string text, Label? label = null) => new(Look.News, Look.White, text, null, label);

    /// <summary>How many there are.</summary>
    /// <param name="label">The element that will show it; none: one of its own.</param>
    public static Badge Count(string text, Label? label = null) => new(Look.Set.Header, Look.White, text, null, label);

    public static Badge Done() => new(Look.Done, Look.White, "", "check");

    /// <summary>More can be bought.</summary>
    public static Badge Buy() => new(Look.Honey, Look.HoneyInk, "", "plus");

    public string Text { get => _label.Text; set => _label.Text = value; }

    protected override void OnBuild()
    {
        Node.Add(new Shape(new Surface(_fill) { Rim = new(Look.Paper.Fill.Top, 4) }, Shape.Pill));
        if (_icon is null) Node.Add(new Node("Text", Rect.Fill) { _label });
        else Node.Add(new Node("Icon", Rect.Fill.Inset(7)) { new LineIcon(_icon, _ink) { Weight = 4 } });
    }

    protected internal override void Arrange()
    {
        var height = Node.Size.Y;
        _label.Size = MathF.Round(height * 0.6f);
        if (_icon is null) Node.Size = new(Math.Max(height, MathF.Ceiling(_label.Measure().X) + height / 2), height);
    }
}

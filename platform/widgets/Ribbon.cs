/*
 * Draws the tails and folds itself in Draw and leaves the front and its text to child elements
 * made in OnBuild. Tails and folds take their colours from _face and the palette at each drawing,
 * while their outlines are kept until the width changes. Vertical measures are fixed numbers, so
 * just the width stretches the shape.
 */
using SkiaSharp;

namespace Lumo;

/// <summary>A ribbon with folded ends and a text on its front; drawn for 640 × 100.</summary>
public class Ribbon : Visual
{
    private const float FrontInset = 78;
    private const float TailWidth = 110;

    private readonly Label _label;
    private readonly Shape _front = new();
    private SKColor _face = Look.Set.Tile;
    private (SKPath Tails, SKPath Folds)? _paths;
    private float _width;

    public Ribbon(string text = "") => _label = new(new(40, true, Look.White), text) { MaxLines = 1 };

    /// <summary>The colour of its front; the tails are a darker one.</summary>
    public SKColor Face
    {
        get => _face;
        set
        {
            _face = value;
            _front.Take(new Surface(Fill.Lit(value)) { Outline = new(Look.White.Faded(0.25f), 2.5f) });
        }
    }

    public string Text { get => _label.Text; set => _label.Text = value; }

    /// <summary>The text's own element.</summary>
    public Label Label => _label;

    protected override void OnBuild()
    {
        // The field's starting value has not gone through the setter, so this hands the colour to
        // _front.
        Face = _face;
        _front.Radius = 14;
        // Leaves 78 free at each side: at 640 × 100 the front is 484 wide and reaches from 10 to
        // 84 below the top, where the folds begin.
        Node.Add(new Node("Front", new(new(0, 1), new(1, 1), new(0.5f, 1), new(0, -10), new(-2 * FrontInset, 74)))
        {
            _front,
            new Node("Text", Rect.Fill.Inset(16)) { _label },
        });
    }

    protected internal override void Draw(SKCanvas canvas, float width, float height, float alpha)
    {
        if (_paths is null || _width != width) _paths = Cut(_width = width);
        canvas.DrawPath(_paths.Value.Tails, Brush.Fill(_face.Mix(Look.Set.Bottom, 0.45f), alpha));
        canvas.DrawPath(_paths.Value.Folds, Brush.Fill(Look.Set.Bottom, alpha));
    }

    private static (SKPath Tails, SKPath Folds) Cut(float width)
    {
        using var tails = new SKPathBuilder();
        using var folds = new SKPathBuilder();
        foreach (var side in (ReadOnlySpan<int>)[1, -1])
        {
            // Measures from the left edge for side 1 and from the right for -1, so one set of
            // numbers cuts both ends: at width 640, 26 becomes 614.
            float X(float x) => side > 0 ? x : width - x;
            tails.AddPoly([new(X(0), 30), new(X(TailWidth), 30), new(X(TailWidth), 96), new(X(0), 96), new(X(26), 63)], true);
            folds.AddPoly([new(X(FrontInset), 84), new(X(TailWidth), 96), new(X(TailWidth), 84)], true);
        }
        return (tails.Detach(), folds.Detach());
    }
}

/*
 * Builds one picture twice from the same coordinates, so that the cost of a widget tree can be
 * held against plain drawing. The constructor walks the layout once, and for each item adds a node
 * to the tree and records matching closures in a list. Blurred images, gradients and text blobs
 * are made at that time, so a replay only issues draw calls. The list is replayed in the order it
 * was filled, which is also the order from back to front. The closures share one paint, so each
 * sets its own colour before it draws.
 */
using Lumo;
using SkiaSharp;

/// <summary>
/// A picture like a level's (60 tiles with letters, 6 cards, a wheel with 7 letters, 12 texts), once as a tree of widgets
/// and once as the fewest Skia calls that draw the same.
/// </summary>
public sealed class LevelScene
{
    private const string Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZ";
    private const float Cell = 70;
    private const float Side = 64;

    private readonly List<Action<SKCanvas>> _calls = [];
    private readonly SKPaint _paint = new() { IsAntialias = true };
    private readonly SKPaint _shade = new();

    public Node Tree { get; } = new("Level", Rect.Fill);

    /// <summary>One of its tiles, to move.</summary>
    public Node Tile { get; private set; } = null!;

    public LevelScene()
    {
        var sky = new Fill(Look.Set.Top, Look.Set.Bottom);
        Tree.Add(new Shape(sky));
        Bare(new SKRect(0, 0, Rect.Design.X, Rect.Design.Y), 0, new Surface(sky));
        // Ten columns and six rows: tile 13 is in column 3 of row 1, at x = 25 + 210 = 235 and y =
        // 290 + 70 = 360. Letters start again at A after 26 tiles.
        for (var i = 0; i < 60; i++)
        {
            var (x, y) = (25 + i % 10 * Cell, 290 + i / 10 * Cell);
            var letter = Letters[i % 26].ToString();
            // Tile is overwritten on each turn, so the last tile, at 655, 640, is the one that
            // stays.
            Tree.Add(Tile = new Node("Tile", Rect.At(x, y, Side, Side)) { new Tile(TileState.Found, letter) });
            // Layout runs before the face and the label's size are read, because the bare copy
            // takes both from the widget.
            Layout.Now(Tile);
            var face = Tile.Get<Shape>()!;
            Bare(new SKRect(x, y, x + Side, y + Side), face.Radius, new(face.Fill) { Highlight = face.Highlight, Lip = face.Lip, Shadow = face.Shadow });
            BareText(letter, x + Side / 2, y + Side / 2, Tile.GetInChildren<Label>()!.Size, Look.White);
        }
        for (var i = 0; i < 6; i++)
        {
            var (x, y) = (30 + i % 3 * 235, 20 + i / 3 * 130);
            Tree.Add(new Node("Card", Rect.At(x, y, 220, 110)) { new Shape(Look.Paper, Look.CardRadius) });
            Bare(new SKRect(x, y, x + 220, y + 110), Look.CardRadius, Look.Paper);
        }
        var wheel = new Surface(Look.Set.Wheel) { Lip = new(Look.PaperLip, 8), Shadow = new(26, 44, -4) };
        Tree.Add(new Node("Wheel", Rect.At(139, 802, 472, 472)) { new Shape(wheel, Shape.Pill) });
        // The same square given by its edges: 139 + 472 = 611 and 802 + 472 = 1274. Half of 472 as
        // the radius makes it a circle.
        Bare(new SKRect(139, 802, 611, 1274), 236, wheel);
        for (var i = 0; i < 7; i++)
        {
            // Sine for x and minus cosine for y put letter 0 at the top, at 375, 868, and the
            // others clockwise around the wheel's centre.
            var (sin, cos) = MathF.SinCos(i * MathF.Tau / 7);
            var (x, y) = (375 + 170 * sin, 1038 - 170 * cos);
            Tree.Add(new Node("Letter", Rect.At(x - 40, y - 40, 80, 80)) { new Label(new(76, true, Look.Set.Letter), Letters[i].ToString()) });
            BareText(Letters[i].ToString(), x, y, 76, Look.Set.Letter);
        }
        for (var i = 0; i < 12; i++)
        {
            var (x, y) = (30 + i % 3 * 235, 30 + i / 3 * 45);
            Tree.Add(new Node("Text", Rect.At(x, y, 220, 40)) { new Label(Look.Small, "Kind of power " + i) });
            BareText("Kind of power " + i, x + 110, y + 20, 26, Look.SecondInk, "Rubik-500");
        }
    }

    public void DrawBare(SKCanvas canvas)
    {
        canvas.Save();
        canvas.Scale(Stage.PixelScale);
        foreach (var call in _calls) call(canvas);
        canvas.Restore();
    }

    private void Bare(SKRect rect, float radius, Surface surface)
    {
        // Shadow, lip, fill and highlight are recorded in this order, since each later one covers
        // part of those before it.
        if (surface.Shadow is { } shadow)
        {
            var image = BlurredCorner(radius + shadow.Spread, shadow.Blur, rect.Width, shadow.Colour ?? Look.Set.Shade, out var reach);
            var target = new SKRect(rect.Left - shadow.Spread - reach, rect.Top - shadow.Spread - reach + shadow.Down,
                rect.Right + shadow.Spread + reach, rect.Bottom + shadow.Spread + reach + shadow.Down);
            // Only this one middle pixel is stretched, so the blurred corners keep their size
            // however large the target is.
            var middle = SKRectI.Create(image.Width / 2, image.Height / 2, 1, 1);
            _calls.Add(canvas => canvas.DrawImageNinePatch(image, middle, target, SKFilterMode.Linear, _shade));
        }
        // The lip is the whole shape moved down; the fill then hides all but a strip at the
        // bottom.
        if (surface.Lip.Width > 0)
            _calls.Add(canvas =>
            {
                _paint.Color = surface.Lip.Colour;
                canvas.DrawRoundRect(rect.Left, rect.Top + surface.Lip.Width, rect.Width, rect.Height, radius, radius, _paint);
            });
        var shader = surface.Fill.Top == surface.Fill.Bottom ? null
            : SKShader.CreateLinearGradient(new(0, rect.Top), new(0, rect.Bottom), [surface.Fill.Top, surface.Fill.Bottom], SKShaderTileMode.Clamp);
        _calls.Add(canvas =>
        {
            _paint.Color = surface.Fill.Top;
            _paint.Shader = shader;
            _paint.IsDither = rect.Height > 150;
            canvas.DrawRoundRect(rect, radius, radius, _paint);
            // The lip, highlight and text closures set only a colour, so a gradient left here
            // would paint over it.
            _paint.Shader = null;
        });
        if (surface.Highlight.Width == 0) return;
        var outer = new SKRoundRect(rect, radius);
        var inner = new SKRoundRect(new SKRect(rect.Left, rect.Top + surface.Highlight.Width, rect.Right, rect.Bottom), radius);
        _calls.Add(canvas =>
        {
            _paint.Color = surface.Highlight.Colour;
            canvas.DrawRoundRectDifference(outer, inner, _paint);
        });
    }

    private static SKImage BlurredCorner(float radius, float blur, float width, SKColor colour, out float reach)
    {
        reach = blur * 0.75f;
        // Room for two corners with their blur, but no wider than the shape, plus a margin for the
        // blur outside. Radius 10 and blur 20 give reach 15 and side 50 + 30 = 80.
        var side = (int)(Math.Min(width, 2 * (radius + reach)) + 2 * reach);
        using var surface = SKSurface.Create(new SKImageInfo(side, side));
        using var filter = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, blur / 2);
        using var paint = new SKPaint { MaskFilter = filter, Color = colour };
        surface.Canvas.DrawRoundRect(reach, reach, side - 2 * reach, side - 2 * reach, radius, radius, paint);
        return surface.Snapshot();
    }

    private void BareText(string text, float x, float y, float size, SKColor colour, string face = "Rubik-700")
    {
        using var font = new SKFont(SKTypeface.FromFile(Resource.File("fonts/" + face)), size) { Subpixel = true, Hinting = SKFontHinting.None };
        var blob = SKTextBlob.Create(text, font)!;
        // The text is centred on x; its baseline lies 0.35 of the size below y, which is 26.6 for
        // size 76.
        var left = x - font.MeasureText(text) / 2;
        _calls.Add(canvas =>
        {
            _paint.Color = colour;
            canvas.DrawText(blob, left, y + 0.35f * size, _paint);
        });
    }
}

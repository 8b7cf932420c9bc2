/*
 * Turns a shaped text and a frame into lines and drawable blobs, all within the constructor. Fit
 * breaks the pieces into rows at smaller and smaller sizes until they fit, Balance may even them
 * out, and Place then makes the lines and glyph runs from the rows that were left. Each Break
 * overwrites the size, the rows and the height together, so widths hold only for the latest one.
 * Place and SpanOf both go through Walk and LetterOffset, so that carets stand where the glyphs
 * are drawn. The owner must dispose it, since it holds native blobs.
 */
using System.Numerics;
using SkiaSharp;

namespace Lumo;

/// <summary>A shaped text in its place: its size, its lines and the glyphs ready to draw.</summary>
internal sealed class TextLayout : IDisposable
{
    // Capitals are 0.7 of the size high: their middle lies this far above the letters' feet.
    private const float CapitalMiddle = 0.35f;

    /// <summary>The pieces of a line: from the first to the one after the last that is seen.</summary>
    private readonly record struct Row(int From, int To, float Width, float Tallest);

    private readonly ShapedText _text;
    private readonly TextFrame _frame;
    private readonly List<Row> _rows = [];
    /// <summary>
    /// One blob for each colour in the text; null stands for the colour that Draw is given.
    /// </summary>
    private readonly List<(SKTextBlob Blob, SKColor? Colour)> _blobs = [];

    public TextLayout(ShapedText text, TextFrame frame)
    {
        _text = text;
        _frame = frame;
        // Must come before Place, which reads the rows, size and height that Fit leaves behind.
        Size = Fit();
        Place();
        // Break adds at least one row even for an empty text, so Max has something to look at. A
        // bend adds room by the square of the width: 200 wide at radius 500 gives 20.
        var wide = _rows.Max(static row => row.Width);
        // Wherever the lines stand: at most all that has no room is on one side.
        Overhang = Math.Max(0, Math.Max(wide - frame.Width, Height - frame.Height)) + Size * 0.5f + (frame.Arc == 0 ? 0 : wide * wide / (4 * Math.Abs(frame.Arc)));
    }

    /// <summary>The chosen size of the letters.</summary>
    public float Size { get; }

    public List<TextLine> Lines { get; } = [];

    public float Height { get; private set; }

    /// <summary>How far its letters may stand out of its rectangle, with all their tails and marks.</summary>
    public float Overhang { get; }

    /// <summary>The width of the widest line and the height of all.</summary>
    public static Vector2 Measure(ShapedText text, TextFrame frame)
    {
        // With a share of 1, Fit stops after its first try, and an alignment other than centred
        // keeps Balance from narrowing the lines.
        using var layout = new TextLayout(text, frame with { Shrink = 1, Align = Align.Left, Arc = 0 });
        return new(layout._rows.Max(static row => row.Width), layout.Height);
    }

    public void Draw(SKCanvas canvas, float down, SKPaint paint, SKColor colour, float alpha, bool ownColours)
    {
        foreach (var (blob, own) in _blobs)
        {
            // Outline and shadow passes give false here, so that colours set by tags show only in
            // the letters themselves.
            paint.Color = (ownColours ? own ?? colour : colour).Faded(alpha);
            canvas.DrawText(blob, 0, down, paint);
        }
    }

    /// <summary>From where to where a character reaches; nothing for one that is not seen.</summary>
    public (float Left, float Right)? SpanOf(int character)
    {
        (float Left, float Right)? span = null;
        // Rows and lines run in parallel: Place adds one line for each row, in the same order.
        for (var row = 0; row < _rows.Count; row++)
            Walk(_rows[row], Lines[row].Left, (piece, x, scale) =>
            {
                if (character < piece.Start || character >= piece.End) return;
                // A ligature's letters share its glyph, a letter's marks lie on it.
                var owner = piece.Characters.Where(start => start <= character).DefaultIfEmpty(piece.Start).Max();
                // If characters 3 and 4 form a ligature, its glyph carries 3; asking for 4 finds
                // owner 3 and gives the span of the whole glyph.
                for (var i = 0; i < piece.Glyphs.Length; i++)
                {
                    if (piece.Characters[i] != owner || piece.Advances[i] == 0) continue;
                    var left = x + piece.Places[i].X * scale + LetterOffset(piece, i, scale);
                    span = (Math.Min(left, span?.Left ?? left), Math.Max(left + piece.Advances[i] * scale, span?.Right ?? 0));
                }
            });
        return span;
    }

    // ---- size and line breaks ----------------------------------------------------------------------------------

    private float Fit()
    {
        var least = _frame.Size * _frame.Shrink;
        // Size 40 with a share of 0.7 tries 40, 39 and so on down to 28. The smallest size is
        // taken even if the text still does not fit.
        for (var size = _frame.Size; ; size = Math.Max(least, size - 1))
        {
            Break(size, _frame.Width);
            if (size <= least || Fits()) break;
        }
        var chosen = _size;
        Balance(chosen);
        return chosen;
    }

    /// <summary>
    /// The size for which the rows are measured now. ScaleOf and WidthOf read it, so Break sets it
    /// before anything else.
    /// </summary>
    private float _size;

    /// <summary>
    /// A single line may be taller than the frame; height counts only from two lines on. Half a
    /// unit of excess is let pass.
    /// </summary>
    private bool Fits()
    {
        if (_rows.Count > _frame.MaxLines) return false;
        if (_rows.Count > 1 && Height > _frame.Height + 0.5f) return false;
        foreach (var row in _rows)
            if (row.Width > _frame.Width + 0.5f) return false;
        return true;
    }

    // Centred lines of a paragraph look best when they are about equally long.
    private void Balance(float size)
    {
        var count = _rows.Count;
        if (count < 2 || _frame.Align != Align.Centre || _text.Text.Contains('\n')) return;
        // Halves the range in search of the narrowest width that needs no more lines than before.
        // A width of 400 starts with 300 and ends after six tries, when the range is 3.125.
        var (narrow, wide) = (_frame.Width / 2, _frame.Width);
        while (wide - narrow > 4)
        {
            var middle = (narrow + wide) / 2;
            Break(size, middle);
            // A word too long for the width cannot be broken and adds no line, so the row widths
            // must be checked as well as their count.
            if (_rows.Count > count || _rows.Exists(row => row.Width > middle)) narrow = middle;
            else wide = middle;
        }
        // The last try may have failed, so the rows are made again at the narrowest width that
        // held, or at the full width if none did.
        Break(size, wide);
    }

    /// <summary>
    /// Fills each line with as many pieces as it takes. Here start is the line's first piece,
    /// mayBreak the piece that could begin the next line or -1, and x the width so far.
    /// </summary>
    private void Break(float size, float width)
    {
        _size = size;
        _rows.Clear();
        var pieces = _text.Pieces;
        var (start, mayBreak, x) = (0, -1, 0f);
        for (var i = 0; i < pieces.Count; i++)
        {
            var piece = pieces[i];
            if (piece.EndsLine)
            {
                // The line feed itself belongs to no row. Two in a row give an empty row, and one
                // at the end leaves an empty last row.
                AddRow(start, i);
                (start, mayBreak, x) = (i + 1, -1, 0);
                continue;
            }
            var own = WidthOf(piece);
            // With width 100, a word of 60, a space of 10 and a word of 50 reach 120, so the
            // second word moves down. Without an earlier place to break, the piece stays and
            // sticks out.
            if (_frame.Wrap && !piece.Space && x + own - _frame.Spacing > width && mayBreak > start)
            {
                AddRow(start, mayBreak);
                start = mayBreak;
                mayBreak = -1;
                x = 0;
                // A word cut by a change of style or direction may already have parts before this
                // piece; they move down with it and count towards the new line.
                for (var j = start; j < i; j++) x += WidthOf(pieces[j]);
            }
            x += own;
            if (piece.Breaks) mayBreak = i + 1;
        }
        AddRow(start, pieces.Count);
        Height = _rows.Sum(row => row.Tallest * _frame.LineHeight);
    }

    private void AddRow(int from, int to)
    {
        var pieces = _text.Pieces;
        // Spaces at a line's end are not seen, except by who types them.
        while (_frame.Wrap && to > from && pieces[to - 1].Space) to--;
        // Starting from the label's size keeps the height of an empty line, and of one whose tags
        // only make letters smaller.
        var (width, tallest) = (0f, _size);
        for (var i = from; i < to; i++)
        {
            width += WidthOf(pieces[i]);
            tallest = Math.Max(tallest, ScaleOf(pieces[i]));
        }
        if (to > from && !pieces[to - 1].Joined) width -= _frame.Spacing;
        _rows.Add(new(from, to, width, tallest));
    }

    // Sizes that a text sets for a part of it shrink with the rest.
    private float ScaleOf(Piece piece) => piece.Style.Size switch
    {
        0 => _size,
        < 0 => _size * -piece.Style.Size,
        _ => piece.Style.Size * _size / _frame.Size,
    };

    /// <summary>
    /// Gaps and fixed widths are given for the full size and shrink with it: a gap of 12 at size 40
    /// becomes 9 at size 30. Letter spacing is not scaled.
    /// </summary>
    private float WidthOf(Piece piece) =>
        piece.Style.Gap != 0 ? piece.Style.Gap * _size / _frame.Size
        : piece.Style.Mono != 0 ? piece.Letters * piece.Style.Mono * _size / _frame.Size
        : piece.Advance * ScaleOf(piece) + (piece.Joined ? 0 : piece.Letters * _frame.Spacing);

    // ---- places ------------------------------------------------------------------------------------------------

    private void Place()
    {
        // A blob is drawn with one paint, so glyphs are gathered by colour over all rows.
        var builders = new List<(SKColor? Colour, SKTextBlobBuilder Builder)>();
        var top = (_frame.Height - Height) * _frame.Vertical;
        foreach (var row in _rows)
        {
            var height = row.Tallest * _frame.LineHeight;
            // A row of size 40 with line height 1.25 is 50 high; its baseline lies 25 + 14 = 39
            // below its top, which puts the capitals in the middle.
            var baseline = top + height / 2 + row.Tallest * CapitalMiddle;
            top += height;
            var left = (_frame.Width - row.Width) * Share();
            var pieces = _text.Pieces;
            // The last row of an empty text, or of one that ends in a line feed, starts past the
            // last piece.
            var start = row.From < pieces.Count ? pieces[row.From].Start : _text.Text.Length;
            Lines.Add(new(start, row.To > row.From ? pieces[row.To - 1].End : start, left, row.Width, baseline));
            Walk(row, left, (piece, x, scale) => AddGlyphs(builders, piece, x, baseline, scale));
        }
        foreach (var (colour, builder) in builders)
        {
            if (builder.Build() is { } blob) _blobs.Add((blob, colour));
            builder.Dispose();
        }
    }

    /// <summary>
    /// The part of the free width that goes to the left of a line. The first paragraph's direction
    /// decides for all lines.
    /// </summary>
    private float Share() => _frame.Align switch
    {
        Align.Left => 0,
        Align.Right => 1,
        Align.Centre => 0.5f,
        Align.Start => _text.RunsLeft ? 1 : 0,
        _ => _text.RunsLeft ? 0 : 1,
    };

    /// <summary>Goes through a line's pieces from left to right.</summary>
    private void Walk(Row row, float left, Action<Piece, float, float> visit)
    {
        var count = row.To - row.From;
        if (count == 0) return;
        var order = new Piece[count];
        // Turning round works on a copy, because the shaped text must stay in reading order for
        // later breaks.
        _text.Pieces.CopyTo(row.From, order, 0, count);
        // From the deepest level outwards, every run of at least that level turns round.
        for (int level = order.Max(static piece => piece.Level); level > 0; level--)
            for (var i = 0; i < count; i++)
            {
                // Levels 0 1 2 1 for A B C D: level 2 turns C alone, level 1 turns B C D, and A D
                // C B is left.
                var end = i;
                while (end < count && order[end].Level >= level) end++;
                if (end > i) Array.Reverse(order, i, end - i);
                i = Math.Max(i, end);
            }
        foreach (var piece in order)
        {
            visit(piece, left, ScaleOf(piece));
            left += WidthOf(piece);
        }
    }

    private void AddGlyphs(List<(SKColor? Colour, SKTextBlobBuilder Builder)> builders, Piece piece, float x, float baseline, float scale)
    {
        var count = piece.Glyphs.Length;
        // Spaces take up width in Walk but add no glyphs to a blob.
        if (count == 0 || piece.Space) return;
        var index = builders.FindIndex(entry => entry.Colour == piece.Style.Colour);
        if (index < 0)
        {
            index = builders.Count;
            builders.Add((piece.Style.Colour, new SKTextBlobBuilder()));
        }
        var font = piece.Face.Drawn;
        // The font is shared by all that use this face, so its size is set anew for each run.
        font.Size = scale;
        if (_frame.Arc == 0)
        {
            var places = new SKPoint[count];
            for (var i = 0; i < count; i++)
                places[i] = new(x + piece.Places[i].X * scale + LetterOffset(piece, i, scale), baseline + piece.Places[i].Y * scale);
            builders[index].Builder.AddPositionedRun(piece.Glyphs, font, places);
            return;
        }
        var turned = new SKRotationScaleMatrix[count];
        for (var i = 0; i < count; i++)
        {
            var half = piece.Advances[i] * scale / 2;
            // The distance of the glyph's middle from the frame's middle becomes a length along
            // the circle: 100 at radius 500 is a turn of 0.2, about 10 lower. A negative radius
            // lifts the ends instead.
            var middle = x + piece.Places[i].X * scale + LetterOffset(piece, i, scale) + half - _frame.Width / 2;
            var (sin, cos) = MathF.SinCos(middle / _frame.Arc);
            var radius = _frame.Arc - piece.Places[i].Y * scale;
            // The matrix places the glyph's left foot, so half its width is taken back along the
            // turned direction.
            turned[i] = new(cos, sin, _frame.Width / 2 + radius * sin - half * cos, baseline + _frame.Arc - radius * cos - half * sin);
        }
        builders[index].Builder.AddRotationScaleRun(piece.Glyphs, font, turned);
    }

    /// <summary>How far letter spacing or a fixed width moves a glyph within its piece.</summary>
    private float LetterOffset(Piece piece, int glyph, float scale)
    {
        if (piece.Style.Mono == 0 && (_frame.Spacing == 0 || piece.Joined)) return 0;
        // Glyphs of the same character count as one letter, so marks move together with their
        // letter.
        var letter = 0;
        for (var i = 1; i <= glyph; i++)
            if (piece.Characters[i] != piece.Characters[i - 1]) letter++;
        if (piece.Style.Mono == 0) return letter * _frame.Spacing;
        var width = piece.Style.Mono * _size / _frame.Size;
        // Centres the glyph in its cell: the third letter, 12 wide in cells of 20, starts at 40 +
        // 4. Its shaped place is subtracted because the callers add it.
        return letter * width + (width - piece.Advances[glyph] * scale) / 2 - piece.Places[glyph].X * scale;
    }

    /// <summary>
    /// Emptying the list lets it be called twice; the lines can still be read afterwards, but Draw
    /// shows nothing.
    /// </summary>
    public void Dispose()
    {
        foreach (var (blob, _) in _blobs) blob.Dispose();
        _blobs.Clear();
    }
}

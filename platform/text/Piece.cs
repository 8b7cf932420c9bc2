using HarfBuzzSharp;
using SkiaSharp;

namespace Lumo;

/// <summary>A word, a part of one or the space between two, shaped: glyphs in reading order on screen, in shares of the font size.</summary>
internal sealed class Piece
{
    private static readonly HarfBuzzSharp.Buffer Buffer = new();

    public required int Start { get; init; }
    public required int End { get; init; }
    public required byte Level { get; init; }
    public required Markup.Style Style { get; init; }
    public required FontFace Face { get; init; }

    /// <summary>A line may end after it.</summary>
    public bool Breaks { get; init; }

    /// <summary>Seen only between others: it is left out at a line's end.</summary>
    public bool Space { get; init; }

    /// <summary>The line ends here whatever its width.</summary>
    public bool EndsLine { get; init; }

    /// <summary>Its letters hang together, so that nothing may be put between them.</summary>
    public bool Joined { get; private init; }

    public ushort[] Glyphs { get; private set; } = [];

    /// <summary>Where each glyph stands, y down.</summary>
    public SKPoint[] Places { get; private set; } = [];

    /// <summary>Which character each glyph belongs to.</summary>
    public int[] Characters { get; private set; } = [];

    public float[] Advances { get; private set; } = [];

    public float Advance { get; private set; }

    /// <summary>Letters with a place of their own, marks not counted.</summary>
    public int Letters { get; private set; }

    public static Piece Shape(string text, int start, int end, byte level, Markup.Style style, FontFace face, bool space, bool breaks)
    {
        var piece = new Piece
        {
            Start = start, End = end, Level = level, Style = style, Face = face, Space = space, Breaks = breaks,
            EndsLine = text[start] == '\n',
            Joined = Bidi.IsArabic(text[start]),
        };
        if (!piece.EndsLine && text[start] != Markup.Gap) piece.Shape(text);
        return piece;
    }

    private void Shape(string text)
    {
        Buffer.ClearContents();
        Buffer.ContentType = ContentType.Unicode;
        // The whole text is given, so that letters know their neighbours in the next piece.
        Buffer.AddUtf16(text, Start, End - Start);
        Buffer.Direction = Level % 2 == 0 ? Direction.LeftToRight : Direction.RightToLeft;
        Buffer.GuessSegmentProperties();
        Face.Shaper.Shape(Buffer);
        var infos = Buffer.GetGlyphInfoSpan();
        var positions = Buffer.GetGlyphPositionSpan();
        (Glyphs, Places, Characters, Advances) = (new ushort[infos.Length], new SKPoint[infos.Length], new int[infos.Length], new float[infos.Length]);
        var x = 0f;
        for (var i = 0; i < infos.Length; i++)
        {
            Glyphs[i] = (ushort)infos[i].Codepoint;
            Characters[i] = (int)infos[i].Cluster;
            Places[i] = new((x + positions[i].XOffset) / FontFace.Em, -positions[i].YOffset / (float)FontFace.Em);
            Advances[i] = positions[i].XAdvance / (float)FontFace.Em;
            x += positions[i].XAdvance;
            if (i == 0 || Characters[i] != Characters[i - 1]) Letters++;
        }
        Advance = x / FontFace.Em;
    }
}

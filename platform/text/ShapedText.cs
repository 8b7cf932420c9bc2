namespace Lumo;

/// <summary>A text cut into shaped pieces, in the order in which it is read. It does not depend on any width or size.</summary>
internal sealed class ShapedText
{
    public string Text { get; }

    /// <summary>The first paragraph runs from right to left.</summary>
    public bool RunsLeft { get; }

    public List<Piece> Pieces { get; } = [];

    public ShapedText(string source, bool bold, bool markup)
    {
        List<(int Start, Markup.Style Style)> styles;
        (Text, styles) = markup ? Markup.Read(source, bold) : (source, [(0, new Markup.Style(bold, null, 0, 0, 0))]);
        var style = 0;
        for (var start = 0; start <= Text.Length;)
        {
            var end = Text.IndexOf('\n', start);
            if (end < 0) end = Text.Length;
            var paragraph = Text.AsSpan(start, end - start);
            var runsLeft = Bidi.RunsLeft(paragraph, Look.RightToLeft);
            if (start == 0) RunsLeft = runsLeft;
            Cut(start, end, Bidi.Levels(paragraph, runsLeft), styles, ref style);
            if (end < Text.Length) Pieces.Add(Piece.Shape(Text, end, end + 1, 0, styles[0].Style, FontFace.For("", false), true, true));
            start = end + 1;
        }
    }

    private void Cut(int start, int end, byte[] levels, List<(int Start, Markup.Style Style)> styles, ref int style)
    {
        for (var i = start; i < end;)
        {
            var space = IsSpace(Text[i]);
            var wordEnd = i + 1;
            while (wordEnd < end && IsSpace(Text[wordEnd]) == space && !(Breaks(Text[wordEnd - 1]) && !IsSpace(Text[wordEnd]))) wordEnd++;
            var word = Text.AsSpan(i, wordEnd - i);
            while (i < wordEnd)
            {
                while (style + 1 < styles.Count && styles[style + 1].Start <= i) style++;
                var next = style + 1 < styles.Count ? Math.Min(wordEnd, styles[style + 1].Start) : wordEnd;
                var stop = i + 1;
                while (stop < next && levels[stop - start] == levels[i - start]) stop++;
                var look = styles[style].Style;
                Pieces.Add(Piece.Shape(Text, i, stop, levels[i - start], look, FontFace.For(word, look.Bold), space, stop == wordEnd));
                i = stop;
            }
        }
    }

    private static bool IsSpace(char c) => c is ' ' or '\t' or '\u2009' or '\u200B' or '\r';

    // A line may end after a dash, and between any two letters of scripts without spaces.
    private static bool Breaks(char c) => c is '-' or '–' or '—' or (>= '\u3040' and <= '\u30FF') or (>= '\u4E00' and <= '\u9FFF');
}

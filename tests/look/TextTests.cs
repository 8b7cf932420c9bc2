/*
 * Checks text layout by building labels at size 40 and reading back the places, widths, lines and
 * pixels they report. Shown makes nearly all the labels, in a box of 2000 by 200 unless a test
 * needs a tighter one, so wrapping and shrinking stay out of tests that are about something else.
 * Layout results come from Measure, SpanOf and Lines. Where only the picture can tell, Pixels
 * draws a node alone and the bytes are compared.
 */
using Lumo;
using SkiaSharp;
using Xunit;

namespace Tests.Look;

/// <summary>Texts read in the right order, fit their place and stay readable in a mirrored parent.</summary>
public class TextTests
{
    /// <summary>
    /// The label gets its settings before it joins a node. The node isn't returned, but tests reach
    /// it through label.Node.
    /// </summary>
    private static Label Shown(string text, float width = 2000, float height = 200, Action<Label>? set = null)
    {
        var label = new Label(Lumo.Look.Body.At(40), text);
        set?.Invoke(label);
        _ = new Node("Text", Rect.Centre(width, height)) { label };
        return label;
    }

    /// <summary>
    /// The first string is in the order of typing, the second as seen from left to right. Digits
    /// keep their own direction inside right-to-left words. Brackets are listed as the text's own
    /// characters, so a pair in a right-to-left sentence reads ")Lumo 5(" here.
    /// </summary>
    [Theory]
    [InlineData("abc def", "abc def")]
    [InlineData("אבג", "גבא")]
    [InlineData("אבג 128", "128 גבא")]
    [InlineData("אבג 1,240 דה", "הד 1,240 גבא")]
    [InlineData("אבג (Lumo 5) דה.", ".הד )Lumo 5( גבא")]
    [InlineData("Lumo אבג 12:45!", "Lumo 12:45 גבא!")]
    [InlineData("خصم 50% الآن", "نآلا %50 مصخ")]
    [InlineData("אב $6.00 גד", "דג $6.00 בא")]
    [InlineData("ab-אב", "ab-בא")]
    [InlineData("אב-5", "5-בא")]
    [InlineData("[אב] ab", "ab ]בא[")]
    [InlineData("+25", "+25")]
    public void Characters_stand_in_reading_order(string text, string seen)
    {
        var label = Shown(text);
        // Left plus Right is twice a letter's middle, which sorts just as the middle would: a span
        // from 10 to 30 counts as 40. Characters without a span drop out.
        var order = Enumerable.Range(0, text.Length)
            .Select(index => (text[index], Span: label.SpanOf(index)))
            .Where(entry => entry.Span is not null)
            .OrderBy(entry => entry.Span!.Value.Left + entry.Span.Value.Right);
        // A ligature's two letters share one place; their order there says nothing.
        var line = string.Concat(order.Select(entry => entry.Item1));
        Assert.Equal(seen.Replace("آل", "لآ"), line.Replace("آل", "لآ"));
    }

    [Fact]
    public void Arabic_letters_join_and_take_no_spacing()
    {
        // Unjoined letters would be exactly three times as wide as a single one.
        Assert.NotEqual(3 * Shown("ه").Measure().X, Shown("ههه").Measure().X, 1f);
        Assert.Equal(Shown("ححح").Measure().X, Shown("ححح", set: label => label.Spacing = 10).Measure().X);
        // Three letters have two gaps of 10, hence 20; nothing is added after the last one.
        Assert.Equal(Shown("abc").Measure().X + 20, Shown("abc", set: label => label.Spacing = 10).Measure().X, 0.01);
    }

    [Fact]
    public void A_text_first_shrinks_and_then_wraps()
    {
        var natural = Shown("Keep playing").Measure().X;
        // At a height of 50 a second line has no room, so the size must fall to about 0.8 * 40 =
        // 32.
        var label = Shown("Keep playing", natural * 0.8f, 50);
        Assert.Single(label.Lines);
        Assert.InRange(label.FittedSize, 30, 32);
        Assert.True(label.Lines[0].Width <= natural * 0.8f);

        // With room for two lines the text wraps at its full size instead. The space at the break
        // belongs to neither line: they are 0..4 and 5..12.
        label = Shown("Keep playing", natural * 0.8f, 100);
        Assert.Equal(["Keep", "playing"], label.Lines.Select(line => label.Text[line.Start..line.End]));
        Assert.Equal(40, label.FittedSize);

        // Fitting half the width would take a size of about 20, but shrinking ends at 28 and the
        // label reports that it overflows.
        label = Shown("Keep playing", natural * 0.5f, 50);
        Assert.Equal(28, label.FittedSize);
        Assert.True(label.Overflows);
    }

    [Fact]
    public void Lines_of_a_paragraph_are_about_equally_long()
    {
        var label = Shown("The words you have found stay on the board until you return.", 700, 200);
        Assert.Equal(2, label.Lines.Count);
        // The bounds mirror each other, as 1 / 0.8 = 1.25, so either line may be the longer one.
        Assert.InRange(label.Lines[0].Width / label.Lines[1].Width, 0.8, 1.25);
    }

    [Fact]
    public void Sides_follow_the_paragraph_and_the_mirror()
    {
        // Left is in the label's own coordinates. In a box 2000 wide, 0 means its left side and
        // more than 1000 its right half. Under a mirror the label's own right side is what is seen
        // on the left, so the expected values swap.
        float Left(string text, Align align, bool mirrored)
        {
            var label = Shown(text, set: label => label.Align = align);
            if (mirrored) _ = new Node("Mirror") { label.Node }.With(static mirror => mirror.Scale = new(-1, 1));
            return label.Lines[0].Left;
        }
        Assert.Equal(0, Left("abc", Align.Start, false));
        Assert.True(Left("אבג", Align.Start, false) > 1000);
        Assert.Equal(0, Left("אבג", Align.End, false));
        Assert.True(Left("abc", Align.Start, true) > 1000);
        Assert.True(Left("abc", Align.Left, true) > 1000);
        Assert.Equal(0, Left("abc", Align.Right, true));
    }

    [Theory]
    [InlineData("a<b>b</b>c", "abc")]
    [InlineData("a<color=#ff000080>b</color>c", "abc")]
    [InlineData("<size=45>a<b>b</size>c", "abc")]
    [InlineData("1 < 2 <3> <size=x>", "1 < 2 <3> <size=x>", false)]
    [InlineData("a<space=100>b", "a b", true, 100)]
    [InlineData("<mspace=50>1i</mspace>", "1i", true, 100, true)]
    public void Tags_are_obeyed_and_not_seen(string source, string text, bool tags = true, float width = 0, bool exact = false)
    {
        // Four ways to judge the width: exact, as two letters of 50 make 100; "ab" plus the given
        // space; close to the plain text, with leeway for bold or larger letters; or, for things
        // that only resemble tags, equal to the text with markup off.
        var measured = Shown(source).Measure().X;
        if (exact) Assert.Equal(width, measured, 0.01);
        else if (width > 0) Assert.Equal(Shown("ab").Measure().X + width, measured, 0.5);
        else if (tags) Assert.InRange(measured, Shown(text).Measure().X * 0.95f, Shown(text).Measure().X * 1.3f);
        else Assert.Equal(Shown(text, set: static label => label.Markup = false).Measure().X, measured, 0.01);
        Assert.Equal(source, Shown(source).Text);
    }

    [Fact]
    public void Every_script_has_its_letters()
    {
        foreach (var letters in new[] { "Words Ğİşßñçåőž", "Слова Їқң", "כלמות", "كلمات گپچ", "Λέξεις Əə", "0123456789€%…–„“”‘’×" })
            Assert.All(letters.Where(static c => c != ' '), c => Assert.True(Shown(c.ToString()).Measure().X > 0 && Has(c), $"{c} has no glyph"));
        static bool Has(char c) => !Same(Shown(c.ToString(), 60, 60), Shown("\uE0FF", 60, 60));
    }

    [Fact]
    public void A_mirrored_text_looks_the_same()
    {
        var mirror = new Node("Mirror", Rect.Centre(300, 60)) { Shown("Level ב 7", 300, 60).Node };
        var plain = Pixels(mirror, 300, 60);
        mirror.Scale = new(-1, 1);
        Assert.Equal(plain, Pixels(mirror, 300, 60));
        // Two empty pictures would be equal too, so something must have been drawn.
        Assert.Contains(plain, static pixel => pixel != 0);
    }

    private static bool Same(Label a, Label b) => Pixels(a.Node, 60, 60).SequenceEqual(Pixels(b.Node, 60, 60));

    private static byte[] Pixels(Node node, int width, int height)
    {
        using var surface = SKSurface.Create(new SKImageInfo(width, height, SKColorType.Alpha8));
        Stage.DrawAlone(surface.Canvas, node);
        using var image = surface.Snapshot();
        using var pixels = image.PeekPixels();
        // The span points into the image's memory, so it is copied before the image is disposed.
        return pixels.GetPixelSpan().ToArray();
    }
}

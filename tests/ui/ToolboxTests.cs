/*
 * Pins down the results of the small helpers in BrioUtils, ColorUtils, Dice, Pool and the screen
 * scripts, mostly as pairs of input and expected output. Helpers that depend on the stored
 * language, the device, the screen or nodes run inside FreshRun.Of, while the purely calculating
 * ones are called directly. Examples with several values of different types are packed into a
 * string and taken apart again in the method that runs.
 */
using System.Globalization;
using System.Numerics;
using Lumo;
using SkiaSharp;
using Xunit;

/// <summary>The toolbox: texts, numbers, colours and chance.</summary>
public class ToolboxTests
{
    [Fact]
    public void A_message_is_measured_in_a_labels_letters() => FreshRun.Of(MessageLength);

    private static void MessageLength()
    {
        var label = new Label(Look.Title, "Harbour");
        _ = new Node("Text") { label };
        // The measured width is cut to a whole number, not rounded.
        Assert.Equal((int)label.Measure().X, BrioUtils.CalculateLengthOfMessage("Harbour", label));
        // Two of the seven letters must take less than half the width, which fails if the label's
        // own text is measured instead of the message.
        Assert.InRange(BrioUtils.CalculateLengthOfMessage("Ha", label), 1, label.Measure().X / 2);
    }

    [Fact]
    public void Letters_are_set_apart_but_never_tags() => FreshRun.Of(Spaces);

    private static void Spaces()
    {
        // The gaps are no-break spaces, shown here as underscores. Tags are copied whole, and only
        // the last character of the string goes without a gap: in "A<b>B</b>" that is the closing
        // bracket, so B still gets one.
        PlayerPrefsManager.SetLang("English");
        foreach (var (text, spaced) in new[] { ("", ""), ("A", "A"), ("ABC", "A_B_C"), ("<b>AB</b>C", "<b>A_B_</b>C"), ("A<b>B</b>", "A_<b>B_</b>") })
            Assert.Equal(spaced, BrioUtils.AddSpaces(text).Replace('\u00A0', '_'));
        // Called on the string itself, AddSpaces gives 6 characters for ABC, where
        // BrioUtils.AddSpaces gives 5. The two cannot stand in for each other.
        Assert.Equal(6, "ABC".AddSpaces().Length);
        Assert.Equal("12345678901234567890", BrioUtils.PutNoWidthSpaces("12345678901234567890"));
        PlayerPrefsManager.SetLang("Arabic");
        // Arabic letters join, so a word must stay without gaps.
        Assert.Equal("كلمة", BrioUtils.AddSpaces("كلمة"));
    }

    [Theory]
    // An underscore stands for a space that was put in.
    [InlineData("abcdefghijklmnopqrstuvwxy", "abcdefghijk_lmnopqrst_uvwxy")]
    [InlineData("abcdefghij%lmn", "abcdefghij%lmn")]
    [InlineData("abc<color=#ffffff>defg", "abc<color=#ffffff>def_g")]
    [InlineData("abcdefghijklmnopqrstuvwxyz</b>ABC", "abcdefghijk_lmnopqrst_uvwxyz</b>_ABC")]
    public void Texts_without_spaces_get_places_to_break(string text, string broken) => FreshRun.Of(Breaks, text, broken);

    private static void Breaks(string text, string broken)
    {
        PlayerPrefsManager.SetLang("Japanase");
        // The places are counted in the result, from 0 and with the spaces already put in: k has
        // index 10 and t has index 20, and a space follows each. Tags count but are not split, so
        // in the third example f has index 20 and gets the space. A percent sign at index 10 gets
        // none.
        Assert.Equal(broken.Replace('_', ' '), BrioUtils.PutNoWidthSpaces(text));
    }

    [Fact]
    public void Capitals_follow_the_language() => FreshRun.Of(Capitals);

    private static void Capitals()
    {
        LanguageSelectScript.languages = [new() { id = "XX", name = "Turkish" }, new() { id = "TR", name = "Turkish" }, new() { id = "??", name = "Odd" }];
        Assert.Equal("İI", "iı".ToUpper(BrioUtils.GetCultureInfo("Turkish")));
        Assert.Equal("IIX", "iıx".ToUpper(BrioUtils.GetCultureInfo("Odd")));
        // A name asked for but not known gives "en", whereas an unknown stored language, as with
        // Klingon below, gives the culture of the device.
        Assert.Equal("en", BrioUtils.GetCultureInfo("None").Name);
        PlayerPrefsManager.SetLang("Azerbaijani");
        Assert.Equal("İ", "i".ToUpper(BrioUtils.GetCultureInfo()));
        Services.Device = new Desktop(new CultureInfo("de-CH"));
        PlayerPrefsManager.SetLang("Klingon");
        Assert.Equal("de-CH", BrioUtils.GetCultureInfo().Name);
    }

    [Theory]
    [InlineData(2, 5, 7, "2d 5h", "53:07")]
    [InlineData(0, 5, 7, "5h 7m", "05:07")]
    [InlineData(1, 0, 0, "0h 0m", "24:00")]
    public void Time_left_keeps_the_two_largest_parts(int days, int hours, int minutes, string text, string watch)
    {
        var time = new TimeSpan(days, hours, minutes, 0);
        Assert.Equal(text, BrioUtils.DateFormatter("%@d @%h #@m", time));
        Assert.Equal(text, BrioUtils.DateFormatterLong("%@d-@%h-#@m", time));
        // The watch has no days and adds them to the hours: 2 days and 5 hours are 53.
        Assert.Equal(watch, BrioUtils.DateFormatterNewTheme("", time));
    }

    [Fact]
    public void Numbers_and_links_are_written_plainly()
    {
        Assert.Equal(("1234567", "-5"), (BrioUtils.SeperateThausand(1234567), BrioUtils.SeperateThausand(-5)));
        // A space becomes %20 and not a plus, hex digits are small, and é is written as its two
        // UTF-8 bytes.
        Assert.Equal("a%20b%2bc%c3%a9%0a", BrioUtils.MyEscapeURL("a b+cé\n"));
        // Rounds up to the next multiple: 12 gives 15, while 15 and 0 are multiples already and
        // stay.
        Assert.Equal([15, 15, 0], new[] { 12, 15, 0 }.Select(static amount => BrioUtils.RoundIntegerToDecimalFactor(amount, 5)));
        // The results are multiples of the step within the range, not -25 plus steps. As chance
        // decides, 200 draws are looked at.
        Assert.All(Enumerable.Range(0, 200), static _ => Assert.Contains(BrioUtils.GetRandomByStep(-25, 0, 10), new[] { -20, -10, 0 }));
        // A step of zero gives 0, even though that lies outside 3 to 9, and does not divide by it.
        Assert.Equal(0, BrioUtils.GetRandomByStep(3, 9, 0));
    }

    [Fact]
    public void A_seed_gives_one_order_and_chance_goes_on()
    {
        int[] Order(int seed)
        {
            var list = Enumerable.Range(0, 20).ToList();
            BrioUtils.ShuffleList(list, seed);
            return [.. list];
        }
        Assert.Equal(Order(7), Order(7));
        Assert.NotEqual(Order(7), Order(8));
        // Sorted again, the list is complete: shuffling neither loses nor doubles an entry.
        Assert.Equal(Enumerable.Range(0, 20), Order(7).Order());
        // Nine equal draws in a row out of a thousand are practically impossible, so a match would
        // mean that shuffling with a seed had left chance repeating itself.
        Assert.NotEqual(Enumerable.Range(0, 9).Select(static _ => Dice.Range(0, 1000)), Enumerable.Range(0, 9).Select(static _ => Dice.Range(0, 1000)));
        var (one, other) = (new List<int>([1, 2, 3, 4, 5]), new List<int>([1, 2, 3, 4, 5]));
        one.Shuffle(new Random(42));
        other.Shuffle(new Random(42));
        Assert.Equal(one, other);
    }

    [Theory]
    [InlineData("FF000080", 0x80FF0000)]
    [InlineData("0a0B0c", 0xFF0A0B0C)]
    [InlineData("0a0B0cffee", 0xFF0A0B0C)]
    [InlineData("1234567", null)]
    [InlineData("12345", null)]
    [InlineData("#12345", null)]
    [InlineData("12 456", null)]
    [InlineData("", null)]
    public void Colours_are_read_or_refused(string hex, uint? colour)
    {
        var before = SKColors.Plum;
        // The text has its alpha last and SKColor has it first: FF000080 becomes 0x80FF0000. Six
        // digits mean full opacity, and digits after the eighth are ignored. With a second
        // argument, unreadable text gives that colour back; without one it throws.
        Assert.Equal(colour is { } value ? new SKColor(value) : before, BrioUtils.HexToColor(hex, before));
        if (colour is null) Assert.ThrowsAny<Exception>(() => BrioUtils.HexToColor(hex));
        else Assert.Equal(new SKColor(colour.Value), BrioUtils.HexToColor(hex));
    }

    [Fact]
    public void Colours_mix_in_whole_steps()
    {
        // Steps of a quarter, cut to whole numbers: 63.75 gives 63 and 127.5 gives 127. The end
        // colour itself is not among the four.
        Assert.Equal([0, 63, 127, 191], BrioUtils.GetGradient(SKColors.Black, SKColors.White, 4).Select(static colour => (int)colour.Red));
        // Doubling gives 100 for 50 and stops at 255 for 200, and alpha stays as it was.
        Assert.Equal(new SKColor(100, 255, 0, 9), BrioUtils.ChangeBrightness(new(50, 200, 0, 9), 2));
        // The hue goes back by 90 degrees each time and wraps below zero, so after 0 comes 270.
        Assert.Equal([0, 270, 180, 90], ColorUtils.GetTetradicColors(SKColors.Red).Select(Hue));
        Assert.Equal([300, 210, 120, 30], ColorUtils.GetTetradicColors(SKColors.Magenta).Select(Hue));

        using var picture = new SKBitmap(2, 1);
        picture.Pixels = [SKColors.White, SKColors.Black];
        using var sharp = SKImage.FromBitmap(picture);
        using var soft = SKBitmap.FromImage(BrioUtils.BlurImage(sharp));
        Assert.Equal([255, 128], soft.Pixels.Select(static colour => (int)colour.Red));

        static int Hue(SKColor colour) => (int)MathF.Round(ColorUtils.RGBtoHSV(colour).h);
    }

    [Theory]
    [InlineData(1080, 1920, ScreenType.STANDARD, 1, false)]
    [InlineData(1080, 2400, ScreenType.NARROW, 0.8f, true)]
    [InlineData(1536, 2048, ScreenType.WIDE, 1, false)]
    [InlineData(750, 1336, ScreenType.STANDARD, 0.998f, true)]
    [InlineData(751, 1336, ScreenType.STANDARD, 0.9993f, false)]
    public void Screens_have_their_kind(int width, int height, ScreenType type, float ratio, bool narrow) =>
        FreshRun.Of(ScreenKind, string.Create(CultureInfo.InvariantCulture, $"{width} {height} {type} {ratio} {narrow}"));

    private static void ScreenKind(string example)
    {
        var parts = example.Split(' ');
        var node = new Node("Content") { new StandardNarrowScreenScript() };
        Finger.Open(node);
        // Resized after opening, so the node's scale must follow the new size and not keep the
        // first one.
        Stage.Resize(int.Parse(parts[0]), int.Parse(parts[1]));
        var ratio = float.Parse(parts[3], CultureInfo.InvariantCulture);
        Assert.Equal((parts[2], parts[4]), ($"{StandardNarrowScreenScript.GetScreenType()}", $"{BrioUtils.IsNarrowScreen()}"));
        // The ratio is width by height divided by 9 by 16, at most 1: 1080 by 2400 gives 0.45 /
        // 0.5625 = 0.8. A width of 750 at 1336 gives 0.998 and counts as narrow, 751 gives 0.9993
        // and does not.
        Assert.Equal(ratio, NarrowScreenScript.GetRatio(), 3);
        Assert.Equal(ratio, node.Scale.X, 3);
    }

    [Fact]
    public void Descendants_come_level_by_level_and_pools_give_back_the_last() => FreshRun.Of(Objects);

    private static void Objects()
    {
        var top = new Node("Top") { new Shape(), new Node("A") { new Node("A1") { new Node("A1a") { new Shape() } }, new Node("A2") }, new Node("B") { new Node("B1") } };
        // All children of a node come first, then what lies below each of them in turn. So A1a
        // stands before B1, although it lies one level deeper.
        Assert.Equal("A B A1 A2 A1a B1", string.Join(' ', top.GetAllChilds().Select(static node => node.Name)));
        Assert.Single(top.GetAllComponents<Shape>());

        // Starts empty, so both calls of get make a new object. The count is of objects made, and
        // it stays at 2 when they are returned and taken again.
        var pool = new Pool(0, new Node("Letter") { new Shape() });
        var (first, second) = (pool.get(), pool.get());
        Assert.Equal((2, "Letter_pooled"), (pool.count, first.Node.Name));
        Finger.Open(first.Node, second.Node);
        first.Node.Scale = new(3);
        first.Node.returnPool();
        second.Node.returnPool();
        Assert.False(first.Node.ActiveInHierarchy);
        // The tuple is evaluated from left to right: second was returned last and so comes out
        // first.
        Assert.Equal((second, first, 2), (pool.get(), pool.get(), pool.count));
        // The scale of 3 set before the return must not reach the next user.
        Assert.Equal(Vector2.One, first.Node.Scale);
    }
}

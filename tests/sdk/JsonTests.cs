/*
 * Checks TavikJson by feeding it text and values and comparing what comes back. The first tests
 * run text through Deserialize and Serialize and compare the compact result, so each row fixes the
 * reader's leniency and the writer's spelling together. The next ones look at how a JsonObject
 * converts what it holds and how text maps onto .NET types. Settings, Bare, Special and Stranger
 * are the records for that, with defaults and attributes chosen so that a skipped, kept or
 * overwritten field shows. A seeded random run at the end allows a text to end in a value or a
 * FormatException and in nothing else.
 */
using System.Globalization;
using System.Numerics;
using System.Text;
using Brio.Tavik.Tools;
using SkiaSharp;
using Xunit;

/// <summary>The SDK's own JSON: how remote values, stored records and cloud saves are understood.</summary>
public class JsonTests
{
    /// <summary>
    /// A repeated key keeps its first place but takes the last value, so a, b, a gives a=2 before
    /// b. Null is written as an empty text and booleans with a capital. Commas may be missing or
    /// doubled, yet the unknown word x inside a nested array turns the whole result into null, not
    /// just that array. Numbers that don't fit, such as 1.5e999, become 0.
    /// </summary>
    [Theory]
    [InlineData("  ", "\"\"")]
    [InlineData("abc", "\"\"")]
    [InlineData("{\"a\":null}", "{\"a\":\"\"}")]
    [InlineData("[true,False,Null]", "[True,False,\"\"]")]
    [InlineData("{\"a\":1,\"b\":0,\"a\":2}", "{\"a\":2,\"b\":0}")]
    [InlineData("[1,2] trailing", "[1,2]")]
    [InlineData("[1 2]", "[1,2]")]
    [InlineData("[,1,,2,]", "[1,2]")]
    [InlineData("{\"a\" :1 \"b\":2}", "{\"a\":1,\"b\":2}")]
    [InlineData("{\"a\":[1,x],\"b\":2}", "null")]
    [InlineData("[1,2 ", "null")]
    [InlineData("1e3", "1000")]
    [InlineData("1.5e3", "1500")]
    [InlineData("1E-05", "1E-05")]
    [InlineData("-", "0")]
    [InlineData("12abc", "0")]
    [InlineData("11111111111111111111", "0")]
    [InlineData("1.5e999", "0")]
    [InlineData("\"a\\qb\"", "\"ab\"")]
    [InlineData("\"\\u00e9\"", "\"\\u00e9\"")]
    [InlineData("\"open", "\"open\"")]
    [InlineData("{\"k\":[1,2.5,true,\"x\\\"y\"]}", "{\"k\":[1,2.5,True,\"x\\\"y\"]}")]
    public void Reads_leniently_and_writes_compactly(string text, string written) =>
        Assert.Equal(written, TavikJson.Serialize(TavikJson.Deserialize(text)));

    /// <summary>
    /// These end inside a token or structure and throw. "[1,2" differs from the "[1,2 " above by
    /// one space, and that one gives null instead, so callers have to expect both outcomes for cut
    /// text.
    /// </summary>
    [Theory]
    [InlineData("[1,2")]
    [InlineData("{\"a\"")]
    [InlineData("\"\\u12")]
    [InlineData("\"\\uzzzz\"")]
    public void A_text_that_breaks_off_fails(string text) => Assert.Throws<FormatException>(() => TavikJson.Deserialize(text));

    [Fact]
    public void Deep_nesting_fails_in_an_ordinary_way()
    {
        // A stack overflow can't be caught and would end the whole test process, so the reader has
        // to stop at some depth with a FormatException. The 200 levels below must still work,
        // which puts the limit somewhere between the two.
        Assert.Throws<FormatException>(() => TavikJson.Deserialize(new string('[', 1_000_000)));
        var deep = new string('[', 200) + new string(']', 200);
        Assert.Equal(deep, TavikJson.Serialize(TavikJson.Deserialize(deep)));
    }

    /// <summary>
    /// Text and numbers convert differently. The text 9007199254740993 is 2^53+1, loses its last
    /// digit as a long and is capped at int.MaxValue as an int, while the long 4294967297, which is
    /// 2^32+1, wraps to 1. Fractions are cut towards zero, so -3.9 gives -3. A bool is true for 1.0
    /// but not for 2.
    /// </summary>
    [Theory]
    [InlineData("on", true, 0, 0)]
    [InlineData("True", false, 0, 0)]
    [InlineData("-1", false, 0, 0)]
    [InlineData(" 7", false, 0, 0)]
    [InlineData("0042", false, 42, 42)]
    [InlineData("9007199254740993", false, int.MaxValue, 9007199254740992)]
    [InlineData(" Infinity ", false, int.MinValue, long.MinValue)]
    [InlineData("-Infinity", false, int.MinValue, long.MinValue)]
    [InlineData("NaN", false, 0, 0)]
    [InlineData(2L, false, 2, 2)]
    [InlineData(4294967297L, false, 1, 4294967297)]
    [InlineData(1.0, true, 1, 1)]
    [InlineData(3.9, false, 3, 3)]
    [InlineData(-3.9, false, -3, -3)]
    [InlineData(true, true, 1, 1)]
    public void Readings_never_fail(object held, bool asBool, int asInt, long asLong)
    {
        // A bool matches none of the first three patterns and lands in the last arm, which
        // therefore needs the cast.
        var json = held switch { string text => new JsonObject(text), long whole => new(whole), double number => new(number), _ => new JsonObject((bool)held) };
        Assert.Equal((asBool, asInt, asLong), (json.BoolValue, json.IntValue, json.LongValue));
        Assert.Empty(json.ArrayValue);
        Assert.Empty(json.DictValue);
    }

    /// <summary>
    /// The exponent form starts earlier for a float than for a double: 1e7f is already written as
    /// 1E+07. NaN and the infinities have no JSON number, so they are written as quoted text.
    /// </summary>
    [Theory]
    [InlineData(-0.0, "0")]
    [InlineData(0.0001, "0.0001")]
    [InlineData(0.00001, "1E-05")]
    [InlineData(1e15, "1E+15")]
    [InlineData(1234567f, "1234567")]
    [InlineData(1e7f, "1E+07")]
    [InlineData(float.NaN, "\"NaN\"")]
    [InlineData(double.NegativeInfinity, "\"-Infinity\"")]
    public void Numbers_have_one_form_in_every_country(object number, string written)
    {
        var before = CultureInfo.CurrentCulture;
        // German writes a decimal comma, which would split one number into two array items if the
        // writer followed the culture.
        CultureInfo.CurrentCulture = new("de-DE");
        Assert.Equal(written, TavikJson.Serialize(number));
        CultureInfo.CurrentCulture = before;
        // The number travels inside an array and is read back as a double, so the quoted NaN and
        // -Infinity have to turn into numbers again. Six decimals are compared because a float and
        // a double differ further down.
        Assert.Equal(Convert.ToDouble(number), TavikJson.Deserialize<double[]>(TavikJson.Serialize(new[] { number }))!.Single(), 6);
    }

    private enum Rank { First = 1, Second = 2 }

    [JsonSerializable]
    private class Settings
    {
        public int interval = 5;
        /// <summary>
        /// Written as try_count and read under either name. When a text has both, the field's own
        /// name wins even if the alias comes later: 1 and then 4 gives 1.
        /// </summary>
        [JsonAlias("try_count")] public int tryCount = 2;
        public float factor;
        public bool on = false;
        public string? name;
        public Rank rank;
        /// <summary>
        /// Neither read nor written: a text with secret 1 leaves the 7, and the written record has
        /// no such key.
        /// </summary>
        [JsonIgnore] public int secret = 7;
        /// <summary>
        /// Left out of the written text while it holds 0.
        /// </summary>
        [JsonIgnoreIfDefaultValue(0)] public int extra = 0;
    }

    [JsonSerializable]
    private struct Bare
    {
        public int interval;
        /// <summary>
        /// Reading {} into this struct gives 0 and not 5, so the reader doesn't run this
        /// constructor. A class such as Settings does keep its initial values.
        /// </summary>
        public Bare() => interval = 5;
    }

    /// <summary>
    /// A missing key keeps the default 5, but a key whose value can't be read sets 0. Halves go to
    /// the even neighbour, so 2.5 gives 2 and 3.5 gives 4, unlike IntValue, which cuts. 3000000000
    /// is beyond int and gives 0.
    /// </summary>
    [Theory]
    [InlineData("{}", 5, 2)]
    [InlineData("{\"interval\":\"abc\"}", 0, 2)]
    [InlineData("{\"interval\":2.5}", 2, 2)]
    [InlineData("{\"interval\":3.5}", 4, 2)]
    [InlineData("{\"interval\":3000000000}", 0, 2)]
    [InlineData("{\"try_count\":4}", 5, 4)]
    [InlineData("{\"tryCount\":1,\"try_count\":4}", 5, 1)]
    public void A_record_keeps_what_the_text_does_not_name(string text, int interval, int tryCount)
    {
        var read = TavikJson.Deserialize<Settings>(text)!;
        Assert.Equal((interval, tryCount), (read.interval, read.tryCount));
    }

    [Fact]
    public void Values_find_their_types()
    {
        var read = TavikJson.Deserialize<Settings>("{\"factor\":\"1.5\",\"on\":\"TRUE\",\"name\":12,\"rank\":\"second\",\"secret\":1}")!;
        Assert.Equal((1.5f, true, "12", Rank.Second, 7), (read.factor, read.on, read.name, read.rank, read.secret));
        Assert.Equal(0, TavikJson.Deserialize<Bare>("{}").interval);
        Assert.Equal([1, 2, 1], TavikJson.Deserialize<List<int>>("[1,\"2\",true]")!);
        // A stack is listed from its top, so 2 before 1 shows that the items were pushed in the
        // order of the text.
        Assert.Equal([2, 1], TavikJson.Deserialize<Stack<int>>("[1,2]")!);
        // A tuple is read from an array, and a place the array doesn't fill gets its type's
        // default.
        Assert.Equal(("a", 0), TavikJson.Deserialize<(string, int)>("[\"a\"]"));
        Assert.Equal(new int[,] { { 1, 2 }, { 3, 4 } }, TavikJson.Deserialize<int[,]>("[[1,2],[3,4]]"));
        Assert.Equal(new SKColor(0x11, 0x22, 0x33, 0xFF), TavikJson.Deserialize<SKColor>("\"#123\""));
        Assert.Equal(SKColors.Red, TavikJson.Deserialize<SKColor>("\"red\""));
        Assert.Equal(new Version(0, 0), TavikJson.Deserialize<Version>("\"new\""));
        // Unreadable text asked for directly as an int throws, whereas the same inside a record's
        // field gives 0.
        Assert.Throws<FormatException>(() => TavikJson.Deserialize<int>("\"many\""));
    }

    [Fact]
    public void Records_are_written_field_by_field_and_come_back()
    {
        var settings = new Settings { name = "ä\t", factor = 0.1f, rank = Rank.First };
        Assert.Equal("{\"interval\":5,\"try_count\":2,\"factor\":0.1,\"on\":False,\"name\":\"\\u00e4\\t\",\"rank\":1}", TavikJson.Serialize(settings));
        Assert.Equal("ä\t", TavikJson.Deserialize<Settings>(TavikJson.Serialize(settings))!.name);

        var time = new DateTime(2024, 2, 29, 1, 2, 3, DateTimeKind.Utc);
        Assert.Equal(time, TavikJson.Deserialize<DateTime>(TavikJson.Serialize(time)));
        Assert.Equal(new Vector3(1, 2.5f, -3), TavikJson.Deserialize<Vector3>(TavikJson.Serialize(new Vector3(1, 2.5f, -3))));
        Assert.Equal(SKColors.SkyBlue, TavikJson.Deserialize<SKColor>(TavikJson.Serialize(SKColors.SkyBlue)));
        Assert.Equal("[[1,2],[3,4]]", TavikJson.Serialize(new[,] { { 1, 2 }, { 3, 4 } }));
    }

    [JsonSerializable]
    private class Special : Settings;

    /// <summary>
    /// Derives from Settings but isn't marked itself, which is what sets it apart from Special.
    /// </summary>
    private class Stranger : Settings;

    [Fact]
    public void A_text_can_name_a_more_special_record_but_nothing_else()
    {
        Assert.IsType<Special>(TavikJson.Deserialize<Settings>($"{{\"qel_type\":\"{typeof(Special).FullName}\"}}"));
        // Stranger lacks the mark and the other two don't derive from Settings, so the name is
        // ignored and a plain Settings comes back. IsType compares the exact type, so a derived
        // one would fail here.
        foreach (var other in new[] { typeof(Stranger), typeof(JsonTests), typeof(FileStream) })
            Assert.IsType<Settings>(TavikJson.Deserialize<Settings>($"{{\"qel_type\":\"{other.FullName}\"}}"));
    }

    [Fact]
    public void Random_texts_end_in_a_value_or_an_ordinary_failure()
    {
        // Pieces that mean something to the reader, cut and joined at random.
        string[] pieces = ["{", "}", "[", "]", ",", ":", "\"", "\\", "\\u", "00e9", "true", "null", "-", "1", ".5", "1e9", "e999999999", " ", "\n", "a", "ß", "\0", "\"k\":", "99999999999999999999"];
        // The fixed seed makes a failing text come up again on the next run.
        var random = new Random(20240229);
        var (read, failed) = (0, 0);
        for (var i = 0; i < 100_000; i++)
        {
            var text = new StringBuilder();
            for (var left = random.Next(1, 40); left > 0; left--) text.Append(pieces[random.Next(pieces.Length)]);
            try
            {
                var written = TavikJson.Serialize(TavikJson.Deserialize(text.ToString()));
                // Writing has to settle after one pass: what was written must read back to the
                // same text. A null result is written as null, but reading that gives an empty
                // text, so both spellings are made equal first.
                Assert.Equal(written.Replace("null", "\"\""), TavikJson.Serialize(TavikJson.Deserialize(written)).Replace("null", "\"\""));
                read++;
            }
            catch (FormatException)
            {
                failed++;
            }
        }
        // Without this the test would also pass if nearly every text failed, or none did.
        Assert.True(read > 1000 && failed > 1000, $"{read} read, {failed} failed");
    }
}

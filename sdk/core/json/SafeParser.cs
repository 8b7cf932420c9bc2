/*
 * Reads JSON by recursive descent with one cursor, _place, that the methods move forward. Next
 * names the coming token, Value picks the reader for it, and Object and Array call both again for
 * their content. A reader must start where Next has left the cursor, so the two calls belong
 * together. Broken input yields a default value where it can, and FormatException where the text
 * ends too early or nests too deeply.
 */
using System.Globalization;
using System.Text;

namespace Brio.Tavik.Tools;

/// <summary>Reads one JSON value from a text. Broken parts read as null or empty; a text that breaks off fails.</summary>
internal sealed class SafeParser(string text)
{
    private const string WORD_BREAK = "{}[],:\"";

    private int _place;
    private int _depth;

    private enum Token
    {
        None = 0,
        CurlyOpen = 1,
        CurlyClose = 2,
        SquaredOpen = 3,
        SquaredClose = 4,
        Colon = 5,
        Comma = 6,
        String = 7,
        Number = 8,
        True = 9,
        False = 10,
        Null = 11,
    }

    private bool AtEnd => _place >= text.Length;

    public JsonObject Read() => Value(Next());

    /// <summary>Brackets that close and commas are passed over; what opens or is a value is left for its reader.</summary>
    private Token Next()
    {
        // A text that ends right here fails, while one that has only whitespace left gives None,
        // which Object and Array turn into null.
        if (AtEnd) throw new FormatException("The JSON text breaks off");
        while (char.IsWhiteSpace(text[_place]))
            if (++_place == text.Length) return Token.None;
        switch (text[_place])
        {
            case '"': return Token.String;
            case ':': return Token.Colon;
            case '[': return Token.SquaredOpen;
            case '{': return Token.CurlyOpen;
            case '-' or >= '0' and <= '9': return Token.Number;
            case ',': _place++; return Token.Comma;
            case ']': _place++; return Token.SquaredClose;
            case '}': _place++; return Token.CurlyClose;
        }
        // Word moves past what it reads, even if it is unknown. It gets at least one character
        // here, as whitespace and the WORD_BREAK characters are dealt with above.
        return Word() switch
        {
            "true" or "True" => Token.True,
            "false" or "False" => Token.False,
            "null" or "Null" => Token.Null,
            _ => Token.None,
        };
    }

    /// <summary>
    /// Expects the token that Next has just returned. The word null shares the last arm with tokens
    /// that can't start a value.
    /// </summary>
    private JsonObject Value(Token token) => token switch
    {
        Token.CurlyOpen => Nested(Object),
        Token.SquaredOpen => Nested(Array),
        Token.String => new(Text()),
        Token.Number => Number(),
        Token.True => new(true),
        Token.False => new(false),
        _ => new(""),
    };

    private JsonObject Nested(Func<JsonObject> read)
    {
        if (++_depth > TavikJson.MaxDepth) throw new FormatException("The JSON text is nested too deeply");
        // Next leaves an opening bracket in place, so it is stepped over here for both readers.
        _place++;
        var value = read();
        _depth--;
        return value;
    }

    private JsonObject Object()
    {
        var map = new Dictionary<string, JsonObject>();
        while (true)
            switch (Next())
            {
                case Token.Comma: continue;
                // Gives up the whole object, pairs already read included; the caller goes on from
                // where the cursor stands.
                case Token.None: return default;
                case Token.CurlyClose: return new(map);
                default:
                    var key = Text();
                    if (Next() != Token.Colon) return default;
                    _place++;
                    // Of a repeated key the last value counts: {"a":1,"a":2} gives 2.
                    map[key] = Value(Next());
                    continue;
            }
    }

    private JsonObject Array()
    {
        var items = new List<JsonObject>();
        while (true)
            switch (Next())
            {
                // Commas are not required or counted: [1,2,] and [1 2] both give two items.
                case Token.Comma: continue;
                // Next doesn't consume a colon and Value wouldn't either, so without this case the
                // loop would add items forever.
                case Token.None or Token.Colon: return default;
                case Token.SquaredClose: return new(items.ToArray());
                case var token:
                    items.Add(Value(token));
                    continue;
            }
    }

    /// <summary>
    /// Starts at the opening quote. If the closing one is missing, the rest of the text is
    /// returned, and a container round it then fails in Next.
    /// </summary>
    private string Text()
    {
        _place++;
        var read = new StringBuilder();
        while (!AtEnd)
        {
            var c = text[_place++];
            if (c == '"') break;
            if (c != '\\') read.Append(c);
            else if (AtEnd) break;
            else Escaped(read);
        }
        return read.ToString();
    }

    /// <summary>
    /// Starts after the backslash. An unknown escape is dropped with its letter: a\qb reads as ab.
    /// </summary>
    private void Escaped(StringBuilder read)
    {
        switch (text[_place++])
        {
            case var c and ('"' or '\\' or '/'): read.Append(c); break;
            case 'b': read.Append('\b'); break;
            case 'f': read.Append('\f'); break;
            case 'n': read.Append('\n'); break;
            case 'r': read.Append('\r'); break;
            case 't': read.Append('\t'); break;
            case 'u':
                if (_place + 4 > text.Length) throw new FormatException("The JSON text breaks off");
                var digits = text.AsSpan(_place, 4);
                // Some writers put "0x" before two digits.
                if (digits.StartsWith("0x", StringComparison.OrdinalIgnoreCase)) digits = digits[2..];
                read.Append((char)ushort.Parse(digits, NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture));
                _place += 4;
                break;
        }
    }

    /// <summary>
    /// The spelling decides the type: 5 and 1e3 become long, 1.0 becomes double. Words that don't
    /// parse give 0, and so do whole numbers beyond the range of long, written without point or
    /// exponent, and doubles that are not finite.
    /// </summary>
    private JsonObject Number()
    {
        var word = Word();
        const NumberStyles whole = NumberStyles.AllowLeadingSign | NumberStyles.AllowTrailingSign | NumberStyles.AllowExponent;
        var hasPoint = word.Contains('.');
        if (!hasPoint && long.TryParse(word, whole, CultureInfo.InvariantCulture, out var integer)) return new(integer);
        // The writer's very small and very large numbers have no point either: 1E-05.
        if (!hasPoint && !word.Contains('E', StringComparison.OrdinalIgnoreCase)) return new(0L);
        return new(double.TryParse(word, whole | NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var number)
            && double.IsFinite(number) ? number : 0.0);
    }

    private string Word()
    {
        var start = _place;
        while (!AtEnd && !char.IsWhiteSpace(text[_place]) && !WORD_BREAK.Contains(text[_place])) _place++;
        return text[start.._place];
    }
}

using System.Globalization;

namespace Lumo;

/// <summary>
/// The order in which mixed text reads, after the Unicode bidirectional algorithm, as far as texts without invisible
/// direction marks need it: an even level runs to the right, an odd one to the left.
/// </summary>
internal static class Bidi
{
    private enum Kind : byte { Left, Right, ArabicLetter, Digit, ArabicDigit, Sign, Unit, Separator, Mark, Neutral }

    /// <summary>Whether a paragraph runs from right to left: its first letter says so, or any letter in a right-to-left interface.</summary>
    public static bool RunsLeft(ReadOnlySpan<char> text, bool preferred)
    {
        foreach (var c in text)
        {
            var kind = KindOf(c);
            if (kind is Kind.Right or Kind.ArabicLetter) return true;
            if (kind == Kind.Left && !preferred) return false;
        }
        return false;
    }

    public static bool IsArabic(char c) => c is >= '\u0600' and <= '\u07BF' or >= '\uFB50' and <= '\uFDFF' or >= '\uFE70' and <= '\uFEFC';

    /// <summary>The level of every character of one paragraph.</summary>
    public static byte[] Levels(ReadOnlySpan<char> text, bool runsLeft)
    {
        var levels = new byte[text.Length];
        var kinds = new Kind[text.Length];
        var any = runsLeft;
        for (var i = 0; i < text.Length; i++)
        {
            kinds[i] = KindOf(text[i]);
            any |= kinds[i] is Kind.Right or Kind.ArabicLetter or Kind.ArabicDigit;
        }
        if (!any) return levels;
        var outer = runsLeft ? Kind.Right : Kind.Left;
        ResolveNumbers(kinds, outer);
        ResolveBrackets(text, kinds, outer);
        ResolveNeutrals(kinds, outer);
        for (var i = 0; i < levels.Length; i++)
            levels[i] = (byte)(kinds[i] switch
            {
                Kind.Left => runsLeft ? 2 : 0,
                Kind.Right => 1,
                _ => 2,
            });
        return levels;
    }

    // Marks take the letter's kind; digits after Arabic letters are Arabic; signs, units and separators join numbers.
    private static void ResolveNumbers(Kind[] kinds, Kind outer)
    {
        var before = outer;
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] == Kind.Mark) kinds[i] = before;
            before = kinds[i];
        }
        var letter = outer;
        for (var i = 0; i < kinds.Length; i++)
            if (kinds[i] is Kind.Left or Kind.Right or Kind.ArabicLetter) letter = kinds[i];
            else if (kinds[i] == Kind.Digit && letter == Kind.ArabicLetter) kinds[i] = Kind.ArabicDigit;
        for (var i = 0; i < kinds.Length; i++)
            if (kinds[i] == Kind.ArabicLetter) kinds[i] = Kind.Right;
        for (var i = 1; i + 1 < kinds.Length; i++)
            if (kinds[i - 1] == kinds[i + 1]
                && (kinds[i] is Kind.Sign or Kind.Separator && kinds[i - 1] == Kind.Digit || kinds[i] == Kind.Separator && kinds[i - 1] == Kind.ArabicDigit))
                kinds[i] = kinds[i - 1];
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] != Kind.Unit) continue;
            var end = i;
            while (end < kinds.Length && kinds[end] == Kind.Unit) end++;
            var number = i > 0 && kinds[i - 1] == Kind.Digit || end < kinds.Length && kinds[end] == Kind.Digit;
            kinds.AsSpan(i, end - i).Fill(number ? Kind.Digit : Kind.Neutral);
            i = end - 1;
        }
        letter = outer;
        for (var i = 0; i < kinds.Length; i++)
            if (kinds[i] is Kind.Left or Kind.Right) letter = kinds[i];
            else if (kinds[i] is Kind.Sign or Kind.Separator) kinds[i] = Kind.Neutral;
            else if (kinds[i] == Kind.Digit && letter == Kind.Left) kinds[i] = Kind.Left;
    }

    // A pair of brackets reads like what stands in it.
    private static void ResolveBrackets(ReadOnlySpan<char> text, Kind[] kinds, Kind outer)
    {
        for (var open = 0; open < text.Length; open++)
        {
            var close = text[open] switch { '(' => ')', '[' => ']', '{' => '}', _ => '\0' };
            if (close == 0 || kinds[open] != Kind.Neutral) continue;
            var (depth, end) = (1, open + 1);
            for (; end < text.Length; end++)
                if (text[end] == text[open]) depth++;
                else if (text[end] == close && --depth == 0) break;
            if (end == text.Length) continue;
            var (same, other) = (false, false);
            for (var i = open + 1; i < end; i++)
                if (kinds[i] != Kind.Neutral)
                    if (Side(kinds[i]) == outer) same = true;
                    else other = true;
            if (!same && !other) continue;
            var kind = outer;
            if (!same)
            {
                var before = outer;
                for (var i = open - 1; i >= 0; i--)
                    if (kinds[i] != Kind.Neutral)
                    {
                        before = Side(kinds[i]);
                        break;
                    }
                kind = before;
            }
            kinds[open] = kinds[end] = kind;
        }
    }

    private static void ResolveNeutrals(Kind[] kinds, Kind outer)
    {
        for (var i = 0; i < kinds.Length; i++)
        {
            if (kinds[i] != Kind.Neutral) continue;
            var end = i;
            while (end < kinds.Length && kinds[end] == Kind.Neutral) end++;
            var before = i == 0 ? outer : Side(kinds[i - 1]);
            var after = end == kinds.Length ? outer : Side(kinds[end]);
            kinds.AsSpan(i, end - i).Fill(before == after ? before : outer);
            i = end - 1;
        }
    }

    // Numbers count as right-to-left where neutral characters look for their neighbours.
    private static Kind Side(Kind kind) => kind == Kind.Left ? Kind.Left : Kind.Right;

    private static Kind KindOf(char c) => c switch
    {
        >= '0' and <= '9' or >= '\u06F0' and <= '\u06F9' => Kind.Digit,
        >= 'A' and <= 'Z' or >= 'a' and <= 'z' or '\u200E' => Kind.Left,
        '+' or '-' or '\u2212' => Kind.Sign,
        '#' or '$' or '%' or '\u066A' or '°' or '‰' => Kind.Unit,
        ',' or '.' or ':' or '/' or '\u00A0' or '\u060C' => Kind.Separator,
        >= '\u0660' and <= '\u0669' or '\u066B' or '\u066C' => Kind.ArabicDigit,
        '\u200F' => Kind.Right,
        < '\u0080' => Kind.Neutral,
        _ => CharUnicodeInfo.GetUnicodeCategory(c) switch
        {
            UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark => Kind.Mark,
            UnicodeCategory.CurrencySymbol => Kind.Unit,
            UnicodeCategory.UppercaseLetter or UnicodeCategory.LowercaseLetter or UnicodeCategory.TitlecaseLetter
                or UnicodeCategory.ModifierLetter or UnicodeCategory.OtherLetter or UnicodeCategory.SpacingCombiningMark =>
                IsArabic(c) ? Kind.ArabicLetter : c is >= '\u0590' and <= '\u05FF' or >= '\uFB1D' and <= '\uFB4F' ? Kind.Right : Kind.Left,
            _ => Kind.Neutral,
        },
    };
}

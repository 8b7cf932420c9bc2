using System.Globalization;
using System.Text;
using SkiaSharp;

namespace Lumo;

/// <summary>
/// Reads the tags that texts may hold: <c>&lt;b&gt;</c>, <c>&lt;color=#rrggbb&gt;</c>, <c>&lt;size=45&gt;</c> or
/// <c>&lt;size=80%&gt;</c>, <c>&lt;space=12&gt;</c> and <c>&lt;mspace=20&gt;</c>. A closing tag without its opening one is passed over; anything
/// else that looks like a tag is text.
/// </summary>
internal static class Markup
{
    /// <summary>Stands in the text where a gap of a set width is wanted.</summary>
    public const char Gap = '\uFFFC';

    /// <param name="Size">Layout units, or a share of the label's own size when negative; 0 leaves it.</param>
    /// <param name="Mono">The width that every character gets; 0 leaves them.</param>
    /// <param name="Gap">The width of a gap.</param>
    public readonly record struct Style(bool Bold, SKColor? Colour, float Size, float Mono, float Gap);

    /// <summary>The text without tags, and from which character on which style holds.</summary>
    public static (string Text, List<(int Start, Style Style)> Styles) Read(string source, bool bold)
    {
        var first = new Style(bold, null, 0, 0, 0);
        List<(int Start, Style Style)> styles = [(0, first)];
        if (!source.Contains('<')) return (source, styles);
        var text = new StringBuilder(source.Length);
        var open = new Stack<(string Name, Style Before)>();
        var style = first;
        void Use(Style next)
        {
            style = next;
            if (styles[^1].Start == text.Length) styles[^1] = (text.Length, next);
            else styles.Add((text.Length, next));
        }
        for (var i = 0; i < source.Length; i++)
        {
            var end = source[i] == '<' ? source.IndexOf('>', i) : -1;
            if (end < 0)
            {
                text.Append(source[i]);
                continue;
            }
            var tag = source[(i + 1)..end].Split('=', 2);
            var name = tag[0].Trim().ToLowerInvariant();
            var value = tag.Length > 1 ? tag[1].Trim().Trim('"') : "";
            if (name is ['/', .. var closed] && Known(closed))
            {
                if (open.Any(entry => entry.Name == closed))
                {
                    // A tag that was left open inside ends with the outer one.
                    Style before;
                    while (open.Pop() is var entry)
                        if (entry.Name == closed)
                        {
                            before = entry.Before;
                            Use(before);
                            break;
                        }
                }
            }
            else if (name == "space" && Number(value) is { } gap)
            {
                var around = style;
                Use(style with { Gap = gap });
                text.Append(Gap);
                Use(around);
            }
            else if (Opened(name, value, style) is { } next)
            {
                open.Push((name, style));
                Use(next);
            }
            else
            {
                text.Append(source[i]);
                continue;
            }
            i = end;
        }
        return (text.ToString(), styles);
    }

    private static bool Known(string name) => name is "b" or "color" or "size" or "mspace";

    private static Style? Opened(string name, string value, Style style) => name switch
    {
        "b" => style with { Bold = true },
        "color" when SKColor.TryParse(Argb(value), out var colour) => style with { Colour = colour },
        "size" when value.EndsWith('%') && Number(value[..^1]) is { } share => style with { Size = -share / 100 },
        "size" when Number(value) is { } size => style with { Size = size },
        "mspace" when Number(value) is { } width => style with { Mono = width },
        _ => null,
    };

    // Texts write the opacity last, colours are read with it first.
    private static string Argb(string value) => value is ['#', _, _, _, _, _, _, _, _] ? $"#{value[7..]}{value[1..7]}" : value;

    private static float? Number(string value) =>
        float.TryParse(value, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number) ? number : null;
}

using HarfBuzzSharp;
using SkiaSharp;

namespace Lumo;

/// <summary>One of the game's own fonts, ready to shape and to draw. The machine's fonts are never used.</summary>
internal sealed class FontFace
{
    /// <summary>Shaping works in thousandths of the font size.</summary>
    public const int Em = 1000;

    private static readonly Lazy<FontFace[]> Medium = new(() => [new("Rubik-500"), new("MPlusRounded-500")]);
    private static readonly Lazy<FontFace[]> Bold = new(() => [new("Rubik-700"), new("MPlusRounded-800")]);

    /// <summary>Kana and kanji, in one weight. It is large, and read only when a word needs it.</summary>
    private static readonly Lazy<FontFace> Japanese = new(() => new("MPlus1-600"));

    private FontFace(string name)
    {
        // Drawing and shaping share the file's bytes. A path would reach the libraries in the system's code page only.
        var data = SKData.CreateCopy(Resource.Bytes("fonts/" + name) ?? []);
        var typeface = SKTypeface.FromData(data);
        if (typeface is null) Journal.Error($"Font {name} is missing or damaged");
        using var blob = new Blob(data.Data, (int)data.Size, MemoryMode.ReadOnly, data.Dispose);
        using var face = new Face(blob, 0);
        Shaper = new Font(face);
        Shaper.SetScale(Em, Em);
        Shaper.SetFunctionsOpenType();
        Drawn = new SKFont(typeface ?? SKTypeface.Empty) { Subpixel = true, LinearMetrics = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias };
    }

    public Font Shaper { get; }

    /// <summary>For text blobs, which keep a copy: set the size before each use.</summary>
    public SKFont Drawn { get; }

    public bool Has(int codepoint) => Shaper.TryGetNominalGlyph((uint)codepoint, out _);

    /// <summary>The face that has all letters of a word, so that no word mixes two; the first one if none has.</summary>
    public static FontFace For(ReadOnlySpan<char> word, bool bold)
    {
        var faces = (bold ? Bold : Medium).Value;
        foreach (var face in faces)
            if (face.HasAll(word)) return face;
        return word.ContainsAnyInRange('\u3000', '\uFF9F') && Japanese.Value.HasAll(word) ? Japanese.Value : faces[0];
    }

    private bool HasAll(ReadOnlySpan<char> word)
    {
        foreach (var rune in word.EnumerateRunes())
            if (!Has(rune.Value) && !System.Text.Rune.IsControl(rune)) return false;
        return true;
    }
}

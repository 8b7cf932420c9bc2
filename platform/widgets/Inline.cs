using SkiaSharp;

namespace Lumo;

/// <summary>Small parts that know their own size, to stand in a <see cref="Row"/> or <see cref="Column"/>.</summary>
public static class Inline
{
    /// <summary>A text as large as its letters.</summary>
    public static Node Text(TextStyle style, string text, float maxWidth = 100_000) => new("Text")
    {
        new Label(style, text),
        new SizeToContent { Most = new(maxWidth, 100_000) },
    };

    /// <summary>A colour icon by its name.</summary>
    public static Node Icon(string name, float size) => new("Icon", Rect.Centre(size, size)) { new Picture("icons/colour/" + name) };

    /// <summary>A line icon by its name.</summary>
    public static Node LineIcon(string name, float size, SKColor colour, float weight = 2.6f) =>
        new("Icon", Rect.Centre(size, size)) { new LineIcon(name, colour) { Weight = weight } };

    /// <summary>Room that takes what is left between two parts.</summary>
    public static Node Space() => new("Space", Rect.Centre(0, 0)) { new Grow() };
}

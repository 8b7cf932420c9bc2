using System.Collections;
using System.Globalization;
using Lumo;
using SkiaSharp;

/// <summary>The game's toolbox. This part of it knows colours, text elements and the screen.</summary>
public static partial class BrioUtils
{
    /// <summary>Height of the first board's area with a banner below it.</summary>
    public const int boardHeight = 555;

    /// <summary>Height of the first board's area without a banner.</summary>
    public const int adBoardHeight = 617;

    private static readonly Dictionary<string, SKColor> colorCache = [];

    public static SKColor Color(int r, int g, int b) => new((byte)r, (byte)g, (byte)b);

    /// <summary>Reads "rrggbb" or "rrggbbaa" and throws on anything else; values from outside take the overload with a fallback.</summary>
    public static SKColor HexToColor(string hex)
    {
        if (colorCache.TryGetValue(hex, out var known)) return known;
        return colorCache[hex] = new(Channel(0), Channel(2), Channel(4), hex.Length > 6 ? Channel(6) : (byte)255);

        byte Channel(int from) => byte.Parse(hex.AsSpan(from, 2), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture);
    }

    /// <summary>A colour from outside: if it can't be read, the colour stays as it was.</summary>
    public static SKColor HexToColor(string? hex, SKColor before)
    {
        if (hex is not { Length: 6 or >= 8 } || !hex.Take(8).All(char.IsAsciiHexDigit)) return before;
        return HexToColor(hex);
    }

    /// <summary>So many colours from the first on; the second one would be the next.</summary>
    public static SKColor[] GetGradient(SKColor c1, SKColor c2, int count)
    {
        var colours = new SKColor[count];
        for (var i = 0; i < count; i++) colours[i] = Between(c1, c2, (float)i / count);
        return colours;
    }

    /// <summary>Each channel cut to whole steps on the way.</summary>
    private static SKColor Between(SKColor a, SKColor b, float way)
    {
        byte Channel(byte from, byte to) => (byte)(from + (to - from) * way);
        return new(Channel(a.Red, b.Red), Channel(a.Green, b.Green), Channel(a.Blue, b.Blue), Channel(a.Alpha, b.Alpha));
    }

    public static SKColor ChangeBrightness(SKColor c, float ratio)
    {
        byte Channel(byte value) => (byte)Math.Clamp(MathF.Round(value * ratio), 0, 255);
        return new(Channel(c.Red), Channel(c.Green), Channel(c.Blue), c.Alpha);
    }

    /// <summary>Sets the opacity of one text, picture or shape and keeps its colour.</summary>
    public static void ChangeAlpha(Visual target, float alpha) => target.Colour = target.Colour.WithAlpha(255).Faded(alpha);

    /// <summary>Sets the opacity of an object with all below it.</summary>
    public static void ChangeAlpha(Node target, float alpha) => target.Alpha = alpha;

    /// <summary>New particles start with this opacity.</summary>
    public static void ChangeAlpha(Particles target, float alpha) => target.StartColour = target.StartColour.WithAlpha(255).Faded(alpha);

    /// <summary>Sets the opacity of each text and picture below an object, frames left out.</summary>
    public static void ChangeAlphaAllComponents(float aValue, Node go)
    {
        foreach (var visual in go.GetAllComponents<Visual>())
            if (visual is Label || visual.Node.Name != "Frame") ChangeAlpha(visual, aValue);
    }

    /// <summary>Some scripts have a font of their own on some screens.</summary>
    public static void ChangeTextFont(BrioText text, TextFont font)
    {
        if (PlayerPrefsManager.GetLang() is "Kazakh" or "Azerbaijani" or "Greek") text.font = font;
    }

    /// <summary>Dresses a text in bold letters; one that sizes itself is as large as its place allows, up to a limit.</summary>
    public static void SetRichTextComponent(BrioRichText text, float fontSize, float characterSpacing, bool autoSizing,
        float maxFontSize, Align textAlignment)
    {
        text.Bold = true;
        text.Size = autoSizing ? maxFontSize : fontSize;
        text.Shrink = autoSizing ? 0 : 1;
        text.Spacing = characterSpacing;
        text.Align = textAlignment;
    }

    /// <summary>The width of a text in a label's letters.</summary>
    public static int CalculateLengthOfMessage(string message, Label text)
    {
        var ruler = new Label(text.Style, message);
        // A label can only be measured on a node.
        _ = new Node("Ruler") { ruler };
        return (int)ruler.Measure().X;
    }

    /// <summary>Texts that belong together get the size of the one that had to shrink most.</summary>
    public static void SetSameTextSize(IEnumerable<Label?> list)
    {
        var labels = list.OfType<Label>().Where(static label => !label.Destroyed).ToList();
        if (labels.Count == 0) return;
        var least = MathF.Floor(labels.Min(static label => label.FittedSize)) + 1;
        foreach (var label in labels) label.Size = Math.Min(label.Size, least);
    }

    /// <summary>As <see cref="SetSameTextSize"/>, once the layout of the next frame stands.</summary>
    public static IEnumerator SetSameTextSizeCoroutine(IEnumerable<Label?> fixList)
    {
        yield return null;
        SetSameTextSize(fixList);
    }

    /// <summary>A copy of a picture in which each point is mixed with those left of it and above it, mixed before.</summary>
    public static SKImage BlurImage(SKImage picture)
    {
        using var points = SKBitmap.FromImage(picture);
        for (var x = 0; x < points.Width; x++)
            for (var y = 0; y < points.Height; y++)
            {
                SKColor[] near = [At(x - 1, y - 1), At(x - 1, y), At(x, y - 1), At(x, y)];
                byte Mean(Func<SKColor, byte> channel) => (byte)Math.Round(near.Average(colour => channel(colour)));
                points.SetPixel(x, y, new(Mean(static c => c.Red), Mean(static c => c.Green), Mean(static c => c.Blue)));
            }
        return SKImage.FromBitmap(points);

        SKColor At(int x, int y) => points.GetPixel(Math.Max(0, x), Math.Max(0, y));
    }

    /// <summary>The screen's width by the height of the first board.</summary>
    public static float getBoardRatio() =>
        Rect.Design.Y / Stage.Pixels.Y * Stage.Pixels.X / (PlayerPrefsManager.GetNoAd() ? adBoardHeight : boardHeight);

    /// <summary>Taller than the design.</summary>
    public static bool IsNarrowScreen() => Stage.Pixels.Y / Stage.Pixels.X > Rect.Design.Y / 751;

    /// <summary>Desktop screens have no notch.</summary>
    public static bool IsIphoneXorSomethingLikeThat() => false;

    public static void openScene(string name) => Scenes.Load(name);
}

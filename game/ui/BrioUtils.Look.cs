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

    /// <summary>Sets the opacity of one text, picture or shape and keeps its colour.</summary>
    public static void ChangeAlpha(Visual target, float alpha) => target.Colour = target.Colour.WithAlpha(255).Faded(alpha);

    /// <summary>Texts that belong together get the size of the one that had to shrink most.</summary>
    public static void SetSameTextSize(IEnumerable<Label?> list)
    {
        var labels = list.OfType<Label>().Where(static label => !label.Destroyed).ToList();
        if (labels.Count == 0) return;
        var least = MathF.Floor(labels.Min(static label => label.FittedSize)) + 1;
        foreach (var label in labels) label.Size = Math.Min(label.Size, least);
    }

    /// <summary>The screen's width by the height of the first board.</summary>
    public static float getBoardRatio() =>
        Rect.Design.Y / Stage.Pixels.Y * Stage.Pixels.X / (PlayerPrefsManager.GetNoAd() ? adBoardHeight : boardHeight);

    public static void openScene(string name) => Scenes.Load(name);
}

using System.Globalization;
using Lumo;
using SkiaSharp;
using static PlayerPrefsManager;

/// <summary>The picture cards that full months give. A card is a section of the journey, by its number from 1.</summary>
public static class CollectionCards
{
    /// <summary>The middle of a landscape, about square.</summary>
    private static readonly SKRect Middle = new(0, 0.25f, 1, 0.75f);

    private static IEnumerable<int> All => Enumerable.Range(1, Math.Max(1, Games.sections?.Count ?? 0));

    /// <summary>The cards that the months give in turn: all but those that the player has from elsewhere.</summary>
    public static List<int> Available()
    {
        var fromElsewhere = Numbers(GetGalleryString()).Except(Numbers(GetDailyMetaGalleryString()));
        return All.Except(fromElsewhere).ToList() is [_, ..] left ? left : [.. All];
    }

    /// <summary>The player's cards in the order in which they were won.</summary>
    public static List<int> Owned() => [.. Numbers(GetGalleryString()).Where(static card => SectionOf(card) is not null).Distinct()];

    public static void Award(int card)
    {
        var number = card.ToString(CultureInfo.InvariantCulture);
        SetGalleryString(number);
        SetDailyMetaGalleryString(number);
    }

    public static string Title(int card) => SectionOf(card)?.Title ?? "FRANCE";

    /// <summary>An empty picture that will show the middle of a card's landscape.</summary>
    public static Picture Thumbnail(float radius) => new(null, Fit.Cover) { Part = Middle, Radius = radius };

    public static void ShowCard(this Picture picture, int card)
    {
        var name = SectionOf(card)?.BGName ?? "";
        var colours = Look.PaletteOf(name);
        picture.Ground = picture.Grey ? Look.Track : new Fill(colours.Top, colours.Bottom);
        picture.Path = SectionController.GetSectionBGImage(name);
    }

    private static Section? SectionOf(int card) => Games.sections?.ElementAtOrDefault(card - 1);

    private static IEnumerable<int> Numbers(string[] entries) => entries.Select(static entry => ContentJson.Whole(entry));
}

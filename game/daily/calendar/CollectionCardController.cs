/*
 * Draws one card from a section's index; the picture and the title both come from CollectionCards,
 * which looks the section up.
 */
using Lumo;

namespace DailyCalendar._Scripts;

/// <summary>A collection card: a landscape on paper, with its name below.</summary>
public sealed class CollectionCardController : Component
{
    public const float Width = 310, Height = 360;

    private readonly Picture galeryImage = CollectionCards.Thumbnail(24);

    public readonly BrioText countryText = new(Look.Heading.At(30)) { MaxLines = 1 };

    protected override void OnBuild()
    {
        Node.Add(new Shape(Look.Card, Look.CardRadius));
        Node.Add(new Node("Image", Rect.At(14, 14, Width - 28, Width - 28)) { galeryImage });
        Node.Add(new Node("Title", Rect.At(20, Width - 10, Width - 40, 54)) { countryText });
    }

    /// <param name="id">The section's index.</param>
    public void SetCollectionCard(int id)
    {
        // Cards are numbered from 1 and sections from 0, so index 0 asks for card 1. An index
        // without a section gets the fallback title.
        galeryImage.ShowCard(id + 1);
        countryText.SetText(CollectionCards.Title(id + 1));
    }
}

/*
 * Builds a grid of the cards the player owns and lays one card's landscape over it on demand.
 * OnBuild makes the fixed parts with an empty grid and a hidden image panel;
 * OpenDailyMetaColletionPopup then fills the grid and starts the fade. Closing goes by layers:
 * while the image panel is active, Close only hides it, and the next call closes the popup.
 * Indices in this class count from 0, while CollectionCards and the gallery picture count from 1.
 */
using Lumo;

namespace DailyCalendar._Scripts;

/// <summary>The cards that the player has won, on a screen over the calendar. A tap shows a card's landscape on the whole screen.</summary>
public sealed class DailyMetaCollectionPopup : Popup
{
    private const float FadeTime = 0.3f, HeaderHeight = 116;

    private readonly Picture galleryImage = new(null, Fit.Cover);
    private readonly BrioText previewText = new(Look.Title) { MaxLines = 1 };
    private Node content = null!, infoText = null!;

    /// <summary>The landscape on the whole screen.</summary>
    public Node imagePanel = null!;

    protected override void OnBuild()
    {
        Node.BlocksTouches = Node.Covers = true;
        content = new("Cards", Rect.Top(0))
        {
            new Grid
            {
                Cell = new(CollectionCardController.Width, CollectionCardController.Height),
                Gap = new(32, 36), Columns = 2, Along = 0.5f, Padding = new(0, 24, 0, 60),
            },
            new SizeToContent { Width = false },
        };
        Node.Add(CalendarParts.Background());
        // Shrinking the height by 116 and moving the centre by 58 shifts one edge by 116 and
        // leaves the opposite one in place, so the list keeps clear of the header.
        var belowHeader = Rect.Fill with { SizeDelta = new(0, -HeaderHeight), Position = new(0, -HeaderHeight / 2) };
        Node.Add(new Node("ScrollView", belowHeader) { new ScrollArea(content) });
        Node.Add(CalendarParts.BackButton(Close));
        Node.Add(new Node("Header", Rect.OnScreenTop(125, 26, 500, 64))
        {
            new BrioText(Look.Title.In(Look.White), LanguageScript.CollectionText) { MaxLines = 1 },
        });
        Node.Add(new Node("Info", Rect.OnScreen(95, 520, 560, 290))
        {
            new Panel("framed-picture"),
            new Node("Text", Rect.At(48, 126, 464, 124)) { new BrioText(Look.Body, LanguageScript.CollectionInfoText) },
        }.Out(out infoText));
        Node.Add(new Node("ImagePanel", Rect.Fill)
        {
            new Node("Image", Rect.Fill) { galleryImage, new BrioButton(CloseGalleryImage) { disableEventTrigger = true } },
            new Node("Back", Rect.OnScreenTop(24, 22, 72, 72)) { new BrioButton(Look.OnScene, CloseGalleryImage) { LineIcon = "back" } },
            new Node("Title", Rect.OnScreenBottom(125, 1170, 500, 104))
            {
                new Shape(Look.Paper, 40), new Node("Text", Rect.Fill.Inset(20)) { previewText },
            },
        }.With(static panel => panel.Covers = true).Hidden().Out(out imagePanel));
        Node.Add(animator.Clip("CollectionOpen", () => Node.FadeTo(1, FadeTime)).Clip("CollectionClosing", () => Node.FadeTo(0, FadeTime)));
    }

    /// <summary>
    /// Call it once per instance, after OnBuild: it appends to the grid and nothing here empties
    /// it.
    /// </summary>
    public void OpenDailyMetaColletionPopup()
    {
        // Card 5 becomes index 4. Each pass has its own index, so each button's lambda opens its
        // own card.
        foreach (var index in CollectionCards.Owned().Select(static card => card - 1))
        {
            var card = new CollectionCardController();
            content.Add(new Node("Card", Rect.Centre(CollectionCardController.Width, CollectionCardController.Height))
            {
                card, new BrioButton(() => OpenGalleryImage(index)),
            });
            card.SetCollectionCard(index);
        }
        // Counted after the loop, so the note shows only when no card was added.
        infoText.Active = content.Children.Count == 0;
        // The opening clip only fades to 1, so it has to start from 0 to be seen.
        Node.Alpha = 0;
        Appear("CollectionOpen", sound: null);
    }

    /// <param name="index">The section's index.</param>
    public void OpenGalleryImage(int index)
    {
        SoundManager.instance.Click();
        // Adds back the 1 taken off while filling the grid: index 4 asks for the title and picture
        // of card 5.
        previewText.SetText(CollectionCards.Title(index + 1));
        galleryImage.ShowCard(index + 1);
        imagePanel.Active = true;
    }

    public void CloseGalleryImage()
    {
        SoundManager.instance.SlideOut();
        imagePanel.Active = false;
    }

    public override void Close()
    {
        if (imagePanel.Active) CloseGalleryImage();
        else BackButtonOnClick();
    }

    /// <summary>
    /// Unlike Close, it closes the popup even with an image open.
    /// </summary>
    public void BackButtonOnClick()
    {
        // When closing can't begin, neither the sounds nor a second vanishing routine start.
        if (!BeginClosing()) return;
        SoundManager.instance.Click();
        SoundManager.instance.SlideOut();
        StartRoutine(Vanish("CollectionClosing", 0.5f));
    }
}

/*
 * Offers the club without selling it here: the row has no product, so a tap runs the model's
 * clickButtonAction.
 */
using codesubmodule;
using Lumo;

/// <summary>The way to the club's popup, with its four benefits to page through.</summary>
public sealed class PROShopItem() : ShopItem(ShopItemType.PRO)
{
    public const float Height = 220;

    protected override void Dress()
    {
        ShopCards.Club(Node, priceText);
        // The benefits span 108 to 204, which leaves 16 of Height below them, and are inset by 12
        // on both sides.
        Node.Add(new Node("Benefits", Rect.At(12, 108, ShopCards.Width - 24, 96))
        {
            new ShopSliderScroller(
                Slide("coins-2", "ProText2"), Slide("no-ads", "ProText1"),
                Slide("crown", "ProText3"), Slide("framed-picture", "ProText4")),
        });
    }

    /// <summary>
    /// Init writes no price for a row without a product, so this text stays.
    /// </summary>
    protected override void SetTexts() => priceText.SetText(((PROShopItemModel)Model).priceText);

    /// <summary>
    /// The icon ends at 16 + 72 = 88 and the text starts at 102, so they don't overlap.
    /// </summary>
    private static Node Slide(string icon, string textKey) => new("Slide", Rect.Centre(400, 92))
    {
        new Node("Card", Rect.Fill)
        {
            new Shape(Look.White.Faded(0.16f), 30),
            new Node("Text", Rect.At(102, 10, 284, 72)) { new LanguageText(Look.Small.In(Look.White), textKey) { Align = Align.Start, Shrink = 1 } },
        },
        ShopCards.Icon(icon, Rect.At(16, 10, 72, 72)),
    };
}

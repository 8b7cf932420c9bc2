/*
 * Builds the shop's list once and then only changes its texts and which headings are seen. Fill
 * puts the rows it is given under their headings and remembers which rows belong to which heading.
 * Show sets the texts for an opening, and ShowSections hides the headings whose rows are all
 * switched off. Fill has to run before Show, which needs the scroll area and the bundles' grid.
 */
using Lumo;

/// <summary>Lays the shop's rows out in four sections, each under its heading, in a list that scrolls below the awning.</summary>
public sealed class NewShopController : Component
{
    private readonly BrioText offerText = new(), gemText = new(), fireworksText = new(), extrasText = new();
    private readonly List<(Node Heading, ShopItem[] Rows)> _sections = [];
    private Node _bundles = null!;

    public ScrollArea scroll { get; private set; } = null!;

    public void Fill(ShopRows rows)
    {
        // The awning's scallops hang about 38 over the top of the list, so 56 keeps the first
        // heading clear of them.
        var content = ShopCards.List(top: 56);
        var offers = Section(offerText, [rows.starterPackItem, .. rows.bundleItems]);
        content.Add(Row(rows.starterPackItem, ShopCards.HeroHeight));
        content.Add(_bundles = ShopCards.Grid(ShopCards.PackSize, rows.bundleItems.Select(static item => Row(item))));
        var coins = Section(gemText, rows.gemItems);
        content.Add(ShopCards.Grid(ShopCards.SmallSize, rows.gemItems.Select(static item => Row(item))));
        var rockets = Section(fireworksText, rows.rocketItems);
        content.Add(ShopCards.Grid(ShopCards.SmallSize, rows.rocketItems.Select(static item => Row(item))));
        var extras = Section(extrasText, [rows.proItem, rows.noadItem, rows.inviteFriendItem]);
        content.Add(Row(rows.proItem, PROShopItem.Height));
        content.Add(Row(rows.noadItem, ShopCards.LineHeight));
        content.Add(Row(rows.inviteFriendItem, ShopCards.LineHeight));

        (Node.OffsetMin, Node.OffsetMax) = (new(0, 22), new(0, -Awning.Solid));
        Node.Add(scroll = new(content));
        Node.Add(new ShopSceneLogger(scroll, offers, coins, rockets, extras));

        // Adds the heading to the content at once, so each section must be called for just before
        // its own rows are added.
        Node Section(BrioText text, ShopItem[] items)
        {
            var heading = ShopCards.Heading(text, Look.SecondInk, Look.PaperLip);
            content.Add(heading);
            _sections.Add((heading, items));
            return heading;
        }
    }

    /// <summary>Shows the list from its top.</summary>
    public void Show(ShopPopupModel model)
    {
        offerText.SetText(LanguageScript.OffersText);
        gemText.SetText(model.gemRibbonText);
        fireworksText.SetText(model.rocketRibbonText);
        extrasText.SetText(model.extrasRibbonText);
        ShowSections();
        scroll.Offset = 0;
    }

    /// <summary>A section without rows has no heading either.</summary>
    public void ShowSections()
    {
        foreach (var (heading, items) in _sections) heading.Active = items.Any(static item => item.Node.Active);
        // The grid goes separately from its heading, since the starter pack alone can keep the
        // heading while no bundle is on offer.
        _bundles.Active = _bundles.Children.Any(static card => card.Active);
    }

    /// <summary>
    /// The item becomes a component of this node, so switching off item.Node takes the whole row
    /// out of the list.
    /// </summary>
    private static Node Row(ShopItem item, float height = 0) => new(item.GetType().Name, Rect.Centre(ShopCards.Width, height)) { item };
}

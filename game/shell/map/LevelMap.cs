/*
 * Builds the node tree of the level map and wires it to its scroller. The scroller is made first,
 * and Out writes the finished nodes and components into its fields while the tree is put together.
 * Row views go into the content area after that, and the tabs, if wanted, come last because they
 * need the scroller and both pages. The caller gets the panel hidden and has to switch it on.
 */
using Brio.Tavik.GameData;
using Lumo;

/// <summary>The view of the level map, for the menu's canvas.</summary>
public static class LevelMap
{
    /// <summary>So many row views fill the tallest screen with one to spare.</summary>
    private const int Rows = 6;

    /// <summary>
    /// Space between the header's lower edge and the upper bound of the rows.
    /// </summary>
    private const float Gap = 16;

    /// <summary>The whole screen with its header; hidden until the menu switches it on.</summary>
    /// <param name="close">What the close button does.</param>
    public static Node Make(Action close)
    {
        // Without hidden sets there is one page, and no tabs.
        var tabs = RC.hidden_disabled.GetIntValue() != 1;
        // With tabs the header has to reach below them: they start at 112 and are 72 high, so they
        // end at 184 of the 210. The upper bound moves with this height, to 226 below the top with
        // tabs and 132 without.
        var header = tabs ? 210 : 116;
        var map = new SectionDynamicContentScroller { elastic = true };
        var panel = new Node("SectionPanel", Rect.Fill)
        {
            new Shape(new Fill(new(0xFFFFF9F0), new(0xFFF6E6D0))),
            map,
            new Node("Map", Rect.Fill)
            {
                new Node("Content", Rect.Top(0)).Out(out map.contentArea),
                new Node("Particle", Rect.Centre(90, 90)) { new Particles { Rate = 60 }.Out(out map.particle) }.Hidden(),
                new Node("UpBound", Rect.Top(0).Moved(0, -header - Gap)).Out(out map.upBound),
                new Node("DownBound", Rect.Bottom(0)).Out(out map.downBound),
                new Node("FadeImage", Rect.Fill) { BlocksTouches = true }.Out(out map.fadeImage),
            }.Out(out var voyage),
            new Node("Hidden", Rect.Fill).Hidden().Out(out var hidden),
            new Node("Header", Rect.Top(header))
            {
                new Shape(Look.Paper with { Lip = default, Shadow = new(10, 26, 0, Look.Umber.Faded(0.16f)) }) { Corners = new(0, 0, 44, 44) },
                new Node("Title", Rect.OnScreenTop(110, 26, 530, 64)) { new BrioText(Look.Title, LanguageScript.ExploreText) { MaxLines = 1 } },
                new Node("Close", Rect.OnScreenTop(654, 22, 72, 72)) { new BrioButton(Look.Secondary, close) { LineIcon = "close" } },
            }.With(static header => header.BlocksTouches = true).Out(out var top),
            new Node("Gallery", Rect.Fill) { new GalleryScript().Out(out map.gallery) }.Hidden(),
            new Node("SetScreen", Rect.Fill) { new SetController().Out(out map.setController) }.Hidden(),
            new Node("Popups", Rect.Fill) { new NewLevelsComingManager().Out(out map.newLevelsComingManager) },
        };
        panel.Covers = true;
        voyage.Clip = 0;
        // Anchored and pivoted at the top centre. The row is 465 high and the card in it 441,
        // which leaves 24 between two cards.
        var row = new Rect(new(0.5f, 1), new(0.5f, 1), new(0.5f, 1), default, new(SectionScript.Width, SectionDynamicContentScroller.RowHeight));
        // The number of views does not depend on the number of sections: each view is filled for
        // the section whose index it carries at the time.
        for (var i = 0; i < Rows; i++) map.contentArea.Add(new Node($"Row{i}", row) { new SectionScrollerItem() });
        if (tabs) top.Add(new Node("Tabs", Rect.OnScreenTop(130, 112, 490, 72)) { new ScrollerButtonAnimationController(map, voyage, hidden) });
        return panel.Hidden();
    }
}

/*
 * Lays out a page from the sections it is given: a title, a close button and one card for each
 * section, stacked downwards. The texts are taken in OnBuild and not refreshed afterwards. The
 * back key and the close button both destroy the node.
 */
namespace Lumo;

/// <summary>The local ad service's page for testers.</summary>
/// <param name="sections">A heading and its lines, for the service and for each format.</param>
public sealed class AdDebuggerPage(IEnumerable<(string Heading, string[] Lines)> sections) : Component
{
    protected override void OnBuild()
    {
        Node.BlocksTouches = Node.Covers = true;
        Node.Add(new BackKeyCatcher(Node.Destroy));
        Node.Add(new Shape(new Surface(Look.Paper.Fill)));
        Node.Add(new Node("Title", Rect.OnScreenTop(130, 40, 490, 80)) { new Label(Look.Title, "Ad service") });
        Node.Add(new Node("Close", Rect.OnScreenTop(640, 40, 80, 80)) { new Button(Look.Close, Node.Destroy) { LineIcon = "close" } });
        var top = 150f;
        foreach (var (heading, lines) in sections)
        {
            // The height grows with the lines: three give 90 + 38 * 3 = 204, so after a first card
            // at 150 the next starts at 150 + 204 + 24 = 378.
            var card = new Node(heading, Rect.OnScreenTop(30, top, 690, 90 + 38 * lines.Length))
            {
                new Shape(Look.Row, Look.CardRadius),
                new Node("Heading", Rect.At(30, 18, 630, 48)) { new Label(Look.Heading, heading) { Align = Align.Left } },
            };
            // The last line ends 20 above the card's lower edge, whatever their number.
            for (var i = 0; i < lines.Length; i++)
                card.Add(new Node("Line", Rect.At(30, 70 + 38 * i, 630, 38)) { new Label(Look.Small, lines[i]) { Align = Align.Left, Markup = false } });
            Node.Add(card);
            top += card.SizeDelta.Y + 24;
        }
    }
}

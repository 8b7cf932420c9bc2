/*
 * Builds three pages that show text, drawing effects and a popup, each as a tree of nodes that a
 * method returns. Gallery finds the methods by their View attribute, calls them once language and
 * palette are set, lets the stated seconds pass and takes the picture. Page makes the root with
 * its background, and children added later lie above earlier ones, so the order of the Add calls
 * is the order of the layers. Nothing is shared between the pages.
 */
using System.Numerics;
using Lumo;
using SkiaSharp;

/// <summary>What the plain visuals can do.</summary>
public static class DrawingViews
{
    [View]
    public static Node Texts()
    {
        var page = Page("Texts");
        // The top of the next frame. Each Add moves it on by the height and a gap of 12, so the
        // first frame of 44 puts the second at 76. The fifteen frames end at 1242 of the page's
        // 1336, which leaves little room for more.
        var y = 20f;
        void Add(string text, float height, Action<Label>? set = null, float width = 690, TextStyle? style = null)
        {
            var label = new Label(style ?? Look.Body, text);
            // Settings are applied before the label joins the page, so it is never laid out with
            // the defaults first.
            set?.Invoke(label);
            page.Add(new Node("Frame", Rect.At(30, y, width, height)) { new Shape(new Surface(Look.White.Faded(0.6f)), 8), label });
            y += height + 12;
        }
        Add("Starts here", 44, static label => label.Align = Align.Start);
        Add("عدد الكلمات التي وجدتها 128 من 1,240 (بدون Lumo)", 44, static label => label.Align = Align.Start);
        Add("מצאת 12 מילים מתוך 20 – \"יופי\"!", 44, static label => label.Align = Align.Start);
        Add("A long clue is broken into lines of about the same length, so that none stands alone at the end.", 130);
        Add("الطريق الذي يسلكه المسافر من بلد إلى بلد، ويمر بالجبال والأنهار قبل أن يصل إلى البحر في المساء.", 130);
        // Just 240 wide in the heading style, to show what a label does with text that lacks room.
        // Gallery prints a line for a visible label that still reports Overflows.
        Add("Too long for its button", 60, width: 240, style: Look.Heading);
        Add("You get <b>50</b> <color=#D47F14>coins</color> and <size=44>one</size> rocket<space=40>now", 64);
        // The same digits twice, with the mspace tag and without it, to compare their widths side
        // by side.
        Add("<mspace=22>01:11:08</mspace>  01:11:08", 44);
        Add("SPACED", 60, static label => label.Spacing = 12, style: Look.Title);
        // Arabic letters join, so spacing can't simply push them apart as it does in the Latin
        // line above; the pair shows both cases. The two arcs further down are paired for the same
        // reason.
        Add("مسافات", 60, static label => label.Spacing = 12, style: Look.Title);
        Add("Outline and drop", 80, static label =>
        {
            label.Outline = new(Look.Set.Header, 5);
            label.Drop = new(Look.Set.Bottom, 6);
        }, style: Look.Hero.In(Look.White));
        Add("Well done, all of you!", 90, static label => label.Arc = 700, style: Look.Title);
        Add("أحسنتم جميعا!", 90, static label => label.Arc = 700, style: Look.Title);
        Add("Cancel", 54, static label => label.Vertical = 0, 200, Look.Small);
        // Mixes a fraction, a sign, a currency, low quotes and accented capitals, so a glyph
        // missing from the font shows up here.
        Add("SOLAR 3½ × „Ça“ €5 Őrség Ğİı", 60, style: Look.Heading);
        return page;
    }

    /// <summary>
    /// The short time matters: particles, trail and jump are all caught on the way, and another
    /// value of Seconds gives another picture.
    /// </summary>
    [View(Scene = "lavender", Seconds = 0.9f)]
    public static Node Effects()
    {
        var page = Page("Effects");
        page.Add(new Node("Sky", Rect.At(0, 0, 750, 1336)) { new Shape(new Fill(Look.Set.Top, Look.Set.Glow)) });
        // Each fit takes 210 and a gap of 30. Three of them end at 720; a fourth would begin at
        // 750, outside the page.
        var x = 30f;
        foreach (var fit in Enum.GetValues<Fit>())
        {
            page.Add(new Node(fit.ToString(), Rect.At(x, 30, 210, 130))
            {
                new Shape(Look.White.Faded(0.3f), 20),
                new Picture("icons/colour/rocket", fit) { Radius = 20 },
            });
            x += 240;
        }
        page.Add(new Node("Share", Rect.At(30, 190, 130, 130)) { new Picture("icons/colour/star") { Share = 0.6f } });
        page.Add(new Node("Radial", Rect.At(190, 190, 130, 130)) { new Picture("icons/colour/coin") { Share = 0.7f, Radial = true } });
        page.Add(new Node("Tint", Rect.At(350, 190, 130, 130)) { new Picture("icons/colour/crown") { Colour = new SKColor(0xFF9AD0FF) } });
        // The alpha belongs to the node, not to the shape, so the text in the child node fades
        // along with the paper.
        page.Add(new Node("Faded", Rect.At(510, 190, 210, 130)) { new Shape(Look.Paper, 40), new Node("Text", Rect.Fill) { new Label(Look.Heading, "Half gone") } }
            .With(static node => node.Alpha = 0.5f));
        page.Add(new Node("Line", Rect.At(30, 350, 330, 260)) { new Line(Look.Set.Stroke, 15) { Rim = new(Look.Set.Edge, 6) }.Out(out var line) });
        // The points are offsets that may be negative. They stay within half of the node's 330 by
        // 260, which is 165 and 130, and so leave room for the thickness of the line and its rim.
        line.Show(new(-130, 90), new(120, 60), new(-60, -80), new(140, -90));
        page.Add(new Node("Corners", Rect.At(400, 360, 320, 100)) { new Shape(Look.Paper) { Corners = new(60, 10, 60, 10) } });
        page.Add(new Node("Ball", Rect.At(420, 490, 110, 110)) { new Shape(new Surface(new Fill(Look.White, Look.Set.Tile, Round: true)), Shape.Pill) });
        page.Add(new Node("Ring", Rect.At(570, 490, 110, 110)) { new Ring(Look.Honey.Bottom, 16, 0.8f) { Track = Look.White.Faded(0.4f) } });
        page.Add(new Node("Confetti", Rect.At(375, 700, 300, 20))
        {
            new Particles(150)
            {
                Rate = 120, Strips = true, Spin = 300, Pull = new(0, -500), Speed = new(200, 500), Direction = new(90, 30), Size = new(14, 26),
                StartColours = [Look.Set.Tile, Look.Honey.Bottom, Look.News, Look.Done],
            },
        });
        page.Add(new Node("Stars", Rect.At(60, 760, 240, 60)) { new Particles { Rate = 30, Picture = "icons/colour/star", Size = new(20, 50) } });
        page.Add(new Node("Comet", Rect.At(60, 900, 40, 40)) { new Trail(Look.Set.Sun, 24), new Shape(Look.White, Shape.Pill) }.Out(out var comet));
        // The target is counted from where the comet stands, 500 to the right. It has to move
        // while the picture's seconds pass, or the trail would have nothing to draw.
        comet.JumpTo(comet.AnchoredPosition + new Vector2(500, 0), 60, 2, 1.2f);
        page.Add(new Node("Blur", Rect.At(0, 1000, 750, 336)) { new Backdrop(10, "icons/colour/world-map") });
        return page;
    }

    /// <summary>A popup that has just opened, over the blurred screen.</summary>
    [View(Scene = "alps")]
    public static Node Popup()
    {
        var page = Page("Popup");
        page.Add(new Node("Scene", Rect.Fill) { new Shape(new Fill(Look.Set.Top, Look.Set.Far)), new Node("Tile", Rect.At(60, 300, 200, 200)) { new Tile(TileState.Found, "A") } });
        // Has to come after the scene and before the dim and the panel: it blurs what lies beneath
        // it, and the panel must stay sharp.
        page.Add(new Node("Behind", Rect.Fill) { new Backdrop(14) });
        page.Add(new Node("Dim", Rect.Fill) { new Dim() }.Out(out var dim));
        page.Add(new Node("Panel", Rect.OnScreen(75, 446, 600, 470))
        {
            new Panel("compass"),
            new Node("Title", Rect.At(48, 124, 504, 54)) { new Label(Look.Title, "Leave this level?") },
            new Node("Text", Rect.At(48, 190, 504, 90)) { new Label(Look.Body.In(Look.SecondInk), "The words you have found stay on the board until you return.") { LineHeight = 1.32f } },
            new Node("Leave", Rect.At(40, 338, 216, 88)) { new Button(Look.Secondary) { Text = "Leave" } },
            new Node("Stay", Rect.At(276, 338, 284, 88)) { new Button(Look.Primary.Flat()) { Text = "Keep playing" } },
        }.Out(out var panel));
        // Both clips need the finished panel and the dim, which is why these were taken out of the
        // tree above. The lambdas build a tween when a clip is played, not when the page is made.
        panel.Add(new Animator()
            .Clip("Open", () => Entrance.Open(panel, dim))
            .Clip("Close", () => Entrance.Close(panel, dim)));
        return page;
    }

    private static Node Page(string name) => new(name, Rect.Fill) { new Shape(new Fill(new(0xFFFFFAF3), new(0xFFF7E9D6))) };
}

/*
 * Builds a single page with the widgets in their various states, grouped in titled cards. Widgets
 * is one nested expression: Section makes a card, At places components in it, and Named, Boxes,
 * Pressed and Typed make the special cases. Positions are fixed numbers counted from the corner of
 * the enclosing node, so making one card higher means moving those below it by hand. Gallery calls
 * the method through its View attribute and draws what it returns.
 */
using Lumo;
using SkiaSharp;

/// <summary>All widgets in all their states on one page.</summary>
public static class WidgetViews
{
    private static readonly SKColor Caption = Look.SecondInk;

    /// <summary>
    /// The page is laid out at 1500 by 2240 and halved at the end, which gives the 750 by 1120 of
    /// the view. Scale 2 then doubles the pixels, so one unit of the layout is one pixel of the
    /// picture. The pivot lies in a corner, so that the page shrinks towards that corner and stays
    /// within the crop. A new row of cards needs more height here as well as in the rectangle
    /// below, where Height must stay half of it.
    /// </summary>
    [View(Height = 1120, Scale = 2, Seconds = 1.2f)]
    public static Node Widgets() => new Node("Page", Rect.At(0, 0, 1500, 2240) with { Pivot = new(0, 1), Position = default })
    {
        new Shape(new Fill(new(0xFFFFFAF3), new(0xFFF7E9D6))),
        Section(30, 30, 720, 430, "Buttons",
            At(32, 84, 228, 80, new Button(Look.Primary) { Text = "Primary" }),
            At(284, 84, 190, 80, Pressed(Look.Primary)),
            At(498, 84, 190, 80, new Button(Look.Primary) { Text = "Disabled", Usable = false }),
            At(32, 196, 228, 80, new Button(Look.Coloured) { Text = "Set colour" }),
            At(284, 196, 190, 80, Pressed(Look.Coloured)),
            At(498, 196, 190, 80, new Button(Look.Coloured) { Text = "150", Icon = "coin" }),
            At(32, 308, 228, 80, new Button(Look.Secondary) { Text = "Secondary" }),
            At(284, 308, 190, 80, Pressed(Look.Secondary)),
            At(498, 308, 190, 80, new Button(Look.Secondary) { Text = "Free", Icon = "clapper-board" })),
        Section(770, 30, 700, 430, "On a picture",
            At(24, 78, 652, 328, new Picture("BGImages/harbour_01", Fit.Cover) { Radius = 30, Mirrors = true }),
            At(48, 104, 72, 72, new Button(Look.Glass) { LineIcon = "back" }),
            At(136, 104, 72, 72, new Button(Look.Glass) { LineIcon = "gear" }),
            At(224, 104, 72, 72, new Button(Look.Glass) { LineIcon = "sound" }),
            At(312, 104, 72, 72, new Button(Look.OnScene with { Ink = Look.SecondInk }) { LineIcon = "close" }),
            At(437, 108, 215, 64, new CoinBar("1,240")),
            At(46, 218, 100, 100, new ProgressRing("four-leaf-clover", 0.6f)),
            At(158, 218, 100, 100, new ProgressRing("oyster", 0.95f)),
            At(280, 218, 100, 100, new Button(Look.OnScene) { Icon = "rocket" }),
            At(344, 206, 40, 40, Badge.Count("3")),
            At(400, 218, 100, 100, new Button(Look.OnScene) { Icon = "hammer", IconSize = 62 }),
            At(403, 301, 94, 36, new PricePill("150")),
            At(520, 218, 100, 100, new Button(Look.OnScene) { Icon = "light-bulb" }),
            At(584, 206, 40, 40, Badge.Count("+"))),
        Section(30, 480, 1440, 280, "Tiles",
            Named(46, 88, "Empty", new Tile()),
            Named(220, 88, "Filled", new Tile(TileState.Filled, "W")),
            Named(394, 88, "Selected", new Tile(TileState.Selected)),
            Named(568, 88, "Hinted", new Tile(TileState.Hinted, "O")),
            Named(742, 88, "Found", new Tile(TileState.Found, "R")),
            Named(916, 88, "Bonus", new Tile(TileState.Bonus, "D")),
            Named(1090, 88, "Bonus inside", new Tile { Icon = "gem-stone" }),
            At(1270, 102, 96, 96, new WheelLetter("A", selected: true))),
        Section(30, 780, 920, 210, "Preview",
            At(32, 86, 196, 62, new WordPreview("SOL")),
            At(252, 86, 196, 62, new WordPreview("SOLAR", PreviewState.Right)),
            At(490, 86, 196, 62, new WordPreview("ORAL", PreviewState.Wrong)),
            At(692, 86, 196, 62, new WordPreview("SAIL", PreviewState.FoundBefore))),
        Section(970, 780, 500, 210, "Badges",
            At(46, 92, 40, 40, Badge.News("2")),
            At(130, 92, 40, 40, Badge.Count("12")),
            At(214, 92, 40, 40, Badge.Done()),
            At(298, 92, 40, 40, Badge.Buy()),
            At(372, 94, 94, 36, new PricePill("150"))),
        Section(30, 1010, 1440, 420, "Cards",
            At(40, 94, 650, 136, new Shape(Look.Card, Look.CardRadius), new Column { Along = 0.5f, Gap = 9 })
                .With(static card =>
                {
                    // With runs after At has added the shape and the column, so the column finds
                    // these two as its children and stacks them. The width of 490 limits the clue,
                    // which is longer than the one in the next card, so the pair shows how the
                    // column copes with both.
                    card.Add(Inline.Text(Look.Body.At(30), "Kind of power that comes straight from daylight", 490));
                    card.Add(Boxes("", "", "", "A", ""));
                }),
            At(740, 94, 650, 136, new Shape(Look.Card, Look.CardRadius), new Column { Along = 0.5f, Gap = 9 })
                .With(static card =>
                {
                    card.Add(Inline.Text(Look.Body.At(30), "It keeps a rowing boat moving", 490));
                    // Three boxes take 3 × 34 + 2 × 7 = 116 units, against 198 for the five in the
                    // other card; both groups should stand in the middle.
                    card.Add(Boxes("O", "A", ""));
                }),
            At(40, 296, 650, 96, new Shape(Look.Row, 32), new Row { Gap = 18, Padding = new(24, 0) })
                .With(static row =>
                {
                    row.Add(Inline.Icon("clapper-board", 60));
                    row.Add(Inline.Text(Look.Heading.At(31), "Free coins"));
                    // Sits between the text and the button, so that the button goes to the far end
                    // of the row. The other rows with a text on the left and something on the
                    // right are made the same way.
                    row.Add(Inline.Space());
                    // The button gets a node of its own with a fixed size, because the row is 96
                    // high and the button just 62, which leaves 17 above and below.
                    row.Add(new Node("Get", Rect.Centre(140, 62)) { new Button(Look.Secondary) { Icon = "coin", Text = "+25", TextSize = 29 } });
                }),
            At(740, 296, 315, 96, new Shape(Look.Set.Button with { Shadow = null }, 32), new Row { Padding = new(28, 0) })
                .With(static row =>
                {
                    // The chosen language, in the colour of the set and with a check mark; the row
                    // after it shows one that isn't chosen. Two rows of 315 and a gap of 20 are as
                    // wide as the 650 of the card above, so all end at 1390.
                    row.Add(Inline.Text(Look.Heading.At(32).In(Look.White), "English"));
                    row.Add(Inline.Space());
                    row.Add(Inline.LineIcon("check", 38, Look.White, 3.6f));
                }),
            At(1075, 296, 315, 96, new Shape(Look.Row, 32), new Row { Padding = new(28, 0) })
                .With(static row =>
                {
                    row.Add(Inline.Text(Look.Heading.At(32), "Türkçe"));
                    row.Add(Inline.Space());
                    row.Add(Inline.Text(Look.Body.At(28).In(Look.SecondInk), "38 %"));
                })),
        Section(30, 1450, 700, 360, "Toggles, tabs, input",
            At(32, 88, 108, 62, new Switch(true)),
            At(164, 88, 108, 62, new Switch()),
            At(316, 84, 350, 72, new Tabs(["Voyage", "Hidden"])),
            At(32, 168, 56, 56, new Tick(true)),
            At(104, 168, 56, 56, new Tick()),
            At(32, 242, 410, 88, Typed("GIFT-2026")),
            At(456, 242, 210, 88, new TextField("Code"))),
        Section(750, 1450, 720, 360, "Progress",
            At(32, 92, 430, 26, new Bar(0.45f)),
            At(32, 146, 430, 26, new Bar(0.72f, honey: true)),
            At(32, 200, 430, 26, new Steps(5, 3)),
            At(32, 262, 330, 58, new Row { Gap = 10 }).With(static row =>
            {
                // The count is read before the new star is added, so it runs from 0 to 4 and only
                // the fifth star turns grey. Five stars of 58 and four gaps of 10 fill the 330 of
                // the node exactly.
                for (var i = 0; i < 5; i++) row.Add(Inline.Icon("star", 58).With(star => star.Get<Picture>()!.Grey = row.Children.Count == 4));
            }),
            At(500, 76, 188, 252, new Shape(new Fill(Look.Set.Top, Look.Set.Header), 36)),
            At(544, 98, 100, 100, new ProgressRing("four-leaf-clover", 0.6f)),
            At(544, 212, 100, 100, new ProgressRing("scroll", 1))),
        Section(30, 1830, 1440, 180, "Toast and praise",
            At(32, 78, 640, 76, new Shape(Look.Paper, Shape.Pill), new Row { Gap = 16, Padding = new(26, 0) })
                .With(static row =>
                {
                    row.Add(Inline.Icon("bell", 44));
                    row.Add(Inline.Text(Look.Body.At(29), "New levels are here"));
                    row.Add(Inline.Space());
                    row.Add(Inline.Text(Look.Heading.At(29).In(Look.Set.Tile), "Look"));
                }),
            At(740, 66, 640, 100, new Ribbon("Well spotted!"))),
        Section(30, 2030, 1440, 180, "Letters",
            At(32, 70, 1380, 56, new Label(Look.Title.At(46), "Words Ğİşß     Слова Їқ     כלמות מילים     كلمات جميلة     Λέξεις Əə")),
            At(32, 128, 1380, 32, new Label(Look.Small.At(25), "Rubik 700 and 500: Latin, Cyrillic, Hebrew, Arabic") { Align = Align.Left }),
            At(32, 128, 1380, 32, new Label(Look.Small.At(25), "M PLUS Rounded 1c 800: Greek and Ə") { Align = Align.Right })),
    }.With(static page => page.Scale = new(0.5f));

    /// <summary>
    /// Puts one or more components on a new node. The last one gives the node its name, so the
    /// widget comes after its background; a call without components would fail at the index. The
    /// order is also the order in which they are added.
    /// </summary>
    private static Node At(float x, float y, float width, float height, params Component[] components)
    {
        var node = new Node(components[^1].GetType().Name, Rect.At(x, y, width, height));
        foreach (var component in components) node.Add(component);
        return node;
    }

    /// <summary>
    /// The parts count their positions from the corner of the card, whose title reaches down to 60,
    /// so they start below that. Cards stand 20 apart: the first row begins at 30 and is 430 high,
    /// so the second begins at 480. The last row ends at 2210, 30 short of the page.
    /// </summary>
    private static Node Section(float x, float y, float width, float height, string title, params Node[] parts)
    {
        var section = new Node(title, Rect.At(x, y, width, height))
        {
            new Shape(new Surface(Look.White) { Shadow = new(10, 30, 0, new SKColor(90, 60, 40, 25)) }, 40),
            new Node("Title", Rect.At(32, 24, width - 64, 36)) { new Label(Look.Heading.At(30), title) { Align = Align.Start } },
        };
        // Added after the shape and the title, so that the parts lie above the white card.
        foreach (var part in parts) section.Add(part);
        return section;
    }

    /// <summary>
    /// The caption is 164 wide under a tile of 124 and therefore starts at -20 to stay centred. The
    /// tiles follow each other at 174, which leaves 10 between two captions; a smaller step would
    /// let long names touch.
    /// </summary>
    private static Node Named(float x, float y, string name, Tile tile) => new(name, Rect.At(x, y, 124, 124))
    {
        tile,
        new Node("Name", Rect.At(-20, 144, 164, 26)) { new Label(Look.Least.At(22).In(Caption), name) },
    };

    private static Node Boxes(params string[] letters)
    {
        // Starts with no width and takes that of its boxes through SizeToContent, so a word of any
        // length stays centred in the column around it.
        var boxes = new Node("Boxes", Rect.Centre(0, 34)) { new Row { Gap = 7 }, new SizeToContent() };
        foreach (var letter in letters) boxes.Add(new Node("Box", Rect.Centre(34, 34)) { new LetterBox(letter) });
        return boxes;
    }

    /// <summary>
    /// No pointer touches the page, so the pressed look is set directly, at its full value.
    /// </summary>
    private static Button Pressed(ButtonStyle style) => new(style) { Text = "Pressed", TextSize = 30, Pressed = 1 };

    /// <summary>
    /// Shows a field in the middle of typing: it has its text first and then the focus. The field
    /// beside it has neither, for comparison.
    /// </summary>
    private static TextField Typed(string text)
    {
        var field = new TextField { Text = text };
        field.Focus();
        return field;
    }
}

using System.Numerics;
using Lumo;
using SkiaSharp;

/// <summary>What the things on sale look like, in both shops and in the offers. Each method dresses a node; the caller makes it a button.</summary>
public static class ShopCards
{
    public const float Width = 634, HeroHeight = 276, LineHeight = 128;

    public static readonly Vector2 SmallSize = new(202, 252), PackSize = new(310, 262);

    private static readonly Vector2 Gap = new(14, 20);

    /// <summary>The pictures of the six coin packs with their widths, smallest first.</summary>
    private static readonly (string Icon, float Width)[] Heaps =
        [("coins-1", 140), ("coins-2", 130), ("coins-2", 150), ("coins-3", 136), ("coins-3", 152), ("coins-4", 134)];

    private static readonly string[] Rockets = ["rocket", "rocket-blue", "rocket-purple"];

    /// <summary>A face in the set's colour, for what is special.</summary>
    private static Surface Glazed => new(new Fill(Look.Set.Tile.Lit(7), Look.Set.Tile.Mix(Look.Set.Bottom, 0.25f), Round: true))
    {
        Highlight = new(Look.White.Faded(0.28f), 3), Lip = new(Look.Set.Tile.Mix(Look.Set.Bottom, 0.6f), 7),
    };

    // ---- the list ----------------------------------------------------------------------------------------------

    public static Node List(float top) => new("Content") { new Column { Gap = Gap.Y, Padding = new(0, top, 0, 24) }, new SizeToContent { Width = false } };

    public static Node Grid(Vector2 cell, IEnumerable<Node> cards)
    {
        var grid = new Node("Grid", Rect.Centre(Width, 0)) { new Grid { Cell = cell, Gap = Gap, Along = 0.5f }, new SizeToContent { Width = false } };
        foreach (var card in cards) grid.Add(card);
        return grid;
    }

    /// <summary>A section's name between two lines.</summary>
    public static Node Heading(BrioText text, SKColor ink, SKColor line)
    {
        text.Style = Look.Heading.At(30).In(ink);
        return new("Heading", Rect.Centre(Width - 16, 40)) { new Row { Gap = 18 }, Rule(), new Node("Text") { text, new SizeToContent() }, Rule() };

        Node Rule() => new("Line", Rect.Centre(0, 3)) { new Shape(line, Shape.Pill), new Grow() };
    }

    // ---- cards -------------------------------------------------------------------------------------------------

    /// <summary>A pack of one kind: its picture, how much it holds, a note and the price.</summary>
    public static void Small(Node card, Node picture, BrioText amount, BrioText note, BrioText price)
    {
        card.Add(new Shape(Look.Row, 36));
        card.Add(picture);
        card.Add(Text("Amount", Rect.Centre(170, 40, 0, -10), amount, Look.Heading.At(33)));
        card.Add(Text("Note", Rect.Centre(176, 26, 0, -39), note, Look.Least.At(21).In(Look.Done)));
        card.Add(Price(Rect.Bottom(54).Inset(14).Moved(0, 4), price, Look.Coloured, 27));
    }

    /// <summary>A pack of several kinds across the whole list.</summary>
    public static void Hero(Node card, BrioText title, GoodsView goods, BrioText price)
    {
        card.Add(new Shape(Glazed, 40));
        card.Add(new Node("Light", Rect.At(0, 10, 260, 260)) { new Rays(0.4f, soft: true) });
        card.Add(Icon("wrapped-gift", Rect.At(88, 50, 146, 146)));
        card.Add(Icon("coins-3", Rect.At(14, 98, 190, 152)));
        card.Add(Text("Title", Rect.At(264, 18, 346, 44), title, Look.Heading.At(36).In(Look.White), Align.Start));
        card.Add(new Node("Goods", Rect.At(264, 64, 346, 104)) { goods });
        card.Add(Price(Rect.At(264, 180, 342, 70), price, Look.Primary, 36));
    }

    /// <summary>A pack of several kinds in half the list's width.</summary>
    /// <param name="size">0 to 3: how large its heap of coins is.</param>
    public static void Pack(Node card, int size, BrioText title, GoodsView goods, BrioText price)
    {
        card.Add(new Shape(Glazed, 36));
        card.Add(Text("Title", Rect.At(18, 14, 274, 40), title, Look.Heading.At(29).In(Look.White)));
        card.Add(Icon($"coins-{size + 1}", Rect.At(size == 0 ? 10 : 20, size == 0 ? 30 : 44, size == 0 ? 130 : 110, size == 0 ? 104 : 88)));
        goods.BesideHeap = true;
        card.Add(new Node("Goods", Rect.At(14, 68, 282, 108)) { goods });
        card.Add(Price(Rect.Bottom(54).Inset(16).Moved(0, 4), price, Look.Secondary, 28));
    }

    /// <summary>A line with an icon, a title over a text, and a price or the name of what a tap does.</summary>
    public static void Line(Node card, string icon, BrioText title, BrioText info, BrioText price)
    {
        card.Add(new Shape(Look.White.Over(Look.Set.Tile, 0.86f), 36));
        card.Add(Icon(icon, Rect.At(22, 24, 80, 80)));
        card.Add(Text("Title", Rect.At(120, 14, 320, 40), title, Look.Heading.At(31), Align.Start));
        card.Add(Text("Info", Rect.At(120, 54, 320, 60), info, Look.Least.In(Look.TabInk), Align.Start));
        (info.MaxLines, info.Vertical, info.Shrink) = (2, 0, 0.9f);
        card.Add(Price(Rect.At(456, 31, 156, 62), price, Look.Coloured, 28));
    }

    /// <summary>The club's card, with free room below its title.</summary>
    public static void Club(Node card, BrioText price)
    {
        var colours = ProBGLoopController.Colours;
        var face = Glazed with { Fill = new(colours.Tile, colours.Top), Lip = new(colours.Bottom, 7) };
        card.Add(new Shape(face, 40));
        card.Add(Icon("crown", Rect.At(24, 14, 84, 84)));
        card.Add(Text("Title", Rect.At(124, 36, 320, 48), new(Look.Title, ProPopupHelper.ClubName), Look.Title.At(40).In(Look.Gold.Top), Align.Start));
        card.Add(Price(Rect.At(456, 28, 156, 62), price, Look.Secondary, 28));
    }

    // ---- parts -------------------------------------------------------------------------------------------------

    /// <param name="size">0 to 5.</param>
    public static Node CoinPicture(int size)
    {
        var (icon, width) = Heaps[size];
        return Icon(icon, Rect.Centre(width, width * 0.8f, 0, 10 + width * 0.4f));
    }

    /// <param name="size">0 to 2.</param>
    public static Node RocketPicture(int size)
    {
        var picture = new Node("Rockets", Rect.Centre(0, 0, 0, 62));
        var side = 96 - 10 * size;
        for (var i = size; i >= 0; i--)
            picture.Add(Icon(Rockets[i], Rect.Centre(side, side, (i - size / 2f) * 44)).With(static node => node.Rotation = 12));
        picture.Upright = true;
        return picture;
    }

    /// <summary>A red tag across a card's upper near corner.</summary>
    public static Node Tag(BrioText text, float height = 50)
    {
        (text.Style, text.Wrap) = (Look.Heading.At(MathF.Round(height * 0.53f)).In(Look.White), false);
        return new Node("Tag", Rect.At(-10, -height * 0.28f, 0, height).PivotedAt(0, 0.5f))
        {
            new Shape(new Surface(Look.News) { Rim = new(Look.Paper.Fill.Top, height / 10) }, Shape.Pill),
            text,
            new SizeToContent { Height = false, Padding = new(height * 0.4f, 0) },
        }.With(static node => node.Rotation = 4);
    }

    /// <summary>The tag of the coin packs that have one.</summary>
    /// <param name="size">0 to 5.</param>
    public static void AddCoinTag(Node card, int size)
    {
        if (size is 2 or 5) card.Add(Tag(new LanguageText(Look.Least, size == 2 ? "MostPopularText" : "BestValueText"), 40));
    }

    public static Node Icon(string name, Rect place) => new("Icon", place) { new Picture("icons/colour/" + name) };

    /// <summary>A text of one line.</summary>
    public static Node Text(string name, Rect place, BrioText text, TextStyle style, Align align = Align.Centre)
    {
        (text.Style, text.Align, text.MaxLines) = (style, align, 1);
        return new(name, place) { text };
    }

    /// <summary>Looks like a button; the whole card takes the tap.</summary>
    private static Node Price(Rect place, BrioText price, ButtonStyle style, float size) => new("Price", place)
    {
        new Shape(style.Flat().Face with { Lip = style.Face.Lip with { Width = 5 } }, Shape.Pill),
        Text("Text", Rect.Fill.Inset(8), price, Look.Heading.At(size).In(style.Ink)),
    };
}

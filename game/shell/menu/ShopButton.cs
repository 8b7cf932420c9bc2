using Lumo;

/// <summary>The player's coins on glass, in the menu and in a level: where flying coins land, and the way to the shop.</summary>
public static class ShopButton
{
    public const float Height = 64;

    /// <param name="place">It grows towards the side that its pivot is on.</param>
    /// <param name="click">None while there is no shop: then nothing invites to it.</param>
    public static Node Make(Rect place, Action? click, out BrioButton button)
    {
        var coin = Inline.Icon("coin", 48);
        var add = new Node("Add", Rect.Centre(46, 46)) { new Shape(Look.BuyMore.Face, Shape.Pill), new Node("Plus", Rect.Centre(30, 30)) { new LineIcon("plus", Look.BuyMore.Ink) { Weight = 3.6f } } };
        button = new BrioButton(click) { iconImage = coin.Get<Picture>(), shopAddImage = add };
        button.text.Style = new(31, true, Look.White);
        add.Active = click is not null;
        return new("ShopButton", place)
        {
            button,
            new Shape(Look.Set.Glass, Shape.Pill),
            new Row { Gap = 10, Padding = new(8, 0, click is null ? 22 : 8, 0) },
            new SizeToContent { Height = false },
            coin,
            new Node("Text") { button.text, new SizeToContent() },
            add,
        };
    }
}

using Boardless;
using Lumo;

/// <summary>The buttons beside the wheel: an icon, and either how many the player has of it or what one costs.</summary>
public static class Booster
{
    /// <summary>Room for the price below the icon.</summary>
    private const float Lifted = 7;

    /// <param name="button">Gets its parts. Its text is the price, its currency text the number; one without an action has no price.</param>
    public static Node Make(string name, Rect rect, string icon, float iconSize, BrioButton button)
    {
        var (radius, priced) = (rect.SizeDelta.X * Look.SquareRadius, button.Click is not null);
        var (picture, number) = (new Picture("icons/colour/" + icon), new BrioText());
        var shine = ShineEffect.Over(radius).Hidden();
        var count = new Node("Count", new(new(1), new(1), new(1, 0.5f), new(4, -8), new(40))) { Badge.Count("", number) }.Hidden();
        var node = new Node(name, rect)
        {
            new Shape(Look.OnScene.Face, radius),
            new Node("Icon", Rect.Centre(iconSize, iconSize, y: priced ? Lifted : 0)) { picture },
            shine, count, button,
        };
        (button.iconImage, button.shine, button.currencyHolder, button.currencyText) = (picture, shine, count, number);
        if (!priced) return node;
        var price = new Node("Price", new(new(0.5f, 0), new(0.5f, 0), new(0.5f), new(0, -1), new(0, 36))) { new PricePill(button.text) };
        node.Add(price);
        node.Add(new PriceOrCount(price, count));
        return node;
    }
}

using Lumo;

/// <summary>The coin counter as one large button that leads to the shop.</summary>
public static class CoinButton
{
    /// <summary>Its right end stays in place when the number grows.</summary>
    /// <param name="button">Its text will be the number.</param>
    public static Node Make(string name, Rect rect, BrioButton button)
    {
        var bar = new CoinBar(button.text);
        bar.Plus.TakesTouches = false;
        button.iconImage = bar.Coin.Get<Picture>();
        button.shopAddImage = bar.Plus;
        return new Node(name, rect.PivotedAt(1, 0.5f)) { bar, button };
    }
}

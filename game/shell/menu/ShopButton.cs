using Lumo;

/// <summary>The player's coins on glass, in the menu and in a level: where flying coins land, and the way to the shop.</summary>
public static class ShopButton
{
    public const float Height = 64;

    /// <param name="place">It grows towards the side that its pivot is on.</param>
    /// <param name="click">None while there is no shop: then nothing invites to it.</param>
    public static Node Make(Rect place, Action? click, out BrioButton button)
    {
        button = new(click);
        var bar = new CoinBar(button.text) { ShowsPlus = click is not null };
        bar.Plus.TakesTouches = false;
        button.iconImage = bar.Coin.Get<Picture>();
        button.shopAddImage = bar.Plus;
        return new("ShopButton", place) { bar, button };
    }
}

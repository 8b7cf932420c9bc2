using Lumo;

/// <summary>Makes the player's coins on glass: where flying coins land, and the way to the shop.</summary>
public static class ShopButton
{
    public const float Height = 64;

    /// <param name="place">It grows towards the side that its pivot is on.</param>
    public static Node Make(Rect place, Action click, out BrioButton button)
    {
        button = new CoinCounter(click);
        var bar = new CoinBar(button.text) { ShowsPlus = false };
        bar.Plus.TakesTouches = false;
        button.iconImage = bar.Coin.Get<Picture>();
        button.shopAddImage = bar.Plus;
        return new("ShopButton", place) { bar, button };
    }

    /// <param name="plus">It says that there is more to have.</param>
    public static void Offer(BrioButton button, bool plus) => button.Node.Get<CoinBar>()!.ShowsPlus = plus;
}

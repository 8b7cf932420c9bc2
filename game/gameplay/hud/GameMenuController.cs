using Lumo;

/// <summary>The bar above the board, and the ways out of the game scene.</summary>
public sealed partial class GameMenuController : Component
{
    public static GameMenuController? instance;

    protected override void OnCreate() => instance = this;

    /// <summary>Writes the prices of hint and hammer, and how many hints there are.</summary>
    public void updateHintPrice() { }

    /// <summary>Writes the coins; the coin may swell.</summary>
    public void updateCoin(bool animating) { }

    public void onHintClicked() { }

    public void onMegaHintClicked() { }

    public void onShopClicked() { }

    /// <summary>Shows the rockets' button if the player has any to fire in this level.</summary>
    public void OpenRocketHolder(bool control) { }

    /// <summary>A sign that something outside the game is being waited for.</summary>
    public void openWait() { }

    public void closeWAit() { }

    public void closeFade() { }

    public void FadePanelOnClick() { }

    public void DestroyBanner() { }
}

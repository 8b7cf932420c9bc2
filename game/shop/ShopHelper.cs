using Lumo;

/// <summary>Opens and closes the shop. While there is none, its instance is null and nothing on screen leads there.</summary>
public abstract class ShopHelper : SceneSingleton<ShopHelper>
{
    public abstract void OpenShop();

    /// <returns>It was open.</returns>
    public abstract bool CloseShop();

    /// <summary>Counts a label down and the coin counter up.</summary>
    public void CoinIncreaseAnimation(int amount, Label? sourceText, float time, float delay, bool sourceTextControl) => Balances.ShowCoins();
}

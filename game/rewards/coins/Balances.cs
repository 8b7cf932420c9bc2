/// <summary>Writes the player's balances wherever the running scene shows them. Safe to call from any scene, however late.</summary>
public static class Balances
{
    public static void Show()
    {
        ShowCoins();
        ShowBoosters();
    }

    /// <summary>The coin counter; in the menu also the calendar's and the count of spins.</summary>
    public static void ShowCoins()
    {
        GameMenuController.instance?.updateCoin(animating: false);
        MenuController.instance?.SetTexts();
    }

    /// <summary>The counts on a level's hint, hammer and rocket buttons.</summary>
    public static void ShowBoosters() => GameMenuController.instance?.updateHintPrice();
}

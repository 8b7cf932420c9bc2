using Lumo;

/// <summary>What the running scene lends to claim screens: places, texts, sounds, and how it pays and shows balances.</summary>
public sealed class RewardAnimationControllerModel
{
    /// <summary>Claim screens stand below it; null in scenes without rewards.</summary>
    public Node? animationParent;

    /// <summary>Pays a list of rewards, for a place in the game and a reason.</summary>
    public Action<List<(ItemType Type, int Amount)>, string, CoinIncreaseSource>? currencyIncreaseAction;

    /// <summary>Show the balances of boosters and coins anew.</summary>
    public Action? updateCurrencyContainer, updateShopContainer;

    /// <summary>The coin counter.</summary>
    public BrioButton? shopButton;

    public string claimText = "", tapCollectText = "";

    public Action? clickSound, shineSound, boxOpenSound, boxGemShownSound, boxGemDiffuseSound, boxCurrencyShownSound, gemDiffuseSound, currencyShownSound;
}

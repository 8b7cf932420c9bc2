using Brio.Tavik.GameData;
using Lumo;

/// <summary>Grants coins to an early player who has run short, a few times at most.</summary>
public static class CoinRefillController
{
    /// <summary>A player with this many coins gets no refill.</summary>
    private const int EnoughCoins = 100;

    private static readonly CoinGiftRules Rules = new(RC.coin_refill_parameters, CoinIncreaseSource.CoinRefill);
    private static readonly SavedInt Count = new("coin_refill_count");

    private static CoinRefillPopupModel? model;

    /// <summary>Pays the refill if it is due; its popup only shows the coins.</summary>
    public static bool CoinRefill()
    {
        if (!Rules.IsOffered || PlayerPrefsManager.GetLevel() > Rules["lastLevel"] || GetCoinRefillCount() >= Rules["giftAmount"]) return false;
        if (PlayerPrefsManager.GetCoin() >= EnoughCoins) return false;
        if (v2Gameplay.GameController.instance is { tutorialControl: true }) return false;
        if (PopupManager.instance.LoadingPanelActive() || IsHintFadePanelActive()) return false;
        Rules.Pay("coinRefill");
        IncreaseCoinRefillCount();
        return true;
    }

    public static int GetCoinRefillCount() => Count.Value;

    public static void IncreaseCoinRefillCount() => Count.Value++;

    public static bool IsHintFadePanelActive() => ObjectHolder.instance?.hintFadePanel is { Active: true };

    /// <summary>The model lasts for the run, with the amount of its first use; the texts follow the language.</summary>
    public static CoinRefillPopupModel SetCoinRefillPopupModel()
    {
        model ??= new() { value = Rules.Coins, coinClaimCallback = CreateDummyAnim };
        model.headerText = LanguageScript.GemRefillHeader;
        model.contentText = LanguageScript.GemRefillText;
        model.buttonText = LanguageScript.CollectText;
        return model;
    }

    public static void CreateDummyAnim(Node startTransform) => Rules.ShowFlight(startTransform, new(2, 2));
}

using System.Numerics;
using Brio.Tavik.GameData;
using Lumo;

/// <summary>The remote values of a gift of coins at a level's start, and what the welcome gift and the refill do alike.</summary>
internal sealed class CoinGiftRules(RC key, CoinIncreaseSource source)
{
    private const int CoinsSeen = 8;

    /// <summary>A remote field; 0 if it is missing.</summary>
    public int this[string field] => key.GetJsonDictionary()?.GetValueOrDefault(field).IntValue ?? 0;

    public int Coins => this["coinAmount"];

    /// <summary>The gift is switched on, and is meant for this player.</summary>
    public bool IsOffered => this["isActive"] != 0 && Coins > 0 && (RevenueTracker.GetTotalPurchased() <= 0 || this["availableToInappUsers"] != 0);

    public void Pay(string mode) => PlayerPrefsManager.IncreaseCoin(mode, Coins, source, requireLogging: true, onlyLog: false);

    /// <summary>Lets the paid coins fly to the counter.</summary>
    /// <param name="bend">World units from the start to the point that their way bends towards.</param>
    public void ShowFlight(Node start, Vector2 bend) =>
        CoinAnimationController.instance.CreateDummyCoinAnim(start, CoinsSeen, Coins, "", source, start.Position + bend, 30, Ease.Linear);
}

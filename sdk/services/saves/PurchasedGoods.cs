using Brio.Tavik.Admin;
using Brio.Tavik.Tools;
using Lumo;

namespace Brio.Tavik.GameData;

/// <summary>
/// Keeps what was paid for through a restore from the cloud. The list of the transactions that the balances hold travels
/// with them; what each purchase has added is stored only on the computer where it was made.
/// </summary>
internal static class PurchasedGoods
{
    public const string TransactionsKey = "QEL.IAP.Transactions";

    private const string GoodsKey = "QEL.IAP.Goods.";
    private const string CoinKey = "coin";

    /// <summary>What a purchase can raise and a restore replaces.</summary>
    private static readonly string[] BalanceKeys =
        [CoinKey, "coin_diff", "hint_value", "hint_diff", "rocket_value", "rocket_diff", "free_spincount", "remaining_golden_spincount"];

    /// <summary>The transactions whose goods are in the balances.</summary>
    public static string[] Transactions
    {
        get => Split(Preferences.GetString(TransactionsKey));
        private set => PlayGamesPlugin.SetString(TransactionsKey, string.Join(',', value));
    }

    /// <summary>Runs a purchase's grant and notes what it adds to the balances.</summary>
    public static void Grant(string transaction, Action grant)
    {
        var before = BalanceKeys.ToDictionary(static key => key, Balance);
        grant();
        var goods = BalanceKeys.Where(key => Balance(key) != before[key]).ToDictionary(static key => key, key => Balance(key) - before[key]);
        Preferences.SetString(GoodsKey + transaction, TavikJson.Serialize(goods));

        if (!Transactions.Contains(transaction))
        {
            Transactions = [.. Transactions, transaction];
            return;
        }
        // An earlier grant reached the cloud but not the disk: only what doesn't travel was still owed.
        foreach (var key in goods.Keys) PlayGamesPlugin.SetInt(key, before[key]);
    }

    /// <summary>After a restore: adds the purchases made here that the cloud's balances lack.</summary>
    /// <param name="heldBefore"><see cref="Transactions"/> before the restore.</param>
    public static void AddMissing(Dictionary<string, JsonObject> cloud, string[] heldBefore)
    {
        // Older saves have no list.
        var held = Split(cloud.GetValueOrDefault(TransactionsKey).StringValue ?? "");
        var missing = heldBefore.Except(held).Where(static transaction => Preferences.Has(GoodsKey + transaction)).ToList();
        foreach (var transaction in missing)
        {
            var goods = TavikJson.DeserializeOrNone(Preferences.GetString(GoodsKey + transaction)).DictValue;
            foreach (var key in goods.Keys.Where(cloud.ContainsKey))
                PlayGamesPlugin.SetInt(key, int.CreateSaturating((long)Balance(key) + goods[key].IntValue));
        }
        Transactions = [.. held, .. missing];
    }

    // Only the game knows how many coins a new player has.
    private static int Balance(string key) => key == CoinKey && BrioPrefs.Progress is { } progress ? progress.Coins : Preferences.GetInt(key);

    private static string[] Split(string list) => list.Split(',', StringSplitOptions.RemoveEmptyEntries);
}

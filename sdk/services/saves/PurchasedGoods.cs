using Brio.Tavik.Admin;
using Brio.Tavik.Tools;
using Lumo;
using Purchases = System.Collections.Generic.OrderedDictionary<string, System.Collections.Generic.Dictionary<string, int>?>;

namespace Brio.Tavik.GameData;

/// <summary>
/// Keeps what was paid for when progress travels: a purchase is once in the balances of each computer, and what was spent
/// of it stays spent. So with the balances travel the transactions that they hold, the oldest first, and what is left of
/// the goods of each. Older saves name transactions without their goods.
/// </summary>
internal static class PurchasedGoods
{
    private const string TransactionsKey = "QEL.IAP.Transactions";
    private const string GoodsKey = "QEL.IAP.Goods.";

    /// <summary>What the balances here hold.</summary>
    public static Purchases Held => Read(static key => Preferences.GetString(key), static balance => Preferences.GetInt(balance));

    /// <summary>What the balances of a cloud save hold.</summary>
    public static Purchases HeldIn(Dictionary<string, JsonObject> cloud) =>
        Read(key => cloud.GetValueOrDefault(key).Value as string ?? "", balance => cloud.GetValueOrDefault(balance).IntValue);

    /// <summary>Runs a purchase's grant and notes what it adds to the balances.</summary>
    public static void Grant(string transaction, Action grant)
    {
        var before = CloudValues.All.Where(static value => value.IsNumber).ToDictionary(static value => value, static value => value.Number);
        grant();
        var changed = before.Keys.Where(value => value.Number != before[value]).ToList();
        var goods = changed.Where(static value => value.CountsChangesOf is null).ToDictionary(static value => value.Key, value => value.Number - before[value]);
        var purchases = Held;
        if (purchases.ContainsKey(transaction))
        {
            // An earlier grant reached the cloud but not the disk: only what doesn't travel was still owed.
            foreach (var value in changed) PlayGamesPlugin.SetInt(value.Key, before[value]);
        }
        purchases[transaction] = purchases.GetValueOrDefault(transaction) ?? goods;
        Store(purchases);
    }

    /// <summary>Notes what is left of the purchases, for the next cloud save too.</summary>
    public static void Note() => Store(Held);

    /// <summary>
    /// After a look at a cloud save: adds the purchases that the balances lack, and takes away what the other side has spent
    /// of those that they hold.
    /// </summary>
    /// <param name="here">What was held here before.</param>
    /// <param name="restored">The balances that are now the cloud's.</param>
    public static void Unite(Purchases here, Purchases inCloud, IReadOnlyCollection<string> restored)
    {
        var united = new Purchases();
        foreach (var transaction in inCloud.Keys.Union(here.Keys))
        {
            var (ours, theirs) = (here.GetValueOrDefault(transaction), inCloud.GetValueOrDefault(transaction));
            // A side that holds a purchase without knowing its goods learns them from the other.
            if (here.ContainsKey(transaction)) ours ??= theirs;
            if (inCloud.ContainsKey(transaction)) theirs ??= ours;
            if (ours is null && theirs is null)
            {
                // Neither knows them: the purchase stays in the list only if the balances are of the side that holds it.
                if ((restored.Count > 0 ? inCloud : here).ContainsKey(transaction)) united[transaction] = null;
                continue;
            }
            var left = united[transaction] = [];
            foreach (var balance in (ours ?? []).Keys.Union((theirs ?? []).Keys))
            {
                // What one side has spent is gone on the other too.
                left[balance] = Math.Min(Amount(ours) ?? int.MaxValue, Amount(theirs) ?? int.MaxValue);
                Change(balance, left[balance] - (Amount(restored.Contains(balance) ? theirs : ours) ?? 0));

                int? Amount(Dictionary<string, int>? goods) => goods?.GetValueOrDefault(balance);
            }
        }
        Store(united);
    }

    private static void Change(string balance, int by)
    {
        foreach (var value in CloudValues.All.Where(value => value.Key == balance || value.CountsChangesOf == balance))
            PlayGamesPlugin.SetInt(value.Key, int.CreateSaturating((long)value.Number + by));
    }

    private static Purchases Read(Func<string, string> text, Func<string, int> balance)
    {
        var purchases = new Purchases();
        foreach (var transaction in text(TransactionsKey).Split(',', StringSplitOptions.RemoveEmptyEntries))
            purchases[transaction] = text(GoodsKey + transaction) is { Length: > 0 } goods ? ReadGoods(goods) : null;

        // No more can be left than the balance holds. Other coins are spent before bought ones, and the oldest purchase first.
        var held = new Dictionary<string, int>();
        foreach (var goods in purchases.Values.OfType<Dictionary<string, int>>().Reverse())
            foreach (var key in goods.Keys.ToList())
            {
                held.TryAdd(key, Math.Max(balance(key), 0));
                held[key] -= goods[key] = Math.Min(goods[key], held[key]);
            }
        return purchases;
    }

    private static Dictionary<string, int> ReadGoods(string text) => TavikJson.DeserializeOrNone(text).DictValue
        .Where(static goods => goods.Value.IntValue > 0 && CloudValues.All.Any(value => value.Key == goods.Key && value is { IsNumber: true, CountsChangesOf: null }))
        .ToDictionary(static goods => goods.Key, static goods => goods.Value.IntValue);

    private static void Store(Purchases purchases)
    {
        PlayGamesPlugin.SetString(TransactionsKey, string.Join(',', purchases.Keys));
        foreach (var (transaction, goods) in purchases)
            if (goods is not null) PlayGamesPlugin.SetString(GoodsKey + transaction, TavikJson.Serialize(goods));
    }
}

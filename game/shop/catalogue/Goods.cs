using Brio.Tavik.Tools;

/// <summary>What a pack holds, as a remote record says: coins and three kinds of boosters.</summary>
public sealed record Goods(int Coins, (ItemType Type, int Amount)[] Boosters)
{
    /// <summary>The boosters of which there are any.</summary>
    public (ItemType Type, int Amount)[] Held => [.. Boosters.Where(static booster => booster.Amount > 0)];

    public static Goods? OfStarterPack(Dictionary<string, JsonObject>? record) =>
        Read(record, (ItemType.SPIN, "free_spin"), (ItemType.HAMMER, "hammer"), (ItemType.HINT, "hint"));

    public static Goods? OfBundle(Dictionary<string, JsonObject>? record) =>
        Read(record, (ItemType.ROCKET, "rocket"), (ItemType.HAMMER, "hammer"), (ItemType.HINT, "hint"));

    /// <summary>A field that is a whole number; null if it is missing or anything else.</summary>
    public static int? Number(Dictionary<string, JsonObject>? record, string field) =>
        int.TryParse(record?.GetValueOrDefault(field).StringValue, System.Globalization.CultureInfo.InvariantCulture, out var number) ? number : null;

    public void Give()
    {
        TavikIAPInit.increaseCoin(Coins);
        RewardAnimationHelper.IncreaseCurrency([.. Boosters], "shop", CoinIncreaseSource.Purchase);
    }

    /// <summary>Null if an amount is missing or malformed, or the pack would be empty: such a pack is not sold.</summary>
    private static Goods? Read(Dictionary<string, JsonObject>? record, params (ItemType Type, string Field)[] boosters)
    {
        var goods = new Goods(Number(record, "coin") ?? -1, [.. boosters.Select(booster => (booster.Type, Number(record, booster.Field) ?? -1))]);
        var sound = goods.Coins >= 0 && goods.Boosters.All(static booster => booster.Amount >= 0);
        return sound && (goods.Coins > 0 || goods.Held.Length > 0) ? goods : null;
    }
}

/// <summary>Reads the remote texts that fill a gift box, such as "c:200|h:0|r:5": a letter and an amount for each prize.</summary>
public static class PrizeList
{
    private const int MostPrizes = 3;

    private static readonly Dictionary<string, ItemType> Types = new()
    {
        ["c"] = ItemType.GEM, ["h"] = ItemType.HINT, ["m"] = ItemType.HAMMER, ["r"] = ItemType.ROCKET, ["s"] = ItemType.SPIN,
    };

    /// <summary>The first three prizes that have an amount; entries that can't be read are skipped.</summary>
    /// <param name="coinsFor">Turns the written amount of coins into the one that is paid.</param>
    public static List<(ItemType Type, int Amount)> Read(string? text, Func<int, int> coinsFor) =>
    [
        .. Entries(text).OfType<(ItemType Type, int Amount)>()
            .Select(prize => prize is (ItemType.GEM, > 0) ? prize with { Amount = coinsFor(prize.Amount) } : prize)
            .Where(static prize => prize.Amount > 0)
            .Take(MostPrizes),
    ];

    /// <summary>Every entry has a known letter and a colon.</summary>
    public static bool IsReadable(string? text) => Entries(text).All(static entry => entry is not null);

    public static string LetterOf(ItemType type) => Types.First(pair => pair.Value == type).Key;

    private static IEnumerable<(ItemType Type, int Amount)?> Entries(string? text) => (text ?? "").Split('|').Select(ReadEntry);

    private static (ItemType Type, int Amount)? ReadEntry(string entry) =>
        entry.Split(':', StringSplitOptions.TrimEntries) is [var letter, var number, ..] && Types.TryGetValue(letter, out var type) ? (type, ContentJson.Whole(number)) : null;
}

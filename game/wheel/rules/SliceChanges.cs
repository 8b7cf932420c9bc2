/*
 * Replaces slices of the standard wheel by weighted draws from lists in WheelParameters. AfterWin
 * handles the slice just won, while Lightning picks the cheapest coin slices and has Struck
 * convert each. Both draw through TransformSlice and leave the wheel itself alone: WheelPayout.Pay
 * writes the returned prizes into it and saves it.
 */
using Brio.Tavik.Core;
using Lumo;
using static FortuneWheelSliceType;

/// <summary>What the slices of the standard wheel become when they are won or struck by lightning.</summary>
public sealed class SliceChanges(WheelParameters parameters)
{
    private static readonly WheelPrize Fallback = new(COIN, 10);

    private readonly record struct Entry(int Weight, WheelPrize Prize);

    /// <summary>The next prize of a slice that was won. Coins that stay coins grow.</summary>
    public WheelPrize AfterWin(WheelPrize won)
    {
        if (won.Kind is not (COIN or HINT or HAMMER or ROCKET or DISCOUNT or GIFT)) return won;
        var next = TransformSlice(parameters.List(won.Kind.ToString().ToLowerInvariant() + "TransformParameters", ReadEntry));
        if (won.Kind != COIN || next.Kind != COIN) return next;
        // The drawn coin amount is ignored; the won one is multiplied. Whole-number Dice.Range
        // leaves out its upper bound, so 25 coins become 50, 75 or 100.
        return new(COIN, won.Amount switch
        {
            <= 10 => won.Amount * Dice.Range(3, 6),
            <= 49 => won.Amount * Dice.Range(2, 5),
            <= 199 => won.Amount * Dice.Range(3, 6) / 2,
            _ => won.Amount * Dice.Range(13, 18) / 10,
        });
    }

    /// <summary>The slices that a lightning strikes, smallest coin prize first, with what each becomes.</summary>
    public (int Index, WheelPrize Prize)[] Lightning(WheelPrize[] prizes) =>
        [.. FindLowestNIndex(prizes, parameters.Whole("lightning_struck_count")).Select(index => (index, Struck(prizes[index].Amount)))];

    /// <summary>
    /// The sort is stable, so equal amounts keep their slice order. With fewer than n coin slices,
    /// all of them are struck.
    /// </summary>
    private static IEnumerable<int> FindLowestNIndex(WheelPrize[] prizes, int n) =>
        Enumerable.Range(0, prizes.Length).Where(index => prizes[index].Kind == COIN).OrderBy(index => prizes[index].Amount).Take(n);

    private WheelPrize Struck(int coins)
    {
        if (coins == parameters.Whole("lightning_converttogift_coin_amount") && !UserData.HasPro()) return new(GIFT, 1);
        // In this list the amount of a booster is the coins that one of it is worth.
        var drawn = TransformSlice(parameters.List("ligthningConversionParameters",
            static fields => ReadEntry(fields) is { Prize: { Kind: COIN } or { Amount: > 0 } } entry ? entry : (Entry?)null));
        // The drawn amount is a divisor here, hence the reader's refusal of 0 for boosters: 100
        // coins at 30 each give 3.
        if (drawn.Kind != COIN) return drawn with { Amount = Math.Max(1, (int)Math.Round((double)coins / drawn.Amount)) };
        float raised = coins;
        // Smaller prizes get more factors: 39 coins get three, 40 get two, 250 get one.
        for (var factors = coins < 40 ? 3 : coins < 250 ? 2 : 1; factors > 0; factors--) raised *= Dice.Range(1f, 3f);
        return new(COIN, Math.Max(10, (int)(raised / 10) * 10));
    }

    /// <summary>
    /// Weights are used up in list order: with 30 and 70, a draw of 29 takes the first entry and 30
    /// the second. If they add up to less than 100, the remaining draws give Fallback.
    /// </summary>
    private static WheelPrize TransformSlice(Entry[] list)
    {
        var left = Dice.Range(0, 100);
        foreach (var entry in list)
            if ((left -= entry.Weight) < 0) return entry.Prize;
        return Fallback;
    }

    /// <summary>
    /// A null makes List reject the whole list, not just this entry.
    /// </summary>
    private static Entry? ReadEntry(string[] fields) =>
        fields.Length == 3 && ContentJson.Number(fields[0]) is { } weight && ContentJson.Number(fields[2]) is >= 0 and var amount
            ? new Entry(weight, ParseTransformParmetersToEnum(fields[1], amount)) : null;

    private static WheelPrize ParseTransformParmetersToEnum(string name, int amount) => name.ToLowerInvariant() switch
    {
        "coin" => new(COIN, amount),
        "hint" => new(HINT, amount),
        "hammer" => new(HAMMER, amount),
        "rocket" => new(ROCKET, amount),
        "discount" => new(DISCOUNT, amount),
        "goldenspin" => new(GOLDENSPIN, amount),
        "gift" => new WheelPrize(GIFT, amount).WithoutGiftForMembers(),
        _ => Fallback,
    };
}

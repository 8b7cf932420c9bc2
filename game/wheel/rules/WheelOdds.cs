using Brio.Tavik.Admin;
using Lumo;
using static FortuneWheelSliceType;

/// <summary>How likely each slice is, and the draw. The weights are those of the record that it was made with.</summary>
public sealed class WheelOdds(WheelParameters parameters)
{
    /// <summary>At these levels an admin always wins this kind, to try it out.</summary>
    private static readonly Dictionary<int, FortuneWheelSliceType> AdminWins = new()
    {
        [10] = DISCOUNT,
        [20] = GIFT,
        [30] = LIGHTNING,
        [40] = HAMMER,
        [50] = HINT,
        [60] = GOLDENSPIN,
        [100] = ROCKET,
    };

    private readonly Weight[] percentages = parameters.List("wheel_percentages", ReadWeight);
    private readonly Weight[] firstSpinPercentages = parameters.List("wheel_percentages_firstspins", ReadWeight);
    private readonly Weight[] goldenPercentages = parameters.List("golden_wheel_percentages", ReadWeight);

    /// <param name="Threshold">Coin prizes of at least this amount take it, whatever its kind.</param>
    private readonly record struct Weight(FortuneWheelSliceType Kind, int Threshold, float Value);

    /// <summary>The chance of each slice in percent.</summary>
    public float[] GetPossibilityArray(WheelPrize[] prizeArray, FortuneWheelType wheelType)
    {
        var list = wheelType == FortuneWheelType.GOLDEN ? goldenPercentages
            : PlayerPrefsManager.GetFortuneWheelDailyCount() <= parameters.Whole("first_spin_count") ? firstSpinPercentages : percentages;
        var weights = prizeArray.Select(prize => Weigh(prize, list)).ToArray();
        if (weights.Max() == 0) weights[0] = 1;
        // The largest weights add up to more than a float holds.
        var sum = weights.Sum(static weight => (double)weight);
        return [.. weights.Select(weight => (float)(weight / sum * 100))];
    }

    /// <summary>Chances as whole percentages that make 100. What rounding leaves goes to the last prize that stays possible with it.</summary>
    public static int[] Round(float[] chances)
    {
        var shown = Array.ConvertAll(chances, static chance => (int)MathF.Round(chance));
        var rest = 100 - shown.Sum();
        shown[Array.FindLastIndex(shown, percentage => percentage > 0 && percentage + rest > 0)] += rest;
        return shown;
    }

    /// <summary>Draws the index of the winning slice.</summary>
    public int GetGift(WheelPrize[] prizeArray, FortuneWheelType wheelType)
    {
        var weights = SuperUser.IsActive() && AdminWins.TryGetValue(PlayerPrefsManager.GetLevel(), out var kind)
            ? [.. prizeArray.Select(prize => prize.Kind == kind ? 100f : 0)]
            : GetPossibilityArray(prizeArray, wheelType);
        var left = Dice.Range(0f, 100f);
        for (var i = 0; i < weights.Length; i++)
            if ((left -= weights[i]) <= 0) return i;
        return 0;
    }

    private static float Weigh(WheelPrize prize, Weight[] list)
    {
        // Lightning improves the wheel for later spins; without any it would be no prize.
        if (prize.Kind == LIGHTNING && PlayerPrefsManager.GetRemainingSpinCount() <= 0) return 0;
        return Array.Find(list, entry => prize.Kind == COIN ? entry.Threshold <= prize.Amount : entry.Kind == prize.Kind).Value;
    }

    private static Weight? ReadWeight(string[] fields)
    {
        if (fields.Length != 2 || ContentJson.Number(fields[0]) is not { } number) return null;
        if (WheelParameters.Decimal(fields[1]) is not (>= 0 and var value)) return null;
        return number > 0 ? new Weight(COIN, number, value) : new Weight((FortuneWheelSliceType)number, 1, value);
    }
}

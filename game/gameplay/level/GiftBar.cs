/// <summary>
/// The way to the next coins, which the end of a level shows as a bar. They wait in the middle of each set, and the bar runs
/// from one middle to the next; the first sets share one gift.
/// </summary>
public static class GiftBar
{
    /// <summary>The first gift of the game lies at this level, and the bar to it is as long.</summary>
    private const int First = 8;

    /// <summary>The bar's length after the catalogue's last gift.</summary>
    private const int AfterLast = 60;

    /// <summary>The next gift's level and the bar's length, once a level is solved.</summary>
    /// <param name="sections">How many levels each set of each section has.</param>
    public static (int Gift, int Length) After(int level, IReadOnlyList<IReadOnlyList<int>> sections)
    {
        int[] sets = [.. sections.SelectMany(static section => section)];
        var (set, before) = (0, 0);
        while (set < sets.Length - 1 && level > before + sets[set]) before += sets[set++];
        var (half, end) = (sets[set] / 2, before + sets[set]);
        if (level - before <= half)
            return set == 0 || set == 1 && sections[0].Count > 1 ? (First, First) : (before + half, half + sets[set - 1] / 2);
        if (set == 0) return (First, First);
        if (set == sets.Length - 1) return (end + half, AfterLast);
        var next = sets[set + 1] / 2;
        return (end + next, half + next);
    }
}

/// <summary>
/// The way to the next coins, which the end of a level shows as a bar. They wait in the middle of each set, and the bar runs
/// from one middle to the next; the first sets share one gift. After the last level play goes round in the higher sets.
/// </summary>
public static class GiftBar
{
    /// <summary>The first gift of the game lies at this level, and the bar to it is as long.</summary>
    private const int First = 8;

    /// <summary>The next gift's level and the bar's length, once a level is solved.</summary>
    /// <param name="sections">How many levels each set of each section has.</param>
    /// <param name="roundStart">The level with which play goes on after the last one.</param>
    /// <param name="inRound">The player has been past the last level.</param>
    public static (int Gift, int Length) After(int level, IReadOnlyList<IReadOnlyList<int>> sections, int roundStart = 1, bool inRound = false)
    {
        int[] sets = [.. sections.SelectMany(static section => section)];
        var (set, before) = Find(level);
        var (half, end) = (sets[set] / 2, before + sets[set]);
        var first = Find(roundStart).Set;
        if (level - before <= half)
        {
            if (inRound && set == first) return (before + half, half + sets[^1] / 2);
            return set == 0 || set == 1 && sections[0].Count > 1 ? (First, First) : (before + half, half + sets[set - 1] / 2);
        }
        if (set == 0) return (First, First);
        var next = sets[set == sets.Length - 1 ? first : set + 1] / 2;
        return (end + next, half + next);

        (int Set, int Before) Find(int wanted)
        {
            var (set, before) = (0, 0);
            while (set < sets.Length - 1 && wanted > before + sets[set]) before += sets[set++];
            return (set, before);
        }
    }
}

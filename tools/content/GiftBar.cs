namespace Lumo.Content;

/// <summary>The bar at the end of a level that leads to the next gift, worked out from the sizes of all sets.</summary>
public static class GiftBar
{
    /// <summary>What the bar shows after each level, from the first: how many of how many.</summary>
    public static IEnumerable<(int Level, int Filled, int Of)> Run(IReadOnlyList<IReadOnlyList<int>> sections)
    {
        var level = 0;
        for (var s = 0; s < sections.Count; s++)
            for (var t = 0; t < sections[s].Count; t++)
            {
                var (size, first) = (sections[s][t], level + 1);
                var before = t > 0 ? sections[s][t - 1] : s > 0 ? sections[s - 1][^1] : 0;
                var after = t + 1 < sections[s].Count ? sections[s][t + 1] : s + 1 < sections.Count ? sections[s + 1][0] : 0;
                for (var i = 1; i <= size; i++)
                {
                    level++;
                    // A gift lies in the middle of each set; the first one always at level 8.
                    var (gift, length) = i > size / 2
                        ? s == 0 && t == 0 ? (8, 8)
                            : after == 0 ? (sections.Sum(section => section.Sum()) + size / 2, 60)
                            : (first + size + after / 2 - 1, size / 2 + after / 2)
                        : s == 0 && t <= 1 ? (8, 8)
                            : (first + size / 2 - 1, size / 2 + before / 2);
                    yield return (level, level - gift + length, length);
                }
            }
    }

    /// <summary>The first level whose bar doesn't go on from the one before; 0 if all do. The last half set, where no gift follows, may jump.</summary>
    public static int FirstJump(IReadOnlyList<IReadOnlyList<int>> sections)
    {
        var last = sections.Sum(section => section.Sum()) - (sections[^1][^1] + 1) / 2;
        var expected = 1;
        foreach (var (level, filled, of) in Run(sections).Take(last))
        {
            if (filled != expected || filled > of) return level;
            expected = filled == of ? 1 : filled + 1;
        }
        return 0;
    }
}

using Lumo.Content;
using Xunit;

namespace Tests.Content;

/// <summary>The bar to the next gift fills level by level, whatever the sizes of the sets.</summary>
public class GiftBarTests
{
    [Theory]
    [InlineData("4,8 8,8 8,8", 0)]
    [InlineData("4,8,10,10,10 8,12 10,8", 0)]
    [InlineData("5,20 8,8", 9)] // shows 9 of 8
    [InlineData("8,8 8,8", 9)] // the first gift comes twice
    [InlineData("4,8 9,8 8,8", 17)] // shows 0 of 8
    public void The_first_jump_is_found(string sizes, int level) =>
        Assert.Equal(level, ContentCheck.FirstJump([.. sizes.Split(' ').Select(section => section.Split(',').Select(int.Parse).ToList())]));

    /// <summary>After the last level play goes round, here from the third section on.</summary>
    [Fact]
    public void The_bar_counts_the_real_way_to_the_next_gift_also_in_the_endless_round()
    {
        IReadOnlyList<IReadOnlyList<int>> sections = [[4, 8], [8, 10], [8, 8], [8, 8, 8]];
        var (last, start) = (70, 31);
        var levels = Enumerable.Range(1, last).Select(static level => (level, false))
            .Concat(Enumerable.Repeat(Enumerable.Range(start, last - start + 1).Select(static level => (level, true)), 2).SelectMany(static round => round));
        var expected = 1;
        foreach (var (level, again) in levels)
        {
            var (gift, length) = GiftBar.After(level, sections, start, again);
            Assert.Equal((level, expected), (level, level - gift + length));
            expected = level == gift ? 1 : expected + 1;
        }
    }

    [Fact]
    public void A_gift_comes_at_level_8_and_then_every_8_levels() =>
        Assert.Equal([8, 16, 24, 32], Enumerable.Range(1, 36).Where(static level => GiftBar.After(level, [[4, 8], [8, 8], [8, 8]]).Gift == level));
}

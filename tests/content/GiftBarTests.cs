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

    [Fact]
    public void A_gift_comes_at_level_8_and_then_every_8_levels() =>
        Assert.Equal([8, 16, 24, 32], Enumerable.Range(1, 36).Where(static level => GiftBar.After(level, [[4, 8], [8, 8], [8, 8]]).Gift == level));
}

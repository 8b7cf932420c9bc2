/*
 * Checks which letter a schedule such as "2-BE,1-G" gives a level, and that unusable input falls
 * back to E.
 */
using Xunit;

namespace Tests.Content;

/// <summary>Schedules give each level its letter.</summary>
public class ScheduleTests
{
    /// <summary>
    /// 2-BE covers four levels, so level 5 gets G. The last part repeats without end: after 20-E,
    /// the letters EEEEB give B at 25 and at each fifth level after it.
    /// </summary>
    [Theory]
    [InlineData("2-BE,1-G", 4, "E")]
    [InlineData("2-BE,1-G", 5, "G")]
    [InlineData("2-BE,1-G", 7, "G")]
    [InlineData("2-BE,3-X", 4, "E")]
    [InlineData("0-E,1-B", 1, "B")]
    [InlineData("20-E,1-EEEEB", 25, "B")]
    [InlineData("20-E,1-EEEEB", 1_000_000_020, "B")]
    [InlineData("", 3, "E")]
    [InlineData(null, 3, "E")]
    [InlineData("nonsense", 3, "E")]
    [InlineData("x-B,1-B", 3, "E")]
    [InlineData("9-,1-B", 3, "E")]
    [InlineData("1-B", 0, "E")]
    public void A_level_finds_its_letter(string? schedule, int level, string letter) =>
        Assert.Equal(letter, new DecypherKeyManager().DecypherEventKey(level, schedule));
}

/*
 * Breaks one small crossword in one way at a time and looks for the expected message among those
 * BoardCheck returns. The board is written as a level file's word text, with row, column, word,
 * clue, direction and number for each word, so the cases also pass through the file's own parsing.
 */
using Lumo.Content;
using Xunit;

namespace Tests.Content;

/// <summary>Each rule of a single board is noticed when it is broken, and the word is named.</summary>
public class BoardRuleTests
{
    // · · S A N D · F
    // P · A · · A · O
    // I S L A N D · X
    // G · T · · · · ·
    private const string Board = "0|2|SAND|?|H|1#0|2|SALT|?|V|2#0|5|DAD|?|V|3#2|0|ISLAND|?|H|4#1|0|PIG|?|V|5#0|7|FOX|?|BV|6";

    /// <summary>
    /// The default size is the one the sample board fits exactly.
    /// </summary>
    private static IEnumerable<string> Problems(string words, int rows = 4, int columns = 8, int level = 9) =>
        BoardCheck.Run(new LevelFile.Level(level, rows, columns, 0, words).Board(), level);

    [Fact]
    public void A_good_board_has_no_problems() => Assert.Empty(Problems(Board));

    /// <summary>
    /// Each case swaps a piece of the board's text. PIG moved to row 3 would need rows 3 to 5 of a
    /// board that ends at row 3.
    /// </summary>
    [Theory]
    [InlineData("0|5|DAD", "0|5|DOT", "ISLAND: doesn't agree with DOT where they cross")]
    [InlineData("1|0|PIG", "3|0|PIG", "PIG: leaves the board")]
    [InlineData("1|0|PIG|?|V", "2|0|IS|?|H", "IS: lies on ISLAND")]
    [InlineData("1|0|PIG|?|V", "3|3|TAG|?|H", "SALT: touches TAG")]
    [InlineData("1|0|PIG|?|V", "1|2|ALT|?|V", "ALT: lies on SALT")]
    [InlineData("0|7|FOX|?|BV", "0|7|FOX|?|V", "FOX: crosses no other word")]
    [InlineData("1|0|PIG|?|V", "1|0|PIG|?|BV", "PIG: a bonus word crosses none")]
    [InlineData("0|7|FOX|?|BV", "0|6|FOX|?|BV", "FOX: a bonus word stands in the last line, behind an empty one")]
    [InlineData("0|7|FOX|?|BV", "0|7|DAD|?|BV", "DAD: comes twice")]
    [InlineData("#1|0|PIG|?|V|5#0|7|FOX|?|BV|6", "", "4 words instead of 5 to 8")]
    public void A_broken_rule_is_named(string part, string broken, string problem) =>
        Assert.Contains(problem, Problems(Board.Replace(part, broken)));

    /// <summary>
    /// PLANETS crosses four words, but each of those crosses only PLANETS: one word of five.
    /// </summary>
    [Fact]
    public void Half_of_the_words_cross_two_others() =>
        Assert.Contains("fewer than half of its words cross two others",
            Problems("0|0|PLANETS|?|H|1#0|0|PIG|?|V|2#0|2|AXE|?|V|3#0|4|END|?|V|4#0|6|SUN|?|V|5", 3, 7));

    [Fact]
    public void Boards_stay_within_the_screen() => Assert.Contains("11 × 4 squares are too many", Problems(Board, columns: 11));
}

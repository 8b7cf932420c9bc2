using System.Globalization;
using System.Text.Json.Serialization;

namespace Lumo.Content;

/// <summary>"spgamedata/" + language + "/section_" + id: the boards of a section, set by set.</summary>
public sealed record LevelFile(IReadOnlyList<LevelFile.Section> Sections)
{
    /// <summary>The one section of the file.</summary>
    public sealed record Section(IReadOnlyList<Set> Sets);

    /// <summary>The levels of a set; it belongs to the catalogue's set at the same place.</summary>
    public sealed record Set(IReadOnlyList<Level> Levels);

    /// <summary>A board: its number in the journey, its size, and its words in one text.</summary>
    public sealed record Level(
        [property: JsonPropertyName("l")] int Number,
        [property: JsonPropertyName("r")] int Rows,
        [property: JsonPropertyName("c")] int Columns,
        [property: JsonPropertyName("t")] int Test,
        [property: JsonPropertyName("w")] string Words)
    {
        /// <summary>Writes a board as the game reads it: row|column|WORD|clue|direction|clue id, joined by "#".</summary>
        public static Level Of(int number, Crossword board) => new(number, board.Rows, board.Columns, 0, string.Join('#', board.Words.Select(
            word => $"{word.Row}|{word.Column}|{word.Word}|{word.Clue.Text}|{(word.Bonus ? "B" : "")}{(word.Down ? "V" : "H")}|{word.Clue.Id}")));

        /// <summary>The board back from its text.</summary>
        public Crossword Board() => new(Rows, Columns, [.. Words.Split('#').Select(text =>
            text.Split('|') is [var row, var column, var word, var clue, "H" or "V" or "BH" or "BV", var id] parts
                ? new Placed(word, new(Whole(id), clue, 0, ""), Whole(row), Whole(column), parts[4].EndsWith('V'), parts[4].StartsWith('B'))
                : throw new FormatException($"a word has the wrong fields: {text}"))]);

        private static int Whole(string text) => int.Parse(text, NumberStyles.None, CultureInfo.InvariantCulture);
    }
}

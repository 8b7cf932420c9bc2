/*
 * Runs LevelMaker on the word lists under tools/content. One test makes the first section anew and
 * compares it with the shipped file, the other makes sixty levels from a small choice of words and
 * checks how soon a word returns and with which clue.
 */
using Lumo;
using Lumo.Content;
using Xunit;

namespace Tests.Content;

/// <summary>Levels come out of the word lists alike each time, and what is shipped came out of today's lists.</summary>
public class LevelMakerTests
{
    private static string Sources(string language, string file) => Path.Combine(Resource.Folder, "..", "tools", "content", language, file);

    [Theory]
    [InlineData("english")]
    [InlineData("arabic")]
    public void The_first_section_is_made_from_todays_words(string language)
    {
        var journey = JsonFile.Read<Journey>(Sources(language, "journey.json"));
        var made = new LevelMaker(Entry.ReadAll(Sources(language, "words.txt")), _ => false).Make(journey).First();
        var shipped = JsonFile.Read<LevelFile>(Path.Combine(Resource.Folder, "spgamedata", language, "section_1.json"));
        var number = 0;
        // Levels are numbered on from 1 across the sets, and the sequences must agree in length,
        // order and content. A changed word list therefore fails here until the levels are made
        // again.
        Assert.True(shipped.Sections[0].Sets.SelectMany(set => set.Levels).SequenceEqual(made.SelectMany(set => set).Select(board => LevelFile.Level.Of(++number, board))),
            "the words have changed: make the levels anew with \"dotnet run --project tools -- content\"");
    }

    [Fact]
    public void Words_take_turns_with_their_clues()
    {
        // Few words, so that each has to come back as soon as it may.
        var entries = Entry.ReadAll(Sources("english", "words.txt")).Where(entry => entry.Clues is [{ Difficulty: 1 }, { Difficulty: <= 2 }, ..] && entry.Word.Length <= 5).Take(260).ToList();
        var set = new Journey.Set("", "", "", "", 60);
        var boards = new LevelMaker(entries, _ => false).Make(new([new("", "harbour", [set])])).Single().Single();

        var last = new Dictionary<string, (int Level, string Clue)>();
        foreach (var (level, board) in boards.Index())
            foreach (var word in board.Words)
            {
                // Only the latest appearance counts. After level 10 a word may return at level 11
                // + Rest at the earliest, and with another clue than last time.
                if (last.TryGetValue(word.Word, out var before))
                {
                    Assert.True(level - before.Level > LevelMaker.Rest, $"{word.Word} comes in levels {before.Level} and {level}");
                    Assert.NotEqual(before.Clue, word.Clue.Text);
                }
                last[word.Word] = (level, word.Clue.Text);
            }
        // Without a repeated word the checks in the loop would never have run, and the test would
        // pass for nothing.
        Assert.True(boards.Sum(board => board.Words.Count) > last.Count, "no word came back");
    }
}

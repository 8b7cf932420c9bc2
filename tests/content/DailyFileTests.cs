/*
 * Checks the rules for the calendar's word games and the shipped files that hold them. Fits is
 * tried on fixed word lists and again on a game that FromList builds from a text list. The
 * spelling test reads the daily file of a language, works out the wheel letters for the words in
 * question and looks for those that allow two spellings.
 */
using Lumo;
using Lumo.Content;
using Xunit;

namespace Tests.Content;

/// <summary>The small games of the calendar fit their board.</summary>
public class DailyFileTests
{
    /// <summary>
    /// Eleven words of three letters fit and a twelfth is too much, so the last two cases hold the
    /// limit from both sides.
    /// </summary>
    [Theory]
    [InlineData("ROSE,TULIP,DAISY,LILY,IRIS,POPPY", true)]
    [InlineData("PENGUIN,PIGEON,HERON,GOOSE,JAY", true)] // a word of its own in each of two rows
    [InlineData("SUNFLOWERS,DANDELIONS,BLUEBELL,PRIMROSE,IVY", false)]
    [InlineData("ANT,BEE,CAT,DOG,EEL,FOX,GNU,HEN,JAY,KID,OWL", true)]
    [InlineData("ANT,BEE,CAT,DOG,EEL,FOX,GNU,HEN,JAY,KID,OWL,RAT", false)]
    public void Words_fill_four_rows(string words, bool fits) => Assert.Equal(fits, DailyFile.Fits(words.Split(',')));

    [Theory]
    [InlineData("English", "THEATRE/THEATER METRE/METER LITRE/LITER GREY/GRAY TYRE/TIRE")]
    [InlineData("Arabic", "صافرة/صفارة")]
    public void No_wheel_offers_a_second_spelling_of_its_answer(string language, string spellings) => FreshRun.Of(Spellings, language, spellings);

    private static void Spellings(string language, string spellings)
    {
        PlayerPrefsManager.SetLang(language);
        LanguageSelectScript.ParseLangData();
        var alphabet = LanguageSelectScript.GetCurrentLang()!;
        var wheel = new DailyWheel(Resource.Folder, alphabet.letters, alphabet.letterWeights);
        var file = JsonFile.Read<DailyFile>(Path.Combine(Resource.Folder, "dailygamedata", $"daily{PlayerPrefsManager.GetLangLower()}.json"));
        // A word is reported only if its letters spell the whole pair: GREY fails when its wheel
        // also gives GRAY. Words outside the pairs are passed over.
        Assert.Empty(
            from game in file.Daily
            from word in game.Words.Split(',')
            from pair in spellings.Split(' ').Select(static pair => pair.Split('/'))
            where pair.Contains(word)
            let letters = wheel.LettersOf(word, ContentJson.Whole(game.Id))
            where pair.All(spelling => DailyWheel.Spells(letters, spelling))
            select $"{game.Id}: {word}");
    }

    [Fact]
    public void Long_words_are_put_beside_short_ones()
    {
        var list = Path.GetTempFileName();
        // The comment line must yield no game, or Single fails.
        File.WriteAllText(list, "# comment\nBirds|PENGUIN,PIGEON,HERON,GOOSE,PARROT,JAY,OWL,DOVE\n");
        var game = Assert.Single(DailyFile.FromList(list).Daily);
        File.Delete(list);
        Assert.Equal(("1001", "Birds"), (game.Id, game.Category));
        Assert.True(DailyFile.Fits(game.Words.Split(',')), game.Words);
    }
}

using Lumo.Content;
using Xunit;

namespace Tests.Content;

/// <summary>The small games of the calendar fit their board.</summary>
public class DailyFileTests
{
    [Theory]
    [InlineData("ROSE,TULIP,DAISY,LILY,IRIS,POPPY", true)]
    [InlineData("PENGUIN,PIGEON,HERON,GOOSE,JAY", true)] // a word of its own in each of two rows
    [InlineData("SUNFLOWERS,DANDELIONS,BLUEBELL,PRIMROSE,IVY", false)]
    [InlineData("ANT,BEE,CAT,DOG,EEL,FOX,GNU,HEN,JAY,KID,OWL", true)]
    [InlineData("ANT,BEE,CAT,DOG,EEL,FOX,GNU,HEN,JAY,KID,OWL,RAT", false)]
    public void Words_fill_four_rows(string words, bool fits) => Assert.Equal(fits, DailyFile.Fits(words.Split(',')));

    [Fact]
    public void Long_words_are_put_beside_short_ones()
    {
        var list = Path.GetTempFileName();
        File.WriteAllText(list, "# comment\nBirds|PENGUIN,PIGEON,HERON,GOOSE,PARROT,JAY,OWL,DOVE\n");
        var game = Assert.Single(DailyFile.FromList(list).Daily);
        File.Delete(list);
        Assert.Equal(("1001", "Birds"), (game.Id, game.Category));
        Assert.True(DailyFile.Fits(game.Words.Split(',')), game.Words);
    }
}

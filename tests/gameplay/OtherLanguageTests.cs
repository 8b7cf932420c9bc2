/*
 * Makes up files for a language, then starts level 9 in it and solves it by the pointer. AddFiles
 * must come before LevelRun.Start, which parses what it adds. Drawn uses the running stage to
 * compare how letters look, so it can be called only after the start.
 */
using System.Text;
using System.Text.RegularExpressions;
using Brio.Tavik.Admin;
using Lumo;
using SkiaSharp;
using v2Gameplay;
using Xunit;

/// <summary>Languages that the game doesn't ship can be played as soon as they have files: here the English levels, letter by letter in another alphabet.</summary>
public class OtherLanguageTests : SdkTest
{
    [Theory]
    [InlineData("Hebrew", "אבגדהוזחטיכלמנסעפצקרשתךםןף", 0)]
    [InlineData("Japanase", "アイウエオカキクケコあいうえお日本語山川水火木金土人", 0)]
    [InlineData("Turkish", "AÇBDEFGĞHIİJKLMNOÖPRSŞTUÜV", 1)]
    public void A_level_is_drawn_and_solved(string language, string alphabet, int freeHints) => FreshRun.Of(Play, Folder, language, alphabet, freeHints);

    private static void Play(string folder, string language, string alphabet, int freeHints)
    {
        DataFolder.Use(folder);
        AddFiles(language, alphabet);
        RemoteConfigPanel.ModifiedParametersDict["user_segmentation"] = """{"enabled":1,"slow":"hint-1","fast":"hint-1"}""";
        // The segmentation is the same for all three languages, but only the Turkish case expects
        // a hinted cell from it.
        PlayerPrefsManager.SetUserDifficultySegmentation(UserDifficultySegmentation.EASY);
        LevelRun.Start(language, level: 9);
        LevelRun.Run(3);
        Assert.Equal(language == "Hebrew", Look.RightToLeft);
        Assert.Equal(freeHints, GameController.game!.words.SelectMany(static word => word.cells).Distinct().Count(static cell => cell.hinted));
        // Letters that no font has would all be the same box.
        Assert.Equal(alphabet.Length, alphabet.Select(Drawn).Distinct().Count());
        LevelRun.Solve();
        Assert.Equal(10, PlayerPrefsManager.GetLevel());
    }

    /// <summary>
    /// The alphabet needs at least 26 letters, since A to Z serve as indexes into it: in the
    /// Turkish one B, index 1, becomes Ç.
    /// </summary>
    private static void AddFiles(string language, string alphabet)
    {
        Add("LangFiles/alllangs", $$"""[{"id":"XX","Name":"{{language}}","LocalName":"X","Alphabet":"{{alphabet}}","Weights":"{{new string('1', alphabet.Length)}}"}]""");
        Add("LangFiles/" + language, Resource.Text("LangFiles/english")!);
        Add("gamedata/gamedata" + language, Resource.Text("gamedata/gamedataenglish")!);
        // ToArray fixes the list before Add changes the resources. The pattern wants two numbers
        // with bars before the capitals, so in 4|0|SAILOR|He works at sea only SAILOR is replaced.
        foreach (var file in Resource.In("spgamedata/english").ToArray())
            Add($"spgamedata/{language}/{Path.GetFileNameWithoutExtension(file)}",
                Regex.Replace(Resource.Text(file)!, @"(?<=\d\|\d+\|)[A-Z]+", word => string.Concat(word.Value.Select(letter => alphabet[letter - 'A']))));

        static void Add(string path, string text) => Resource.Add(path, Encoding.UTF8.GetBytes(text));
    }

    private static string Drawn(char letter)
    {
        var node = new Node("Letter", Rect.Fill) { new Shape(Look.White), new Label(Look.Title.At(600), letter.ToString()) };
        // The white shape covers the level beneath, so pictures differ by their letter alone.
        node.Layer = DrawOrder.SceneCover;
        node.Covers = true;
        Scenes.Root!.Add(node);
        using var picture = new SKBitmap(75, 134);
        using var canvas = new SKCanvas(picture);
        // At a tenth of the size, 75 by 134 pixels show 750 by 1340 of the stage.
        canvas.Scale(0.1f);
        Stage.Draw(canvas);
        // Removed at once, or it would still be there when the next letter is drawn.
        node.Hidden().Destroy();
        // Strings are compared by content, which Distinct needs; byte arrays would all count as
        // different.
        return Convert.ToBase64String(picture.Bytes);
    }
}

/*
 * Checks how LanguageScript.ParseStrings takes a language's texts from its file into static fields
 * and into AutoLanguage.dict, which serves the labels. One test uses small files of its own to
 * show the rules for odd entries; the other reads the real files and looks for gaps.
 */
using Brio.Tavik.Admin;
using Lumo;
using Xunit;

/// <summary>The interface's texts.</summary>
public class TextTests
{
    [Fact]
    public void A_language_file_fills_fields_and_labels() => FreshRun.Of(OneFile);

    private static void OneFile()
    {
        FreshRun.ExpectErrors("Parse strings");
        Journal.ToConsole = false;
        using var files = new OwnResources(
            ("LangFiles/english", """[{"Key":"PlayText","Value":"Play"},{"Key":"GotIt","Value":"Got it"}]"""),
            ("LangFiles/english_b", """
                [{"Key":" PlayText ","Value":"Go"},{"Key":"HammerHintTutorial","Value":"<color=#ffb710ff>Hit"},{"Key":"Unknown","Value":"?"},
                 {"Key":"Ribbon2","Value":"Long!"},{"Key":"Ribbon3","Value":"Nice!"},{"Key":"LevelText","Value":7},{"Key":"PlayText","Value":"Last"}]
                """));
        PlayerPrefsManager.SetLang("English");
        LanguageScript.ParseStrings();
        Assert.Equal(("Play", "Got it"), (LanguageScript.PlayText, AutoLanguage.dict["GotIt"]));

        // The suffix selects LangFiles/english_b. Keys are trimmed, so " PlayText " counts as
        // PlayText.
        RemoteConfigPanel.ModifiedParametersDict["strings_variation"] = "_b";
        LanguageScript.ParseStrings();
        // Of a key that comes twice, labels keep the first text and the field gets the last.
        Assert.Equal(("Last", "Go", 1), (LanguageScript.PlayText, AutoLanguage.dict["PlayText"], Journal.Errors));
        // The field keeps the colour of the file, while the label's copy gets another.
        Assert.Equal(("<color=#ffb710ff>Hit", "<color=#c8f7fdff>Hit"), (LanguageScript.HammerHintTutorial, AutoLanguage.dict["HammerHintTutorial"]));
        // A number is taken as text, and a key without a field still reaches the labels.
        Assert.Equal(("7", "?"), (LanguageScript.LevelText, AutoLanguage.dict["Unknown"]));
        Assert.Equal(("Long!", "Nice!"), (LanguageScript.longWordRibbonTexts[0], LanguageScript.endGameRibbonTexts[0]));
        // What the file lacks keeps its text.
        Assert.Equal("Got it", LanguageScript.GotIt);

        // A missing file changes nothing and is said.
        PlayerPrefsManager.SetLang("Klingon");
        LanguageScript.ParseStrings();
        // The fields keep their texts but the labels' dictionary is emptied. Errors is a running
        // total, so 2 means one more.
        Assert.Equal(("Last", 0, 2), (LanguageScript.PlayText, AutoLanguage.dict.Count, Journal.Errors));
    }

    [Theory]
    [InlineData("English")]
    [InlineData("Arabic")]
    [InlineData("")]
    public void Every_text_of_the_interface_is_there(string language) => FreshRun.Of(AllTexts, language);

    private static void AllTexts(string language)
    {
        PlayerPrefsManager.SetLang(language);
        LanguageScript.ParseStrings();
        // Goes through the fields by reflection, so a new text field is checked without being
        // listed here; the ribbon arrays are not strings and are left out.
        foreach (var field in typeof(LanguageScript).GetFields().Where(field => field.FieldType == typeof(string)))
            Assert.False(string.IsNullOrWhiteSpace((string?)field.GetValue(null)), field.Name);
        Assert.Equal(0, Journal.Errors);
    }
}

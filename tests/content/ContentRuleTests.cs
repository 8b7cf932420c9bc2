/*
 * Checks the shipped content and a small sample for problems, then damages the sample in one place
 * per case and looks for the matching message. The sample's folder is shared by all tests of the
 * class, so each case puts the file back as it was. That works because xUnit runs the tests of one
 * class one after another.
 */
using System.Text.RegularExpressions;
using Lumo;
using Lumo.Content;
using Xunit;

namespace Tests.Content;

/// <summary>Each rule of the content files is noticed when it is broken, with the file, the level and the word.</summary>
public class ContentRuleTests(SampleContent sample) : IClassFixture<SampleContent>
{
    [Fact]
    public void What_is_shipped_keeps_all_rules() => Assert.Empty(ContentCheck.Run(Resource.Folder));

    /// <summary>
    /// The cases below rest on this: with a clean sample, a problem found after a change comes from
    /// that change.
    /// </summary>
    [Fact]
    public void The_sample_keeps_all_rules() => Assert.Empty(ContentCheck.Run(sample.Folder));

    /// <summary>
    /// The part to replace and the expected problem are both regular expressions, and the
    /// replacement may refer to groups. In the clue case $1 is the four-letter answer, so the clue
    /// becomes "It is" and that word. A lookbehind, as for section 11, finds the right place
    /// without replacing it. In the wheel cases SORE has the same letters as ROSE, while PORE adds
    /// a P to the wheel and can then be spelled from it.
    /// </summary>
    [Theory]
    [InlineData("LangFiles/alllangs", "92349", "9234", "English: each letter")]
    [InlineData("LangFiles/countries", "EN", "FR", "GB: FR is not in the list")]
    [InlineData("LangFiles/english", "x,x\"", "x\"", "MonthNames needs 12 entries")]
    [InlineData("LangFiles/english", "MonthAbrText", "MonthNames", "MonthNames comes twice")]
    [InlineData("gameproperties", "2E7D9A", "#2E7D9A", "#2E7D9A is not a colour")]
    [InlineData("gameproperties", "\"hill\"", "\"sea\"", "BGImages/sea is missing")]
    [InlineData("gameproperties", "\"HiddenSets\"", "\"Hidden\"", "HiddenSets")]
    [InlineData("gamedata/gamedataenglish", "\"SectionID\":\"2\"", "\"SectionID\":\"99\"", "Section 2: no looks for section 99")]
    [InlineData("gamedata/gamedataenglish", "\"SetID\":\"3\"", "\"SetID\":\"99\"", "no looks for set 99")]
    [InlineData("gamedata/gamedataenglish", "\"SetName\":\"Name\"", "\"SetName\":\"\"", "a set has no name")]
    [InlineData("gamedata/gamedataenglish", "\"TotalLevelCount\":12", "\"TotalLevelCount\":13", "Section 1: its level count")]
    [InlineData("gamedata/gamedataenglish", "\"TotalLevelCount\":8", "\"TotalLevelCount\":10", "the gift bar jumps")]
    [InlineData("gamedata/gamedataenglish", "(?<=Section 11\",\"TotalLevelCount\":)4", "6", "Section 11: level 161 must be a section's first")]
    [InlineData("spgamedata/english/section_2", "\"l\":13", "\"l\":14", "level 14: its number should be 13")]
    [InlineData("spgamedata/english/section_2", "\"l\":13,\"r\":4", "\"l\":13,\"r\":3", "level 13: .*: leaves the board")]
    [InlineData("spgamedata/english/section_2", "\\|65#", "|x#", "level 13: .*x")]
    [InlineData("spgamedata/english/section_2", "0\\|2\\|(....)\\|…", "0|2|$1|It is $1", "level 13: \\w+: its clue shows the answer")]
    [InlineData("spgamedata/english/section_2", "\\|…", "|A clue that goes on and on until nobody can remember how it once began", "level 13: \\w+: its clue has \\d\\d characters")]
    [InlineData("spgamedata/english/section_2", "\\|66#", "|65#", "level 13: \\w+: clue number 65 also belongs to")]
    [InlineData("spgamedata/english/section_2", "\\|V\\|(\\d+)\"", "|BV|$1\"", "level 13: its bonus word and the schedule don't agree")]
    [InlineData("spgamedata/english/section_12", "(?<=#0\\|2\\|\\w{5})\\w", "", "\\d+ of its \\d+ answers have 6 letters or more: less than 40 %")]
    [InlineData("dailygamedata/dailyenglish", ",\\{\"l\":\"1200\".*?\\}", "", "only 199 of at least 200 games")]
    [InlineData("dailygamedata/dailyenglish", ",\\{\"l\":\"1197\".*(?=\\])", "", "only 49 of at least 50 categories")]
    [InlineData("dailygamedata/dailyenglish", "Category 2", "Category 1", "Category 1: 5 games")]
    [InlineData("dailygamedata/dailyenglish", "1002", "1001", "two games have the same number")]
    [InlineData("dailygamedata/dailyenglish", "LILY,", "", "game 1001: 5 words instead of 6")]
    [InlineData("dailygamedata/dailyenglish", "ROSE,LILY,IRIS", "PRIMROSE,BLUEBELL,DAFFODIL", "game 1001: .* don't fit")]
    [InlineData("dailygamedata/dailyenglish", "GGGG", "ROSE", "Category 1: ROSE comes twice")]
    [InlineData("dailygamedata/dailyenglish", "Category 1", "Roses", "game 1001: ROSE: its category shows the answer")]
    [InlineData("dailygamedata/dailyenglish", "GGGG", "SORE", "game 1001: ROSE: its wheel ROSE. also spells SORE")]
    [InlineData("dailygamedata/dailyenglish", "GGGG", "PORE", "game 1001: ROSE: its wheel ROSEP also spells PORE")]
    [InlineData("dailygamedata/dailyenglish", "1002", "2", "2 is not a number from 1001")]
    [InlineData("dailygamedata/dailyenglish", "LILY", "LÍLY", "game 1001: LÍLY can't be played")]
    public void A_broken_rule_is_named(string file, string part, string broken, string problem)
    {
        var path = Path.Combine(sample.Folder, file + ".json");
        var text = File.ReadAllText(path);
        // Only the first match is replaced. Changing 1002 to 1001 everywhere, or each clue in a
        // file, would break more than the one rule meant.
        File.WriteAllText(path, new Regex(part).Replace(text, broken, 1));
        var problems = ContentCheck.Run(sample.Folder);
        // The text is put back before the assertion, so that a failing case doesn't leave a
        // damaged sample to the next ones.
        File.WriteAllText(path, text);
        // One change can break several rules, so it is enough that one of the problems fits. It
        // has to begin with the changed file's name, which keeps a like message about another file
        // from passing.
        Assert.Contains(problems, found => found.StartsWith(file + ": ", StringComparison.Ordinal) && Regex.IsMatch(found, problem));
    }
}

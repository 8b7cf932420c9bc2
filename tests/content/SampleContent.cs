/*
 * Builds a throwaway content folder in the temp directory for tests to read or damage. The
 * constructor writes it whole: language files, daily games and pictures first, then one catalogue
 * from which the game data, the looks and the level files are derived, so that their section and
 * set IDs agree. Dispose deletes the folder, so a test has to hold the instance for as long as it
 * reads from it.
 */
using System.Text.Encodings.Web;
using System.Text.Json;
using Lumo.Content;

namespace Tests.Content;

/// <summary>A small world with one language, whose content keeps all rules until a test breaks one.</summary>
public sealed class SampleContent : IDisposable
{
    private const int Sections = 12;

    /// <summary>
    /// The default encoder would write the … in the level strings as an escape sequence; this one
    /// leaves it readable.
    /// </summary>
    private static readonly JsonSerializerOptions Format = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>
    /// Row, column and word, laid out by the directions in Level. SALT runs down from row 0, column
    /// 2 and meets ISLAND, which starts at row 2, column 0, in the L. A changed word must still fit
    /// its crossings.
    /// </summary>
    private static readonly string[] Words = ["0|2|SAND", "0|2|SALT", "0|5|DAD", "2|0|ISLAND", "1|0|PIG"];

    /// <summary>
    /// SALTED reaches down to row 5, so these boards need six rows instead of four.
    /// </summary>
    private static readonly string[] LateWords = ["0|2|SAND", "0|2|SALTED", "0|5|DAD", "2|0|ISLAND", "1|0|PIG"];

    public string Folder { get; } = Directory.CreateTempSubdirectory("content").FullName;

    public SampleContent()
    {
        Write("TavikRemoteDefaults.txt", """
            bonusword_levels∫1-E
            wheel_extra_letter_packs∫{"packages":[{"code":"A"},{"code":"C","x4":1}]}
            wheel_extra_letters_daily∫1-C
            """);
        Write("LangFiles/alllangs.json", """[{"id":"EN","Name":"English","LocalName":"English","Alphabet":"ABCDEFGHIJKLMNOPQRSTUVWXYZ","Weights":"92349223811536730667412020"}]""");
        Write("LangFiles/countries.json", """[{"C":"GB","L":"EN"}]""");
        Write("LangFiles/english.json", $$"""[{"Key":"MonthNames","Value":"{{Many(12)}}"},{"Key":"MonthAbrText","Value":"{{Many(12)}}"},{"Key":"DayNamesShort","Value":"{{Many(7)}}"}]""");
        Write("dailygamedata/dailyenglish.json", Json(new DailyFile([.. Enumerable.Range(0, DailyCheck.LeastGames).Select(DailyGame)])));
        foreach (var picture in new[] { "hill", "dominicanrepublic_02", "australia_04", "japan_04", "switzerland_01" }) Write($"BGImages/{picture}.jpg", "");

        var catalogue = new Catalogue([.. Enumerable.Range(0, Sections).Select(Section)]);
        Write("gamedata/gamedataenglish.json", Json(catalogue));
        Write("gameproperties.json", Json(new Looks([.. catalogue.Sections.Select(section =>
            new Looks.Section(section.SectionID, "2E7D9A", "hill", "hill", [.. section.Sets.Select(set => new Looks.Set(set.SetID, set.SectionID, "2E7D9A", "F2A33CFF", "hill"))], []))])));
        var number = 0;
        foreach (var section in catalogue.Sections)
            Write($"spgamedata/english/section_{section.SectionID}.json", Json(new LevelFile([new([.. section.Sets.Select(set =>
                new LevelFile.Set([.. Enumerable.Range(0, set.TotalLevelCount).Select(_ => Level(++number))]))])])));
    }

    public void Dispose() => Directory.Delete(Folder, recursive: true);

    private static string Json<T>(T content) => JsonSerializer.Serialize(content, Format);

    private void Write(string file, string text)
    {
        var path = Path.Combine(Folder, file);
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        File.WriteAllText(path, text);
    }

    private static string Many(int count) => string.Join(',', Enumerable.Repeat("x", count));

    /// <summary>Four games a category. After the first game, each word repeats a letter of its own: no wheel spells another.</summary>
    private static DailyFile.Game DailyGame(int i)
    {
        // Game 5 has i % 4 = 1, so its words are GGGG to LLLL. The last of the four steps ends at
        // X, still within the alphabet.
        var words = i == 0 ? "ROSE,LILY,IRIS,TULIP,DAISY,POPPY" : string.Join(',', Enumerable.Range('A' + i % 4 * 6, 6).Select(letter => new string((char)letter, 4)));
        return new($"{DailyFile.FirstId + i}", words, $"Category {i / 4 + 1}");
    }

    // 12 levels, then ten sections that lead to level 160, then one more.
    private static Catalogue.Section Section(int i)
    {
        // 4 + 8, nine times 16 and 2 + 2 make 160; the last section adds 16.
        int[] sizes = i == 0 ? [4, 8] : i == Sections - 2 ? [2, 2] : [8, 8];
        return new($"{i + 1}", $"Section {i + 1}", sizes.Sum(), [.. sizes.Select((size, t) => new Catalogue.Set($"{2 * i + t + 1}", $"{i + 1}", "Name", "Full name", "Top", "Bottom", size))]);
    }

    /// <summary>Always the same board, its letters exchanged so that no word comes again for long.</summary>
    private static LevelFile.Level Level(int number)
    {
        int[] factors = [1, 3, 5, 7, 9, 11, 15, 17, 19, 21, 23, 25];
        // The factors share no divisor with 26, so two letters never become the same one and
        // crossings still fit; digits and bars pass unchanged. Level 27 has factor 3, so S, letter
        // 18, becomes (54 + 27) % 26 = 3, D. The twelve factors last up to level 311.
        string Hide(string text) => string.Concat(text.Select(letter => char.IsAsciiLetter(letter) ? (char)('A' + (factors[number / 26] * (letter - 'A') + number) % 26) : letter));
        var (used, directions) = (number < 4 ? 4 : 5, "HVVHV");
        var (words, rows) = number < LongAnswers.FirstLevel ? (Words, 4) : (LateWords, 6);
        // A level has at most five words, so the last number never repeats: level 3 has 15 to 18,
        // level 4 has 20 to 24.
        return new(number, rows, 6, 0, string.Join('#', words.Take(used).Select((word, i) => $"{Hide(word)}|…|{directions[i]}|{5 * number + i}")));
    }
}

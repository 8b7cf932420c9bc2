/*
 * Turns the daily game file of the current language into one static model, which is kept until
 * ParseData meets a language other than the one it parsed last.
 */
using Brio.Tavik.Tools;
using Lumo;

/// <summary>Reads the daily games of the chosen language.</summary>
public static class DailyPuzzleParser
{
    /// <summary>Empty if the file is missing or unreadable.</summary>
    public static DailyGameDataModel dataModel = new([]);

    private static string parsedLang = "";

    public static void ParseData()
    {
        if (PlayerPrefsManager.GetLangLower() == parsedLang) return;
        parsedLang = PlayerPrefsManager.GetLangLower();
        var games = TavikJson.DeserializeOrNone(Resource.Text("dailygamedata/daily" + parsedLang)).List("Daily")
            .Select(static game => new DailyGameData(game.Text("l"), game.Text("w"), game.Text("c")));
        // A game whose word list is empty or holds only commas is dropped: "a,,b" counts as two
        // words, "," as none.
        dataModel = new([.. games.Where(static game => GetWords(game).Length > 0)]);
    }

    public static string[] GetWords(DailyGameData data) => data.w.Split(',', StringSplitOptions.RemoveEmptyEntries);
}

using System.Numerics;
using Lumo;

/// <summary>Chooses the two games that a day offers, and turns the one that was picked into a level. There is one for the whole run.</summary>
public sealed class DailyPuzzleDataController
{
    private List<int> solvedCategoryIds = [];
    private List<DailyGameData> availableGames = [];
    private DailyGameDataModel allCategories = new([]);

    /// <summary>The game that was finished last: its category is not offered next.</summary>
    private DailyGameData? lastSelectedCategory;

    // The last offer.
    private List<DailyGameData> lastPlayedCategories = [];
    private DateTime lastPickedDay;
    private int lastPlayedStar;

    private string currentLang = "";

    /// <summary>Two games of different categories; the same two as long as day and star stay the same.</summary>
    /// <param name="starLevel">The day's completed games, as they are saved.</param>
    /// <returns>An empty list, after an error in the log, if the language has no two categories.</returns>
    public List<DailyGameData> ChooseCategories(DateTime day, int starLevel)
    {
        if (PlayerPrefsManager.GetLang() != currentLang) Load();
        if (!HasChoice(allCategories.Daily))
        {
            Journal.Error($"There are no two categories of daily games in {currentLang}");
            return [];
        }
        // A save from the cloud may have brought other games.
        if (lastPlayedCategories.Count == 0 || day.DayOfYear != lastPickedDay.DayOfYear || starLevel != lastPlayedStar
            || !solvedCategoryIds.SequenceEqual(PlayerPrefsManager.GetDailySolvedPuzzles()))
            (lastPlayedCategories, lastPickedDay, lastPlayedStar) = (Draw(), day, starLevel);
        return [.. lastPlayedCategories];
    }

    private void Load()
    {
        currentLang = PlayerPrefsManager.GetLang();
        DailyPuzzleParser.ParseData();
        allCategories = DailyPuzzleParser.dataModel;
        lastPlayedCategories = [];
    }

    private List<DailyGameData> Draw()
    {
        var forcedId = PlayerPrefsManager.GetCheatDailyLevel();
        if (allCategories.Daily.Find(game => game.l == forcedId) is { } forced) return [forced, forced];
        UpdateUsedGames();
        var games = availableGames.FindAll(game => game.c != lastSelectedCategory?.c);
        if (!HasChoice(games))
        {
            RevertAllCategories();
            games.AddRange(availableGames);
        }
        var first = games.GetRandomItem();
        return [first, games.FindAll(game => game.c != first.c).GetRandomItem()];
    }

    private static bool HasChoice(List<DailyGameData> games) => games.Exists(game => game.c != games[0].c);

    public void UpdateUsedGames()
    {
        solvedCategoryIds = PlayerPrefsManager.GetDailySolvedPuzzles();
        availableGames = allCategories.Daily.FindAll(game => !solvedCategoryIds.Contains(game.Id));
    }

    /// <summary>A finished game is not offered again until the catalogue is used up.</summary>
    public void AddUsedGames(DailyGameData game)
    {
        lastSelectedCategory = game;
        solvedCategoryIds.Add(game.Id);
        PlayerPrefsManager.SetDailySolvedPuzzles(solvedCategoryIds);
        availableGames.Remove(game);
        lastPlayedCategories = [];
    }

    /// <summary>The game that a level was made of; null if it isn't in the catalogue.</summary>
    public DailyGameData? GameOf(Level level) => allCategories.Daily.Find(game => game.l == level.id);

    public void RevertAllCategories()
    {
        PlayerPrefsManager.ClearDailySolvedPuzzles();
        UpdateUsedGames();
    }

    public Level ParseLevelData(DailyGameData data) => new()
    {
        id = data.l,
        words =
        [
            .. DailyPuzzleParser.GetWords(data).Select(text => new Word
            {
                word = text, length = text.Length, positions = new Vector3[text.Length], letters = new Node?[text.Length],
                rawQuestionData = data.c, orientation = Orientation.HORIZONTAL,
            }),
        ],
    };
}

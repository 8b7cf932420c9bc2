using Lumo;

namespace v2Gameplay;

/// <summary>What a level has for the calendar's games.</summary>
public sealed partial class GameController
{
    public static readonly DailyPuzzleDataController dailyPuzzleDataController = new();

    /// <summary>Null in other levels.</summary>
    public DailyInGameProgressBar? dailyInGameProgressBar;

    /// <summary>The landscape of a daily game, with the ice over it; null in other levels.</summary>
    public Node? dailyBG;
}

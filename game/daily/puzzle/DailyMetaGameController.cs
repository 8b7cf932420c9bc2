using Lumo;
using v2Gameplay;
using static PlayerPrefsManager;

/// <summary>Keeps a daily game's day and saves its star. Other levels have none.</summary>
public sealed class DailyMetaGameController : SceneSingleton<DailyMetaGameController>
{
    private Level game = null!;

    /// <summary>The calendar's day, whatever the clock says by now.</summary>
    private CalendarDay levelDate = null!;

    private int starCount;
    private bool isEnded;

    protected override void OnCreate() => instance = this;

    protected override void OnStart()
    {
        GameController.instance!.onNewGame += handleNewGame;
        GameController.instance.onGameEnd += handleEndGame;
        PopupManager.instance.OpenMainBG();
    }

    public void handleNewGame(Level level)
    {
        (game, levelDate) = (level, CalendarDay.Of(GameController.dailyMetaDate));
        if (GetCurrentDailyMetaGame() != levelDate.Key)
        {
            SetDailyMetaStar(0);
            SetCurrentDailyMetaGame(levelDate.Key);
            SaveLoad.instance!.GameClear(level);
        }
        starCount = GetDailyMetaStar();
    }

    /// <summary>The last word is found. Day and month get their star in this frame, so that neither can lose it.</summary>
    public void starFound()
    {
        if (isEnded) return;
        isEnded = true;
        starCount++;
        (levelDate.Tier, levelDate.Finished, levelDate.GameStars) = (Math.Min(CalendarDay.Games, levelDate.Stars + 1), true, starCount);
        levelDate.AddToMonth(starCount);
        SetDailyMetaStar(0);
        SetCurrentDailyMetaGame("");
        var catalogue = GameController.dailyPuzzleDataController;
        if (catalogue.GameOf(game) is { } played) catalogue.AddUsedGames(played);
        NotificationController.DailyGameNotification();
    }

    public void handleEndGame(Level level)
    {
        SoundManager.instance.CoinGained();
        GameMenuController.instance!.DestroyBanner();
    }
}

using Brio.Tavik.Core;
using Brio.Tavik.GameData;
using Brio.Tavik.Monetization;
using Lumo;
using SkiaSharp;

namespace v2Gameplay;

/// <summary>
/// Runs one level. The static fields hand the level over from scene to scene; the events tell everything else in the scene
/// when it begins and ends.
///</summary>
[StartOrder(-30)]
public sealed partial class GameController : SceneSingleton<GameController>
{
    /// <summary>Real seconds after which a level that was restored complete ends by itself.</summary>
    private const float FirstEndCheck = 1.5f;

    public delegate void SendGame(Level level);

    // ---- handed over -------------------------------------------------------------------------------------------

    /// <summary>-1 plays the player's own progress, any other number plays that level again.</summary>
    public static int levelToOpen = -1;

    public static GameMode mode;

    /// <summary>Today's puzzle of the earlier daily ones is played. Nothing sets it to true: daily games come from the calendar.</summary>
    public static bool daily;

    /// <summary>A puzzle of the calendar is played; it already stands in <see cref="game"/>.</summary>
    public static bool dailyMeta;

    /// <summary>The calendar's day that it belongs to.</summary>
    public static DateTime dailyMetaDate;

    /// <summary>The calendar explains itself when it opens. Nothing sets it to true.</summary>
    public static bool dailyMetaTutorial;

    /// <summary>The day of the month on which a puzzle was started with <see cref="daily"/>, so it stays 0.</summary>
    public static int currentDay;

    /// <summary>What the level finished last has finished with it.</summary>
    public static EndType endType;

    /// <summary>The hidden set being played; nothing sets it.</summary>
    public static string adventureSetId = "";

    // ---- the level ---------------------------------------------------------------------------------------------

    public static Section? section;

    public static LevelSet? set;

    /// <summary>The level being played.</summary>
    public static Level? game;

    public static SKColor InGameSelectedLetterColor, InGameLetterColor, SelectedLetterBGColor;
    public static SKColor TileColor, WheelColor, FirstSetColor, HeaderColor, WheelStrokeColor;

    /// <summary>Everything that shows the level builds it up now.</summary>
    public SendGame? onNewGame;

    /// <summary>All words are found.</summary>
    public SendGame? onGameEnd;

    /// <summary>A popup, a tutorial or the hammer's choice has the screen.</summary>
    public bool tutorialControl => PopupManager.instance.HasScreen || ObjectHolder.instance is { hintFadePanel.Active: true };

    /// <summary>The landscape behind the level.</summary>
    public Picture background = null!;

    /// <summary>The level's butterflies; null in a daily puzzle.</summary>
    public ButterflyController? butterflyController;

    /// <summary>Opens the list of solved clues, also at the level's end.</summary>
    public QuestionViewerController? questionViewerController;

    /// <summary>The player's own next level is played, not one that was solved before, and no daily puzzle.</summary>
    public static bool OwnProgress => levelToOpen == -1 && mode == GameMode.NORMAL;

    /// <summary>The level's number as the player counts them; once it is solved, that of the next one.</summary>
    public static int LevelNumber => mode == GameMode.NORMAL && levelToOpen != -1 ? levelToOpen : PlayerPrefsManager.GetTotalPlayedLevelCount() + 1;

    /// <summary>The number of the level that follows this one, once this one is solved.</summary>
    public static int NextLevelNumber => LeadsToOwnLevel ? PlayerPrefsManager.GetTotalPlayedLevelCount() + 1 : LevelNumber;

    /// <summary>Playing the way up again, the player has reached the own next level, or the end of all levels.</summary>
    private static bool LeadsToOwnLevel =>
        levelToOpen == PlayerPrefsManager.GetLevel() || PlayerPrefsManager.CountLevels() is > 0 and var last && levelToOpen > last;

    // ---- from the hand-over to the level -----------------------------------------------------------------------

    /// <summary>Hands over what the puzzle's scene will play: the player's own next level, one that is played again, or a puzzle of the calendar.</summary>
    public static void HandOver(int level = -1, (Level Game, DateTime Day)? puzzle = null)
    {
        levelToOpen = level;
        daily = false;
        dailyMeta = puzzle is not null;
        mode = dailyMeta ? GameMode.DAILY : GameMode.NORMAL;
        if (puzzle is var (chosen, day))
        {
            game = chosen;
            game.mode = mode;
            dailyMetaDate = MenuController.dailyCurrentPlayingDate = day;
        }
        // The scene itself says at its end whether it leads back to the calendar.
        MenuController.fromDailyMeta = MenuController.showDailyCongratsFlag = false;
    }

    /// <summary>Finds the level that was handed over, with its colours; called before the scene's objects are made.</summary>
    public static void Resolve()
    {
        Ads.Banner.Show();
        UserData.SetProgress(PlayerPrefsManager.GetLevel());
        TestMode.ModeType = daily || dailyMeta || mode != GameMode.NORMAL ? TestModeTypes.CROSSED : TestMode.RemoteModeType;
        if (daily) currentDay = Clock.Now.Day;
        if (daily) SceneLogger.LogScreen(SceneLoggerEnum.DAILYGAME);
        else if (mode == GameMode.NORMAL) SceneLogger.LogScreen(SceneLoggerEnum.GAME);
        if (LeadsToOwnLevel && !BGScreenshooter.IsRunning) levelToOpen = -1;
        if (OwnProgress) LevelPersistentStatusManager.instance.StartLevel(PlayerPrefsManager.GetTotalPlayedLevelCount() + 1);
        LevelPersistentStatusManager.instance.GetUserDifficultySetting();
        tempStart();
        setColors();
    }

    private static void tempStart()
    {
        if (Games.sections is null) Games.ParseGameThread();
        if (daily)
        {
            section = Games.dailyPuzzles!;
            set = section.sets[Clock.Now.Month - 1];
            game = set.levels[Clock.Now.Day - 1];
            game.mode = GameMode.DAILY;
        }
        else if (dailyMeta)
        {
            section = Games.sections![dailyMetaDate.Month - 1];
            set = section.sets[1];
        }
        else FindLevel();
        game!.set = set;
    }

    private static void FindLevel()
    {
        var level = levelToOpen == -1 ? OwnLevel() : levelToOpen;
        if (BrioUtils.getLevelInfo(level) is not [var inSections, var inSets, var inLevels])
        {
            Journal.Error($"There is no level {level}");
            (inSections, inSets, inLevels) = (0, 0, 0);
        }
        if (mode == GameMode.NORMAL) Games.ParseSectionLevels(inSections);
        section = Games.sections![inSections];
        set = section.sets[inSets];
        game = set.levels[inLevels];
        game.language = PlayerPrefsManager.GetLang();
        game.isEnded = false;
        Analytics.LogLevelStartEvent("normal", NumberOf(game));
    }

    /// <summary>The player's next level; after the last one play goes round in the higher levels.</summary>
    internal static int OwnLevel()
    {
        if (PlayerPrefsManager.CountLevels() is > 0 and var last && last < PlayerPrefsManager.GetLevel())
        {
            PlayerPrefsManager.SetInfiniteLevelPlaying(1);
            PlayerPrefsManager.SetLevel(Math.Min(MenuController.infiniteLevelStartCount, last), -1);
        }
        return PlayerPrefsManager.GetLevel();
    }

    internal static int NumberOf(Level level) => ContentJson.Whole(level.id);

    // ---- looks -------------------------------------------------------------------------------------------------

    private static void setColors()
    {
        var level = set!;
        Look.Set = Look.PaletteOf(level.bgImage);
        InGameSelectedLetterColor = BrioUtils.HexToColor(level.InGameSelectedLetterColor, InGameSelectedLetterColor);
        var selected = daily ? DailyLevelString() : dailyMeta ? "751583" : level.InGameSelectedLetterBGColor;
        SelectedLetterBGColor = BrioUtils.HexToColor(selected, SelectedLetterBGColor);
        InGameLetterColor = BrioUtils.HexToColor("1A2538");
        FirstSetColor = BrioUtils.HexToColor(section!.FirstSetColor, FirstSetColor);
        TileColor = SKColors.White.Faded(0.9f);
        WheelColor = BrioUtils.HexToColor(level.InGameCircleColor, WheelColor).WithAlpha(255);
        HeaderColor = BrioUtils.HexToColor(level.InGameHeaderColor, HeaderColor);
        WheelStrokeColor = BrioUtils.Color(253, 181, 47);
        if (PlayerPrefsManager.IsBlueMode())
            SelectedLetterBGColor = BrioUtils.HexToColor(PlayerPrefsManager.GetInGameLetterColor(), SelectedLetterBGColor);
    }

    /// <summary>The colour of today's puzzle.</summary>
    public static string DailyLevelString() => (Clock.Now.Month % 4) switch
    {
        3 => "ff72fa",
        1 => "f64455",
        _ => "fe7156",
    };

    /// <summary>The landscape of a daily puzzle's month.</summary>
    public static string GetDailyBgImage() => "BGImages/" + ((dailyMeta ? dailyMetaDate : Clock.Now).Month % 4) switch
    {
        1 => "japan_04",
        3 => "switzerland_01",
        _ => "australia_04",
    };

    /// <summary>The landscape behind the level.</summary>
    public static string Background => daily || dailyMeta ? GetDailyBgImage() : AssetBundleHelper.GetBackground(set!.bgImage, false);

    // ---- the level's start -------------------------------------------------------------------------------------

    protected override void OnCreate() => instance = this;

    protected override void OnStart()
    {
        WordController.instance!.onWordFound += handleWordFound;
        WordController.instance.onNotFound += handleNotFound;
        StartRoutine(delay());
        setName();
    }

    /// <summary>The title shows the set's name, then the level's number.</summary>
    private static void setName()
    {
        if (GameplayComponentHolder.instance?.levelTitle is not { } title) return;
        title.titleText.SetText(set!.SetName);
        title.StartRoutine(title.ChangeTitle($"{LanguageScript.LevelText} {LevelNumber}"));
    }

    /// <summary>A level that is started again has used up its chance letters.</summary>
    private static void CountOpenedCells()
    {
        var number = PlayerPrefsManager.GetTotalPlayedLevelCount() + 1;
        if (TestMode.LastLevelOpenedRandomCell != number) TestMode.OpenedRandomCellCount = 0;
        game!.openedRandomCellCount = TestMode.OpenedRandomCellCount;
        TestMode.LastLevelOpenedRandomCell = number;
    }

    protected override void OnFocus(bool focused)
    {
        if (currentDay != Clock.Now.Day) ProPopupController.ProPopupClaimControl();
        if (!OwnProgress) return;
        if (focused) LevelPersistentStatusManager.instance.ResumeLevel();
        else LevelPersistentStatusManager.instance.PauseLevel();
    }
}

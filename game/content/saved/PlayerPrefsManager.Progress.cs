using Brio.Tavik.Core;
using Lumo;

/// <summary>How far the player is, the language, settings, tutorials and what is kept of a level in progress.</summary>
public static partial class PlayerPrefsManager
{
    // ---- progress ----------------------------------------------------------------------------------------------

    private static readonly SavedInt Level = new("level", 1);
    private static readonly SavedInt TotalPlayed = new("total_played_level_count");
    private static readonly SavedInt LoopCount = new("infinite_level_loop_count");
    private static readonly SavedInt InfinitePlaying = new("infinite_level_playing");

    /// <summary>The next level to play, in the catalogue's numbering.</summary>
    public static int GetLevel() => Level.Value;

    /// <summary>Stores the next level; a total of -1 means the one that follows from the values stored until now.</summary>
    public static void SetLevel(int val, int totalPlayedLevelCount)
    {
        if (totalPlayedLevelCount == -1) totalPlayedLevelCount = GetTotalPlayedLevelCount();
        SetTotalPlayedLevelCount(totalPlayedLevelCount);
        LoopCount.Value = CalculateLoopCount(totalPlayedLevelCount);
        Level.Value = val;
    }

    /// <summary>Stores the next level by the number that the player sees, which goes on counting in the endless loop.</summary>
    public static void SetLevelNumber(int number)
    {
        var beyond = number - CountLevels();
        if (beyond <= 0) SetInfiniteLevelPlaying(0);
        SetLevel(beyond <= 0 ? number : MenuController.infiniteLevelStartCount + (beyond - 1) % LoopLength(), number - 1);
    }

    /// <summary>The total as it was when the level was stored last; the cloud save carries it.</summary>
    public static void SetTotalPlayedLevelCount(int val) => TotalPlayed.Value = val;

    /// <summary>Levels finished in all, also those of the endless loop: it only ever rises.</summary>
    public static int GetTotalPlayedLevelCount()
    {
        var (level, loops) = (GetLevel(), GetCurrentInfiniteLevelLoopCount());
        return loops <= 0 ? Math.Max(level - 1, 0)
            : level + CountLevels() + LoopLength() * (loops - 1) - MenuController.infiniteLevelStartCount;
    }

    /// <summary>How many times the endless loop has been entered after so many levels.</summary>
    public static int CalculateLoopCount(int totalPlayedLevelCount)
    {
        var levels = CountLevels();
        // Without levels nothing can be said about them.
        if (levels <= 0) return GetCurrentInfiniteLevelLoopCount();
        return totalPlayedLevelCount < levels ? 0 : (totalPlayedLevelCount - levels) / LoopLength() + 1;
    }

    /// <summary>Levels of the catalogue; -1 while it isn't there.</summary>
    public static int CountLevels() => Games.sections?.Sum(section => section.TotalLevelCount) ?? -1;

    public static int GetCurrentInfiniteLevelLoopCount() => LoopCount.Value;

    /// <summary>The player has been past the last level; after a restore from the cloud only the count of loops tells it.</summary>
    public static bool IsInfiniteLevelPlaying() => InfinitePlaying.On || GetCurrentInfiniteLevelLoopCount() > 0;

    public static void SetInfiniteLevelPlaying(int val) => InfinitePlaying.Value = val;

    // A catalogue that ends before the loop's start counts as one long loop.
    private static int LoopLength() =>
        CountLevels() - MenuController.infiniteLevelStartCount + 1 is var length and > 0 ? length : int.MaxValue;

    // ---- settings ----------------------------------------------------------------------------------------------

    private static readonly SavedInt SoundEffects = new("soundfx", 1);
    private static readonly SavedInt Music = new("music");
    private static readonly SavedInt HapticStatus = new("haptic_status", -1);
    private static readonly SavedInt BlueMode = new("bluemode");
    private static readonly SavedText InGameLetterColor = new("ingamelettercolor");
    private static readonly SavedText LoadingPanelColor = new("loading_panel_color", "D92E2EFF");
    private static readonly SavedInt HiddenMenu = new("hiddenmenu");

    public static int GetSoundEffects() => SoundEffects.Value;
    public static void SetSoundEffects(int val) => SoundEffects.Value = val;
    public static int GetMusic() => Music.Value;
    public static void SetMusic(int val) => Music.Value = val;

    /// <summary>1 on, 0 off, -1 not decided yet.</summary>
    public static int GetHapticStatus() => HapticStatus.Value;
    public static void SetHapticStatus(int val) => HapticStatus.Value = val;

    public static bool IsBlueMode() => BlueMode.On;
    public static void SetBlueMode(int val) => BlueMode.Value = val;
    public static string GetInGameLetterColor() => InGameLetterColor.Value;
    public static string GetLoadingPanelColor() => LoadingPanelColor.Value;
    public static void SetLoadingPanelColor(string val) => LoadingPanelColor.Value = val;

    /// <summary>The testers' menu opens at one number alone.</summary>
    public static bool GetHiddenMenu() => HiddenMenu.Value != 0 && HiddenMenu.Value == TavikData.Instance.HiddenMenuCode;

    // ---- language ----------------------------------------------------------------------------------------------

    private static readonly SavedText Lang = new("language");
    private static readonly SavedInt LanguagePopupFirstOpen = new("language_popup_first_open", -1);

    /// <summary>A language that was proposed to the player, or touched, and isn't confirmed yet: it is seen, but never stored.</summary>
    internal static string? TriedLanguage { get; set; }

    private static string Language => TriedLanguage ?? Lang.Value;

    /// <summary>The chosen language's English name; empty until one is chosen.</summary>
    public static string GetLang() => Renamed(Language) ?? Language;

    public static void SetLang(string val)
    {
        TriedLanguage = null;
        // The same ids name other daily games in each language.
        if (val != Lang.Value) ClearDailySolvedPuzzles();
        Lang.Value = val;
    }

    /// <summary>The name in the paths of the language's files; they are found whatever their case.</summary>
    public static string GetLangLower() => Renamed(Language) ?? Language.ToLowerInvariant();

    public static string GetLangForSPGamedataLower() => IsChinese ? "English" : GetLangLower();

    public static int GetLanguagePopupFirstOpen() => LanguagePopupFirstOpen.Value;
    public static void SetLanguagePopupFirstOpen(int val) => LanguagePopupFirstOpen.Value = val;

    private static bool IsChinese => Language.Equals("chinese", StringComparison.OrdinalIgnoreCase);

    /// <summary>Languages that are played in another one's texts.</summary>
    private static string? Renamed(string language) => language.ToLowerInvariant() switch
    {
        "japanasekatakana" => "Japanase",
        "catalan" or "tagalog" => "English",
        "serbian" => "Serbocroatian",
        _ => null,
    };

    // ---- first run, version, statistics ------------------------------------------------------------------------

    private static readonly SavedInt FirstRun = new("firstrun");
    private static readonly SavedInt FirstOpen = new("first_open", -1);
    private static readonly SavedInt FirebaseEventID = new("firebase_eventid_logged");
    private static readonly SavedText LastPlayedVersion = new("last_played_version");
    private static readonly SavedText LastPlayedMode = new("lastplayedmode");
    private static readonly SavedInt RateUs = new("rateus");
    private static readonly SavedText LevelStatus = new("level_persistent_status");
    private static readonly SavedInt DifficultySegmentation = new("user_diff_segmentation");
    private static readonly SavedInt HintedLevel = new("should_level_be_hinted");

    /// <summary>0 until the very first run has led the player into level 1.</summary>
    public static int IsFirstRun() => FirstRun.Value;
    public static void SetFirstRun() => FirstRun.Value = 1;

    public static int GetFirstOpen() => FirstOpen.Value;
    public static void SetFirstOpen(int val) => FirstOpen.Value = val;

    public static bool FirebaseEventIDLogged() => FirebaseEventID.On;
    public static void SetFirebaseEventIDLogged() => FirebaseEventID.Value = 1;
    public static string GetLastPlayedVersion() => LastPlayedVersion.Value;
    public static void SetLastPlayedVersion() => LastPlayedVersion.Value = Services.Device.AppVersion;

    /// <summary>The mode last played from the menu; a daily puzzle counts as normal.</summary>
    public static GameMode GetLastPlayedMode() => LastPlayedMode.Value == nameof(GameMode.HIDDEN) ? GameMode.HIDDEN : GameMode.NORMAL;
    public static void SetLastPlayedMode(GameMode mode) => LastPlayedMode.Value = mode.ToString();

    /// <summary>-1 once the player has answered whether the game is liked.</summary>
    public static int GetRateUs() => RateUs.Value;
    public static void SetRateUs(int val) => RateUs.Value = val;

    public static string GetLevelStatus() => LevelStatus.Value;
    public static void SetLevelStatus(string jsonData) => LevelStatus.Value = jsonData;
    public static UserDifficultySegmentation GetUserDifficultySegmentation() => (UserDifficultySegmentation)DifficultySegmentation.Value;
    public static void SetUserDifficultySegmentation(UserDifficultySegmentation val) => DifficultySegmentation.Value = (int)val;

    /// <summary>Which variant of the levels suits the player; empty for the usual ones.</summary>
    public static string GetUserGamedataVariant() => GetUserDifficultySegmentation() switch
    {
        UserDifficultySegmentation.EASY => "slow",
        UserDifficultySegmentation.HARD => "fast",
        _ => "",
    };

    /// <summary>True once for each level from the seventh on, in the two languages with free hints at the start.</summary>
    public static bool ShouldLevelBeHinted()
    {
        var level = GetLevel();
        if (level < 7 || HintedLevel.Value >= level || GetLang() is not ("Turkish" or "Russian")) return false;
        HintedLevel.Value = level;
        return true;
    }

    // ---- tutorials ---------------------------------------------------------------------------------------------

    private static readonly SavedInt RocketTutorial = new("rocket_tutorial_value");
    private static readonly SavedInt FirstExtra = new("first_extra");

    private static SavedInt Tutorial(int id) => new("tutorial_" + id);

    /// <summary>
    /// 1 first word, 3 hint, 4 and 50 extra words, 7 daily puzzle, 9 hammer, 20 shuffle, 30 first hammers, 41 first rockets, 42 rocket.
    /// </summary>
    public static bool GetTutorialDone(int id) => Tutorial(id).On;
    public static void SetTutorialDone(int id) => Tutorial(id).Value = 1;

    public static int GetRocketTutorialValue() => RocketTutorial.Value;
    public static void SetRocketTutorialValue(int val) => RocketTutorial.Value = val;
    public static bool GetFirstExtra() => FirstExtra.On;
    public static void OnFirstExtraFound() => FirstExtra.Value = 1;
}

/*
 * Supplies the settings over a level with their model and carries out the moves to the menu, the
 * daily puzzles or the next level. The model is made at the first opening and kept, so the
 * switches' changes stay in it; only the card's visibility is worked out again each time. Sound
 * and vibration share the callbacks of MenuSettingsHelper, so both settings popups store the same
 * preferences.
 */
using codesubmodule;
using Lumo;
using v2Gameplay;

/// <summary>Fills the settings over a level and does what they ask for.</summary>
public sealed class GameplaySettingsPopupHelper : SceneSingleton<GameplaySettingsPopupHelper>
{
    private SettingsPopupModel? _model;

    protected override void OnCreate() => instance = this;

    /// <summary>The switches show what they were left at.</summary>
    public void OpenSettingsPopup()
    {
        _model ??= MakeModel();
        _model.cardActive = DailyGameControl();
        PopupManager.instance.OpenGameplaySettingsPopup(_model);
    }

    /// <summary>
    /// Needs a current game, since the mode picks the texts. On level 12 the heading names level 12
    /// and the card offers the daily puzzle; in a daily puzzle the heading names that, and the
    /// card's "%@" becomes 12.
    /// </summary>
    private SettingsPopupModel MakeModel()
    {
        var daily = GetGameStatus() == GameStatus.DAILY;
        var level = BrioUtils.SeperateThausand(GameController.LevelNumber);
        return new()
        {
            gameStatus = GetGameStatus(),
            soundStatus = PlayerPrefsManager.GetSoundEffects() == 1,
            vibrationStatus = PlayerPrefsManager.GetHapticStatus() == 1,
            vibrationButtonActive = VibrationManager.Engine is not null,
            soundButtonCallback = MenuSettingsHelper.SoundChanged,
            vibrationButtonCallback = MenuSettingsHelper.VibrationChanged,
            cardButtonOnClick = CardButtonOnClick,
            homeButtonOnClick = HomeButtonOnClick,
            feedbackButtonOnClick = SupportMail.Possible ? SupportMail.Compose : null,
            clickSound = SoundManager.instance.Click,
            popupOpenSound = SoundManager.instance.SlideIn,
            popupCloseSound = SoundManager.instance.SlideOut,
            headerText = LanguageScript.SettingsText,
            soundText = LanguageScript.SoundText,
            hapticText = LanguageScript.HapticText,
            homeText = LanguageScript.HomeText,
            feedbackText = LanguageScript.FeedbackText,
            versionText = LanguageScript.BuildText,
            cardText = daily ? LanguageScript.GoToLevelText.Replace("%@", level) : LanguageScript.DailyPuzzleText,
            levelText = daily ? LanguageScript.DailyPuzzleText : $"{LanguageScript.LevelText} {level}",
        };
    }

    /// <summary>
    /// Any mode other than NORMAL counts as DAILY. GameController.game must be set.
    /// </summary>
    public GameStatus GetGameStatus() => GameController.game!.mode == GameMode.NORMAL ? GameStatus.NORMAL : GameStatus.DAILY;

    /// <summary>Today's daily puzzle hasn't been begun.</summary>
    public bool DailyGameControl()
    {
        // Read once, so that day, month and year belong to the same moment even around midnight.
        // The card is offered only in a normal level, from UsualLevel on, and while today's stored
        // status is exactly -1.
        var today = Clock.Now;
        return GetGameStatus() == GameStatus.NORMAL && PlayerPrefsManager.GetLevel() >= MenuItemArranger.UsualLevel
            && PlayerPrefsManager.GetCurrentDailyMetaGameStatus(today.Day, today.Month, today.Year) == -1;
    }

    /// <summary>From the journey to the daily puzzles, and back.</summary>
    public void CardButtonOnClick()
    {
        // The way back to the levels starts at once; the way to the daily puzzles waits 0.2
        // seconds.
        if (GetGameStatus() == GameStatus.DAILY) GoToNormalGame();
        else Invoke(GoToDailyGame, 0.2f);
    }

    public void GoToDailyGame()
    {
        // Set before the scene is opened. The flag is static, so it doesn't depend on an object of
        // the scene being left.
        MenuController.fromSettingtoDaily = true;
        BrioUtils.openScene(MenuScene.Name);
    }

    public void HomeButtonOnClick() => GameMenuController.instance!.BackToMenu();

    /// <summary>Leaves a daily puzzle for the player's next level.</summary>
    public void GoToNormalGame()
    {
        // The next level is prepared before the loading of the game scene starts.
        MenuController.PrepareNextLevel();
        StartRoutine(MenuController.LoadGameSceneAsync());
    }
}

using Brio.Tavik.GameData;
using Lumo;
using v2Gameplay;

/// <summary>The ways out of a level: back to the menu, and on to the next one.</summary>
public sealed partial class GameMenuController
{
    /// <summary>Seconds of a scene for which the back key does nothing.</summary>
    private const float DeafTime = 3;

    private float backButtonTimer;

    /// <summary>The scene is on its way to the next one: another tap changes nothing, and nothing more opens.</summary>
    public bool Leaving { get; private set; }

    /// <summary>Called first when the player goes back.</summary>
    public event Action? OnBackClicked;

    /// <summary>Plays the film about a finished set.</summary>
    public SetSectionAnimationController sectionAnimPanel = null!;

    protected override void OnUpdate()
    {
        if (backButtonTimer <= DeafTime) backButtonTimer += Clock.Delta;
    }

    /// <summary>Closes what is open over the level, or else leaves it.</summary>
    public void onBackClicked()
    {
        if (backButtonTimer < DeafTime) return;
        SoundManager.instance.Click();
        OnBackClicked?.Invoke();
        if (PopupManager.instance.CloseTopPopup() || ShopHelper.instance.CloseShop()) return;
        BackToMenu();
    }

    public void BackToMenu()
    {
        if (Leaving) return;
        Leaving = true;
        if (GameController.game!.mode == GameMode.DAILY)
        {
            MenuController.fromDailyMeta = GameController.dailyMeta;
            if (GameController.dailyMeta) MenuController.fromDaily = false;
        }
        MenuController.fromGame = true;
        v2Gameplay.BoardController.questionManager?.BackButtonClicked();
        PopupManager.instance.OpenLoadingPanel();
    }

    public void openMenu() => BrioUtils.openScene(MenuScene.Name);

    /// <summary>From the end of a level to the menu's level map.</summary>
    public void openSections()
    {
        if (Leaving) return;
        Leaving = true;
        SoundManager.instance.Click();
        MenuController.fromGameToSections = true;
        openMenu();
    }

    // ---- on ----------------------------------------------------------------------------------------------------

    /// <summary>The end-of-level screen's button: on to the next level, after a set with a film about it.</summary>
    /// <returns>False: the player stays where they are.</returns>
    public bool NextLevelButtonOnClick()
    {
        if (GameController.endType is not (EndType.Set or EndType.Section)) return nextLevel();
        if (Leaving) return false;
        Leaving = true;
        sectionAnimPanel.Init();
        return true;
    }

    /// <returns>False: the player stays where they are.</returns>
    public bool nextLevel()
    {
        if (Leaving || ConnectionManager.instance.ShouldPunishUser(PunishmentType.WAIT)) return false;
        SoundManager.instance.Click();
        // Beware: with "1" nothing else leads on, so Next does nothing.
        if (RC.interstitial_place.GetStringValue() == "1") return false;
        Leaving = true;
        Movements.instance.executeWithDelay(prepareNextLevel, 0.425f);
        return true;
    }

    private void prepareNextLevel() => Movements.instance.executeWithDelay(openNext, 0.7f);

    private void openNext()
    {
        var game = GameController.game!;
        var wasLast = game.mode != GameMode.HIDDEN && GameController.NumberOf(game) == PlayerPrefsManager.CountLevels();
        if (wasLast && BrioUtils.getLevelInfo(PlayerPrefsManager.GetLevel()) is null)
        {
            MenuController.fromGameToSections = true;
            SectionController.setCompleted = false;
            openMenu();
        }
        else if (GameController.endType == EndType.Level) openGameFromSetSectionAnim();
        else
        {
            SectionController.setCompleted = true;
            openMenu();
        }
    }

    /// <summary>Loads the puzzle again for the next level; the film about a finished set ends so, too.</summary>
    public void openGameFromSetSectionAnim() => StartRoutine(MenuController.LoadGameSceneAsync());
}

using System.Collections;
using Brio.Tavik.GameData;
using Lumo;
using v2Gameplay;

/// <summary>The menu's buttons and the back key: from here to the puzzle and to the menu's other screens.</summary>
public sealed partial class MenuController
{
    private const float FadeOutTime = 0.8f;
    private const float FadeInTime = 0.6f;

    /// <summary>The level map was closed before the menu began to fade away behind it.</summary>
    private bool sectionBackButtonPressed;

    private Tween[] _fades = [];

    // ---- to the puzzle -----------------------------------------------------------------------------------------

    public void PlayButtonClicked()
    {
        if (ConnectionManager.instance.ShouldPunishUser(PunishmentType.WAIT)) return;
        if (RC.hidden_disabled.GetIntValue() == 1) PlayerPrefsManager.SetLastPlayedMode(GameMode.NORMAL);
        if (PlayerPrefsManager.GetLastPlayedMode() != GameMode.NORMAL) return;
        SoundManager.instance.Click();
        PrepareNextLevel();
        // After the last level it is another one than the menu's.
        animBG.Path = MenuScene.CurrentLandscape;
        animBG.Node.Alpha = 0;
        animBG.Node.Active = true;
        animBG.Node.FadeTo(1, 0.1f);
        GoToGameScreen();
    }

    /// <summary>For popups that send the player on.</summary>
    public void GoToGameFromPopup() => PlayButtonClicked();

    /// <summary>Opens the puzzle with what has been handed over to it.</summary>
    public void GoToGameScreen() => StartRoutine(LoadGameSceneAsync());

    /// <summary>Hands the player's next level over to the puzzle; after the last one, play goes round in the higher levels.</summary>
    public static void PrepareNextLevel()
    {
        Games.ParseSectionLevels(BrioUtils.getLevelInfo(GameController.OwnLevel())?[0] ?? 0);
        GameController.HandOver();
    }

    /// <summary>Loads the puzzle; what covers this scene has a moment to close first.</summary>
    public static IEnumerator LoadGameSceneAsync()
    {
        var load = Scenes.LoadLater(GameScene.Name);
        load.Allowed = false;
        yield return Wait.Seconds(0.2f);
        load.Allowed = true;
        yield return load;
    }

    // ---- the level map -----------------------------------------------------------------------------------------

    public void LevelsButtonClicked()
    {
        SoundManager.instance.Click();
        Analytics.LogEvent("section_panel_is_opened");
        OpenNewSectionPanel();
    }

    public void OpenNewSectionPanel()
    {
        sectionBackButtonPressed = false;
        StartRoutine(FadeOutLater());
        newSectionPanel!.Node.Active = true;
        SceneLogger.LogScreen(SceneLoggerEnum.EXPLORE);
    }

    private IEnumerator FadeOutLater()
    {
        for (var frame = 0; frame < 3; frame++) yield return null;
        if (!sectionBackButtonPressed) FadeOutMenu();
    }

    public void LevelsCloseButtonClicked()
    {
        if (!newSectionPanel!.interactionsEnabled) return;
        SoundManager.instance.Click();
        CloseSectionPanels(shouldAnimateMenu: true);
    }

    public void CloseNewSectionPanel()
    {
        sectionBackButtonPressed = true;
        Widgets.exploreButtonHolder.SetExplorerButtonStatus(Landscapes);
        newSectionPanel!.Node.Active = false;
        SceneLogger.LogScreen(SceneLoggerEnum.MENU);
    }

    public void CloseSectionPanels(bool shouldAnimateMenu)
    {
        CloseNewSectionPanel();
        if (shouldAnimateMenu) AnimateMenu();
    }

    // ---- the menu itself ---------------------------------------------------------------------------------------

    public void SettingsButtonClicked()
    {
        settingsHelper.OpenSettingsPopup();
        FadeOutMenu();
    }

    public void MoreGamesButtonOnClicked() => PopupManager.instance.OpenCrossPromotionPopup();

    public void FadeOutMenu() => Fade(0, FadeOutTime);

    public void FadeInMenu() => Fade(1, FadeInTime);

    // Whoever asked last decides whether the menu is seen. Once it isn't, nothing of it moves any more.
    private void Fade(float alpha, float time)
    {
        foreach (var fade in _fades) fade.Stop();
        _fades = [.. new[] { Widgets.widthCanvasGroup, Widgets.heightCanvasGroup }.Select(half =>
        {
            half.Active = true;
            return half.FadeTo(alpha, time).Ease(Ease.InOutSine).OnDone(() => half.Active = alpha > 0);
        })];
    }

    /// <summary>Lets the menu's buttons react or not.</summary>
    public void SetButtonStatus(bool status)
    {
        foreach (var button in Widgets.MainButtons) button.interactable = status;
    }

    // ---- the back key ------------------------------------------------------------------------------------------

    protected override void OnUpdate()
    {
        if (Keyboard.BackPressed) BackButtonPressed(shouldExit: true);
    }
}

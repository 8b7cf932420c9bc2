/*
 * Builds the loader and the menu as pictures, the menu at different levels and with popups,
 * messages or settings over it. Most views go through Menu, which stores a player's state, builds
 * the scene and returns its canvas. An action given to it is kept in a Later component and runs at
 * a fixed frame, when the menu has been on screen for a while. That is why views with such an
 * action ask for more seconds than the bare menu.
 */
using Brio.Tavik.Admin;
using Brio.Tavik.GameData;
using codesubmodule;
using Lumo;

/// <summary>Loader, menu, and the popups that the hub opens over it.</summary>
public static class ShellViews
{
    [View(Seconds = 0.9f)]
    public static Node Loader() => Scene(LoaderScene.Build);

    [View(Seconds = 3)]
    public static Node Menu() => Menu(1);

    [View(Seconds = 3)]
    public static Node MenuLater() => Menu(128);

    /// <summary>With all buttons that depend on the level, the day's spins or a server.</summary>
    [View(Seconds = 3.5f)]
    public static Node MenuWithEverything() => Menu(45, static () =>
    {
        var menu = LumoMainMenuComponentHolder.instance!;
        // The buttons are switched on by hand, as no server or spin of the day is set up here to
        // do it. It happens after the menu has started and decided for itself which ones to show.
        foreach (var button in new[] { menu.joinButton, menu.inviteFriendButton, menu.moreGamesButton, menu.dailyButton }) button.Node.Active = true;
        menu.fortuneWheelButton.Node.Active = true;
        menu.fortuneWheelButton.amountText.SetText("1");
    });

    /// <summary>With the bar that a remote value turns round.</summary>
    [View(Seconds = 3.5f)]
    public static Node MenuTurned()
    {
        // The value has to be there before the menu is built, since the action in
        // MenuWithEverything would come too late for it.
        RemoteConfigPanel.ModifiedParametersDict["gameplay_menu_variant"] = "1";
        return MenuWithEverything();
    }

    [View(Seconds = 4.4f)]
    public static Node MenuWaiting() => Menu(60, static () => MenuController.instance!.waitingPanel!.Active = true);

    [View(Seconds = 3, Width = 1080, Height = 2400, Scale = 1)]
    public static Node MenuOnPhone() => Menu(60);

    [View(Seconds = 4)]
    public static Node MenuSettings() => Menu(40, static () => MenuController.instance!.SettingsButtonClicked());

    [View(Seconds = 4)]
    public static Node LeaveGame() => Menu(20, static () => PopupManager.instance.OpenAndroidExitPopup());

    [View(Seconds = 4)]
    public static Node NoConnection() => Menu(80, static () =>
        PopupManager.instance.OpenNoConnectionPopup(ConnectionManager.instance.SetNoConnectionPopupModel(LanguageScript.NoConnectionShopWarningText)));

    /// <summary>
    /// The numbers are given as text, in the dictionary form in which the popup takes the
    /// parameters of a link.
    /// </summary>
    [View(Seconds = 4)]
    public static Node GiftByLink() => Menu(100, static () => PopupManager.instance.OpenDeeplinkPopup(new() { ["campaign_id"] = "1", ["coin"] = "150", ["rocket"] = "3" }));

    [View(Seconds = 4)]
    public static Node MoreGames()
    {
        // The list is static, so it is filled before the menu starts and long before the button is
        // clicked.
        PromotedGame.All = [new("Letter Garden", "", "BGImages/meadow_02"), new("Night Crossing", "", "BGImages/polar_03"), new("Tile Harbour", "", "BGImages/coast_01"), new("Canyon Clues", "", "BGImages/canyon_02")];
        return Menu(30, static () => MenuController.instance!.MoreGamesButtonOnClicked());
    }

    [View]
    public static void PrivacyChoices()
    {
        // This view runs the whole program through Gallery instead of returning a canvas, so it
        // needs no Later and can click at once.
        Gallery.StartAtMenu(30);
        MenuSettingsHelper.PrivacyButtonClicked();
        LevelRun.Run(1);
    }

    [View(Seconds = 4)]
    public static Node LevelSettings() => Menu(50, static () => PopupManager.instance.OpenGameplaySettingsPopup(LevelSettingsModel(GameStatus.NORMAL)));

    [View(Seconds = 4)]
    public static Node DailySettings() => Menu(50, static () => PopupManager.instance.OpenGameplaySettingsPopup(LevelSettingsModel(GameStatus.DAILY)));

    [View(Seconds = 3.3f)]
    public static Node Message() => Menu(30, static () => InfoMessageController.instance.DisplayMessage(InfoMessageType.SAMEWORD, "HARBOUR"));

    [View(Seconds = 3.3f)]
    public static Node MessageWithSign() => Menu(30, static () => InfoMessageController.instance.DisplayThreeLetterWarningMessage(3));

    [View(Seconds = 3.1f)]
    public static Node Cover() => Menu(30, static () => PopupManager.instance.OpenLoadingPanelFirst());

    /// <summary>
    /// The status decides only which line names the level: the daily puzzle shows its own name, an
    /// ordinary level the word with 50 behind it. The 50 is written out here and must agree with
    /// the level that the two callers give to Menu.
    /// </summary>
    private static SettingsPopupModel LevelSettingsModel(GameStatus status) => new()
    {
        gameStatus = status, soundStatus = true, headerText = LanguageScript.SettingsText, soundText = LanguageScript.SoundText, homeText = LanguageScript.HomeText,
        versionText = LanguageScript.BuildText, levelText = status == GameStatus.DAILY ? LanguageScript.DailyPuzzleText : LanguageScript.LevelText + " 50",
        cardText = LanguageScript.GoToLevelText.Replace("%@", "50"),
    };

    private static Node Menu(int level, Action? then = null)
    {
        // The language follows the direction in which the view is drawn, so that the text and the
        // layout agree.
        PlayerPrefsManager.SetLang(Look.RightToLeft ? "Arabic" : "English");
        PlayerPrefsManager.SetLevel(level, level - 1);
        PlayerPrefsManager.SetFirstRun();
        PlayerPrefsManager.SetCoin(1240);
        // Remote values and the player's state come before the build, because the scene reads them
        // while it is put together. Stored later, they would not be in the picture.
        RemoteConfigManager.EarlyInit();
        LevelRun.KnowEverything();
        var canvas = Scene(MenuScene.Build);
        // This is a second Later beside the one that Scene adds, and only this one has something
        // to do at its frame.
        if (then is not null) canvas.Add(new Later(then));
        return canvas;
    }

    /// <summary>
    /// The scene is built on a node of its own, and only its first child is handed back. So build
    /// has to add the canvas first.
    /// </summary>
    private static Node Scene(Action<Node> build)
    {
        var scene = new Node();
        build(scene);
        var canvas = scene.Children[0];
        // Without an action it is there just for its OnCreate, which sets the scale of the root.
        canvas.Add(new Later(null));
        return canvas;
    }

    /// <summary>
    /// Puts the root back to its plain scale when it is created, then runs its action, if there is
    /// one, once.
    /// </summary>
    private sealed class Later(Action? action) : Component
    {
        // The game's scenes mirror themselves.
        protected override void OnCreate() => Scenes.Root!.Scale = new(1);

        protected override void OnUpdate()
        {
            // Comparing for equality makes the action run in a single frame; with "at least" it
            // would open its popup again in each frame that follows.
            if (Clock.Frame == 150) action?.Invoke();
        }
    }
}

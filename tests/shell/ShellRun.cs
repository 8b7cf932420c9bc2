using System.Globalization;
using Lumo;

/// <summary>The whole program from its start, on a player's data folder, without a window and in virtual time. Run it inside a <see cref="FreshRun"/>.</summary>
internal static class ShellRun
{
    public static Node Canvas => Scenes.Root!.Find("Canvas")!;

    /// <param name="place">Where the player lives, such as "de-DE".</param>
    /// <param name="services">What "services.json" says.</param>
    /// <param name="link">The link that the game is opened with.</param>
    public static void Start(string folder, string place = "en-US", DateTime? utc = null, string services = "{}", string? link = null)
    {
        FreshRun.Repeatable(utc);
        DataFolder.Use(folder);
        Preferences.Open();
        Services.Device = new Desktop(new CultureInfo(place)) { LaunchLink = link };
        ServiceSettings.Use(services);
        FreshRun.LogSdkErrors();
        Launch.Start();
    }

    /// <summary>Starts and waits for the menu of a player who has played before.</summary>
    /// <param name="prepare">Stores what else the player has, before the menu is built.</param>
    public static void StartAtMenu(string folder, int level = 1, string language = "English", DateTime? utc = null, string services = "{}", string? link = null,
        Action? prepare = null)
    {
        Start(folder, language == "Arabic" ? "ar-EG" : "en-US", utc, services, link);
        PlayerPrefsManager.SetLang(language);
        PlayerPrefsManager.SetFirstRun();
        PlayerPrefsManager.SetLevel(level, level - 1);
        LevelRun.KnowEverything();
        prepare?.Invoke();
        if (!LevelRun.Until(static () => MenuReady, 15)) throw new TimeoutException("The menu doesn't come");
        // Drawn once, its buttons are in their places.
        Finger.Wait(0);
    }

    /// <summary>Waits until a new player is asked for a language, and can answer.</summary>
    public static LanguageSelection AwaitLanguages()
    {
        if (!LevelRun.Until(static () => MenuController.instance is { newLanguagePanel.Live: true }, 20)) throw new TimeoutException("Nobody asks for a language");
        Finger.Wait(1);
        return MenuController.instance!.newLanguagePanel;
    }

    /// <summary>From the menu into the player's next level, until a word can be swiped.</summary>
    public static void PlayLevel()
    {
        MenuController.instance!.PlayButtonClicked();
        if (!LevelRun.Until(static () => Scenes.Active == GameScene.Name && LevelRun.MaySwipe)) throw new TimeoutException("The level doesn't come");
    }

    /// <summary>The menu is there and answers.</summary>
    public static bool MenuReady => Scenes.Active == "Menu" && MenuController.instance is { animating: false } && LumoMainMenuComponentHolder.instance!.heightCanvasGroup.Alpha == 1;

    /// <summary>The back key, pressed and let go.</summary>
    public static void Back()
    {
        Keyboard.Press(Keyboard.Key.Back);
        Stage.Frame(LevelRun.Step);
        Keyboard.Release(Keyboard.Key.Back);
        Stage.Frame(LevelRun.Step);
    }

    public static void End()
    {
        Stage.Quit();
        Preferences.Close();
    }
}

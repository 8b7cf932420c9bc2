/// <summary>Remembers which screen the player sees, and which main screen lies behind it.</summary>
public static class SceneLogger
{
    public static SceneLoggerEnum currentScene;

    public static SceneLoggerEnum mainScene;

    public static void LogScreen(SceneLoggerEnum screen)
    {
        currentScene = screen;
        if (screen is SceneLoggerEnum.MENU or SceneLoggerEnum.GAME or SceneLoggerEnum.DAILYGAME) mainScene = screen;
    }

    /// <summary>The player went back to the main screen.</summary>
    public static void BackPressed() => LogScreen(mainScene);
}

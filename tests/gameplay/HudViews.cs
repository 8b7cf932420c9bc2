using Brio.Tavik.GameData;
using Lumo;

/// <summary>The whole game scene at levels whose bar and boosters differ.</summary>
public static class HudViews
{
    [View(Seconds = 5)]
    public static Node LevelWithAllBoosters() => Level(30, static () =>
    {
        PlayerPrefsManager.SetTutorialDone((int)MainTutorialController.Tutorials.HintTutorial);
        PlayerPrefsManager.SetCoin(1240);
    });

    private static Node Level(int level, Action? prepare = null)
    {
        PlayerPrefsManager.SetLang(Look.RightToLeft ? "Arabic" : "English");
        PlayerPrefsManager.SetLevel(level, level - 1);
        RemoteConfigManager.EarlyInit();
        LanguageScript.ParseStrings();
        prepare?.Invoke();
        var scene = new Node("Scene", Rect.Fill);
        GameScene.Build(scene);
        // The scene mirrors itself.
        if (Look.RightToLeft) scene.Scale = new(-1, 1);
        return scene;
    }
}

using Brio.Tavik.GameData;
using Lumo;
using v2Gameplay;

/// <summary>The whole game scene at levels whose bar and boosters differ.</summary>
public static class HudViews
{
    [View(Seconds = 5)]
    public static Node LevelWithAllBoosters() => Level(30, static () =>
    {
        PlayerPrefsManager.SetTutorialDone((int)MainTutorialController.Tutorials.HintTutorial);
        PlayerPrefsManager.SetCoin(1240);
    });

    [View(Seconds = 2)]
    public static Node SolvedClues()
    {
        Prepare(30);
        GameController.Resolve();
        foreach (var word in GameController.game!.words) word.found = true;
        return new Node("Scene", Rect.Fill)
        {
            new Picture(GameController.Background, Fit.Cover) { Mirrors = true },
            new Node("QuestionViewer", Rect.Fill) { new QuestionViewer() },
        };
    }

    private static void Prepare(int level)
    {
        PlayerPrefsManager.SetLang(Look.RightToLeft ? "Arabic" : "English");
        PlayerPrefsManager.SetLevel(level, level - 1);
        RemoteConfigManager.EarlyInit();
        LanguageScript.ParseStrings();
    }

    private static Node Level(int level, Action? prepare = null)
    {
        Prepare(level);
        prepare?.Invoke();
        var scene = new Node("Scene", Rect.Fill);
        GameScene.Build(scene);
        // The scene mirrors itself.
        if (Look.RightToLeft) scene.Scale = new(-1, 1);
        return scene;
    }
}

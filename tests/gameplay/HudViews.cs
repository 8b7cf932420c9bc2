using Brio.Tavik.GameData;
using Lumo;
using v2Gameplay;

/// <summary>What opens over a level.</summary>
public static class HudViews
{
    [View(Seconds = 2)]
    public static Node SolvedClues() => OverLevel(static () =>
    {
        foreach (var word in GameController.game!.words) word.found = true;
        return new QuestionViewer();
    });

    [View(Seconds = 2)]
    public static Node FirstRockets() => OverLevel(static () => new RocketTutorialPopupScript(), static popup =>
        ((RocketTutorialPopupScript)popup).Open(PopupManager.instance.SetRocketTutorialModel()));

    private static Node OverLevel(Func<Popup> make, Action<Popup>? open = null)
    {
        PlayerPrefsManager.SetLevel(30, 29);
        RemoteConfigManager.EarlyInit();
        LanguageScript.ParseStrings();
        GameController.Resolve();
        var popup = make();
        var scene = new Node("Scene", Rect.Fill)
        {
            new Picture(GameController.Background, Fit.Cover) { Mirrors = true },
            new Node("Dim", Rect.Fill) { new Dim() },
            new Node("Popup", Rect.Fill) { popup },
        };
        open?.Invoke(popup);
        return scene;
    }
}

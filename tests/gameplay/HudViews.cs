/*
 * Builds scenes with one popup over a dimmed level background. Each view gives OverLevel a factory
 * for its popup and, where the popup needs data, a second callback that opens it. OverLevel
 * prepares level 30, the configuration and the texts before it calls the factory, and runs the
 * opening callback only when the popup already hangs in the scene.
 */
using Brio.Tavik.GameData;
using Lumo;
using v2Gameplay;

/// <summary>What opens over a level.</summary>
public static class HudViews
{
    [View(Seconds = 2)]
    public static Node SolvedClues() => OverLevel(static () =>
    {
        // OverLevel has called Resolve before this runs, so the game is there to be changed.
        foreach (var word in GameController.game!.words) word.found = true;
        return new QuestionViewer();
    });

    [View(Seconds = 2)]
    public static Node FirstRockets() => OverLevel(static () => new RocketTutorialPopupScript(), static popup =>
        ((RocketTutorialPopupScript)popup).Open(PopupManager.instance.SetRocketTutorialModel()));

    [View(Seconds = 2)]
    public static Node WordBank() => OverLevel(static () => new HippoExtraWordPopupScript(), static popup =>
    {
        var bank = (HippoExtraWordPopupScript)popup;
        string[] words = Look.RightToLeft ? ["شراع", "موج", "بحر", "رمل", "ملح"] : ["OARS", "SAILOR", "RAIL", "SOLAR", "LIAR"];
        // Only the second word, SAILOR in the left-to-right list, is added with true, so both
        // values of the flag are seen.
        foreach (var word in words) bank.AddWord(word, word == words[1]);
        bank.Open(new()
        {
            coinAmount = 7,
            headerInfoText = LanguageScript.ExtraWordsDescription,
            watchText = LanguageScript.Get2Text,
            collectText = LanguageScript.CollectText,
        });
    });

    [View(Seconds = 2)]
    public static Node NoThreeLetters() => OverLevel(static () => new NoThreeWordPopupScript(), static popup => ((NoThreeWordPopupScript)popup).Open(new()
    {
        headerText = LanguageScript.XLetterToastHeader.Replace("%@", "3"), infoText = LanguageScript.XLetterToastText.Replace("%@", "3"), okText = LanguageScript.GotIt,
    }));

    private static Node OverLevel(Func<Popup> make, Action<Popup>? open = null)
    {
        // The factory comes after Resolve because it may read GameController.game, as SolvedClues
        // does.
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

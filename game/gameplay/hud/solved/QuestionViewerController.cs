using Brio.Tavik.GameData;
using Lumo;
using v2Gameplay;

/// <summary>The button that opens the list of solved clues. It comes with a level's first found word; newcomers are spared it.</summary>
public sealed class QuestionViewerController(BrioButton questionViewerButton) : Component
{
    private const int FirstLevel = 5;

    protected override void OnStart()
    {
        GameController.instance!.questionViewerController = this;
        WordController.instance!.onWordFound += (_, _, _, _) => Appear();
        GameController.instance.onNewGame += level =>
        {
            if (level.words.Exists(static word => word.found)) Appear();
        };
    }

    private void Appear() => questionViewerButton.Node.Active = PlayerPrefsManager.GetLevel() >= FirstLevel;

    /// <summary>Opens the list anew; it closes by its own button.</summary>
    public void InitQuestionViewer()
    {
        var level = GameController.game!;
        Analytics.LogEvent("dictionary_click" + (level.mode == GameMode.DAILY ? "_daily" : "") + (level.isEnded ? "_endgame" : "_ingame"));
        PopupManager.instance.scaleHelper!.Add(new Node("QuestionViewer", Rect.Fill) { new QuestionViewer() });
    }
}

/*
 * Lays a popup over the level with one row for each found word. OnBuild sets up the frame around a
 * still empty list, OnStart fills it from GameController.game and plays the opening, and Close
 * destroys the node once the closing has played. Rows are made just once, at the start.
 */
using Brio.Tavik.GameData;
using Lumo;

namespace v2Gameplay;

/// <summary>The clues that the player has solved in this level, each with its answer; bonus words come first.</summary>
public sealed class QuestionViewer : Popup
{
    private const float HeaderHeight = 120;

    private readonly Node _list = new("List", Rect.Top(0)) { new Column() };

    protected override void OnBuild()
    {
        var header = Look.Set.Header;
        Node.BlocksTouches = true;
        Node.Add(new Backdrop(14));
        Node.Add(new Node("Tint", Rect.Fill) { new Shape(new Fill(header.Faded(0.8f), Look.Set.Bottom.Faded(0.6f))) });
        // Shrinking by 120 and moving by half of that, 60, shifts one edge alone, which keeps the
        // clues clear of the title.
        Node.Add(new Node("Clues", Rect.Fill with { Position = new(0, -HeaderHeight / 2), SizeDelta = new(0, -HeaderHeight) })
        {
            new ScrollArea(_list), _list,
        });
        Node.Add(new Node("Title", Rect.OnScreenTop(110, 22, 530, 60))
        {
            new BrioText(Look.Title.In(Look.White), LanguageScript.SolvedText) { MaxLines = 1 },
        });
        Node.Add(new Node("Back", Rect.OnScreenTop(24, 16, 72, 72)) { new BrioButton(Look.Glass, Close) { LineIcon = "back" } });
    }

    protected override void OnStart()
    {
        InitQuestionsAndWords();
        SoundManager.instance.Click();
        SoundManager.instance.SlideIn();
        Entrance.Open(Node);
        Analytics.LogEvent("question_viewer_opened");
    }

    private void InitQuestionsAndWords()
    {
        foreach (var word in GameController.game!.words.Where(static word => word.found))
        {
            var row = new Node("Row", Rect.Centre(QuestionViewerItem.Width, QuestionViewerItem.Height)) { new QuestionViewerItem(word) };
            _list.Add(row);
            // Each bonus row jumps to the front, so of two bonus words the later one stands first.
            if (word.bonus) row.SetAsFirstSibling();
        }
        // The list starts with no height; three found words make it 735 high, which gives the
        // scroll area its length.
        _list.Size = _list.Size with { Y = QuestionViewerItem.Height * _list.Children.Count };
    }

    public override void Close()
    {
        if (!BeginClosing()) return;
        // A second tap is not for the level below, whose own way back lies in the same place.
        Node.TakesTouches = true;
        SoundManager.instance.Click();
        SoundManager.instance.SlideOut();
        Entrance.Close(Node).OnDone(Node.Destroy);
    }
}

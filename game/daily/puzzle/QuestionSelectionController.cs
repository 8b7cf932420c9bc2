using Lumo;
using SkiaSharp;

/// <summary>Opens the menu's screen on which the player picks one of a day's two categories.</summary>
public sealed class QuestionSelectionController : Component
{
    /// <param name="dailyProgress">The day's completed games, as they are saved.</param>
    public sealed record Model(DateTime day, List<DailyGameData> categories, int dailyProgress);

    private static readonly SKColor[] categoryColors =
    [
        new(216, 13, 42), new(237, 37, 204), new(226, 147, 113), new(22, 126, 242), new(252, 112, 5), new(152, 0, 224),
        new(160, 62, 80), new(10, 128, 152), new(70, 27, 140), new(112, 121, 199), new(25, 181, 69),
    ];

    /// <summary>The colour that was drawn last.</summary>
    private int index = -1;

    /// <summary>Null until it is first shown.</summary>
    public QuestionSelectionObjectStore? questionSelectionPanel;

    public bool IsOpen => questionSelectionPanel is { Live: true };

    public void Show(Model model)
    {
        Invoke(SoundManager.instance.DailyParentSlideIn, 0.7f);
        if (questionSelectionPanel is null)
        {
            questionSelectionPanel = new();
            Node.Add(new Node("Panel", Rect.Fill) { questionSelectionPanel });
        }
        questionSelectionPanel.Open(model, NextColour(), NextColour());
    }

    /// <summary>The back key; false if the screen isn't open.</summary>
    public bool Close()
    {
        if (questionSelectionPanel is not { Live: true } panel) return false;
        panel.ExitButtonPressed();
        return true;
    }

    private SKColor NextColour()
    {
        var before = index;
        while (index == before) index = Dice.Range(0, categoryColors.Length);
        return categoryColors[index];
    }
}

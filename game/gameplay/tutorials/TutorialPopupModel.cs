using System.Numerics;
using Lumo;

namespace codesubmodule;

/// <summary>What a tutorial shows: the objects that it may raise above the dim, its text, and what happens at its ends.</summary>
public sealed class TutorialPopupModel
{
    public Node? wheel, preview, shuffleButton, shuffleButtonShine;

    public BrioButton? hintButton, hammerButton, hippoButton, rocketButton, weeklyEventButton, dailyQuestButton;

    /// <summary>Runs when it really opens: only then does it count as shown.</summary>
    public Action? tutorialOpenCallback;

    public Action? afterCloseCallback;

    /// <summary>Called by "Got it" and by the raised button. If null, only playing on ends the tutorial.</summary>
    public Action? gotItCallback;

    public Action? popupCloseSound, popupOpenSound;

    public ArrowDirection arrowDirection;

    /// <summary>The way of the hand that shows the first word, in world units.</summary>
    public List<Vector2> letterPositions = [];

    /// <summary>The first word's cells.</summary>
    public List<Node> openingCells = [];

    /// <summary>Sorting order of raised objects.</summary>
    public int objectOrder;

    public string descriptionText = "", gotItText = "";
}

using System.Numerics;
using Lumo;

namespace codesubmodule;

/// <summary>What a tutorial shows: the objects that it may raise above the dim, its text, and what happens at its ends.</summary>
public sealed class TutorialPopupModel
{
    public Node? wheel, shuffleButton, shuffleButtonShine, board, dailyStar, preview, boardlessTarget;

    public BrioButton? hintButton, hammerButton, hippoButton, shopbutton, rocketButton, weeklyEventButton, dailyQuestButton;

    public Action? afterCloseCallback, tutorialOpenCallback, dailyCloseCallback;

    public Action? popupCloseSound, popupOpenSound;

    public ArrowDirection arrowDirection;

    /// <summary>The way of the hand that shows the first word, in world units.</summary>
    public List<Vector2>? letterPositions;

    /// <summary>The first word's cells.</summary>
    public List<Node>? openingCells;

    /// <summary>Sorting order of the raised objects, and the one that they get back.</summary>
    public int objectOrder, objectOldOrder;

    public string descriptionText = "";

    public string gotItText = "";
}

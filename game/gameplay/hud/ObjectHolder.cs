using Lumo;

/// <summary>The game scene's larger objects, for features that move, raise or hide them.</summary>
public sealed class ObjectHolder : SceneSingleton<ObjectHolder>
{
    public Node? wheel, board, newShuffleButton, questionViewerButton, hintFadePanel, butterflyRewardArea, bonusWordButton, infiniteRocket;

    public Node? freezeButton, dailyReminderButton;

    public DailyInGameProgressBar? dailyInGameProgressBar;

    public ButterflyRewardController? butterflyReward;

    /// <summary>All that stands round the puzzle, and the clue cards.</summary>
    public Node? environment, gameplayZelta;

    protected override void OnCreate() => instance = this;
}

using Lumo;

/// <summary>The game scene's larger objects, for features that move, raise or hide them. What isn't there yet is none.</summary>
public sealed class ObjectHolder : Component
{
    public static ObjectHolder? instance;

    public Node? wheel, board, newShuffleButton, questionViewerButton, hintFadePanel, butterflyRewardArea, bonusWordButton, infiniteRocket;

    protected override void OnCreate() => instance = this;

    protected override void OnDestroy()
    {
        if (instance == this) instance = null;
    }
}

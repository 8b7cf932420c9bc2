using Lumo;

namespace v2Gameplay;

/// <summary>Shows and hides what stands round the board, and runs what follows the end of a level.</summary>
public sealed class AnimController : Component
{
    public static AnimController? instance;

    /// <summary>From a level's end until the next one begins.</summary>
    public static bool isInEndgameState;

    protected override void OnCreate() => instance = this;

    /// <summary>A level begins: the buttons that it offers appear.</summary>
    public void showButtons(GameMode mode) { }

    /// <summary>The wheel opens.</summary>
    public void expandWheel() { }

    /// <summary>Everything leaves for the end-of-level screen.</summary>
    public void endGameAnims() { }

    public void hideButtons() { }

    public void ShowShop() { }

    public void HideShop() { }

    public void ShowSettings() { }

    public void HideSettings() { }

    /// <summary>The butterflies' reward comes in from above.</summary>
    public void ShowButterflyrewardUI() { }
}

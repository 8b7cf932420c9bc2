using Lumo;

/// <summary>Small movements of the board and its buttons that several features ask for.</summary>
public sealed class GameAnimController : Component
{
    public static GameAnimController? instance;

    /// <summary>Darkens the level while the shop waits.</summary>
    public Node? fade;

    protected override void OnCreate() => instance = this;

    /// <summary>A found word's letters appear on the board one after the other.</summary>
    public void FoundAnim(Word word) { }

    /// <summary>Draws the eye to the hint.</summary>
    public void tiltHint() { }

    /// <summary>The bank of extra words fades in.</summary>
    public void enableExtra() { }

    public void EnableExtraForThreeWordPopup() => enableExtra();
}

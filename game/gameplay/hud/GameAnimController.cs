using Lumo;

/// <summary>Small movements of the board and its buttons that several features ask for.</summary>
public sealed class GameAnimController : Component
{
    public static GameAnimController? instance;

    /// <summary>Darkens the level while the shop waits.</summary>
    public Node? fade;

    protected override void OnCreate() => instance = this;

    /// <summary>A found word's letters appear on the board one after the other.</summary>
    public void FoundAnim(Word word)
    {
        for (var i = 0; i < word.cells.Length; i++) Movements.instance.executeWithDelay(word.cells[i].placeLetter, 0.1f + 0.075f * i);
    }

    /// <summary>Draws the eye to the hint.</summary>
    public void tiltHint() { }

    /// <summary>The bank of extra words fades in.</summary>
    public void enableExtra() { }

    public void EnableExtraForThreeWordPopup() => enableExtra();
}

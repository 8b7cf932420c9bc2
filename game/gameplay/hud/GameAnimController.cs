using Lumo;

/// <summary>Small movements of the board and its buttons that several features ask for.</summary>
public sealed class GameAnimController : SceneSingleton<GameAnimController>
{
    /// <summary>Real seconds from one letter of a found word to the next.</summary>
    private const float LetterStep = 0.075f;

    /// <summary>Darkens the level while the shop waits.</summary>
    public Node? fade;

    protected override void OnCreate() => instance = this;

    public void ShowFade()
    {
        if (fade is null) Node.Add(fade = new Node("Fade", Rect.Fill) { new Shape(Look.Dim) });
        (fade.Alpha, fade.BlocksTouches) = (1, true);
    }

    /// <summary>A found word's letters appear on the board one after the other.</summary>
    public void FoundAnim(Word word)
    {
        for (var i = 0; i < word.cells.Length; i++) Movements.instance.executeWithDelay(word.cells[i].placeLetter, i * LetterStep + 0.1f);
    }

    /// <summary>Draws the eye to the hint.</summary>
    public void tiltHint()
    {
        if (GameplayComponentHolder.instance?.hintButton.iconImage?.Node is { ActiveInHierarchy: true } icon) Movements.instance.tilt(icon, 3, 0.3f, 2);
        SoundManager.instance.HintJiggle();
    }

    /// <summary>The bank of extra words fades in.</summary>
    public void enableExtra()
    {
        if (GameplayComponentHolder.instance?.hippoButton?.Node is not { } button) return;
        button.Alpha = 0;
        button.Active = true;
        button.FadeTo(1, 0.5f);
    }

    public void EnableExtraForThreeWordPopup() => enableExtra();
}
